// The player's quests, as the server keeps them.
#include "character/DataQuest.h"
#include "character/MainHelp.h"
#include "character/MainQuest.h"
#include "character/TabQuest.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/CatalogyMonster.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace {

// The methods that read a quest, by the quest's status.
constexpr Ref<MainQuest> (ReadMessenge::*questReaders[])(const Ref<Message>&) = {
    &ReadMessenge::QuestAdd, &ReadMessenge::QuestCurrent, &ReadMessenge::QuestFinish};

// Reads a quest. Its first values are the same for every status, and `readRest` reads the others. When the message ends
// early, the quest lacks the rest. When it ends before the quest's id, nothing is returned.
Ref<MainQuest> readQuest(myReader& in, int8_t status, auto readRest) {
    Ref<MainQuest> quest;
    guarded("a quest", [&] {
        // The outer variable is set as soon as the id has been read, so a read that fails later
        // inside guarded still leaves the caller the fields filled so far.
        quest = make<MainQuest>(in.readShort());
        quest->statusQuest = status;
        quest->typeMainSub = in.readByte();
        quest->typeActionQuest = in.readByte();
        quest->name = in.text();
        quest->idNPC = in.readShort();
        readRest(*quest);
    });
    return quest;
}

// Reads what is said when a quest is taken or handed in.
void readTalk(myReader& in, MainQuest& quest) {
    quest.strTalk = in.description();
    // The type byte stands alone here, with no numbers of a goal after it. That is why readGoal is
    // not used: for some types it would take three more shorts.
    quest.vecTypeQuest->addElement(make<DataQuest>(in.readByte()));
    quest.strShowDialog = in.description();
    quest.strNPC_Map = in.description();
}

// Only the goals of killing monsters and getting items are followed by three shorts. Other goals
// end after the type byte, and reading on would eat into the next goal or into strNPC_Map, which
// follows the goals in QuestCurrent.
Ref<DataQuest> readGoal(myReader& in) {
    const auto goal = make<DataQuest>(in.readByte());
    if (goal->typeQuest != DataQuest::Q_KILL_MONSTER && goal->typeQuest != DataQuest::Q_GET_ITEM) return goal;
    const auto id = in.readShort();
    const auto needed = in.readShort();
    const auto done = in.readShort();
    goal->SetDataQuest(id, needed, done);
    return goal;
}

void addOrReplace(const Ref<MainQuest>& quest) {
    if (quest->statusQuest != MainQuest::STATUSQUEST_ADD) {
        if (GameScreen::indexHelp == MainHelp::QUEST) GameScreen::addHelp(MainHelp::QUEST, 1);
    } else if (quest->typeMainSub != MainQuest::REPLAY) {
        // The same object also goes into the list below. updateMarks relies on this when it looks
        // for questMainNew there.
        Player::questMainNew = quest;
    }
    // A change of status comes as a whole new quest with the old ID, so the old record goes out
    // before the new one comes in. In the other order, getQuest could find the new record and have
    // it removed.
    Player::vecQuest->removeElement(MainQuest::getQuest(quest->ID));
    constexpr int mostQuests = 1000;
    addWithin(mostQuests, Player::vecQuest, quest);
}

// Null is accepted and leaves the current dialog alone. Otherwise that dialog is ended before the
// one for the quest starts.
void show(const Ref<MainQuest>& quest) {
    if (!quest) return;
    GameCanvas::end_Dialog();
    const auto dialog = make<MsgDialog>();
    dialog->setinfoQuest(quest, true);
    GameCanvas::Start_Current_Dialog(dialog);
}

void updateMarks() {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
        if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj && obj->typeObject == MainObject::CAT_NPC)
            obj->setTypeQuest();
    // The flag is worked out afresh from the list. Two quests with STATUSQUEST_CURRENT leave it
    // false, and a single one with another status makes it true.
    TabQuest::isNewQuest = false;
    for (int i = 0; i < Player::vecQuest->size(); i++)
        if (Player::vecQuest->elementAt(i)->statusQuest != MainQuest::STATUSQUEST_CURRENT) TabQuest::isNewQuest = true;
    // questMainNew is offered to the hero when he has handed in a quest. It is gone from the list when the server has
    // deleted it or has sent a newer record of it, for example because the hero has taken it.
    if (!Player::vecQuest->contains(Player::questMainNew)) Player::questMainNew = nullptr;
}

}  // namespace

void ReadMessenge::List_Quest(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    if (action == QUEST_ALL) {
        const auto all = make<mVector<MainQuest>>();
        // For each status the message holds a count and then that many quests, in the order of
        // questReaders. The readers all go on from the same position in the message. Counts of 2,
        // 0 and 1 give up to three quests, and a count of zero or less reads none.
        for (const auto read : questReaders)
            for (int n = in.readByte(); n > 0; n--)
                if (const auto quest = (this->*read)(msg)) all->addElement(quest);
        // The new list replaces the old one instead of being merged into it, so quests that the
        // server left out are gone.
        Player::vecQuest = all;
    } else if (action == QUEST_ADD) {
        const auto status = in.readByte();
        // The status is about to be an index into questReaders, so it is checked first. Nothing
        // has changed yet at this point, so the marks can stay as they are.
        if (status < MainQuest::STATUSQUEST_ADD || status > MainQuest::STATUSQUEST_FINISH) return;
        addOrReplace((this->*questReaders[status])(msg));
    } else if (action == QUEST_DEL) {
        Player::vecQuest->removeElement(MainQuest::getQuest(in.readShort()));
    } else if (action == QUEST_ACTION_SHOW_DIALOG) {
        show(MainQuest::getQuest(in.readShort()));
    }
    updateMarks();
}

Ref<MainQuest> ReadMessenge::QuestAdd(const Ref<Message>& msg) {
    auto& in = msg->reader();
    return readQuest(in, MainQuest::STATUSQUEST_ADD, [&](MainQuest& quest) {
        readTalk(in, quest);
        quest.lvRequest = in.readShort();
    });
}

Ref<MainQuest> ReadMessenge::QuestCurrent(const Ref<Message>& msg) {
    auto& in = msg->reader();
    return readQuest(in, MainQuest::STATUSQUEST_CURRENT, [&](MainQuest& quest) {
        quest.strNhacNho = in.description();
        quest.strShowDialog = in.description();
        for (int n = in.readByte(); n > 0; n--) quest.vecTypeQuest->addElement(readGoal(in));
        quest.strNPC_Map = in.description();
        quest.idMapHelp = in.readShort();
    });
}

Ref<MainQuest> ReadMessenge::QuestFinish(const Ref<Message>& msg) {
    auto& in = msg->reader();
    return readQuest(in, MainQuest::STATUSQUEST_FINISH, [&](MainQuest& quest) {
        quest.idNPC_Sub = in.readShort();
        readTalk(in, quest);
        quest.strNhacNho = in.description();
    });
}

// This only shows a line of progress and leaves the goals stored in Player::vecQuest as they are.
// Here done comes before needed, the reverse of the order in readGoal.
void ReadMessenge::NumItemQuest(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto done = in.readShort();
    const auto needed = in.readShort();
    std::string what;
    if (category == MainObject::CAT_MONSTER) {
        const auto& name = MainMonster::getCatalogyMonster(id)->name;
        if (!name.empty()) what = T::haguc + " " + name;
    } else if (category == MainObject::CAT_POTION_QUEST && id < DataQuest::nameItemQuest.size()) {
        what = T::thuthap + " " + DataQuest::nameItemQuest[id];
    }
    // The text is still empty for another category, for a monster without a name and for an item
    // number past the end of the names, and then no line is shown. Otherwise 3 of 10 gives a white
    // line ending in ": 3/10", and 10 of 10 a yellow one.
    if (what.empty()) return;
    Interface_Game::addInfoPlayerNormal(what + ": " + std::to_string(done) + "/" + std::to_string(needed),
                                        done < needed ? mFont::sans_7_white : mFont::sans_7_yellow);
}
