/*
 * Asks the player a question, collects the typed text, and sends the answers of a form to the
 * server. Once `create` has run, each question starts with one of three set-ups, which clears the
 * last question, builds the fields, works out the place of the dialog and then assigns the
 * commands. From then on `update` handles keys, the finger, scrolling and fields in each tick, and
 * `paint` draws the same state. A question has either the single `tfInput` or the fields in
 * `mtfInput`, so code that serves both simply skips the empty one.
 */
#include "ui/InputDialog.h"

#include <algorithm>

#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

enum Command { CMD_CLOSE = -1, CMD_SEND = 0 };

}  // namespace

// Must run before any set-up, because they all use the font, the close command and the two heights
// made here.
void InputDialog::create() {
    fontInput = mFont::sans_7_white;
    cmdClose = make<iCommand>(T::close, CMD_CLOSE);
    cmdInputServer = make<iCommand>(T::xong, CMD_SEND);
    istouchMore = 15;
    hTouch = GameCanvas::isTouch ? iCommand::hButtonCmdNor + 5 : 0;
}

// -- Set-up ----------------------------------------------------------------------------------------------------------

// A dialog may be used for several questions, one after the other. This clears what the last one has set.
void InputDialog::beginQuestion(const std::string& title, const Ref<iCommand>& cmd) {
    // `price`, `info` and `strtam` are not cleared, since they are read only while `isNew` is set,
    // and `setinfoSmallNew` fills them.
    isMore = isNew = false;
    age = 0;
    listnew = nullptr;
    left = right = center = okCMD = backCMD = nullptr;
    tfInput = nullptr;
    mtfInput = {};
    mStrNote = {};
    owners.clear();
    keepOwnerAlive(cmd);
    name = title;
}

void InputDialog::setinfo(const std::string& prompt, const Ref<iCommand>& cmd, bool isNum, const std::string& title) {
    beginQuestion(title, cmd);
    // Leaves 15 pixels at each side of a narrow screen: a width of 176 gives 146, and from 230 on
    // it stays 200.
    wDia = std::min(MotherCanvas::w - 30, 200);
    strinfo = fontInput->splitFontArray(prompt, wDia - 20);
    tfInput = make<TField>(0, 0, wDia - 20);
    tfInput->setMaxTextLenght(100);
    tfInput->title = prompt;
    if (isNum) tfInput->setIputType(TField::INPUT_TYPE_NUMERIC);
    // The order matters: `placeField` counts the lines in `strinfo` and moves `tfInput`, and
    // `setCommands` places the buttons by the result.
    placeField();
    setCommands(cmd, tfInput);
}

void InputDialog::setinfoSmallNew(const std::string& prompt, const Ref<iCommand>& cmd, bool isNum, int defValue,
                                  int unitPrice, const std::string& title, const std::string& currency) {
    beginQuestion(title, cmd);
    isNew = true;
    price = unitPrice;
    info = prompt;
    xuluong = currency;
    // Both rules meet at 160, as 242 / 3 * 2 is 160 in whole numbers. A screen 176 wide gives 116,
    // and then the field gets its minimum of 40.
    wDia = MotherCanvas::w < 243 ? MotherCanvas::w / 3 * 2 : 160;
    tfInput = make<TField>(0, 0, std::max(wDia - 100, 40));
    if (isNum) tfInput->setIputType(TField::INPUT_TYPE_NUMERIC);
    if (defValue >= 0) tfInput->setText(std::to_string(defValue));
    strtam = tfInput->text;
    showPrice(price);
    setCommands(cmd, tfInput);
}

// Wraps the prompt and the price as one text, so a longer amount can add a line. That is why the
// dialog is placed anew each time.
void InputDialog::showPrice(int64_t amount) {
    const std::string text = info + " \n" + T::price + " " + std::to_string(amount) + " " + xuluong;
    strinfo = fontInput->splitFontArray(text, wDia - 20);
    placeField();
}

// Places the dialog above the soft keys, and the field at its lower end. A longer prompt makes the dialog higher.
void InputDialog::placeField() {
    const int hField = TField::getHeight(), bottom = MotherCanvas::h - 2 * GameCanvas::hCommand;
    // The lower edge is always `bottom` + 15, so another line raises only the upper edge. With
    // `bottom` 190, a height of 120 gives `yDia` 85, and 135 gives 70. The field doesn't move.
    hDia = hField + GameCanvas::hCommand + GameCanvas::hText * strinfo.size() + hTouch + istouchMore + 10;
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = bottom - hDia + 15;
    tfInput->x = MotherCanvas::hw - tfInput->width / 2;
    tfInput->y = bottom - hTouch - hField + 7;
}

// The distance from one field of a form to the next. The height of the form, the scrolling and the
// painted labels all rely on it.
int InputDialog::rowHeight() const { return TField::getHeight() + 18; }

// Follows `yDia`, so it is valid only after the dialog has been placed.
int InputDialog::contentTop() const { return yDia + istouchMore + GameCanvas::hCommand; }

void InputDialog::setinfo(const Array<std::string>& labels, const std::string& title, int16_t Id,
                          const Ref<iCommand>& cmd, const std::string& strNote) {
    beginQuestion(title, cmd);
    isMore = true;
    IDInputserver = Id;
    wDia = std::min(MotherCanvas::w - 30, 160);
    strinfo = labels;
    mStrNote = mFont::sans_7b_white->splitFontArray(strNote, wDia - 10);
    // The height that the whole form needs, with its notes. It is compared below with the height
    // that the screen allows.
    const int hCommand = GameCanvas::hCommand, hFull = hCommand + rowHeight() * labels.size() + hTouch + istouchMore +
                                                       6 + GameCanvas::hText * mStrNote.size();
    const int hSoftKeys = GameCanvas::isTouch ? hCommand : 2 * hCommand;
    hDia = std::min(hFull, MotherCanvas::h - hSoftKeys);
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::h - 2 * hCommand - hDia + 15;
    // With touch, the sum above would put a form of the greatest height at 15 - `hCommand`, partly
    // off the screen if `hCommand` is above 15. What doesn't fit becomes the scroll range: 400
    // needed and 300 shown leave 100.
    if (hFull > hDia) {
        // The form is too high for the screen, so it can be scrolled.
        yDia = 15;
        listnew = make<ListNew>(xDia, yDia, wDia, hDia, 0, 0, hFull - hDia, true);
    }
    // Made only now, because `contentTop` needs the final `yDia`. The fields keep these places
    // while the form scrolls; only painting and taps take the shift into account.
    mtfInput = Array<Ref<TField>>(labels.size());
    for (int i = 0; i < labels.size(); i++)
        mtfInput[i] = make<TField>(xDia + 10, contentTop() + i * rowHeight() + 8, wDia - 20);
    // A form without labels has no first field, and `setCommands` accepts an empty reference.
    setCommands(cmd ? cmd : cmdInputServer, mtfInput.empty() ? Ref<TField>() : mtfInput[0]);
}

void InputDialog::setCommands(const Ref<iCommand>& ok, const Ref<TField>& first) {
    // With touch the dialog has two buttons of its own, otherwise the soft keys are used.
    if (GameCanvas::isTouch) {
        left = okCMD = ok;
        right = backCMD = cmdClose;
        ok->setPos(xDia + wDia / 2, yDia + hDia - iCommand::hButtonCmdNor / 2 - (isMore ? 3 : 5), nullptr, ok->caption);
        cmdClose->setPos(xDia + wDia - 13, yDia + 13, MainTab::fraCloseTab, "");
    } else {
        // The right soft key clears one particular field, so `moveFocus` has to change it along
        // with the focus.
        center = ok;
        left = cmdClose;
        if (first) right = first->cmdClear;
    }
    if (first && GameCanvas::isTouchNoOrPC()) first->setFocus(true);
}

// Call this after the set-up of the form, which replaces the fields. Surplus strings are ignored,
// and fields without a string keep their text.
void InputDialog::setNameDefaul(const Array<std::string>& str) {
    for (int i = 0; i < std::min(mtfInput.size(), str.size()); i++) mtfInput[i]->setText(str[i]);
}

void InputDialog::settfNull(const Array<std::string>& strnull) {
    for (int i = 0; i < std::min(mtfInput.size(), strnull.size()); i++) mtfInput[i]->setStringNull(strnull[i]);
}

// -- Commands --------------------------------------------------------------------------------------------------------

// The canvas shows this dialog as its current dialog, or as its sub-dialog.
void InputDialog::closeDialog() {
    if (GameCanvas::currentDialog)
        GameCanvas::currentDialog = nullptr;
    else
        GameCanvas::subDialog = nullptr;
}

void InputDialog::commandTab(int index, int subIndex) {
    if (index == CMD_CLOSE) closeDialog();
    if (index != CMD_SEND) return;
    // The server gets the texts in the order of the labels.
    std::vector<std::string> texts;
    for (const auto& field : mtfInput) texts.push_back(field->text);
    if (tfInput) texts.push_back(tfInput->text);
    GlobalService::gI()->InputServer(IDInputserver, texts);
    GameCanvas::end_Dialog();
    GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, true);
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void InputDialog::keypress(int keyCode) {
    // A player who types has read the question, and may answer at once.
    if (keyCode > ' ') age = std::max(age, ticksToRead);
    if (!isMore) {
        if (tfInput) tfInput->keyPressed(keyCode);
        return;
    }
    // If no field has the focus, the key is dropped.
    const auto focused = std::ranges::find_if(mtfInput, [](const auto& field) { return field->isFocus; });
    if (focused != mtfInput.end()) (*focused)->keyPressed(keyCode);
}

void InputDialog::update() {
    updatekey();
    updatePointer();
    if (listnew) listnew->moveCamera();
    for (const auto& field : mtfInput) updateField(*field);
    if (!tfInput) return;
    updateField(*tfInput);
    // Comes after the field's update, so a text changed there is priced in the same tick.
    if (isNew) updatePrice();
}

// Updates a field. If the on-screen keyboard has changed its text, the player has read the question and may answer.
void InputDialog::updateField(TField& field) {
    // This has to be a copy, as `update` may change the text in place.
    const auto before = field.text;
    field.update();
    if (field.text != before) age = std::max(age, ticksToRead);
}

// Calculates the price anew when the typed number has changed.
void InputDialog::updatePrice() {
    // Without this check the text would be wrapped and the dialog placed in every tick.
    if (tfInput->text == strtam) return;
    strtam = tfInput->text;
    // The cast comes before the multiplication, so the product has 64 bits: 100000 pieces at 50000
    // make 5000000000, too much for 32 bits. Text that is not a number costs 0.
    showPrice(CRes::checkNumber(strtam) ? int64_t(std::stoi(strtam)) * price : 0);
}

void InputDialog::updatekey() {
    if (isMore) {
        if (GameCanvas::keyMyHold[GameCanvas::keyDown]) moveFocus(1);
        if (GameCanvas::keyMyHold[GameCanvas::keyUp]) moveFocus(-1);
    }
    AvMain::updatekey();
    updatekeyPC();
}

void InputDialog::moveFocus(int step) {
    // Uses up the key, so that holding it doesn't move the focus on in each tick.
    GameCanvas::clearKeyHold(step > 0 ? GameCanvas::keyDown : GameCanvas::keyUp);
    const int n = mtfInput.size();
    for (int i = 0; i < n; i++) {
        if (!mtfInput[i]->isFocus) continue;
        // Must come before the new focus is set: in a form with one field, `next` is the same
        // field, which would otherwise lose the focus.
        mtfInput[i]->setFocus(false);
        constexpr bool goesRound = true;  // after the last field comes the first
        const int next = AvMain::resetSelect(i + step, n - 1, goesRound);
        mtfInput[next]->setFocus(true);
        if (!GameCanvas::isTouch) right = mtfInput[next]->cmdClear;
        // Scrolls to the field, or to the end of the form when the player goes up from the first field to the last.
        if (listnew) listnew->setToX(next == n - 1 && step < 0 ? listnew->cmxLim : next * rowHeight() - hDia / 4);
        // Without this, a step down would meet the newly focused field in the next round of the
        // loop and move on again.
        return;
    }
}

void InputDialog::updatePointer() {
    // The fields get `cmx` because their places ignore the scrolling: with `cmx` 100, a field at y
    // 300 is seen at 200.
    if (listnew) {
        listnew->update_Pos_UP_DOWN();
        // A field that is scrolled out of sight gets no taps.
        if (GameCanvas::isPoint(xDia, yDia + istouchMore + GameCanvas::hCommand / 2, wDia,
                                hDia - 2 * GameCanvas::hCommand))
            TField::updatePointers(mtfInput, listnew->cmx);
    } else {
        TField::updatePointers(tfInput ? Array<Ref<TField>>{tfInput} : mtfInput);
    }
    AvMain::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void InputDialog::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintRect(g, xDia, yDia, wDia, hDia, BOR_MENU, 4);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xDia + 15, yDia + 5, wDia - 25, 16, 4, 4);
    mFont::sans_7b_black->drawString(g, name, xDia + wDia / 2, yDia + 7, mFont::CENTER);

    // A form has one label per field, so its texts are a row apart; a prompt has plain lines of
    // text.
    const int hCommand = GameCanvas::hCommand, y = contentTop() - 5, step = isMore ? rowHeight() : GameCanvas::hText;
    if (listnew) {
        // Set before the shift, so the visible area stays still while the rows move through it,
        // clear of the title and the button.
        g.setClip(xDia, contentTop() - hCommand / 2, wDia,
                  hDia - hCommand / 2 - (GameCanvas::isTouch ? 2 * hCommand : hCommand));
        g.translate(0, -listnew->cmx);
    }
    for (int i = 0; i < strinfo.size(); i++)
        fontInput->drawString(g, strinfo[i], MotherCanvas::hw, y + i * step, mFont::CENTER);
    for (const auto& field : mtfInput) field->paintNew(g);
    for (int i = 0; i < mStrNote.size(); i++)
        mFont::sans_7b_white->drawString(g, mStrNote[i], xDia + 5, y + mtfInput.size() * step + i * GameCanvas::hText,
                                         mFont::LEFT);
    if (tfInput) tfInput->paint(g);
    // The buttons don't scroll with the form, so the shift has to end before they are drawn.
    GameCanvas::resetTrans(g);
    paintCmd(g);
}
