#include "items/TabChest.h"

#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

enum {
    doTakeOne = 4,
    doAskAmountToTake = 5,
    doTakeTyped = 6,
    doTakeMaterials = 7,
    doExtend = 8,
    doChestMenu = 9,
    doTakeOrAsk = 11,  // if there is only one piece, takes it; else opens a dialog with doTakeAll and doAskAmountToTake
    doTakeAll = 12,
    doTakeStones = 13
};

}  // namespace

void TabChest::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int xWindow) {
    MainTabShop::create(name, vec, Player::maxChest, xWindow);
    indexIconTab = CHEST_ICON;
    cmdUpgrade = command(T::morong, doExtend);
}

void TabChest::initCmd() {
    cmdGetItem = command(T::cmdget, doTakeOne);
    cmdGetPotion = command(T::cmdget, doTakeOrAsk);
    cmdGetAllMaterial = command(T::laytatca, doTakeMaterials);
    cmdChucnang = command(T::cmdChucNang, doChestMenu);
    cmdGetAllDiamond = command(T::laytatcaDa, doTakeStones);
    cmdMenu = command(T::select, doMenu);
}

MainItem::Commands TabChest::getMenuActionItem() {
    const auto item = vecShop->elementAt(IdSelect);
    if (!item) return {};
    itemCur = item;
    return item->getActionChest();
}

void TabChest::commandPointer(int index, int subIndex) {
    switch (index) {
        case doTakeOne:
            if (itemCur && OnePress::acceptPress(OnePress::Click))
                GlobalService::gI()->Chest(GlobalService::GET_CHEST_TO_INVEN, itemCur->ID, itemCur->typeObject, 1);
            return;
        case doTakeOrAsk:
            if (itemCur)
                moveOrAsk(GlobalService::GET_CHEST_TO_INVEN, T::muonlayrabaonhieu, doTakeAll, doAskAmountToTake);
            return;
        case doAskAmountToTake:
            if (itemInQuestion) askAmountToMove(GlobalService::GET_CHEST_TO_INVEN, command(T::cmdget, doTakeTyped));
            return;
        case doTakeTyped:
            if (itemInQuestion) moveItemInQuestion(GlobalService::GET_CHEST_TO_INVEN, typedAmount());
            return;
        case doTakeAll:
            if (itemInQuestion) moveItemInQuestion(GlobalService::GET_CHEST_TO_INVEN, itemInQuestion->numPotion);
            return;
        case doTakeMaterials:
            return Player::SetMaterialToInven(MainObject::CAT_POTION_MATERIAL);
        case doTakeStones:
            return Player::SetDiamondToInven();
        case doExtend:
            if (!OnePress::acceptPress(OnePress::LargerChest)) return;
            return GlobalService::gI()->Chest(GlobalService::UPGRADE_CHEST, 0, 0, 0);
        case doChestMenu:
            return showMenu(commandList({cmdUpgrade, cmdGetAllMaterial, cmdGetAllDiamond}), T::menu);
        case doMenu:
            return showMenu(getMenuActionItem(), T::menu);
        default:
            return;
    }
}
