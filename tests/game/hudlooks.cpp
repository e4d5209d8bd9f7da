// The display over the world with everything in it, on screens of every width and in all three layouts.
#include <algorithm>
#include <fstream>
#include <iterator>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/Camera.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/GameScreenCommands.h"
#include "game/Hotkey.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/Item_Skill_Eff.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "platform/mFont.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "tests/support/Errors.h"
#include "tests/support/Gallery.h"
#include "tests/support/Wire.h"
#include "tests/support/World.h"
#include "ui/T.h"
#include "world/BigBossGlade.h"
#include "world/MsgAutoMPHP.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;

// Builds a whole scene by hand for one device: a map, a hero with long figures to print, and hot
// keys in every place. The name and the notch of the device choose the layout, and both choices
// have to be made before load_Image_Pointer works out the places. The game screen is shown last,
// when the map, the hero and the keys exist. Much of this is static, so the destructor puts back
// the layout and some of the rest.
struct HudLooks : Gallery {
    HudLooks() {
        bringIcons();
        HUD::typeTouch = GetParam().name.starts_with("pad") ? HUD::KEYPAD : HUD::TOUCH;
        C::isTaiTho = GetParam().notch > 0;
        GameScreen::interfaceGame->load_Image_Pointer();
        LoadMap::mLockMap = Array<int8_t>(30, int8_t(8));
        LoadMap::specMap = LoadMap::MAP_NORMAL;
        LoadMap::isOnlineMap = true;
        // Width, height and a zero, then one byte for each of the 30 * 20 tiles; resize fills only
        // the new bytes with 1. A tile is 24 wide, which gives the camera's limits of 720 and 480
        // below.
        Bytes map{30, 20, 0};
        map.resize(3 + 30 * 20, 1);
        C::loadmap->loadmap(map);
        C::loadmap->idMap = 2;
        C::mapBack = make<MapBackGround>();
        C::mapBack->setBackGround(7, 0);
        const auto hero = GameScreen::player = make<Player>();
        hero->name = "Isla";
        hero->isInfo = true;
        hero->Lv = 26;
        hero->percentLv = 734;
        hero->Hp = 123456;
        hero->maxHp = 150000;
        hero->Mp = 190;
        hero->maxMp = 230;
        hero->x = hero->y = 240;
        hero->gem = 1320;
        Player::pesoTest = hero->peso = 1234567;
        GameScreen::vecPlayers->removeAllElements();
        GameScreen::addPlayer(hero);
        Player::mComboSkill = {};
        HUD::timeShowNameMap = -1;
        HUD::yShowNameMap = HUD::tickeffShowMoney = 0;
        HUD::yEffShowMoney = -25;
        // Puts the hero in the middle and two thirds down: on a canvas of 480 by 320 the camera
        // stands at x = 240 - 240 = 0 and y = 240 - 212 = 28. The division comes first, so 320 / 3
        // * 2 is 212.
        MainScreen::cameraMain->setAll(720, 480, 240 - MotherCanvas::w / 2, 240 - MotherCanvas::h / 3 * 2);
        fillHotKeys();
        C::gameScr->Show();
    }
    ~HudLooks() override {
        C::isTaiTho = false;
        HUD::typeTouch = HUD::TOUCH;
        Clan_Screen::isNew = false;
        LoadMap::mLockMap = {};
    }
    // Hides the run of Gallery, so that each run in these tests also expects errorsOf to come back
    // empty.
    static void run(int ticks) {
        EXPECT_EQ(errorsOf([&] { Gallery::run(ticks); }), "");
    }
    // Plays the server's part for the icons: each is asked for by its index within its kind, then
    // delivered under the number first + i. A file that is not in the folder for this zoom level
    // is passed over.
    static void bringIcons() {
        const auto folder = "build/res/x" + std::to_string(mGraphics::zoomLevel) + "/server/";
        const auto bring = [&](int first, int n, const ObjectData::Images& cache) {
            for (int i = 0; i < n; i++) {
                std::ifstream file(folder + std::to_string(first + i) + ".png", std::ios::binary);
                ObjectData::getImageAll(i, cache, first);
                if (file) ObjectData::SetImage(first + i, Bytes(std::istreambuf_iterator<char>(file), {}));
            }
        };
        bring(ObjectData::SKILL, 8, ObjectData::hashImageSkill);
        bring(ObjectData::SKILL_SMALL, 8, ObjectData::hashImageSkillSmall);
        bring(ObjectData::POTION, 4, ObjectData::hashImagePotion);
        bring(ObjectData::ICON_CLAN, 4, ObjectData::hashImageIconClan);
        bring(ObjectData::IMAGE_OTHER_NEW, 14, ObjectData::HashImageOtherNew);
    }
    // The hot key index depends on the kind alone, so potions of one kind share one wait: the one
    // set for POTION_HP applies to the hot keys and to the effect on the hero.
    static Ref<Potion> potion(int id, int kind, int count) {
        const auto item = make<Potion>(int16_t(id));
        item->typeObject = MainObject::CAT_POTION;
        item->idIcon = int16_t(id);
        item->Hp_Mp_Other = int8_t(kind);
        item->numPotion = int16_t(count);
        item->indexHotKey = int16_t(Player::HARDCODE_INDEXPOTION + kind);
        return item;
    }
    // Twelve keys in two tabs of six: i = 7 is key 1 of tab 1. The icons repeat after eight, as
    // bringIcons delivers no more. Keys 4 and 5 of each tab get a potion after their skill, with
    // counts of one and of three digits.
    static void fillHotKeys() {
        for (int i = 0; i < 12; i++) {
            const auto& hot = Player::hotkeyPlayer[i / 6][i % 6];
            const auto skill = make<MainSkill>(int16_t(i), int16_t(-1));
            skill->indexHotKey = int16_t(i);
            hot->setSkill(skill, int16_t(i % 8));
            if (i == 3) skill->lvRelic = 2;
            if (i % 6 == 5) hot->setPotion(potion(0, Potion::POTION_HP, 128));
            if (i % 6 == 4) hot->setPotion(potion(1, Potion::POTION_MP, 7));
        }
        for (int i = 0; i < 6; i++) {
            const auto hot = make<Hotkey>();
            const auto skill = make<MainSkill>(int16_t(20 + i), int16_t(-1));
            skill->indexHotKey = int16_t(20 + i);
            hot->setSkill(skill, int16_t(i));
            Player::hotkeyBuffPlayer[i] = hot;
        }
        wait(0, 9000);
        wait(1, 900);
    }
    // The wait starts at the game's present time. The limit is always 12000, so a time of 9000 is
    // three quarters of it, and 12000, the longest used here, is all of it.
    static void wait(int index, int time) {
        const auto delay = DelaySkill::getDelay(index);
        delay->value = time;
        delay->limit = 12000;
        delay->timebegin = C::timeNow;
    }
    static void notify(const std::string& text, int8_t kind, int badge = -1) {
        const auto info = make<InfoShowNotify>(text, kind);
        info->setFont(nullptr);
        info->iconClan = int16_t(badge);
        HUD::addInfoServer(info);
    }
    // Takes a picture, and expects no short text to be cut off. Long ones run through the strips of the notices.
    void look(const std::string& name) {
        shot(name);
        for (const auto& shown : engine::video::texts())
            EXPECT_FALSE(shown.isCut && shown.text.size() < 30) << name << ": " << shown.text;
    }
    Outbox outbox;
};

std::vector<TestDevice> screens() {
    using engine::Device;
    std::vector<TestDevice> all;
    const std::pair<int, int> sizes[] = {{200, 200}, {240, 200}, {280, 200}, {320, 240}, {331, 240}, {480, 320}};
    int i = 0;
    for (const auto& [w, h] : sizes) {
        // The i++ stands in the first initialiser, so other already sees the next value and gets
        // the other language: for the first size, language is en and other is vi. The next size
        // swaps them.
        const std::string language = i++ % 2 == 0 ? "en" : "vi", other = i % 2 == 0 ? "en" : "vi";
        all.push_back({"tap" + std::to_string(w), Device::Android, w, h, 0, language});
        all.push_back({"pad" + std::to_string(w), Device::Android, w, h, 0, other});
        all.push_back({"keys" + std::to_string(w), Device::Keypad, w, w < 320 ? 320 : h, 0, language});
    }
    all.push_back({"tapnotch", Device::Android, 2400, 1080, 90, "vi"});
    all.push_back({"padnotch", Device::Android, 2400, 1080, 90, "en"});
    return all;
}

INSTANTIATE_TEST_SUITE_P(, HudLooks, testing::ValuesIn(screens()), nameOf);

TEST_P(HudLooks, TheMapDoesNotShowThroughEmptyHotKeys) {
    for (int i = 0; i < int(HUD::mPosKillCur.size()); i++) Player::hotkeyPlayer[Player::currentTab][i] = nullptr;
    // Paints the display over one plain colour and returns the pixels at the middles of the keys.
    // If two different colours give the same pixels, the ground does not show there.
    const auto middlesOver = [](int ground) {
        const auto g = make<mGraphics>();
        engine::video::begin();
        g->setColor(ground);
        g->fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
        GameScreen::interfaceGame->paintInGame(*g);
        const auto pixels = engine::video::pixels();
        std::vector<engine::Argb> middles;
        // The places are in the game's units, so both x and y have to be multiplied by the zoom:
        // at zoom 2 and a width of 960 pixels, (432, 246) gives (246 * 960 + 432) * 2 = 473184,
        // which is row 492, column 864.
        for (const auto& [x, y] : HUD::mPosKillCur)
            middles.push_back(pixels.at(size_t((y * engine::video::width() + x) * mGraphics::zoomLevel)));
        return middles;
    };
    EXPECT_EQ(middlesOver(0x00FF00), middlesOver(0xFF00FF));
}

TEST_P(HudLooks, EverythingCanBeRead) {
    const auto& hud = GameScreen::interfaceGame;
    GameScreen::numMess = 12;
    HUD::nameMap = C::language == 1 ? "Gorse Field" : "Đồng Kim Tước";
    // The name is set directly, so wtable has to be set with it: the width of the text and 20
    // more, but at least 100.
    HUD::wtable = std::max(mFont::sans_7b_white->getWidth(HUD::nameMap) + 20, 100);
    HUD::timeShowNameMap = 0;
    hud->addEffCurrent(potion(0, Potion::POTION_HP, 127));
    for (int i = 0; i < 4; i++) {
        const auto buff = make<Item_Skill_Eff>(int16_t(i), int16_t(i), Player::HARDCODE_INDEXPASSIVE);
        hud->addEffCurrent(buff);
        wait(buff->indexHotKey, 3000 * (i + 1));
    }
    wait(Player::HARDCODE_INDEXPOTION + Potion::POTION_HP, 5000);
    notify(T::fullInven, InfoShowNotify::INFO_NOR);
    notify("Isla +12", InfoShowNotify::INFO_IMP, 1);
    HUD::addInfoPlayerNormal(T::manaLost, mFont::sans_7_yellow);
    run(20);
    look("world");

    // Now the display shows the hero's money, news of his clan, counters of hidden powers, and a combo.
    GameScreen::player->clan = make<MainClan>(int16_t(1), int16_t(1), int8_t(0));
    Clan_Screen::isNew = true;
    HUD::timeShowNameMap = -1;
    HUD::yShowNameMap = 0;
    HUD::tickeffShowMoney = 60;
    // Only the first two of the twenty places are filled; the display has to cope with the empty
    // ones.
    HUD::mCountKichAn = Array<Ref<Item_Skill_Eff>>(20);
    for (int i = 0; i < 2; i++) {
        HUD::mCountKichAn[i] = make<Item_Skill_Eff>(int16_t(i), int16_t(9 + i), Player::HARDCODE_INDEX_EFF_SPEC);
        HUD::mCountKichAn[i]->numPotion = int16_t(3 + i);
    }
    Player::mComboSkill = {0, 1, 2, 3, 4};
    Player::indexCombo = 1;
    run(20);
    look("money");
    const auto invitation = make<InfoMemList>(5);
    invitation->name = "Nettle";
    invitation->info = T::party;
    HUD::addShowEvent(invitation);
    run(15);
    look("invitation");
}

struct InBattle : HudLooks {
    static bool isShown(const std::string& text) {
        return std::ranges::any_of(engine::video::texts(), [&](auto& shown) { return shown.text == text; });
    }
};

INSTANTIATE_TEST_SUITE_P(, InBattle, testing::ValuesIn(testDevices()), nameOf);

TEST_P(InBattle, TimersScoresAndGiantsCanBeRead) {
    for (const int8_t type : {0, 1}) GameScreen::vecBigBossGlade->addElement(make<BigBossGlade>(type));
    Bytes glade{30, 20, 0};
    // Five rows take 150 bytes of 0, and the next resize fills only what is new, fifteen rows,
    // with 1. With tiles of 24 the ground starts at y = 120, so the hero at 150 stands just inside
    // it.
    glade.resize(3 + 30 * 5, 0);  // the sky, in which the giants stand
    glade.resize(3 + 30 * 20, 1);
    C::loadmap->loadmap(glade);
    GameScreen::player->y = GameScreen::player->toY = 150;
    receive(Cmd_Message::TIME_SHOW, Fields().B(2).S(600).U("Glade"));
    receive(Cmd_Message::TIME_SHOW, Fields().B(3).S(20).U("Revival"));
    run(40);
    look("giants");
    for (const auto* text : {"Olaf", "Knut", "Glade", "Revival"}) EXPECT_TRUE(isShown(text)) << text;
    for (const int who : {0, 1}) {
        GameScreen::vecBigBossGlade->elementAt(who)->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_FIRE);
        // Six ticks bring the giant into his action for the picture, and ten more pass before the
        // next giant starts.
        run(6);
        look("giant" + std::to_string(who));
        run(10);
    }
    GameScreen::vecBigBossGlade->removeAllElements();

    // Kind 3 comes again with a time of 0, after the Revival it brought before. Kind 4 carries two
    // more bytes behind its time, and the first of them, 17, must be in the picture.
    receive(Cmd_Message::TIME_SHOW, Fields().B(3).S(0).U(""));
    receive(Cmd_Message::TIME_SHOW, Fields().B(4).S(90).B(17).B(4));
    receive(Cmd_Message::PVP_TYPE, Fields().B(3));
    run(12);
    look("scores");
    EXPECT_TRUE(isShown("17"));

    LoadMap::specMap = LoadMap::MAP_TOWER;
    receive(Cmd_Message::UPDATE_TOWER, Fields().B(3).S(23).S(3).S(11).S(2));
    receive(Cmd_Message::UPDATE_TOWER, Fields().B(4).B(1));
    receive(Cmd_Message::UPDATE_TOWER, Fields().B(2).B(4).B(3).U("Dab"));
    run(50);
    look("towers");
    EXPECT_TRUE(isShown("23"));

    LoadMap::specMap = LoadMap::MAP_NORMAL;
    // objPvPNew holds this same object, so the figures set on it below are those of the opponent
    // in the picture.
    const auto other = GameScreen::objPvPNew = make<MainObject>();
    other->Lv = 100;
    other->LvThongThao = 7;
    other->Hp = other->Mp = 300;
    other->maxHp = other->maxMp = 900;
    receive(Cmd_Message::TIME_SHOW, Fields().B(5).S(90).B(2).B(1).B(3));
    receive(Cmd_Message::PVP_TYPE, Fields().B(1));
    run(5);
    look("duel");
}

TEST_P(InBattle, TheDialogsForAutomaticPlayCanBeReadAndSet) {
    for (int i = 0; i < 4; i++) {
        const auto buff = make<Skill_Info>();
        buff->ID = buff->idIcon = int16_t(i);
        buff->typeSkill = Skill_Info::SKILL_BUFF;
        Player::vecListSkill->addElement(buff);
    }
    Player::isMPHP = Player::isGetItem = false;
    for (const int command :
         {playing::CMD_AUTO_FIRE, playing::CMD_SWITCH_PICKING_UP, playing::CMD_SWITCH_AUTO_POTIONS}) {
        C::gameScr->commandPointer(command, 0);
        run(10);
        look("sheet" + std::to_string(command));
    }
    // The rest needs a finger. The open dialog is that of the last command in the loop, so
    // CMD_SWITCH_AUTO_POTIONS has to stay last there.
    if (!C::isTouch) return;
    const auto sheet = C::currentDialog;
    pointer(engine::Event::PointerDown, sheet->xDia + 44, sheet->yDia + 50);
    EXPECT_EQ(MsgAutoMPHP::hp, 10);
    // The finger pressed on the bar of hp also drifts 30 down, yet hp goes on following it, from
    // 10 to 90, while mp has to read 30.
    pointer(engine::Event::PointerMove, sheet->xDia + 150, sheet->yDia + 80);
    pointer(engine::Event::PointerUp, sheet->xDia + 150, sheet->yDia + 80);
    EXPECT_EQ(std::pair(MsgAutoMPHP::hp, MsgAutoMPHP::mp), std::pair(90, 30)) << "the bar follows the finger";
    tap(sheet->xDia + 100, sheet->yDia + 105);
    EXPECT_EQ(MsgAutoMPHP::typeUu, 1);
}

struct Turned : HudLooks {};

INSTANTIATE_TEST_SUITE_P(, Turned, testing::Values(TestDevice{"notch", engine::Device::Android, 2400, 1080, 90, "en"}),
                         nameOf);

TEST_P(Turned, TheButtonsFollowTheEdgeOfTheScreen) {
    // At first the notch of 90 narrows the canvas; then the phone is turned and the safe area
    // covers the whole 2400, so the canvas grows. The button has to keep its distance from the
    // right edge, which fails if its place is not worked out anew.
    const int narrow = MotherCanvas::w, margin = narrow - HUD::xAutoFire;
    engine::Device::orientation = engine::Device::LandscapeRight;
    engine::Device::safeArea = {0, 0, 2400, 1080};
    run(40);
    EXPECT_GT(MotherCanvas::w, narrow);
    EXPECT_EQ(HUD::xAutoFire, MotherCanvas::w - margin);
}

}  // namespace
