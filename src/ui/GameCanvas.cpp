/*
 * Builds the client's shared state and takes it down again. `create` runs `start` for the player
 * and the lists, then `initGame` for language, layout and fonts. From there control passes to
 * `beginGame`, or first to the picture download if the stored pictures belong to another version.
 * `beginGame` loads the settings, makes the screens and shows the first one. Nearly all results
 * land in static members, so the order of these steps matters. The short functions at the end
 * answer questions about the device from that state.
 */
#include "ui/GameCanvas.h"

#include <algorithm>
#include <utility>

#include "character/TabInfo.h"
#include "character/TabQuest.h"
#include "character/TabSkill.h"
#include "engine/Device.h"
#include "events/EventKit.h"
#include "events/ScreenPairing.h"
#include "game/Camera.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "game/SaveRms.h"
#include "game/UpdateImageScreen.h"
#include "items/TabEquip.h"
#include "items/TabInventory.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "platform/CRes.h"
#include "platform/DataInputStream.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Rms.h"
#include "platform/Sound_Key.h"
#include "social/ChatTabScreen.h"
#include "social/MainEvent.h"
#include "social/SocialKit.h"
#include "ui/FristLoginScreen.h"
#include "ui/iCommand.h"
#include "ui/LoadImageStatic.h"
#include "ui/LoginScreen.h"
#include "ui/MsgDialog.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TabMenu.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/Player.h"

// -- Start-up --------------------------------------------------------------------------------------------------------

void GameCanvas::create() {
    // Must precede `initGame`, which can run on through `beginGame` to the first screen and its
    // login, where the player and the lists already have to exist.
    start();
    g = make<mGraphics>();
    initGame();
}

void GameCanvas::start() {
    spans::begin();
    ObjectData::start();
    // The loop variable is a reference, so each new list is stored in the array itself. A copy
    // would leave the array's slots as they were.
    for (auto& layer : LoadMap::mItemMap) layer = make<mVector<MainItemMap>>();
    GameScreen::size = h / 6;
    GameScreen::player = make<Player>();
    Interface_Game::infoPlayer = make<InfoShowNotify>("", InfoShowNotify::INFO_PLAYER);
}

void GameCanvas::stop() {
    TField::dropKeyboard();
    // Figures in a fight hold each other, and would never be destroyed unless they let go first.
    GameScreen::removeEverybody();
    // Both checks matter: `loginScr` is still null if the game stops while pictures are being
    // downloaded, because `beginGame` makes it.
    if (GameScreen::player) GameScreen::player->releaseReferences();
    // The login screen and its input dialog hold each other as well.
    if (loginScr) loginScr->input = nullptr;
    // Comes last because the steps above still need the player and the login screen to break their
    // cycles.
    spans::end(spans::Run);
}

void GameCanvas::initGame() {
    // The language that the player has chosen. Until then it is English on an English device, else Vietnamese.
    const auto chosen = Rms::loadSetting("Main_Language");
    // Three cases: nothing stored gives 1 on an English device and 0 on others, an empty entry
    // gives 0, and otherwise the first stored byte counts.
    language = !chosen ? int8_t(engine::Device::language == "en") : chosen->empty() ? int8_t(0) : chosen->front();
    if (language == 1)
        T::loadT_E();
    else
        T::loadT();
    instance = self(this);
    // The fifth tick is the first to refresh `timeNow`, but the server's clock may be compared with it before that.
    timeNow = mSystem::currentTimeMillis();

    TField::setVendorTypeMode(TField::KEYPAD_A);
    // A handset has a keypad and no touch, a phone the reverse, a PC has both a pointer and a full keyboard.
    isTouch = GameMidlet::DEVICE != GameMidlet::JAVA;
    TField::isQwerty = GameMidlet::isPC;
    Day_Night = get_Day_Night();

    isSmallScreen = w < 200 || h < 200;
    if (isSmallScreen) {
        iCommand::wButtonCmd = 60;
        iCommand::hButtonCmdNor = 20;
        iCommand::hButtonCmdSpec = 46;
        Scroll::hRectScroll = 16;
    }
    // Touch wins over small. A touch screen 180 pixels wide gets `wCommand` 40 and buttons 70
    // wide, as the block below overwrites the 60 set above, but it keeps the scroll height of 16.
    wCommand = isTouch ? 40 : isSmallScreen ? 30 : 36;
    if (isTouch) {
        iCommand::wButtonCmd = 70;
        iCommand::hButtonCmdNor = 30;
        iCommand::hButtonCmdSpec = 46;
    }
    // The fonts are needed even before beginGame, by the screen that downloads the pictures.
    mFont::loadmFont();
    isLoadFont = true;

    std::string pictures;
    // If nothing is stored or reading fails, `pictures` stays empty. That differs from `VERSION`,
    // so the download starts on devices that use it.
    guarded("picture version", [&] {
        if (const auto data = CRes::loadRMS("Main_Load_Image_Android_OK")) pictures = myReader(*data).readUTF();
    });
    if (pictures != VERSION && GameMidlet::DEVICE != GameMidlet::JAVA && GameMidlet::DEVICE != GameMidlet::WP) {
        // isLoadFont is already true here, so the next line does nothing.
        if (!std::exchange(isLoadFont, true)) mFont::loadmFont();
        updateImageAndroidScr = make<UpdateImageScreen>();
        // The qualified name calls the base class's `Show` directly, bypassing any override.
        updateImageAndroidScr->MainScreen::Show();
    } else {
        beginGame();
    }
}

void GameCanvas::beginGame() {
    if (!isLoadFont) mFont::loadmFont();
    mSound::init(Sound_Key::MUSIC_COUNT, Sound_Key::SOUND_EFF_COUNT);
    Player::hotkeyPlayer = Array<Array<Ref<Hotkey>>>(2, Array<Ref<Hotkey>>(6));
    for (auto& row : Player::hotkeyPlayer)
        for (auto& slot : row) slot = make<Hotkey>();
    // Replaces product ids in place, up to the length of the shorter list. With 5 ids and 3
    // English ones, the first 3 change and the last 2 stay.
    if (language == 1) {
        auto& ids = GameMidlet::store_productIds;
        for (int i = 0; i < std::min(ids.size(), GameMidlet::store_productIds_Eng.size()); i++)
            ids[i] = GameMidlet::store_productIds_Eng[i];
    }
    loadRMSGAME();
    LoadImageStatic::LoadAllImage();
    MsgDialog::hPlus = 15;
    MainScreen::cameraMain = make<Camera>();
    MainScreen::cameraSub = make<Camera>();

    chatTabScr = make<ChatTabScreen>();
    gameScr = make<GameScreen>();
    loginScr = make<LoginScreen>();
    loadmap = make<LoadMap>();
    loadMapScr = make<LoadMapScreen>();
    isShortH = isTouch && h <= 219;
    // Needs `gameScr`, whose menu becomes a page on devices without touch.
    addTabStart();
    saveRms = make<SaveRms>();
    SaveRms::loadBeginGame();
    fristLoginScr = make<FristLoginScreen>();
    eventScr = make<MainEvent>(PaintListScreen::EVENT_LIST, Player::vecEvent);
    // Shown before the login attempt, because without a stored account `setBeginGame` leaves this
    // screen waiting for the player.
    fristLoginScr->Show();
    fristLoginScr->setBeginGame();
}

void GameCanvas::addTabStart() {
    // Has to run before `MainTab::xTab` is read below. The object itself is not kept.
    make<MainTab>()->createValue();
    tabAllScr = make<TabScreen>(MainTab::xTab, MainTab::PAPER_NORMAL);
    const auto tabs = make<mVector<MainTab>>();
    tabInven = make<TabInventory>(T::tabInven, Player::vecInventory, 0, MainTab::xTab);
    tabInven->initCmd();
    tabs->addElement(tabInven);
    tabs->addElement(make<TabEquip>(T::tabEquip));
    tabs->addElement(make<TabInfo>(T::tabInfo));
    tabs->addElement(make<TabSkill>(T::tabSkill));
    tabs->addElement(make<TabQuest>(T::tabQuest));
    // A touch device gets five pages, any other device gets this sixth one for the settings.
    if (!isTouch) tabs->addElement(make<TabMenu>(T::setting, gameScr->getMenu()));
    tabAllScr->addVecTab(tabs);
}

// -- Settings --------------------------------------------------------------------------------------------------------

// Loads the settings. A setting that is not stored, or cannot be read, stays as it was.
void GameCanvas::loadRMSGAME() {
    // `readByte` finishes before `apply` is called, so a failed read cannot leave a setting half
    // changed.
    const auto read = [](const char* name, auto apply) {
        guarded(name, [&] {
            if (const auto data = Rms::loadSetting(name)) apply(myReader(*data).readByte());
        });
    };
    read("SUB_TYPETOUCH", [](int8_t v) { Interface_Game::typeTouch = v; });
    // The forced low graphics ignore the stored choice. Otherwise only a `JAVA` device reads it,
    // and the rest keep the current value.
    if (isSuperLowGraphic)
        lowGraphic = true;
    else if (GameMidlet::DEVICE == GameMidlet::JAVA)
        read("SUB_LOWGRAPHIC", [](int8_t v) { lowGraphic = v != 0; });
    read("SUB_OFFBG", [](int8_t v) { isOffBg = v != 0; });
    // Overrides the value that `initGame` derived from `isPC`, so this must run later than that.
    read("Main_isQty", [](int8_t v) { TField::isQwerty = v == 1; });
    // Music and sound are stored together, one byte each. An entry shorter than two bytes changes
    // neither, and any byte other than 1 switches its part off.
    if (const auto sound = Rms::loadSetting("MAIN_SOUND"); sound && sound->size() >= 2) {
        mSound::isMusic = sound->at(0) == 1;
        mSound::isSound = sound->at(1) == 1;
    }
    read("SUB_TAITHO", [](int8_t v) { isTaiTho = v == 1; });
    read("SUB_SSITEM", [](int8_t v) { isSSItem = v; });
    if (const auto spam = Rms::loadSetting("SUB_SPAM")) isTypeSpam = spam->empty() ? int8_t(0) : spam->front();
}

void GameCanvas::readGraphicsPC() {
    const int level = Rms::loadRMSInt2("RMS_Graphics_PC");
    // A result of -1 selects the large window, and any other number is taken over unchecked.
    lv = level == -1 ? 1 : level;
}

// -- Developer tools -------------------------------------------------------------------------------------------------

void GameCanvas::randomPairing() {
    pairing = make<ScreenPairing>();
    // Assigns the screen directly, without calling its `Show`.
    currentScreen = pairing;
}

void GameCanvas::addTest(const std::string& str) {
    vecTest.push_back(str);
    // Trimming after each addition keeps at most 40 lines: the 41st pushes out the oldest.
    if (vecTest.size() > 40) vecTest.erase(vecTest.begin());
}

// -- Devices ---------------------------------------------------------------------------------------------------------

bool GameCanvas::isTouchAndKey() { return TField::isQwerty || GameMidlet::isPC || GameScreen::isShowFocusTK; }

// A device without touch passes at once. For a touch device the answer can change during play,
// since it depends on `isQwerty` and `isShowFocusTK`.
bool GameCanvas::isTouchNoOrPC() { return !isTouch || isTouchAndKey(); }

bool GameCanvas::isIos() {
    return GameMidlet::DEVICE == GameMidlet::IOS || GameMidlet::DEVICE == GameMidlet::IOS_STORE;
}

bool GameCanvas::isAndroid() {
    return GameMidlet::DEVICE == GameMidlet::ANDROID || GameMidlet::DEVICE == GameMidlet::ANDROID_STORE;
}

// Overlaps with the two checks above: `ANDROID_STORE` satisfies both this and `isAndroid`. `WP`
// always counts as a store device.
bool GameCanvas::isDeviceStore() {
    return GameMidlet::DEVICE == GameMidlet::WP || GameMidlet::DEVICE == GameMidlet::ANDROID_STORE ||
           GameMidlet::DEVICE == GameMidlet::IOS_STORE;
}

// `lowGraphic` decides alone on every device. Without it, only `WP` draws less, and only on these
// two maps.
bool GameCanvas::isLowGraOrWP_PvP() {
    return lowGraphic || (GameMidlet::DEVICE == GameMidlet::WP && (LoadMap::specMap == LoadMap::MAP_PHO_BANG ||
                                                                   LoadMap::specMap == LoadMap::MAP_PHO_BANG_VUON_CAM));
}
