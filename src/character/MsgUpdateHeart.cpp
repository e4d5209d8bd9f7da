#include "character/MsgUpdateHeart.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Item.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "platform/MyHashTable.h"
#include "platform/Sound_Key.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using R = ReadMessenge;

enum Command { CMD_LEAVE = 0, CMD_UPGRADE = 1 };
// Indexes of AvMain::imgEff_Blue. Pictures 1 to 4 are the rings and the square around the heart.
enum Picture { BACKDROP = 0, COVER = 5, HEART = 6, TITLE = 7 };

// The width of the bar with the hero's values at the top of the screen. A narrower screen doesn't show the bar.
constexpr int wBar = 320;
constexpr int heartSlot = 7, mostTicksForAnswer = 80, ticksPerBeat = 21;
// An upgrade is shown as surgery on the heart. These ticks are counted from the beginning of the surgery.
constexpr int blinkFrom = 115, cutFrom = 128, verdictAt = 158, endAt = 178;

int calmFrame(int tick) { return tick % ticksPerBeat / 7; }

// Returns the heart's frame during surgery: it beats faster and faster, and calms down at the verdict.
int racingFrame(int tick) {
    constexpr int quickensAt = 63, racesAt = 88, calmsAt = 157;
    constexpr char quickening[] = "1111122220000111222001122";  // the frame of each tick
    if (tick < quickensAt) return calmFrame(tick);
    if (tick < racesAt) return quickening[tick - quickensAt] - '0';
    return tick < calmsAt ? (tick - racesAt) % 3 : calmFrame(tick - calmsAt);
}

}  // namespace

void MsgUpdateHeart::create() {
    ScreenUpgrade::create();
    w = 150;
    h = C::hCommand + (C::isTouch ? 190 : 160);
    x = C::hw - w / 2;
    y = C::hh - (C::hCommand + 190) / 2 - 5;
    ylech = C::isTouch ? 10 : 22;
    cmdClose = command(T::close, CMD_LEAVE);
    cmdUpgrade = command(T::mo, CMD_UPGRADE);
    vecCmd = commandList({cmdClose, cmdUpgrade});
    if (C::isTouch) {
        cmdClose->setPos(x + w / 2 + 60, y + 20, MainTab::fraCloseTab3, "");
        cmdUpgrade->setPos(x + w / 2, y + h - C::hCommand + 5, MainTab::fraCmdMo, "");
        backCMD = cmdClose;
        okCMD = cmdUpgrade;
    } else {
        right = setPosCMD(cmdClose, POS_RIGHT);
        center = setPosCMD(cmdUpgrade, POS_CENTER);
    }
}

void MsgUpdateHeart::Show(const Ref<MainScreen>& last) {
    ScreenUpgrade::Show(last);
    if (Step != STEP_REST) return;  // surgery is being shown, and goes on
    stepUpgrade = STEP_NORMAL;
    itemHeart = nullptr;
    findHeart();
}

void MsgUpdateHeart::findHeart() {
    const auto& hero = GameScreen::player;
    const auto worn = hero && hero->hashEquip ? hero->hashEquip->get(heartSlot) : nullptr;
    if (worn && worn->typeSpec == MainItem::SPEC_HEART) itemHeart = worn;
}

void MsgUpdateHeart::commandPointer(int index, int) {
    if (index == CMD_LEAVE) return leave();
    if (index != CMD_UPGRADE || !OnePress::acceptPress(OnePress::Workshop)) return;
    GlobalService::gI()->Upgrade_Item(R::UPGRADE_HEART_CUBE, -1, 0);
    tickStep = 0;
    stepUpgrade = STEP_WAIT_UPGRADE;
}

void MsgUpdateHeart::updateStepUpgrade(int8_t type, const std::string& text) {
    if (!screens::isShown(self(this))) return C::Start_Normal_Only_CmdClose_DiaLog(text);
    if (type == R::UPGRADE_HEART_CUBE_THANH_CONG || type == R::UPGRADE_HEART_CUBE_THAT_BAI) {
        Step = type;
        stepUpgrade = STEP_UPGRADE;
        playHeart = 0;
    }
    showServer = text;
    cmdUpgrade->frameCmd = 0;
    cmdUpgrade->isSelect = false;
}

void MsgUpdateHeart::updatekey() {
    if (stepUpgrade != STEP_NORMAL) return;
    updatekeySuper();
    updatekeyPC();
}

void MsgUpdateHeart::updatePointer() {
    for (int i = 0; stepUpgrade == STEP_NORMAL && i < vecCmd->size(); i++) vecCmd->elementAt(i)->updatePointer();
}

void MsgUpdateHeart::update() {
    if (const auto below = lastScreen) below->update();
    events::updateEffects(vecEff);
    if (stepUpgrade == STEP_UPGRADE) return playSurgery();
    if (stepUpgrade == STEP_WAIT_UPGRADE && ++tickStep >= mostTicksForAnswer) stepUpgrade = STEP_NORMAL;
    playHeart = (playHeart + 1) % ticksPerBeat;
}

void MsgUpdateHeart::playSurgery() {
    if (++playHeart >= endAt) {
        stepUpgrade = STEP_NORMAL;
        playHeart = 0;
        Step = STEP_REST;
        findHeart();
        C::Start_Normal_Only_CmdClose_DiaLog(showServer);
    } else if (playHeart == verdictAt) {
        playVerdict(Step == R::UPGRADE_HEART_CUBE_THANH_CONG, middle(), middle());
    } else if (playHeart >= cutFrom && playHeart < verdictAt && playHeart % 5 == 0) {
        mSound::playSound(Sound_Key::SOUND_EFF_CHEM);
        burstAt(Effect_End::END_SWORDMAN_3, {middle().x, y + h / 2 + 5});
    }
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void MsgUpdateHeart::paint(mGraphics& g) {
    if (const auto below = lastScreen) below->paint(g);
    C::resetTrans(g);
    if (imgEff_Blue.empty()) load_Img_Blue();
    if (C::w >= wBar)
        Interface_Game::paintInfoPlayer_Short(g, C::hw - wBar / 2, GameScreen::h12plus + 3, true, mFont::sans_7_black);
    paintPaper(g, x, y, w, h, w, PAPER_BLUE);
    paintInfoHeart(g);

    const auto [cx, cy] = middle();
    const bool isInSurgery = stepUpgrade == STEP_UPGRADE;
    g.drawImage(piece(imgEff_Blue, TITLE), cx, y + 20, anchorCentre);
    g.drawImage(piece(imgEff_Blue, BACKDROP), cx, cy, anchorCentre);
    if (isInSurgery && (playHeart < blinkFrom || C::gameTick % 3 != 0)) paintRingsAndSquare(g);
    const int frame = isInSurgery ? racingFrame(playHeart) : calmFrame(playHeart);
    g.drawRegion(piece(imgEff_Blue, HEART), 0, 50 * frame, 48, 50, mGraphics::TRANS_NONE, float(cx), float(cy),
                 anchorCentre);
    g.drawImage(piece(imgEff_Blue, COVER), cx, cy, anchorCentre);

    for (int i = 0; i < vecEff->size(); i++) {
        const auto effect = vecEff->elementAt(i);
        if (effect->levelPaint == -1) continue;
        effect->paint(g);
        effect->paint(g, 0, 0);
    }
    for (int i = 0; stepUpgrade == STEP_NORMAL && i < vecCmd->size(); i++) {
        const auto cmd = vecCmd->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

void MsgUpdateHeart::paintInfoHeart(mGraphics& g) {
    if (!itemHeart) return;
    const auto& font = mFont::sans_7b_white;
    font->drawString(g, T::cuonghoa + ": +" + std::to_string(itemHeart->LvUpgrade), x + 10, y + 33, mFont::LEFT);
    font->drawString(g, T::chetac + std::to_string(itemHeart->valueCheTac), x + 10, y + 33 + C::hText, mFont::LEFT);
}

// Paints three rings and a square around the heart. They appear one after the other, five pixels a tick.
void MsgUpdateHeart::paintRingsAndSquare(mGraphics& g) {
    const int drawn = 5 * (playHeart - 1);
    // Returns how many pixels of a part are shown. A part begins to appear when `drawn` is greater than `start`.
    const auto visible = [&](int start, int size) { return std::min(drawn - start, size); };
    // Draws the rectangle (sx, sy, sw, sh) of a picture that is 2 * `half` pixels wide and high.
    const auto uncover = [&](int picture, int half, int sx, int sy, int sw, int sh) {
        if (sw > 0 && sh > 0)
            g.drawRegion(piece(imgEff_Blue, picture), sx, sy, sw, sh, mGraphics::TRANS_NONE,
                         float(middle().x - half + sx), float(middle().y - half + sy), 0);
    };
    // The large ring, one quarter after the other.
    int v = visible(-5, 55);
    uncover(1, 55, 0, 55 - v, v, v);
    v = visible(50, 55);
    uncover(1, 55, 55, 0, v, v);
    v = visible(105, 55);
    uncover(1, 55, 110 - v, 55, v, v);
    v = visible(160, 55);
    uncover(1, 55, 55 - v, 110 - v, v, v);
    // The ring with triangles, from top to bottom.
    uncover(2, 45, 0, 0, 90, visible(215, 90));
    // The square, from its top left corner.
    v = visible(290, 63);
    uncover(3, 32, 0, 0, v, v);
    v = visible(355, 64);
    uncover(3, 32, 62, 0, 2, v);
    uncover(3, 32, 0, 62, v, 2);
    // The small ring, one quarter after the other.
    v = visible(420, 32);
    uncover(4, 32, 32 - v, 0, v, v);
    v = visible(450, 32);
    uncover(4, 32, 0, 32, v, v);
    v = visible(480, 32);
    uncover(4, 32, 32, 64 - v, v, v);
    v = visible(510, 32);
    uncover(4, 32, 64 - v, 32 - v, v, v);
}
