/*
 * Shows the contents of the hero's chest on a shop-style page and turns its buttons into requests
 * to the server. After create, which also makes the button for a larger chest, initCmd must run,
 * since the menus are built from its commands. getMenuActionItem makes the selected item itemCur.
 * commandPointer then acts on it at once or, when an amount has to be chosen, through dialogs
 * whose answers act on itemInQuestion.
 */
#include "items/TabChest.h"

#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

enum {
    CMD_TAKE_ONE = 4,
    CMD_ASK_AMOUNT_TO_TAKE = 5,
    CMD_TAKE_TYPED = 6,
    CMD_TAKE_MATERIALS = 7,
    CMD_EXTEND = 8,
    CMD_CHEST_MENU = 9,
    // Takes the only piece; if there are more, opens a dialog with CMD_TAKE_ALL and CMD_ASK_AMOUNT_TO_TAKE.
    CMD_TAKE_OR_ASK = 11,
    CMD_TAKE_ALL = 12,
    CMD_TAKE_STONES = 13
};

}  // namespace

void TabChest::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int xWindow) {
    MainTabShop::create(name, vec, Player::maxChest, xWindow);
    indexIconTab = CHEST_ICON;
    cmdUpgrade = command(T::morong, CMD_EXTEND);
}

void TabChest::initCmd() {
    cmdGetItem = command(T::cmdget, CMD_TAKE_ONE);
    cmdGetPotion = command(T::cmdget, CMD_TAKE_OR_ASK);
    cmdGetAllMaterial = command(T::laytatca, CMD_TAKE_MATERIALS);
    cmdChucnang = command(T::cmdChucNang, CMD_CHEST_MENU);
    cmdGetAllDiamond = command(T::laytatcaDa, CMD_TAKE_STONES);
    cmdMenu = command(T::select, CMD_MENU);
}

MainItem::Commands TabChest::getMenuActionItem() {
    const auto item = vecShop->elementAt(IdSelect);
    // An empty cell offers no commands and leaves itemCur as it was.
    if (!item) return {};
    itemCur = item;
    return item->getActionChest();
}

void TabChest::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_TAKE_ONE:
            // The press is tried only once there is an item to take; a refused press sends
            // nothing.
            if (itemCur && OnePress::acceptPress(OnePress::Click))
                GlobalService::gI()->Chest(GlobalService::GET_CHEST_TO_INVEN, itemCur->ID, itemCur->typeObject, 1);
            return;
        case CMD_TAKE_OR_ASK:
            if (itemCur)
                moveOrAsk(GlobalService::GET_CHEST_TO_INVEN, T::muonlayrabaonhieu, CMD_TAKE_ALL,
                          CMD_ASK_AMOUNT_TO_TAKE);
            return;
        case CMD_ASK_AMOUNT_TO_TAKE:
            if (itemInQuestion) askAmountToMove(GlobalService::GET_CHEST_TO_INVEN, command(T::cmdget, CMD_TAKE_TYPED));
            return;
        case CMD_TAKE_TYPED:
            if (itemInQuestion) moveItemInQuestion(GlobalService::GET_CHEST_TO_INVEN, typedAmount());
            return;
        // Sends the size of the whole pile as the amount, so nothing has to be typed.
        case CMD_TAKE_ALL:
            if (itemInQuestion) moveItemInQuestion(GlobalService::GET_CHEST_TO_INVEN, itemInQuestion->numPotion);
            return;
        case CMD_TAKE_MATERIALS:
            return Player::SetMaterialToInven(MainObject::CAT_POTION_MATERIAL);
        case CMD_TAKE_STONES:
            return Player::SetDiamondToInven();
        case CMD_EXTEND:
            if (!OnePress::acceptPress(OnePress::LargerChest)) return;
            return GlobalService::gI()->Chest(GlobalService::UPGRADE_CHEST, 0, 0, 0);
        case CMD_CHEST_MENU:
            // cmdUpgrade comes from create and the other two from initCmd, so both must have run
            // before this menu opens.
            return showMenu(commandList({cmdUpgrade, cmdGetAllMaterial, cmdGetAllDiamond}), T::menu);
        case CMD_MENU:
            return showMenu(getMenuActionItem(), T::menu);
        default:
            return;
    }
}
