#pragma once
#include "ui/MsgDialog.h"

class InfoArchi;

// The achievements of the day.
class MsgArchiDaily : public MsgDialog {
public:
    void create();
    void setinfo(const std::string& name, const Ref<mVector<InfoArchi>>& vec);
};
