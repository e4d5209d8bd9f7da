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
    // For fingers the two buttons stand `apart` to each side of the middle; for keys they are soft keys.
    void setButtons(int apart, int yButtons, int yCross);
    // One frame of a picture of the server, once that has come.
    static void paintPiece(mGraphics& g, int picture, int frames, int frame, int x, int y, int anchor);
    void paintCommands(mGraphics& g);
};
