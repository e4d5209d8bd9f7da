/*
 * Lays out one recipe, lets the player set how often to use it, sends the request and plays the
 * joining as an animation. Slot 0 of mItem holds the product and the later slots its ingredients;
 * posUp runs parallel to it. create() must come first, as it makes the close button and the effect
 * list that setInfoJoin() uses. From then on Step decides what is accepted and painted:
 * setInfoJoin() sets STEP_REST, setItemJoin() starts STEP_JOINING, and update() counts ticks until
 * showProduct() sets STEP_DONE.
 */
#include "character/ScreenJoinItem.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "events/EventKit.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

namespace {

using C = GameCanvas;
using R = ReadMessenge;

// CMD_AMOUNT opens the dialog for the amount, and CMD_AMOUNT_TYPED comes from the confirm button
// in that dialog.
enum Command { CMD_LEAVE = 0, CMD_JOIN = 1, CMD_AMOUNT_TYPED = 2, CMD_AMOUNT = 3, CMD_AGAIN = 4 };

constexpr int plateColor = 0xD8BA89;

// Multiplies an amount and keeps the result within int16_t: 200 * 200 gives 32767, not a wrapped
// negative number.
int16_t times(int count, int factor) { return int16_t(std::clamp(count * factor, 0, INT16_MAX)); }

// Half the distance between the middles of two buttons that stand side by side.
int buttonOffset() { return iCommand::wButtonCmd / 2 + 10; }

}  // namespace

void ScreenJoinItem::create() {
    ScreenUpgrade::create();
    cmdClose = command(T::close, CMD_LEAVE);
}

void ScreenJoinItem::setInfoJoin(const std::string& info, const Slots& recipe) {
    // An empty recipe leaves the former one in place. Other methods read mItem[0] as soon as mItem
    // isn't empty.
    if (recipe.empty()) return;
    mItem = recipe;
    const bool hasKeys = C::isTouchNoOrPC();
    const int hButton = iCommand::hButtonCmdNor, hIngredients = hItem * (recipe.size() - 1);
    w = std::clamp(C::w, 190, 210);
    // The larger slots are used only at the full width of 210. This replaces the size that
    // ScreenUpgrade::create() has chosen.
    wItem = w == 210 ? 28 : 20;
    strinfo = mFont::sans_7_black->splitFontArray(info, w - 20);
    // The additional line leaves room for the title above the text.
    const int hText = C::hText * (strinfo.size() + 1);
    h = hText + hIngredients + 40 + (hasKeys ? 2 : 1) * hButton;
    x = C::hw - w / 2;
    y = C::hh - h / 2 - 5;

    const int top = y + hText + 15;
    // Every slot first gets the product's place on the right, halfway down the ingredients; the
    // loop then moves all but slot 0 to the left. With three ingredients hIngredients is 120: the
    // product lies at top + 60, the ingredients at top + 20, top + 60 and top + 100.
    posUp = Array<Spot>(recipe.size(), Spot{C::hw + w / 4 - wItem / 2, top + hIngredients / 2});
    for (int i = 1; i < recipe.size(); i++) posUp[i] = {C::hw - w / 4 - wItem / 2, top + hItem * (i - 1) + 20};

    cmdOk = command(T::join, CMD_JOIN);
    cmdInputNum = command(T::soluong, CMD_AMOUNT);
    cmdAgain = command(T::gheptiep, CMD_AGAIN);
    // With keys, the close button gets a row of its own below the other two, so their row moves up
    // by a button's height. Otherwise closing is done from the window's corner.
    const int row = y + h - hButton / 2 - (hasKeys ? hButton + 10 : 5);
    cmdInputNum->setPos(C::hw - buttonOffset(), row, nullptr, T::soluong);
    cmdOk->setPos(C::hw + buttonOffset(), row, nullptr, T::join);
    if (hasKeys) {
        cmdClose->setPos(C::hw, row + hButton, nullptr, T::close);
        backCMD = cmdClose;
    } else {
        cmdClose->setPos(x + w - 10, y + 20, MainTab::fraCloseTab, "");
    }
    // The order matters: the left and right keys step through this list, and its first button is
    // chosen at the start.
    showButtons(commandList({cmdInputNum, cmdOk, cmdClose}));
    numJoin = 1;
    Step = STEP_REST;
    tickStep = tickStop = 0;
    vecEff->removeAllElements();
}

// Replaces the buttons and goes back to the first, because an old idCommand could lie beyond the
// end of a shorter list. The list may be empty.
void ScreenJoinItem::showButtons(const Commands& buttons) {
    vecCmd = buttons;
    choose(0);
}

void ScreenJoinItem::choose(int button) {
    idCommand = button;
    // Clears the mark on all other buttons too, so at most one is highlighted.
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->isSelect = C::isTouchNoOrPC() && i == button;
}

void ScreenJoinItem::commandPointer(int index, int) {
    auto& service = *GlobalService::gI();
    switch (index) {
        case CMD_LEAVE:
            return leave();
        case CMD_JOIN:
            if (!OnePress::acceptPress(OnePress::Workshop)) return;
            // Step stays as it is while the request is under way. The animation begins when
            // setItemJoin() is called with the product.
            C::Start_Waiting_DiaLog(T::pleaseWaiting, true);
            return service.Split_Item(R::SPLIT_TYPE_JOIN, R::SPLIT_ACTION_XONG, mItem[0]->ID, mItem[0]->typeObject,
                                      numJoin);
        case CMD_AMOUNT_TYPED:
            // At least one use is requested: a typed 0 becomes 1, and 40000 becomes 32767.
            numJoin = int16_t(std::clamp(typedAmount(), 1, INT16_MAX));
            return C::end_Dialog();
        case CMD_AMOUNT:
            return C::Start_Current_Dialog(
                newInput(T::nhapsoluongmuonghep, command(T::strconfirm, CMD_AMOUNT_TYPED, 0), true, T::joinItem));
        case CMD_AGAIN:
            C::end_Dialog();
            return service.Split_Item(R::SPLIT_TYPE_JOIN, R::SPLIT_ACTION_OPEN_MENU_SPLIT, 0, 0, 0);
    }
}

void ScreenJoinItem::updatekey() {
    if (Step == STEP_JOINING) return;
    // idCommand is an index into vecCmd, so an empty list must not get this far.
    if (C::isTouchNoOrPC() && vecCmd->size() > 0) {
        for (const auto& [direction, by] : {std::pair{arrows::LEFT, -1}, {arrows::RIGHT, 1}})
            if (arrows::take(direction)) choose(resetSelect(idCommand + by, vecCmd->size() - 1, false));
        if (C::keyMyHold[C::NEW_CENTER]) {
            // The key is cleared before the command runs, so that whatever the command opens
            // doesn't see the same press.
            C::clearKeyHold(C::NEW_CENTER);
            vecCmd->elementAt(idCommand)->perform();
        }
    }
    updatekeyPC();
}

void ScreenJoinItem::updatePointer() {
    if (Step != STEP_JOINING) updatePointerCommands();
}

// -- The result ------------------------------------------------------------------------------------------------------

void ScreenJoinItem::setItemJoin(const Ref<MainItem>& item, bool ishardcode) {
    // Without a recipe on display there are no slots to animate.
    if (mItem.empty()) return;
    mItem[0] = item;
    // Hides the product until showProduct() clears the flag.
    item->isRemove = true;
    // Most recipes make one piece at a time. They are used once for each piece: item->numPotion times.
    // With `ishardcode` a recipe makes several at a time. It is used as often as the player has asked: numJoin times.
    const int timesUsed = ishardcode ? numJoin : item->numPotion;
    // Turns the amounts for one use into the total that is used up, in the items themselves. If
    // the product arrives as 5 pieces and one use takes 3 of a material, its slot now shows 15.
    for (int i = 1; i < mItem.size(); i++) mItem[i]->numPotion = times(mItem[i]->numPotion, timesUsed);
    // paint() multiplies each amount by numJoin. As the totals are already in the items, a numJoin
    // of 4 would turn a total of 12 into 48.
    numJoin = 1;
    showButtons(commandList({}));
    Step = STEP_JOINING;
    tickStep = tickStop = 0;
}

void ScreenJoinItem::update() {
    if (const auto below = lastScreen) below->update();
    if (Step == STEP_JOINING) updateStep();
    events::updateEffects(vecEff);
}

void ScreenJoinItem::updateStep() {
    // At the tenth tick an effect starts from each ingredient towards the product, and the
    // ingredients vanish from their slots. The end is set only now: with a width of 210 it is tick
    // 10 + 13 + 11 = 34.
    if (++tickStep == 10) {
        playHammerSounds();
        for (int i = 1; i < mItem.size(); i++) {
            createEff(Effect_End::END_UPGRADE_4, 0, middleOf(i).x, middleOf(i).y, middleOf(0).x, middleOf(0).y);
            mItem[i]->isRemove = true;
        }
        tickStop = tickStep + w / 16 + 11;
    }
    // Until the tenth tick tickStop is 0, which tickStep has already passed, so the product can't
    // appear early.
    if (tickStep == tickStop) showProduct();
}

void ScreenJoinItem::showProduct() {
    playGreenBurst(middleOf(0));
    // Leaving STEP_JOINING lets keys and pointer through again.
    Step = STEP_DONE;
    tickStep = tickStop = 0;
    mItem[0]->isRemove = false;
    const int hButton = iCommand::hButtonCmdNor;
    if (C::isTouchNoOrPC()) {
        cmdAgain->setPos(C::hw - buttonOffset(), y + h - hButton - 10, nullptr, T::gheptiep);
        // Only the position changes here; the caption was set by setInfoJoin(). In the other case
        // the close button stays in the corner.
        cmdClose->setPosXY(C::hw + buttonOffset(), y + h - hButton - 10);
    } else {
        cmdAgain->setPos(C::hw, y + h - hButton / 2 - 5, nullptr, T::gheptiep);
    }
    showButtons(commandList({cmdAgain, cmdClose}));
}

void ScreenJoinItem::paint(mGraphics& g) {
    if (const auto below = lastScreen) below->paint(g);
    C::resetTrans(g);
    if (mItem.empty()) return;
    paintPaper(g, x, y, w, h, w, PAPER_NORMAL);
    Interface_Game::paintNumMess(g, 8 - Interface_Game::xNumMess, 3 - Interface_Game::yNumMess);
    g.setColor(plateColor);
    g.fillRoundRect(x + 10, y + 12, w - 20, 16, 4, 4);
    mFont::sans_7b_red->drawString(g, T::joinItem, C::hw, y + 15, mFont::CENTER);
    for (int i = 0; i < strinfo.size(); i++)
        mFont::sans_7_black->drawString(g, strinfo[i], C::hw, y + 25 + C::hText * (i + 1), mFont::CENTER);
    // The arrow from the ingredients to the product disappears once joining begins. Its picture is
    // loaded when it is first needed.
    if (Step == STEP_REST) {
        if (!imgJoin) imgJoin = mImage::createImage("/interface/muiten.png");
        g.drawImage(imgJoin, C::hw, middleOf(0).y, anchorCentre);
    }
    for (int i = 0; i < mItem.size(); i++) {
        paintRect(g, posUp[i].x, posUp[i].y, wItem, wItem, BOR_WHITE, 3);
        // In a recipe, equipment has no icon (`idIcon` is -1), so its slot looks empty.
        const auto item = mItem[i];
        if (item->isRemove || item->idIcon < 0) continue;
        const auto at = middleOf(i);
        item->paintColor(g, at.x, at.y, wItem - 1);
        // Before joining, this previews the whole order: 3 pieces for one use and a numJoin of 5
        // are shown as 15.
        item->paintAllItem_Num1(g, at.x, at.y, wItem, 0, item->colorName, times(item->numPotion, numJoin));
    }
    for (int i = 0; i < vecCmd->size(); i++) {
        const auto cmd = vecCmd->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
    // Effects come last, so that they fly above the slots and buttons.
    paintEff(g, 0);
}
