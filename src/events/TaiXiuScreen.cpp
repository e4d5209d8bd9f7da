/*
 * Runs one round at the dice table, from betting to the shown result. Buttons lead through menus
 * or an input dialog to bet(), which only sends the stake; the sums on display change through
 * SetDatCuoc() and SetUpdateTaiXiu(). Meanwhile update() counts down, asks for the result once the
 * time is up and regularly asks for new totals. SetXucXac() stores the result and can start the
 * roll, which UpdateStepQuaySo() takes from fast to slow to the outcome before it asks for the
 * table to be opened again.
 */
#include "events/TaiXiuScreen.h"

#include <cstdlib>
#include <iterator>

#include "effects/Effect_End.h"
#include "events/EventKit.h"
#include "events/LuckyScreen.h"
#include "events/TaiXiuScreenCommands.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Sound_Key.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"

using namespace betting;
using namespace events;
using C = GameCanvas;

namespace {

// The position in this array is added to the first command of a side, so at most ten stakes fit
// before the commands for big (from 31) run into those for small (from 41).
constexpr int millions[] = {1, 2, 3, 4, 5, 10, 20};   // the stakes that the button "All in" offers
constexpr int leastStake = 1000, mostStake = 500000;  // for a stake that the player types

// Every value except SMALL gives the name of big, so callers must deal with NONE themselves.
const std::string& nameOf(int8_t side) { return side == TaiXiuScreen::SMALL ? T::xiu : T::tai; }

void ask(int8_t what) { GlobalService::gI()->TaiXiu(ReadMessenge::EVENT_TYPE_TAI_XIU, what); }

void bet(int amount, int8_t side, bool isAllIn) {
    GlobalService::gI()->TaiXiu(ReadMessenge::EVENT_TYPE_TAI_XIU, ReadMessenge::EVENT_ACTION_TAI_XIU_DAT_CUOC, amount,
                                side, isAllIn);
}

}  // namespace

void TaiXiuScreen::create(const std::string& name, int tongTai, int tongXiu, int stake, int8_t side, int16_t time) {
    LuckyScreen::create();
    nameList = name;
    SetDatCuoc(tongTai, tongXiu, stake, side);
    countDown = time;
    fraTaiXiu = make<FrameImage>(mImage::createImage("/interface/taixiu.png"), 4);
    fraXucXac = make<FrameImage>(mImage::createImage("/interface/xucxac.png"), 6);
    cmdDatCuoc = make<iCommand>(T::datCuoc, CMD_OFFER_SIDES_FOR_BET, self(this));
    cmdTatTay = make<iCommand>(T::tatTay, CMD_OFFER_SIDES_FOR_ALL_IN, self(this));
    cmdDatCuoc->setPos(x + w / 4, y + 190, nullptr, T::datCuoc);
    cmdTatTay->setPos(x + w / 4 * 3, y + 190, nullptr, T::tatTay);
    // The order matters: updatekey() chooses the first button with left and the second with right.
    setButtons({cmdDatCuoc, cmdTatTay});
    if (C::isTouch) placeCross(cmdClose, x + w / 2 + 60, y + 18);
    moveOffMoneyDisplay(cmdClose);
    // Both clocks start together, so the countdown first moves after one second and the totals are
    // first asked for after five.
    timeBegin = timeUpdate = mSystem::currentTimeMillis();
    shakeDice();
}

void TaiXiuScreen::SetXucXac(int8_t result, int8_t first, int8_t second, int8_t third, bool isEff) {
    kq = result;
    x1 = first;
    x2 = second;
    x3 = third;
    // The frames of the dice count from 0, so a six is frame 5. The roll overwrites these faces,
    // which is why x1 to x3 keep the result separately.
    index1 = x1 - 1;
    index2 = x2 - 1;
    index3 = x3 - 1;
    isEffKq = isEff;
    // Without the roll the current step stays as it is, and only the stored result and the faces
    // change.
    if (isEff) beginStep(STEP_FAST);
}

void TaiXiuScreen::SetDatCuoc(int tongTai, int tongXiu, int stake, int8_t side) {
    SetUpdateTaiXiu(tongTai, tongXiu);
    daCuoc = stake;
    cua = side;
}

void TaiXiuScreen::SetUpdateTaiXiu(int tongTai, int tongXiu) {
    tongTienTai = tongTai;
    tongTienXiu = tongXiu;
}

// -- Betting ---------------------------------------------------------------------------------------------------------

void TaiXiuScreen::commandPointer(int index, int) {
    switch (index) {
        case CMD_CLOSE:
            return goBack(*this);
        case CMD_OFFER_SIDES_FOR_BET:
            return offerSides(T::datCuoc, CMD_ASK_STAKE_ON_BIG, CMD_ASK_STAKE_ON_SMALL);
        case CMD_OFFER_SIDES_FOR_ALL_IN:
            return offerSides(T::tatTay, CMD_OFFER_STAKES_ON_BIG, CMD_OFFER_STAKES_ON_SMALL);
        case CMD_ASK_STAKE_ON_BIG:
        case CMD_ASK_STAKE_ON_SMALL:
            return askStake(index == CMD_ASK_STAKE_ON_BIG ? BIG : SMALL);
        case CMD_OFFER_STAKES_ON_BIG:
        case CMD_OFFER_STAKES_ON_SMALL:
            return offerStakes(index == CMD_OFFER_STAKES_ON_BIG ? BIG : SMALL);
        case CMD_BET_TYPED_BIG:
        case CMD_BET_TYPED_SMALL:
            return betTyped(index == CMD_BET_TYPED_BIG ? BIG : SMALL);
        default:
            const int8_t side = index < CMD_FIRST_STAKE_ON_SMALL ? BIG : SMALL;
            // Turns the command back into a position in millions: 33 gives 2, which is 3 million
            // on big, and 42 gives 1, which is 2 million on small.
            const int i = index - (side == BIG ? CMD_FIRST_STAKE_ON_BIG : CMD_FIRST_STAKE_ON_SMALL);
            // A double press that chose the side must not choose the stake as well.
            if (std::abs(mSystem::currentTimeMillis() - timeOffered) < OnePress::doubleClick) return;
            // The range is checked first, so a command that stands for no stake doesn't count as a
            // press.
            if (i >= 0 && i < int(std::size(millions)) && OnePress::acceptPress(OnePress::Bet))
                bet(millions[i] * 1'000'000, side, true);
    }
}

// Serves both buttons. The two commands passed in decide whether a typed stake or a menu of stakes
// follows.
void TaiXiuScreen::offerSides(const std::string& title, int commandForBig, int commandForSmall) {
    C::menu->startAt(commandList({make<iCommand>(title + " " + T::tai, commandForBig, self(this)),
                                  make<iCommand>(title + " " + T::xiu, commandForSmall, self(this))}),
                     Menu::CENTRED, title);
}

void TaiXiuScreen::offerStakes(int8_t side) {
    const auto title = T::tatTay + " " + nameOf(side);
    const auto stakes = commandList({});
    // The numbers rise by one for each stake, in the order of millions, as commandPointer()
    // expects when it works out the stake.
    int index = side == BIG ? CMD_FIRST_STAKE_ON_BIG : CMD_FIRST_STAKE_ON_SMALL;
    for (const int n : millions)
        stakes->addElement(make<iCommand>(title + " " + std::to_string(n) + "M", index++, self(this)));
    timeOffered = mSystem::currentTimeMillis();
    C::menu->startAt(stakes, Menu::CENTRED, title);
}

void TaiXiuScreen::askStake(int8_t side) {
    // The side travels in the command of the confirm button, since no field remembers it while the
    // dialog is open.
    const auto confirm = make<iCommand>(T::datCuoc, side == BIG ? CMD_BET_TYPED_BIG : CMD_BET_TYPED_SMALL, self(this));
    constexpr bool isNumber = true;
    const auto dialog = C::Start_Input_Dialog(T::nhapSoTien, confirm, isNumber, T::datCuoc + " " + nameOf(side));
    input = dialog;
    C::Start_Sub_Dialog(dialog);
}

void TaiXiuScreen::betTyped(int8_t side) {
    // The text is read before the dialog is closed, because the weak reference doesn't keep the
    // dialog alive.
    const auto text = input.get()->tfInput->getText();
    // Text that isn't a number becomes 0, which the check below turns down with the same message
    // as a wrong sum.
    const int amount = CRes::checkNumber(text) ? std::stoi(text) : 0;
    C::end_Dialog();
    // Only whole thousands from 1,000 to 500,000 pass: 2,000 is sent, while 1,500 is refused.
    if (amount < leastStake || amount > mostStake || amount % leastStake != 0)
        return C::Start_Normal_Only_CmdClose_DiaLog(T::vuiLongNhapSoChan);
    bet(amount, side, false);
}

// The two buttons stand side by side, so the keys for left and right choose between them.
void TaiXiuScreen::updatekey() {
    if (const int by = arrows::leftRight()) {
        idSelect = by < 0 ? 0 : 1;
        markChosenButton();
    }
    LuckyScreen::updatekey();
}

// Unlike the buttons of the wheels of fortune, these also work while the dice roll.
void TaiXiuScreen::updatePointer() {
    passTapToButtons(vecCmd);
    LuckyScreen::updatePointer();
}

// -- The round -------------------------------------------------------------------------------------------------------

void TaiXiuScreen::update() {
    LuckyScreen::update();
    // At 0 this branch stops, so timeBegin keeps the moment when the countdown ended. A countdown
    // of 2 reaches 0 after two seconds, and the result is asked for three seconds later. A screen
    // created with 0 seconds never asks by itself.
    if (countDown >= 1 && C::timeNow - timeBegin >= 1000) {
        timeBegin = C::timeNow;
        isSendSv = --countDown == 0;
    }
    if (isSendSv && C::timeNow - timeBegin >= 3000) {
        // Cleared before asking, so that the request goes out once and not on each update.
        isSendSv = false;
        ask(ReadMessenge::EVENT_ACTION_TAI_XIU_KET_QUA);
    }
    if (C::timeNow - timeUpdate >= 5000) {
        timeUpdate = C::timeNow;
        ask(ReadMessenge::EVENT_ACTION_TAI_XIU_UPDATE);
    }
}

void TaiXiuScreen::shakeDice() {
    for (int* face : {&index1, &index2, &index3}) *face = CRes::random(6);
}

void TaiXiuScreen::IncreaseIndexShowKq() {
    // From NONE (-1) the light goes to SMALL, and from then on it alternates between the two
    // sides.
    indexShowKq = indexShowKq >= BIG ? SMALL : indexShowKq + 1;
    mSound::playSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
    shakeDice();
}

// Each call is one tick. The limits below are counted from the start of a step, so they need
// beginStep() to start tickAction anew.
void TaiXiuScreen::UpdateStepQuaySo() {
    const int t = ++tickAction;
    if (StepQuaySo == STEP_FAST) {
        // The light changes at ticks 6, 12 and 16, then at every third tick from 21 on.
        if (t % (t < 12 ? 6 : t < 20 ? 4 : 3) == 0) IncreaseIndexShowKq();  // faster and faster
        if (t >= 100) beginStep(STEP_SLOW);
    } else if (StepQuaySo == STEP_SLOW) {
        if (t % (t < 20 ? 4 : 6) == 0) IncreaseIndexShowKq();  // more and more slowly
        // The slow step ends only while the winning side is lit, so that the light comes to rest
        // there. If the other side is lit at tick 51, the change at tick 54 ends it. This needs kq
        // to be BIG or SMALL; with NONE the roll would go on.
        if (t > 50 && indexShowKq == kq) beginStep(STEP_KETQUA);
    } else if (StepQuaySo == STEP_KETQUA) {
        // The first tick alone starts the sound and effects, and only for a player who has bet.
        // The result then stays until tick 200.
        if (t == 1 && cua != NONE) showOutcome();
        if (t < 200) return;
        indexShowKq = NONE;
        beginStep(STEP_WAIT_BEGIN);
        ask(ReadMessenge::EVENT_ACTION_OPEN);
    }
}

void TaiXiuScreen::showOutcome() {
    // Relies on the caller having ruled out NONE, since two values of NONE would compare as a win.
    const bool isWon = cua == kq;
    const int xAt = x + w / 2, yAt = y + h / 2 + 10;
    mSound::playSound(isWon ? Sound_Key::SOUND_EFF_THANH_CONG : Sound_Key::SOUND_EFF_THAT_BAI);
    addEffect(Effect_End::END_TAIXIU, isWon ? 0 : 1, xAt, yAt, xAt, yAt);
    addEffect(isWon ? Effect_End::END_UPGRADE_THANH_CONG : Effect_End::END_UPGRADE_THAT_BAI, 0, xAt, yAt, xAt, yAt);
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TaiXiuScreen::paint(mGraphics& g) {
    const int centre = MotherCanvas::hw;
    paintScreenBelow(*this, g);
    paintPlayersMoney(g);
    paintPaper(g, x, y, w, h, w, PAPER_NORMAL);
    C::resetTrans(g);
    paintTitleBand(g, nameList, x + w / 2 - 60, y + 10, 120, 0xD8BA89);
    FontBorderColor(g, std::to_string(countDown), centre, y + 35, mFont::CENTER, COLOR_GREEN, COLOR_BLACK);
    paintSide(g, BIG, x + w / 4 - 15, tongTienTai);
    paintSide(g, SMALL, x + w / 4 * 3 + 15, tongTienXiu);

    const auto line = [&](const std::string& label, const std::string& value, int top) {
        mFont::sans_7_black->drawString(g, label, centre + 2, top, mFont::RIGHT);
        mFont::sans_7_red->drawString(g, value, centre + 4, top, mFont::LEFT);
    };
    line(T::daCuoc, getDotNumber(daCuoc), y + 150);
    line(T::cua, cua == NONE ? "..." : nameOf(cua), y + 165);

    // The rolling faces are random, so once the result is due the dice are taken from x1 to x3.
    const bool isResultShown = StepQuaySo == STEP_KETQUA;
    paintFrame(g, fraXucXac, isResultShown ? x1 - 1 : index1, centre - 18, y + 95, 0, anchorCentre);
    paintFrame(g, fraXucXac, isResultShown ? x2 - 1 : index2, centre + 20, y + 105, 0, anchorCentre);
    paintFrame(g, fraXucXac, isResultShown ? x3 - 1 : index3, centre - 5, y + 120, 0, anchorCentre);
    paintButtons(g, vecCmd);
    paintEff(g, 0);
}

void TaiXiuScreen::paintSide(mGraphics& g, int8_t side, int xSide, int total) {
    const int frame = side == BIG ? 0 : 2;  // the next frame lights up this side
    paintFrame(g, fraTaiXiu, frame, xSide, y + 60, 0, anchorCentre);
    // During the result the winner is lit, otherwise the side that the roll has reached. With NONE
    // neither side matches and both stay dark.
    if (side == (StepQuaySo == STEP_KETQUA ? kq : indexShowKq))
        paintFrame(g, fraTaiXiu, frame + 1, xSide, y + 60, 0, anchorCentre);
    paintRect(g, xSide - 30, y + 100, 60, 15, BOR_WHITE, 4);
    // A total of 999,999 is still written in full; from 1,000,000 on the short form keeps it
    // within the box.
    mFont::sans_7_yellow->drawString(g, total < 1'000'000 ? getDotNumber(total) : getMoneyShortText(total), xSide,
                                     y + 102, mFont::CENTER);
}
