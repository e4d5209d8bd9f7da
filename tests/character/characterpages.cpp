// The hero's pages, the mastery screen, the choice of an area, and the window about another player, by touch and keys.
#include "character/Main_Attribute.h"
#include "character/MainHelp.h"
#include "character/MainQuest.h"
#include "character/MainSkill.h"
#include "character/MsgOtherCharInfo.h"
#include "character/ScreenMaxLevel.h"
#include "character/Skill_Info.h"
#include "character/TabInfo.h"
#include "character/TabQuest.h"
#include "character/TabSkill.h"
#include "game/Hotkey.h"
#include "game/MsgArea.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/Potion.h"
#include "net/OnePress.h"
#include "readers/ReadMessenge.h"
#include "social/InfoMemList.h"
#include "tests/support/Fields.h"
#include "tests/support/Gallery.h"
#include "tests/support/Wire.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/Item_Drop.h"

namespace {

using C = GameCanvas;

// Gives each test a new hero and an outbox, and steers the pages by keys or by taps. hasKeys()
// decides between the two in many steps, while C::isTouch is a separate question that others ask,
// so the two must not be swapped.
class CharacterPages : public Gallery {
protected:
    CharacterPages() {
        GameScreen::player = make<Player>();
        receive(Op::GET_DATA, "B2 S2 UAttack B0 B0 UDefence B0 B0 S1");
    }
    template <class Page>
    Ref<Page> open(int page) {
        const auto& tabs = C::tabAllScr;
        tabs->idSelect = page;
        tabs->Show(sea);
        if (!C::isTouch) press(RIGHT);
        return as<Page>(tabs->tabCurrent);
    }
    // The values are indices into keyMyHold and keyMyPressed.
    enum Key { UP = 2, LEFT = 4, FIRE = 5, RIGHT = 6, DOWN = 8 };
    static void press(Key key, int times = 1) {
        for (; times > 0; times--) {
            // Both flags are up for one run and down again afterwards, so repeats count as
            // separate presses and no key stays down for the next step.
            C::keyMyHold[key] = C::keyMyPressed[key] = true;
            run(1);
            C::keyMyHold[key] = C::keyMyPressed[key] = false;
        }
    }
    static bool hasKeys() { return C::isTouchNoOrPC(); }
    // Null stands for "no such dialog is open", which the tests check as well.
    static Ref<MsgDialog> dialog() { return as<MsgDialog>(C::currentDialog); }

    // take returns what was sent under an opcode since it was last asked, so a test can check one
    // step after another.
    Outbox outbox;
};

TEST_P(CharacterPages, SkillsStandInGroupsAndGoOnHotKeys) {
    int16_t id = 0;
    for (const auto& [kind, level] : {std::pair{Skill_Info::SKILL_BUFF, 1},
                                      {Skill_Info::SKILL_ACTIVE, 3},
                                      {Skill_Info::SKILL_PASSIVE, 1},
                                      {Skill_Info::SKILL_ACTIVE, -1},
                                      {Skill_Info::SKILL_ACTIVE_SEA, 30},
                                      {Skill_Info::SKILL_BUFF, 2}}) {
        // The skill with number 1 gets the long name because it is the one that is chosen,
        // pictured and put on a key below.
        const auto skill = make<Skill_Info>(id, id, id, kind, Skill_Info::BUFF_ME,
                                            id == 1 ? "A punch with a very long name indeed" : "Hook", 21, 48, 0);
        skill->getData(2, 60, 54, 10, 900, 1, "It comes round the side.", int8_t(level), 457, Skill_Info::RELIC_NONE);
        Player::vecListSkill->addElement(skill);
        id++;
    }
    const auto page = open<TabSkill>(3);
    std::vector<int> rows;
    for (int row = 0; row < 9; row++) rows.push_back(page->changeValue(row));
    // Five of the six skills are listed, numbered 0 to 4 in groups of two, two and one. The rows
    // with -1 hold no skill.
    EXPECT_EQ(rows, (std::vector{-1, 0, 1, -1, 2, 3, -1, 4, -1}));
    // With keys a skill is chosen as soon as the page opens, but by touch there is none until a
    // row is tapped.
    EXPECT_EQ(bool(page->skillCur), hasKeys());
    // One and a half row heights down is the middle of row 1, the first that holds a skill.
    if (!hasKeys()) tap(page->xCurBegin + 40, page->yCurBegin + page->wItemCur * 3 / 2);
    run(20);
    EXPECT_TRUE(page->isShowInfo);
    shot("skills");

    hasKeys() ? press(FIRE) : tap(TabSkill::cmdSetHotKey->xCmd, TabSkill::cmdSetHotKey->yCmd - 5);
    run(5);
    ASSERT_TRUE(C::isMenuShow());
    shot("skill-keys");
    // The caption differs between the devices, but the entry leads to hot key index 5 on both.
    EXPECT_EQ(C::menu->menuItems->elementAt(5)->caption, T::keys + (C::isTouch ? " 6" : " 0"));
    C::menu->perform(C::menu->menuItems->elementAt(5));
    ASSERT_TRUE(Player::hotkeyPlayer[0][5]->skill);
    EXPECT_EQ(Player::hotkeyPlayer[0][5]->skill->ID, 1);

    // The skill gets a new level while the page shows it.
    const auto grown = make<Skill_Info>(1, 1, 1, Skill_Info::SKILL_ACTIVE, Skill_Info::BUFF_ME, "Hook", 21, 48, 0);
    grown->getData(2, 60, 54, 10, 900, 1, "", int8_t(4), 457, Skill_Info::RELIC_NONE);
    C::menu->isShowMenu = false;
    // The page still holds the old object in skillCur. The new one takes its place in the list
    // under the same number, and after the refresh the page must have switched to it.
    Player::vecListSkill->set(Player::vecListSkill->indexOf(Skill_Info::getSkillFromID(1)), grown);
    TabScreen::isRefresh = true;
    run(1);
    EXPECT_EQ(page->skillCur, grown);
}

TEST_P(CharacterPages, ASkillsDescriptionStaysInsideItsBox) {
    const auto skill = make<Skill_Info>(0, 0, 0, Skill_Info::SKILL_PASSIVE, 0, "Stir", 0, 60, 1);
    // The text mixes English with accented Vietnamese letters, so the widths of both are measured.
    skill->info = "The hands hold the pan, so the feet do the work. Tay bận cầm chảo, nên dùng chân.";
    for (const int w : {100, 120, 140, 160}) {
        skill->setVecInfo(w);
        // The text must really have been broken, or the widths below would say nothing about
        // wrapping.
        ASSERT_GT(skill->vecInfo->size(), 1);
        for (int i = 0; i < skill->vecInfo->size(); i++)
            EXPECT_LE(mFont::sans_7_white->getWidth(skill->vecInfo->elementAt(i)->strShow), w);
    }
}

TEST_P(CharacterPages, SkillPointsAreAskedForAndSpent) {
    const auto page = open<TabSkill>(3);
    page->skillCur = make<Skill_Info>();
    // This index picks the entry of mLvSkill that is filled from the case below, and it is the
    // first number of the request.
    page->skillCur->indexHotKey = 2;
    // With 9 points a typed 4 asks for 4, and an empty field asks for 1. Without points, or at
    // level 30 even with 9 points, nothing may be sent.
    const struct {
        int8_t level;
        int points;
        std::string typed, request;
    } cases[] = {{3, 9, "4", "S2 S4"}, {3, 9, "", "S2 S1"}, {3, 1, "", "S2 S1"}, {3, 0, "", ""}, {30, 9, "", ""}};
    for (const auto& c : cases) {
        // Closes what the last case left open, so that a dialog found below belongs to this case.
        C::end_Dialog();
        Player::mLvSkill = {0, 0, c.level, 0};
        Player::pointSkill = c.points;
        TabSkill::cmdSetPoint->perform();
        // Either an input field or a plain dialog may open, and the test confirms whichever it
        // finds. If there is neither, no request is expected.
        if (const auto input = as<InputDialog>(C::subDialog)) {
            input->tfInput->setText(c.typed);
            (C::isTouch ? input->okCMD : input->center)->perform();
        } else if (dialog()) {
            dialog()->cmdList->elementAt(0)->perform();
        }
        const auto wanted = c.request.empty() ? std::vector<Bytes>{} : std::vector<Bytes>{fields(c.request)};
        EXPECT_EQ(outbox.take(Op::ADD_POINT_SKILL), wanted) << int(c.level) << " " << c.points;
    }
    // The points are static and would outlive this test.
    Player::pointSkill = 0;
}

TEST_P(CharacterPages, NoMorePointsAreOfferedThanCanBeSpent) {
    const auto page = open<TabInfo>(2);
    // Both ways lead from the first view of the page to the one with the attributes, which the
    // next check makes sure of.
    hasKeys() ? press(RIGHT) : tap(MainTab::xTab + MainTab::wTab / 2 + 40, MainTab::yTab + 15);
    ASSERT_EQ(page->levelTab, TabInfo::LEVEL_TIEMNANG);
    // The steps 1, 2 and 5 are offered as far as both the points and the distance to 80 allow: at
    // 79 with 3 points only +1 is left, while at 75 with 15 points +5 still fits.
    const struct {
        int points, value;
        std::string offered;
    } cases[] = {{2, 10, "+1+2"}, {5, 10, "+1+2+5"}, {3, 79, "+1"}, {3, 80, ""}, {15, 75, "+1+2+5"}};
    for (const auto& c : cases) {
        C::end_Dialog();
        Player::pointAttribute = c.points;
        const Array<Ref<MainInfoItem>> gives{make<MainInfoItem>(int8_t(0), 24), make<MainInfoItem>(int8_t(1), 3)};
        // The five attributes are alike, so the offer does not depend on which row is hit.
        TabInfo::updateTabAttri(
            Array(5, make<Main_Attribute>(int8_t(0), int16_t(c.value), int16_t(4), "Strength", gives)));
        page->beginFocus();
        run(6);
        shot("points");
        hasKeys() ? press(FIRE) : tap(page->xCurBegin + 40, page->yCurBegin + 50);
        std::string offered;
        // The last command is no amount and is left out. If no dialog opens, the offer stays
        // empty, as the case with value 80 expects.
        for (int i = 0; dialog() && i < dialog()->cmdList->size() - 1; i++)
            offered += dialog()->cmdList->elementAt(i)->caption;
        EXPECT_EQ(offered, c.offered);
    }
    // The dialog of the last case is still open, and its entry 2 is the +5 that the first request
    // below carries.
    dialog()->cmdList->elementAt(2)->perform();
    Player::pointAttribute = 1;
    // Enough time has to pass between the two requests, or the second could be held back as a
    // repeat of the first.
    engine::Clock::advance(OnePress::timeToWait);
    // With a single point there is nothing to choose, so the command sends the request for 1 at
    // once.
    page->cmdSetPoint->perform();
    EXPECT_EQ(outbox.take(Op::ADD_POINT_ATTRIBUTE), (std::vector<Bytes>{fields("B0 S5"), fields("B0 S1")}));
}

TEST_P(CharacterPages, AQuestThatIsGoneIsNotShownAgain) {
    receive(Op::QUEST,
            "B0 B1 S1 B0 B0 UTea S-1 U1Go B0 UFetch UOld_Damson_(Lantern_Cove) S1 B1 S2 B1 B1 "
            "UToo_many_crabs_on_the_beach S-2 U "
            "UCatch_them. B0 UWreck_Beach S3 B1 S3 B2 B1 UBait S-2 S-1 U1Ta B1 UHunt UFisher_Bream U");
    const auto page = open<TabQuest>(4);
    const auto tapSecond = [&] { tap(page->xCurBegin + 40, page->yCurBegin + page->wItemCur * 3 / 2); };
    // The first tap or key only chooses the second quest. It takes another one to open its dialog,
    // which is why none may be open in between.
    hasKeys() ? press(DOWN) : tapSecond();
    run(5);
    shot("quests");
    EXPECT_FALSE(dialog());
    hasKeys() ? press(FIRE) : tapSecond();
    ASSERT_TRUE(dialog());
    EXPECT_EQ(dialog()->quest->ID, 2);
    // Quest 2 is removed while the page has it chosen and its dialog is open. The page must move
    // on to quest 3 instead of keeping the old object.
    receive(Op::QUEST, "B2 S2");
    run(1);
    EXPECT_EQ(page->questCur->ID, 3);
}

TEST_P(CharacterPages, AMasteryPointGoesToTheRowThatIsChosen) {
    receive(Op::ONE_POINT_MAX_LEVEL, "B0 S3 B3 S0 UA S2 S10 S1 UB S7 S10 S40 USpeed S0 S5");
    const auto screen = ScreenMaxLevel::gI();
    screen->setData();
    screen->Show(sea);
    // The tap has to hit the same row that one press of DOWN reaches, because both devices are
    // held to the same request for number 1.
    const int ySecond = screen->y + 3 * screen->wItemCur + 8;
    if (hasKeys()) press(DOWN);
    hasKeys() ? press(FIRE) : tap(MotherCanvas::hw, ySecond);
    shot("mastery");
    // This answer leaves no points. The tap that follows must add nothing, so the outbox holds
    // just the first request.
    receive(Op::ONE_POINT_MAX_LEVEL, "B1 S0 S1 S8");
    if (C::isTouch) tap(MotherCanvas::hw, ySecond);
    EXPECT_EQ(outbox.take(Op::ONE_POINT_MAX_LEVEL), std::vector<Bytes>{fields("B0 S1")})
        << "a tap without points asks for nothing";
}

TEST_P(CharacterPages, TheChoiceOfAnAreaWrapsAndWaitsForTheAnswer) {
    // An empty list must not open a picker.
    receive(Op::STATUS_AREA, "B0");
    EXPECT_FALSE(dialog());
    std::string areas = "B23";
    for (int i = 0; i < 23; i++) areas += " B" + std::to_string(i % 4);
    receive(Op::STATUS_AREA, areas);
    const auto picker = dialog();
    EXPECT_EQ(std::tuple(picker->wDia, picker->hDia, picker->list->cmxLim), std::tuple(150, 140, 10));
    run(1);
    shot("zones");
    if (hasKeys()) {
        // From area 0, UP wraps to the last one, 22. Three steps to the right then go over 0 and 1
        // to 2, the area in the request.
        press(UP);
        EXPECT_EQ(picker->idSelect, 22);
        press(RIGHT, 3);
        press(FIRE);
    } else {
        // The middle of the first row, as the dialog is 150 wide, is area 2 again, so both ways
        // end in the same request.
        tap(picker->xDia + 75, picker->yDia + 15);
    }
    EXPECT_EQ(outbox.take(Op::STATUS_AREA), std::vector<Bytes>{fields("B0 B2")});
    ASSERT_TRUE(dialog());
    EXPECT_EQ(dialog()->type, MsgDialog::WAITING);
}

TEST_P(CharacterPages, AnotherPlayersThingsAreLookedAtAndHisChallengeAccepted) {
    const auto other = make<MainObject>();
    other->name = "Marrow";
    // Only slots 0 and 9 are filled, so the test can tap an empty slot as well as a worn item.
    for (const int16_t slot : {0, 9})
        other->hashEquip->put(slot, make<Item>(MainObject::CAT_ITEM, slot, slot, "Cutlass", 0));
    // The challenge has no name yet, so it does not match the player looked at, and the window
    // must not offer to accept it.
    MsgOtherCharInfo::infoFight = make<InfoMemList>(77);
    EXPECT_FALSE(make<MsgOtherCharInfo>(other)->cmdfight) << "somebody else's challenge";
    MsgOtherCharInfo::infoFight->name = "Marrow";
    MsgOtherCharInfo::infoFight->typeFight = GlobalService::TYPE_FIGHT_BATTLE;
    // A new window is needed here, since the one above was made before the names matched.
    const auto look = make<MsgOtherCharInfo>(other);
    C::Start_Current_Dialog(look);
    if (C::isTouch) {
        tap(look->xDia + 56, look->yDia + 119);
        EXPECT_EQ(look->idSelect, -1) << "nothing is worn there";
        tap(look->xDia + 98, look->yDia + 119);
    } else {
        press(DOWN, 4);
    }
    // The details of the chosen item do not show at once, so some ticks have to pass before
    // isShowInfo is checked.
    run(11);
    EXPECT_EQ(std::tuple(look->idSelect, look->isShowInfo), std::tuple(9, true));
    shot("other");
    // This reference keeps the command at hand, as the window drops it once it is performed. The
    // second call stands for a double press and must not send a second answer.
    const auto accept = look->cmdfight;
    accept->perform();
    accept->perform();
    EXPECT_FALSE(look->left || look->cmdList->contains(accept));
    EXPECT_EQ(outbox.take(Op::FIGHT), std::vector<Bytes>{fields("B1 S77 B1")});
    look->cmdClose->perform();
    // Closing the window also clears the static challenge, so it is not offered again later.
    EXPECT_FALSE(dialog() || MsgOtherCharInfo::infoFight);
}

TEST_P(CharacterPages, TheTutorialLeadsFromTheWelcomeToItsEnd) {
    using H = MainHelp;
    // A reference, so that it follows the tutorial as the events below move it on.
    const auto& step = GameScreen::indexHelp;
    const auto hints = GameScreen::vecHelp = make<mVector<H>>();
    int seen = 0;
    // The first touch or key shows the whole text of a hint, the second closes the hint.
    const auto readAll = [&] {
        // The bound of 40 ends the loop if hints keep coming, where the test would otherwise hang.
        for (run(2); hints->size() > 0 && seen < 40; run(2)) {
            const auto hint = hints->elementAt(0);
            EXPECT_TRUE(hint->xbegin >= 0 && hint->xbegin + hint->w <= MotherCanvas::w && hint->ybegin >= 0 &&
                        hint->ybegin + hint->h <= MotherCanvas::h)
                << hint->str;
            const auto touch = [] { hasKeys() ? press(UP) : tap(2, MotherCanvas::hh); };
            touch();
            EXPECT_FALSE(hint->isRemove);
            // Counting from 10 keeps the names at two digits, so the pictures sort in the order of
            // the hints.
            shot("hint" + std::to_string(10 + seen++));
            touch();
        }
        return step;
    };
    // The comma makes the event happen first. The result is the step that the tutorial has reached
    // once all hints of that event are read.
    const auto after = [&](auto event) { return event(), readAll(); };
    const auto goOn = [] { H::setNextHelp(false); };
    const auto openPages = [] {
        C::gameScr->cmdInfoMe->perform();
        C::tabAllScr->lastScreen = nullptr;
    };
    Player::vecInventory->addElement(make<Potion>(MainObject::CAT_POTION, int16_t(0), int16_t(3), false));

    GameScreen::indexHelp = 0;
    goOn();
    dialog()->cmdList->elementAt(0)->perform();
    EXPECT_EQ(outbox.take(Op::BEGIN_GAME).size(), 1u);
    receive(Op::QUEST, "B1 B0 S1 B0 B0 UTea S-1 U1Go B0 UFetch UInn S1");
    receive(Op::QUEST, "B5 S1");
    dialog()->cmdClose->perform();
    EXPECT_EQ(after([] { dialog()->cmdList->elementAt(0)->perform(); }), H::HOT_KEY);
    EXPECT_EQ(after(goOn), H::GET_ITEM);
    // Neither going on nor pressing keys may leave this step. The tutorial moves only when
    // checkRemoveIndexHelp is called for it, as is done after the check.
    goOn();
    press(FIRE, 2);
    EXPECT_TRUE(H::checkIndexHelp(H::GET_ITEM)) << "only picking something up answers it";
    EXPECT_EQ(after([&] { goOn(), H::checkRemoveIndexHelp(H::GET_ITEM); }), H::NEXT_INVENTORY);
    EXPECT_EQ(after(openPages), H::QUEST);
    EXPECT_EQ(after(openPages), H::LV_UP);
    EXPECT_EQ(after([] { C::readMess->setHelp(); }), H::SKILL);
    EXPECT_EQ(after(openPages), H::SETTING);
    // The pages need a screen to go back to before the close command is performed, and openPages
    // has cleared it.
    C::tabAllScr->lastScreen = sea;
    EXPECT_EQ(after([&] { C::isTouch ? C::tabAllScr->cmdClose->perform() : openPages(); }), H::END);
    // The number of hints has to be the same on all devices, though they are answered differently.
    EXPECT_EQ(seen, 24);
    // Progress may be saved several times on the way, and only the last save has to carry the
    // final step.
    EXPECT_EQ(outbox.take(Op::SAVE_RMS).back(), fields("B1 B4 S2 S17"));
}

TEST_P(CharacterPages, NoHintPointsAtADropThatWasCaughtInTheAirAndTheConfirmKeyOnlyClosesTheHint) {
    const auto hints = GameScreen::vecHelp = make<mVector<MainHelp>>();
    GameScreen::indexHelp = MainHelp::GET_ITEM;
    const auto drop = make<Item_Drop>(int16_t(7), MainObject::CAT_POTION, "Bread", 0, 0, int16_t(0), int8_t(0));
    // The message below names 1 as the one who takes drop 7, so the hero needs this number and a
    // place among the players to be found.
    GameScreen::player->ID = 1;
    GameScreen::player->isInfo = true;
    GameScreen::vecPlayers->addElement(GameScreen::player);
    GameScreen::vecPlayers->addElement(drop);
    receive(Op::GET_ITEM_MAP, "S7 B4 S1");
    // The drop was taken before it landed. Ending its fall by hand lets the next update complete
    // the pickup.
    drop->timeDrop = 0;
    drop->update();
    ASSERT_EQ(hints->size(), 1);
    const auto hint = hints->elementAt(0);
    // The tutorial must go straight to the inventory, without a hint that points at a drop which
    // is already gone.
    EXPECT_EQ(hint->type, MainHelp::INVENTORY);

    // After this long the whole text is shown, so a single key closes the hint, where the test
    // above needs two.
    run(200);
    C::keyMyHold[FIRE] = true;
    hint->update();
    EXPECT_TRUE(hint->isRemove);
    // The hint has used up the key, so nothing behind it may react to the same press.
    EXPECT_FALSE(C::UseKey(FIRE));
    // The step is static, and a tutorial left under way would show up in later tests.
    GameScreen::indexHelp = -1;
}

// Runs the tests on each device of testDevices(), which is what makes both the key and the touch
// branches count.
INSTANTIATE_TEST_SUITE_P(Everywhere, CharacterPages, testing::ValuesIn(testDevices()), nameOf);

}  // namespace
