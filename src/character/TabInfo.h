#pragma once
#include "ui/MainTab.h"

class Main_Attribute;

// The hero's attributes, and the points to spend on them.
class TabInfo : public MainTab {
public:
    void create(const std::string& name);
    // New attributes for the page, which shows them.
    static void updateTabAttri(const Array<Ref<Main_Attribute>>& att);

    inline static bool isshow = false;
};
