// What windows show stands where it can be read and reached, on every kind of screen.
#include <algorithm>
#include <fstream>
#include <functional>
#include <iterator>
#include <optional>

#include "character/ScreenMaxLevel.h"
#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/Item.h"
#include "items/TabShop.h"
#include "map/LoadMap.h"
#include "map/MapOff_Strait.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "tests/support/Gallery.h"
#include "ui/iCommand.h"
#include "ui/ListChar_Screen.h"
#include "ui/ListChar_ScreenCommands.h"
#include "ui/LoginScreen.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/Boat.h"
#include "world/Other_Player.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using std::to_string;

constexpr int anyCommand = 1;

// Gives each test a fresh player and two ways to look: at a window opened over the sea by a server
// message or a command, or at one thing painted alone on a coloured sheet. The checks then read
// the texts and pixels of the last picture.
class Layouts : public Gallery {
protected:
    Layouts() { GameScreen::player = make<Player>(); }
    // Returns where a text stands, in logical pixels, or nothing when it is missing or cut off.
    static std::optional<engine::Box> whole(const std::string& text) {
        // Texts are recorded in device pixels, counted from before the notch. With a notch of 40
        // and a zoom of 2, a text at 240 gives (240 - 40) / 2 = 100.
        const int zoom = mGraphics::zoomLevel;
        for (const auto& [shown, at, isCut] : engine::video::texts())
            if (shown == text && !isCut)
                return engine::Box{(at.x - GetParam().notch) / zoom, at.y / zoom, at.w / zoom, at.h / zoom};
        return {};
    }
    // Runs the window in front over the open sea, and takes a picture of it.
    void look(const std::string& name, int ticks = 15) {
        if (!(C::currentScreen == sea)) C::currentScreen->lastScreen = sea;
        run(ticks);
        shot(name);
    }
    // Paints one flat colour and then whatever draw holds, so gaps show up in that colour. draw
    // must be set before the first paint, as calling an empty std::function throws.
    struct Sheet : Sea {
        void paint(mGraphics& g) override {
            g.setColor(0xFF00FF);
            g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
            draw(g);
        }
        std::function<void(mGraphics&)> draw;
    };
    // Loads the pictures of a ship, as if the server had sent them.
    static void bringShip() {
        for (int part = 0; part < 4; part++) {
            const auto number = to_string(ObjectData::BOAT + part);
            std::ifstream file("build/res/x" + to_string(mGraphics::zoomLevel) + "/server/" + number + ".png",
                               std::ios::binary);
            ObjectData::SetImage(ObjectData::BOAT + part, Bytes(std::istreambuf_iterator<char>(file), {}));
        }
    }
    static std::vector<engine::Argb> drawn(const std::function<void(mGraphics&)>& draw) {
        const auto sheet = make<Sheet>();
        sheet->draw = draw;
        sheet->Show();
        run(2);
        // The sheet may stay the current screen after the return, while draw often refers to
        // locals of the caller. An empty function keeps later paints from reaching into a call
        // that has ended.
        sheet->draw = [](mGraphics&) {};
        return engine::video::pixels();
    }

    Outbox outbox;
};
INSTANTIATE_TEST_SUITE_P(, Layouts, testing::ValuesIn(testDevices()), nameOf);

TEST_P(Layouts, TheServersWindowsShowTheirWordsWhole) {
    GameScreen::player->gem = 987;
    const auto demand = (C::isTouch ? T::tichLuyNap + " " : "") + "2000K " + T::vnd;
    const auto lot = " I20 I60 I90 B4 URum S1 S5 B0 B0";
    const auto warrant = " UAnna I5000 UBo S1 S0 S1 S-1 B";
    // The words must stand uncut in the window, in the form it gives them: the 5000 in the payload
    // of the warrants is looked for as "5.000". An empty list leaves the check that a window
    // opened at all.
    const struct {
        std::string name;
        int opcode;
        std::string payload;
        std::vector<std::string> words;
    } windows[] = {
        {"auction", Op::DAU_GIA, std::string("B0 B2 B9") + lot + " B10" + lot, {}},
        {"flags", Op::SHOP_NPC, "B107 UFlags B107 S1 S1 S1 UGull UWhite S1", {C::isShortH ? "Flags" : "987"}},
        {"savings", Op::TICH_LUY_CONG_DON, "B0 B1 S2000 I1500 B0", {"1500K", demand}},
        {"warrants", Op::LENH_TRUY_NA, std::string("B0 S2 S1") + warrant + "1 S2" + warrant + "0", {"5.000"}},
        {"poster", Op::LENH_TRUY_NA, "B1 S9 UBo I1205000 S1 S0 S1 B6 S3 S3 S3 S3 S3 S3 B0 B0", {}}};
    for (const auto& window : windows) {
        // Going back to the sea each time makes the assertion below prove that this message, and
        // not the one before, opened a window.
        sea->Show();
        receive(window.opcode, window.payload);
        ASSERT_FALSE(C::currentScreen == sea) << window.name;
        look(window.name);
        for (const auto& word : window.words) EXPECT_TRUE(whole(word)) << window.name << ": " << word;
        if (window.opcode != Op::DAU_GIA) continue;
        const auto bid = whole(T::dauGia) ? whole(T::dauGia) : whole(T::dGia);
        const auto last = whole(T::giaChot) ? whole(T::giaChot) : whole(T::gChot);
        ASSERT_TRUE(bid && last);
        EXPECT_LE(bid->x + bid->w, last->x) << "the heads of the auction keep apart";
    }
}

TEST_P(Layouts, ACaptionKeepsToItsButton) {
    const std::string endless = "Swear by the old anchor that you will never leave the crew again", word(90, 'o');
    // T::close comes first for each type, so its height becomes the limit for the captions after
    // it, and none of their texts may be taller. Moved further back in the list, it would leave
    // the captions before it with a limit of 0 or with that of another type.
    int hShort = 0;
    for (const auto type : {iCommand::BTT_NOR, iCommand::BTT_RED, iCommand::BTT_SPEC})
        for (const auto& caption : {T::close, T::leaveSudo, T::delChar, endless, word}) {
            const auto button = make<iCommand>(caption, anyCommand, sea);
            button->setTypeButton(type);
            if (type == iCommand::BTT_SPEC) button->setTypeSpec();
            button->setPos(MotherCanvas::hw, MotherCanvas::hh, nullptr, caption);
            drawn([&](mGraphics& g) { button->paint(g, 0, 0); });
            shot("caption" + to_string(type));
            // A button stands around its middle: with hw at 160 and a width of 70 it spans 125 to
            // 195, and each text must keep within that.
            const int zoom = mGraphics::zoomLevel, left = MotherCanvas::hw - button->wimgCmd / 2;
            ASSERT_FALSE(engine::video::texts().empty());
            for (const auto& [text, at, isCut] : engine::video::texts()) {
                EXPECT_GE(at.x - GetParam().notch, left * zoom) << text;
                EXPECT_LE(at.x - GetParam().notch + at.w, (left + button->wimgCmd) * zoom) << text;
                if (caption == T::close) hShort = at.h;
                EXPECT_LE(at.h, hShort) << text;
            }
        }
}

TEST_P(Layouts, MasteryNamesItsAttributesInsideItsFrame) {
    receive(Op::ONE_POINT_MAX_LEVEL,
            "B0 S3 B3 S999 UCông S2 S10 S999 UHP_cộng_thêm S2 S10 S999 USát_thương_chí_mạng S2 S10");
    receive(Op::ONE_POINT_MAX_LEVEL, "B2 S3");
    look("mastery");
    const auto& window = *ScreenMaxLevel::gI();
    EXPECT_TRUE(whole("HP cộng thêm:"));
    // Texts that start below the window's bottom edge are passed over. The others must start at
    // least 6 logical pixels inside its left edge, compared in device pixels.
    for (const auto& [text, at, isCut] : engine::video::texts())
        if (at.y < (window.y + window.h) * mGraphics::zoomLevel)
            EXPECT_GE(at.x - GetParam().notch, (window.x + 6) * mGraphics::zoomLevel) << text;
}

TEST_P(Layouts, TheTitleOfAWheelStandsOnARibbonBesideThePurse) {
    const auto expectRibbonFor = [&](const std::string& title) {
        // Half a ribbon is added to the middle of the title. On a screen 320 wide the ribbon must
        // end by 320 - 78 + 1 = 243, so the middle of the title may be at 159 at most.
        constexpr int wMoney = 78, halfRibbon = 84;
        const auto at = whole(title);
        ASSERT_TRUE(at);
        EXPECT_LE(at->x + at->w / 2 + halfRibbon, MotherCanvas::w - wMoney + 1);
    };
    receive(Op::QUAY_OC_SEN, "B0 UWheel_of_Shells");
    look("shells");
    expectRibbonFor("Wheel of Shells");
    receive(Op::HUY_HIEU_CLAN_VIP, "B3 B0 S1 S5 B4 S1");
    look("badges");
    expectRibbonFor(T::huyHieuHanhTrinh);
}

TEST_P(Layouts, AnInvitationEndsBeforeItsCross) {
    const std::string tooLong = "A name that goes on and on and on";
    InfoMemList::setTypeEvent(6, InfoMemList::ADD_PARTY, "Anna", T::eventParty, 0, 0);
    InfoMemList::setTypeEvent(7, InfoMemList::ADD_FRIEND, "Bo", T::eventAddFriend, 0, 0);
    InfoMemList::setTypeEvent(8, InfoMemList::ADD_TRADE, tooLong, T::eventTrade, 0, 0);
    const auto inbox = C::eventScr;
    inbox->Show(sea);
    look("inbox");
    const auto text = whole(T::eventAddFriend);
    ASSERT_TRUE(text);
    EXPECT_LE(text->x + text->w, inbox->xSub + inbox->wSub - (C::isTouch ? 38 : 10));
    // whole finds nothing for a text that is cut or missing, so this accepts both, but not a name
    // that runs on in full.
    EXPECT_FALSE(whole(tooLong));
}

TEST_P(Layouts, EveryGiftOfALongListCanBeBroughtIntoView) {
    constexpr int gifts = 24;
    // The amounts run from 100 to 123, which gives each row a text of its own to be found by. One
    // kind is expected to show the amount without the name.
    const auto nameOfGift = [](int kind, int i) {
        return to_string(100 + i) + (kind == MsgShowGift::OPEN_BOX_QUAY_SO ? "" : " Pearl");
    };
    for (const int kind : {MsgShowGift::GIFT_QUEST, MsgShowGift::OPEN_BOX, MsgShowGift::OPEN_BOX_WANTED_GO,
                           MsgShowGift::OPEN_BOX_QUAY_SO}) {
        SCOPED_TRACE(kind);
        auto payload = "B" + to_string(kind) + " UBox U B" + to_string(gifts);
        for (int i = 0; i < gifts; i++) payload += " B4 UPearl S1 I" + to_string(100 + i) + " B0";
        receive(Op::SHOW_GIFT, payload);
        const auto box = as<MsgShowGift>(C::currentDialog);
        ASSERT_TRUE(box);
        // A way of 1 goes towards the later rows and -1 goes back. With keys it holds 8 or 2 for
        // one update per gift; by touch it drags 100 logical pixels eight times. The 40 updates at
        // the end give the list time to come to rest.
        const auto scroll = [&](int way) {
            for (int i = 0; i < (C::isTouchNoOrPC() ? gifts : 8); i++) {
                if (C::isTouchNoOrPC()) {
                    C::keyMyHold[way > 0 ? 8 : 2] = true;
                    box->update();
                    continue;
                }
                pointer(engine::Event::PointerDown, MotherCanvas::hw, MotherCanvas::hh);
                pointer(engine::Event::PointerMove, MotherCanvas::hw, MotherCanvas::hh - way * 100);
                pointer(engine::Event::PointerUp, MotherCanvas::hw, MotherCanvas::hh - way * 100);
            }
            for (int i = 0; i < 40; i++) box->update();
        };
        // 24 gifts get 10 * 24 + 20 = 260 updates, so that rows which appear one after another are
        // all out before the last one is looked for.
        for (int i = 0; i < 10 * gifts + 20; i++) box->update();
        // The other kinds show their rows one by one, and have come to their end by themselves.
        if (kind == MsgShowGift::GIFT_QUEST) scroll(1);
        look("gifts-end" + to_string(kind), 1);
        const auto last = whole(nameOfGift(kind, gifts - 1));
        ASSERT_TRUE(last && whole("Box") && whole(T::close));
        EXPECT_LE(last->y + last->h, whole(T::close)->y);
        scroll(-1);
        look("gifts" + to_string(kind), 1);
        EXPECT_TRUE(whole(nameOfGift(kind, 0)));
        // Without this the box would stay the current dialog, and the next round could find it
        // instead of a new one.
        C::end_Dialog();
    }
}

TEST_P(Layouts, APurchaseIsConfirmedOverItsDialog) {
    const auto buttons = make<mVector<iCommand>>();
    buttons->addElement(make<iCommand>("x1", anyCommand, sea));
    MsgDialog::xEFF = MsgDialog::yEFF = 0;
    C::Start_Normal_DiaLog_New(T::hoiMua + "\n(5 Ruby)", buttons, true, "Rum");
    run(15);
    receive(Op::BUY_POTION_OK, "UBought");
    look("bought", 12);
    EXPECT_TRUE(whole("Bought"));
}

TEST_P(Layouts, SocketsShowBeforeAStoneIsSet) {
    const auto boxWith = [](int8_t sockets) {
        const auto item = make<Item>(int8_t(3), int16_t(1), int16_t(1), "Sabre", int8_t(0));
        item->setDataItem(1, 0, 0, 0, 0, 0, sockets, {}, 0, 0, -1);
        item->wInfo = 120;
        item->hInfo = 60;
        return drawn(
            [&](mGraphics& g) { MainTab::paintInfoEveryWhere(g, item, nullptr, 0, 20, 20, 0, 0, false, nullptr, 0); });
    };
    // The two items differ in their number of sockets alone, so the pictures can differ only
    // through the sockets.
    const auto two = boxWith(2);
    EXPECT_TRUE(two != boxWith(3));
    shot("sockets");
}

TEST_P(Layouts, ADescriptionStaysInsideItsBox) {
    constexpr int x = 20;
    const std::string fullLines(150, 'i');  // narrow letters fill each line to its end
    // Stored under 1, the number that setDataItem gets last below. Together with the potion text
    // it gives the box two long descriptions to break into lines.
    MainItem::hashAttriKichAn->put(1, make<MainItem::Text>(fullLines));
    const auto item = make<Item>(int8_t(3), int16_t(1), int16_t(1), "Sabre", int8_t(0));
    item->setDataItem(1, 0, 0, 0, 0, 0, 0, {}, 0, 0, 1);
    item->setInfoItem({}, 0);
    item->setInfoPotion(fullLines);
    drawn([&](mGraphics& g) { MainTab::paintInfoEveryWhere(g, item, nullptr, 0, x, 20, 0, 0, false, nullptr, 0); });
    const int end = GetParam().notch + (x + item->wInfo) * mGraphics::zoomLevel;
    for (const auto& [text, at, isCut] : engine::video::texts()) EXPECT_TRUE(!isCut && at.x + at.w <= end) << text;
    EXPECT_GT(engine::video::texts().size(), 5u);
}

TEST_P(Layouts, TheShipIsInsideTheShipyardAndBesideItsGoods) {
    bringShip();
    const auto yard = make<TabShop>("", make<mVector<MainItem>>(), MainTabShop::SHOP_BOAT, MainTab::xTab);
    const auto paint = [&](mGraphics& g) { yard->paint(g); };
    // The same yard is painted without and with a ship, so the pixels that differ are the ship's.
    GameScreen::player->myBoat = {};
    const auto without = drawn(paint);
    GameScreen::player->myBoat = {0, 1, 2, 3};
    const auto with = drawn(paint);
    const int w = engine::video::width(), zoom = mGraphics::zoomLevel;
    int inside = 0, outside = 0;
    for (int i = 0; i < int(with.size()); i++) {
        if (with[size_t(i)] == without[size_t(i)]) continue;
        const int x = (i % w - GetParam().notch) / zoom, y = i / w / zoom;
        const bool isInside = x >= MainTab::xTab + 8 && x < yard->xCurBegin && y >= MainTab::yTab + 24 &&
                              y < MainTab::yTab + MainTab::hTab;
        (isInside ? inside : outside)++;
    }
    // 2000 is in logical pixels, so at a zoom of 2 it takes more than 8000 device pixels. Without
    // this a ship that is not painted would pass, since it leaves nothing outside either.
    EXPECT_GT(inside, 2000 * zoom * zoom);
    EXPECT_EQ(outside, 0);
}

TEST_P(Layouts, TheStraitsSeaHasNoHoles) {
    LoadMap::specMap = LoadMap::MAP_STRAIT;
    C::mapBack = nullptr;
    for (const bool isFinish : {false, true}) {
        C::readMess->LoadStrait(isFinish);
        for (int i = 0; i < 21; i++) MapOff_Strait::updateStrait();
        const auto pixels = drawn(MapOff_Strait::paintStrait);
        shot(isFinish ? "strait-finish" : "strait");
        // In each column of pixels there must be water or cliff, from the bottom up to where the sky begins.
        const int w = engine::video::width(), zoom = mGraphics::zoomLevel;
        int holes = 0;
        for (int x = 0; x < MotherCanvas::w; x++) {
            // The coast slopes by 5 in 24: at x = 240 it lies 50 lower than yOffline at the finish
            // and 50 higher otherwise. The search begins 40 above it, but not above the top of the
            // screen.
            const int coast = MapOff_Strait::yOffline + (isFinish ? x : -x) * 5 / 24;
            // One device pixel is sampled for each logical one, and the sheet's own colour there
            // counts as a hole.
            for (int y = std::max(coast - 40, 0); y < MotherCanvas::h - 1; y++)
                holes += pixels.at(size_t(y * zoom * w + x * zoom + GetParam().notch)) == 0xFFFF00FF;
        }
        EXPECT_EQ(holes, 0) << isFinish;
    }
    // specMap is static and outlives this test, so it is put back for the next ones.
    LoadMap::specMap = LoadMap::MAP_NORMAL;
}

TEST_P(Layouts, ALeavingHerosWordsAndTheButtonsAroundHimCanBeRead) {
    const auto hero = make<Other_Player>(int16_t(1), int8_t(0), "Anna", 0, 0);
    hero->typeSpecCharList = ListChar_Screen::CHAR_DEL;
    hero->timeDie = 2880;
    ListChar_Screen::vecListChar->addElement(hero);
    const auto screen = ListChar_Screen::gI();
    screen->Show();
    run(3);
    shot("heroes");
    const auto caption = whole(T::delChar);
    ASSERT_TRUE(caption);
    if (C::isTouch) {
        const int left = screen->cmdDelChar->xCmd - screen->cmdDelChar->wimgCmd / 2;
        EXPECT_GE(caption->x, left + 4);
        EXPECT_LE(caption->x + caption->w, left + screen->cmdDelChar->wimgCmd - 4);
        EXPECT_LE(left + screen->cmdDelChar->wimgCmd, MotherCanvas::w);
    }
    screen->commandPointer(choosing::CMD_CHOOSE_WHOM_TO_DELETE, 0);
    run(5);
    shot("heroes-leaving");
    // Gives the place of a text in the recorded order, which the check below takes as the order of
    // painting, or the number of texts when none begins this way.
    const auto layerOf = [](const std::string& begin) {
        const auto& all = engine::video::texts();
        return std::ranges::find_if(all, [&](const auto& line) { return line.text.starts_with(begin); }) - all.begin();
    };
    // Only the first word is looked for, as the speech may be broken into lines at a later space.
    const auto words = layerOf(T::chatXoaChar.substr(0, T::chatXoaChar.find(' ')));
    // A missing speech would get the highest index, and the comparison after it would then hold
    // for nothing.
    ASSERT_LT(words, std::ssize(engine::video::texts()));
    if (C::isTouch) EXPECT_LT(layerOf(T::del), words) << "the button lies behind them";
}

TEST_P(Layouts, NothingOnTheShoreHidesWhatDeletesAHero) {
    bringShip();
    const auto screen = ListChar_Screen::gI();
    for (int heroes = 1; heroes <= 3; heroes++) {
        ListChar_Screen::vecListChar->addElement(make<Other_Player>(int16_t(heroes), int8_t(0), "Anna", 0, 0));
        screen->Show();
        screen->selectChar = heroes - 1;
        screen->commandPointer(choosing::CMD_CHOOSE_WHOM_TO_DELETE, 0);
        run(3);
        shot("heroes-deleting-" + to_string(heroes));
        const auto shown = engine::video::pixels();
        // The ship and the backdrop are taken away and the screen is painted again without a tick
        // in between. Pixels that differ show one of those two, while a button that lies over them
        // looks the same in both pictures.
        screen->boat->isPaint = false;
        C::mapBack = nullptr;
        engine::App::repaint();
        const auto alone = engine::video::pixels();
        EXPECT_FALSE(shown == alone);
        const int zoom = mGraphics::zoomLevel, w = engine::video::width();
        // Counts the differing samples, one per logical pixel, in a box around a middle. For a
        // button the box is 44 by 20, or 880 samples, and at() throws if an index falls outside
        // the picture.
        const auto covered = [&](int xMiddle, int yMiddle, int wHalf, int hHalf) {
            int pixels = 0;
            for (int y = yMiddle - hHalf; y < yMiddle + hHalf; y++)
                for (int x = xMiddle - wHalf; x < xMiddle + wHalf; x++) {
                    const auto at = size_t(y * zoom * w + x * zoom + GetParam().notch);
                    pixels += shown.at(at) != alone.at(at);
                }
            return pixels;
        };
        for (int i = 0; i < screen->vecDelButton->size(); i++) {
            const auto button = screen->vecDelButton->elementAt(i);
            EXPECT_EQ(covered(button->xCmd, button->yCmd, 22, 10), 0) << i << " of " << heroes;
        }
        // With keys a cross marks the hero.
        const auto [x, y] = screen->mPosShow[size_t(heroes - 1)];
        if (C::isTouchNoOrPC()) EXPECT_EQ(covered(x, y - 52, 5, 2), 0) << heroes;
    }
}

TEST_P(Layouts, TheButtonsOfTheFirstScreensAndOfATalkAreOnTheScreen) {
    const auto speaker = make<MainObject>();
    speaker->typeObject = MainObject::CAT_NPC;
    speaker->name = "Barnaby";
    GameScreen::addPlayer(speaker);
    C::menu->startAt_NPC_Quest(nullptr, "Go east.", speaker->ID, speaker->typeObject, false, 2);
    look("talk");
    EXPECT_EQ(C::menu->cmdClose->typeButton, iCommand::BTT_SPEC);
    EXPECT_TRUE(whole(T::close));

    receive(Op::LIST_CHAR, "B1 S1 UAnna B1 S5 S0 S1 S-1 B0 B0");
    run(15);
    shot("heroes");
    EXPECT_TRUE(whole(T::delChar));

    C::loginScr->Show();
    run(30);
    shot("login");
    if (C::isTouch) {
        EXPECT_LE(C::loginScr->cmdSwitchForm->xCmd + iCommand::wButtonCmd / 2, MotherCanvas::w);
    }
}

// GoogleTest needs a name of its own for each further instantiation of a suite, hence the prefix.
// All the tests above run once more on a 4:3 screen.
INSTANTIATE_TEST_SUITE_P(Narrow, Layouts,
                         testing::Values(TestDevice{"tablet", engine::Device::Android, 1280, 960, 0, "en"}), nameOf);

}  // namespace
