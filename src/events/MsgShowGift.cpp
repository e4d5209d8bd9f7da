/*
 * Runs the gift dialog in three forms: a panel with a list or grid of gifts, a chest that shakes
 * and opens before its panel appears, and texts that rise over a hero's head without a panel. A
 * setinfoShow method stores the gifts and the `type`, on which update() and paint() then branch.
 * For the panel, layOut() fixes the sizes and the scrolling list, and both ticking and painting
 * rely on them. indexShowItemBox links the two: updateReveal() raises it, and the methods that
 * paint the gifts stop at it.
 */
#include "events/MsgShowGift.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "effects/Effect_End.h"
#include "effects/MainEffect.h"
#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/TabInventory.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Item_Drop.h"
#include "world/MainObject.h"
#include "world/Player.h"

using namespace events;
using C = GameCanvas;

namespace {

constexpr int columns = 3;
// How the chest shakes, tick by tick. A: it leans to the right, B: it leans to the left, Z: it stands straight.
constexpr std::string_view mShowRuongVip = "AAZZBBAAZZBBAAZZBBAZBAZBAZBAZBZBAZBAZB";
// One letter lasts one tick, so the string's length of 38 is also the length of the shaking.
// paintChest() uses the tick as an index into the string.
constexpr int ticksOfShaking = int(mShowRuongVip.size());

// Returns `ticks`, or fewer if the player has chosen faster animations, but at least 1.
int spedUpTicks(int ticks) { return std::max(1, int(ticks / (1 + C::percent / 100.0))); }

// The player can let many boxes open one after the other.
bool willMoreBoxesOpen() { return TabInventory::numPotionTemp > 0; }

// Items show their name alone; other gifts put the number first, so 5 of "Ruby" reads "5 Ruby".
// layOut() measures this same text to choose the dialog's width.
std::string rowText(const Item_Drop& row) {
    return row.typeObject == MainObject::CAT_ITEM ? row.name : std::to_string(row.num) + " " + row.name;
}

void paintIcon(mGraphics& g, Item_Drop& row, int x, int y) {
    if (row.typeObject == MainObject::CAT_XP)
        g.drawImage(AvMain::imgXp, x, y, anchorCentre);
    else if (row.IdIcon >= 0)
        row.paintXY(g, x, y);
}

// Paints a gift's icon, whose middle is (x, y), and its text beside it.
void paintRow(mGraphics& g, Item_Drop& row, int x, int y, int yText) {
    paintIcon(g, row, x, y);
    if (row.typeObject == MainObject::CAT_XP)
        AvMain::setTextColor(row.colorName)
            ->drawString(g, " " + std::to_string(row.num) + row.name, x + 14, yText, mFont::LEFT);
    else
        AvMain::Font3dColor(g, rowText(row), x + 15, yText, mFont::LEFT, row.colorName);
}

// The pictures of the dialog that shows what a wheel has given.
enum { TITLE_END, ROW_ENDS, ROW_ENDS_DARK, PRIZE_SQUARES, ROW_NUMBERS };
const Ref<mImage>& wheelDialogPicture(int n) {
    auto& set = AvMain::mImgDialogVongQuay;
    // The pictures are loaded on first use and kept in AvMain. The enum's order is the number in
    // the file name, so a new entry needs a matching file and a larger set.
    if (set.empty()) {
        set = AvMain::Pictures(5);
        for (int i = 0; i < set.size(); i++)
            set[i] = mImage::createImage("/interface/diavongquay" + std::to_string(i) + ".png");
    }
    return set[n];
}

// Paints the two ends of a ribbon whose straight part reaches `half` pixels to each side.
void paintEnds(mGraphics& g, const Ref<mImage>& end, int xMiddle, int y, int half) {
    // The end piece is 16 pixels wide but starts 15 pixels outside the straight part, so the two
    // overlap by one pixel and no gap shows. With `half` = 60 the left end covers -75 to -60 from
    // the middle, and the right one starts at +59.
    g.drawRegion(end, 0, 0, 16, 16, mGraphics::TRANS_NONE, xMiddle - half - 15, y, 0);
    g.drawRegion(end, 0, 0, 16, 16, mGraphics::TRANS_MIRROR, xMiddle + half - 1, y, 0);
}

}  // namespace

void MsgShowGift::setGifts(int8_t kind, const std::string& name, const Gifts& mitem, int16_t IdChest) {
    type = kind;
    nameDialog = name;
    mItemgift = mitem;
    idChest = IdChest;
    // Drops the picture of an earlier chest, so that the next one is fetched by its own idChest.
    fraRuongVip = nullptr;
}

void MsgShowGift::setinfoShow_Gift(int8_t kind, const std::string& name, const std::string& info, const Gifts& mitem,
                                   int16_t IdChest) {
    setGifts(kind, name, mitem, IdChest);
    wItem = 22;
    vecEffUni->removeAllElements();
    timeShowEff = 0;
    fontDia = mFont::sans_7_black;
    beginDia();
    cmdList = commandList({});
    if (type == GIFT_QUEST || type == GIFT_CHEST_WANTED) {
        strphanthuong = T::phanthuong;
        // These gifts are visible at once. The box types below start at 0 and let updateReveal()
        // count up, except OPEN_BOX_VIP, whose chest has already provided the suspense.
        indexShowItemBox = mItemgift.size();
    } else if (type == OPEN_BOX || type == OPEN_BOX_WANTED || type >= OPEN_BOX_WANTED_GO) {
        wItem = 26;
        strphanthuong = T::nhanduoc;
        indexShowItemBox = type == OPEN_BOX_VIP ? mItemgift.size() : 0;
    }
    // The six chests, from the wooden to the legendary one, have banners of different colours.
    if (isOneOfSixChests()) typeBanner = int8_t(type - OPEN_BOX_WANTED_GO);
    if (type == OPEN_BOX_VIP) {
        fetchChest();
        vecEffUni->addElement(GameScreen::createEffectEndTime(Effect_End::END_LINE_IN_BIG, 1, MotherCanvas::hw,
                                                              MotherCanvas::hh, 2300, 0, nullptr));
    }
    // checkRuongInInventory() returns false when there is no box, which is what makes box->ID
    // valid here. `box` must therefore be set before this method is called, or the button for the
    // next box does not appear.
    if (type == OPEN_BOX && checkRuongInInventory())
        cmdList->addElement(make<iCommand>(T::openNext, CMD_OPEN_NEXT, box->ID, self(this)));
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE_GIFT, self(this));
    cmdList->addElement(cmdClose);
    // The command list must be complete by now, because layOut() ends by placing the buttons. The
    // position of the stop button comes after it, since it is taken from xDia, yDia and wDia.
    layOut(info);
    xCloseQuickOpen = xDia + wDia - 13;
    yCloseQuickOpen = std::max(yDia, 0) + 13;
}

void MsgShowGift::layOut(const std::string& info) {
    const int rows = mItemgift.size();
    wDia = 160;
    // The widest gift text decides the width, with 60 pixels for icon and margins: a text of 130
    // pixels gives 190. The result is never below 160 unless the screen itself is narrower.
    for (const auto& row : mItemgift) wDia = std::max(wDia, mFont::sans_7b_black->getWidth(rowText(*row)) + 60);
    wDia = std::min(wDia, MotherCanvas::w);
    if (type == OPEN_BOX_QUAY_SO) {
        wItem = 44;
        wDia = 190;
    }
    if (!info.empty()) strinfo = fontDia->splitFontArray(info, wDia - 20);

    hDia = hPlus + strinfo.size() * C::hText + iCommand::hButtonCmdNor + wItem + C::hCommand;
    if (rows > 0 && type == GIFT_CHEST_WANTED) {
        hDia += rowHeight() * rows;
        // The last gift's icon number chooses the banner. The inner cast to int8_t wraps large
        // numbers: 245 becomes -11, and -11 + 12 gives banner 1.
        typeBanner = int8_t(int8_t(mItemgift[rows - 1]->IdIcon) + 12);
    } else if (rows > 0 && type == OPEN_BOX_QUAY_SO) {
        // Replaces the height computed above. Seven prizes fill three rows, so the height is 4 *
        // 44 = 176 pixels plus the button.
        hDia = iCommand::hButtonCmdNor + wItem * (numRows() + 1);
    } else {
        hDia += wItem * rows;
    }
    // Keeps the index within the frames that the border picture has. A value of -1 passes through
    // unchanged and still means a plain band.
    if (!C::lowGraphic && fraBorderWanted) typeBanner = int8_t(std::min<int>(typeBanner, fraBorderWanted->nFrame - 1));

    // Rows for which the screen has no room can be scrolled to.
    const int hRows = rowHeight() * numRows();
    // On a screen 240 high, a dialog of 300 exceeds the limit of 220 by 80, so 80 pixels of rows
    // are hidden and become the scroll range. The upper bound keeps at least one row visible, and
    // the inner max() keeps it from falling below 0 when there are no gifts, as std::clamp
    // requires.
    const int hHidden = std::clamp(hDia - (MotherCanvas::h - 20), 0, std::max(hRows - rowHeight(), 0));
    hDia -= hHidden;

    wShowPaper = 5;
    maxWShow = wDia;
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - hDia / 2 - 5;
    // The caption takes part of the space above a normal list, hence the extra half row and 5
    // pixels. The wheel's grid has no caption and starts right away.
    const int top =
        yDia + C::hCommand + 10 + strinfo.size() * C::hText + (type == OPEN_BOX_QUAY_SO ? 0 : wItem / 2 + 5);
    list = make<ListNew>(xDia, top, wDia, hRows - hHidden, 0, 0, hHidden, true);
    bar = make<Scroll>();
    // The scroll bar is dark on the paper and light on the dark panel.
    const bool hasPanel = type != OPEN_BOX_QUAY_SO && type != GIFT_CHEST_WANTED;
    bar->setInfo(xDia + wDia - (hasPanel ? 17 : 13), top + 3, list->maxH - 6, hasPanel ? 0xEAC18B : 0x866C4E);
    placeButtons();
}

// Layout, scrolling and painting take the height from here, so they stay in step when it changes.
int MsgShowGift::rowHeight() const { return type == GIFT_CHEST_WANTED ? 50 : wItem; }

int MsgShowGift::numRows() const {
    // Rounds up, so that a last row that is not full still gets its space: 7 prizes make (7 + 2) /
    // 3 = 3 rows.
    return type == OPEN_BOX_QUAY_SO ? (mItemgift.size() + columns - 1) / columns : mItemgift.size();
}

// A text that is longer than the screen must not push the buttons out of reach.
void MsgShowGift::placeButtons() { setPosCmdNew(std::min(-2, MotherCanvas::h - yDia - hDia + 6), false); }

// Returns the x of a prize's middle. Prizes that are too few to fill the first row are centred.
int MsgShowGift::xPrize(int k) const {
    // With wItem = 44, three or more prizes give columns at -44, 0 and +44 from the middle, while
    // two prizes stand at -22 and +22. Later rows keep the columns of the first, even if they are
    // not full.
    return xDia + wDia / 2 + wItem * (k % columns) - wItem * (std::min(mItemgift.size(), columns) - 1) / 2;
}

void MsgShowGift::setinfoShow_Gift_OnHead(int8_t kind, const std::string& name, const std::string& info,
                                          const Gifts& mitem, int16_t IdChest, const Ref<MainObject>& obj) {
    // `kind` has to be OPEN_BOX_ON_HEAD, because update() and paint() recognise this form by the
    // type, and no list or buttons are made here. Use a new object for each batch: countClose and
    // timeClose are not set here and have to start at 0.
    setGifts(kind, name, mitem, IdChest);
    speed = mItemgift.size() > 4 ? 4 : 3;
    objPaint = obj;
    constexpr bool opensTab = false;
    C::chatTabScr->addNewChat(T::tabSieuBoss, "", "-- " + info + " --", ChatDetail::TYPE_SERVER, opensTab, COLOR_WHITE);
    for (int i = 0; i < mItemgift.size(); i++) {
        C::chatTabScr->addNewChat(T::tabSieuBoss, "", rowText(*mItemgift[i]), ChatDetail::TYPE_SERVER, opensTab,
                                  COLOR_YELLOW);
        // Negative heights are a queue below the starting point. At 3 pixels a tick, gift 1 starts
        // at -24 and comes into view after 8 ticks, gift 2 after 16. The value is written into the
        // gift itself.
        mItemgift[i]->y = -24 * i;
    }
}

// Call this after setinfoShow_Gift(), which creates cmdList and the sizes that placeButtons()
// needs. backCMD is cleared first because it still refers to the removed close button.
void MsgShowGift::setCmdList(const Ref<mVector<iCommand>>& vecCmd) {
    cmdList->removeAllElements();
    backCMD = nullptr;
    setCommands(vecCmd, false /* no close button */);
    placeButtons();
}

bool MsgShowGift::checkRuongInInventory() {
    // Looks up the stack of the same kind and ID in the bag. A stack of one does not count as
    // another box; a missing box or stack gives false.
    const auto held = box ? MainItem::getItemVec(box->typeObject, box->ID, Player::vecInventory) : Ref<MainItem>();
    return held && held->numPotion > 1;
}

// -- Tick ------------------------------------------------------------------------------------------------------------

void MsgShowGift::update() {
    updateEffects(vecEffUni);
    // This must stay ahead of the code below, which uses `list` and `bar`: the form over the head
    // never creates them.
    if (type == OPEN_BOX_ON_HEAD) return updateOnHead();
    if (isClose) return updateClose();
    updateOpen();
    if (C::isTouchNoOrPC()) updatekey();
    updatePointer();
    if (list->cmxLim > 0) {
        list->moveCamera();
        bar->setYScrool(list->cmx, list->cmxLim);
    }
    if (type == OPEN_BOX || type == OPEN_BOX_WANTED || isOneOfSixChests() || type == OPEN_BOX_QUAY_SO) updateReveal();
    if (type == OPEN_BOX_VIP) updateChest();
}

// Shows one gift after the other, each after a burst in its place.
void MsgShowGift::updateReveal() {
    const int k = indexShowItemBox;
    if (k >= mItemgift.size()) return;
    const bool isGrid = type == OPEN_BOX_QUAY_SO;
    // Aims the list so that the row of gift k ends at the lower edge: with rows of 26 and a
    // visible height of 130, k = 6 gives 26 * 7 - 130 = 52. While the player drags the list, it is
    // left alone.
    if (!list->pointerIsDowning) list->setToX(rowHeight() * ((isGrid ? k / columns : k) + 1) - list->maxH);
    // At normal speed each gift takes 10 ticks. The burst and its sound start in phase 2, and the
    // gift becomes visible 8 ticks later in phase 0, so the first one shows on tick 10 and the
    // second on tick 20.
    const int phase = ++timeShowEff % spedUpTicks(10);
    if (phase == 0) indexShowItemBox++;
    if (phase != 2) return;
    mSound::playSound(isGrid ? Sound_Key::SOUND_EFF_ITEM_XUAT_HIEN : Sound_Key::SOUND_EFF_MO_QUA);
    const int x = isGrid ? xPrize(k) : xDia + 30;
    // In the grid, 6 is the 10 pixels above the first row less the 4 by which a prize's square is
    // raised. In the list, yShowEff comes from the last paintItemNormal(), before scrolling is
    // taken into account.
    const int y = isGrid ? yDia + C::hCommand + wItem / 2 + wItem * (k / columns) + 6 : yShowEff + wItem * k;
    // Subtracts the scroll target cmtoX and not the current cmx, so the burst lies where the row
    // will come to rest.
    vecEffUni->addElement(GameScreen::CreateEffectEnd(Effect_End::END_OPEN_BOX, 0, x, y - list->cmtoX, 0, nullptr));
}

void MsgShowGift::fetchChest() {
    if (const auto picture = eventPicture(idChest)) fraRuongVip = make<FrameImage>(picture, 2);
}

void MsgShowGift::updateChest() {
    if (indexShow == SHOW_GIFT) return;
    timeShowEff++;
    // timeShowEff was set back to 0 when the chest opened, so the open chest stands for 3 ticks
    // before the list takes over.
    if (indexShow == SHOW_OPEN_RUONG) {
        if (timeShowEff >= 3) indexShow = SHOW_GIFT;
        return;
    }
    if (timeShowEff % 10 == 0) mSound::playSound(Sound_Key::SOUND_EFF_CUONG_HOA);
    if (timeShowEff >= spedUpTicks(ticksOfShaking)) {
        timeShowEff = 0;
        indexShow = SHOW_OPEN_RUONG;
        mSound::playSound(Sound_Key::SOUND_EFF_OPEN_CHEST);
    }
    // Tries again every fifth tick for as long as eventPicture() has given nothing. The animation
    // runs on meanwhile, and paintChest() leaves out the chest.
    if (timeShowEff % 5 == 0 && !fraRuongVip) fetchChest();
}

void MsgShowGift::updateOnHead() {
    timeClose++;
    bool haveAllAppeared = true;
    for (const auto& row : mItemgift) {
        row->y += speed;
        if (row->y < 0) haveAllAppeared = false;
    }
    // The count starts in the tick in which the last gift reaches 0. At 3 pixels a tick that gift
    // is at 117 when the count reaches 40, just short of the 120 at which paintOnHead() stops
    // drawing it. The limit of 200 ticks ends very long lists early.
    if (haveAllAppeared) countClose++;
    if (mItemgift.empty() || countClose >= 40 || timeClose >= 200) C::showDialog = nullptr;
}

void MsgShowGift::updatekey() {
    // Comes before the returns below, so that the series of boxes can also be stopped while the
    // chest is still shaking.
    if (willMoreBoxesOpen() && (C::UseKey(C::NEW_RIGHT) || C::UseKey(C::OLD_RIGHT))) TabInventory::numPotionTemp = 0;
    if (type == OPEN_BOX_ON_HEAD) return;
    if (isChestShown()) return updatekeyPC();
    if (const int step = arrows::upDown()) list->setToX(list->cmtoX + step * rowHeight());
    passKeysToButtons(cmdList, idCommand);
    updatekeyPC();
}

void MsgShowGift::updatePointer() {
    if (willMoreBoxesOpen() && C::isPointSelect(xCloseQuickOpen - 10, yCloseQuickOpen - 10, 25, 25)) {
        TabInventory::numPotionTemp = 0;
        // Uses up the tap, so that a button or the list under the same spot does not react to it
        // as well.
        C::isPointerSelect = false;
    }
    if (type == OPEN_BOX_ON_HEAD || isChestShown()) return;
    if (list->cmxLim > 0) list->update_Pos_UP_DOWN();
    passTapToButtons(cmdList);
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void MsgShowGift::paint(mGraphics& g) {
    if (type == OPEN_BOX_ON_HEAD) return paintOnHead(g);
    C::resetTrans(g);
    if (isChestShown()) {
        paintChest(g);
        return paintStopButton(g);
    }
    paintFrameAround(g);
    paintBanner(g);
    FontBorderColor(g, nameDialog, xDia + wDia / 2, yDia + 15, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    int y = yDia + C::hCommand + 10;
    for (int i = 0; i < strinfo.size(); i++, y += C::hText) {
        if (type == GIFT_QUEST && i == 0)
            mFont::sans_7b_black->drawString(g, strinfo[i], xDia + wDia / 2, y, mFont::CENTER);
        else
            fontDia->drawString(g, strinfo[i], xDia + 15, y, mFont::LEFT);
    }
    if (!mItemgift.empty()) {
        if (type == OPEN_BOX_QUAY_SO)
            paintItemQuaySo(g, y);
        else
            paintItemNormal(g, y);
    }
    // Ends the list's shift before the bar and the effects are drawn. The effects hold screen
    // positions from which updateReveal() has already taken the scrolling, so they would otherwise
    // be shifted twice.
    C::resetTrans(g);
    if (list->cmxLim > 0 && wShowPaper >= maxWShow) bar->paint(g);
    for (int i = 0; i < vecEffUni->size(); i++) {
        const auto& eff = vecEffUni->elementAt(i);
        // Effects of level -1 belong behind the chest and are painted by paintChest().
        if (eff->levelPaint == -1) continue;
        eff->paint(g);
        eff->paint(g, 0, 0);  // draws the few effects that paint(g) does not draw
    }
    paintButtons(g, cmdList);
    paintStopButton(g);
}

void MsgShowGift::paintStopButton(mGraphics& g) {
    if (!willMoreBoxesOpen()) return;
    if (C::isTouch) return paintFrame(g, MainTab::fraCloseTab, 0, xCloseQuickOpen, yCloseQuickOpen, 0, anchorCentre);
    constexpr int noCommand = 0;  // the soft key is only drawn here; updatekey() reads the key
    const auto softKey = setPosCMD(make<iCommand>(T::cancel, noCommand), POS_RIGHT);
    softKey->paint(g, softKey->xCmd, softKey->yCmd);
}

void MsgShowGift::clipToList(mGraphics& g) {
    if (list->cmxLim == 0) return;
    // The clip is set before the shift, so it stays fixed on the screen while the rows move
    // through it.
    g.clipRect(list->x, list->y + 1, list->maxW, list->maxH - 1);
    g.translate(0, -list->cmx);
}

void MsgShowGift::paintChest(mGraphics& g) {
    for (int i = 0; i < vecEffUni->size(); i++)
        if (const auto& eff = vecEffUni->elementAt(i); eff->levelPaint == -1) eff->paint(g, 0, 0);
    if (!fraRuongVip) return;
    int x = MotherCanvas::hw, y = MotherCanvas::hh;
    if (indexShow == SHOW_OPEN_RUONG) return fraRuongVip->drawFrame(1, x, y, 0, anchorCentre, g);
    // Protects the index into mShowRuongVip below.
    if (timeShowEff >= ticksOfShaking) return;
    if (timeShowEff >= 10) {
        x += CRes::random_Am_0(timeShowEff >= 24 ? 3 : 2);
        y += CRes::random_Am_0(2);
    }
    const int w = fraRuongVip->frameWidth, h = fraRuongVip->frameHeight;
    const char step = mShowRuongVip[size_t(timeShowEff)];
    const int tilt = step == 'A' ? 1 : step == 'B' ? -1 : 0;
    // Draws the chest as three upright strips and moves the outer ones in opposite directions. For
    // 'A' the left strip goes up one pixel and the right one down; the middle strip stays, and the
    // opening effect is painted over it before the right strip.
    for (int i = 0; i < 3; i++) {
        g.drawRegion(fraRuongVip->imgFrame, i * w / 3, 0, w / 3, h, 0, x + i * (w / 3) - w / 2,
                     y + tilt * (i - 1) - h / 2, 0);
        if (i == 1 && fraEffOpen) fraEffOpen->drawFrame(mod(timeShowEff, fraEffOpen->nFrame), x, y, 0, anchorCentre, g);
    }
}

void MsgShowGift::paintFrameAround(mGraphics& g) {
    // Two widths are in play: the panels of the wanted and VIP types have their full width at
    // once, while the paper is painted as wide as it has unrolled so far.
    const int x = MotherCanvas::hw - maxWShow / 2, xPaper = MotherCanvas::hw - wShowPaper / 2;
    if (type == OPEN_BOX_WANTED || type == GIFT_CHEST_WANTED || isOneOfSixChests()) {
        paintThongThao(g, x, yDia, maxWShow, hDia);
    } else if (type == OPEN_BOX_VIP) {
        paintRuongVip(g, x - 4, yDia - 4, maxWShow + 8, hDia + 8);
    } else {
        paintPaper(g, xPaper, yDia, wShowPaper, hDia, maxWShow, PAPER_NORMAL);
        C::resetTrans(g);
        // While the paper unrolls, nothing is painted beyond its edges.
        g.setClip(xPaper, 0, wShowPaper, MotherCanvas::h);
    }
}

void MsgShowGift::paintBanner(mGraphics& g) {
    const int x = xDia, y = yDia, c = xDia + wDia / 2;
    if (type == OPEN_BOX_QUAY_SO) {
        g.fill(0x9F794F, c - 60, y + 13, 120, 16);
        g.fill(0xBC9365, c - 60, y + 14, 120, 14);
        paintEnds(g, wheelDialogPicture(TITLE_END), c, y + 13, 60);
    } else if (type == OPEN_BOX_VIP) {
        g.fill(0xECA84A, c - 45, y + 13, 90, 16);
        g.fill(0xFFE7B3, c - 45, y + 14, 90, 14);
        g.fill(0xFFF8DE, c - 45, y + 17, 90, 8);
        // Also guards colorBorder, which has six entries: -1 or a value of 6 and above falls back
        // to the plain band.
        paintEnds(g, imgBannerRuong, c, y + 13, 45);
    } else if (typeBanner < 0 || typeBanner >= int(std::size(colorBorder)) || C::lowGraphic) {
        g.setColor(LOR_NEN_TIEU_DE);
        g.fillRoundRect(x + 10, y + 12, wDia - 20, 16, 4, 4);
    } else {
        // Three nested bars form the border, each one pixel further in on every side: heights 20,
        // 18 and 16, from the outer colour to the inner.
        for (int i = 0; i < 3; i++)
            g.fill(colorBorder[typeBanner][i], x + 16 + i, y + 11 + i, wDia - 30 - 2 * i, 20 - 2 * i);
        paintFrame(g, fraBorderWanted, typeBanner, x + 15, y + 21, mGraphics::TRANS_NONE, anchorCentre);
        paintFrame(g, fraBorderWanted, typeBanner, x + wDia - 13, y + 21, mGraphics::TRANS_MIRROR, anchorCentre);
    }
}

void MsgShowGift::paintItemNormal(mGraphics& g, int y) {
    const bool isIconsOnly = type == GIFT_CHEST_WANTED;
    fontDia->drawString(g, strphanthuong, xDia + 15, y, mFont::LEFT);
    if (!isIconsOnly) paintRect(g, xDia + 10, list->y, wDia - 20, list->maxH, BOR_NO, 4);
    clipToList(g);
    y += wItem;
    // Remembered for updateReveal(), which places its bursts by it. The list must therefore have
    // been painted once before the first burst in phase 2.
    yShowEff = y;
    for (int i = 0; i < std::min(indexShowItemBox, mItemgift.size()); i++) {
        auto& row = *mItemgift[i];
        if (isIconsOnly)
            paintIcon(g, row, xDia + wDia / 2, y + 16);
        else
            paintRow(g, row, xDia + 28, y + wItem / 4 + (row.typeObject == MainObject::CAT_XP ? 1 : 0), y);
        y += rowHeight();
    }
}

void MsgShowGift::paintItemQuaySo(mGraphics& g, int y) {
    const int c = xDia + wDia / 2;
    clipToList(g);
    for (int i = 0; i < mItemgift.size() / columns; i++) {
        const int top = y + wItem * i;
        // Even rows take the light ends and colour 2, odd rows the dark ends and colour 3.
        const auto& ends = wheelDialogPicture(ROW_ENDS + i % 2);
        g.fill(colorBorderVongQuay[2 + i % 2], c - 50, top, 100, 36);
        g.drawRegion(ends, 0, 0, 36, 36, 0, c - 80, top, 0);
        g.drawRegion(ends, 0, 36, 36, 36, 0, c + 44, top, 0);
        g.drawRegion(wheelDialogPicture(ROW_NUMBERS), 0, 17 * i, 13, 17, 0, c - 70, top + wItem / 2 - 5, anchorCentre);
    }
    for (int j = 0; j < mItemgift.size(); j++) {
        const int cx = xPrize(j), cy = y + wItem / 2 + wItem * (j / columns);
        g.drawRegion(wheelDialogPicture(PRIZE_SQUARES), 0, 30 * (j / columns % 2), 30, 30, 0, cx, cy - 4, anchorCentre);
        auto& prize = *mItemgift[j];
        // The square above is painted for every prize from the start; the icon and number wait
        // until the prize is revealed. A prize without an icon leaves its square empty.
        if (j >= indexShowItemBox || prize.IdIcon < 0) continue;
        paintIcon(g, prize, cx, cy - 7);
        FontBorderColor(g, std::to_string(prize.num), cx - 1, cy - 1, mFont::LEFT, prize.colorName, COLOR_BLACK);
    }
}

void MsgShowGift::paintOnHead(mGraphics& g) {
    // `y` is a height above the head, so it is subtracted: at 30 the icon is 82 pixels above
    // objPaint->y and the text 86. Gifts still in the queue have a negative height and are
    // skipped.
    for (const auto& row : mItemgift)
        if (row->y >= 0 && row->y < 120)
            paintRow(g, *row, objPaint->x, objPaint->y - row->y - 52, objPaint->y - row->y - 56);
}
