#pragma once
#include "ui/AvMain.h"

class DataInputStream;
class DataQuest;

// A quest of the player, and the talk that gives or ends it.
class MainQuest : public AvMain {
public:
    static constexpr int8_t MAIN = 0, SUB = 1, REPLAY = 2, CLAN = 3;
    static constexpr int8_t STATUSQUEST_ADD = 0, STATUSQUEST_CURRENT = 1, STATUSQUEST_FINISH = 2;
    static constexpr int8_t ACTION_QUEST_TALK = 0, ACTION_QUEST_KILL_MON = 1, ACTION_QUEST_GET_ITEM = 2;

    void create(int16_t ID);
    static Ref<MainQuest> getQuest(int16_t ID);
    // The label of its kind behind its name.
    std::string getMainSub();
    // The player chose it at that NPC.
    void beginQuest(int16_t IDObj);
    void nextStep();
    Ref<iCommand> setCmd();
    Ref<iCommand> setCmdDialog();
    void commandPointer(int index, int subIndex) override;
    Ref<iCommand> getCmeTabQuest();

    static void updateDataQuestKillMon(int16_t idMonster);
    static void updateDataQuestGetPotion(int16_t id);
    static void LoadNamePotionQuest(const Ref<DataInputStream>& iss, bool isSave);

    int8_t typeMainSub = 0;
    int8_t statusQuest = 0;
    int8_t typeActionQuest = 0;
    int idNPC = 0, idNPC_Sub = -32000;
    int16_t ID = 0;
    int16_t idMapHelp = 0;
    int16_t lvRequest = 0;
    std::string name;
    // Steps of the talk stand between '>'.
    std::string strTalk;
    std::string strNhacNho;
    Array<std::string> mstrTalk;
    std::string strShowDialog;
    std::string strNPC_Map;
    Ref<mVector<DataQuest>> vecTypeQuest;
    int step = 0;
};
