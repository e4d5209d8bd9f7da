#include "world/AutoRepeatQuest.h"

#include <utf8.h>

#include <algorithm>

#include "character/DataQuest.h"
#include "character/MainQuest.h"
#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/MainObjectCommands.h"
#include "world/Player.h"

namespace {

constexpr int anyStatus = -1;
// The type of a MsgShowGift that shows a quest's reward.
constexpr int questReward = 0;
constexpr int mostRequests = 3, mostTicksWithoutQuest = 450;
constexpr int64_t timeToWait = 5000;

// How often the routine has been stopped. A step that was planned before the last stop is not done.
ofProgram<int> timesStopped = 0;

// The last request about the quest, and how often in a row it has been made.
struct Asked {
    int8_t action = 0;
    int times = 0;
    int64_t time = 0;
    Weak<MainDialog> dialogBefore{};
};
Asked& asked = spans::kept<Asked>(spans::Hero);
int& ticksWithoutQuest = spans::kept<int>(spans::Hero);

// Returns the text in lower case. This works for the letters of English and Vietnamese.
std::u32string lowerCase(const std::string& text) {
    auto letters = utf8::utf8to32(utf8::replace_invalid(text));
    for (auto& c : letters) {
        if ((c >= U'A' && c <= U'Z') || (c >= U'À' && c <= U'Ý'))
            c += U'a' - U'A';
        else if ((c >= U'Ā' && c <= U'Ķ') || c == U'Ũ' || c == U'Ơ' || (c >= U'Ạ' && c <= U'Ỹ'))
            c |= 1;
        else if (c == U'Ư')
            c = U'ư';
    }
    return letters;
}

// Whether the text contains these words as whole words, not as parts of longer ones.
bool hasWords(const std::u32string& text, const std::u32string& words) {
    const auto isLetter = [&](size_t at) { return at < text.size() && text[at] >= U'a' && text[at] <= U'z'; };
    for (auto at = text.find(words); at != text.npos; at = text.find(words, at + 1))
        if ((at == 0 || !isLetter(at - 1)) && !isLetter(at + words.size())) return true;
    return false;
}

bool isNamed(const MainObject& obj, int8_t category, const std::string& name) {
    return !obj.isRemove && obj.typeObject == category && lowerCase(obj.name) == lowerCase(name);
}

Ref<MainObject> questBoard() {
    return AutoRunner::first([](const MainObject& obj) { return isNamed(obj, MainObject::CAT_NPC, T::nhiemvu); });
}

Ref<MainQuest> getRepeatQuest(int status = anyStatus) {
    const auto board = questBoard();
    for (int i = 0; board && i < Player::vecQuest->size(); i++) {
        const auto& quest = Player::vecQuest->elementAt(i);
        if (!quest || (quest->idNPC != board->ID && quest->idNPC_Sub != board->ID)) continue;
        if (status == anyStatus || quest->statusQuest == status) return quest;
    }
    return {};
}

std::string monsterOf(const Ref<MainQuest>& quest) {
    for (int i = 0; quest->typeMainSub != MainQuest::MAIN && i < quest->vecTypeQuest->size(); i++)
        if (const auto& task = quest->vecTypeQuest->elementAt(i); task->numMax > 0 && task->numCur < task->numMax)
            return task->nameItem;
    return {};
}

// -- The routine's own dialogs, and the server's answers -------------------------------------------------------------

// Whether the open menu is that of the quest board, or the conversation about the repeatable quest.
bool isOwnMenuShown() {
    const auto quest = getRepeatQuest();
    return GameCanvas::isMenuShow() && std::ranges::any_of(GameCanvas::menuCur->owners, [&](const Ref<AvMain>& owner) {
               const auto talk = as<MainQuest>(owner);
               return as<AutoRepeatQuest>(owner) || (talk && quest && talk->ID == quest->ID);
           });
}

// Closes the open dialog if it shows the quest's reward or describes the quest. All others are left to the player.
void closeOwnDialog() {
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    if (!dialog) return;
    const auto quest = getRepeatQuest();
    const bool isReward = as<MsgShowGift>(dialog) && dialog->type == questReward;
    const bool isPage = dialog->type == MsgDialog::QUEST && quest && dialog->quest && dialog->quest->ID == quest->ID;
    if (isReward || isPage) GameCanvas::end_Cur_Dialog();
}

void giveUp(const std::string& why) {
    AutoRepeatQuest::stopAuto();
    closeOwnDialog();
    AutoRunner::tell(why);
}

void ask(int8_t action, const Ref<MainQuest>& quest) {
    if (action != asked.action) asked = {action};
    asked.times++;
    asked.time = GameCanvas::timeNow;
    asked.dialogBefore = GameCanvas::currentDialog;
    GlobalService::gI()->quest(action, quest->ID);
}

// Returns the text of a dialog that has come since the last request; empty if there is none.
std::string textSinceRequest(const Ref<MsgDialog>& dialog) {
    if (!dialog || GameCanvas::currentDialog == asked.dialogBefore.get()) return {};
    std::string words;
    for (const auto& line : dialog->strinfo) words += Util::trim(line) + " ";
    return words;
}

std::string noticeSinceRequest() { return textSinceRequest(AutoRunner::openNotice()); }

// Answers the dialog in which the server replies to the last request. The dialog does not name that request, so any
// dialog counts that has come since and contains the quest's name or the word T::quest. While the quest is still on
// offer, the routine says yes to a question. Once the hero has the quest, the routine closes a notice.
void pressAnswer() {
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    const auto quest = getRepeatQuest();
    const auto words = lowerCase(textSinceRequest(dialog));
    if (!dialog || !quest || asked.action != ReadMessenge::QUEST_ADD) return;
    const auto says = [&](const std::string& text) { return !text.empty() && hasWords(words, lowerCase(text)); };
    if (!says(quest->name) && !says(T::quest)) return;
    const auto first = dialog->cmdList->elementAt(0);
    const bool isOnOffer = quest->statusQuest == MainQuest::STATUSQUEST_ADD;
    const bool isQuestion = first && as<ReadMessenge>(first->Pointer.get());
    if (isOnOffer && isQuestion) first->perform();
    if (!isOnOffer && AutoRunner::openNotice()) GameCanvas::end_Cur_Dialog();
}

// Closes or answers the dialog that has come for the last request. If its text is one of the two refusals that are
// known here, this stops the routine instead, and returns false.
bool readAnswer() {
    const auto told = noticeSinceRequest();
    const auto says = [&](const std::string& words) { return told.find(words) != std::string::npos; };
    if (says(T::textNotFound) || says(T::textTheOnly)) {
        giveUp(says(T::textNotFound) ? T::offAutoRepeatCondition : T::offAutoRepeatLevelRequest);
        return false;
    }
    closeOwnDialog();
    pressAnswer();
    return true;
}

// Called when the last request has changed nothing. If the server has given a reason, or has not answered several times
// in a row, this stops the routine and returns true.
bool giveUpIfHopeless() {
    const auto told = noticeSinceRequest();
    if (told.empty() && asked.times < mostRequests) return false;
    giveUp(told.empty() ? T::offAutoRepeatNoAnswer : told + T::notifyOffAutoRepeatQuest);
    return true;
}

}  // namespace

bool AutoRepeatQuest::fBeginAuto() {
    const bool hasQuest = bool(getRepeatQuest());
    if (!hasQuest) giveUp(T::noRepeatTask);
    return hasQuest;
}

void AutoRepeatQuest::stopAuto() {
    timesStopped++;
    asked = {};
    ticksWithoutQuest = 0;
    Player::AutoFireCur = 0;
    objectFocus = nullptr;
    GameScreen::isOnRepeatQuest = isCheckFinish = isStart = isWaitingForMons = false;
    GameCanvas::clearAll();
}

void AutoRepeatQuest::StartAutoRepeatQuest() {
    // Between two rounds the server may need a while to offer the quest again, or may offer it no more.
    ticksWithoutQuest = getRepeatQuest() ? 0 : ticksWithoutQuest + 1;
    if (ticksWithoutQuest > mostTicksWithoutQuest) return giveUp(T::noRepeatTask);
    if (isStart || isCheckFinish) allowFight();
    if (isStart && !isCheckFinish) startAuto();
    if (isCheckFinish) checkFinishProcess();
}

bool AutoRepeatQuest::movePlayer(int x, int y) { return isComeMonster || stepToward(x, y) == 0; }

void AutoRepeatQuest::moveToQuestBoard() {
    const auto board = questBoard();
    isCome = stepToward(board->x, board->y) < 10;
    GameScreen::objFocus = board;
}

// -- Taking the quest ------------------------------------------------------------------------------------------------

void AutoRepeatQuest::startAuto() {
    objectFocus = nullptr;
    isFindMons = true;
    isComeMonster = false;
    Player::AutoFireCur = 0;
    const auto quest = getRepeatQuest();
    if (stopIfHeroIsDown() || !quest) return;
    if (quest->statusQuest == MainQuest::STATUSQUEST_ADD)
        take(quest);
    else
        isCheckFinish = quest->statusQuest == MainQuest::STATUSQUEST_FINISH || movePlayer(toXDefault, toYDefault);
}

void AutoRepeatQuest::take(const Ref<MainQuest>& quest) {
    if (Player::ticket <= 2) return giveUp(T::notEnoughBread);
    moveToQuestBoard();
    if (!isCome) return;
    isCome = isStart = false;
    GameCanvas::clearAll();
    const auto entries = make<mVector<iCommand>>();
    const auto caption = quest->name + (quest->typeMainSub == MainQuest::MAIN ? T::main : "");
    entries->addElement(make<iCommand>(caption, talking::ONE_QUEST, quest->ID, self(this)));
    if (!GameCanvas::isMenuShow()) GameCanvas::menu->startAt(entries, 2, T::quest);
    scheduleSteps();
}

// Plans the steps of taking the quest, as slowly as a player reads. Each step is done only if the one before succeeded.
void AutoRepeatQuest::scheduleSteps() {
    const std::pair<int, bool (*)()> steps[] = {
        {timeStep1,
         [] {
             const auto quest = getRepeatQuest();
             if (quest && isOwnMenuShown()) quest->beginQuest(int16_t(quest->idNPC));
             return bool(quest);
         }},
        {timeStep2,
         [] {
             const auto quest = getRepeatQuest();
             if (!quest) return false;
             if (isOwnMenuShown()) GameCanvas::menuCur->doCloseMenu();
             // A late answer to the last request may have given the hero the quest meanwhile.
             if (quest->statusQuest == MainQuest::STATUSQUEST_ADD) ask(ReadMessenge::QUEST_ADD, quest);
             return true;
         }},
        {timeStep3, readAnswer},
        {timeStep4,
         [] {
             // With a slow connection the server's answer comes only now.
             pressAnswer();
             if (getRepeatQuest(MainQuest::STATUSQUEST_ADD) && giveUpIfHopeless()) return false;
             if (!getRepeatQuest(MainQuest::STATUSQUEST_CURRENT)) return false;
             movePlayer(toXDefault, toYDefault);
             return true;
         }},
        {timeStep5,
         [] {
             closeOwnDialog();
             isCheckFinish = true;
             return true;
         }},
    };
    step = 0;
    engine::Job job;
    int before = 0;
    for (const auto& [time, work] : steps) {
        const int due = time * 100 / (100 + GameCanvas::percent);
        job.push_back({(due - before) / 1000.0, [work = work, stopsBefore = timesStopped, number = int(job.size())] {
                           if (stopsBefore != timesStopped || step != number) return;
                           guarded("taking a quest", [&] { step = work() ? number + 1 : -1; });
                           // After a failed step the routine starts over from where the quest stands: the server's
                           // answer may only be late.
                           if (step != number + 1) isStart = GameScreen::isOnRepeatQuest;
                       }});
        before = due;
    }
    Main::AddJob(std::move(job));
}

// -- Hunting and handing in ------------------------------------------------------------------------------------------

void AutoRepeatQuest::checkFinishProcess() {
    if (stopIfHeroIsDown()) return;
    if (const auto quest = getRepeatQuest(MainQuest::STATUSQUEST_CURRENT)) hunt(quest);
    if (const auto quest = getRepeatQuest(MainQuest::STATUSQUEST_FINISH)) handIn(quest);
    // T::textDoneDialog is the title of the reward in one language only. In the others, the quest counts as done when
    // the board offers it again.
    const auto reward = as<MsgShowGift>(GameCanvas::currentDialog);
    const bool isPaid =
        reward && reward->type == questReward && reward->nameDialog.find(T::textDoneDialog) != std::string::npos;
    if (!isCheckFinish || !(isPaid || getRepeatQuest(MainQuest::STATUSQUEST_ADD))) return;
    isCheckFinish = false;
    isStart = true;
}

void AutoRepeatQuest::hunt(const Ref<MainQuest>& quest) {
    asked = {};
    nameMonQuest = monsterOf(quest);
    const auto isTarget = [&](const MainObject& obj) {
        return !isBeaten(obj) && isNamed(obj, CAT_MONSTER, nameMonQuest);
    };
    if (isFindMons) {
        objectFocus = first([&](const MainObject& obj) { return isTarget(obj) && distanceTo(obj) < dFocus; });
        isFindMons = isFar = false;
    }
    if (!objectFocus) {
        isFindMons = true;
        objectFocus = first(isTarget);
        isFar = bool(objectFocus);
        isComeMonster = false;
    }
    isWaitingForMons = !objectFocus;
    if (!objectFocus) {
        Player::AutoFireCur = 0;
        const int width = GameCanvas::loadmap->limitW;
        if (movePlayer(isGoBack ? width / 2 : width - 140, toYDefault)) isGoBack = !isGoBack;
        return;
    }
    if (isBeaten(*objectFocus)) {
        GameScreen::objFocus = objectFocus = nullptr;
        isFindMons = true;
        return;
    }
    GameScreen::objFocus = objectFocus;
    Player::AutoFireCur = 0;
    // The hero can attack only a target nearby, so he first walks after a monster that has got away.
    if (distanceTo(*objectFocus) > 2 * dFocus) {
        isFar = true;
        isComeMonster = false;
    }
    if (isFar && movePlayer(objectFocus->x - 100, objectFocus->y)) isComeMonster = true;
    if (!isFar || isComeMonster) attack();
}

void AutoRepeatQuest::handIn(const Ref<MainQuest>& quest) {
    isWaitingForMons = false;
    Player::AutoFireCur = 0;
    if (asked.action == ReadMessenge::QUEST_ACTION_FINISH &&
        (GameCanvas::timeNow - asked.time < timeToWait || giveUpIfHopeless()))
        return;
    moveToQuestBoard();
    if (!isCome) return;
    if (Player::maxInventory - Player::vecInventory->size() < 2) return giveUp(T::fullItem);
    ask(ReadMessenge::QUEST_ACTION_FINISH, quest);
    Player::idNPCQuestCur = int16_t(quest->idNPC);
}
