/*
 * Manages the hero's party through one shared window over Player::vecParty. Hit points are copied
 * from the players on the map when the window is shown and at intervals while it is open. The
 * menus set `memCur` to the selected member, and `commandPointer` then acts on that member or on
 * the hero himself. Commands it does not know go on to PaintListScreen.
 */
#include "social/PartyScreen.h"

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;
using social::when;

namespace {

// PaintListScreen receives the indices not handled here, so both draw on the same range of
// numbers. After CMD_LEAVE the values run on as 8, 9 and 10.
enum { CMD_KICK = 3, CMD_LEAVE = 7, CMD_DISBAND, CMD_CHAT, CMD_BONUSES };

// When `setinfoParty` leaves the dialog with nothing to show, a plain text dialog appears instead.
void showBonuses() {
    const auto dialog = make<MsgDialog>();
    dialog->setinfoParty(GameScreen::player->vecAllInfoParty);
    if (dialog->isShowable())
        C::Start_Current_Dialog(dialog);
    else
        C::Start_Normal_DiaLog_New(T::textrong, commandList({}), true, T::AttriParty);
}

}  // namespace

const Ref<PartyScreen>& PartyScreen::gI() {
    // Made on first use. The window holds the party's own list, so it shows changes made to that
    // list.
    if (!instance) instance = make<PartyScreen>(PARTY_LIST, Player::vecParty);
    return instance;
}

void PartyScreen::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec) {
    PaintListScreen::create(kind, vec, T::infoParty, 180, 180);
    cmdRemoveMem = make<iCommand>(T::kickParty, CMD_KICK, self(this));
    cmdLeave = make<iCommand>(T::leave + " " + T::party, CMD_LEAVE, self(this));
    cmdCancelParty = make<iCommand>(T::cancel + " " + T::party, CMD_DISBAND, self(this));
    cmdChatParty = make<iCommand>(T::TroChuyen + " " + T::party, CMD_CHAT, self(this));
    cmdInfoBuffParty = make<iCommand>(T::AttriParty, CMD_BONUSES, self(this));
}

bool PartyScreen::isLeader() {
    // With no entry for the hero, `own` is null and the test ends before `isMain` is read.
    const auto own = InfoMemList::getMem(GameScreen::player->ID, Player::vecParty);
    return !own || own->isMain == 1;
}

void PartyScreen::updateHitPoints() {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        // The list also holds objects that are not players, and may have empty places.
        if (!obj || obj->typeObject != MainObject::CAT_PLAYER) continue;
        // Players outside the party have no entry and are passed over.
        if (const auto mem = InfoMemList::getMem(obj->ID, Player::vecParty))
            mem->updateHP(obj->Hp, obj->maxHp, obj->Lv);
    }
}

// Refreshing here spares the player a wait of up to 99 ticks for the next regular update.
void PartyScreen::beginShow() {
    placeButtons(0);  // at their usual height
    updateHitPoints();
}

void PartyScreen::update() {
    PaintListScreen::update();
    // Walking through all players on the map is done only once in 100 ticks.
    if (C::gameTick % 100 == 0) updateHitPoints();
}

void PartyScreen::commandPointer(int index, int subIndex) {
    const auto& server = GlobalService::gI();
    switch (index) {
        case CMD_KICK:
            // Acts on the member that a menu stored in `memCur`; without one, nothing is sent.
            if (memCur) server->Party(ReadMessenge::PARTY_DEL, int16_t(memCur->id));
            return;
        case CMD_LEAVE:
            // Leaving is the same request as kicking, with the hero's own ID.
            return server->Party(ReadMessenge::PARTY_DEL, GameScreen::player->ID);
        case CMD_DISBAND:
            return server->Party(ReadMessenge::PARTY_CANCEL, GameScreen::player->ID);
        case CMD_CHAT:
            return social::openConversation(T::party);
        case CMD_BONUSES:
            return showBonuses();
        default:
            return PaintListScreen::commandPointer(index, subIndex);
    }
}

void PartyScreen::doMenuTouchPlayer() {
    // A tap on the hero's own row opens no menu.
    if (!findSelectedUnlessMe()) return;
    social::startMenu(memCur->name,
                      commandList({cmdInfoPlayer, cmdChat, cmdAddFriend, when(isLeader(), cmdRemoveMem)}));
}

// On devices without touch this menu also has the commands that a tap on a member offers.
void PartyScreen::doMenu() {
    // If members have left the party, the selected row may no longer exist.
    idSelect = resetSelect(idSelect, numRow() - 1, false);
    // Unlike the tap menu, this one also opens on the hero's own row, since leaving and the party
    // chat concern him.
    if (!findSelected()) return;
    const bool byKeys = !C::isTouch;
    social::startMenu(memCur->name,
                      commandList({cmdLeave, cmdChatParty, cmdInfoBuffParty, when(isLeader(), cmdCancelParty),
                                   when(isLeader() && byKeys, cmdRemoveMem), when(byKeys, cmdInfoPlayer),
                                   when(byKeys, cmdChat), when(byKeys, cmdAddFriend)}));
}

void PartyScreen::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) {
    constexpr int hBar = 6, wBar = 66;
    if (!mem) return;
    // A level below 0 is left out: level 12 gives "name - 12", level -1 just the name.
    const auto text = mem->Lv >= 0 ? mem->name + " - " + std::to_string(mem->Lv) : mem->name;
    // The first row, usually the leader's, is black with a white shadow. The other names are blue with an outline.
    if (i == 0)
        Font3dColor(g, text, xpaint, ypaint, mFont::LEFT, COLOR_WHITE, COLOR_BLACK);
    else
        FontBorderColor(g, text, xpaint, ypaint, mFont::LEFT, COLOR_BLUE, COLOR_BLACK);
    // The bar lies between the name and the line with the map, which starts 7 pixels below the
    // bar's top.
    Interface_Game::PaintHPMP(g, Potion::POTION_HP, mem->hp, mem->maxhp, xpaint, ypaint + 12, 0, hBar, wBar,
                              Interface_Game::NO_TEXT);
    const auto area = std::to_string(LoadMap::getShowArea(int8_t(mem->idArea)));
    mFont::sans_7_black->drawString(g, LoadMap::getNameMap(mem->idmap) + " " + T::Area + " " + area, xpaint + miniItem,
                                    ypaint + 19, mFont::LEFT);
}
