#pragma once
#include "platform/handles.h"

// One thing to do for a quest.
class DataQuest : public Object {
public:
    static constexpr int8_t Q_TALK = 0, Q_KILL_MONSTER = 1, Q_GET_ITEM = 2, Q_TRANPORTER = 3;

    void create(int8_t typeQ) { typeQuest = typeQ; }
    void SetDataQuest(int16_t ID, int16_t numM, int16_t numC);
    void loadNameAgain();

    int8_t typeQuest = 0;
    // A kind of monster, or a quest item.
    int16_t IDItem = 0;
    int16_t numMax = 0, numCur = 0;
    std::string nameItem;
    inline static Array<std::string> nameItemQuest{"aa", "bb", "cc", "dd", "ee", "ff", "gg", "hh", "jj"};
};
