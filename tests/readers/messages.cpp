// Messages that end too soon: before the login, on the login screen and in play.
#include <gtest/gtest.h>

#include "effects/MainBuff.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "game/Main.h"
#include "game/UpdateImageScreen.h"
#include "items/MainInfoItem.h"
#include "items/Potion.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "tests/support/Errors.h"
#include "tests/support/Fields.h"
#include "tests/support/Home.h"
#include "tests/support/Playing.h"
#include "tests/support/Wire.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/Menu.h"
#include "ui/TabScreen.h"
#include "world/Boat.h"

namespace {

// Receives every beginning of a message, and expects no error afterwards when the screen is updated and painted.
void cut(int opcode, const Bytes& whole, const std::function<void(int)>& tick, const char* place) {
    // Reading a message that ends too soon may itself write to the log, and that is allowed. Only
    // trouble on the screen, with input or in painting counts, so the log is caught and searched
    // for those words.
    testing::internal::CaptureStderr();
    // Both ends are included: the empty message comes first and the whole one last. A payload of 5
    // bytes is therefore received 6 times.
    for (size_t n = 0; n <= whole.size(); n++) {
        receive(opcode, Bytes(whole.begin(), whole.begin() + int(n)));
        // A tick for each length would take long, so there is one at every sixteenth and one after
        // the whole message. For 40 bytes that is after 0, 16, 32 and 40.
        if (n % 16 == 0 || n == whole.size()) tick(1);
        // A dialog that one beginning has opened would otherwise still be there when the next one
        // arrives.
        GameCanvas::end_Dialog();
    }
    tick(2);
    const auto log = testing::internal::GetCapturedStderr();
    for (const char* trouble : {"screen: ", "input: ", "paint"})
        EXPECT_EQ(log.find(trouble), std::string::npos) << place << " " << opcode << "\n" << log;
}

// The whole game, without a server.
class EarlyMessages : public testing::Test {
protected:
    // The resources, the platform and the size of the screen are set before the engine starts, and
    // the ticks after it let the first screen come up.
    EarlyMessages() {
        engine::Resources::open("build/res");
        engine::Device::platform = engine::Device::Android;
        engine::Device::width = 480;
        engine::Device::height = 270;
        GameCanvas::strIP = "127.0.0.1-1";
        engine::App::start(*program, "test");
        tick(12);
    }
    ~EarlyMessages() override { engine::App::stop(); }

    void tick(int n) {
        for (; n > 0; n--) {
            // The clock moves before the update, so each round is a frame of 33 ms with its
            // update, events and painting. The time starts from a fixed value, which makes the
            // runs alike.
            engine::Clock::set(now += 33);
            engine::App::tick();
            engine::App::sendGuiEvent();
            engine::App::repaint();
        }
    }
    // These members are made before the constructor's body starts the engine and go only after the
    // destructor has stopped it, in reverse order. The program and what stands before it must
    // outlast the engine's run.
    Home home;
    int64_t now = 1'700'000'000'000;
    Ref<Main> program = make<Main>();
    Outbox outbox;
};

struct Example {
    int opcode;
    const char* payload;
};
// One character as the list of characters describes it. It ends with a space so that more words
// can follow directly.
const std::string hero = "S7 UAnna B3 S12 S0 S28 S4 B3 B1 S5 B0 B1 S27 ";

// Messages that may come before a hero is in the world, each as a short, valid example.
const Example examples[] = {
    {Op::LOGIN, ""},
    {Op::REGISTER, "B0 UWelcome"},
    {Op::REGISTER_NEW, "B1"},
    {Op::DEL_CHAR, "S7 B1 I2880"},
    {Op::FRIST_LOGIN, "Uquick1"},
    {Op::UPDATE_CREATE_USER_OK, "Uanna Usecret1"},
    {Op::INPUT_PASSWORD, "S3 UYour_account B2 UAccount_name UPassword"},
    {Op::DISCONNECT_WHY, "USomebody_else_has_logged_in"},
    {Op::DONOT_AUTO_RE, ""},
    {Op::DATA_LIST_SERVER, "B1 S2 S5 S6"},
    {Op::DATA_LIST_SERVER, "B2 S2 S115 S7"},
    {Op::DIALOG_SERVER, "S0 B0 U UNo B1 UOk B1 B-1"},
    {Op::DIALOG_SERVER, "S0 B3 U UWait B0 I5"},
    {Op::CHECK_DATA_VERSION, "S1 S1 S1 S1 S1 S1 S1 S1 S1 S1"},
    {Op::SAVE_RMS, "B0 S3 B1 S5"},
    {Op::GET_DATA_INFO_POTION, "S3 UHeals"},
    {Op::TEST_CMD, "B1 B2"},
    {Op::GIAOTIEP_FORMSERVER, "B1 UHello"},
    {Op::INFO_BODY_FASHION, "B1 S1 S5 S2 S6 S7"},
    {Op::INFO_BODY_FASHION, "B2 S1 S5 S1 S6 S1 S7"},
    {Op::CMD_GET_TEMPLATE, "B1 S5 Ucrab S3 S40 I90 B1 B0 B0 S7"},
    {Op::CMD_GET_TEMPLATE, "B4 S1 S2 URum S3 I5 S0 B1 B1 S5 S20 S0 UDrink"},
    {Op::CMD_GET_TEMPLATE, "B96 B2 UFury"},
    {Op::CMD_GET_TEMPLATE, "B98 S3 S2 B3 S0 S0 B1 B0 B0"},
    // Tables, with their version where they have one.
    {Op::GET_DATA, "B2 S1 UStrength B1 B0 S9"},
    {Op::GET_DATA, "B3 B1 S0 S1 S2 B1 B0 UCut S15 S40 B1 S0 I9 S5 I900 B1 USharp B1 S0 B0 B1 B2 S5 B1 S3 S4 B0 B0"},
    {Op::GET_DATA, "B4 B2 B126 B127"},
    {Op::GET_DATA, "B6 S2 UHarbour UInn S9"},
    {Op::GET_DATA, "B7 S1 UShell S9"},
    {Op::GET_DATA, "B8 S1 S2 S3"},
    {Op::GET_DATA, "B9 S1 S2 B3 S0 S0 B1 B0 B0 S9"},
    {Op::GET_DATA, "B10 B1 S3"},
    {Op::GET_DATA, "B11 B1 B2 UIron B0 B4 I50 S0 B1"},
    {Op::GET_DATA, "B12 B1 B1 S500 B0 I50 I40 S1 S10 B1 B-1 B2 S3 S9"},
    {Op::GET_DATA, "B13 B1 S1 S2 S3 S4 S5 S6"},
    {Op::GET_DATA, "B15 S2 S5 Ucrab S3 S40 I90 B1 B0 B0 S7 S6 Ucook S3 S40 I90 B1 B1 B0 S0 S28 B2 B1 S30 B0 S9"},
    {Op::GET_DATA, "B17 L1700000000000"},
    {Op::GET_DATA, "B19 B1 S500 B1 S300"},
    {Op::GET_DATA, "B21 B0"},
    {Op::GET_DATA, "B22 B1"},
    {Op::GET_DATA, "B23 S9 I2 S0"},
    {Op::GET_DATA, "B26 B1 UFury"},
    {Op::GET_DATA, "B27 B1"},
    {Op::GET_DATA, "B28 S1 S1 S2 URum S3 I5 S0 B1 B1 S5 S20 S0 UDrink S9"},
    {Op::GET_DATA, "B29 S1 S1 S2 URum UHeals I5 S0 B1 B1 S5 S20 S0 UDrink S9"},
    {Op::GET_DATA, "B30 B1 UStun"},
    {Op::GET_DATA, "B31 S1 I5 I6 S1 I5 UNice"},
    // Pictures and what is made of them.
    {Op::LOAD_IMAGE, "S3001 B1 B2"},
    {Op::LOAD_IMAGE_NEW, "B7 S12 B1 B2"},
    {Op::SET_SHOW_IMAGE_ANDROID, "Umap S3"},
    {Op::SAVE_IMAGE_ANDROID, "Umap_a.png B1 B2"},
    {Op::GET_DATA_PART, "S5 B4 S1 B0 B0 S2 B0 B0"},
    {Op::GET_BYTE_DATA_EFF, "B1 S3 S4 I500 B0 B0"},
    {Op::GET_BYTE_DATA_EFF, "B2 S3 S4"},
};
// Messages about maps, which come here before there is a hero.
const Example maps[] = {
    {Op::CHANGE_MAP, "S2 B0 B0 S20 S20 I9 I9 I9 I9 B1 B0 I5 B2 B1 B0 B1 B1 I0 B1 UInn S5 S5 B5 S0 B-1 B0 B0 UHarbour"},
    {Op::CHANGE_MAP_NON_DATA, "S2 B0 B0 S20 S20 I9 I9 I9 I9 B1 B0 B-1 B0 B0"},
    {Op::CHANGE_AREA, "B1 B0 S20 S20 I9 I9 I9 I9 B5 S0"},
    {Op::STATUS_AREA, "B2 B0 B1"},
    {Op::OK_CHANGE_MAP_LINK, ""},
    {Op::NUM_PLAYER_MAP, "B1 B9"},
    {Op::SET_WEATHER, "B1 B2"},
    {Op::STRAIT, "B0 B1 I1 B5 I900"},
    {Op::STRAIT, "B4"},
};

// Receives every beginning of these messages on each screen that comes before the world.
TEST_F(EarlyMessages, AMessageThatEndsTooSoonHarmsNothingElse) {
    // Two characters. The first is followed by a state of 0 and nothing more, the second by a
    // state of 2 and a number that belongs to it.
    const auto list = fields("B2 " + hero + "B0 " + hero + "B2 I2880");
    // The places build on each other: each step starts from the screen on which the one before has
    // ended, so their order matters. The first does nothing, because the game starts with the
    // picture download.
    const std::pair<const char*, std::function<void()>> places[] = {
        {"picture download", [] {}},
        {"first screen", [] { GameCanvas::instance->beginGame(); }},
        {"login", [] { GameCanvas::loginScr->Show(); }},
        {"characters", [&] { receive(Op::LIST_CHAR, list); }},
    };
    for (const auto& [place, go] : places) {
        go();
        tick(3);
        // No message in the two tables may lead away from this screen, not even when it arrives
        // whole.
        const auto screen = GameCanvas::currentScreen;
        const auto ticks = [this](int n) { tick(n); };
        for (const auto& example : examples) cut(example.opcode, fields(example.payload), ticks, place);
        for (const auto& example : maps) cut(example.opcode, fields(example.payload), ticks, place);
        ASSERT_EQ(GameCanvas::currentScreen, screen) << place;
        // The list of characters does change the screen, so it comes after the check. It is left
        // out during the picture download, where the next place still has to start from that
        // screen.
        if (screen != GameCanvas::updateImageAndroidScr) cut(Op::LIST_CHAR, list, ticks, place);
    }
}

// When the talk is painted as a list, whose rows have no height yet, the sanitizer ends the test.
TEST_F(EarlyMessages, AHeroWhoComesDuringATalkDoesNotEndTheGame) {
    GameCanvas::instance->beginGame();
    GameCanvas::loginScr->Show();
    receive(Op::DYNAMIC_MENU, "B2 S-1 B1 U B1 UYes");
    // The talk has to be up and painted before the hero comes.
    tick(3);
    // The message breaks off after the name, so the game gets a hero of whom hardly anything is
    // known while the talk is still open.
    receive(Op::MAIN_CHAR_INFO, "S7 UAnna");
    tick(1);
    EXPECT_TRUE(GameCanvas::isMenuShow());
}

using Messages = Playing;

TEST_F(Messages, AMessageThatEndsTooSoonLeavesTheHeroWhereHeIs) {
    const auto ticks = [this](int n) {
        while (n-- > 0) tick();
    };
    // The messages about maps are left out here, since a whole one could take the hero elsewhere.
    for (const auto& example : examples) cut(example.opcode, fields(example.payload), ticks, "in play");
    EXPECT_TRUE(isInWorld() && GameScreen::player);
}

TEST_F(Messages, TheScreensBeforeTheGameOpenFromTheWorldAndEndIt) {
    // Both are copied now, because the rounds below leave the world. The name is needed to move
    // the hero, and the ID to choose him again.
    const auto id = GameScreen::player->ID;
    const auto name = GameScreen::player->name;
    // Three pairs of light and list, each with the hero at rest and on his way, make six rounds.
    // The list is empty in two of the pairs and has one character in the third.
    for (const auto& [light, list] : {std::pair(GameCanvas::DAY, std::string("B0")),
                                      {GameCanvas::NIGHT, "B0"},
                                      {GameCanvas::NIGHT, "B1 " + hero + "B0"}})
        for (const bool isTravelling : {false, true}) {
            SCOPED_TRACE(testing::Message() << list << ", light " << int(light) << ", travelling " << isTravelling);
            GameCanvas::Day_Night = light;
            if (isTravelling) {
                server.bring(name, 2);
                // The list must arrive in the middle of the loading, so the round goes on as soon
                // as that has begun.
                until([] { return isLoading(); });
            }
            EXPECT_EQ(errorsOf([&] {
                          // A talk is open when the list comes, so the change of screen also has
                          // to cope with what lies over the old one.
                          GameCanvas::menu->startAt_NPC(nullptr, "Ahoy!", -1, MainObject::CAT_NPC, false, 0, false);
                          receive(Op::LIST_CHAR, list);
                          wait(40);
                          const auto shown = GameCanvas::currentScreen;
                          receive(Op::REBUILD_ITEM, "B0 B1");  // would open a workshop if a hero were in the world
                          wait(4);
                          EXPECT_EQ(GameCanvas::currentScreen, shown);
                      }),
                      "");
            EXPECT_TRUE(GameCanvas::mapBack && GameCanvas::mapBack->mPointObj.size() > 0) << "boats and rocks";
            GameCanvas::currentScreen->keyBack();
            EXPECT_EQ(GameCanvas::currentScreen, GameCanvas::loginScr);
            // Logs in again and chooses the same hero, because the next round starts from the
            // world once more.
            GameCanvas::loginScr->doLogin(false, 0, "sample1", "anchor12");
            until([] { return GameCanvas::currentScreen == GameCanvas::listCharScr; });
            GlobalService::gI()->Select_Char(id, 0, -1);
            until([] { return isInWorld(); });
        }
}

// When a number overflows, the sanitizer ends the test.
TEST_F(Messages, TheFarthestNumbersOverflowNothing) {
    const auto me = GameScreen::player;
    // The hero's own record must have come first. If it came later, it could replace the values
    // that are set here.
    until([&] { return me->isInfo; });
    const Outbox silence;
    // The largest value comes first and the smallest follows. The way from one to the other is
    // 2^64 - 1, which does not fit into 64 bits, so anything that counts from the shown amount to
    // the new one meets its hardest case in the second round.
    for (const int64_t far : {INT64_MAX, INT64_MIN}) {
        receive(Op::UPDATE_INVENTORY, "B3 B0 L" + std::to_string(far) + " I8 S3 S5 B1 B3 B0 B3 I0 I0 I0");
        receive(Op::GET_DATA, Fields().B(17).L(far));
        EXPECT_EQ(GameCanvas::clockServer > 0, far > 0);
        wait(15);
        EXPECT_EQ(Player::pesoTest, far);
    }
    // The clock is static, and the far time must not stay behind for other tests.
    GameCanvas::clockServer = 0;
    for (const int hp : {INT32_MAX, INT32_MIN}) {
        me->Hp = hp;
        // HpEff follows Hp in steps. Thirty calls must bring it all the way to the value, even
        // from INT32_MAX down to INT32_MIN.
        for (int i = 0; i < 30; i++) me->setHpEff();
        EXPECT_EQ(me->HpEff, hp);
    }
    me->Mp = INT32_MAX;
    // Using -5 mana means gaining 5, which must stop at the largest int.
    me->setUseMana(-5);
    EXPECT_EQ(me->Mp, INT32_MAX);
}

TEST_F(Messages, TextsThatAreKeptByTheThousandAreClippedBetweenLetters) {
    // The first letter has one byte and each of the others three, so a letter can end only after 1
    // + 3k bytes. Without the single byte in front, a cut at 3000 would fall between two letters
    // by chance.
    std::string text = "a";
    while (text.size() < 30'000) text += "ệ";
    receive(Op::GET_DATA_INFO_POTION, Fields().S(900).U(text));
    // 1 + 3 * 999 = 2998, and one more letter would reach 3001. The name below is kept shorter: 1
    // + 3 * 166 = 499, where the next letter would reach 502.
    EXPECT_EQ(MainItem::GetInfoPotion(900), text.substr(0, 2998));
    receive(Op::CMD_GET_TEMPLATE, "B4 S900 S1 U" + text + " S900 I1 S0 B0 B0 S0 S0 S0 UUse");
    EXPECT_EQ(Potion::getTemplatePotion(900)->name, text.substr(0, 499));
}

TEST_F(Messages, AnUnknownAttributeKeepsNoPageFromBeingDrawn) {
    // The attribute and the buff are added by hand below, so the record from the server must
    // already be there and cannot replace them afterwards.
    until([] { return GameScreen::player->isInfo; });
    auto& hero = *GameScreen::player;
    // The number -3 is negative, so it cannot be the index of any attribute. It is put into the
    // hero's own list here, and into the party's buffs by the message below.
    hero.vecAllInfo->addElement(make<MainInfoItem>(int8_t(-3), 5));
    hero.vecBuffCur->addElement(make<MainBuff>(int16_t(1)));
    receive(Op::PARTY_BUFF, "B1 B-3 S7");
    GameCanvas::tabAllScr->idSelect = 2;
    GameCanvas::tabAllScr->Show(GameCanvas::gameScr);
    // The page is painted once, directly, and anything written to the log as an error meanwhile
    // makes the test fail.
    EXPECT_EQ(errorsOf([] { engine::App::repaint(); }), "");
}

TEST_F(Messages, AShipOfTooFewPartsIsPaintedAsFarAsItGoes) {
    mGraphics g;
    const auto ship = make<Boat>(int16_t(9), 100, 100, 0, int8_t(0));
    // The flag is set by hand, because no tick runs here that could do so, and the painting is
    // meant to reach the parts.
    ship->isPaint = true;
    for (const int parts : {1, 2, 3}) {
        // The list of parts is replaced by one with 1, 2 and then 3 entries. Painting has to stop
        // at its end instead of counting on a full ship.
        ship->mPartImage = Array<int16_t>(parts);
        EXPECT_NO_THROW(ship->paint(g)) << parts;
    }
}

}  // namespace
