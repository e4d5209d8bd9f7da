// Windows with tabs, and the box that describes an item.
#include <gtest/gtest.h>

#include "effects/EffectNum.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "items/infoShow.h"
#include "items/MainItem.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/TabScreen.h"

namespace {

using C = GameCanvas;

// The tests call the windows' own methods directly and count calls as ticks or repaints, with no
// input events in between. Page stands in for a real tab: it counts its refreshes and keeps the
// offers it is handed, so a test can tell which tab a TabScreen reached. Much of the state, such
// as the scroll of a description, the refresh flag and the list of gains, is static and carries
// over from call to call.
struct Page : MainTab {
    void create(int8_t market) {
        MainTab::create();
        // Set after the base has been created, so nothing done there can replace it. Offers for a
        // market are matched against this number.
        indexMarket = market;
    }
    void updateInfo() override { refreshed++; }
    void setData(const Ref<mVector<MainItem>>& vec) override { data = vec; }
    int refreshed = 0;
    Ref<mVector<MainItem>> data;
};

class Pages : public testing::Test {
protected:
    Pages() {
        engine::MainThread::claim();
        engine::video::open(427, 240, "pages");
        mFont::loadmFont();
        T::loadT();
        MotherCanvas::w = 427;
        MotherCanvas::h = 240;
        MotherCanvas::hw = 213;
        MotherCanvas::hh = 120;
        C::isTouch = true;
        C::start();
        // The tab is dropped at once, so what counts is what createValue() leaves outside it.
        make<MainTab>()->createValue();
    }
    ~Pages() override {
        C::stop();
        C::isTouch = false;
        engine::video::close();
    }
    static Ref<mVector<MainTab>> list(std::initializer_list<Ref<Page>> pages) {
        const auto all = make<mVector<MainTab>>();
        for (const auto& page : pages) all->addElement(page);
        return all;
    }
};

TEST_F(Pages, TheBoxAboutAnItemComesWhenTheSelectionRests) {
    const auto page = make<Page>(-1);
    page->beginFocus();
    // Fourteen calls are not enough; the fifteenth shows the box.
    for (int tick = 1; tick < 15; tick++) page->updateShowInfo();
    EXPECT_FALSE(page->isShowInfo);
    page->updateShowInfo();
    EXPECT_TRUE(page->isShowInfo);

    const auto item = make<MainItem>();
    item->wInfo = 140;
    item->hInfo = 130;
    // The part that scrolls is not seen, so the box is 130 - 30 = 100 high on the screen.
    item->hRunInfo = 30;
    // The box is centred on x (200 - 140 / 2 = 130) and then kept on the screen: no further left
    // than 8, and no further right than 427 - 140 - 4 = 283.
    const struct {
        int x, y, left, top;
    } cases[] = {{200, 100, 130, 100}, {10, 0, 8, MainTab::yTab + 25}, {420, 230, 283, 240 - 100 - 33}};
    for (const auto& c : cases) {
        page->MainTab::setPosInfo(item, c.x, c.y);
        EXPECT_EQ(page->xInfo, c.left);
        EXPECT_EQ(page->yInfo, c.top);
    }
}

// Counts the repaints in which the description rests at first, moves up, and rests at its end.
TEST_F(Pages, ALongDescriptionRunsThrough) {
    const auto g = make<mGraphics>();
    const auto item = make<MainItem>();
    item->vecInfo = make<mVector<infoShow>>();
    item->hRunInfo = 20;
    for (const int wait : {100, 40}) {
        // A valueKickAn of -1 shortens the first rest from 100 to 40.
        item->valueKickAn = wait == 40 ? -1 : 0;
        // Both are static, so the second round would otherwise go on from where the first one
        // stopped.
        MainTab::xRun = MainTab::timeRun = 0;
        const auto frames = [&](auto isSo) {
            int n = 0;
            // The state is looked at before each repaint, and the bound of 999 ends the test if it
            // never changes.
            for (; n < 999 && isSo(MainTab::xRun); n++)
                MainTab::paintInfoEveryWhere(*g, item, nullptr, 0, 0, 0, 0, 0, false, nullptr, 0);
            return n;
        };
        EXPECT_EQ(frames([](int run) { return run == 0; }), wait + 1);
        // In whole numbers this is (20 + 7) * 3 / 2 + 2 = 42. The run begins at 1 and gains 1 with
        // each repaint, hence 41 repaints to get there.
        const int end = (20 + 15 / 2) * 3 / 2 + 2;
        EXPECT_EQ(frames([&](int run) { return run < end; }), end - 1);
        EXPECT_EQ(frames([&](int run) { return run > 0; }), 60);
    }
    item->hRunInfo = 0;
    MainTab::paintInfoEveryWhere(*g, item, nullptr, 0, 0, 0, 0, 0, false, nullptr, 0);
    EXPECT_EQ(MainTab::xRun, -1);
}

TEST_F(Pages, AWindowShowsOnlyPagesThatItHas) {
    const auto a = make<Page>(3), b = make<Page>(1), c = make<Page>(0);
    const auto window = make<TabScreen>(100, MainTab::PAPER_NORMAL);
    window->addVecTab(list({a, b}));
    EXPECT_EQ(window->tabCurrent, a);
    // The chosen page stays chosen when the new list has it, even at another place. When it is
    // missing, as in the next list, the first page takes over.
    window->addVecTab(list({c, a}));
    EXPECT_EQ(window->tabCurrent, a);
    EXPECT_EQ(window->idSelect, 1);
    window->addVecTab(list({b, c}));
    EXPECT_EQ(window->tabCurrent, b);

    const auto offers = make<mVector<MainItem>>();
    window->updateVecDataMarket(1, offers);
    // Market 3 belongs to `a`, which this window no longer holds, so the call must find no page.
    window->updateVecDataMarket(3, offers);
    EXPECT_EQ(b->data, offers);
    EXPECT_FALSE(c->data);

    TabScreen::isRefresh = true;
    // The first update uses up the flag, so the second refreshes nothing.
    window->update();
    window->update();
    EXPECT_EQ(b->refreshed, 1);

    for (int i = 0; i < 2; i++) TabScreen::addEffectNumImage("+5", 0, 0, 0, nullptr, 0);
    TabScreen::vecEff->elementAt(0)->isStop = true;
    TabScreen::addEffectNumImage("+6", 0, 0, 0, nullptr, 0);
    EXPECT_EQ(TabScreen::vecEff->size(), 2) << "an ended gain leaves its place to the next";
}

}  // namespace
