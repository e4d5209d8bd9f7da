// Gifts, deeds, festivals and the journey.
#include "readers/ReadMessenge.h"

#include <utility>

#include "character/SplitScreen.h"
#include "events/EventKit.h"
#include "events/HanhTrinhScreen.h"
#include "events/InfoArchi.h"
#include "events/MsgArchiDaily.h"
#include "events/MsgDialogEvent.h"
#include "events/MsgDialogTrangTri.h"
#include "events/MsgGiftLogin.h"
#include "events/MsgShowGift.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/BigBossGlade.h"
#include "world/Item_Drop.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace {

// These limits are handed to addWithin, mostGiants for the festival's giants and mostStones for
// the bag list of the journey workshop.
constexpr int mostGiants = 16, mostStones = 1000;
// A stone has one more byte in a bag list than in an item's own list. Calls pass inBag or !inBag
// to say which of the two layouts comes next.
constexpr bool inBag = true;

using Gifts = MsgShowGift::Gifts;

// Removes the oldest gift chests from the map when there are too many. Each of them holds up to 127 gifts.
void makeRoomForChest() {
    constexpr int mostChests = 20;
    int found = 0;
    // The walk starts at the end of the list, passes over the first 19 chests that it meets and
    // removes the rest. With 25 chests, the six nearest the front go, 19 stay, and the chest that
    // dropChest adds next makes 20.
    for (int i = GameScreen::vecPlayers->size() - 1; i >= 0; i--) {
        const auto chest = as<Item_Drop>(GameScreen::vecPlayers->elementAt(i));
        // The order of these tests matters, because `found` may grow just for figures that are
        // chests and still hold gifts. Plain drops and chests emptied earlier do not use up a
        // place.
        if (!chest || chest->mItemDrop.empty() || ++found < mostChests) continue;
        // The list itself is not changed here, so the index of the loop stays valid. The chest
        // loses its gifts at once, which also keeps it out of the next count, and is flagged for
        // removal.
        chest->mItemDrop = {};
        chest->isRemove = true;
    }
}

// Room is made before the new chest joins the list, so the new one can't be among those removed.
// It lands where the hero stands. Its non-empty mItemDrop is what marks it as a chest for
// makeRoomForChest.
void dropChest(const Gifts& gifts, int16_t icon) {
    makeRoomForChest();
    const auto& hero = GameScreen::player;
    const auto chest =
        make<Item_Drop>(int16_t(-1), MainObject::CAT_POTION, T::ruongqua, hero->x, hero->y, icon, AvMain::COLOR_BLUE);
    chest->mItemDrop = gifts;
    GameScreen::addPlayer(chest);
}

struct GiftGrid {
    std::string title, button;
    Gifts gifts;
};

// Leaves the reader right behind the last gift, because Potion_Choice goes on to read the id and
// category of the box from there.
GiftGrid readGiftGrid(myReader& in) {
    GiftGrid grid;
    grid.title = in.text();
    grid.button = in.text();
    grid.gifts = Gifts(in.checkedCount(in.readByte()));
    for (int16_t i = 0; i < grid.gifts.size(); i++) {
        // Each value gets its own statement, because C++ does not fix the order in which the
        // arguments of a call are evaluated. Reads placed inside make() could take the bytes in
        // the wrong order.
        const auto category = in.readByte();
        const auto name = in.text();
        const auto icon = in.readShort();
        const auto colour = in.readByte();
        // The position of the gift in the message becomes its id. The two zeros are its place on
        // the map, which a gift in a dialog does not need.
        const auto gift = make<Item_Drop>(i, category, name, 0, 0, icon, colour);
        grid.gifts[i] = gift;
        gift->num = in.readShort();
        gift->typeGiftDaily = in.readByte();
    }
    return grid;
}

// Makes a dialog of gifts. Out of a `box`, the player may take one gift. Without a `box`, each day has its gift.
Ref<MsgGiftLogin> dialogOf(const GiftGrid& grid, const Ref<MainItem>& box) {
    const auto dialog = make<MsgGiftLogin>();
    // Whether `box` is null decides the type of the dialog. Both types pass the same command,
    // DAILY_LOGIN_CLAIM.
    dialog->setinfoShow_GiftLogin(box ? MsgGiftLogin::TYPE_BOX_CHOICE : MsgGiftLogin::TYPE_DAILY_GIFT, grid.title, "",
                                  grid.gifts, GlobalService::DAILY_LOGIN_CLAIM, grid.button, box);
    return dialog;
}

void readDeeds(myReader& in) {
    const auto title = in.text();
    const auto rows = make<mVector<InfoArchi>>();
    // A count of zero or less gives no rows, and the dialog still opens with its title.
    for (int n = in.readByte(); n > 0; n--) {
        const auto name = in.text();
        const auto info = in.description();
        const auto now = in.readInt();
        const auto goal = in.readInt();
        const auto icon = in.readShort();
        const auto state = in.readByte();
        rows->addElement(make<InfoArchi>(name, info, now, goal, icon, state));
    }
    GameCanvas::Start_Sub_Dialog(GameCanvas::Start_Archi_Dialog(title, rows));
}

// Reads the slots of the picture that players fill at a festival. MsgDialogTrangTri.h says what a slot's numbers mean.
Array<Array<int16_t>> readSlots(myReader& in) {
    // Each slot brings its own length, so slots may differ in size. The shorts 2, 3, a, b, c, 1, d
    // give the two slots {a, b, c} and {d}.
    Array<Array<int16_t>> slots(in.checkedCount(in.readShort(), 2));
    for (auto& slot : slots) {
        slot = Array<int16_t>(in.checkedCount(in.readShort(), 2));
        for (auto& number : slot) number = in.readShort();
    }
    return slots;
}

// Reads which things the players have put into these slots, and how many of each.
void readThingsInSlots(myReader& in, MsgDialogTrangTri& dialog) {
    // Each entry takes three bytes, a short for the picture and a byte for the amount, hence the
    // 3. Both lists grow in step, so the same index in each belongs to the same thing.
    Array<int16_t> pictures(in.checkedCount(in.readByte(), 3));
    Bytes amounts;
    for (auto& picture : pictures) {
        picture = in.readShort();
        amounts.push_back(in.readByte());
    }
    dialog.updateDataTrangTri(pictures, amounts);
}

// Returns the first giant of this type in the list, or null if there is none. glade_Event then
// drops the message.
Ref<BigBossGlade> giantOf(int type) {
    const auto& giants = GameScreen::vecBigBossGlade;
    for (int i = 0; i < giants->size(); i++)
        if (giants->elementAt(i)->type == type) return giants->elementAt(i);
    return {};
}

Ref<MainItem> readStone(myReader& in, bool isInBag) {
    const auto name = in.text();
    const auto category = in.readByte();
    const auto id = in.readShort();
    // The byte still has to be consumed. If it were skipped, the icon and everything after it
    // would be read one byte off.
    if (isInBag) in.readByte();  // means nothing
    const auto icon = in.readShort();
    const auto stone = make<Potion>(category, id, icon, "", int8_t(0));
    stone->namepaint = name;
    stone->info = in.description();
    stone->setInfoPotion(stone->info);
    return stone;
}

Ref<mVector<MainItem>> readStones(myReader& in, bool areInBag) {
    const auto stones = make<mVector<MainItem>>();
    for (int n = in.readByte(); n > 0; n--) stones->addElement(readStone(in, areInBag));
    return stones;
}

void readJourneyWorkshop(myReader& in) {
    const auto picture = in.readShort();
    const auto name = in.text();
    const auto stones = readStones(in, inBag);
    constexpr int8_t unusedSize = -1;
    const auto workshop = make<SplitScreen>(SplitScreen::RE_HANH_TRINH, unusedSize);
    // Hanh_Trinh finds the workshop through this instance when later messages change its stones,
    // so it must be the screen that is shown.
    SplitScreen::instance = workshop;
    workshop->vecInventory = stones;
    workshop->getItemCurNew();
    workshop->idMinimap = picture;
    workshop->nameMinimap = name;
    workshop->Show(GameCanvas::gameScr);
}

// A null `stone` empties the slot. The commands are changed after the slot, so that they can
// follow its new content.
void showInSlot(SplitScreen& workshop, const Ref<MainItem>& stone) {
    workshop.mItemUpgrade[0] = stone;
    workshop.ChangeCmd();
}

void readChart(myReader& in) {
    const auto chart = make<HanhTrinhScreen>();
    chart->nameList = in.text();
    // One count serves both arrays, since names and icons alternate in the message. Index i in
    // both means the same entry.
    const int n = in.checkedCount(in.readByte(), 4);
    chart->mTenLang = Array<std::string>(n);
    chart->mIcon = Array<int16_t>(n);
    for (int i = 0; i < n; i++) {
        chart->mTenLang[i] = in.text();
        chart->mIcon[i] = in.readShort();
    }
    HanhTrinhScreen::instance = chart;
    chart->Show(GameCanvas::gameScr);
}

}  // namespace

void ReadMessenge::Open_Box(const Ref<Message>& msg) {
    constexpr int16_t iconOfFirstChest = 325;
    auto& in = msg->reader();
    const auto kind = in.readByte();
    // This number is in the message for the VIP kind alone. Reading it for another kind would eat
    // the first two bytes of the title, so the others get -1.
    const int16_t chest = kind == MsgShowGift::OPEN_BOX_VIP ? in.readShort() : int16_t(-1);
    const auto title = in.text();
    const auto info = in.readUTF();
    Gifts gifts(in.checkedCount(in.readByte()));
    for (int i = 0; i < gifts.size(); i++) gifts[i] = events::readGift(in, i);

    // These kinds become a chest on the map instead of a dialog, and MsgShowGift::gift stays
    // untouched. The first kind gets icon 325 + 0 = 325, and a kind one higher would get 326.
    if (kind == MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP || kind == MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP_2)
        return dropChest(gifts, int16_t(iconOfFirstChest + kind - MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP));
    // The exchange below takes the box and leaves null behind, so a box goes to one dialog at
    // most. A quest's gifts leave it in place for the message that it belongs to.
    const auto dialog = make<MsgShowGift>();
    // MsgShowGift::gift is the box that the player is opening. The gifts of a quest do not come out of a box.
    if (kind != MsgShowGift::GIFT_QUEST) dialog->box = std::exchange(MsgShowGift::gift, nullptr);
    if (kind == MsgShowGift::OPEN_BOX_ON_HEAD) {
        dialog->setinfoShow_Gift_OnHead(kind, title, info, gifts, chest, GameScreen::player);
        GameCanvas::showDialog = dialog;
    } else {
        dialog->setinfoShow_Gift(kind, title, info, gifts, chest);
        GameCanvas::Start_Current_Dialog(dialog);
    }
}

void ReadMessenge::Archi_Daily(const Ref<Message>& msg) {
    enum { all, one };
    auto& in = msg->reader();
    const auto what = in.readByte();
    if (what == all) readDeeds(in);
    // After the full list there is nothing more to do, so that case ends here too.
    if (what != one) return;
    // The row's index is read first, in the condition, and its new state after it. If the lookup
    // gives null, the state stays unread and nothing changes.
    if (const auto row = MsgArchiDaily::vecArchi->elementAt(in.readByte())) row->typeReward = in.readByte();
}

void ReadMessenge::daily_Bonus(const Ref<Message>& msg) {
    GameCanvas::Start_Current_Dialog(dialogOf(readGiftGrid(msg->reader()), nullptr));
}

void ReadMessenge::Potion_Choice(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto grid = readGiftGrid(in);
    const auto id = in.readShort();
    const auto category = in.readByte();
    // The box is rebuilt from its id and category, which follow the gifts, and takes the grid's
    // title as its name. Being non-null, it makes dialogOf offer a choice.
    const auto box = make<MainItem>(category, int16_t(-1), id);
    box->name = grid.title;
    GameCanvas::Start_Sub_Dialog(dialogOf(grid, box));
}

void ReadMessenge::cmdEvent(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    mSystem::outz(" cmdEvent action = " + std::to_string(action));
    if (action == GlobalService::ACTION_DOI_QUA) GameCanvas::end_Dialog();
    if (action != GlobalService::ACTION_UPDATE_TRANG_TRI && action != GlobalService::ACTION_OPEN) return;
    // This is a reference, so the new dialog is stored in GameCanvas and used again by later
    // messages.
    auto& dialog = GameCanvas::EventDialog;
    const bool isNew = !dialog;
    if (isNew) dialog = make<MsgDialogEvent>();
    // A new dialog is set up even if the message is just an update, so updateDataCM does not meet
    // one that was never prepared. An update alone does not open the dialog.
    if (isNew || action == GlobalService::ACTION_OPEN) dialog->setInfoMerryCM();
    if (action == GlobalService::ACTION_OPEN)
        GameCanvas::Start_Sub_Dialog(dialog);
    else
        dialog->updateDataCM(in.readBytes(in.readByte()));
}

void ReadMessenge::ReadEventTrangTri(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto action = in.readByte();
    if (action == GlobalService::ACTION_DOI_QUA) GameCanvas::end_Dialog();
    if (action != GlobalService::ACTION_UPDATE_TRANG_TRI && action != GlobalService::ACTION_OPEN) return;
    auto& dialog = GameCanvas::TrangTriDialog;
    if (!dialog) dialog = make<MsgDialogTrangTri>(kind);
    if (action == GlobalService::ACTION_UPDATE_TRANG_TRI) return readThingsInSlots(in, *dialog);
    // A dialog kept from before may have been made for another kind, so opening sets the kind
    // again before the slots are filled.
    dialog->typeTrangTri = kind;
    dialog->setInfoTrangTri(readSlots(in));
    GameCanvas::Start_Sub_Dialog(dialog);
}

void ReadMessenge::ReadTrongCay(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto seconds = in.readShort();
    const auto state = in.readByte();
    const auto tree = MainObject::get_Object(id, category);
    if (!tree) return;
    tree->timeLeft = seconds;
    tree->state = state;
    // The seconds left count from this moment, so both are stored together. With 90 seconds
    // received, 70 are left once the clock is 20,000 milliseconds past timeBegin.
    tree->timeBegin = mSystem::currentTimeMillis();
    mSystem::outz("id " + std::to_string(id) + " cat " + std::to_string(category) + " time " + std::to_string(seconds) +
                  " state" + std::to_string(state));
}

void ReadMessenge::glade_Event(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto what = in.readByte();
    const auto type = in.readByte();
    // Creating makes a new giant, while the other actions need one that is already in the list.
    // With none found, the rest of the message is ignored.
    const auto giant = what == GLADE_CREATE_BOSS ? make<BigBossGlade>(type) : giantOf(type);
    if (!giant) return;
    switch (what) {
        case GLADE_CREATE_BOSS:
            giant->MaxHP = in.readInt();
            giant->MaxMP = in.readInt();
            return addWithin(mostGiants, GameScreen::vecBigBossGlade, giant);
        case GLADE_UPDATE_MP_HP:
            giant->hp = in.readInt();
            giant->mp = in.readInt();
            return;
        case GLADE_BOSS_FIGHT:
            // The damage is stored before the action starts, so the attack has the value that came
            // with it.
            giant->dam = in.readInt();
            return giant->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_FIRE);
        case GLADE_BOSS_DIE:
            return giant->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_DIE);
        default:
            return;
    }
}

void ReadMessenge::listGiftArea(const Ref<Message>& msg) {
    auto& in = msg->reader();
    for (int n = in.readByte(); n > 0; n--) {
        // All four values are read before the lookup, so a winner who is not found does not shift
        // the entries behind him.
        const auto id = in.readShort();
        const auto icon = in.readShort();
        const auto category = in.readByte();
        const auto amount = in.readShort();
        if (const auto winner = MainObject::get_Object(id, MainObject::CAT_PLAYER))
            winner->addChatItem(icon, category, amount);
    }
}

void ReadMessenge::gps(const Ref<Message>&) { GameMidlet::CheckPerGPS(); }

void ReadMessenge::Thanh_Toan(const Ref<Message>& msg) { GameMidlet::CheckThanhToan(msg->reader().readUTF()); }

void ReadMessenge::Nap_The(const Ref<Message>& msg) {
    enum { byCard, byStore };
    const auto how = msg->reader().readByte();
    if (how == byCard) GameCanvas::gameScr->Open_Dialog_Nap();
    if (how == byStore) GameCanvas::gameScr->Open_Nap_Store();
}

void ReadMessenge::Hanh_Trinh(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // Opening and the chart build screens of their own, so they come before the check for an open
    // workshop. The actions after it change the workshop's content and are dropped if it is not
    // open for the journey.
    if (action == ACTION_OPEN) return readJourneyWorkshop(in);
    if (action == ACTION_HANH_TRINH) return readChart(in);
    const auto workshop = SplitScreen::instance;
    if (!workshop || !workshop->isOpenAs(SplitScreen::RE_HANH_TRINH)) return;
    switch (action) {
        case ACTION_SEND_INFO_EQUI:
            // These stones belong to the item, so they come without the extra byte. The first of
            // them goes into the slot.
            workshop->vecDaKhamHanhTrinh = readStones(in, !inBag);
            return showInSlot(*workshop, workshop->vecDaKhamHanhTrinh->elementAt(0));
        case ACTION_KHAM_DA:
            return workshop->XoaDa(in.readShort());
        case ACTION_TACH_DA:
            // A stone taken out of the item arrives in the bag's layout and joins the inventory.
            // Then the slot is emptied.
            addWithin(mostStones, workshop->vecInventory, readStone(in, inBag));
            return showInSlot(*workshop, nullptr);
        default:
            return;
    }
}
