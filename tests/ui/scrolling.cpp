// Lists under the finger: following, coasting and springing back.
#include <gtest/gtest.h>

#include "ui/GameCanvas.h"
#include "ui/ListNew.h"

namespace {

using C = GameCanvas;

// A list that is 200 pixels high, of which 100 are seen at a time.
class Scrolling : public testing::Test {
protected:
    Scrolling() { C::clearAll(); }
    ~Scrolling() override { C::clearAll(); }
    void tick() {
        list->update_Pos_UP_DOWN();
        list->moveCamera();
        C::isPointerClick = C::isPointerSelect = false;
    }
    // Puts the finger down at the first place, moves it on by one place in each tick, and lifts it at the last.
    void drag(const std::vector<int>& places) {
        canvas.onPointerPressed(50, places[0]);
        tick();
        for (const int y : places) {
            canvas.onPointerDragged(50, y);
            tick();
        }
        canvas.onPointerReleased(50, places.back());
    }
    std::vector<int> offsets(int ticks) {
        std::vector<int> seen;
        for (int i = 0; i < ticks; i++) {
            tick();
            seen.push_back(list->cmx);
        }
        return seen;
    }
    GameCanvas canvas;
    Ref<ListNew> list = make<ListNew>(0, 0, 100, 100, 10, 20, 100, true);
};

using Offsets = std::vector<int>;

TEST_F(Scrolling, EaseToWhereTheyAreSent) {
    list->setToX(500);
    EXPECT_EQ(offsets(20), (Offsets{25, 43, 58, 68, 76, 82, 87, 90, 92, 94, 96, 97, 98, 98, 99, 99, 99, 99, 100, 100}));
    list->setToX(-5);
    EXPECT_EQ(offsets(6), (Offsets{75, 56, 42, 31, 24, 18}));
}

TEST_F(Scrolling, FollowAFingerAndCoastAfterAFlick) {
    drag({60, 52, 44, 36});
    EXPECT_EQ(list->cmx, 24);
    list->cmxLim = 1000;
    EXPECT_EQ(offsets(24), (Offsets{34, 43, 51, 58, 64,  69,  74,  78,  82,  85,  88,  91,
                                    93, 95, 97, 99, 100, 101, 102, 103, 104, 105, 105, 105}));
    drag({10, 24, 38});
    EXPECT_EQ(offsets(3), (Offsets{67, 58, 50}));
    // A touch stops the list, and it stays where it is when the finger is lifted.
    drag({50, 50});
    EXPECT_EQ(offsets(3), (Offsets{50, 50, 50}));
}

TEST_F(Scrolling, StretchAtHalfSpeedAndSpringBack) {
    drag({40, 70});
    EXPECT_EQ(list->cmx, -15);
    EXPECT_EQ(list->cmtoX, 0);
    EXPECT_EQ(offsets(5), (Offsets{-12, -9, -6, -5, -4}));
    list->cmx = list->cmtoX = 98;
    drag({80, 70, 51});
    EXPECT_EQ(list->cmx, 108 + 9) << "half speed from the second step on";
    EXPECT_EQ(offsets(3), (Offsets{113, 110, 107}));
}

TEST_F(Scrolling, TellATapFromADrag) {
    const struct {
        const char* what;
        std::vector<int> places;
        int run;
    } cases[] = {{"a tap", {50}, 0},
                 {"a slow drag", {50, 45, 42, 41, 40, 39}, 0},
                 {"a flick up", {50, 40, 30}, 1000},
                 {"a flick down", {30, 50}, -1000},
                 {"held still, then let go", {50, 50, 50, 50, 50, 50, 50}, 0},
                 {"begun outside", {120, 90, 60}, 0}};
    for (const auto& c : cases) {
        list = make<ListNew>(0, 0, 100, 100, 10, 20, 100, true);
        list->cmx = list->cmtoX = 50;
        drag(c.places);
        list->update_Pos_UP_DOWN();
        EXPECT_EQ(list->cmRun, c.run) << c.what;
        EXPECT_FALSE(list->pointerIsDowning) << c.what;
        C::clearAll();
    }
    // A dialog came over the list and took the release.
    canvas.onPointerPressed(50, 50);
    tick();
    C::clearAll();
    tick();
    drag({90, 90});
    EXPECT_EQ(list->cmx, 50);
}

TEST_F(Scrolling, KeysMoveTheChosenRow) {
    const auto press = [&](int slot) {
        C::keyMyPressed[slot] = true;
        list->updateMenuKey();
        return list->value;
    };
    EXPECT_EQ(press(2), 19);
    EXPECT_EQ(list->cmx, 100);
    EXPECT_EQ(press(8), 19);
    EXPECT_EQ(press(2), 18);
    EXPECT_FALSE(C::AnyKey());
    list->value = 5;
    press(8);
    EXPECT_EQ(list->cmtoX, 20) << "in the middle of the view";
}

}  // namespace
