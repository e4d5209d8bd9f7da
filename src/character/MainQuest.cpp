#include "character/MainQuest.h"

void MainQuest::create(int16_t ID) {
    AvMain::create();
    this->ID = ID;
    vecTypeQuest = make<mVector<DataQuest>>();
}

Ref<MainQuest> MainQuest::getQuest(int16_t ID) {
    PENDING("a quest of the player by number");
    return {};
}

std::string MainQuest::getMainSub() {
    PENDING("kinds of quests");
    return {};
}

void MainQuest::beginQuest(int16_t IDObj) { PENDING("the talk about a quest begins"); }

void MainQuest::nextStep() { PENDING("the talk about a quest goes on"); }

Ref<iCommand> MainQuest::setCmd() {
    PENDING("the button under a talk");
    return {};
}

Ref<iCommand> MainQuest::setCmdDialog() {
    PENDING("taking and ending a quest");
    return {};
}

void MainQuest::commandPointer(int index, int subIndex) { PENDING("the buttons of a quest"); }

Ref<iCommand> MainQuest::getCmeTabQuest() {
    PENDING("the button of the list of quests");
    return {};
}

void MainQuest::updateDataQuestKillMon(int16_t idMonster) { PENDING("quests count the killed"); }

void MainQuest::updateDataQuestGetPotion(int16_t id) { PENDING("quests count what was found"); }

void MainQuest::LoadNamePotionQuest(const Ref<DataInputStream>& iss, bool isSave) { PENDING("names of quest items"); }
