// Talking: the menus for people and other players, the mark of a quest, and the bubble over a head.
#include "character/MainQuest.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/FrameImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/MainObjectCommands.h"
#include "world/Player.h"
#include "world/PopupChat.h"

using namespace talking;

namespace {

// Hides the menu that is open, if there is one, and drops its running text. The menu stays in
// GameCanvas::menuCur, so a second call finds it again and does no harm.
void closeMenu() {
    const auto menu = GameCanvas::menuCur;
    if (!menu) return;
    menu->isShowMenu = false;
    menu->runText = nullptr;
}

// If a quest is finished, the person talks about it at once. Otherwise the player chooses a quest to talk about.
void showQuests(MainObject& who) {
    const auto quests = who.getListQuestNPC();
    for (int i = 0; i < quests->size(); i++) {
        const auto quest = quests->elementAt(i);
        if (quest->statusQuest != MainQuest::STATUSQUEST_FINISH) continue;
        // The menu is closed before beginQuest runs, so that whatever beginQuest may open is not
        // closed again. The first finished quest in the list wins, and no list of quests is shown.
        closeMenu();
        return quest->beginQuest(who.ID);
    }
    const auto entries = make<mVector<iCommand>>();
    for (int i = 0; i < quests->size(); i++) {
        const auto& quest = quests->elementAt(i);
        const auto suffix = quest->typeMainSub == MainQuest::MAIN ? quest->getMainSub() : std::string();
        // The entry carries the ID of the quest, not the quest. It comes back to commandPointer as
        // subIndex with CMD_ONE_QUEST.
        const auto entry = make<iCommand>(quest->name + suffix, int(CMD_ONE_QUEST), int(quest->ID), self(&who));
        // A quest that names this person merely as idNPC_Sub gets no picture beside its name.
        if (quest->idNPC == who.ID) entry->setFraCaption(AvMain::fraQuest, 1, quest->statusQuest + 1, 3);
        entries->addElement(entry);
    }
    GameCanvas::menu->startAt(entries, Menu::CENTRED, T::quest);
}

}  // namespace

// --- Menus ---

void MainObject::GiaotiepNPC() {
    // The commands are bound to this person, so a choice comes back to commandPointer below. The
    // entry for quests is left out if getListQuestNPC finds none.
    const auto entries = make<mVector<iCommand>>();
    entries->addElement(make<iCommand>(nameGiaotiep, int(CMD_TALK), self(this)));
    if (getListQuestNPC()->size() > 0) entries->addElement(make<iCommand>(T::quest, int(CMD_QUESTS), self(this)));
    GameCanvas::menu->startAt_NPC(entries, chatNPC, ID, typeObject, false, 0, false);
}

void MainObject::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_QUESTS:
            return showQuests(*this);
        case CMD_ONE_QUEST:
            // The quest is looked up anew, since it may have gone while the menu was open. In that
            // case nothing happens.
            if (const auto quest = MainQuest::getQuest(int16_t(subIndex))) quest->beginQuest(ID);
            return;
        case CMD_TALK:
        case CMD_SHOP:
            GlobalService::gI()->shop_NPC(ID);
            return closeMenu();
        case CMD_EVENT:
        case CMD_EVENT_CHOICE:
            // A press that OnePress refuses sends nothing to the server.
            if (!OnePress::acceptPress(OnePress::EventNPC, ID)) return;
            return GlobalService::gI()->EventMoon(ID, GlobalService::NPC_EVENT_CHOOSE);
        default:
            return;
    }
}

void MainObject::GiaotiepOtherPlayer() {
    // The partner is fixed when the menu opens. If the focus moves on later, objGiaotiep still
    // holds the one chosen here.
    GameScreen::objGiaotiep = GameScreen::objFocus;
    const auto& world = GameCanvas::gameScr;
    const auto entries = make<mVector<iCommand>>();
    const auto offer = [&](const Ref<iCommand>& cmd, bool isOffered = true) {
        if (isOffered) entries->addElement(cmd);
    };
    // A negative ID means that the server offers no action of its own, while 0 is a valid ID. The
    // caption is then left as it was.
    const bool hasServerAction = ReadMessenge::ID_GiaoTiep_Server >= 0;
    if (hasServerAction) world->cmdGiaotiepServer->caption = ReadMessenge::Str_GiaoTiep_Server;
    const bool isMember = bool(clan), isHeroMember = bool(GameScreen::player->clan);
    offer(world->cmdGiaotiepServer, hasServerAction);
    offer(world->cmdInfoPlayer);
    offer(world->cmdTangRuby, GameCanvas::language == 0);
    offer(world->cmdInviteParty);
    offer(world->cmdChatPlayer);
    offer(world->cmdAddFriend);
    offer(world->cmdLockChat, GameScreen::typeMod == 1);
    offer(world->cmdFight);
    offer(world->cmdInviteTrade);
    // At most one of the two clan entries appears. If the hero has a clan and the other has none,
    // it is cmdMoiVaoClan; the other way round it is cmdXinVaoClan. If both or neither have one,
    // both entries are left out.
    offer(world->cmdMoiVaoClan, !isMember && isHeroMember);
    offer(world->cmdXinVaoClan, isMember && !isHeroMember);
    offer(world->cmdBaisu);
    GameCanvas::menu->startAt(entries, Menu::CENTRED, T::Giaotiep);
}

// --- Quests ---

Ref<mVector<MainQuest>> MainObject::getListQuestNPC() {
    // The result is a new list on each call and is empty, not null, if there are no quests.
    // Callers can use its size at once.
    const auto involved = make<mVector<MainQuest>>();
    const auto& all = Player::vecQuest;
    for (int i = 0; all && i < all->size(); i++) {
        const auto& quest = all->elementAt(i);
        if (quest && (quest->idNPC == ID || quest->idNPC_Sub == ID)) involved->addElement(quest);
    }
    return involved;
}

// Sets the mark over a person: for a quest to hand in, else for one to take, else for one under way. A finished quest
// that the hero must hand in to somebody else counts as under way.
void MainObject::setTypeQuest() {
    enum Mark { NOTHING = 0, TO_TAKE = 1, UNDER_WAY = 2, TO_HAND_IN = 3 };
    typeQuest = NOTHING;
    const auto quests = getListQuestNPC();
    for (int i = 0; i < quests->size(); i++) {
        const auto& quest = quests->elementAt(i);
        const bool isOwn = quest->idNPC == ID;
        if (isOwn && quest->statusQuest == MainQuest::STATUSQUEST_FINISH) {
            typeQuest = TO_HAND_IN;
            // No other mark outranks this one, so the rest of the list need not be read.
            return;
        }
        // TO_TAKE may replace UNDER_WAY, but UNDER_WAY is set only over NOTHING. So the order of
        // the quests does not matter: a quest under way and then one to take give 2 and then 1,
        // and in reverse order the 1 stays.
        if (isOwn && quest->statusQuest == MainQuest::STATUSQUEST_ADD)
            typeQuest = TO_TAKE;
        else if (typeQuest == NOTHING &&
                 (quest->idNPC_Sub == ID || quest->statusQuest == MainQuest::STATUSQUEST_CURRENT))
            typeQuest = UNDER_WAY;
    }
}

// --- The bubble ---

void MainObject::addChat(const std::string& str, bool isStop) {
    if (!chat) chat = make<PopupChat>();
    // A result below 0 means that the text is no emotion and is shown as it is. For an emotion
    // isStop has no effect.
    if (const int16_t feeling = GlobalService::CheckEmotion(str); feeling >= 0)
        chat->setChat(feeling);
    else
        chat->setChat(str, isStop);
    chat->updatePos(x, y - hOne - 30);
}

void MainObject::addChatItem(int16_t idIconChat, int8_t cat, int num) {
    guarded("an item in a bubble", [&] {
        if (!chat) chat = make<PopupChat>();
        chat->setChatItem(idIconChat, cat, num);
        chat->updatePos(x, y - hOne - 30);
    });
}

void MainObject::updateChatPopup(int dh) {
    // Text left in strChatPopup is shown in the next tick. It must be cleared here, or the bubble
    // would begin afresh in each tick.
    if (!strChatPopup.empty()) {
        addChat(strChatPopup, true);
        strChatPopup.clear();
    }
    if (!chat) return;
    chat->updatePos(x, y - dh - hOne);
    // The bubble goes when its time is over, or at once when a monster dies. A dying player keeps
    // his until it ends.
    if (chat->setOff() || (typeObject == CAT_MONSTER && Action == AC_DIE)) chat = nullptr;
}
