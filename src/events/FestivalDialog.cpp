/*
 * Gives the festival dialogs their three commands and paints frames of the server's pictures.
 * setButtons() makes the commands, commandPointer() turns a press into a call of the subclass's
 * request(), and paintCommands() draws the buttons. The action numbers serve as command indices,
 * so the index goes to request() unchanged.
 */
#include "events/FestivalDialog.h"

#include "events/EventKit.h"
#include "net/OnePress.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;

void FestivalDialog::setButtons(int apart, int yButtons, int yCross) {
    cmdTrangTri = make<iCommand>(T::trangtri, CMD_DECORATE, self(this));
    cmdDoiQua = make<iCommand>(T::doiqua, CMD_EXCHANGE, self(this));
    cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    showable = true;  // else GameCanvas would not open the dialog
    if (!GameCanvas::isTouch) {
        left = cmdTrangTri;
        center = cmdDoiQua;
        right = cmdClose;
        return;
    }
    events::placeCross(cmdClose, xDia + wDia - 13, yCross);
    cmdDoiQua->setPos(MotherCanvas::hw - apart, yButtons, nullptr, T::doiqua);
    cmdTrangTri->setPos(MotherCanvas::hw + apart, yButtons, nullptr, T::trangtri);
    cmdList = commandList({cmdClose, cmdDoiQua, cmdTrangTri});
    backCMD = cmdClose;
    menuCMD = cmdTrangTri;
    okCMD = cmdDoiQua;
    // The button for exchanging gifts is selected at first, so the key that confirms performs it.
    idCommand = cmdList->indexOf(cmdDoiQua);
}

void FestivalDialog::commandPointer(int index, int) {
    if (index == CMD_CLOSE) GameCanvas::end_Dialog();
    // acceptPress() stands last, so it is asked only about decorating and exchanging, and closing
    // never depends on it.
    if ((index == CMD_DECORATE || index == CMD_EXCHANGE) && OnePress::acceptPress(OnePress::Festival))
        request(int8_t(index));
}

void FestivalDialog::paintPiece(mGraphics& g, int picture, int frames, int frame, int x, int y, int anchor) {
    const auto img = dialogPicture(picture);
    // The picture may not have come yet, and a frame out of range paints nothing.
    if (!img || frame < 0 || frame >= frames) return;
    // The frames lie one below the other: a picture 120 pixels high with 4 frames has frame 2 at
    // 60.
    const int h = img->h / frames;
    g.drawRegion(img, 0, frame * h, img->w, h, 0, x, y, anchor);
}

void FestivalDialog::paintCommands(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintButtons(g, cmdList);
    paintCmd(g);
}
