#pragma once
#include "platform/handles.h"

// What a skill does to one target.
class Object_Effect_Skill : public Object {
public:
    void create(int16_t Id, int8_t tem) {
        ID = Id;
        this->tem = tem;
    }
    void setHP(int hpShow, int hpLast, int hpMagic) {
        this->hpShow = hpShow;
        this->hpLast = hpLast;
        this->hpMagic = hpMagic;
        hasResults = true;
    }

    int16_t ID = 0;
    // The target's category.
    int8_t tem = 0;
    // Whether the results below are known. Without them, this object only names a target.
    bool hasResults = false;
    int hpShow = 0;   // the damage that is shown; 0 is a miss
    int hpMagic = 0;  // a second number, drawn below the damage
    int hpLast = 0;   // the target's hit points after the hit
    // The number of the message that brought the results; 0 if the client has worked them out.
    int messageNumber = 0;
    // What else the hit does: codes of Effect_Skill (EFF_SPEC_CRI and so on) or states of Effect_Spec.
    Array<int> mEffTypePlus;
    Array<int> mEff_HP_Plus, mEff_Time_Plus;  // an amount and a time for each entry of mEffTypePlus
};
