// What the hero owns: how things arrive, how they are described, and what changes them.
#include <gtest/gtest.h>

#include "game/Hotkey.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/TabInventory.h"
#include "platform/MyHashTable.h"
#include "tests/support/Playing.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/T.h"

namespace {

using Texts = std::vector<std::string>;
// The first byte of a message about the bag or the chest: replace a whole category, put one
// record, remove one, or set the money.
enum { ALL = 0, PUT = 1, GONE = 2, MONEY = 3 };

// Feeds the game the messages of the server through World and looks at the records they leave
// behind. An item passes through several steps here: its record comes first, its kind and
// description may follow in messages of their own, and each of them can complete records that are
// already in the bag or the chest. Use write and the send helpers rather than building records by
// hand, since the order of their fields is what the game reads.
struct ItemRecords : testing::Test, World {
    ItemRecords() {
        MainItem::mNameAttributes = Array<Ref<MainInfoItem>>(2);
        MainItem::mNameAttributes[0] = make<MainInfoItem>("Attack", int8_t(0), int8_t(0));
        // The last number makes this a percentage in tenths, so -5 is shown as -0,5%.
        MainItem::mNameAttributes[1] = make<MainInfoItem>("Dodge", int8_t(0), int8_t(1));
        hero->Lv = 20;
        bag = Player::vecInventory;
    }
    // One test switches to the other language and another sets the tickets and keys. Both are
    // static and would reach later tests.
    ~ItemRecords() override {
        T::loadT_E();
        Player::ticket = Player::PvPticket = Player::keyBoss = 0;
    }

    // The parts of an equipment record that the tests vary. The defaults describe a plain item,
    // with -1 for no hidden power. Designated initializers must follow the order of these members.
    struct Equipment {
        int id = 7, slot = 0, picture = 1, level = 10, upgrade = 0, trade = 0, lock = 0, hidden = -1;
        std::vector<std::array<int, 2>> own = {}, stones = {};
    };
    // Appends one record in the order in which the game reads it, without the action and category
    // bytes, which the caller writes first. Each list of attributes starts with its length. It
    // returns the same Fields, so more can be written after it.
    static Fields& write(Fields& f, const Equipment& e) {
        f.S(e.id).U("Sabre").B(0).B(e.slot).S(e.picture).S(e.level).B(e.upgrade).B(0).B(e.trade).B(e.lock).B(0);
        f.I(0).S(5).B(0).B(e.hidden);
        for (const auto& list : {e.own, e.stones}) {
            f.B(int(list.size()));
            for (const auto& [id, value] : list) f.B(id).S(value);
        }
        return f.B(0).B(0);
    }
    // Returns the record as it lies in the bag after the message. If the ID was there before, this
    // is the new record and not the old one.
    Ref<Item> receiveItem(const Equipment& e) {
        Fields f;
        receive(Op::UPDATE_INVENTORY, write(f.B(PUT).B(3), e));
        return as<Item>(MainItem::getItemVec(3, int16_t(e.id), bag));
    }
    // Count is the new total of the pile, as in a message of the server.
    void receivePotion(int id, int count, int container = Op::UPDATE_INVENTORY) {
        receive(container, Fields().B(PUT).B(4).S(id).S(count));
    }
    // Sends the template of a potion. Its description has the number 500 + id.
    void sendTemplate(int id, int kind = 0) {
        Fields f;
        f.B(4).S(id).S(3).U("Rum").S(500 + id).I(20).S(0).B(1).B(kind).S(3000).S(10).S(0).U("Drink");
        receive(GlobalService::CMD_GET_TEMPLATE, f);
    }
    // The number must match the one in sendTemplate, because the text is sent for a description
    // and not for a potion.
    void sendDescription(int id, const std::string& text) {
        receive(GlobalService::GET_DATA_INFO_POTION, Fields().S(500 + id).U(text));
    }
    // An item without a description may have no list at all, so a null reference gives no lines.
    static Texts lines(const Ref<mVector<infoShow>>& all) {
        Texts texts;
        for (int i = 0; all && i < all->size(); i++) texts.push_back(all->elementAt(i)->getInfoFormID());
        return texts;
    }

    Ref<mVector<MainItem>> bag;
};

// -- Descriptions ----------------------------------------------------------------------------------------------------

TEST_F(ItemRecords, EquipmentIsDescribedInBothLanguages) {
    const Equipment sabre{.level = 25, .upgrade = 12, .trade = 2, .own = {{0, 120}, {1, -5}}, .stones = {{0, 9}}};
    T::loadT_E();
    const auto item = receiveItem(sabre);
    EXPECT_EQ(lines(item->vecInfo),
              (Texts{"--- Information ---", "Lv: 25", "Create 5", "Locked", "--- Full set ---", "Upgrade +12",
                     "  - Reduce Enemy Evasion 5%", "  - Reduce Enemy Reflection 5%", "--- Index ", "Attack 120",
                     "Dodge -0,5%", "--- Inlay Stone ---", "Attack 9"}));
    // Level 25 is above the hero's 20.
    EXPECT_EQ(item->vecInfo->elementAt(1)->color, AvMain::COLOR_ORANGE) << "the hero is too young for it";
    EXPECT_EQ(item->vecInfo->elementAt(7)->colorMain, infoShow::HARDCODE_CHECK_FULLSET_2);
    EXPECT_EQ(item->vecInfo->elementAt(12)->color, AvMain::COLOR_BLUE);
    T::loadT();
    // The lines are written when a record arrives, so the item is sent once more after the change
    // of language.
    const auto texts = lines(receiveItem(sabre)->vecInfo);
    EXPECT_EQ(texts[0], "--- Thông tin ---");
    EXPECT_EQ(texts[2], "Chế tác: 5");
    EXPECT_EQ(texts[11], "--- Đá Khảm ---");
    EXPECT_EQ(bag->size(), 1) << "a new record replaces the old one";
}

TEST_F(ItemRecords, NothingStaysTooHighForAHeroWhoHasRisenBySeveralLevels) {
    hero->ID = 9;
    // All three items are above level 20 when they arrive. At level 25 the ones with 22 and 21 are
    // within reach, in the bag and in the chest, while 26 is still too high.
    const auto inBag = receiveItem({.id = 1, .level = 22}), tooHigh = receiveItem({.id = 2, .level = 26});
    Fields other;
    receive(Op::CHEST, write(other.B(PUT).B(3), {.id = 3, .level = 21}));
    hero->Lv = 25;
    // The level was set by hand; this effect on hero 9 is what makes the game color the lines
    // anew.
    receive(Op::EFF_OBJ, Fields().B(0).S(9).B(0).S(0));
    const auto color = [](const Ref<MainItem>& item) { return int(item->vecInfo->elementAt(1)->color); };
    EXPECT_EQ(color(inBag), AvMain::COLOR_BLUE);
    EXPECT_EQ(color(Player::vecChest->elementAt(0)), AvMain::COLOR_BLUE);
    EXPECT_EQ(color(tooHigh), AvMain::COLOR_ORANGE);
}

TEST_F(ItemRecords, ASlotThatTheServerEmptiesIsEmpty) {
    hero->ID = 9;
    for (const int slot : {0, 3, 5})
        hero->hashEquip->put(slot, make<Item>(int8_t(3), int16_t(slot), int16_t(1), "", 0));
    // The item in slot 3 is the source of lvHeart, so the level must go when the slot is emptied.
    hero->hashEquip->get(3)->typeSpec = MainItem::SPEC_HEART;
    hero->lvHeart = 4;
    Fields looks;
    // The 4 announces slots 0 to 3. A slot with a 1 is followed by its item and one with a 0 is
    // empty, so slot 0 gets item 8, slot 3 is cleared, and slot 5 is not mentioned.
    looks.S(9).B(0).S(0).S(0).B(4);
    write(looks.B(1), {.id = 8}).S(-1);
    receive(Op::CHAR_WEARING, looks.B(0).S(-1).B(0).S(-1).B(0).S(-1));
    EXPECT_EQ(hero->hashEquip->get(0)->ID, 8);
    EXPECT_FALSE(hero->hashEquip->get(3));
    EXPECT_EQ(hero->lvHeart, 0);
    EXPECT_TRUE(hero->hashEquip->get(5)) << "nothing was said of it";
}

TEST_F(ItemRecords, AHiddenPowerJoinsTheDescriptionWhenItsTextComes) {
    const auto first = receiveItem({.id = 1, .hidden = 4, .own = {{0, 1}}});
    const auto second = receiveItem({.id = 2, .hidden = 5, .own = {{0, 1}}});
    // Shares power 5 with the second item, so it must not cause another request.
    receiveItem({.id = 3, .hidden = 5});
    EXPECT_EQ(outbox.take(GlobalService::CMD_GET_TEMPLATE).size(), 2u) << "each text is asked for once";
    const auto before = lines(first->vecInfo);
    receive(GlobalService::CMD_GET_TEMPLATE, Fields().B(MainObject::CAT_DATA_ATTRI_KICH_AN).B(4).U("Burns"));
    auto expected = before;
    expected.insert(expected.begin(), "Burns");
    EXPECT_EQ(lines(first->vecInfo), expected);
    EXPECT_EQ(lines(second->vecInfo), before);
    // Items 2 and 3 still wait for the text of power 5; the first has left the list.
    EXPECT_EQ(Item::vecItemKichAnCheckInfo->size(), 2);
}

TEST_F(ItemRecords, AnItemIsComparedWithTheWornOne) {
    const auto worn = receiveItem({.id = 1, .own = {{0, 100}, {1, 20}}});
    const auto other = receiveItem({.id = 2, .upgrade = 1, .own = {{0, 110}, {1, 15}}});
    // Nothing is worn in this slot yet, so there is nothing to compare with.
    EXPECT_FALSE(MainItem::getInfoSS(other));
    hero->hashEquip->put(0, worn);
    // The empty texts keep the list in step with the lines of the item, so that +10 stands beside
    // its attack.
    EXPECT_EQ(lines(MainItem::getInfoSS(other)), (Texts{"", "", "", "", "+10", "-0,5%"}));
    // The first upgrade adds 10% and the fourth 45%, so 110 at the first level becomes 145 at the fourth.
    EXPECT_EQ(lines(MainItem::getInfoSS(other, 4))[4], "+45");
    // 110 at the first upgrade means 100 without any. An upgrade of 100 adds 150% to that, which
    // makes 250.
    EXPECT_EQ(MainItem::valueSameUpgrade(110, 1, 100), 250);
}

// -- Kinds that become known later -----------------------------------------------------------------------------------

TEST_F(ItemRecords, PotionsWaitForTheirKindAndTheirText) {
    T::loadT_E();
    receivePotion(45, 3);
    receivePotion(45, 7, Op::CHEST);
    // Two records of one unknown kind cause a single request: category 4 and the ID 45 in two
    // bytes.
    EXPECT_EQ(outbox.take(GlobalService::CMD_GET_TEMPLATE), (std::vector<Bytes>{{4, 0, 45}}));
    sendTemplate(45);
    EXPECT_EQ(outbox.take(GlobalService::GET_DATA_INFO_POTION).size(), 1u);
    const auto& mine = bag->elementAt(0);
    EXPECT_EQ(mine->namepaint, "Rum");
    EXPECT_EQ(mine->nameUse, "Drink");
    // The template brings the name but not the text, and until that comes even the amount is not
    // listed.
    EXPECT_TRUE(lines(mine->vecInfo).empty());
    sendDescription(45, "Warms you.");
    EXPECT_EQ(lines(mine->vecInfo), (Texts{"Warms you.", "Amount: 3"}));
    EXPECT_EQ(lines(Player::vecChest->elementAt(0)->vecInfo), (Texts{"Warms you.", "Amount: 7"}));

    receivePotion(45, 1);
    EXPECT_TRUE(outbox.sent.empty()) << "all is known now";
    EXPECT_EQ(lines(bag->elementAt(0)->vecInfo), (Texts{"Warms you.", "Amount: 1"}));
    // The sum is 0 only if both lists of waiting potions are empty.
    EXPECT_EQ(Potion::vecPotionDonotData->size() + Potion::vecPotionDonotInfo->size(), 0);
}

// -- Containers ------------------------------------------------------------------------------------------------------

TEST_F(ItemRecords, ChangesOfTheBagKeepWhatTheyDoNotName) {
    for (const int id : {1, 2}) sendTemplate(id);
    receivePotion(1, 5);
    receivePotion(2, 5);
    // This is equipment with the same ID as potion 2. Records are told apart by category and ID
    // together, so both stay.
    receiveItem({.id = 2});
    receivePotion(1, 6);
    ASSERT_EQ(bag->size(), 3);
    EXPECT_EQ(bag->elementAt(0)->numPotion, 6) << "it keeps its place";

    const auto hot = Player::hotkeyPlayer[0][0];
    hot->itemcur = bag->elementAt(1);
    receivePotion(2, 9);
    EXPECT_EQ(hot->itemcur, bag->elementAt(1)) << "the key shows the new record";
    // The chest gets and loses a potion 2 of its own. The key belongs to the bag, so it must keep
    // its item until the bag loses it.
    receivePotion(2, 1, Op::CHEST);
    receive(Op::CHEST, Fields().B(GONE).B(4).S(2));
    EXPECT_TRUE(hot->itemcur);
    receive(Op::UPDATE_INVENTORY, Fields().B(GONE).B(4).S(2));
    EXPECT_FALSE(hot->itemcur);
    // An empty list for category 4 clears the potions but not the equipment.
    receive(Op::UPDATE_INVENTORY, Fields().B(ALL).B(4).B(0));
    ASSERT_EQ(bag->size(), 1);
    EXPECT_EQ(bag->elementAt(0)->typeObject, 3);

    // The second record is cut short.
    receive(Op::UPDATE_INVENTORY, Fields().B(ALL).B(4).B(2).S(1).S(4).S(2));
    EXPECT_EQ(bag->size(), 2);
    // No such material is known.
    receive(Op::UPDATE_INVENTORY, Fields().B(PUT).B(7).B(3).S(4));
    EXPECT_EQ(bag->size(), 2);
}

TEST_F(ItemRecords, MoneyBelongsToTheHeroOrTheChest) {
    // Both messages start alike but go on differently. The values are all distinct where they are
    // checked, so a field read from the wrong place would show.
    const auto money = [](int peso, int ruby) { return Fields().B(MONEY).B(0).I(0).I(peso).I(ruby); };
    receive(Op::UPDATE_INVENTORY, money(500, 5).S(3).S(10).B(1).B(5).B(2).B(6).I(7).I(8).I(9));
    receive(Op::CHEST, money(90, 2).I(17).I(18).I(19));
    EXPECT_EQ(hero->peso, 500);
    EXPECT_EQ(hero->gem, 5);
    EXPECT_EQ(Player::ticket, 3);
    EXPECT_EQ(Player::keyBoss, 2);
    EXPECT_EQ(Player::Chestpeso, 90);
    EXPECT_EQ(Player::Chestgem, 2);
    EXPECT_EQ(hero->vnd, 17);
    EXPECT_EQ(hero->diemNap, 19);
}

TEST_F(ItemRecords, APotionIsUsedWhenItHelps) {
    sendTemplate(1, Potion::POTION_HP);
    receivePotion(1, 2);
    const auto potion = bag->elementAt(0);
    // Clears older messages first, so that the number is that of this one attempt.
    const auto requests = [&] {
        outbox.sent.clear();
        potion->Use_Item();
        return outbox.take(GlobalService::USE_POTION).size();
    };
    hero->Hp = hero->maxHp = 100;
    EXPECT_EQ(requests(), 0u);
    hero->Hp = 40;
    EXPECT_EQ(requests(), 1u);
    hero->Action = MainObject::AC_DIE;
    EXPECT_EQ(requests(), 0u);

    receive(Op::USE_POTION, Fields().S(1).S(1));
    EXPECT_EQ(potion->numPotion, 1);
    // With none left, the record itself leaves the bag.
    receive(Op::USE_POTION, Fields().S(1).S(0));
    EXPECT_EQ(bag->size(), 0);
}

TEST_F(ItemRecords, WhatCanBeDoneDependsOnThePlace) {
    // One page serves as both the bag and the market bag, with just the commands that are checked
    // here.
    const auto tab = GameCanvas::tabInven = GameCanvas::tabInvenMarket =
        Ref<TabInventory>(std::make_shared<TabInventory>());
    static constexpr int anyCommand = 0;
    const auto command = [](const char* name) { return make<iCommand>(name, anyCommand); };
    tab->cmdUsePotion = command("use");
    tab->cmdSetHotKey = command("key");
    tab->cmdRemoveItem = command("throw");
    tab->cmdSellMarket = command("offer");
    const auto captions = [](const MainItem::Commands& all) {
        Texts texts;
        for (int i = 0; all && i < all->size(); i++) texts.push_back(all->elementAt(i)->caption);
        return texts;
    };
    sendTemplate(1, Potion::POTION_HP);
    receivePotion(1, 2);
    const auto potion = bag->elementAt(0);
    EXPECT_EQ(captions(potion->getActionInven(MainTabShop::INVENTORY)), (Texts{"Drink", "key", "throw"}));
    // The word "null" as a name means that the potion cannot be used, so that command is left out.
    potion->nameUse = "null";
    EXPECT_EQ(captions(potion->getActionInven(MainTabShop::INVENTORY)), (Texts{"key", "throw"}));
    EXPECT_EQ(captions(potion->getActionInven(MainTabShop::INVENTORY_MARKET)), Texts{});
    // On the market a potion can be offered only if its ID is in this list, which is static and
    // therefore emptied at the end.
    MainItem::ID_POTION_CAN_SELL = Array<int16_t>(1);
    MainItem::ID_POTION_CAN_SELL[0] = 1;
    EXPECT_EQ(captions(potion->getActionInven(MainTabShop::INVENTORY_MARKET)), Texts{"offer"});
    MainItem::ID_POTION_CAN_SELL = {};
}

// -- The whole game --------------------------------------------------------------------------------------------------

TEST_F(Playing, ANewHeroFindsProvisionsInTheBag) {
    const auto& bag = Player::vecInventory;
    const auto bread = [&] { return MainItem::getItemVec(MainObject::CAT_POTION, 140, bag); };
    // The record can come before its description, so the test waits for both.
    until([&] { return bread() && bread()->vecInfo->size() > 0; });
    EXPECT_EQ(bread()->name, "Fresh Bread");
    EXPECT_EQ(bread()->vecInfo->elementAt(0)->getInfoFormID(), "Restores 120 HP.");
    const auto wood = MainItem::getItemVec(MainObject::CAT_POTION_MATERIAL, 1, bag);
    ASSERT_TRUE(wood);
    EXPECT_EQ(wood->name, "Driftwood");
    EXPECT_EQ(wood->numPotion, 3);
}

}  // namespace
