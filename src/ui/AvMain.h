#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

class FrameImage;
class iCommand;
class mFont;
class mGraphics;
class mImage;

// Base of the screens, dialogs, menus and tabs, of the figures of the world, and of whatever else owns commands.
// It carries the soft keys, and as statics the pictures, colours and painters that the whole interface shares.
class AvMain : public Object {
public:
    void create() {}

    virtual void paint(mGraphics& g);
    // Called instead of `paint` for the heroes of other players while the player has hidden them.
    virtual void paintHideAvatar(mGraphics& g);
    virtual void update() {}
    // Performs a command that has no owner. Called for the open dialog or, without one, the chat line or the screen.
    virtual void commandTab(int index, int subIndex) {}
    // Performs a menu entry that has no owner. Called for the current screen.
    virtual void commandMenu(int index, int subIndex) {}
    // Performs a command that this object owns.
    virtual void commandPointer(int index, int subIndex) {}
    virtual void updatekey();
    virtual void updatekeyPC();
    // Like updatekeyPC, but ignores the keys NEW_LEFT and NEW_RIGHT. For windows with a text field.
    virtual void updatekeyPCForTField();
    virtual void updatePointer();
    virtual void paintSelect(mGraphics& g, int x, int y, int w, int h);

    void paintCmd(mGraphics& g);
    void paintOnlyCaption(mGraphics& g);

    static constexpr int POS_CENTER = 0;
    static constexpr int POS_LEFT = 1;
    static constexpr int POS_RIGHT = 2;
    // Places a command on the bottom bar and returns it.
    static Ref<iCommand> setPosCMD(const Ref<iCommand>& cmd, int pos);
    // Returns `select`, but at least 0 and at most `max`. With `isreset` a number below 0 becomes `max`, and one above
    // `max` becomes 0.
    static int resetSelect(int select, int max, bool isreset);

    // The soft keys: buttons that stand along the bottom edge, unless they were given another place.
    Ref<iCommand> left;
    Ref<iCommand> right;
    Ref<iCommand> center;
    // What a keyboard's keys perform: the one that goes back, the one for the menu, and the one that confirms.
    Ref<iCommand> backCMD;
    Ref<iCommand> menuCMD;
    Ref<iCommand> okCMD;

    // Colours of texts.
    static constexpr int8_t COLOR_WHITE = 0;
    static constexpr int8_t COLOR_GREEN = 1;
    static constexpr int8_t COLOR_VIOLET = 2;
    static constexpr int8_t COLOR_ORANGE = 3;
    static constexpr int8_t COLOR_BLUE = 4;
    static constexpr int8_t COLOR_YELLOW = 5;
    static constexpr int8_t COLOR_RED = 6;
    static constexpr int8_t COLOR_BLACK = 7;
    static constexpr int8_t COLOR_BROWN = 8;
    static constexpr int8_t COLOR_RAINBOW = 9;
    // Borders of paintRect.
    static constexpr int8_t BOR_NO = 0;
    static constexpr int8_t BOR_WHITE = 1;
    static constexpr int8_t BOR_MENU = 2;
    static constexpr int8_t BOR_YELLOW = 3;

    static constexpr int LOR_NEN_TIEU_DE = 0xF3B74E;
    static constexpr int LOR_FOCUS = 0xFFF666;
    static constexpr int LOR_NEN_TIEU_DE_BLUE = 0x5286C4;
    // The colours of each kind of box that paintRect draws: face, edge.
    static constexpr int colorRect[7][2] = {{0xF8B060, 0xD88828}, {0xD89840, 0xC06808}, {0xA38F78, 0x7B634A},
                                            {0xAF9169, 0x6A4B2A}, {0x866C4E, 0x6A4B2A}, {0xF3B74E, 0xE27F08},
                                            {0x5B4A35, 0x48331D}};
    // The colours of each kind of button: light edge, dark edge, upper face, lower face, rim.
    static constexpr int colorButton[3][5] = {{0x5E4833, 0x443628, 0x87715B, 0x716250, 0xFAF3D4},
                                              {0x906B49, 0x644D37, 0xC4AC8B, 0xAC9679, 0xFAF3D4},
                                              {0x9D744B, 0x6B5037, 0xD1BA99, 0xBAA484, 0xFAF3D4}};
    // The colours of the boxes that paintRectLowGraphic draws.
    static constexpr int colorLow[6] = {0xD6C7AE, 0x9C8C77, 0x706354, 0x887A67, 0x4B4339, 0xC8AD84};
    static constexpr int colorMenu[5] = {0x481810, 0xF8B848, 0x989078, 0xE0D0B8, 0xD8BA89};
    static constexpr int mValue7Color[7] = {6, 3, 5, 1, 4, 0, 2};  // the text colours of FontSevenColor
    static constexpr int wWanted = 130;
    static constexpr int hWanted = 154;

    // These return the font of a text colour: setTextColorName the bold font, setTextColor the regular one.
    static const Ref<mFont>& setTextColorName(int id);
    static const Ref<mFont>& setTextColor(int id);

    // Texts with a shadow or an outline.
    static void Font3dWhite(mGraphics& g, const std::string& str, int x, int y, int ar);
    static void Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color);
    static void Font3dColor(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t colorShadow,
                            int8_t colorFont);
    static void Font3dSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int8_t color);
    static void FontBorderColor(mGraphics& g, const std::string& str, int x, int y, int ar, int color, int colorBorder);
    static void FontBorderSmall(mGraphics& g, const std::string& str, int x, int y, int ar, int color);
    // Draws a text that changes its colour every 7 ticks. `colorBorder` is the colour of its outline; with -1 the text
    // has a shadow instead, and with lower numbers neither.
    static void FontSevenColor(mGraphics& g, const std::string& str, int x, int y, int ar, int colorBorder);
    static void PaintName_Image(mGraphics& g, int16_t idIcon, const std::string& str, int x, int y, int ar, int color,
                                int colorBorder);

    // Returns a number with dots, such as 1.234.567.
    static std::string getDotNumber(int64_t m);
    // Returns a sum of money in short, such as 2,5M, or with dots when it is no more than a million.
    static std::string getMoneyShortText(int64_t m);

    // Boxes and buttons.
    static void paintRect(mGraphics& g, int xText, int yText, int wText, int hText, int8_t isborder, int index);
    static void paintDrawRect(mGraphics& g, int xText, int yText, int wText, int hText);
    static void paintSeletedSaveButton(mGraphics& g, int xText, int yText, int wText, int hText);
    static void paintRectButton(mGraphics& g, int xText, int yText, int wText, int hText, int index);
    static void paintImgButton(mGraphics& g, int xText, int yText, int wText, int hText, int index);
    static void paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int indexColor);
    static void paintBgMemListPhatLenh(mGraphics& g, int x, int y, int w, int h);
    static void paintnenFocus(mGraphics& g, int x, int y, int w, int h);
    static void paintnenFocusSmall(mGraphics& g, int x, int y, int w, int h);

    // The papers and borders of windows. With low graphics most of them are plain boxes.

    // For paintPaper.
    static constexpr int PAPER_NORMAL = 0;
    static constexpr int PAPER_BLUE = 1;
    // For paintBG_Wanted: on which side the edges of other posters show behind the one that is drawn. CENTER_WANTED
    // means both sides, CENTER_ONLY neither.
    static constexpr int TYPE_LEFT_WANTED = 0;
    static constexpr int TYPE_RIGHT_WANTED = 1;
    static constexpr int TYPE_CENTER_WANTED = 2;
    static constexpr int TYPE_CENTER_ONLY = 3;
    // The types of paintBG_AChi's frame, which differ in its upper edge.
    static constexpr int TYPE_ARCHI = 0;
    static constexpr int TYPE_TOP = 1;
    static constexpr int TYPE_PVP = 2;
    // Like TYPE_ARCHI, but without the ribbon above the frame.
    static constexpr int TYPE_BARE = 3;
    static void paintBG_AChi(mGraphics& g, int x, int y, int w, int h, int type);
    // Draws the ribbon above a frame, or over its upper edge when the screen has no room above it.
    static void paintRibbon(mGraphics& g, int middle, int yFrame);
    // Draws a plain box in place of paintBG_AChi's frame. With TYPE_ARCHI there is a second box for the title above;
    // any other `type` is the number of the box's colour in `colorLow`.
    static void paintBG_AChi_Low(mGraphics& g, int x, int y, int w, int h, int type);
    static void paintBG_Wanted_Room(mGraphics& g, int x, int y, int w, int h);
    static void paintBg_WantedList(mGraphics& g, int x, int y, int w, int h, int type, int wCmd);
    static void paintThongThao(mGraphics& g, int x, int y, int w, int h);
    static void paintRuongVip(mGraphics& g, int x, int y, int w, int h);
    static void paintPaper(mGraphics& g, int x, int y, int w, int h, int maxw, int type);
    static void paintPaper_UpDown(mGraphics& g, int x, int y, int w, int h, int maxw);
    static void load_Img_Blue();
    static void paintWantedPaper(mGraphics& g, int x, int y, int width, int height);
    // Leaves `g` without a translation, and clipped to the whole screen.
    static void paintBgDialogTrangTri(mGraphics& g, int x, int y, int width, int height);
    static void paintBG_WantedFull(mGraphics& g, int x, int y);
    static void paintBG_Left_Right_Wanted(mGraphics& g, int x, int y, int w, int h, int side);
    static void paintBG_Wanted(mGraphics& g, int x, int y, int w, int h, int type);

    // Draws a frame of a sheet, or nothing when the sheet is missing.
    static void paintFrame(mGraphics& g, const Ref<FrameImage>& fra, int idx, int x, int y, int trans, int anchor);

    using Pictures = Array<Ref<mImage>>;
    // Returns a picture of a set, or an empty handle, which draws nothing, when the set has no picture `i`.
    static const Ref<mImage>& piece(const Pictures& set, int i) {
        static const Ref<mImage> none;
        return i < 0 || i >= set.size() ? none : set[i];
    }
    // The pictures that the whole interface shares.
    inline static ofRun<Ref<mImage>> imgSelect, imgHotKey, imgIconDel, imgDieChar, imgDelay, imgLg, imgEffCur,
        imgBorderNum, imgMess, imgEye, imgXp, imgUpgrade, imgJoin, imgTrade, imgcheck, imgTrade2, imgShadowSmall,
        imgChat, imgCombo, imgBorderCombo, imgHand, imgPvpVs, imgPvpOk, imgPvpObjdef, imgPlus12, imgPlus12_2, imgBgnum,
        imgNenfocus, imgBgnum2, imgDaKham, imgSafe, imgTabClan, imgChatClan, imgDonateClan, imgLvClan, imgBannerClan,
        imgPlusClan, imgTimePvp, imgTimePvpSmall, imgBorderIcon, imgReward, imgStarMatch, imgFightMatch, imgWanted,
        imgLock, imgHinhnhan, imgLvRelicSkill, imgPeso, imgArrowListServer, imgInfoLock, imgInfoClass, imgInfoStar,
        imgBannerRuong;
    inline static ofRun<Pictures> imgPaper, imgButton, mimgBgA, imgPaperDoc, mimgWanted, mimgWanted2, mimgBgB, mimgBgC,
        mImgRoomW, mImgDialogVongQuay, mImgThanhTich, imgPaper_Blue, imgEff_Blue;
    inline static ofRun<Ref<FrameImage>> fraPk, fraPk2, fraPirate, fraQuest, fratf, fratf1, fraMoveTo, fraBorder,
        fraCheck, fraStatusArea, imgLoadImage, fraIconfocus, fraStatusOnline, fraButtonTiemNang, fraTwoTab, fraMoney,
        fraLevelUp, fraImgEffOnMap0, fraDelay, fraDelay2, fraDiePlayer, fraComboSkill, fraEquip, fraIconNpc,
        fraShadowFocus, fraEffBoss, fraIconClan, fraBorderClan, fraBorderClan2, fraAutoFire, fraClanLevelUp, fraEffItem,
        fraEffItem2, fraMatch, fraEventMoon, fraIconMoon, fraIconTop, fraBorderSkill, fraThongThao, fraNenThongThao,
        fraBanhLai, fraBorderWanted, fraIconWanted, fraIconMenu, fraIconServer, fraUniform, fraBtLogin, fraBtBanhlai,
        fraNew, fraIconHome, fraEffOpen, fraEffDasieucap, fraPlus, fraCmdNhanNapThe, fraNauBanh, fraTrongCay;
    // Frames of fraMoney: the icons of the currencies.
    enum MoneyFrame { PESO = 0, RUBY = 1, TICKET = 2, TOPAZ = 7, MEDAL = 8, POINTS = 9 };
    // Pieces of the wanted posters' paper, of the list of posters (imgKhung) and of the ornamented dialog.
    inline static ofRun<Pictures> imgDuoi, imgGoc, imgGiua, imgPhai, imgTrai, imgTren, imgKhung, imgDialogTrangTri;
    inline static ofRun<Ref<mImage>> imgTrangTri, imgDemoWanted, imgComplete, imgKhungItem, imgKhungMem;
    // The background of the panel about the hero's target, when that panel also shows the score of a war.
    // Interface_Game::imgInfoNew is another field, for the hero's own panel.
    inline static ofRun<Ref<mImage>> imgInfoNew;
};
