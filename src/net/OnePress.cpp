#include "net/OnePress.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "items/Potion.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/MainScreen.h"
#include "ui/screens.h"
#include "world/Player.h"

namespace {

using R = ReadMessenge;

struct Press {
    OnePress::Kind kind;
    int which;  // the number of the lot, potion or other thing that the button is for; 0 if there is none
    int64_t time;
    bool isAnswered;
    // The window in which the button was pressed. Set only for presses that may be answered by a question. If the
    // player closes the window, the question is not shown.
    Weak<MainScreen> window = {};
};

std::vector<Press>& presses = spans::kept<std::vector<Press>>(spans::Hero);
// Whether the latest message answers a press whose window the player has closed since.
bool& isLate = spans::kept<bool>(spans::Hero);

// -- Telling the answer from other messages with the same opcode -----------------------------------------------------

// Messages with the same opcode may mean different things. These functions read the next fields of a message, and
// return whether the message answers a press. Their last parameter is Press::which. Most of them do not need it.

// Returns whether the next byte is one of the codes.
template <int... codes>
bool nextIs(myReader& in, int) {
    const int code = in.read();
    return ((code == codes) || ...);
}

template <int... codes>
bool nextIsNot(myReader& in, int which) {
    return !nextIs<codes...>(in, which);
}

template <int first, int... codes>
bool nextIsThenAnyOf(myReader& in, int which) {
    return in.read() == first && nextIs<codes...>(in, which);
}

bool nextIsId(myReader& in, int id) { return in.available() >= 2 && in.readShort() == id; }

// Returns whether the message changes this row of a list, alone or together with all others.
bool changesRow(myReader& in, int row) {
    constexpr int all = 0, one = 1;
    const int what = in.read();
    return what == all || (what == one && in.read() == row);
}

// Returns whether the player's hero is now the highest bidder for a lot.
bool isOwnBid(myReader& in, int lot) {
    return changesRow(in, lot) && GameScreen::player && nextIsId(in, GameScreen::player->ID);
}

bool changesPotion(myReader& in, int id) {
    return nextIs<R::ADD_REPLACE, R::DELETE>(in, id) && in.read() == MainObject::CAT_POTION && nextIsId(in, id);
}

// Codes in the answers.
constexpr int ownSide = 0;  // the player's side of a trade
constexpr auto answersUpgrade =
    nextIs<R::UPGRADE_STEP_LOI, R::UPGRADE_STEP_HOI, R::UPGRADE_STEP_THANH_CONG, R::UPGRADE_STEP_THAT_BAI,
           R::UPGRADE_HEART_CUBE_THANH_CONG, R::UPGRADE_HEART_CUBE_THAT_BAI>;

// Which messages answer which kind of press.
struct Answer {
    OnePress::Kind kind;
    int8_t opcode;
    // Returns whether a message with this opcode answers the press. Null when all of them do.
    bool (*fits)(myReader& in, int which) = nullptr;
};

constexpr Answer answers[] = {
    {OnePress::Purchase, Cmd_Message::BUY_POTION_OK},
    {OnePress::Purchase, Cmd_Message::BUY_ITEM_SHOP},
    {OnePress::Cargo, Cmd_Message::SHIP},
    {OnePress::Market, Cmd_Message::MARKET},
    {OnePress::Lot, Cmd_Message::DAU_GIA, isOwnBid},
    {OnePress::LargerChest, Cmd_Message::CHEST, nextIs<R::SIZE_CHEST>},
    {OnePress::Offer, Cmd_Message::TRADE, nextIsThenAnyOf<R::TRADE_SET_ITEM, ownSide>},
    {OnePress::Offer, Cmd_Message::TRADE, nextIs<R::TRADE_OPEN, R::TRADE_CANCEL>},
    {OnePress::TradeStep, Cmd_Message::TRADE,
     [](myReader& in, int step) { return in.read() == step && in.read() == ownSide; }},
    {OnePress::Potion, Cmd_Message::USE_POTION, nextIsId},
    {OnePress::Potion, Cmd_Message::UPDATE_INVENTORY, changesPotion},
    {OnePress::Potion, Cmd_Message::USE_ITEM_SELECT_ONE_ON_MORE},
    {OnePress::Workshop, Cmd_Message::UPGRADE_ITEM, answersUpgrade},
    {OnePress::Workshop, Cmd_Message::UPGRADE_SUPER_ITEM, answersUpgrade},
    {OnePress::Workshop, Cmd_Message::UPGRADE_DIAL, answersUpgrade},
    {OnePress::Workshop, Cmd_Message::UPGRADE_SKIN, nextIs<R::ACTION_HOI_NANG_CAP, R::ACTION_SUCC>},
    {OnePress::Workshop, Cmd_Message::REBUILD_ITEM,
     nextIsNot<R::RE_ITEM_SET, R::RE_ITEM_REMOVE, R::RE_DA_SIEU_SET_DA_SC, R::RE_DA_SIEU_SET_DA_NL>},
    {OnePress::Slot, Cmd_Message::REBUILD_ITEM,
     nextIs<R::RE_ITEM_SET, R::RE_ITEM_ERROR, R::RE_DA_SIEU_SET_DA_SC, R::RE_DA_SIEU_SET_DA_NL>},
    {OnePress::Slot, Cmd_Message::SPLIT_ITEM,
     nextIsThenAnyOf<R::SPLIT_TYPE_SPLIT, R::SPLIT_ACTION_BO_VAO, R::SPLIT_ACTION_LOI>},
    {OnePress::Workshop, Cmd_Message::SPLIT_ITEM,
     nextIsThenAnyOf<R::SPLIT_TYPE_SPLIT, R::SPLIT_ACTION_XONG, R::SPLIT_ACTION_LOI>},
    {OnePress::Workshop, Cmd_Message::SPLIT_ITEM,
     nextIsThenAnyOf<R::SPLIT_TYPE_JOIN, R::SPLIT_ACTION_XONG, R::SPLIT_ACTION_LOI>},
    {OnePress::Workshop, Cmd_Message::CHUYEN_HOA, nextIsNot<R::CHUYENHOA_IMPORT_ITEM>},
    {OnePress::Workshop, Cmd_Message::RELIC_UPGRADE,
     nextIs<R::RE_RELIC_SKILL_ERROR, R::RE_RELIC_SKILL_OK_KHAM, R::RE_RELIC_ITEM_ERROR, R::RE_RELIC_ITEM_OK_KHAM,
            R::RE_GHEP_NHIEU_NGLIEU_THANH_1_OK>},
    {OnePress::Workshop, Cmd_Message::HANH_TRINH, nextIs<R::ACTION_KHAM_DA, R::ACTION_TACH_DA>},
    {OnePress::Spin, Cmd_Message::QUAY_SO, nextIs<GlobalService::QUAY_1_LAN, GlobalService::QUAY_3_LAN>},
    {OnePress::Spin, Cmd_Message::QUAY_WC, nextIs<GlobalService::QUAY_1_LAN, GlobalService::QUAY_3_LAN>},
    {OnePress::Spin, Cmd_Message::QUAY_OC_SEN, nextIs<R::SHELLS_STOP, R::SHELLS_SPUN, R::SHELLS_TICKET>},
    {OnePress::Bet, Cmd_Message::EVENT, nextIsThenAnyOf<R::EVENT_TYPE_TAI_XIU, R::EVENT_ACTION_TAI_XIU_DAT_CUOC>},
    {OnePress::Gift, Cmd_Message::DAILY_LOGIN},
    {OnePress::Gift, Cmd_Message::TICH_LUY_NAP_THE},
    {OnePress::Gift, Cmd_Message::TICH_TIEU},
    {OnePress::Gift, Cmd_Message::TICH_LUY_CONG_DON},
    {OnePress::Gift, Cmd_Message::CHEST_WANTED},
    {OnePress::Deed, Cmd_Message::ARCHI_DAILY, changesRow},
    {OnePress::Festival, Cmd_Message::CMD_EVENT},
    {OnePress::Festival, Cmd_Message::TRANG_TRI},
    {OnePress::EventNPC, Cmd_Message::TYPE_NPC_EVENT, nextIsId},
    {OnePress::Arena, Cmd_Message::PVP},
    {OnePress::Arena, Cmd_Message::ROOM_WANTED},
    {OnePress::Bounty, Cmd_Message::LENH_TRUY_NA},
    {OnePress::Point, Cmd_Message::ATTRIBUTE_PLAYER},
    {OnePress::Point, Cmd_Message::MAIN_CHAR_INFO},
    {OnePress::Point, Cmd_Message::ONE_POINT_MAX_LEVEL},
    {OnePress::Training, Cmd_Message::GET_XP_MAP_TRAIN},
    {OnePress::Invitation, Cmd_Message::CLAN, nextIs<R::CLAN_CREATE_DATA>},
    {OnePress::Invitation, Cmd_Message::SUDO},
    {OnePress::ClanPoint, Cmd_Message::CLAN, nextIs<R::CLAN_ATTRIBUTE>},
    {OnePress::ClanLevel, Cmd_Message::CLAN, nextIs<R::CLAN_UPDATE_DATA>},
    {OnePress::ClanGift, Cmd_Message::CLAN, nextIs<R::CLAN_UPDATE_TIME_DONATE>},
    {OnePress::ClanPotion, Cmd_Message::CLAN, nextIs<R::CLAN_UPDATE_INVEN_CLAN>},
};

// Returns whether a message opens a dialog: a refusal, a question or a gift. Such a message does not say which request
// it answers. It counts as the answer to every press, as the dialog covers all buttons anyway.
bool opensDialog(const Message& msg) {
    constexpr int8_t dialogs[] = {Cmd_Message::DIALOG_SERVER, Cmd_Message::DIALOG_TIME, Cmd_Message::NEW_DIALOG,
                                  Cmd_Message::INPUT_SERVER, Cmd_Message::DYNAMIC_MENU};
    if (msg.command != Cmd_Message::SHOW_GIFT) return std::ranges::count(dialogs, msg.command) > 0;
    constexpr int anyPress = 0;
    auto in = msg.dis;
    // Gifts of these three kinds rise over somebody's head, without a dialog.
    return nextIsNot<MsgShowGift::OPEN_BOX_ON_HEAD, MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP,
                     MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP_2>(in, anyPress);
}

bool isAnswerTo(const Press& press, const Message& msg) {
    return opensDialog(msg) || std::ranges::any_of(answers, [&](const Answer& answer) {
               if (answer.kind != press.kind || answer.opcode != msg.command) return false;
               auto in = msg.dis;
               return !answer.fits || answer.fits(in, press.which);
           });
}

// Returns whether a press no longer holds up the next one.
bool isOver(const Press& press) {
    // Tests may set the clock back. Then the difference is negative.
    return std::abs(mSystem::currentTimeMillis() - press.time) >=
           (press.isAnswered ? OnePress::doubleClick : OnePress::timeToWait);
}

// Returns whether a press still waits for its answer after the player has closed the window of the button.
bool isWindowClosed(const Press& press) {
    return press.window.isSet() && !isOver(press) && !screens::isShown(press.window.get());
}

}  // namespace

bool OnePress::acceptPress(Kind kind, int which) {
    const auto holds = [&](const Press& press) { return press.kind == kind && press.which == which && !isOver(press); };
    if (std::ranges::any_of(presses, holds)) return false;
    notePress(kind, which);
    if (kind == Workshop || kind == LargerChest || kind == Market) presses.back().window = GameCanvas::currentScreen;
    return true;
}

bool OnePress::isAnswerAwaited(Kind kind) {
    return std::ranges::any_of(
        presses, [&](const Press& press) { return press.kind == kind && !press.isAnswered && !isOver(press); });
}

bool OnePress::isAnswerTooLate() { return isLate; }

void OnePress::notePress(Kind kind, int which) {
    std::erase_if(presses, isOver);
    const bool isAnswered = kind == Click;  // a Click needs no answer
    presses.push_back({kind, which, mSystem::currentTimeMillis(), isAnswered});
    if (kind != Potion) return;
    // A box is remembered, as the dialog with its gifts offers to open another box of the same kind.
    const auto box = MainItem::getItemVec(MainObject::CAT_POTION, int16_t(which), Player::vecInventory);
    const int use = box ? box->Hp_Mp_Other : 0;
    if (use == ::Potion::POTION_RUONG || use == ::Potion::POTION_RUONG_THAN_BI) MsgShowGift::gift = box;
}

void OnePress::noteAnswer(const Message& msg) {
    // `gift` is the box that the player has asked to open. The message SHOW_GIFT brings what was in the box. If another
    // dialog comes instead, the server has not opened the box, and the next gifts come from elsewhere.
    if (msg.command != Cmd_Message::SHOW_GIFT && opensDialog(msg)) MsgShowGift::gift = nullptr;
    isLate = false;
    for (auto& press : presses) {
        if (press.isAnswered || !isAnswerTo(press, msg)) continue;
        isLate = isLate || isWindowClosed(press);
        press.isAnswered = true;
    }
}
