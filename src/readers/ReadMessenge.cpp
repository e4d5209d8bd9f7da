// The commands that belong to the message reader, because it outlives every screen: answers to the server's dialogs,
// confirmations, help pages, and the developers' menu.
#include "readers/ReadMessenge.h"

#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "readers/ReadMessengeCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/MainObject.h"
#include "world/Player.h"

using namespace answering;

namespace {

// Moves on to the next help page and shows it in the NPC's menu. The id of the NPC travels as the
// sub-index of the "next" command, so that commandPointer() can hand it back here for the page
// after.
void showNextHelp(const Ref<ReadMessenge>& owner, int idNPC) {
    const auto& pages = MainObject::strHelp;
    const int last = pages.size() - 1;
    const auto commands = make<mVector<iCommand>>();
    // The last page gets no "next" button. With 3 pages and StepHelp at 0, the first call shows
    // page 1 with the button, the second shows page 2 without it.
    if (++MainObject::StepHelp < last) commands->addElement(make<iCommand>(T::next, CMD_NEXT_HELP, idNPC, owner));
    // StepHelp goes up with each call, even past the end; the limit then keeps showing the last
    // page.
    const auto& page = pages[std::min(MainObject::StepHelp, last)];
    GameCanvas::menu->startAt_NPC(commands, page, idNPC, MainObject::CAT_NPC, true /* isHelp */, mFont::CENTER,
                                  false /* isDynamic */);
}

// Has the server carry out an upgrade. `payment` is the currency that the player has chosen, or 0 when he has declined.
void confirmUpgrade(int payment, bool repeats, auto send) {
    if (payment != 0) {
        // Repeating is set up before the first order goes out, with the same currency.
        if (repeats) ScreenUpgrade::beginRepeating(int8_t(payment));
        OnePress::notePress(OnePress::Workshop);
        send(int8_t(payment));
    }
    // The question is closed after a refusal, too.
    GameCanvas::end_Dialog();
}

void flipSwitch(int number) {
    using S = GameScreen;
    // The position in this list is the number that a command sends as its sub-index: 0 flips
    // isPaintInterface, 7 flips isShowTextTab. A new flag belongs at the end, or the numbers of
    // the others shift.
    bool* const flags[] = {&S::isPaintInterface, &S::isShowChat, &S::isShowName, &S::isOffAll,
                           &S::isShowIndex,      &S::isShowText, &S::isIP_Local, &S::isShowTextTab};
    if (number >= 0 && number < int(std::size(flags))) *flags[number] = !*flags[number];
}

// Opens a menu of the five classes. `index` is the command that each entry sends back to the
// reader, with the class as its sub-index.
void askForClass(const Ref<ReadMessenge>& owner, int index) {
    const auto classes = make<mVector<iCommand>>();
    // The captions are one ahead of the classes: class 0 is shown as mClazz[1], but its entry
    // sends 0, the row in the skill tables.
    for (int i = 0; i < 5; i++) classes->addElement(make<iCommand>(T::mClazz[i + 1], index, i, owner));
    GameCanvas::menu->startAt(classes, Menu::CENTRED, "Select Class");
}

// For developers: gives the hero's first three skills the looks that `table` has for a class.
void setLooks(const ReadMessenge::SkillTable& table, int clazz) {
    // at() throws for a class outside 0 to 4.
    const auto& row = table.at(size_t(clazz));
    // A row has three columns, and a new hero may have fewer skills than that.
    for (int i = 0; i < std::min(3, Player::vecListSkill->size()); i++)
        Player::vecListSkill->elementAt(i)->typeEffSkill = row[size_t(i)];
}

}  // namespace

// Carries out a command of the reader when the player presses it. `subIndex` means something else
// for each command: an answer, a currency, an NPC, a class or packed ids. An unknown index does
// nothing.
void ReadMessenge::commandPointer(int index, int subIndex) {
    auto& service = *GlobalService::gI();
    // Menus opened below get this handle as the owner of their commands, so their presses come
    // back to this method.
    const auto me = self(this);
    switch (index) {
        case CMD_ANSWER_DIALOG:
            // The question may have come from a workshop. Then the workshop's button must wait until the server has
            // replied.
            OnePress::notePress(OnePress::Workshop);
            // IdDialog is read at the time of the press, so the answer goes to the dialog that was
            // opened last.
            service.Choice_Dialog_server(IdDialog, int8_t(subIndex));
            return GameCanvas::end_Dialog();
        case CMD_CONFIRM_UPGRADE:
            // The sub-index is the chosen currency. The lambda may hold `service` by reference, as
            // confirmUpgrade() calls it before it returns.
            return confirmUpgrade(subIndex, ScreenUpgrade::isClickUpgradeItemToSucess, [&](int8_t payment) {
                service.Upgrade_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, payment);
            });
        case CMD_NEXT_HELP:
            return showNextHelp(me, subIndex);
        case CMD_CONFIRM_TRANSFER:
            // The sub-index holds the ids of both items, in 16 bits each.
            OnePress::notePress(OnePress::Workshop);
            // For example, 0x00050007 gives the ids 5 and 7. The casts to 16 bits also bring back
            // the sign of a negative id.
            service.ChuyenHoa(CHUYENHOA_END, int16_t(subIndex >> 16), int16_t(subIndex));
            return GameCanvas::end_Dialog();
        case CMD_FLIP_SWITCH:
            return flipSwitch(subIndex);
        case CMD_BUY_AT_MARKET:
            return service.Market(GlobalService::MARKET_BUY, TabScreen::shownMarket(), int16_t(subIndex), 0, 1);
        case CMD_CHOOSE_LOOKS_LEVEL_15:
            // Looks are chosen in two steps: this command opens the menu of classes, and the entry
            // pressed there comes back as the matching CMD_SET_LOOKS command.
            return askForClass(me, CMD_SET_LOOKS_LEVEL_15);
        case CMD_CHOOSE_LOOKS_LEVEL_20:
            return askForClass(me, CMD_SET_LOOKS_LEVEL_20);
        case CMD_CHOOSE_LOOKS_LEVEL_5:
            return askForClass(me, CMD_SET_LOOKS_LEVEL_5);
        case CMD_CHOOSE_LOOKS_LEVEL_10:
            return askForClass(me, CMD_SET_LOOKS_LEVEL_10);
        case CMD_SET_LOOKS_LEVEL_15:
            return setEffSkill15(subIndex);
        case CMD_SET_LOOKS_LEVEL_20:
            return setEffSkill20(subIndex);
        case CMD_SET_LOOKS_LEVEL_5:
            return setEffSkill5(subIndex);
        case CMD_SET_LOOKS_LEVEL_10:
            return setEffSkill10(subIndex);
        case CMD_CHALLENGE_CLAN:
            return service.Clan_Fight(GlobalService::CLAN_FIGHT_REQUEST_FIGHT_CLAN, int16_t(subIndex), 0);
        case CMD_CONFIRM_SUPER_UPGRADE:
            // Works like CMD_CONFIRM_UPGRADE, but has its own flag for repeating and its own
            // request.
            return confirmUpgrade(subIndex, ScreenUpgrade::isClickUpgradeSuperItemToSucess, [&](int8_t payment) {
                service.Upgrade_Super_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, payment, 0);
            });
        case CMD_UNUSED_SUPER_UPGRADE:
            OnePress::notePress(OnePress::Workshop);
            service.Upgrade_Super_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, 0, 0);
            return GameCanvas::end_Dialog();
        case CMD_CONFIRM_DIAL_UPGRADE:
            OnePress::notePress(OnePress::Workshop);
            // The sub-index is not looked at here: a press sends the order in any case.
            service.Upgrade_Dial(UPGRADE_STEP_THANH_CONG, idItemUpgrade, 0 /* no choice of currency */, 0);
            return GameCanvas::end_Dialog();
    }
}

// These four methods differ in their table alone. For class 1, this one gives the first three
// skills the effects 15, 29 and 122.
void ReadMessenge::setEffSkill5(int subIndex) { setLooks(hardcodeSkill5, subIndex); }

void ReadMessenge::setEffSkill10(int subIndex) { setLooks(hardcodeSkill10, subIndex); }

void ReadMessenge::setEffSkill15(int subIndex) { setLooks(hardcodeSkill15, subIndex); }

void ReadMessenge::setEffSkill20(int subIndex) { setLooks(hardcodeSkill20, subIndex); }
