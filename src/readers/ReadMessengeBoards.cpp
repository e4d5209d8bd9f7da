// Tiers of rewards, and bounties.
#include "readers/ReadMessenge.h"

#include "events/NapTheScreen.h"
#include "events/QuaNapThe.h"
#include "events/RoomWantedScreen.h"
#include "events/TichLuyCongDonScr.h"
#include "events/TichTieuScreen.h"
#include "events/TierList.h"
#include "events/WantedList.h"
#include "events/WantedPoster.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "items/ItemQuaNT.h"
#include "net/Message.h"
#include "platform/myReader.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace {

// What a message about tiers of rewards brings: all tiers, or a change of one.
enum { tiersAll = 0, tiersOne = 2 };
using Rows = Ref<mVector<InfoMemList>>;

// The screen is stored in its class's static instance, so that later messages can reach it there.
// The branches for tiersOne, for example, work on Screen::instance without opening anything.
template <class Screen>
void show(const Ref<Screen>& screen) {
    Screen::instance = screen;
    screen->Show(GameCanvas::gameScr);
}

// Reads only the gifts of a tier. The callers read the values before them, because the widths and
// the order of those values differ between the messages.
Ref<InfoMemList> readTier(myReader& in, int id, int cost, int8_t status, int16_t gifts) {
    const auto row = make<InfoMemList>(id);
    row->quaNapThe = make<QuaNapThe>(cost, status, gifts);
    for (int i = 0; i < gifts; i++) {
        // Each field gets a local of its own because C++ does not fix the order in which arguments
        // are evaluated. Reads placed inside the call to make could take the fields in the wrong
        // order.
        const auto name = in.text();
        const auto category = in.readByte();
        const auto icon = in.readShort();
        const auto amount = in.readShort();
        const auto colour = in.readByte();
        row->quaNapThe->vecQua->addElement(make<ItemQuaNT>(name, category, icon, amount, colour));
    }
    return row;
}

// Both screens that use this template share one layout. The first byte decides the rest: tiersOne
// brings an index for the screen that already exists, tiersAll brings a whole new list, and any
// other value is ignored.
template <class Screen>
void readTiers(myReader& in) {
    const auto what = in.readByte();
    if (what == tiersOne) Screen::instance->setCmdDaNhanIndex(in.readByte());
    if (what != tiersAll) return;
    const auto total = in.readInt();
    const auto rows = make<mVector<InfoMemList>>();
    // A count of zero or less gives an empty list, and the screen is still opened with it.
    for (int n = in.readByte(); n > 0; n--) {
        const auto id = in.readByte();
        const auto cost = in.readInt();
        const auto status = in.readByte();
        const auto gifts = in.readShort();
        rows->addElement(readTier(in, id, cost, status, gifts));
    }
    show(make<Screen>(rows, total));
}

// The two kinds of list share the start of each row and differ in its end. Warrants that the
// player issued bring a name and two flags, the others a single byte for typeOnline. A wrong
// areIssuedByMe would shift all reads after the first row.
Rows readWarrants(const Ref<Message>& msg, bool areIssuedByMe) {
    auto& in = msg->reader();
    const auto rows = make<mVector<InfoMemList>>();
    for (int n = in.readShort(); n > 0; n--) {
        // This call reads from the same message, so the reader then stands at the end part of the
        // row.
        const auto row = ReadMessenge::ReadInfoMemWantedWarrant(msg);
        if (areIssuedByMe) {
            row->namePlayerNhan = in.text();
            row->isWantedSuccess = in.readByte();
            row->isReceiveGift = in.readByte();
        } else {
            row->typeOnline = in.readByte();
        }
        rows->addElement(row);
    }
    return rows;
}

}  // namespace

void ReadMessenge::ListTichNapThe(const Ref<Message>& msg) { readTiers<NapTheScreen>(msg->reader()); }

void ReadMessenge::ListTichTieu(const Ref<Message>& msg) { readTiers<TichTieuScreen>(msg->reader()); }

// Cannot use readTiers, because here the cost is a short, the number of gifts is a byte, and there
// is no total, id or status.
void ReadMessenge::ListTichCongDon(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto what = in.readByte();
    if (what == tiersOne) {
        const auto cost = in.readShort();
        const auto toppedUp = in.readInt();
        TichLuyCongDonScr::instance->setUpdateCostRuby(cost, toppedUp);
    }
    if (what != tiersAll) return;
    const auto rows = make<mVector<InfoMemList>>();
    for (int n = in.readByte(); n > 0; n--) {
        const auto cost = in.readShort();
        const auto toppedUp = in.readInt();
        const auto gifts = in.readByte();
        // The message has no ids, so the position serves as one: the list is still empty for the
        // first tier, which gets 0, and the second gets 1. The status is the same for each tier.
        const auto row = readTier(in, rows->size(), cost, TierList::TYPE_NHAN, gifts);
        row->quaNapThe->rubyDaNap = toppedUp;
        rows->addElement(row);
    }
    show(make<TichLuyCongDonScr>(rows));
}

void ReadMessenge::Wanted(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // New points concern only the hero, so this case returns before a room is made.
    if (action == WANTED_UPDATE_POINT) {
        GameScreen::player->wanted = in.readInt();
        return;
    }
    // A reference to the static pointer, so that the assignment below fills the instance itself.
    // An existing room is kept and goes on with its state.
    auto& room = RoomWantedScreen::instance;
    if (!room) room = make<RoomWantedScreen>();
    if (action == WANTED_UPDATE_TIME_NEXT)
        room->setTimeCmdFind(in.readInt());
    else
        room->setAction(action);
}

void ReadMessenge::ChestWanted(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto what = in.readByte();
    // A null entry marks an empty slot.
    if (what == CHEST_W_DEL) Player::mChestWanted[in.readByte()] = nullptr;
    if (what != CHEST_W_UPDATE) return;
    const auto slot = in.readByte();
    const auto id = in.readShort();
    const auto icon = in.readShort();
    const auto category = in.readByte();
    const auto name = in.text();
    const auto minutes = in.readShort();
    const auto minutesLeft = in.readShort();
    const auto rubies = in.readShort();
    // The arguments are not in the order of the message: category goes before id, and minutesLeft
    // before minutes.
    Player::mChestWanted[slot] = make<Item>(category, id, icon, name, minutesLeft, minutes, rubies);
}

void ReadMessenge::ListWantedServer(const Ref<Message>& msg) {
    switch (const auto kind = msg->reader().readByte()) {
        case WantedList::TYPE_SEND_REFESH:
        case WantedList::TYPE_VIEW_LIST_PHAT_LENH:
            // The comparison tells readWarrants which end part the rows have; it must match the
            // kind that the server sent.
            return show(make<WantedList>(kind, readWarrants(msg, kind == WantedList::TYPE_VIEW_LIST_PHAT_LENH)));
        case WantedList::TYPE_VIEW_INFO:
        case WantedList::TYPE_VIEW_LIST_DA_NHAN:
        case WantedList::TYPE_VIEW_INFO_PHAT_LENH:
            return show(make<WantedPoster>(kind, ListWantedServerTypeViewInfo(msg, kind)));
        default:
            return;
    }
}

Ref<InfoMemList> ReadMessenge::ReadInfoMemWantedWarrant(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto row = make<InfoMemList>(in.readShort());
    row->name = in.text();
    // The row counts as the hero's own by name, not by id.
    row->isMe = row->name == GameScreen::player->name;
    // A figure made for this row to hold the target's name, level and points; it is not looked up
    // in the world.
    const auto target = make<MainObject>();
    row->charShow = target;
    target->wanted = in.readInt();
    target->name = in.text();
    target->Lv = in.readShort();
    const auto head = in.readShort();
    const auto hair = in.readShort();
    const auto hat = in.readShort();
    row->updateCharFace(head, hair, hat);
    return row;
}

// The layout resembles that of ReadInfoMemWantedWarrant, but the name comes before the points
// here, and a list of parts replaces the single hat.
Ref<InfoMemList> ReadMessenge::ListWantedServerTypeViewInfo(const Ref<Message>& msg, int8_t kind) {
    // Positions in the list of parts. The parts at other positions are read but not used.
    enum { weapon = 0, hat = 1, body = 3, leg = 5 };
    auto& in = msg->reader();
    const auto row = make<InfoMemList>(in.readShort());
    const auto target = make<MainObject>();
    row->charShow = target;
    target->name = in.text();
    target->wanted = in.readInt();
    target->Lv = in.readShort();
    const auto head = in.readShort();
    const auto hair = in.readShort();
    // The 2 is the size in bytes of one part. The whole list is read, even the unused parts, so
    // that the reader then stands at the flags.
    Array<int16_t> parts(in.checkedCount(in.readByte(), 2));
    for (auto& part : parts) part = in.readShort();
    row->updateCharFullPart(head, hair, parts[hat], parts[body], parts[leg], parts[weapon]);
    // The end depends on the kind: TYPE_VIEW_INFO has no flag, TYPE_VIEW_LIST_DA_NHAN has one, and
    // TYPE_VIEW_INFO_PHAT_LENH has both.
    if (kind != WantedList::TYPE_VIEW_INFO) row->isWantedSuccess = in.readByte();
    if (kind == WantedList::TYPE_VIEW_INFO_PHAT_LENH) row->isReceiveGift = in.readByte();
    return row;
}
