#include "character/MainQuest.h"

#include "character/DataQuest.h"
#include "game/DataTable.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/Player.h"

void MainQuest::create(int16_t id) {
    ID = id;
    vecTypeQuest = make<mVector<DataQuest>>();
}

Ref<MainQuest> MainQuest::getQuest(int16_t ID) {
    for (int i = 0; i < Player::vecQuest->size(); i++)
        if (const auto& quest = Player::vecQuest->elementAt(i); quest && quest->ID == ID) return quest;
    return {};
}

const std::string& MainQuest::getMainSub() const {
    return typeMainSub == MAIN ? T::main : typeMainSub == REPLAY ? T::replay : typeMainSub == CLAN ? T::Qclan : T::sub;
}

void MainQuest::beginQuest(int16_t IDObj) { PENDING("the talk about a quest begins"); }

void MainQuest::nextStep() { PENDING("the next words about a quest"); }

Ref<iCommand> MainQuest::setCmd() {
    PENDING("the answer to words about a quest");
    return {};
}

Ref<iCommand> MainQuest::setCmdDialog() {
    PENDING("taking or returning a quest");
    return {};
}

Ref<iCommand> MainQuest::getCmeTabQuest() {
    PENDING("showing a quest of the list");
    return {};
}

void MainQuest::commandPointer(int index, int subIndex) { PENDING("a step of the talk about a quest"); }

void MainQuest::updateDataQuestKillMon(int16_t idMonster) { PENDING("counting kills for a quest"); }

void MainQuest::updateDataQuestGetPotion(int16_t id) { PENDING("counting finds for a quest"); }

void MainQuest::LoadNamePotionQuest(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::questItems.read(iss, isSave, [](DataInputStream& in) {
        DataQuest::nameItemQuest = Array<std::string>(in.r.checkedCount(in.readShort(), 2));
        for (auto& name : DataQuest::nameItemQuest) name = in.readUTF();
    });
}
