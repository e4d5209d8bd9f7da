#pragma once
#include "net/GlobalService.h"
#include "ui/MsgDialog.h"

// A picture that the players of a festival complete with what they bring: they decorate it, and exchange gifts.
class FestivalDialog : public MsgDialog {
public:
    static constexpr int8_t DECORATE = GlobalService::ACTION_GET_MENU_TRANG_TRI,
                            EXCHANGE = GlobalService::ACTION_DOI_QUA;

    void commandPointer(int index, int subIndex) override;

    Ref<iCommand> cmdTrangTri, cmdDoiQua;

protected:
    virtual void request(int8_t action) = 0;
    // Makes the buttons. On a touch screen those for decorating and exchanging stand `apart` pixels to each side of the
    // middle; without a touch screen all three buttons are soft keys.
    void setButtons(int apart, int yButtons, int yCross);
    // Paints one frame of a server's picture, once it has arrived.
    static void paintPiece(mGraphics& g, int picture, int frames, int frame, int x, int y, int anchor);
    void paintCommands(mGraphics& g);
};
