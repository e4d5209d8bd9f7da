// The whole game against the server: forms, areas, and a hero's first errand.
#include "character/MainQuest.h"
#include "character/MsgOtherCharInfo.h"
#include "engine/Video.h"
#include "game/MsgArea.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/TabInventory.h"
#include "tests/support/Playing.h"
#include "tests/support/RawClient.h"
#include "tests/support/RichWorld.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;

// Shared steps for tests against a running server, whose answers arrive some ticks after a
// request. The tests therefore send something, wait with until() for a state that the answer
// brings, and only then look at the result.
class Village : public Playing {
protected:
    static Ref<MainObject> person(int id) { return MainObject::get_Object(int16_t(id), MainObject::CAT_NPC); }
    static bool isShown(int type) { return C::currentDialog && C::currentDialog->type == type; }
    // No dialog at all counts as unanswered, so a wait for this also spans the time before any
    // dialog appears.
    static bool isAnswered() { return C::currentDialog && !isShown(MsgDialog::WAITING); }

    // Talks to a person about a quest to the end, and waits for the server's answer.
    void talk(int quest, int with) {
        until([&] { return person(with) && MainQuest::getQuest(int16_t(quest)); });
        // The first entry of the menu is taken again and again until no menu follows. The last one
        // has to send the request, or the assertion below fails.
        MainQuest::getQuest(int16_t(quest))->beginQuest(int16_t(with));
        while (C::isMenuShow()) C::menu->menuItems->elementAt(0)->perform();
        ASSERT_TRUE(isShown(MsgDialog::WAITING));
        until(isAnswered);
    }
};

TEST_F(Village, AFormSendsAllItsFieldsAndTheAnswerEndsTheWaiting) {
    for (const auto& [example, count] : {std::pair{"1", 2}, {"2", 9}}) {
        GlobalService::gI()->chatPopup(std::string("show INPUT_SERVER ") + example);
        until([] { return bool(C::subDialog); });
        const auto form = as<InputDialog>(C::subDialog);
        ASSERT_EQ(form->mtfInput.size(), count);
        std::vector<std::string> typed;
        // The name is built before it is appended, so the fields get "crate 0", "crate 1" and so
        // on, and typed keeps the order in which the request must carry them.
        for (const auto& field : form->mtfInput)
            field->setText(typed.emplace_back("crate " + std::to_string(typed.size())));
        form->cmdInputServer->perform();
        ASSERT_TRUE(isShown(MsgDialog::WAITING));
        until(isAnswered);
        EXPECT_EQ(server.requests(Op::INPUT_SERVER).back().texts("text"), typed);
        C::end_Dialog();
    }
}

TEST_F(Village, TheSignpostLeadsToAnotherZone) {
    GlobalService::gI()->shop_NPC(-3);
    until([] { return bool(as<MsgArea>(C::currentDialog)); });
    const auto picker = as<MsgArea>(C::currentDialog);
    for (const auto kind : {engine::Event::PointerDown, engine::Event::PointerUp}) {
        sendFingerEvent(kind, picker->xDia + 75, picker->yDia + 15);
        tick();
    }
    until([] { return isInWorld() && LoadMap::Area == 2 && person(-3); });
    EXPECT_FALSE(C::currentDialog);
}

TEST_F(Village, AnotherPlayerIsShownWithWhatHeWears) {
    RawClient bob(server, 1);
    play(bob, "Bob");
    until([&] { return server.requests(Op::CHANGE_MAP).size() == 2; });
    C::gameScr->ShowInfoOtherPlayer("Bob");
    until([] { return bool(as<MsgOtherCharInfo>(C::currentDialog)); });
    const auto shown = as<MsgOtherCharInfo>(C::currentDialog)->obj;
    EXPECT_EQ(std::tuple(shown->name, shown->Lv, shown->hashEquip->size()), std::tuple("Bob", 1, 3));
    EXPECT_EQ(shown->hashEquip->get(MainObject::WEAR_BODY)->typeEquip, MainObject::WEAR_BODY);
    EXPECT_FALSE(shown->clan || GameScreen::vecPlayers->contains(shown));
    if (!screenshotFolder) return;
    // The counter lives in the lambda, hence mutable. The condition turns true at its 151st call,
    // which gives the dialog time before the picture is taken.
    until([ticks = 0]() mutable { return ++ticks > 150; });
    engine::video::screenshot(std::string(screenshotFolder) + "/other-player.png");
}

TEST_F(Village, AnErrandIsPaidOnceAndBringsTheNext) {
    until([] { return bool(person(-1)); });
    const auto peso = GameScreen::player->peso;
    GlobalService::gI()->quest(4, 1);
    until(isAnswered);
    C::end_Dialog();
    EXPECT_EQ(GameScreen::player->peso, peso) << "it has not been taken yet";

    talk(1, -1);
    EXPECT_TRUE(isShown(MsgDialog::QUEST));
    C::end_Dialog();
    // The same quest with another person: this talk hands in what the first one took on. Only now
    // do the 50 come, and the quest is gone from the list.
    talk(1, -4);
    EXPECT_EQ(GameScreen::player->peso, peso + 50);
    EXPECT_FALSE(MainQuest::getQuest(1));
    // Closing the gift is the step that opens the next person's menu, so its command is run here
    // directly.
    C::currentDialog->commandPointer(MsgDialog::CMD_CLOSE_GIFT, 0);
    EXPECT_TRUE(C::isMenuShow() && C::menu->nameMenu.starts_with("Every fish")) << "the fisher goes on at once";
}

// A hero with two swords in his bag that are better than the one that he wears.
struct Wardrobe : RichWorld, Playing {
    // RichWorld must stay the first base: bases are built in the order of their declaration, and
    // Playing is given folder.path, which has to exist by then.
    Wardrobe()
        : RichWorld(R"("peso": 0, "ruby": 0, "bagSize": 42, "bag": [[3, 11, 1, 9], [3, 11, 1, 4]])"),
          Playing(1, folder.path) {}
    static std::vector<std::string> texts(const Ref<mVector<infoShow>>& lines) {
        std::vector<std::string> all;
        for (int i = 0; lines && i < lines->size(); i++) all.push_back(lines->elementAt(i)->strShow);
        return all;
    }
};

TEST_F(Wardrobe, TheBagIsComparedWithWhatIsWornNow) {
    const auto& bag = Player::vecInventory;
    until([&] { return bag->size() == 2; });
    const auto page = C::tabInven;
    page->setTypeInven(MainTabShop::INVENTORY);
    C::tabAllScr->Show(C::gameScr);
    page->IdSelect = 0;
    page->getItemCurNew();
    // Kept apart from the bag, because the sword leaves the bag when it is worn and its ID is
    // still compared afterwards.
    const auto sword = bag->elementAt(0);
    GlobalService::gI()->Use_Item(sword->ID, sword->typeObject);
    until([&] { return GameScreen::player->hashEquip->get(0)->ID == sword->ID && !bag->contains(sword); });
    wait(3);
    // Two empty lists would be equal too, and texts() makes one even of null, so this keeps the
    // next line from passing on nothing.
    EXPECT_FALSE(texts(page->vecInfoSS).empty());
    // Nothing here touches the page after the sword is changed. Its lines match a fresh
    // getInfoSS() only if the page has renewed them by itself during the wait.
    EXPECT_EQ(texts(page->vecInfoSS), texts(MainItem::getInfoSS(page->itemCur)));
}

}  // namespace
