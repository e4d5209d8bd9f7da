#pragma once
#include "net/GlobalService.h"
#include "ui/MsgDialog.h"

// The base of the dialogs with a festival's picture. The players complete the picture with things that they bring, and
// can exchange other things for gifts.
class FestivalDialog : public MsgDialog {
public:
    static constexpr int8_t CMD_DECORATE = GlobalService::ACTION_GET_MENU_TRANG_TRI,
                            CMD_EXCHANGE = GlobalService::ACTION_DOI_QUA;

    void commandPointer(int index, int subIndex) override;

    Ref<iCommand> cmdTrangTri, cmdDoiQua;

protected:
    virtual void request(int8_t action) = 0;
    // Makes the buttons for decorating, exchanging and closing. On a touch screen the first two stand `apart` pixels to
    // each side of the middle, and the third is a cross at the height `yCross`. Otherwise they are the soft keys.
    void setButtons(int apart, int yButtons, int yCross);
    // Paints one frame of a server's picture, once it has arrived.
    static void paintPiece(mGraphics& g, int picture, int frames, int frame, int x, int y, int anchor);
    void paintCommands(mGraphics& g);
};
