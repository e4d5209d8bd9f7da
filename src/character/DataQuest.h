#pragma once
#include "platform/handles.h"

// One task of a quest: a talk, monsters to kill or items to get. Q_TRANPORTER is not used.
class DataQuest : public Object {
public:
    static constexpr int8_t Q_TALK = 0, Q_KILL_MONSTER = 1, Q_GET_ITEM = 2, Q_TRANPORTER = 3;

    void create(int8_t typeQ) { typeQuest = typeQ; }
    void SetDataQuest(int16_t ID, int16_t numM, int16_t numC);
    // Looks up nameItem again, as the server's list of names may arrive after the quest.
    void loadNameAgain();

    int8_t typeQuest = Q_TALK;
    // The id of the kind of monster to kill, or of the quest item to get.
    int16_t IDItem = 0;
    int16_t numMax = 0;
    int16_t numCur = 0;
    std::string nameItem;  // the name of what IDItem stands for
    // The names of the quest items, by id. The values given here are placeholders until the server's list comes.
    inline static ofRun<Array<std::string>> nameItemQuest{"aa", "bb", "cc", "dd", "ee", "ff", "gg", "hh", "jj"};
};
