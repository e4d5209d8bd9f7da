// The workshops of the local server, played through their screens: the bag and the purse really change.

#include "character/MsgUpdateHeart.h"
#include "character/ScreenJoinItem.h"
#include "character/SplitScreen.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "tests/support/Playing.h"
#include "tests/support/RichWorld.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"

namespace {

using C = GameCanvas;

constexpr int smith = -91, jeweller = -92;
constexpr int8_t EQUIPMENT = 3, POTION = 4, MATERIAL = 7;

// Heroes begin with two pairs of red gloves, some stones and materials.
constexpr auto riches = R"("peso": 1000, "ruby": 5, "bagSize": 42,
    "bag": [[3, 7, 1], [3, 7, 1], [4, 50, 7], [7, 0, 7], [7, 1, 3], [7, 9, 5], [7, 13, 2]])";

struct WorkshopVisits : RichWorld, Playing {
    WorkshopVisits() : RichWorld(riches), Playing(1, folder.path) {
        until([] { return count(MATERIAL, 13) > 0 && count(POTION, 50) > 0; });
        for (int i = 0; i < Player::vecInventory->size(); i++)
            if (const auto& item = Player::vecInventory->elementAt(i); item->typeObject == EQUIPMENT)
                gloves.push_back(item->ID);
    }
    static Ref<MainItem> inBag(int8_t category, int id) {
        return MainItem::getItemVec(category, int16_t(id), Player::vecInventory);
    }
    static int count(int8_t category, int id) { return inBag(category, id) ? inBag(category, id)->numPotion : 0; }
    Ref<Item> piece(size_t which) { return as<Item>(inBag(EQUIPMENT, gloves.at(which))); }
    static Ref<ScreenUpgrade> screen() { return as<ScreenUpgrade>(C::currentScreen); }

    void pick(const std::string& entry) {
        until([] { return C::isMenuShow(); });
        const auto entries = C::menuCur->menuItems;
        C::menuCur->isShowMenu = false;
        for (int i = 0; i < entries->size(); i++)
            if (entries->elementAt(i)->caption == entry)
                return GlobalService::gI()->Dynamic_Menu(0, int8_t(C::menuCur->IdMenu), int8_t(i));
        FAIL() << "no entry " << entry;
    }
    void visit(int person, const std::string& workshop, const std::string& recipe = "") {
        C::gameScr->Show();
        wait(20);
        GlobalService::gI()->shop_NPC(int16_t(person));
        pick(workshop);
        if (!recipe.empty()) pick(recipe);
        until([] { return bool(screen()); });
    }
    static void offer(int8_t category, int id) {
        screen()->IdSelect = Player::vecInventory->indexOf(inBag(category, id));
        screen()->getItemCurNew();
        screen()->cmdBovao->perform();
    }
    void put(int8_t category, int id, int slot) {
        offer(category, id);
        until([=] { return ScreenUpgrade::slot(slot) && ScreenUpgrade::slot(slot)->ID == id; });
    }
    void agree() {
        until([] { return bool(C::currentDialog); });
        as<MsgDialog>(C::currentDialog)->cmdList->elementAt(0)->perform();
    }
    // Up to the server's last word.
    void work(bool isAsked = false) {
        screen()->cmdUpgrade->perform();
        if (isAsked) agree();
        until([] { return bool(C::currentDialog); });
        C::end_Dialog();
    }

    std::vector<int> gloves;
};

TEST_F(WorkshopVisits, ALevelIsForgedMovedAndMeltedDown) {
    const int attack = piece(0)->mInfoItemSave[0]->value;
    visit(smith, "Enhance");
    put(EQUIPMENT, gloves[0], 0);
    work(true);
    EXPECT_EQ(piece(0)->LvUpgrade, 1);
    EXPECT_GT(piece(0)->mInfoItemSave[0]->value, attack);
    EXPECT_EQ(count(MATERIAL, 1), 2);
    EXPECT_EQ(GameScreen::player->peso, 960);

    visit(smith, "Transform");
    put(EQUIPMENT, gloves[1], 1);
    put(EQUIPMENT, gloves[0], 0);
    work(true);
    EXPECT_EQ(piece(0)->LvUpgrade, 0);
    EXPECT_EQ(piece(1)->LvUpgrade, 1);
    EXPECT_EQ(GameScreen::player->gem, 4);

    visit(smith, "Split Item");
    put(EQUIPMENT, gloves[1], 0);
    work();
    EXPECT_FALSE(piece(1));
    EXPECT_EQ(count(MATERIAL, 3), 2);

    // Too much is refused whole.
    visit(smith, "Combine Materials", "Iron Ingot");
    const auto join = ScreenJoinItem::instance;
    for (const int16_t times : {int16_t(3), int16_t(2)}) {
        join->numJoin = times;
        join->cmdOk->perform();
        const auto waiting = C::currentDialog;
        until([&] { return !(C::currentDialog == waiting); });
        wait(20);
    }
    EXPECT_EQ(count(MATERIAL, 3), 4);
    EXPECT_EQ(count(MATERIAL, 0), 1);

    visit(smith, "Make a curiosity", "Gale Dial");
    work();
    EXPECT_EQ(count(MATERIAL, 9), 0);
    EXPECT_TRUE(inBag(EQUIPMENT, gloves[1] + 6)) << "the next number after those of the first bag";
}

TEST_F(WorkshopVisits, AStoneNeedsASocketAndComesOutAgain) {
    for (const bool isDrilled : {false, true}) {
        if (isDrilled) {
            visit(jeweller, "Item socketing (50 peso)");
            put(EQUIPMENT, gloves[0], 0);
            work();
        }
        visit(jeweller, "Enhance Item (20 peso)");
        put(EQUIPMENT, gloves[0], 0);
        put(POTION, 50, 1);
        work();
        EXPECT_EQ(piece(0)->mDaKham.size(), isDrilled);
        EXPECT_EQ(count(POTION, 50), 7 - isDrilled);
    }
    EXPECT_EQ(piece(0)->mInfoItemSave.size(), piece(1)->mInfoItemSave.size() + 1);

    visit(jeweller, "Take Stone (40 peso)");
    put(EQUIPMENT, gloves[0], 0);
    work();
    EXPECT_TRUE(piece(0)->mDaKham.empty());

    visit(jeweller, "Combine Stone (10 peso each)");
    offer(POTION, 50);
    agree();
    until([] { return bool(ScreenUpgrade::slot(0)); });
    work();
    EXPECT_EQ(count(POTION, 50), 1);
    EXPECT_EQ(count(POTION, 51), 2);
    EXPECT_EQ(GameScreen::player->peso, 1000 - 50 - 20 - 40 - 20);
}

}  // namespace
