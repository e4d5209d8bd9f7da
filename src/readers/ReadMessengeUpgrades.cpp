// Upgrades of equipment, dials, the heart and outfits.
#include "character/MsgUpdateHeart.h"
#include "character/SkinUpgradeScreen.h"
#include "game/GameScreen.h"
#include "items/ItemFashion.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "net/Message.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "readers/ReadMessengeCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using O = MainObject;
using R = ReadMessenge;

// The currencies in which the player can pay. CMD_CONFIRM_UPGRADE without a currency only closes the dialog.
constexpr int noCurrency = 0, inPeso = 1, inRuby = 2;
// Given to a workshop instead of a number of slots: its slots then form a ring around the main slot.
constexpr int ringOfSlots = -1;

// Whether the workshop of this kind is open. When the player has closed it, its questions are dropped.
bool isOpen(int8_t kind) { return ScreenUpgrade::instance && ScreenUpgrade::instance->isOpenAs(kind); }

// Returns the open workshop if it is of this kind. Otherwise throws, so that the message changes no other workshop.
Ref<ScreenUpgrade> workshop(int8_t kind) {
    if (!isOpen(kind)) throw Failure("its workshop is closed");
    return ScreenUpgrade::instance;
}

void open(int8_t kind) {
    ScreenUpgrade::instance = make<ScreenUpgrade>(kind, ringOfSlots);
    ScreenUpgrade::instance->Show(C::gameScr);
}

// Opens a dialog that names the prices, with a button for each currency. `answer` is the command of these buttons.
void askToPay(myReader& in, answering::Command answer) {
    ScreenUpgrade::endRepeating();
    const auto text = in.readUTF();
    const auto peso = in.readInt();
    const auto ruby = in.readShort();
    R::idItemUpgrade = in.readShort();
    const auto offer = [&](int price, int currency) {
        const auto cmd = make<iCommand>(std::to_string(price), answer, currency, C::readMess);
        cmd->setFraCaption(AvMain::fraMoney, 1, currency - 1, 0);
        return price > 0 ? cmd : nullptr;
    };
    C::Start_Normal_DiaLog(text, commandList({offer(peso, inPeso), offer(ruby, inRuby), R::declineButton()}),
                           C::withoutCloseButton);
}

// Opens a dialog that names the prices, with one button that accepts all of them.
void askToAccept(myReader& in, int answer, const Ref<AvMain>& owner) {
    ScreenUpgrade::endRepeating();
    const auto text = in.readUTF();
    R::idItemUpgrade = in.readShort();
    C::Start_Normal_DiaLog(text, commandList({make<iCommand>(T::chapnhan, answer, 0, owner), R::declineButton()}),
                           C::withoutCloseButton);
}

// Shows the server's verdict. Returns true for a success.
bool readVerdict(myReader& in, int8_t step, int8_t kind) {
    const bool isSuccess = step == R::UPGRADE_STEP_THANH_CONG;
    ScreenUpgrade::showVerdict(ScreenUpgrade::instance, kind, in.readUTF(),
                               isSuccess ? ScreenUpgrade::STEP_SUCCESS : ScreenUpgrade::STEP_FAILURE);
    return isSuccess;
}

// Puts an item into a slot. A super upgrade can repeat itself, and needs the same items again, so they are noted too.
void place(int8_t kind, int slot, const Ref<MainItem>& item) {
    ScreenUpgrade::mItemUpgrade[slot] = item;
    if (kind == ScreenUpgrade::RE_SIEU_NANGCAPITEM) ScreenUpgrade::mItemUpgradeSaveTemp[slot] = item;
}

// Reads which item is in the main slot. Returns false if the bag has no such item.
bool readMainItem(myReader& in, int8_t kind) {
    const auto held = MainItem::getItemVec(O::CAT_ITEM, in.readShort(), Player::vecInventory);
    if (!held) return false;
    // The player has accepted a price for the item idItemUpgrade. Another item must not be upgraded without asking him.
    if (held->ID != R::idItemUpgrade) ScreenUpgrade::endRepeating();
    place(kind, ScreenUpgrade::SLOT_MAIN, ScreenUpgrade::slotCopy(held, 1));
    return true;
}

void readNeededMaterial(myReader& in, int slot) {
    const auto id = in.readShort();
    const auto count = in.readShort();
    const auto material = make<MainItem>(O::CAT_POTION_MATERIAL, MainItem::hashMaterialTem->get(id)->idIcon, id);
    material->numPotion = count;
    ScreenUpgrade::mItemUpgrade[slot] = material;
}

// Reads that a material has been put into its slot, or taken out: luck, insurance or a shield (a second insurance).
void readSupport(myReader& in, int8_t kind, int8_t step) {
    const int slot = step == R::UPGRADE_STEP_LUCKY     ? ScreenUpgrade::SLOT_LUCKY
                     : step == R::UPGRADE_STEP_BAOHIEM ? ScreenUpgrade::SLOT_INSURANCE
                                                       : ScreenUpgrade::SLOT_SHIELD;
    const bool isDial = kind == ScreenUpgrade::RE_CUONG_HOA_DIAL;
    // Whether the message has a field for the number of pieces: for a dial it has one for luck and insurance, for a
    // super upgrade only for insurance.
    const bool isCounted = isDial ? slot != ScreenUpgrade::SLOT_SHIELD
                                  : kind == ScreenUpgrade::RE_SIEU_NANGCAPITEM && slot == ScreenUpgrade::SLOT_INSURANCE;
    const auto screen = workshop(kind);
    const bool isIn = in.readByte() != 0;
    const auto id = in.readShort();
    const int16_t count = isCounted ? in.readByte() : 1;
    const auto held = isIn ? MainItem::getItemVec(O::CAT_POTION_MATERIAL, id, Player::vecInventory) : nullptr;
    if (held || !isIn) place(kind, slot, held ? ScreenUpgrade::slotCopy(held, count) : nullptr);
    constexpr int noLuck = 1, doublesChance = 10, addsHalfOfChance = 20;  // values of valueLucky
    if (slot == ScreenUpgrade::SLOT_LUCKY && !isIn) ScreenUpgrade::valueLucky = noLuck;
    if (slot == ScreenUpgrade::SLOT_LUCKY && held && held->getStar() && !isDial)
        ScreenUpgrade::valueLucky =
            held->typeMaterial == MainMaterial::MATERIAL_LUCKY ? addsHalfOfChance : doublesChance;
    if (isDial && isCounted) {  // here the message also says by how many percent the material helps
        if (slot == ScreenUpgrade::SLOT_LUCKY)
            screen->valueMayMan = in.readByte();
        else
            screen->valueBaoHiem = in.readByte();
    }
    screen->getMenuActionItem();
}

void readDial(myReader& in, ScreenUpgrade& screen) {
    readMainItem(in, ScreenUpgrade::RE_CUONG_HOA_DIAL);
    const int materials = in.readByte();
    // The first material belongs into the last slot, the second into the one before.
    for (int i = 1; i <= materials; i++) readNeededMaterial(in, ScreenUpgrade::mItemUpgrade.size() - i);
    const auto peso = in.readInt();
    const auto ruby = in.readInt();
    const auto topaz = in.readInt();
    screen.valueTileRotCap = in.readByte();
    screen.valueBaoHiem = screen.valueMayMan = 0;
    screen.setInfo_money(screen.valueTileRotCap, peso, ruby, topaz);
    screen.getMenuActionItem();
}

// -- Outfits ---------------------------------------------------------------------------------------------------------

Ref<MainItem> readSkin(myReader& in) {
    const auto id = in.readShort();
    const auto name = in.text();
    const auto info = in.description();
    const auto icon = in.readShort();
    const auto skin = make<ItemFashion>(id, icon, name, info, Array<int16_t>());
    skin->LvUpgrade = in.readByte();
    skin->setInfoPotion(info);
    const bool isWorn = id == Player::idFashion;
    skin->colorName = isWorn ? AvMain::COLOR_BLUE : AvMain::COLOR_GREEN;
    skin->addInfoFrist(isWorn ? T::daTrangBi : T::dasuhuu, skin->colorName);
    return skin;
}

// Reads something that the upgrade of an outfit takes: a stone or a material. Returns an empty handle for other things.
Ref<MainItem> readSkinStone(myReader& in) {
    const auto category = in.readByte();
    const auto id = in.readShort();
    const auto count = in.readShort();
    const auto name = in.text();
    const auto icon = in.readShort();
    if (category == O::CAT_POTION) {
        const auto stone = make<Potion>(category, id, icon, name, int8_t(0));
        stone->numPotion = count;
        // The message has no description of the stone. The same stone in the bag has one.
        if (const auto held = MainItem::getItemVec(category, id, Player::vecInventory))
            stone->setInfoPotion(held->info);
        return stone;
    }
    if (category != O::CAT_POTION_MATERIAL) return {};
    const auto known = MainItem::hashMaterialTem->get(id);
    const auto material =
        make<MainMaterial>(category, int8_t(id), known->name, known->typeMaterial, int8_t(known->idIcon), count,
                           known->price, known->priceRuby, known->isTrade);
    material->setInfoPotion(known->info);
    return material;
}

ScreenUpgrade::Items readList(myReader& in, Ref<MainItem> (*readRow)(myReader&)) {
    const auto list = make<mVector<MainItem>>();
    for (int left = in.readByte(); left > 0; left--)
        if (const auto item = readRow(in)) list->addElement(item);
    return list;
}

void readSkinLists(myReader& in, bool opens) {
    in.readByte();  // not used
    const auto skins = readList(in, readSkin);
    const auto stones = readList(in, readSkinStone);
    SkinUpgradeScreen::vecSkin = skins;
    SkinUpgradeScreen::vecDa = stones;
    if (!opens) return;
    SkinUpgradeScreen::instance = make<SkinUpgradeScreen>(ScreenUpgrade::RE_CUONG_HOA_SKIN, ringOfSlots, skins, stones);
    SkinUpgradeScreen::instance->Show(C::gameScr);
}

void readSkinSlot(myReader& in, SkinUpgradeScreen& screen) {
    const auto category = in.readByte();
    const auto id = in.readShort();
    const auto addedPercent = in.readByte();
    const auto slot = in.readByte();
    const bool isIn = in.readByte() != 0;
    const auto entry =
        MainItem::getItemVec(category, id, category == O::CAT_ITEM_FASHION ? screen.vecSkin : screen.vecDa);
    if (!isIn) {
        ScreenUpgrade::mItemUpgrade[slot] = nullptr;
    } else if (entry) {
        ScreenUpgrade::mItemUpgrade[slot] = ScreenUpgrade::slotCopy(entry, 1);
        ScreenUpgrade::mItemUpgrade[slot]->perSuc = addedPercent;
    }
    const auto peso = in.readInt();
    const auto ruby = in.readShort();
    const auto topaz = in.readInt();
    screen.setInfo_money(peso, ruby, topaz);
    screen.getMenuActionItem();
    screen.SetValueMayMan();
}

void readSkinVerdict(myReader& in, SkinUpgradeScreen& screen) {
    const bool isSuccess = in.readByte() == 0;
    in.readShort();  // the outfit's id, not used
    in.readByte();   // its level, not used
    screen.setVerdict(isSuccess, in.readUTF());
}

}  // namespace

Ref<iCommand> ReadMessenge::declineButton() {
    return make<iCommand>(T::close, answering::CMD_CONFIRM_UPGRADE, noCurrency, C::readMess);
}

void ReadMessenge::Upgrade_Item(const Ref<Message>& msg) {
    constexpr int8_t kind = ScreenUpgrade::RE_NANGCAPITEM;
    auto& in = msg->reader();
    switch (const auto step = in.readByte()) {
        case UPGRADE_STEP_OPEN_UPGRADE:
            return open(kind);
        case UPGRADE_STEP_LOI:
            if (ScreenUpgrade::isClickUpgradeItemToSucess) ScreenUpgrade::stopUpgradeItemAuto();
            return C::Start_Normal_Only_CmdClose_DiaLog(in.readUTF());
        case UPGRADE_STEP_HOI:
            if (isOpen(kind)) askToPay(in, answering::CMD_CONFIRM_UPGRADE);
            return;
        case UPGRADE_STEP_THANH_CONG:
        case UPGRADE_STEP_THAT_BAI:
            ScreenUpgrade::isUpgradeItemSucess = readVerdict(in, step, kind);
            return;
        case UPGRADE_STEP_ITEM: {
            const auto screen = workshop(kind);
            if (readMainItem(in, kind)) screen->setDataUpgrade();
            screen->getMenuActionItem();
            return;
        }
        case UPGRADE_STEP_LUCKY:
        case UPGRADE_STEP_BAOHIEM:
            return readSupport(in, kind, step);
        case UPGRADE_HEART_CUBE:
            if (!MsgUpdateHeart::instance) MsgUpdateHeart::instance = make<MsgUpdateHeart>();
            return MsgUpdateHeart::instance->Show(C::gameScr);
        case UPGRADE_HEART_CUBE_THANH_CONG:
        case UPGRADE_HEART_CUBE_THAT_BAI:
            if (const auto panel = MsgUpdateHeart::instance) panel->updateStepUpgrade(step, in.readUTF());
    }
}

void ReadMessenge::UpgradeSuper_Item(const Ref<Message>& msg) {
    constexpr int8_t kind = ScreenUpgrade::RE_SIEU_NANGCAPITEM;
    auto& in = msg->reader();
    switch (const auto step = in.readByte()) {
        case UPGRADE_STEP_OPEN_UPGRADE:
            return open(kind);
        case UPGRADE_STEP_LOI:
            if (ScreenUpgrade::isClickUpgradeSuperItemToSucess) ScreenUpgrade::stopUpgradeSuperItemAuto();
            return C::Start_Normal_Only_CmdClose_DiaLog(in.readUTF());
        case UPGRADE_STEP_HOI:
            if (isOpen(kind)) askToPay(in, answering::CMD_CONFIRM_SUPER_UPGRADE);
            return;
        case UPGRADE_STEP_THANH_CONG:
        case UPGRADE_STEP_THAT_BAI:
            ScreenUpgrade::isUpgradeSuperItemSucess = readVerdict(in, step, kind);
            return;
        case UPGRADE_STEP_ITEM: {
            const auto screen = workshop(kind);
            readMainItem(in, kind);
            screen->getMenuActionItem();  // also works out the chance that the item loses a level
            readNeededMaterial(in, 4 /* the slot */);
            return readNeededMaterial(in, 5);
        }
        case UPGRADE_STEP_LUCKY:
        case UPGRADE_STEP_BAOHIEM:
        case UPGRADE_STEP_BAO_HIEM_2:
            return readSupport(in, kind, step);
    }
}

void ReadMessenge::Upgrade_Dial(const Ref<Message>& msg) {
    constexpr int8_t kind = ScreenUpgrade::RE_CUONG_HOA_DIAL;
    auto& in = msg->reader();
    switch (const auto step = in.readByte()) {
        case UPGRADE_STEP_OPEN_UPGRADE:
            return open(kind);
        case UPGRADE_STEP_LOI:
            return C::Start_Normal_Only_CmdClose_DiaLog(in.readUTF());
        case UPGRADE_STEP_HOI:
            if (isOpen(kind)) askToAccept(in, answering::CMD_CONFIRM_DIAL_UPGRADE, self(this));
            return;
        case UPGRADE_STEP_THANH_CONG:
        case UPGRADE_STEP_THAT_BAI:
            readVerdict(in, step, kind);
            return;
        case UPGRADE_STEP_ITEM:
            return readDial(in, *workshop(kind));
        case UPGRADE_STEP_LUCKY:
        case UPGRADE_STEP_BAOHIEM:
        case UPGRADE_STEP_BAO_HIEM_2:
            return readSupport(in, kind, step);
    }
}

void ReadMessenge::Upgrade_Skin(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    if (action == ACTION_OPEN_MENU || action == ACTION_UPDATE_LIST)
        return readSkinLists(in, action == ACTION_OPEN_MENU);
    const auto screen = SkinUpgradeScreen::instance;
    if (!screen || !screen->ownsSlots()) return;  // too late: another workshop has been opened
    switch (action) {
        case ACTION_SET_ITEM:
            return readSkinSlot(in, *screen);
        case ACTION_SUCC:
            return readSkinVerdict(in, *screen);
        case ACTION_HOI_NANG_CAP:
            if (screen->isOpenAs(ScreenUpgrade::RE_CUONG_HOA_SKIN))
                askToAccept(in, SkinUpgradeScreen::CMD_CONFIRM, screen);
            return;
        case ACTION_HE_SO_AN:
            screen->valueMayMan = in.readByte();
    }
}
