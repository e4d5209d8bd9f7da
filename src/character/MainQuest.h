#pragma once
#include <cstdint>
#include <string>

#include "ui/AvMain.h"

class DataInputStream;
class DataQuest;

// A quest, and the talk with whoever gives it.
class MainQuest : public AvMain {
public:
    static constexpr int8_t MAIN = 0, SUB = 1, REPLAY = 2, CLAN = 3;
    static constexpr int8_t STATUSQUEST_ADD = 0, STATUSQUEST_CURRENT = 1, STATUSQUEST_FINISH = 2;
    static constexpr int8_t ACTION_QUEST_TALK = 0, ACTION_QUEST_KILL_MON = 1, ACTION_QUEST_GET_ITEM = 2;
    static constexpr int8_t TYPE_ITEM = 0, TYPE_MONSTER = 1, NHAN = 0, TRA = 1;

    void create(int16_t ID);
    // The player's quest with that id; may be empty.
    static Ref<MainQuest> getQuest(int16_t ID);
    // Returns the kind of quest as it is written behind the quest's name, such as " (main)".
    const std::string& getMainSub() const;

    // Begins the talk about this quest with the person `IDObj`, or lets this person remind the hero of the quest.
    void beginQuest(int16_t IDObj);
    void nextStep();
    Ref<iCommand> setCmd();        // makes the button that goes on with the talk
    Ref<iCommand> setCmdDialog();  // makes the button that begins the talk again; may be empty
    Ref<iCommand> getCmeTabQuest();
    void commandPointer(int index, int subIndex) override;

    // Count a killed monster, or an item that the hero has picked up. Later the server sends the right number.
    static void updateDataQuestKillMon(int16_t idMonster);
    static void updateDataQuestGetPotion(int16_t id);
    static void LoadNamePotionQuest(const Ref<DataInputStream>& iss, bool isSave);

    int8_t typeMainSub = MAIN;
    int8_t statusQuest = STATUSQUEST_ADD;
    int8_t typeActionQuest = 0;
    int idNPC = 0;
    // A second person, who only reminds the hero to hand in the finished quest; -32000 for none.
    int idNPC_Sub = -32000;
    int16_t ID = 0;
    int16_t idMapHelp = 0;
    int16_t lvRequest = 0;
    std::string name;
    // The steps of the talk, separated by '>'.
    std::string strTalk;
    std::string strNhacNho;  // what idNPC or idNPC_Sub says to remind the hero
    Array<std::string> mstrTalk;
    std::string strShowDialog;  // what the quest's dialog says
    std::string strNPC_Map;     // the person to talk to and his map, or only the map
    Ref<mVector<DataQuest>> vecTypeQuest;
    int step = 0;  // the next step of the talk, as an index of mstrTalk
};
