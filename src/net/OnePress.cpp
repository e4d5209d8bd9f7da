#include "net/OnePress.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "net/Cmd_Message.h"
#include "net/Message.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "world/Player.h"

namespace {

using M = Cmd_Message;
using P = OnePress;
using R = ReadMessenge;

struct Press {
    P::Kind kind;
    int which;
    int64_t time;
    bool isAnswered;
};

std::vector<Press> presses;

// -- Telling the answer from other news under the same opcode --------------------------------------------------------

template <int... codes>
bool is(myReader& in, int) {
    const int code = in.read();
    return ((code == codes) || ...);
}

template <int... codes>
bool isNot(myReader& in, int which) {
    return !is<codes...>(in, which);
}

template <int first, int... codes>
bool isUnder(myReader& in, int which) {
    return in.read() == first && is<codes...>(in, which);
}

bool names(myReader& in, int id) { return in.available() >= 2 && in.readShort() == id; }

// Of a list of rows: all anew, or this one.
bool changesRow(myReader& in, int row) {
    constexpr int all = 0, one = 1;
    const int what = in.read();
    return what == all || (what == one && in.read() == row);
}

bool isOwnBid(myReader& in, int lot) {
    return changesRow(in, lot) && GameScreen::player && names(in, GameScreen::player->ID);
}

bool changesPotion(myReader& in, int id) {
    return is<R::ADD_REPLACE, R::DELETE>(in, id) && in.read() == MainObject::CAT_POTION && names(in, id);
}

constexpr int ownSide = 0, spunOnce = 1, spunOften = 2, shellsStop = 2, shellsSpun = 3, shellsFresh = 4;
constexpr auto isUpgraded =
    is<R::UPGRADE_STEP_LOI, R::UPGRADE_STEP_HOI, R::UPGRADE_STEP_THANH_CONG, R::UPGRADE_STEP_THAT_BAI,
       R::UPGRADE_HEART_CUBE_THANH_CONG, R::UPGRADE_HEART_CUBE_THAT_BAI>;

struct Answer {
    P::Kind kind;
    int8_t command;
    // Without it, any message with that opcode.
    bool (*fits)(myReader& in, int which) = nullptr;
};

constexpr Answer answers[] = {
    {P::Purchase, M::BUY_POTION_OK},
    {P::Purchase, M::BUY_ITEM_SHOP},
    {P::Cargo, M::SHIP},
    {P::Market, M::MARKET},
    {P::Lot, M::DAU_GIA, isOwnBid},
    {P::ChestRoom, M::CHEST, is<R::SIZE_CHEST>},
    {P::Offer, M::TRADE, isUnder<R::TRADE_SET_ITEM, ownSide>},
    {P::Offer, M::TRADE, is<R::TRADE_OPEN, R::TRADE_CANCEL>},
    {P::TradeStep, M::TRADE, [](myReader& in, int step) { return in.read() == step && in.read() == ownSide; }},
    {P::Potion, M::USE_POTION, names},
    {P::Potion, M::UPDATE_INVENTORY, changesPotion},
    {P::Potion, M::USE_ITEM_SELECT_ONE_ON_MORE},
    {P::Workshop, M::UPGRADE_ITEM, isUpgraded},
    {P::Workshop, M::UPGRADE_SUPER_ITEM, isUpgraded},
    {P::Workshop, M::UPGRADE_DIAL, isUpgraded},
    {P::Workshop, M::UPGRADE_SKIN, is<R::ACTION_HOI_NANG_CAP, R::ACTION_SUCC>},
    {P::Workshop, M::REBUILD_ITEM,
     isNot<R::RE_ITEM_SET, R::RE_ITEM_REMOVE, R::RE_DA_SIEU_SET_DA_SC, R::RE_DA_SIEU_SET_DA_NL>},
    {P::Workshop, M::SPLIT_ITEM, isUnder<R::SPLIT_TYPE_SPLIT, R::SPLIT_ACTION_XONG, R::SPLIT_ACTION_LOI>},
    {P::Workshop, M::SPLIT_ITEM, isUnder<R::SPLIT_TYPE_JOIN, R::SPLIT_ACTION_XONG, R::SPLIT_ACTION_LOI>},
    {P::Workshop, M::CHUYEN_HOA, isNot<R::CHUYENHOA_IMPORT_ITEM>},
    {P::Workshop, M::RELIC_UPGRADE,
     is<R::RE_RELIC_SKILL_ERROR, R::RE_RELIC_SKILL_OK_KHAM, R::RE_RELIC_ITEM_ERROR, R::RE_RELIC_ITEM_OK_KHAM,
        R::RE_GHEP_NHIEU_NGLIEU_THANH_1_OK>},
    {P::Workshop, M::HANH_TRINH, is<R::ACTION_KHAM_DA, R::ACTION_TACH_DA>},
    {P::Spin, M::QUAY_SO, is<spunOnce, spunOften>},
    {P::Spin, M::QUAY_WC, is<spunOnce, spunOften>},
    {P::Spin, M::QUAY_OC_SEN, is<shellsStop, shellsSpun, shellsFresh>},
    {P::Bet, M::EVENT, isUnder<R::EVENT_TYPE_TAI_XIU, R::EVENT_ACTION_TAI_XIU_DAT_CUOC>},
    {P::Gift, M::DAILY_LOGIN},
    {P::Gift, M::TICH_LUY_NAP_THE},
    {P::Gift, M::TICH_TIEU},
    {P::Gift, M::TICH_LUY_CONG_DON},
    {P::Gift, M::CHEST_WANTED},
    {P::Deed, M::ARCHI_DAILY, changesRow},
    {P::Festival, M::CMD_EVENT},
    {P::Festival, M::TRANG_TRI},
    {P::EventThing, M::TYPE_NPC_EVENT, names},
    {P::Arena, M::PVP},
    {P::Arena, M::ROOM_WANTED},
    {P::Bounty, M::LENH_TRUY_NA},
    {P::Point, M::ATTRIBUTE_PLAYER},
    {P::Point, M::ONE_POINT_MAX_LEVEL},
    {P::Training, M::GET_XP_MAP_TRAIN},
    {P::Invitation, M::CLAN, is<R::CLAN_CREATE_DATA>},
    {P::Invitation, M::SUDO},
    {P::ClanPoint, M::CLAN, is<R::CLAN_ATTRIBUTE>},
    {P::ClanLevel, M::CLAN, is<R::CLAN_UPDATE_DATA>},
    {P::ClanGift, M::CLAN, is<R::CLAN_UPDATE_TIME_DONATE>},
    {P::ClanPotion, M::CLAN, is<R::CLAN_UPDATE_INVEN_CLAN>},
};

// A refusal, a question or a gift names no request, but it covers whichever button was pressed.
bool opensDialog(const Message& msg) {
    using G = MsgShowGift;
    constexpr int8_t dialogs[] = {M::DIALOG_SERVER, M::DIALOG_TIME, M::NEW_DIALOG, M::INPUT_SERVER, M::DYNAMIC_MENU};
    if (msg.command != M::SHOW_GIFT) return std::ranges::count(dialogs, msg.command) > 0;
    auto in = msg.dis;
    return isNot<G::OPEN_BOX_ON_HEAD, G::OPEN_BOX_TYPE_ITEM_DROP, G::OPEN_BOX_TYPE_ITEM_DROP_2>(in, 0);
}

bool isAnswerTo(const Press& press, const Message& msg) {
    return opensDialog(msg) || std::ranges::any_of(answers, [&](const Answer& answer) {
               if (answer.kind != press.kind || answer.command != msg.command) return false;
               auto in = msg.dis;
               return !answer.fits || answer.fits(in, press.which);
           });
}

// The device's clock may be set back meanwhile.
bool isOver(const Press& press) {
    return std::abs(mSystem::currentTimeMillis() - press.time) >= (press.isAnswered ? P::doubleClick : P::patience);
}

}  // namespace

bool OnePress::take(Kind kind, int which) {
    const auto holds = [&](const Press& press) { return press.kind == kind && press.which == which && !isOver(press); };
    if (std::ranges::any_of(presses, holds)) return false;
    await(kind, which);
    return true;
}

void OnePress::await(Kind kind, int which) {
    std::erase_if(presses, isOver);
    presses.push_back({kind, which, mSystem::currentTimeMillis(), kind == Click});
}

void OnePress::hear(const Message& msg) {
    for (auto& press : presses) press.isAnswered = press.isAnswered || isAnswerTo(press, msg);
}

void OnePress::forget() { presses.clear(); }
