#include "character/SplitScreen.h"

#include <algorithm>

#include "game/ObjectData.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

namespace {

using C = GameCanvas;
using G = mGraphics;
using O = MainObject;
using R = ReadMessenge;

enum Command {
    CMD_PUT = 0,
    CMD_SPLIT = 1,
    CMD_SET_STONE = 2,
    CMD_PUNCH_SOCKET = 3,
    CMD_TAKE_STONE = 4,
    CMD_JOIN_STONES = 5,
    CMD_AMOUNT_TYPED = 6,
    CMD_TRANSFER = 7,
    CMD_ALL_STONES = 8,
    CMD_AMOUNT = 9,
    CMD_MENU = 10,
    CMD_OTHER_WORKSHOP = 11,
    CMD_RELIC = 12,
    CMD_PERFECT = 13,      // makes an item perfect
    CMD_AWAKEN = 14,       // gives an item a hidden power
    CMD_CRAFT = 15,        // gives an item crafting points
    CMD_PLACE_STONE = 17,  // puts a stone into the slot that the player has chosen
    CMD_SUPER_STONE = 18,
    CMD_COMBINE = 19,      // makes a better piece of equipment from others
    CMD_HAMMER = 20,       // does the same as CMD_PUNCH_SOCKET
    CMD_JOURNEY_SET = 22,  // sets the stone for a stop of the journey's chart
    CMD_JOURNEY_TAKE = 23  // takes that stone out
};

struct Mode {
    int8_t kind;
    const std::string &title, &button;
    Command command;
    int8_t accepts;  // which items the workshop takes: a SHOWITEM_ constant, or 0 for all
};

// A workshop whose kind is not among these gets the first mode.
const Mode modes[] = {
    {SplitScreen::RE_SPLIT, T::SplitItem, T::split, CMD_SPLIT, 0},
    {SplitScreen::RE_KHAM, T::tabkhamda, T::kham, CMD_SET_STONE, SplitScreen::SHOWITEM_ONLY_DA_KHAM_ITEM},
    {SplitScreen::RE_DUT, T::tabdutlo, T::duclo, CMD_PUNCH_SOCKET, SplitScreen::SHOWITEM_ONLY_ITEM_AND_BUA},
    {SplitScreen::RE_LAY, T::tablayda, T::laydara, CMD_TAKE_STONE, SplitScreen::SHOWITEM_ONLY_DA_KHAM_ITEM},
    {SplitScreen::RE_NANGCAPDA, T::tabupgradeDa, T::cmdghepda, CMD_JOIN_STONES, SplitScreen::SHOWITEM_ONLY_DA_KHAM},
    {SplitScreen::RE_CHUYEN_HOA, T::tabChuyenHoa, T::cmdChuyenHoa, CMD_TRANSFER, SplitScreen::SHOWITEM_ONLY_ITEM},
    {SplitScreen::RE_RELIC_CHEST, T::tabRelicUpgrade, T::Upgrade, CMD_RELIC, 0},
    {SplitScreen::RE_HOAN_MY, T::tabHoanMy, T::hoanmy, CMD_PERFECT, SplitScreen::SHOWITEM_ONLY_DA_KHAM_ITEM},
    {SplitScreen::RE_KICH_AN, T::taKichAn, T::kichAn, CMD_AWAKEN, SplitScreen::SHOWITEM_ONLY_DA_KHAM_ITEM},
    {SplitScreen::RE_CONG_CHE_TAC, T::tabCongCheTac, T::dapCheTac, CMD_CRAFT, SplitScreen::SHOWITEM_ONLY_ITEM},
    {SplitScreen::RE_DA_SIEU_CAP, T::taDaSieuCap, T::dapCheTac, CMD_SUPER_STONE, SplitScreen::SHOWITEM_ONLY_DA_KHAM},
    {SplitScreen::RE_DO_9X, T::tabGhepDo, T::ghepDo, CMD_COMBINE, 0},
    {SplitScreen::RE_SIEU_NANGCAPITEM, T::tabdutlo, T::duclo, CMD_HAMMER,
     SplitScreen::SHOWITEM_ONLY_ITEM_AND_HAMMER_DIAL},
    {SplitScreen::RE_DUC_LO_DIAL, T::tabdutlo, T::duclo, CMD_PUNCH_SOCKET,
     SplitScreen::SHOWITEM_ONLY_ITEM_AND_HAMMER_DIAL},
    {SplitScreen::RE_HANH_TRINH, T::tabkhamda, T::kham, CMD_JOURNEY_SET, SplitScreen::SHOWITEM_ONLY_DA_KHAM},
};

const Mode& modeOf(int8_t kind) {
    const auto found = std::ranges::find(modes, kind, &Mode::kind);
    return found == std::end(modes) ? modes[0] : *found;
}

// The ids of stones: from firstStone on, each kind has six in a row, one for each strength. The six tide stones have
// ids of their own.
constexpr int firstStone = 44, firstTideStone = 221, lastTideStone = 226, strengths = 6;
// From this number of sockets on, a charm can be used to punch the next socket.
constexpr int hardSockets = 4;

}  // namespace

void SplitScreen::create(int8_t kind, int size) {
    // The commands of the bag's items come from `instance`, so it must be set before getItemCurNew is called.
    instance = self(this);
    vecDaKhamHanhTrinh = make<mVector<MainItem>>();
    ScreenUpgrade::create(kind, size);
}

void SplitScreen::setStart(int8_t kind, int) {
    typeRebuild = kind;
    potionBua = nullptr;
    isPaintrectPlus = kind == RE_DUC_LO_DIAL;
    const int bagEnd = x + wInven, first = bagEnd + wSlots() / 6 + 4, top = y + h / 2 - wItem / 2;
    if (kind == RE_HANH_TRINH)
        posUp = {Spot{first + 3 * wItem / 2, top + 2 * wItem / 3}};
    else if (kind == RE_CONG_CHE_TAC)
        posUp = {Spot{bagEnd + wSlots() / 2, top}};
    else
        posUp = {Spot{first, isPaintrectPlus ? top + wItem - 5 : top}, Spot{first + wSlots() / 6 * 4, top}};
    makeEmptySlots();

    const auto& mode = modeOf(kind);
    setTitle(mode.title);
    typeShowItem = mode.accepts;
    cmdBovao = command(T::bovao, CMD_PUT, 1);
    cmdBoVaoAll = command(T::allMaterial, CMD_ALL_STONES);
    cmdUpgrade = command(mode.button, mode.command);
    cmdMenu = setPosCMD(command(T::menu, CMD_MENU), POS_RIGHT);
    if (C::isTouch)
        cmdUpgrade->setPos(bagEnd + wSlots() / 2 + 3 * wItem / 4, y + h - iCommand::hButtonCmdNor / 2 - 10, nullptr,
                           mode.button);
    else
        cmdClose->caption = T::close + " " + T::hientai;
    if (C::isTouchNoOrPC()) {
        backCMD = cmdClose;
        okCMD = cmdUpgrade;
    }
    setPosCmd(nullptr);
    // The stones for the journey's chart are not in vecInventory yet: the message that opens this workshop brings them.
    if (kind != RE_HANH_TRINH) getItemCurNew();
}

ScreenUpgrade::Commands SplitScreen::getMenuActionItem() {
    if (const auto item = vecInventory->elementAt(IdSelect)) itemCur = item;
    return itemCur ? itemCur->getActionSplit() : nullptr;
}

Ref<iCommand> SplitScreen::getCmdShopMore() {
    return typeRebuild == RE_DUC_LO_DIAL || typeRebuild == RE_HANH_TRINH ? nullptr : cmdMenu;
}

void SplitScreen::setSetItem() {
    const auto item = slot(0);
    if (typeRebuild == RE_SIEU_NANGCAPITEM || typeRebuild == RE_DUC_LO_DIAL) {
        isPaintrectPlus = bool(item);
    } else if (typeRebuild == RE_DUT) {
        isPaintrectPlus = item && item->numLoKham >= hardSockets;
        if (item && !isPaintrectPlus) potionBua = nullptr;
    }
}

void SplitScreen::XoaDa(int16_t id) {
    for (int i = 0; i < vecInventory->size(); i++) {
        if (vecInventory->elementAt(i)->ID != id) continue;
        vecInventory->removeElementAt(i);
        return getItemCurNew();
    }
}

void SplitScreen::ChangeCmd() {
    cmdUpgrade->caption = slot(0) ? T::laydara : T::kham;
    cmdUpgrade->indexMenu = slot(0) ? CMD_JOURNEY_TAKE : CMD_JOURNEY_SET;
}

// -- Commands --------------------------------------------------------------------------------------------------------

void SplitScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_CLOSE:
            return leave();
        case CMD_PUT:
            // The slots must not change while the server works on what lies in them.
            if (itemCur && !OnePress::isAnswerAwaited(OnePress::Workshop)) putIn(int16_t(subIndex));
            return;
        case CMD_AMOUNT:
            C::end_Dialog();
            return C::Start_Sub_Dialog(
                newInput(T::nhapsoluong, command(T::strconfirm, CMD_AMOUNT_TYPED), true, T::tabupgradeDa));
        case CMD_AMOUNT_TYPED:
        case CMD_ALL_STONES:
            sendUpgradeDa(index == CMD_ALL_STONES ? INT16_MAX : typedAmount());
            return C::end_Dialog();
        case CMD_MENU:
            return getMenu();
        case CMD_OTHER_WORKSHOP:
            return GlobalService::gI()->Upgrade_Item(int8_t(subIndex), 0, 0);
        case CMD_PLACE_STONE:
            if (itemCur) sendRebuild(int8_t(subIndex), itemCur);
            return;
        default:
            return workOnSlots(index);
    }
}

void SplitScreen::sendRebuild(int8_t action, const Ref<MainItem>& item, int16_t count) {
    const bool isPut =
        action == R::RE_ITEM_SET || action == R::RE_DA_SIEU_SET_DA_SC || action == R::RE_DA_SIEU_SET_DA_NL;
    if (isPut) OnePress::notePress(OnePress::Slot);
    GlobalService::gI()->rebuild_Item(typeRebuild, action, item ? item->ID : int16_t(0),
                                      item ? item->typeObject : int8_t(0), count);
}

bool SplitScreen::requireItem(int i, const std::string& complaint) {
    if (!slot(i)) C::Start_Normal_Only_CmdClose_DiaLog(complaint);
    return bool(slot(i));
}

void SplitScreen::putIn(int16_t count) {
    auto& service = *GlobalService::gI();
    switch (typeRebuild) {
        case RE_SPLIT:
            OnePress::notePress(OnePress::Slot);
            return service.Split_Item(R::SPLIT_TYPE_SPLIT, R::SPLIT_ACTION_BO_VAO, itemCur->ID, itemCur->typeObject, 1);
        case RE_DUT:
        case RE_SIEU_NANGCAPITEM:
        case RE_DUC_LO_DIAL:
            return putToPunch(count);
        case RE_NANGCAPDA:
            return C::Start_Normal_DiaLog(T::nhapsoluong, commandList({cmdBoVaoAll, command(T::soluong, CMD_AMOUNT)}),
                                          true);
        case RE_CHUYEN_HOA:
            return service.ChuyenHoa(R::CHUYENHOA_IMPORT_ITEM, itemCur->ID, 0);
        case RE_RELIC_CHEST:
            return service.Relic_Upgrade(R::RE_RELIC_ITEM_SET, itemCur->ID, itemCur->typeObject, 1);
        case RE_DA_SIEU_CAP:
            return C::menu->startAt(commandList({command(T::daSieuCap, CMD_PLACE_STONE, R::RE_DA_SIEU_SET_DA_SC),
                                                 command(T::daNguyenLieu, CMD_PLACE_STONE, R::RE_DA_SIEU_SET_DA_NL)}),
                                    Menu::CENTRED, T::taDaSieuCap);
        case RE_HANH_TRINH:
            mItemUpgrade[0] = itemCur;
            return;
        default:
            sendRebuild(R::RE_ITEM_SET, itemCur, count);
            if (typeRebuild == RE_LAY) mItemUpgrade[1] = nullptr;
    }
}

// Equipment goes into its slot, and the server is told at once. A charm or hammer goes into the box above, or out of it
// if it is there already. The server learns of a charm or hammer only when the socket is punched.
void SplitScreen::putToPunch(int16_t count) {
    const auto id = itemCur->ID;
    const auto category = itemCur->typeObject;
    if (category == O::CAT_ITEM) return sendRebuild(R::RE_ITEM_SET, itemCur, count);
    const bool helps = typeRebuild == RE_SIEU_NANGCAPITEM ? category == O::CAT_HAMMER_DIAL
                       : typeRebuild == RE_DUT ? category == O::CAT_POTION && (id == CHARM || id == CHARM_VIP)
                                               : category == O::CAT_POTION && id == DIAL_HAMMER;
    // The box for a charm is shown only for an item whose next socket is hard to punch.
    if (typeRebuild == RE_DUT && !isPaintrectPlus) return;
    if (helps) potionBua = potionBua && potionBua->ID == id ? nullptr : itemCur;
}

void SplitScreen::sendUpgradeDa(int t) {
    const auto held = itemCur ? MainItem::getItemVec(itemCur->typeObject, itemCur->ID, vecInventory) : nullptr;
    if (held) sendRebuild(R::RE_ITEM_SET, held, int16_t(std::min<int>(t, held->numPotion)));
}

// Does what the button under the slots says.
void SplitScreen::workOnSlots(int index) {
    auto& service = *GlobalService::gI();
    const auto item = slot(0), other = slot(1);
    const bool needsBoth = index == CMD_SET_STONE || index == CMD_TRANSFER || index == CMD_RELIC ||
                           index == CMD_PERFECT || index == CMD_AWAKEN || index == CMD_SUPER_STONE;
    // While an item is on its way into a slot, the button does nothing: the player may mean this item, or the one that
    // he still sees there.
    if (OnePress::isAnswerAwaited(OnePress::Slot)) return;
    // While a needed slot is empty, a press sends nothing. It must not count, or OnePress would refuse the next one.
    if (item && (other || !needsBoth) && !OnePress::acceptPress(OnePress::Workshop)) return;
    switch (index) {
        case CMD_SPLIT:
            if (requireItem(0, T::nullItemUpgrade))
                service.Split_Item(R::SPLIT_TYPE_SPLIT, R::SPLIT_ACTION_XONG, item->ID, item->typeObject, 1);
            return;
        case CMD_SET_STONE:
            // The request is called "OK" because the server reports success by the same number.
            if (requireItem(0, T::nullItem) && requireItem(1, T::nulldakham)) sendRebuild(R::RE_ITEM_OK_KHAM);
            return;
        case CMD_PUNCH_SOCKET:
        case CMD_HAMMER:
        case CMD_TAKE_STONE:
        case CMD_JOIN_STONES:
            if (!requireItem(0, T::nullItem)) return;
            mItemUpgrade[1] = nullptr;
            if (index == CMD_TAKE_STONE) return sendRebuild(R::RE_ITEM_OK_TACH_DA, item, 1);
            if (index == CMD_JOIN_STONES) return sendRebuild(R::RE_ITEM_OK_UPGRADE_DA, item, item->numPotion);
            return punchSocket();
        case CMD_TRANSFER:
            if (!item || !other) return;
            askedTransfer = mItemUpgrade;
            return service.ChuyenHoa(R::CHUYENHOA_UPDATE_PRICE, item->ID, other->ID);
        case CMD_RELIC:
            if (item && other)
                service.Relic_Upgrade(R::RE_RELIC_ITEM_OK_KHAM, item->ID, item->typeObject, item->numPotion);
            return;
        case CMD_PERFECT:
        case CMD_AWAKEN:
            if (requireItem(0, T::nullItem) && requireItem(1, T::nullDaTrieu))
                sendRebuild(index == CMD_PERFECT ? R::RE_ITEM_OK_HOAN_MY : R::RE_ITEM_OK_KICH_AN);
            return;
        case CMD_CRAFT:
            if (requireItem(0, T::nullItem)) sendRebuild(R::RE_CHE_TAC_CONG_DAP);
            return;
        case CMD_SUPER_STONE:
            if (requireItem(0, T::nullDaSieuCap) && requireItem(1, T::nullDaSieuCap))
                sendRebuild(R::RE_DA_SIEU_CAP_DAP);
            return;
        case CMD_COMBINE:
            if (!requireItem(0, T::nullDaSieuCap)) return;
            if (other) other->isRemove = true;  // hides what was made last
            return sendRebuild(R::RE_GHEP_DO_OK);
        case CMD_JOURNEY_SET:
            if (!requireItem(0, T::nullItem)) return;
            service.Hanh_Trinh(R::ACTION_KHAM_DA, item->ID);
            return playGreenBurst(middleOf(0));
        case CMD_JOURNEY_TAKE:
            if (item) service.Hanh_Trinh(R::ACTION_TACH_DA, item->ID);
    }
}

void SplitScreen::punchSocket() {
    const auto item = slot(0);
    const int16_t charmOrHammer = potionBua ? potionBua->ID : int16_t(-1);
    if (typeRebuild != RE_DUT)
        return GlobalService::gI()->rebuild_Item_DIAL(typeRebuild, R::RE_ITEM_OK_DUC_LO, item->ID, item->typeObject, 1,
                                                      charmOrHammer);
    sendRebuild(charmOrHammer == CHARM_VIP ? R::RE_ITEM_OK_DUC_BANG_BUA_VIP
                : charmOrHammer == CHARM   ? R::RE_ITEM_OK_DUC_BANG_BUA_THUONG
                                           : R::RE_ITEM_OK_DUC_LO,
                item, 1);
}

void SplitScreen::getMenu() {
    const auto entries = make<mVector<iCommand>>();
    const auto offer = [&](const std::string& caption, int8_t step, int8_t kind) {
        if (typeRebuild != kind) entries->addElement(command(caption, CMD_OTHER_WORKSHOP, step));
    };
    if (!C::isTouch) entries->addElement(cmdClose);
    offer(T::tabkhamda, R::UPGRADE_STEP_OPEN_KHAM, RE_KHAM);
    offer(T::tabupgradeDa, R::UPGRADE_STEP_OPEN_GHEP_DA, RE_NANGCAPDA);
    offer(T::tabdutlo, R::UPGRADE_STEP_OPEN_DUT, RE_DUT);
    offer(T::tablayda, R::UPGRADE_STEP_OPEN_TACH_DA, RE_LAY);
    offer(T::shopDa, R::UPGRADE_STEP_OPEN_SHOP_DA, RE_TRADE);  // always offered: typeRebuild is never RE_TRADE here
    C::menu->startAt(entries, Menu::CENTRED, T::menu);
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void SplitScreen::paintBackGr(mGraphics& g) {
    ScreenUpgrade::paintBackGr(g);
    if (typeRebuild == RE_HANH_TRINH) paintJourney(g);
}

void SplitScreen::paintJourney(mGraphics& g) {
    const int middle = middleOf(0).x, top = posUp[0].y;
    if (const auto map = idMinimap >= 0 ? ObjectData::getImageOther(idMinimap, 0) : nullptr)
        g.drawImage(map->img, middle, top - wItem / 6, anchorFoot);
    (vecDaKhamHanhTrinh->size() > 0 ? mFont::sans_7b_red : mFont::sans_7b_black)
        ->drawString(g, nameMinimap, middle, yInven, mFont::CENTER);
    if (!slot(0)) return;
    const auto lines = mFont::sans_7_black->splitFontArray(slot(0)->info, std::min(120, 2 * (x + w - middle) - 8));
    for (size_t i = 0; i < std::min<size_t>(lines.size(), 2); i++)
        mFont::sans_7_black->drawString(g, lines[i], middle,
                                        top + 5 * wItem / 4 + (lines.size() > 1 ? int(i) * 10 - 5 : 0), mFont::CENTER);
}

void SplitScreen::paintTiLe(mGraphics& g) {
    const auto item = slot(0), other = slot(1);
    if (typeRebuild == RE_NANGCAPDA && item) {
        const int strength = (item->ID - (item->ID >= firstTideStone ? firstTideStone : firstStone)) % strengths + 1;
        if (strength >= 0 && strength < mTileGhepDa.size())
            paintRate(g, T::tile + std::to_string(mTileGhepDa[strength]) + "%");
    } else if (item && (typeRebuild == RE_RELIC_CHEST || (typeRebuild == RE_DA_SIEU_CAP && other))) {
        paintRate(g, T::tile + std::to_string(tile) + "%");
    } else if (other && (typeRebuild == RE_HOAN_MY || typeRebuild == RE_KICH_AN)) {
        paintRate(g, T::tile + (other->ID == lastTideStone ? "25%" : "< 5%"));
        if (other->ID >= firstTideStone && other->ID <= lastTideStone)
            paintRate(g, T::truCheTac + T::mTiLeKichAn[other->ID - firstTideStone], 1);
    } else if (typeRebuild == RE_CHUYEN_HOA && Step == STEP_REST) {
        if (!imgJoin) imgJoin = mImage::createImage("/interface/muiten.png");
        // Paints the tip of the arrow, as much of it as fits between the slots.
        const int room = std::min(33, posUp[1].x - posUp[0].x - wItem - 4);
        g.drawRegion(imgJoin, 53 - room, 0, room, 14, G::TRANS_NONE, float((middleOf(0).x + middleOf(1).x) / 2),
                     float(middleOf(0).y), anchorCentre);
    }
}

void SplitScreen::paintRectPlus(mGraphics& g) {
    const bool isDial = typeRebuild == RE_DUC_LO_DIAL;
    if (!isDial && !isPaintrectPlus) return;
    const int top = posUp[0].y - (isDial ? 2 * wItem - 5 : wItem + 3);
    paintRect(g, posUp[0].x, top, wItem, wItem, BOR_WHITE, 3);
    if (potionBua) potionBua->paintAllItem_Num1(g, middleOf(0).x, top + wItem / 2, wItem, 0, potionBua->colorName, 1);
}

void SplitScreen::paintIconUpgrade(mGraphics& g, int px, int py, const Ref<MainItem>& item) {
    if (slot(0) && slot(0)->ID == item->ID && slot(0)->typeObject == item->typeObject)
        g.drawImage(imgcheck, px, py - wItem / 2 + 2, anchorBottomLeft);
}
