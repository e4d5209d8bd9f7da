#include "ui/AvMain.h"

void AvMain::paint(mGraphics& g) { PENDING("AvMain.paint"); }

void AvMain::paintHideAvatar(mGraphics& g) { PENDING("AvMain.paintHideAvatar"); }

void AvMain::updatekey() { PENDING("AvMain.updatekey"); }

void AvMain::updatekeyPC() { PENDING("AvMain.updatekeyPC"); }

void AvMain::updatekeyPCForTField() { PENDING("AvMain.updatekeyPCForTField"); }

void AvMain::updatePointer() { PENDING("AvMain.updatePointer"); }

void AvMain::paintSelect(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintSelect"); }

void AvMain::paintCmd(mGraphics& g) { PENDING("AvMain.paintCmd"); }

void AvMain::paintOnlyCaption(mGraphics& g) { PENDING("AvMain.paintOnlyCaption"); }

Ref<iCommand> AvMain::setPosCMD(const Ref<iCommand>& cmd, int pos) {
    PENDING("AvMain.setPosCMD");
    return {};
}

int AvMain::resetSelect(int select, int max, bool isreset) {
    PENDING("AvMain.resetSelect");
    return {};
}

const Ref<mFont>& AvMain::setTextColorName(int id) {
    PENDING("AvMain.setTextColorName");
    static Ref<mFont> none;
    return none;
}

const Ref<mFont>& AvMain::setTextColor(int id) {
    PENDING("AvMain.setTextColor");
    static Ref<mFont> none;
    return none;
}

void AvMain::Font3dWhite(mGraphics& g, const std::string& str, int x, int y, int ar) { PENDING("AvMain.Font3dWhite"); }

void AvMain::Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color) {
    PENDING("AvMain.Font3dColor");
}

void AvMain::Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t colorShadow,
                         int8_t colorFont) {
    PENDING("AvMain.Font3dColor");
}

void AvMain::Font3dSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color) {
    PENDING("AvMain.Font3dSmall");
}

void AvMain::FontBorderColor(mGraphics& g, const std::string& str, int x, int y, int ar, int color, int colorBorder) {
    PENDING("AvMain.FontBorderColor");
}

void AvMain::FontBorderSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int color) {
    PENDING("AvMain.FontBorderSmall");
}

void AvMain::FontSevenColor(mGraphics& g, const std::string& str, int x, int y, int ar, int colorBorder) {
    PENDING("AvMain.FontSevenColor");
}

void AvMain::PaintName_Image(mGraphics& g, int16_t idIcon, const std::string& str, int x, int y, int ar, int color,
                             int colorBorder) {
    PENDING("AvMain.PaintName_Image");
}

std::string AvMain::getDotNumber(int64_t m) {
    PENDING("AvMain.getDotNumber");
    return {};
}

std::string AvMain::getMoneyShortText(int64_t m) {
    PENDING("AvMain.getMoneyShortText");
    return {};
}

void AvMain::paintRect(mGraphics& g, int xText, int yText, int wText, int hText, int8_t isborder, int index) {
    PENDING("AvMain.paintRect");
}

void AvMain::paintDrawRect(mGraphics& g, int xText, int yText, int wText, int hText) {
    PENDING("AvMain.paintDrawRect");
}

void AvMain::paintSeletedSaveButton(mGraphics& g, int xText, int yText, int wText, int hText) {
    PENDING("AvMain.paintSeletedSaveButton");
}

void AvMain::paintRectButton(mGraphics& g, int xText, int yText, int wText, int hText, int index) {
    PENDING("AvMain.paintRectButton");
}

void AvMain::paintImgButton(mGraphics& g, int xText, int yText, int wText, int hText, int index) {
    PENDING("AvMain.paintImgButton");
}

void AvMain::paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int indexColor) {
    PENDING("AvMain.paintRectLowGraphic");
}

void AvMain::paintBgMemListPhatLenh(mGraphics& g, int x, int y, int w, int h) {
    PENDING("AvMain.paintBgMemListPhatLenh");
}

void AvMain::paintnenFocus(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintnenFocus"); }

void AvMain::paintnenFocusSmall(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintnenFocusSmall"); }

void AvMain::paintBG_AChi(mGraphics& g, int x, int y, int w, int h, int type) { PENDING("AvMain.paintBG_AChi"); }

void AvMain::paintBG_AChi_Low(mGraphics& g, int x, int y, int w, int h, int type) {
    PENDING("AvMain.paintBG_AChi_Low");
}

void AvMain::paintBG_Wanted_Room(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintBG_Wanted_Room"); }

void AvMain::paintBg_WantedList(mGraphics& g, int x, int y, int w, int h, int type, int wCmd) {
    PENDING("AvMain.paintBg_WantedList");
}

void AvMain::paintThongThao(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintThongThao"); }

void AvMain::paintRuongVip(mGraphics& g, int x, int y, int w, int h) { PENDING("AvMain.paintRuongVip"); }

void AvMain::paintPaper(mGraphics& g, int x, int y, int w, int h, int maxw, int type) { PENDING("AvMain.paintPaper"); }

void AvMain::paintPaper_UpDown(mGraphics& g, int x, int y, int w, int h, int maxw) {
    PENDING("AvMain.paintPaper_UpDown");
}

void AvMain::load_Img_Blue() { PENDING("AvMain.load_Img_Blue"); }

void AvMain::paintWantedPaper(mGraphics& g, int x, int y, int width, int height) { PENDING("AvMain.paintWantedPaper"); }

void AvMain::paintBgDialogTrangTri(mGraphics& g, int x, int y, int width, int height) {
    PENDING("AvMain.paintBgDialogTrangTri");
}

void AvMain::paintBG_WantedFull(mGraphics& g, int x, int y) { PENDING("AvMain.paintBG_WantedFull"); }

void AvMain::paintBG_Left_Right_Wanted(mGraphics& g, int x, int y, int w, int h, int side) {
    PENDING("AvMain.paintBG_Left_Right_Wanted");
}

void AvMain::paintBG_Wanted(mGraphics& g, int x, int y, int w, int h, int type) { PENDING("AvMain.paintBG_Wanted"); }
