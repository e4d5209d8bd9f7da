// What people look like: their parts, drawn in every posture, and how the clothes of one player reach another's screen.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/Video.h"
#include "game/CharPartInfo.h"
#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "platform/mImage.h"
#include "tests/support/RawClient.h"
#include "tests/support/World.h"
#include "world/DataHairServer.h"
#include "world/Other_Player.h"

namespace {

using engine::Argb;
constexpr Argb black = 0xFF000000;
constexpr int footX = 100, footY = 110, wide = 200, high = 160;

enum { HEAD, LEG, BODY, WEAPON, HAT, HAIR };

// A small screen, and parts made of plain pictures.
struct Looks : testing::Test {
    Looks() { open(1); }
    ~Looks() override {
        who = nullptr;
        AvMain::imgEye = nullptr;
        MainObject::dataEffHair = {};
        GameCanvas::lowGraphic = false;
        engine::video::close();
        mGraphics::zoomLevel = 1;
    }
    void open(int zoom) {
        mGraphics::zoomLevel = zoom;
        engine::video::open(wide * zoom, high * zoom, "looks");
        who = make<Other_Player>(int16_t(7), MainObject::CAT_PLAYER, "Ann", 0, 0);
        AvMain::imgEye = picture(25, 10, 0x808080);
    }
    // Returns a picture in which no two columns are alike, so that it differs from a mirrored one.
    static Ref<mImage> picture(int w, int h, Argb color) {
        const int zoom = mGraphics::zoomLevel;
        std::vector<Argb> p;
        for (int y = 0; y < h * zoom; y++)
            for (int x = 0; x < w * zoom; x++) p.push_back(black | (color + Argb(x) * 0x010203));
        return make<mImage>(make<Image>(std::make_shared<engine::Texture>(w * zoom, h * zoom, p)));
    }
    static void image(const ObjectData::Images& cache, int id, const Ref<mImage>& img) {
        cache->put(id, make<MainImage>(img));
    }
    // Adds a body part whose pictures all have this size.
    static void part(int id, int kind, int w, int h, Argb color) {
        const auto made = make<mPart>(kind);
        for (auto& slot : made->pi) slot = {int16_t(id), int8_t(id % 5 - 2), int8_t(id % 3)};
        CharPartInfo::hashMyPart->put(id, made);
        image(ObjectData::HashImageCharPart, id, picture(w, h, color));
    }
    std::vector<Argb> drawn(int frame, bool isRight = false) {
        engine::video::begin();
        world.canvas->g->reset();
        who->paintBody(*world.canvas->g, footX, footY, frame, isRight ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT,
                       true);
        return engine::video::pixels();
    }
    // Returns the top left corner of what is painted, measured from the feet.
    std::pair<int, int> corner(int frame) {
        const auto all = drawn(frame);
        int left = wide, top = high;
        for (int i = 0; i < wide * high; i++)
            if (all[size_t(i)] != black) left = std::min(left, i % wide), top = std::min(top, i / wide);
        return {left - footX, top - footY};
    }

    World world;
    Ref<Other_Player> who;
};

// The figures mirror each other at the line between the feet. The weapon is drawn without the other parts, as it is in
// front of the head on one side and behind it on the other.
TEST_F(Looks, AFigureToTheRightIsTheMirrorOfOneToTheLeft) {
    for (const int zoom : {1, 2}) {
        open(zoom);
        part(770, 0, 15, 14, 0x400000);
        part(61, 1, 20, 12, 0x004000);
        part(719, 2, 17, 18, 0x000040);
        part(63, 3, 9, 30, 0x404000);
        part(64, 4, 22, 8, 0x004040);
        part(65, 5, 21, 13, 0x400040);
        for (const bool isArmed : {false, true}) {
            who->clazz = MainObject::CLASS_NAVIGATOR;
            who->sethead(isArmed ? -1 : 770);
            who->sethair(isArmed ? -1 : 65);
            who->setWearing({int16_t(isArmed ? 63 : -1), int16_t(isArmed ? -1 : 64), -1, 719, -1,
                             int16_t(isArmed ? -1 : 61), -1, -1});
            who->eye = 0;
            for (const int frame : {0, 13, 38, 60}) {
                const auto left = drawn(frame), right = drawn(frame, true);
                int painted = 0, wrong = 0;
                for (int y = 0; y < high * zoom; y++)
                    for (int x = 0; x < wide * zoom; x++) {
                        const auto pixel = left[size_t(y * wide * zoom + x)];
                        painted += pixel != black;
                        // The feet stand in the middle of the screen.
                        const auto twin = right[size_t(y * wide * zoom + wide * zoom - 1 - x)];
                        wrong += pixel != twin;
                    }
                EXPECT_GT(painted, 200) << "zoom " << zoom << " frame " << frame;
                EXPECT_EQ(wrong, 0) << "zoom " << zoom << " frame " << frame << (isArmed ? " armed" : "");
            }
        }
    }
}

TEST_F(Looks, TallBodiesCarryEverythingHigher) {
    part(63, 3, 9, 30, 0x404000);
    part(65, 5, 21, 13, 0x400040);
    const struct {
        int clazz, body, hair, weapon, frame, dx, dy;
    } rows[] = {{4, 719, -1, 63, 13, -5, -11}, {4, 719, -1, 63, 0, 0, -9}, {1, 719, -1, 63, 13, 0, 0},
                {2, 719, -1, 63, 13, 3, -6},   {5, 748, 65, -1, 0, 0, -6}, {5, 950, 65, -1, 0, -5, -20},
                {4, 100, -1, 63, 13, 0, 0}};
    for (const auto& row : rows) {
        who = make<Other_Player>(int16_t(7), MainObject::CAT_PLAYER, "Ann", 0, 0);
        who->clazz = int8_t(row.clazz);
        who->sethair(int16_t(row.hair));
        who->setWearing({int16_t(row.weapon), 0, -1, 3, -1, -1, -1, -1});
        const auto before = corner(row.frame);
        who->setWearing({int16_t(row.weapon), 0, -1, int16_t(row.body), -1, -1, -1, -1});
        // The dragon's hair shows only after a cast.
        who->timeDragon = 1;
        const auto after = corner(row.frame);
        EXPECT_EQ(after.first - before.first, row.dx) << row.clazz << ' ' << row.body << ' ' << row.frame;
        EXPECT_EQ(after.second - before.second, row.dy) << row.clazz << ' ' << row.body << ' ' << row.frame;
    }
}

// A raised weapon hides the face of whoever looks to the left.
TEST_F(Looks, TheWeaponIsInTheHandTowardsUs) {
    part(300, 0, 30, 30, 0x400000);
    part(63, 3, 40, 40, 0x004000);
    who->sethead(300);
    const auto face = drawn(0), otherFace = drawn(0, true);
    who->setWearing({63, 0, -1, -1, -1, -1, -1, -1});
    who->sethead(-1);
    const auto weapon = drawn(0), otherWeapon = drawn(0, true);
    who->sethead(300);
    const auto both = drawn(0), otherBoth = drawn(0, true);
    int met = 0, wrong = 0;
    for (size_t i = 0; i < both.size(); i++) {
        const bool meets = face[i] != black && weapon[i] != black;
        const bool otherMeets = otherFace[i] != black && otherWeapon[i] != black;
        met += meets + otherMeets;
        wrong += (meets && both[i] != weapon[i]) + (otherMeets && otherBoth[i] != otherFace[i]);
    }
    EXPECT_EQ(wrong, 0);
    EXPECT_GT(met, 100);
}

TEST_F(Looks, OnePostureStandsInForTwoDraws) {
    part(63, 3, 9, 30, 0x404000);
    who->setWearing({63, 0, -1, -1, -1, -1, -1, -1});
    const auto normal = drawn(0), blow = drawn(20);
    ASSERT_NE(normal, blow);
    who->frameOneStep = 20;
    EXPECT_EQ(drawn(0), blow);
    EXPECT_EQ(drawn(0), blow);
    EXPECT_EQ(drawn(0), normal);
}

// Moving hair shows three pictures of its sheet and then the plain hair, each for four ticks. When the sheet has come,
// the plain hair is drawn once more.
TEST_F(Looks, MovingHairRestsOnceInEachRound) {
    part(65, 5, 10, 10, 0x400040);
    const auto row = make<DataHairServer>();
    row->id = 65;
    row->idIcon = 310;
    MainObject::dataEffHair = {row};
    who->sethair(65);
    const auto plain = drawn(0);
    image(ObjectData::HashImageOtherNew, 310, picture(10, 30, 0x107010));
    EXPECT_EQ(drawn(0), plain);
    std::string round;
    for (GameCanvas::gameTickChia4 = 0; GameCanvas::gameTickChia4 < 8; GameCanvas::gameTickChia4++)
        round += drawn(0) == plain ? 'p' : 'm';
    EXPECT_EQ(round, "mmmpmmmp");
    // When the figure bends over, its hair does not move.
    GameCanvas::gameTickChia4 = 0;
    const auto bent = drawn(17);
    MainObject::dataEffHair = {};
    EXPECT_EQ(drawn(17), bent);
}

TEST_F(Looks, EachSlotShowsWhatItShould) {
    const auto shown = [&](int slot) {
        const auto part = who->partLow(slot);
        for (const auto id : {0, 8, 9, 10, 28, 30, 31, 300, 301, 302, 303, 304, 305, 803, 804, 900})
            if (part && part == CharPartInfo::hashMyPart->get(id)) return id;
        return -1;
    };
    const auto all = [&] {
        std::vector<int> parts;
        for (int slot = 0; slot < 7; slot++) parts.push_back(shown(slot));
        return parts;
    };
    using Parts = std::vector<int>;
    who->clazz = MainObject::CLASS_CHEF;
    who->sethead(300);
    who->sethair(305);
    who->setWearing({303, 304, -1, 302, -1, 301, -1, -1});
    who->weaponFashion = 900;
    EXPECT_EQ(all(), (Parts{300, 301, 302, 303, 304, 305, 900}));
    who->weaponFashion = 804;
    EXPECT_EQ(all(), (Parts{300, 301, 302, -1, 304, 305, 804}));
    who->isDonotShowWeaponF = 1;
    who->isDonotShowHat = 1;
    EXPECT_EQ(all(), (Parts{300, 301, 302, 303, -1, 305, -1}));
    who->isPaintWeapon = who->isPaintLeg = false;
    EXPECT_EQ(all(), (Parts{300, -1, 302, -1, -1, 305, -1}));

    // With low graphics everybody but the player wears the same few things.
    who->isPaintWeapon = who->isPaintLeg = true;
    GameCanvas::currentScreen = GameCanvas::gameScr;
    GameCanvas::lowGraphic = true;
    EXPECT_EQ(all(), (Parts{0, 31, 30, 303, -1, 28, -1}));
    who->typeObject = MainObject::CAT_MONSTER;
    EXPECT_EQ(all(), (Parts{8, 10, 9, 303, -1, -1, -1}));
    who->typeBossMonster = 1;
    EXPECT_EQ(all(), (Parts{300, 301, 302, 303, -1, 305, -1}));
    world.hero->sethead(300);
    EXPECT_EQ(world.hero->partLow(HEAD), CharPartInfo::getPart(300));
}

// Clothes that are tried on in a shop leave the other parts as they are. A list of clothes that is too short does no
// harm.
TEST_F(Looks, ChangeByWhatIsGiven) {
    who->sethead(300);
    who->sethair(305);
    who->setWearing({303, 304, -1, 302, -1, 301, -1, -1});
    who->setWearingIsNull({-1, 0, -1, 798, -1, -1, -1, 306});
    who->setHeadBigBody();
    EXPECT_EQ(who->hat, -1);
    EXPECT_EQ(who->hair, 306);
    EXPECT_EQ(who->leg, 301);
    EXPECT_EQ(who->hOne, 62);
    who->setWearingIsNull({-1, -2, -1, 950, -1, -1, 13, -1});
    who->setHeadBigBody();
    EXPECT_EQ(who->hair, -1);
    EXPECT_EQ(who->head, 13);
    EXPECT_EQ(who->hOne, 72);
    who->setWearing({303});
    EXPECT_EQ(who->weapon, 303);
    EXPECT_EQ(who->body, -1);
    who->setBodyBay(300);
    who->setBodyBay(150);
    EXPECT_EQ(who->idBodybay, 300);
    who->setBodyBay(-1);
    EXPECT_EQ(who->idBodybay, -1);
}

// The server sends the hero's record. When its end is missing, the game still uses the rest.
TEST_F(Looks, AHeroBeginsWithItsRecord) {
    server::Server town(optionsFor(""));
    RawClient ann(town, 1);
    ann.askForKey();
    login(ann, "", "", 1);
    ann.await(-4);
    ann.send(-8, payload("Ann", B(2), S(0), S(24)));
    ann.send(-9, payload(S(heroes(ann.await(-4)).at(0).id), B(1), S(0)));
    auto in = ann.await(-10);
    const auto record = in.readBytes(in.available());
    const auto arrive = [&](size_t length) {
        Fields some;
        some.out.write(Bytes(record.begin(), record.begin() + long(length)));
        receive(Op::MAIN_CHAR_INFO, some);
    };

    GameScreen::player = nullptr;
    GameScreen::vecPlayers->removeAllElements();
    constexpr size_t insideTheAttributes = 80;
    ASSERT_GT(record.size(), 2 * insideTheAttributes);
    arrive(insideTheAttributes);
    const auto hero = GameScreen::player;
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero->name, "Ann");
    std::string slots;
    for (const auto& asked : world.outbox.take(Op::SAVE_RMS)) slots += std::to_string(asked.at(1)) + " ";
    EXPECT_EQ(slots, "1 8 2 3 4 5 6 7 9 10 ");
    Player::pointSkill = 99;
    arrive(insideTheAttributes);
    EXPECT_EQ(Player::pointSkill, 99);

    arrive(record.size());
    EXPECT_EQ(GameScreen::player, hero);
    EXPECT_EQ(GameScreen::vecPlayers->size(), 1);
    EXPECT_TRUE(world.outbox.take(Op::SAVE_RMS).empty());
    EXPECT_EQ(Player::pointSkill, 0);
    EXPECT_EQ(Player::mAttribute.size(), 5);
    EXPECT_GT(hero->vecAllInfo->size(), 0);
    // The record has this value in tenths of a percent.
    EXPECT_EQ(Player::InfoShortEquip[3], "5,0%");
}

// One player's clothes on another's screen, by way of the server.
TEST_F(Looks, OthersSeeWhatAHeroWears) {
    server::Server town(optionsFor(""));
    RawClient ann(town, 1), ben(town, 1);
    play(ann, "Ann");
    play(ben, "Ben");
    // Ann walks. So Ben's game hears of somebody whom it does not know, and asks who that is.
    ann.send(1, payload(S(700), S(300)));
    auto moves = ben.await(1);
    const auto kind = moves.readByte();
    const auto id = moves.readShort();
    const auto newcomer = make<Other_Player>(id, kind, "", 50, 50);
    GameScreen::addPlayer(newcomer);
    ben.send(-5, payload(S(id)));
    for (const int opcode : {-5, 19}) {
        auto in = ben.await(opcode);
        Fields all;
        all.out.write(in.readBytes(in.available()));
        receive(opcode, all);
    }
    EXPECT_EQ(newcomer->name, "Ann");
    EXPECT_TRUE(newcomer->isInfo);
    const std::vector<int16_t> worn{newcomer->head, newcomer->hair, newcomer->body, newcomer->leg, newcomer->weapon};
    const std::vector<int16_t> beginner{0, 24, 26, 27, 5};
    EXPECT_EQ(worn, beginner);
}

}  // namespace
