#pragma once
#include "ui/MsgDialog.h"

class InfoMatch;

// The matches between two clans.
class MsgTableMatch : public MsgDialog {
public:
    void create();
    void setinfo(const Ref<mVector<InfoMatch>>& vec);

    Ref<mVector<InfoMatch>> vecMatch;
};
