#pragma once
#include "platform/handles.h"

// Makes an icon hop while there is news.
class NumberMess : public Object {
public:
    void update();

    int yNum = 0, vNum = 0;
    bool isUpdatevNum = false;
};
