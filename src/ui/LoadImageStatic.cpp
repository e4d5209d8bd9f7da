/*
 * Fills static picture handles of many interface classes from image files. Small tables pair each
 * handle with a name; the two load functions walk them, and loadGroup handles runs of numbered
 * files. LoadAllImage runs the general groups in one go, while the backgrounds B and C and the
 * match and PvP pictures wait for a call of their own. GameCanvas::lowGraphic acts in two ways:
 * some pictures then come from another folder, and others are skipped, so that their handles keep
 * what they held. Language and map type also choose files, so those parts have to run again after
 * such a change.
 */
#include "ui/LoadImageStatic.h"

#include <initializer_list>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/MainItem.h"
#include "map/LoadMapScreen.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "social/MainEvent.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/LoginScreen.h"
#include "ui/MainTab.h"
#include "ui/MsgDialog.h"
#include "world/Boat.h"
#include "world/Item_Drop.h"
#include "world/PopupChat.h"

namespace {

using A = AvMain;

// `to` refers to the static handle itself, so load writes straight into it. The handle, or the
// vector element, must therefore exist before the table is built.
struct Picture {
    Ref<mImage>& to;
    std::string name;
};
// `w` and `h` are the size of one frame, not of the whole file.
struct Sheet {
    Ref<FrameImage>& to;
    std::string name;
    int w, h;
};

// Returns the path of a picture. A picture whose name has no folder is in "/interface/".
std::string pathOf(const std::string& name) { return (name.starts_with('/') ? name : "/interface/" + name) + ".png"; }

// The number of entries in the inner braces picks the overload: a handle and a name make a
// Picture, two further numbers make a Sheet. For example, "eye" is read from "/interface/eye.png",
// but "/bg/ship" from "/bg/ship.png".
void load(std::initializer_list<Picture> pictures) {
    for (const auto& p : pictures) p.to = mImage::createImage(pathOf(p.name));
}

void load(std::initializer_list<Sheet> sheets) {
    for (const auto& s : sheets) s.to = LoadImageStatic::loadFraImage(pathOf(s.name), s.w, s.h);
}

// Loads `n` pictures with a number behind their name, from `first` on.
A::Pictures loadGroup(const std::string& name, int n, int first = 0) {
    // Slots count from 0 whatever `first` is. With `n` 4 and `first` 1, slot 0 holds number 1 and
    // slot 3 holds number 4.
    A::Pictures set(n);
    for (int i = 0; i < n; i++) set[i] = mImage::createImage(pathOf(name + std::to_string(first + i)));
    return set;
}

// Loads the pictures that have a plainer version for low graphics.
void loadPicturesByGraphicsSetting() {
    // These names bring their own slash and ending, because LoadNewInterface only puts a folder
    // before them and does not use pathOf.
    const auto byGraphics = [](Ref<mImage>& to, const char* name) { to = LoadImageStatic::LoadNewInterface(name); };
    byGraphics(Interface_Game::imgInfoServer, "/backinfo.png");
    byGraphics(A::imgBgnum, "/bgnum.png");
    byGraphics(A::imgBgnum2, "/bgnum2.png");
    byGraphics(MainObject::imgShadow, "/shadow.png");
    byGraphics(A::imgCombo, "/combo.png");
    byGraphics(A::imgNenfocus, "/nenfocus.png");
    byGraphics(A::imgShadowSmall, "/shadowsmall.png");
    byGraphics(A::imgDelay, "/delayskill.png");
}

// Does the work of loadFraImage, but lets the graphics setting choose the folder.
Ref<FrameImage> loadSheetByGraphicsSetting(const char* name, int w, int h) {
    return make<FrameImage>(LoadImageStatic::LoadNewInterface(name), w, h);
}

void loadButtons() {
    load({{A::fraIconMenu, "/point/iconmenu", 30, 30},
          {A::fraIconHome, "/point/iconhome", 30, 30},
          {A::fraEffOpen, "effopen", 25, 25},
          {A::fraEffDasieucap, "eff_dasieucap", 20, 20},
          {A::fraPlus, "iconplus", 24, 24},
          {A::fraUniform, "coloruniform", 8, 8},
          {A::fraBtLogin, "btlogin", 19, 19},
          {A::fraNew, "franew", 27, 21}});
    // The two delay sheets stand outside the table because load would take them from "/interface/"
    // even with low graphics.
    A::fraDelay2 = loadSheetByGraphicsSetting("/delayskill3.png", 24, 24);
    A::fraDelay = loadSheetByGraphicsSetting("/delayskill2.png", 32, 32);
}

void loadPictures() {
    // Only the entry for imgMess depends on the device: with touch it is another file than
    // without.
    load({{Interface_Game::imgIconMPHP, "iconmphp"},
          {Interface_Game::imgIconMPHP2, "iconmphp2"},
          {A::imgSelect, "selected_hand"},
          {A::imgHotKey, "hotkey"},
          {A::imgEffCur, "effcur"},
          {Interface_Game::imgBorderNoti, "bordernoti"},
          {Interface_Game::imgBorderNoti2, "bordernoti2"},
          {A::imgMess, GameCanvas::isTouch ? "mess" : "mess2"},
          {A::imgChat, "chat2"},
          {A::imgBorderCombo, "bordercombo"},
          {A::imgDaKham, "slot"},
          {A::imgDonateClan, "donateclan"},
          {A::imgLvClan, "lvclan"},
          {A::imgBannerClan, "bannerclan"},
          {A::imgPlusClan, "plusclan"},
          {A::imgBorderIcon, "bordericon"},
          {A::imgReward, "reward"},
          {A::imgTabClan, "tabclan"},
          {A::imgChatClan, "chatclan"},
          {A::imgEye, "eye"},
          {A::imgXp, "iconxp"},
          {A::imgcheck, "iconcheck"},
          {A::imgIconDel, "icondel"},
          {A::imgDieChar, "icondie"},
          {A::imgPeso, "wanted14"},
          {A::imgArrowListServer, "arrowlist"},
          {A::imgInfoLock, "infolock"},
          {A::imgInfoClass, "infoclass"},
          {A::imgInfoStar, "infostar"},
          {A::imgBannerRuong, "bannerruong0"},
          {A::imgLock, "lock"},
          {A::imgHinhnhan, "hinhnhan"},
          {A::imgLvRelicSkill, "lvrelicskill"},
          {MainEvent::imgNew, "new"},
          {MainItem::imgColorItem, "coloritem"},
          {Boat::imgShip, "/bg/ship"}});
    A::imgButton = loadGroup("button", 2);
    MainTab::mImgTab = loadGroup("tab", 2);
    PopupChat::mPopup = loadGroup("chatpopup", 2);
    A::mImgThanhTich = loadGroup("thanhtich", 2);
    // Reads the same file as A::imgXp a second time, since this handle needs it wrapped in a
    // MainImage.
    Item_Drop::imgMainIconXp = make<MainImage>(mImage::createImage(pathOf("iconxp")));
}

void loadSheets() {
    // "icondie" also went into A::imgDieChar as one whole picture; here it is cut into frames of
    // 38 by 44.
    load({{MsgDialog::fraImgWaiting, "waiting2", 21, 21},
          {Interface_Game::fraBorderNoti, "bordernoti3", 27, 27},
          {Interface_Game::fraBorderNoti4, "bordernoti4", 21, 17},
          {A::fraIconNpc, "iconnpc", 18, 18},
          {A::fraShadowFocus, "shadowfocus", 30, 16},
          {A::fraIconfocus, "iconfocus", 14, 14},
          {A::fraStatusOnline, "statusonline", 5, 5},
          {A::imgLoadImage, "loadimg", 16, 16},
          {A::fraComboSkill, "g0", 14, 14},
          {MainTab::fraCloseTab, "/point/closetab", 18, 18},
          {MainTab::fraCloseTab2, "xclose", 18, 18},
          {MainTab::fraCloseTab3, "/point/closetab3", 18, 18},
          {MainTab::fraCmdMo, "/point/cmd_mo", 71, 26},
          {A::fraMoney, "money", 12, 12},
          {A::fraPk, "iconpk", 12, 12},
          {A::fraPk2, "iconpk2", 16, 16},
          {A::fraPirate, "iconpirate", 11, 14},
          {A::fraDiePlayer, "icondie", 38, 44},
          {A::fraQuest, "quest", 13, 19},
          {A::fratf, "tf", 6, 6},
          {A::fratf1, "tf1", 6, 6},
          {A::fraIconWanted, "iconwanted", 16, 16},
          {A::fraCheck, "check", 13, 13},
          {A::fraTwoTab, "two_tab", 11, 16},
          {A::fraIconClan, "iconclan", 23, 16},
          {A::fraBorderClan, "borderclan", 4, 4},
          {A::fraEffItem, "effitem", 7, 7},
          {A::fraEffItem2, "effitem_2", 9, 9},
          {A::fraBorderSkill, "borderskill", 26, 26},
          {MainEvent::fraEvent, "event", 22, 22},
          {Boat::fraPirateFlag, "/bg/pirate", 18, 15}});
    // These two are grids, whose columns have 5 and 3 frames.
    A::fraBorderClan2 = make<FrameImage>(mImage::createImage(pathOf("borderclan2")), 20, 26, 5);
    A::fraEventMoon = make<FrameImage>(253, 20, 20, 3);
    // Without touch these two handles are not set here.
    if (GameCanvas::isTouch) load({{A::fraMoveTo, "moveto", 32, 11}, {A::fraAutoFire, "/point/other_10", 18, 18}});
}

}  // namespace

// `str` must begin with a slash and include the ending: "/combo.png" becomes
// "/w_interface/combo.png" with low graphics and "/interface/combo.png" otherwise.
Ref<mImage> LoadImageStatic::LoadNewInterface(const std::string& str) {
    return mImage::createImage((GameCanvas::lowGraphic ? "/w_interface" : "/interface") + str);
}

// Takes `link` as the complete path, with folder and ending, and never looks at the graphics
// setting.
Ref<FrameImage> LoadImageStatic::loadFraImage(const std::string& link, int w, int h) {
    return make<FrameImage>(mImage::createImage(link), w, h);
}

Ref<mImage> LoadImageStatic::LoadImageNew(const std::string& str) { return mImage::createImage(str); }

void LoadImageStatic::LoadAllImage() {
    loadPicturesByGraphicsSetting();
    loadButtons();
    // The pad's pictures are loaded by the object in GameScreen::interfaceGame, not through the
    // tables here.
    guarded("pad pictures", [] { GameScreen::interfaceGame->load_Image_Pointer(); });  // the arrow pad and buttons
    loadPictures();
    loadSheets();
    loadImageLanguage();
    LoadLowGraphic();
    LoadWantedPaperSrcImg();
}

// Forgets the pictures that depend on the language, then picks the logo. After a change of
// language, LoadImgMatch has to run again before A::fraMatch can be drawn, because it is null from
// here on.
void LoadImageStatic::loadImageLanguage() {
    Interface_Game::mImgPvPType = {};
    A::fraMatch = nullptr;
    const std::string folder = "/x" + std::to_string(mGraphics::zoomLevel);
    // The logo comes from a folder for the zoom level: level 2 and language 1 give
    // "/x2/new/lgv_e.png".
    const auto logo = mImage::createImageAll(folder + (GameCanvas::language == 1 ? "/new/lgv_e.png" : "/logoTarn.png"));
    // Without a file for this zoom level the former logo and its height stay in use.
    if (!logo) return;
    A::imgLg = logo;
    // LoginScreen::create takes this half height as the logo's first position, so the logo should
    // be loaded before that screen is created.
    LoginScreen::hLogo = mImage::getImageHeight(logo->image) / 2;
}

// With low graphics this returns at once and frees nothing. LoginScreen calls it after each switch
// of the setting, so turning low graphics off brings in the pictures that were skipped at the
// start.
void LoadImageStatic::LoadLowGraphic() {
    if (GameCanvas::lowGraphic) return;
    A::imgPaperDoc = loadGroup("paper_", 8);
    A::mimgBgA = loadGroup("bga", 26);
    // Java devices get 18 separate pictures, the others a single one in another handle, so drawing
    // code has to make the same distinction.
    if (GameMidlet::DEVICE == GameMidlet::JAVA)
        A::mimgWanted = loadGroup("wanted", 18);
    else
        load({{A::imgWanted, "wanted"}});
    // Past the check at the top lowGraphic is false, so this sheet comes from "/interface" here.
    A::fraImgEffOnMap0 = loadSheetByGraphicsSetting("/eff_inmap0.png", 12, 12);
    A::imgPaper = loadGroup("paper", 8);
    load({{Interface_Game::imgHoavan, "hoavan"}, {Interface_Game::imgInfo, "info"}});
    loadImageEffBoat();
    load({{MsgDialog::fraAutoMpHp, "automphp", 20, 20},
          {A::fraIconServer, "iconserver", 37, 45},
          {A::fraBtBanhlai, "frabanhlai", 53, 53},
          {A::fraBorderWanted, "borderwanted", 13, 28},
          {A::fraButtonTiemNang, "button_tiemnang", 30, 28},
          {A::fraEffBoss, "effboss", 32, 22},
          {A::fraEquip, "equip", 18, 19},
          {A::fraThongThao, "thong_thao", 89, 21},
          {A::fraBanhLai, "banh_lai", 33, 33}});
    A::mImgRoomW = loadGroup("roomw", 5);
    // Only makes 29 empty slots. A repeated call drops what has been put into them since.
    A::mimgWanted2 = A::Pictures(29);
}

// Depends on LoadMapScreen::isMapSky at the moment of the call, so it must be called again when
// the ship passes between sea and sky.
void LoadImageStatic::loadImageEffBoat() {
    if (GameCanvas::lowGraphic) return;
    if (LoadMapScreen::isMapSky == 1) {
        load({{Boat::imgEffSea, "/bg/boateff4"}});
        // The sky uses the same handles and frame sizes as the sea. It has no files for
        // imgEffSea2, imgEffSea3 and fraEffSea4, which keep their former content.
        load({{Boat::fraEffSea, "/bg/sea4fly", 24, 24},
              {Boat::fraEffSea2, "/bg/sea5fly", 72, 13},
              {Boat::fraEffSea3, "/bg/sea6fly", 45, 13}});
        return;
    }
    load({{Boat::imgEffSea, "/bg/boateff"}, {Boat::imgEffSea2, "/bg/boateff2"}, {Boat::imgEffSea3, "/bg/boateff3"}});
    load({{Boat::fraEffSea, "/bg/sea4", 24, 24},
          {Boat::fraEffSea2, "/bg/sea5", 72, 13},
          {Boat::fraEffSea3, "/bg/sea6", 45, 13},
          {Boat::fraEffSea4, "/bg/sea7", 24, 24}});
}

void LoadImageStatic::LoadWantedPaperSrcImg() {
    load({{A::imgDemoWanted, "0_demo1"},
          {A::imgTrangTri, "1_wanted"},
          {A::imgComplete, "complete"},
          {A::imgKhungMem, "1"},
          {A::imgKhungItem, "03"}});
    // These files are numbered from 1, hence the third argument: "4_duoi_1" to "4_duoi_4" land in
    // slots 0 to 3.
    A::imgDuoi = loadGroup("4_duoi_", 4, 1);
    A::imgGiua = loadGroup("4_giua_", 4, 1);
    A::imgPhai = loadGroup("4_phai_", 5, 1);
    A::imgTrai = loadGroup("4_trai_", 5, 1);
    A::imgTren = loadGroup("4_tren_", 4, 1);
    // The vectors get their size before the table below, which takes references to their elements.
    // Resizing them later than that would leave the references pointing nowhere.
    A::imgGoc = A::Pictures(4);
    A::imgKhung = A::Pictures(2);
    load({{A::imgGoc[0], "4_giay_tren_trai"},
          {A::imgGoc[1], "4_giay_tren_phai"},
          {A::imgGoc[2], "4_giay_duoi_trai"},
          {A::imgGoc[3], "4_giay_duoi_phai"},
          {A::imgKhung[0], "khung"},
          {A::imgKhung[1], "khung_1"}});
    load({{A::fraCmdNhanNapThe, "04", 52, 20}});
    A::fraNauBanh = make<FrameImage>(mImage::createImage(pathOf("pvpnew1")), 3);
    A::fraTrongCay = make<FrameImage>(mImage::createImage(pathOf("typecay")), 3);
    A::imgDialogTrangTri = A::Pictures(17);
    // loadGroup does not fit here, since the numbers have two digits: 7 gives "tt07" and 12 gives
    // "tt12".
    for (int i = 0; i < 17; i++)
        A::imgDialogTrangTri[i] = mImage::createImage(pathOf((i < 10 ? "tt0" : "tt") + std::to_string(i)));
}

// With low graphics A::mimgBgB is left untouched, so whoever draws it must cope with an empty set.
void LoadImageStatic::loadImageBgB() {
    if (!GameCanvas::lowGraphic) A::mimgBgB = loadGroup("bgb", 9);
}

void LoadImageStatic::loadImageBgC() {
    if (!GameCanvas::lowGraphic) A::mimgBgC = loadGroup("bgc", 9);
}

// Picks the sheet by the current language. It is the counterpart of loadImageLanguage, which
// clears A::fraMatch.
void LoadImageStatic::LoadImgMatch() {
    load({{A::imgFightMatch, "fightmatch"}, {A::imgStarMatch, "starmatch"}});
    load({{A::fraMatch, GameCanvas::language == 1 ? "match_e" : "match", 93, 23}});
}

void LoadImageStatic::LoadImgPvP() {
    load({{A::imgPvpVs, "pvpvs"}, {A::imgPvpOk, "pvpok"}, {A::imgPvpObjdef, "pvpobjdef"}});
}
