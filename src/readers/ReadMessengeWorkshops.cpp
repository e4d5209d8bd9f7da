// Splitting and joining, sockets and stones, transfers and relics.
#include "character/ScreenJoinItem.h"
#include "character/ScreenUpgradeSkillRelic.h"
#include "character/Skill_Info.h"
#include "character/SplitScreen.h"
#include "game/GameScreen.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "readers/ReadMessengeCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using O = MainObject;
using R = ReadMessenge;

// The id of the material of which a recipe makes several pieces at a time.
constexpr int materialMadeInBatches = 8;
// The bytes that readRecipeEntry and readCountedItem take for one entry: 2 + 1 + 2 = 5 and 2 + 2 +
// 1 + 2 = 7. checkedCount gets them along with the announced count, so they must change together
// with these readers.
constexpr int bytesOfRecipeEntry = 5, bytesOfCountedItem = 7;

// Makes a new window each time, so that what belongs to the window, such as its price or its rate,
// does not carry over from an earlier visit.
void open(int8_t kind) {
    SplitScreen::instance = make<SplitScreen>(kind, -1);  // -1: the size, which is not used
    SplitScreen::instance->Show(C::gameScr);
}

// Is this workshop open? If not, its messages must not change the slots, which all workshops share.
bool isOpen(const Ref<ScreenUpgrade>& screen, int8_t kind) { return screen && screen->isOpenAs(kind); }

// Makes the window on first use and keeps it, so the result of a joining reaches the same window
// that shows the recipe. The handle returned is never empty.
Ref<ScreenJoinItem> joinScreen() {
    if (!ScreenJoinItem::instance) ScreenJoinItem::instance = make<ScreenJoinItem>();
    return ScreenJoinItem::instance;
}

void showError(myReader& in) { C::Start_Normal_Only_CmdClose_DiaLog(in.readUTF()); }

// Looks by category and id together. Callers must test the result, and they pass it through
// slotCopy before it goes into a slot.
Ref<MainItem> findInBag(int8_t category, int16_t id) {
    return MainItem::getItemVec(category, id, Player::vecInventory);
}

// Reads what a slot shows, an item of the bag or a skill, and its count. Returns nothing when the hero has no such item
// or skill.
Ref<MainItem> readSlotItem(myReader& in) {
    // All three fields are read before anything is looked up. Even when nothing is found, the
    // reader then stands behind the entry, which matters to callers that read on, such as the one
    // that takes a rate after it.
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto count = in.readShort();
    // A skill does not lie in the bag, so its slot item is built from the skill's own picture and
    // level.
    if (category == O::CAT_ITEM_SKILL) {
        const auto skill = Skill_Info::getSkillFromID(id);
        return skill ? make<MainItem>(category, id, skill->idIcon, count, AvMain::COLOR_WHITE, skill->LvUpgrade)
                     : nullptr;
    }
    const auto held = findInBag(category, id);
    if (!held) return {};
    // The count is that of the message, not that of the bag: with 20 pieces in the bag and a
    // message that says 5, the copy is made for 5.
    const auto copy = SplitScreen::slotCopy(held, count);
    if (category != O::CAT_ITEM) copy->colorName = AvMain::COLOR_YELLOW;
    copy->numLoKham = held->numLoKham;
    return copy;
}

// When nothing is found, the slot keeps what it had; it is not emptied.
void readIntoSlot(myReader& in, int slot) {
    if (const auto item = readSlotItem(in)) SplitScreen::mItemUpgrade[slot] = item;
}

// Reads an entry of a recipe. The pictures of potions and materials come from their templates, not from the message.
Ref<MainItem> readRecipeEntry(myReader& in) {
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto count = in.readShort();
    // The picture number -1 stands until a template supplies one. An entry that is neither a
    // potion nor a known material keeps it.
    const auto entry = make<MainItem>(category, id, int16_t(-1), count, AvMain::COLOR_YELLOW, int8_t(0));
    if (category == O::CAT_POTION) {
        // If the potion's template is not filled in yet, the entry keeps -1 and joins the list of
        // those that wait for data.
        if (const auto known = Potion::getTemplatePotion(id); known->isUpdateTem)
            entry->idIcon = known->idIcon;
        else
            addWithin(Potion::mostWaiting, Potion::vecPotionDonotData, entry);
    } else if (const auto known = MainItem::hashMaterialTem->get(id); known && category == O::CAT_POTION_MATERIAL) {
        // Materials take their level from the template, too; for potions it stays 0.
        entry->idIcon = known->idIcon;
        entry->LvUpgrade = known->LvUpgrade;
    }
    return entry;
}

// The screen must not be empty. It passes its own kind on, so the same steps serve all the
// workshops that RebuildItem handles.
void beginVerdict(const Ref<SplitScreen>& screen, const std::string& text, int step) {
    screen->updateNewUpgrade();
    ScreenUpgrade::showVerdict(screen, screen->typeRebuild, text, step);
}

// `stepOfFailure` is STEP_FAILURE_TWO_SLOTS in workshops with two slots, and STEP_FAILURE in the others.
void readRelicVerdict(myReader& in, const Ref<ScreenUpgrade>& screen, int8_t kind, int stepOfFailure) {
    // The result precedes the text in the message, so it must be read first. Only 1 means success;
    // any other value is a failure.
    const bool isSuccess = in.readByte() == 1;
    ScreenUpgrade::showVerdict(screen, kind, in.readUTF(), isSuccess ? SplitScreen::STEP_SUCCESS : stepOfFailure);
}

// Reads an item into the first slot. In workshops for equipment and a stone, the stone goes into the second slot.
void readRebuildItem(myReader& in, SplitScreen& screen) {
    const auto kind = screen.typeRebuild;
    const bool takesStone =
        kind == SplitScreen::RE_KHAM || kind == SplitScreen::RE_HOAN_MY || kind == SplitScreen::RE_KICH_AN;
    // Where equipment is combined with a stone, equipment goes into slot 0 and anything else into
    // slot 1. In the other workshops everything goes into slot 0.
    if (const auto item = readSlotItem(in))
        SplitScreen::mItemUpgrade[takesStone && item->typeObject != O::CAT_ITEM ? 1 : 0] = item;
    // Called even when no item was found, so the window is brought up to date after each such
    // message.
    screen.setSetItem();
}

void readRemoval(myReader& in) {
    const auto id = in.readShort();
    const auto category = in.readByte();
    // The message names the item and not its slot, so every slot is searched and each match is
    // emptied. The loop variable must be a reference, or only a copy would be cleared.
    for (auto& item : SplitScreen::mItemUpgrade)
        if (item && item->ID == id && item->typeObject == category) item = nullptr;
}

// The fields come in another order than in readSlotItem, with the category last, so that function
// cannot be used here.
void readJoinedStones(myReader& in, const Ref<SplitScreen>& screen) {
    const auto text = in.readUTF();
    // This number is not used, but it has to be read to reach the id behind it.
    in.readShort();
    const auto id = in.readShort();
    const auto count = in.readShort();
    const auto category = in.readByte();
    // If the bag lacks the stone or the count is not positive, slot 1 stays as it is, and the
    // verdict is shown all the same.
    if (const auto held = findInBag(category, id); held && count > 0) {
        SplitScreen::mItemUpgrade[1] = SplitScreen::slotCopy(held, count);
        SplitScreen::mItemUpgrade[1]->isRemove = true;  // hidden until the verdict has been played
    }
    beginVerdict(screen, text, SplitScreen::STEP_SUCCESS);
}

// Reads an item into a slot of the transfer. While the player is asked for the fee, the two items stay as they are.
void readTransferItem(myReader& in, const SplitScreen& screen) {
    // The first test is needed when no dialog is open. An empty dialog would otherwise equal an
    // empty question, and the item would be dropped.
    if (C::currentDialog && C::currentDialog == screen.transferQuestion.get()) return;
    const auto side = in.readByte();
    const auto id = in.readShort();
    const auto held = findInBag(O::CAT_ITEM, id);
    if (!held) return;
    // An item that moves to the other side must not lie in both slots. If item 7 is in slot 0 and
    // now comes for side 1, slot 0 is emptied first. All pieces here are equipment, so the id is
    // enough.
    for (auto& piece : SplitScreen::mItemUpgrade)
        if (piece && piece->ID == id) piece = nullptr;
    SplitScreen::mItemUpgrade[side] = SplitScreen::slotCopy(held, 1);
    if (side == 0)
        R::idLvthap = id;  // gives its upgrade level away
    else
        R::idLvCao = id;  // gets that level
}

// Asks the player to pay the fee of a transfer.
void askForTransfer(SplitScreen& screen) {
    // The fee is for the two items in `askedTransfer`. By now, other items may lie in the slots.
    if (const auto& asked = screen.askedTransfer; !asked.empty()) {
        // Slots and ids are set back together, so the button below pays for the same two items
        // that the window shows.
        SplitScreen::mItemUpgrade = asked;
        R::idLvthap = asked[0]->ID;
        R::idLvCao = asked[1]->ID;
    }
    const int fee = screen.PriceChuyenHoa;
    // Packs both ids into the one number a command can carry: the first in the upper 16 bits, the
    // second in the lower. Ids 3 and 5 give 3 * 65536 + 5 = 196613. Without the cast, a negative
    // second id would fill the upper bits with ones and destroy the first.
    const int bothIds = R::idLvthap << 16 | uint16_t(R::idLvCao);
    const auto pay = make<iCommand>(std::to_string(fee), answering::CMD_CONFIRM_TRANSFER, bothIds, C::readMess);
    constexpr int framesToShow = 1, pixelsUp = 0;
    pay->setFraCaption(AvMain::fraMoney, framesToShow, AvMain::RUBY, pixelsUp);
    C::Start_Normal_DiaLog(T::textchuyenhoa + std::to_string(fee) + " " + T::ruby + "?",
                           commandList({pay, R::declineButton()}), C::withoutCloseButton);
    // Noted once the dialog is open, so that readTransferItem can recognise this very question and
    // leave the items alone.
    screen.transferQuestion = C::currentDialog;
}

// The message has the id first and the picture last, but the constructor takes the picture before
// the id. Reading into locals keeps the two orders apart.
Ref<MainItem> readCountedItem(myReader& in) {
    const auto id = in.readShort();
    const auto count = in.readShort();
    const auto category = in.readByte();
    const auto icon = in.readShort();
    const auto item = make<MainItem>(category, icon, id);
    item->numPotion = count;
    return item;
}

}  // namespace

void ReadMessenge::Split_Join_Item(const Ref<Message>& msg) {
    // This byte is consumed here. The method called next goes on with the same reader and finds
    // its action there, so it cannot be given a message whose type is still unread.
    const auto type = msg->reader().readByte();
    if (type == SPLIT_TYPE_SPLIT) Split_Item(msg);
    if (type == SPLIT_TYPE_JOIN) Join_Item(msg);
}

void ReadMessenge::Split_Item(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    if (action == SPLIT_ACTION_OPEN_SPLIT) return open(SplitScreen::RE_SPLIT);
    if (action == SPLIT_ACTION_LOI) return showError(in);
    if (action > SPLIT_ACTION_XONG) return;
    const auto screen = SplitScreen::instance;
    const bool isDone = action == SPLIT_ACTION_XONG;
    // Only the message about a finished split has a text, and it comes before the item.
    const auto text = isDone ? in.readUTF() : "";
    const auto item = readSlotItem(in);
    if (!item) return;
    item->isRemove = isDone;
    // The verdict is passed on before the test below, together with the kind of workshop it
    // belongs to. The test guards only the slots.
    if (isDone) ScreenUpgrade::showVerdict(screen, SplitScreen::RE_SPLIT, text, SplitScreen::STEP_SUCCESS);
    if (!isOpen(screen, SplitScreen::RE_SPLIT)) return;
    // Slot 0 holds what is to be split and slot 1 what came of it. A new item in slot 0 clears the
    // result of the previous split.
    SplitScreen::mItemUpgrade[isDone ? 1 : 0] = item;
    if (!isDone) SplitScreen::mItemUpgrade[1] = nullptr;
}

void ReadMessenge::Join_Item(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case SPLIT_ACTION_BO_VAO: {
            const auto info = in.readUTF();
            SplitScreen::Slots recipe(in.checkedCount(in.readByte(), bytesOfRecipeEntry));
            // The whole recipe is read before the window gets it, so a message that breaks off
            // leaves the previous recipe in place.
            for (auto& entry : recipe) entry = readRecipeEntry(in);
            joinScreen()->setInfoJoin(info, recipe);
            // Without a recipe the window would have no button to leave it.
            if (!joinScreen()->mItem.empty()) joinScreen()->Show(C::gameScr);
            return;
        }
        case SPLIT_ACTION_XONG: {
            // The window itself shows the result, so the text is needed only when the window is closed.
            const auto text = in.readUTF();
            if (!screens::isShown(joinScreen())) {
                if (!text.empty()) C::Start_Normal_Only_CmdClose_DiaLog(text);
                return;
            }
            // An open dialog is closed first, as it would lie over the result.
            C::end_Dialog();
            const auto product = readRecipeEntry(in);
            // Both category and id must match, because another category may use the same number.
            const bool isBatch = product->typeObject == O::CAT_POTION_MATERIAL && product->ID == materialMadeInBatches;
            return joinScreen()->setItemJoin(product, isBatch);
        }
        case SPLIT_ACTION_LOI:
            return showError(in);
    }
}

void ReadMessenge::RebuildItem(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto code = in.readByte();
    // Handled before the tests below, since opening needs no earlier window. The kind of workshop
    // comes from the message.
    if (code == RE_ITEM_OPEN) return open(in.readByte());
    const auto screen = SplitScreen::instance;
    if (!screen || !screen->ownsSlots()) return;  // too late: another workshop has been opened
    // These workshops have messages of their own, so of this message they take only errors.
    for (const auto kind :
         {SplitScreen::RE_SPLIT, SplitScreen::RE_CHUYEN_HOA, SplitScreen::RE_RELIC_CHEST, SplitScreen::RE_HANH_TRINH})
        if (screen->isOpenAs(kind) && code != RE_ITEM_ERROR) return;
    switch (code) {
        case RE_ITEM_SET:
            return readRebuildItem(in, *screen);
        case RE_ITEM_REMOVE:
            return readRemoval(in);
        case RE_ITEM_ERROR:
            return showError(in);
        case RE_ITEM_OK_UPGRADE_DA:
            return readJoinedStones(in, screen);
        // These results carry nothing but a text, so they share one branch.
        case RE_ITEM_OK_KHAM:
        case RE_ITEM_OK_TACH_DA:
        case RE_ITEM_OK_DUC_LO:
        case RE_ITEM_OK_HOAN_MY:
        case RE_ITEM_OK_KICH_AN:
        case RE_CHE_TAC_CONG_OK:
        case RE_DA_SIEU_CAP_OK:
            return beginVerdict(screen, in.readUTF(), SplitScreen::STEP_SUCCESS);
        case RE_ITEM_FAIL_HOAN_MY:
        case RE_ITEM_FAIL_KICH_AN:
        case RE_DA_SIEU_CAP_FAIL:
        case RE_GHEP_DO_FAIL:
            return beginVerdict(screen, in.readUTF(), SplitScreen::STEP_FAILURE_TWO_SLOTS);
        case RE_DA_SIEU_SET_DA_SC:
        case RE_DA_SIEU_SET_DA_NL:
            readIntoSlot(in, code == RE_DA_SIEU_SET_DA_SC ? 0 : 1);
            // The rate follows the item in the message, so it can only be read after the slot has
            // been dealt with.
            screen->tile = in.readByte();
            return;
        case RE_GHEP_DO_OK: {
            // The text comes before the id but is needed after it, so it waits in a local until
            // the window knows the id.
            const auto text = in.readUTF();
            screen->idItem9x = in.readShort();
            return beginVerdict(screen, text, SplitScreen::STEP_SUCCESS);
        }
    }
}

void ReadMessenge::ChuyenHoa(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto code = in.readByte();
    if (code == CHUYENHOA_OPEN) return open(SplitScreen::RE_CHUYEN_HOA);
    const auto screen = SplitScreen::instance;
    // Handled before the test for an open workshop, so the new level is noted even if the player
    // has closed it meanwhile.
    if (code == CHUYENHOA_END) {
        const auto text = in.readUTF();
        numCuonghoa = in.readByte();
        return ScreenUpgrade::showVerdict(screen, SplitScreen::RE_CHUYEN_HOA, text, SplitScreen::STEP_SUCCESS);
    }
    if (code > CHUYENHOA_END || !isOpen(screen, SplitScreen::RE_CHUYEN_HOA)) return;
    if (code == CHUYENHOA_IMPORT_ITEM) {
        readTransferItem(in, *screen);
    } else {
        // The fee must be on the screen before the question is asked, since askForTransfer takes
        // it from there.
        screen->PriceChuyenHoa = in.readShort();
        askForTransfer(*screen);
    }
}

void ReadMessenge::upgradeRelic(const Ref<Message>& msg) {
    using RelicSkills = ScreenUpgradeSkillRelic;
    // The two relic windows have separate instances but share the slots. Each message that fills a
    // slot is therefore tied to its own window.
    const bool isAtSkills = isOpen(RelicSkills::instance, SplitScreen::RE_RELIC_SKILL);
    const bool isAtChest = isOpen(SplitScreen::instance, SplitScreen::RE_RELIC_CHEST);
    auto& in = msg->reader();
    switch (in.readByte()) {
        case RE_RELIC_SKILL_OPEN:
            RelicSkills::instance = make<RelicSkills>();
            return RelicSkills::instance->Show(C::gameScr);
        case RE_RELIC_ITEM_OPEN:
            return open(SplitScreen::RE_RELIC_CHEST);
        case RE_RELIC_SKILL_SET:
            // The slot's number precedes the item. As an argument it is read before readIntoSlot
            // begins with the item's fields.
            if (isAtSkills) readIntoSlot(in, in.readByte());
            return;
        case RE_RELIC_ITEM_SET:
            if (isAtChest) readIntoSlot(in, in.readByte());
            return;
        case RE_RELIC_SKILL_REMOVE:
        case RE_RELIC_ITEM_REMOVE:
            // The message names no slot; all of them are emptied, whichever of the two windows is
            // open.
            if (isAtSkills || isAtChest) SplitScreen::clearSlots();
            return;
        case RE_RELIC_SKILL_ERROR:
        case RE_RELIC_ITEM_ERROR:
            return showError(in);
        case RE_RELIC_SKILL_OK_KHAM:
            return readRelicVerdict(in, RelicSkills::instance, SplitScreen::RE_RELIC_SKILL,
                                    SplitScreen::STEP_FAILURE_TWO_SLOTS);
        case RE_RELIC_ITEM_OK_KHAM:
            return readRelicVerdict(in, SplitScreen::instance, SplitScreen::RE_RELIC_CHEST,
                                    SplitScreen::STEP_FAILURE_TWO_SLOTS);
        case RE_RELIC_ITEM_TI_LE:
            if (isAtChest) SplitScreen::instance->tile = in.readByte();
            return;
        case RE_GHEP_NHIEU_NGLIEU_THANH_1_OPEN:
            // The code has been consumed, so the method goes on with the title from the same
            // message.
            return openGhepnhieu(msg);
        case RE_GHEP_NHIEU_NGLIEU_THANH_1_OK:
            // This window lives in ScreenUpgrade::instance, unlike the two above, and takes the
            // other step for a failure because it has more than two slots to show.
            return readRelicVerdict(in, ScreenUpgrade::instance, SplitScreen::RE_GHEP_NHIEU_NGLIEU_THANH_1,
                                    SplitScreen::STEP_FAILURE);
    }
}

void ReadMessenge::openGhepnhieu(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto title = in.text();
    const int ingredients = in.checkedCount(in.readByte(), bytesOfCountedItem);
    // One slot more than there are ingredients, for the product. With three ingredients, slots 0
    // to 2 hold them and slot 3 holds the product.
    SplitScreen::Slots items(ingredients + 1);
    for (int i = 0; i < ingredients; i++) {
        items[i] = readCountedItem(in);
        const auto item = items[i];
        const auto held = findInBag(item->typeObject, item->ID);
        // The count in the message is the number needed. It must be moved before numPotion is
        // overwritten with what the bag holds: 5 needed and 2 in the bag give 5 and 2, and an
        // ingredient the bag lacks gives 5 and 0.
        item->numPotionNeed = item->numPotion;
        item->numPotion = held ? held->numPotion : int16_t(0);
    }
    const auto peso = in.readInt();
    const auto ruby = in.readShort();
    const auto topaz = in.readInt();
    // The product stands behind the prices in the message, so it cannot be read in the loop above.
    items[ingredients] = readCountedItem(in);
    const auto rate = in.readByte();
    const auto screen = make<ScreenUpgrade>(SplitScreen::RE_GHEP_NHIEU_NGLIEU_THANH_1, ingredients);
    ScreenUpgrade::instance = screen;
    // The window gets its prices, items and title before it is shown. The rate is the last field
    // of the message but the first argument here.
    screen->setInfo_money(rate, peso, ruby, topaz);
    screen->setInfo(items);
    screen->setTitle(title);
    screen->Show(C::gameScr);
}
