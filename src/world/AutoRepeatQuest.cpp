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
// When the routine gives up.
constexpr int mostRequests = 3,   // after so many requests in a row without an answer
    mostTicksWithoutQuest = 450;  // after so many ticks without a quest
// How many milliseconds the server has to answer before the hero hands the quest in again.
constexpr int64_t timeToAnswer = 5000;

// How often the routine has been stopped. Steps that were planned before the last stop are not done.
ofProgram<int> timesStopped = 0;

// The last request about the quest.
struct LastRequest {
    int8_t action = 0;
    int times = 0;  // how often in a row it has been made
    int64_t time = 0;
    Weak<MainDialog> dialogBefore{};  // the dialog that was open when it was made
};
LastRequest& lastRequest = spans::kept<LastRequest>(spans::Hero);
int& ticksWithoutQuest = spans::kept<int>(spans::Hero);

// Returns the text in lower case. This works for the letters of English and Vietnamese.
std::u32string lowerCase(const std::string& text) {
    auto letters = utf8::utf8to32(utf8::replace_invalid(text));
    for (auto& c : letters) {
        if ((c >= U'A' && c <= U'Z') || (c >= U'À' && c <= U'Ý'))
            c += U'a' - U'A';
        else if ((c >= U'Ā' && c <= U'Ķ') || c == U'Ũ' || c == U'Ơ' || (c >= U'Ạ' && c <= U'Ỹ'))
            c |= 1;  // here each capital has an even number, and its small letter the next one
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

// Returns the quest board, which is a person named "Quest"; empty if the map has none.
Ref<MainObject> questBoard() {
    return AutoRunner::first([](const MainObject& obj) { return isNamed(obj, MainObject::CAT_NPC, T::nhiemvu); });
}

// Returns the board's quest, whether it is still on offer or the hero has it. The handle is empty when there is none
// with this status.
Ref<MainQuest> getRepeatQuest(int status = anyStatus) {
    const auto board = questBoard();
    for (int i = 0; board && i < Player::vecQuest->size(); i++) {
        const auto& quest = Player::vecQuest->elementAt(i);
        if (!quest || (quest->idNPC != board->ID && quest->idNPC_Sub != board->ID)) continue;
        if (status == anyStatus || quest->statusQuest == status) return quest;
    }
    return {};
}

std::string nameOfMonsterToHunt(const Ref<MainQuest>& quest) {
    for (int i = 0; quest->typeMainSub != MainQuest::MAIN && i < quest->vecTypeQuest->size(); i++)
        if (const auto& task = quest->vecTypeQuest->elementAt(i); task->numMax > 0 && task->numCur < task->numMax)
            return task->nameItem;
    return {};
}

// -- Requests, and the server's answers ------------------------------------------------------------------------------

// Whether the open menu is the one that take() opens, or the talk about the repeatable quest.
bool isQuestMenuShown() {
    const auto quest = getRepeatQuest();
    return GameCanvas::isMenuShow() && std::ranges::any_of(GameCanvas::menuCur->owners, [&](const Ref<AvMain>& owner) {
               const auto talk = as<MainQuest>(owner);
               return as<AutoRepeatQuest>(owner) || (talk && quest && talk->ID == quest->ID);
           });
}

// Closes the open dialog if it shows a quest's reward or describes the repeatable quest.
void closeQuestDialog() {
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    if (!dialog) return;
    const auto quest = getRepeatQuest();
    const bool isReward = as<MsgShowGift>(dialog) && dialog->type == questReward;
    const bool isDescription =
        dialog->type == MsgDialog::QUEST && quest && dialog->quest && dialog->quest->ID == quest->ID;
    if (isReward || isDescription) GameCanvas::end_Cur_Dialog();
}

void giveUp(const std::string& why) {
    AutoRepeatQuest::stopAuto();
    closeQuestDialog();
    AutoRunner::tell(why);
}

void sendRequest(int8_t action, const Ref<MainQuest>& quest) {
    if (action != lastRequest.action) lastRequest = {action};
    lastRequest.times++;
    lastRequest.time = GameCanvas::timeNow;
    lastRequest.dialogBefore = GameCanvas::currentDialog;
    GlobalService::gI()->quest(action, quest->ID);
}

// Returns the dialog's text. The text is empty if there is no dialog, or if it was open before the last request.
std::string textSinceRequest(const Ref<MsgDialog>& dialog) {
    if (!dialog || GameCanvas::currentDialog == lastRequest.dialogBefore.get()) return {};
    std::string words;
    for (const auto& line : dialog->strinfo) words += Util::trim(line) + " ";
    return words;
}

std::string noticeSinceRequest() { return textSinceRequest(AutoRunner::noticeShown()); }

// Deals with the dialog in which the server answers the request for the quest. While the quest is still on offer, that
// may be a question: this presses its first button. Once the hero has the quest, it may be a notice: this closes it.
void confirmOrCloseAnswer() {
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    const auto quest = getRepeatQuest();
    const auto words = lowerCase(textSinceRequest(dialog));
    if (!dialog || !quest || lastRequest.action != ReadMessenge::QUEST_ADD) return;
    const auto says = [&](const std::string& text) { return !text.empty() && hasWords(words, lowerCase(text)); };
    // A dialog does not say which request it answers. It counts if it speaks of the quest.
    if (!says(quest->name) && !says(T::quest)) return;
    const auto first = dialog->cmdList->elementAt(0);
    const bool isOnOffer = quest->statusQuest == MainQuest::STATUSQUEST_ADD;
    // The buttons of the server's questions belong to the reader.
    const bool isQuestion = first && as<ReadMessenge>(first->Pointer.get());
    if (isOnOffer && isQuestion) first->perform();
    if (!isOnOffer && AutoRunner::noticeShown()) GameCanvas::end_Cur_Dialog();
}

// Deals with the server's answer to the last request. If the answer is one of the two known refusals, this stops the
// routine and returns false.
bool handleAnswer() {
    const auto notice = noticeSinceRequest();
    const auto says = [&](const std::string& words) { return notice.find(words) != std::string::npos; };
    if (says(T::textNotFound) || says(T::textTheOnly)) {
        giveUp(says(T::textNotFound) ? T::offAutoRepeatCondition : T::offAutoRepeatLevelRequest);
        return false;
    }
    closeQuestDialog();
    confirmOrCloseAnswer();
    return true;
}

// Called when the last request has changed nothing. If a notice has come that says why, or if no notice has come after
// `mostRequests` requests in a row, this stops the routine and returns true.
bool giveUpIfRefusedOrIgnored() {
    const auto notice = noticeSinceRequest();
    if (notice.empty() && lastRequest.times < mostRequests) return false;
    giveUp(notice.empty() ? T::offAutoRepeatNoAnswer : notice + T::notifyOffAutoRepeatQuest);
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
    lastRequest = {};
    ticksWithoutQuest = 0;
    Player::AutoFireCur = 0;
    objectFocus = nullptr;
    GameScreen::isOnRepeatQuest = isCheckFinish = isStart = isWaitingForMons = false;
    GameCanvas::clearAll();
}

// Called in each tick while the routine is on.
void AutoRepeatQuest::StartAutoRepeatQuest() {
    // After the quest has been handed in, the server may need a while to offer it again, or may offer it no more.
    ticksWithoutQuest = getRepeatQuest() ? 0 : ticksWithoutQuest + 1;
    if (ticksWithoutQuest > mostTicksWithoutQuest) return giveUp(T::noRepeatTask);
    if (isStart || isCheckFinish) switchOnAutoFight();
    if (isStart && !isCheckFinish) startAuto();
    if (isCheckFinish) checkFinishProcess();
}

bool AutoRepeatQuest::movePlayer(int x, int y) { return isComeMonster || walkToAndGetDistance(x, y) == 0; }

void AutoRepeatQuest::moveToQuestBoard() {
    const auto board = questBoard();
    constexpr int nearEnough = 10;
    isCome = walkToAndGetDistance(board->x, board->y) < nearEnough;
    GameScreen::objFocus = board;
}

// -- Taking the quest ------------------------------------------------------------------------------------------------

// Called in each tick while isStart is set. Leads the hero to the quest board or, once he has the quest, to the place
// where the hunt begins.
void AutoRepeatQuest::startAuto() {
    objectFocus = nullptr;
    isFindMons = true;
    isComeMonster = false;
    Player::AutoFireCur = 0;
    const auto quest = getRepeatQuest();
    if (stopHeroIfDead() || !quest) return;
    if (quest->statusQuest == MainQuest::STATUSQUEST_ADD)
        take(quest);
    else
        isCheckFinish = quest->statusQuest == MainQuest::STATUSQUEST_FINISH || movePlayer(toXDefault, toYDefault);
}

void AutoRepeatQuest::take(const Ref<MainQuest>& quest) {
    constexpr int tooFewTickets = 2;  // the notice calls them bread
    if (Player::ticket <= tooFewTickets) return giveUp(T::notEnoughBread);
    moveToQuestBoard();
    if (!isCome) return;
    isCome = isStart = false;
    GameCanvas::clearAll();
    const auto entries = make<mVector<iCommand>>();
    const auto caption = quest->name + (quest->typeMainSub == MainQuest::MAIN ? T::main : "");
    entries->addElement(make<iCommand>(caption, talking::CMD_ONE_QUEST, quest->ID, self(this)));
    if (!GameCanvas::isMenuShow()) GameCanvas::menu->startAt(entries, Menu::CENTRED, T::quest);
    scheduleSteps();
}

// Plans the steps of taking the quest. They follow each other as slowly as a player reads. Each returns whether it has
// succeeded; only then the next one is done.
void AutoRepeatQuest::scheduleSteps() {
    const std::pair<int, bool (*)()> steps[] = {
        {timeStep1,  // begin the talk
         [] {
             const auto quest = getRepeatQuest();
             if (quest && isQuestMenuShown()) quest->beginQuest(int16_t(quest->idNPC));
             return bool(quest);
         }},
        {timeStep2,  // ask the server for the quest
         [] {
             const auto quest = getRepeatQuest();
             if (!quest) return false;
             if (isQuestMenuShown()) GameCanvas::menuCur->doCloseMenu();
             // A late answer to the last request may have given the hero the quest meanwhile.
             if (quest->statusQuest == MainQuest::STATUSQUEST_ADD) sendRequest(ReadMessenge::QUEST_ADD, quest);
             return true;
         }},
        {timeStep3, handleAnswer},
        {timeStep4,  // check that the hero has the quest
         [] {
             // With a slow connection the server's answer may come only now.
             confirmOrCloseAnswer();
             if (getRepeatQuest(MainQuest::STATUSQUEST_ADD) && giveUpIfRefusedOrIgnored()) return false;
             if (!getRepeatQuest(MainQuest::STATUSQUEST_CURRENT)) return false;
             movePlayer(toXDefault, toYDefault);
             return true;
         }},
        {timeStep5,  // begin the hunt
         [] {
             closeQuestDialog();
             isCheckFinish = true;
             return true;
         }},
    };
    step = 0;
    engine::Job job;
    int before = 0;
    for (const auto& [time, work] : steps) {
        const int due = time * 100 / (100 + GameCanvas::percent);  // sooner at a higher game speed
        job.push_back({(due - before) / 1000.0, [work = work, stopsBefore = timesStopped, number = int(job.size())] {
                           if (stopsBefore != timesStopped || step != number) return;
                           guarded("taking a quest", [&] { step = work() ? number + 1 : -1; });
                           // After a failed step startAuto() tries again: the server's answer may only be late.
                           if (step != number + 1) isStart = GameScreen::isOnRepeatQuest;
                       }});
        before = due;
    }
    Main::AddJob(std::move(job));
}

// -- Hunting and handing in ------------------------------------------------------------------------------------------

// Called in each tick from the beginning of the hunt until the quest is done.
void AutoRepeatQuest::checkFinishProcess() {
    if (stopHeroIfDead()) return;
    if (const auto quest = getRepeatQuest(MainQuest::STATUSQUEST_CURRENT)) hunt(quest);
    if (const auto quest = getRepeatQuest(MainQuest::STATUSQUEST_FINISH)) handIn(quest);
    // The quest is done when the dialog with its reward is open. That dialog is known by a word in its title. The
    // server may use other words, so the quest is also done when the board offers it again.
    const auto reward = as<MsgShowGift>(GameCanvas::currentDialog);
    const bool isRewardShown =
        reward && reward->type == questReward && reward->nameDialog.find(T::textDoneDialog) != std::string::npos;
    if (!isCheckFinish || !(isRewardShown || getRepeatQuest(MainQuest::STATUSQUEST_ADD))) return;
    isCheckFinish = false;
    isStart = true;
}

void AutoRepeatQuest::hunt(const Ref<MainQuest>& quest) {
    lastRequest = {};
    nameMonQuest = nameOfMonsterToHunt(quest);
    const auto isTarget = [&](const MainObject& obj) {
        return !isBeaten(obj) && isNamed(obj, CAT_MONSTER, nameMonQuest);
    };
    // The hero prefers a monster nearby to one farther away.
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
        // While there is no such monster, he walks to and fro.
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
    // He can attack only a target nearby. If the monster has got away, he first walks after it.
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
    // He has handed the quest in already, and waits for the answer.
    if (lastRequest.action == ReadMessenge::QUEST_ACTION_FINISH &&
        (GameCanvas::timeNow - lastRequest.time < timeToAnswer || giveUpIfRefusedOrIgnored()))
        return;
    moveToQuestBoard();
    if (!isCome) return;
    constexpr int cellsForReward = 2;
    if (Player::maxInventory - Player::vecInventory->size() < cellsForReward) return giveUp(T::fullItem);
    sendRequest(ReadMessenge::QUEST_ACTION_FINISH, quest);
    Player::idNPCQuestCur = int16_t(quest->idNPC);
}
