// Effects that the server describes with data: how they are fetched, read and played.
#include <gtest/gtest.h>

#include <fstream>

#include "effects/DataSkillEff.h"
#include "effects/EffectData.h"
#include "platform/mImage.h"
#include "platform/MyHashTable.h"
#include "platform/PartFrame.h"
#include "platform/SmallImage.h"
#include "tests/support/Pictures.h"
#include "tests/support/Playing.h"
#include "tests/support/World.h"

namespace {

using Numbers = std::vector<int>;

struct Packages : testing::Test, World {
    // Returns the data of an effect that shows the frames of `order`. They have two rectangles of a picture, the
    // second given in 16-bit numbers, and one frame, with a plain part in front of the figure and a turned part behind.
    static Bytes frames(const Numbers& order) {
        Fields out;
        // A width of 200 is more than a signed byte holds: read with a sign it would be -56. The
        // 255 announces the rectangle in 16-bit numbers, whose x of 300 fits no byte.
        out.B(2).B(0).B(1).B(2).B(200).B(4).B(255).B(7).S(300).S(2).S(3).S(4);
        out.S(1).B(2).S(-5).S(-60).B(0).B(1).B(0).S(5).S(52).B(1).B(-128).B(1).S(45).B(1);
        out.B(int(order.size()));
        for (const int frame : order) out.S(frame);
        return out.B(0).B(1).B(9).B(0).B(0).bytes();
    }
    void send(int id, const Bytes& data) {
        Fields out;
        out.B(0).S(id).S(int(data.size()));
        for (const auto byte : data) out.B(byte);
        out.out.write(blackPng(1, 1));
        receive(Cmd_Message::GET_BYTE_DATA_EFF, out);
    }
    Ref<DataSkillEff> ready(const Numbers& order, int time, int8_t wait = 0) {
        // A package that nobody asked for is dropped, so this first effect has to ask for number 5
        // before the data is sent. The effect that is returned finds the data there.
        make<DataSkillEff>(int16_t(5), 0);
        send(5, frames(order));
        return make<DataSkillEff>(int16_t(5), time, int8_t(0), wait);
    }
    // Returns the frame that the effect shows after each tick, until the effect is over or `ticks` have passed.
    static Numbers play(const Ref<DataSkillEff>& effect, size_t ticks, int milliseconds = 0) {
        Numbers shown;
        while (shown.size() < ticks) {
            engine::Clock::advance(milliseconds);
            // The update comes before the check, so the tick that ends the effect adds no frame,
            // and the size of the result is the number of ticks that the effect lived through.
            effect->update();
            if (effect->wantDestroy) break;
            shown.push_back(effect->Frame);
        }
        return shown;
    }
};

TEST_F(Packages, OneRequestServesAllWhoWait) {
    const auto first = make<DataSkillEff>(int16_t(5), 0), second = make<DataSkillEff>(int16_t(5), 30, 40);
    first->update();
    EXPECT_EQ(outbox.take(Cmd_Message::GET_BYTE_DATA_EFF), std::vector<Bytes>{Fields().B(0).S(5).bytes()});
    send(5, frames({0}));
    send(6, frames({0}));
    EXPECT_FALSE(DataSkillEff::ALL_EFF_DATA->containsKey(6)) << "nobody asked for it";
    EXPECT_EQ(engine::Files::list(), std::vector<std::string>{}) << "no package is stored";
    for (const auto& effect : {first, second}) {
        effect->update();
        ASSERT_TRUE(effect->isLoadData);
    }
    EXPECT_EQ(first->smallImage[0]->w, 200);
    EXPECT_EQ(first->smallImage[1]->id, 7);
    EXPECT_EQ(first->smallImage[1]->x, 300);
    EXPECT_EQ(first->min, 52);
    const auto& frame = first->listFrame->elementAt(0);
    EXPECT_EQ(frame->listPartTop->elementAt(0)->dy, -60);
    EXPECT_EQ(frame->listPartBottom->elementAt(0)->flip, 1);
    EXPECT_EQ(frame->listPartBottom->elementAt(0)->rotate, 45);

    // Although the effect has loaded, its picture still comes from the shared table. Once that is
    // empty, getImage finds nothing and sends a new request.
    DataSkillEff::ALL_EFF_DATA->clear();
    EXPECT_FALSE(first->getImage());
    EXPECT_EQ(outbox.take(Cmd_Message::GET_BYTE_DATA_EFF).size(), 1u) << "it comes again after a clearing";
}

TEST_F(Packages, ALostPackageIsRequestedAgainAndHoldsUpNobody) {
    const auto once = make<DataSkillEff>(int16_t(5), 0, DataSkillEff::CHOANG, int8_t(0)),
               lasting = make<DataSkillEff>(int16_t(5), -1);
    EXPECT_LT(play(once, 9, 1000).size(), 5u);
    EXPECT_EQ(outbox.take(Op::GET_BYTE_DATA_EFF).size(), 1u);
    // Ten seconds later the effect that still waits asks once more, and only once in nine ticks.
    GameCanvas::timeNow += 10'000;
    play(lasting, 9);
    EXPECT_EQ(outbox.take(Op::GET_BYTE_DATA_EFF).size(), 1u);
    send(5, frames({0}));
    GameCanvas::timeNow += 10'000;
    play(lasting, 9);
    EXPECT_TRUE(lasting->getImage());
    EXPECT_EQ(outbox.take(Op::GET_BYTE_DATA_EFF).size(), 0u);
}

TEST_F(Packages, EffectsEndOrRepeatAsTheirTimeSays) {
    // The first update already moves on, so frame 4 is not seen, and the last frame stands for two
    // ticks. Four entries thus last four ticks.
    EXPECT_EQ(play(ready({4, 5, 6, 7}, 0), 9), (Numbers{5, 6, 7, 7}));
    // At 500 ms a tick the sixth tick reaches 3000 ms and still shows a frame; the seventh, at
    // 3500 ms, ends the effect.
    EXPECT_EQ(play(ready({4, 5}, 3000), 9, 500), (Numbers{5, 5, 4, 5, 5, 4}));
    EXPECT_EQ(play(ready({4, 5}, -1), 6), (Numbers{5, -1, 4, 5, -1, 4}));
    // The -1 means that no frame is shown between two rounds. With a wait of 2 the second pause
    // takes three ticks instead of one.
    EXPECT_EQ(play(ready({4, 5}, -1, 2), 9, 500), (Numbers{5, -1, 4, 5, -1, -1, -1, 4, 5}));
    // The length of the order travels in one byte, so 255 is the longest. Read with a sign it
    // would be -1.
    EXPECT_EQ(play(ready(Numbers(255, 3), 0), 300).size(), 255u);
}

TEST_F(Packages, ABrokenPackageShowsNothingAndItsEffectEndsInTime) {
    const auto whole = frames({0, 0});
    const auto stun = make<DataSkillEff>(int16_t(5), 1000, DataSkillEff::CHOANG, int8_t(0));
    // Sends every beginning of the package, from nothing at all to all but its last byte. None may
    // count as loaded, and painting has to cope with the missing data.
    for (auto end = whole.begin(); end != whole.end(); ++end) {
        send(5, Bytes(whole.begin(), end));
        stun->update();
        stun->paintTopEff(*canvas->g, 0, 0, 48);
        EXPECT_FALSE(stun->isLoadData) << end - whole.begin();
    }
    // The time runs without data too: the ticks at 400 and 800 ms pass, and the one at 1200 ms is
    // beyond the 1000 ms.
    EXPECT_EQ(play(stun, 9, 400).size(), 2u);
}

using ServedPackages = Playing;

TEST_F(ServedPackages, AllArriveWithAPictureThatHoldsTheirFrames) {
    std::ifstream table("art/packages.tsv");
    std::vector<Ref<DataSkillEff>> effects;
    for (std::string row; std::getline(table, row);)
        if (row[0] != '#') effects.push_back(make<DataSkillEff>(int16_t(std::stoi(row)), 0));
    ASSERT_FALSE(effects.empty());
    for (const auto& effect : effects) {
        until([&] { return effect->load(), effect->isLoadData; });
        // The rectangle that comes last has to end exactly at the lower edge of the picture, or
        // the two do not belong together.
        const auto& last = effect->smallImage[effect->sequence.list().back()];
        ASSERT_TRUE(effect->getImage()) << effect->idEff;
        EXPECT_EQ(last->y + last->h, mImage::getImageHeight(effect->getImage()->image)) << effect->idEff;
    }
}

}  // namespace
