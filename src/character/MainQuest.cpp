#include "character/MainQuest.h"

#include <algorithm>

#include "character/DataQuest.h"
#include "character/TabQuest.h"
#include "game/DataTable.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/RunWord.h"
#include "ui/T.h"
#include "world/AutoRepeatQuest.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace {

enum Command { CMD_NEXT_WORDS = 0, CMD_CLOSE_OR_RESTART = 1, CMD_ACCEPT = 2, CMD_TALK_AGAIN = 3, CMD_HAND_IN = 4 };

Ref<MainObject> personOf(int id) { return MainObject::get_Object(int16_t(id), MainObject::CAT_NPC); }

bool isTooEarly(const MainQuest& quest) {
    return quest.statusQuest == MainQuest::STATUSQUEST_ADD && quest.typeMainSub == MainQuest::MAIN &&
           GameScreen::player->Lv < quest.lvRequest;
}

// Returns whether the speaker's text is complete. If it is still appearing, shows the rest of it at once.
bool wasTextCompleteElseShowRest() {
    const auto words = GameCanvas::menuCur->runText;
    return !words || words->nextDlgStep();
}

void endTalk() {
    GameCanvas::menuCur->doCloseMenu();
    GameCanvas::end_Dialog();
}

void askServer(int8_t what, int16_t id) {
    GlobalService::gI()->quest(what, id);
    GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, true);
}

std::string withoutFirstCharacter(const std::string& text) {
    const auto beginsCharacter = [](char c) { return (c & 0xC0) != 0x80; };
    return text.empty() ? text : std::string(std::find_if(text.begin() + 1, text.end(), beginsCharacter), text.end());
}

bool needs(const DataQuest& goal, int8_t kind, int id) {
    return goal.typeQuest == kind && goal.IDItem == id && goal.numCur < goal.numMax;
}

// Returns the quest's first goal that still needs this monster or item; may be empty.
Ref<DataQuest> goalThatNeeds(const MainQuest& quest, int8_t kind, int id) {
    for (int i = 0; quest.statusQuest == MainQuest::STATUSQUEST_CURRENT && i < quest.vecTypeQuest->size(); i++) {
        const auto& goal = quest.vecTypeQuest->elementAt(i);
        if (needs(*goal, kind, id)) return goal;
    }
    return {};
}

// Returns the quest for which this monster or item counts. It counts for only one, even if several quests need it.
Ref<MainQuest> questThatNeeds(int8_t kind, int id) {
    Ref<MainQuest> chosen;
    for (int i = 0; i < Player::vecQuest->size(); i++) {
        const auto& quest = Player::vecQuest->elementAt(i);
        if (!goalThatNeeds(*quest, kind, id)) continue;
        // The values of typeMainSub rise in this order: MAIN, SUB, REPLAY, CLAN.
        const bool hasHigherTypeNumber = chosen && quest->typeMainSub > chosen->typeMainSub;
        if (kind == DataQuest::Q_GET_ITEM && hasHigherTypeNumber) continue;
        chosen = quest;
        if (quest->typeMainSub == MainQuest::SUB) break;
    }
    return chosen;
}

void count(DataQuest& goal) {
    goal.numCur++;
    if (!GameScreen::isOnRepeatQuest) return;
    AutoRepeatQuest::objectFocus = nullptr;
    AutoRepeatQuest::isFar = false;
    GameCanvas::gameScr->autoRepeatQuest->isFindMons = true;  // the hero looks for the next monster
}

}  // namespace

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

// -- The talk --------------------------------------------------------------------------------------------------------

void MainQuest::beginQuest(int16_t IDObj) {
    step = 0;
    const bool isGiver = IDObj == idNPC, isDone = statusQuest == STATUSQUEST_FINISH;
    if (isGiver && (isDone || statusQuest == STATUSQUEST_ADD)) return commandPointer(CMD_NEXT_WORDS, 0);
    const bool isReminded = isGiver ? statusQuest == STATUSQUEST_CURRENT : isDone && IDObj == idNPC_Sub;
    if (const auto person = personOf(IDObj); person && isReminded) person->strChatPopup = strNhacNho;
}

// Shows the next step of the talk. The first character of its text names the speaker: 0 for the hero, any other
// character for the person who gives the quest.
void MainQuest::nextStep() {
    const auto person = personOf(idNPC);
    if (!person) return;
    // The text is chosen anew for each talk: the hero may have reached the needed level since the last talk.
    if (step == 0 || mstrTalk.empty())
        mstrTalk = Util::split(isTooEarly(*this) ? T::strQuestDe + std::to_string(lvRequest) + "." : strTalk, ">");
    const auto words = Util::trim(mstrTalk[step]);
    const Ref<MainObject> hero = GameScreen::player;
    const auto speaker = words.starts_with('0') ? hero : person, listener = speaker == hero ? person : hero;
    listener->chat = nullptr;
    const auto answers = make<mVector<iCommand>>();
    answers->addElement(setCmd());
    constexpr bool isQuest = true;
    GameCanvas::menu->startAt_NPC_Quest(answers, withoutFirstCharacter(words), speaker->ID, speaker->typeObject,
                                        isQuest, mFont::LEFT);
    step++;
}

Ref<iCommand> MainQuest::setCmd() {
    const int action = step < mstrTalk.size() - 1          ? CMD_NEXT_WORDS
                       : statusQuest == STATUSQUEST_FINISH ? CMD_HAND_IN
                                                           : CMD_ACCEPT;
    return make<iCommand>(T::next + " >>", action, self(this));
}

Ref<iCommand> MainQuest::setCmdDialog() {
    if (statusQuest != STATUSQUEST_ADD && statusQuest != STATUSQUEST_FINISH) return {};
    return make<iCommand>(statusQuest == STATUSQUEST_ADD ? T::nhanQuest : T::traQuest, int(CMD_TALK_AGAIN), self(this));
}

Ref<iCommand> MainQuest::getCmeTabQuest() { return TabQuest::cmdShow; }

void MainQuest::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_NEXT_WORDS:
            // The start of a talk does not wait for the text of an earlier talk to be complete.
            if (step == 0 || wasTextCompleteElseShowRest()) nextStep();
            return;
        case CMD_CLOSE_OR_RESTART:  // nothing sends this command
            if (!wasTextCompleteElseShowRest()) return;
            if (const auto person = personOf(idNPC)) person->chat = nullptr;
            GameScreen::player->chat = nullptr;
            GameCanvas::clearKeyHold();
            GameCanvas::menuCur->doCloseMenu();
            if (const auto cmd = setCmdDialog()) cmd->perform();  // begins the talk again
            return;
        case CMD_ACCEPT:
            endTalk();
            if (!isTooEarly(*this)) askServer(ReadMessenge::QUEST_ADD, ID);
            return;
        case CMD_TALK_AGAIN:
            endTalk();
            step = 0;
            return nextStep();
        case CMD_HAND_IN:
            endTalk();
            askServer(ReadMessenge::QUEST_ACTION_FINISH, ID);
            Player::idNPCQuestCur = int16_t(idNPC);
            return;
        default:
            return;
    }
}

// -- Counting killed monsters and found items ------------------------------------------------------------------------

void MainQuest::updateDataQuestKillMon(int16_t idMonster) {
    const auto monster = as<MainMonster>(MainObject::get_Object(idMonster, MainObject::CAT_MONSTER));
    const auto quest = monster ? questThatNeeds(DataQuest::Q_KILL_MONSTER, monster->idCatMonster) : nullptr;
    for (int i = 0; quest && i < quest->vecTypeQuest->size(); i++) {
        const auto& goal = quest->vecTypeQuest->elementAt(i);
        if (needs(*goal, DataQuest::Q_KILL_MONSTER, monster->idCatMonster)) count(*goal);
    }
}

void MainQuest::updateDataQuestGetPotion(int16_t id) {
    if (const auto quest = questThatNeeds(DataQuest::Q_GET_ITEM, id))
        count(*goalThatNeeds(*quest, DataQuest::Q_GET_ITEM, id));
}

void MainQuest::LoadNamePotionQuest(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::questItems.read(iss, isSave, [](DataInputStream& in) {
        DataQuest::nameItemQuest = Array<std::string>(in.r.checkedCount(in.readShort(), 2));  // at least 2 bytes each
        for (auto& name : DataQuest::nameItemQuest) name = in.readUTF();
    });
}
