// Quests, skills and the server's menus, without a window and without a server.
#include <gtest/gtest.h>

#include "character/DataQuest.h"
#include "character/MainQuest.h"
#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "character/TabQuest.h"
#include "character/TabSkill.h"
#include "game/Hotkey.h"
#include "items/infoShow.h"
#include "items/MainInfoItem.h"
#include "platform/spans.h"
#include "readers/ReadMessenge.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/RunWord.h"
#include "ui/T.h"
#include "world/MainMonster.h"
#include "world/NPC.h"

namespace {

using C = GameCanvas;
using Q = MainQuest;

// The two people are members with initialisers, so they are made after World and before the
// constructor's body runs. Every key slot gets a Hotkey of its own, because the tests read the
// skill of a slot without asking whether the slot is there.
struct Quests : testing::Test, World {
    Quests() {
        T::loadT_E();
        hero->Lv = 9;
        Player::hotkeyPlayer = Array<Array<Ref<Hotkey>>>(2, Array<Ref<Hotkey>>(6));
        for (auto& row : Player::hotkeyPlayer)
            for (auto& slot : row) slot = make<Hotkey>();
    }
    static Ref<NPC> person(int id) {
        const auto npc = make<NPC>("Damson", "Ask", int16_t(id), 400, 300, 0, 0, NPC::NPC_THING);
        GameScreen::addPlayer(npc);
        return npc;
    }
    // Shows the whole text of the open talk, and presses its first button.
    static void answer() {
        C::menu->runText->nextDlgStep();
        C::menu->menuItems->elementAt(0)->perform();
    }
    // Writes the record of a skill as the server sends it. The number after the text Ouch is the
    // level: -1 for a skill still to learn, 1 or 2 for a learnt one.
    static std::string skill(int id, int kind, int level) {
        return "S0 S" + std::to_string(id) + " S1 B" + std::to_string(kind) +
               " B4 UHook S21 S48 B1 S0 I30 S4 I900 B1 UOuch B" + std::to_string(level) + " S0 B0 B0 B0 B0 B0";
    }

    Ref<NPC> giver = person(-1), other = person(-2);
};

TEST_F(Quests, TheListFollowsTheServerAndPeopleShowTheirQuests) {
    // After the first byte come three groups, each led by its count: here one quest, one quest and
    // none. Quest 2 needs 3 and reports 7 done, so numCur ends at 3.
    receive(
        Op::QUEST,
        "B0 B1 S1 B0 B0 UTea S-1 U1Go B0 UFetch UInn S1 B1 S2 B1 B1 UCrabs S-2 UHurry UCatch B1 B1 S0 S3 S7 UBeach S3 "
        "B0");
    ASSERT_EQ(Player::vecQuest->size(), 2);
    EXPECT_EQ(Q::getQuest(2)->vecTypeQuest->elementAt(0)->numCur, 3) << "no more than is needed";
    EXPECT_EQ(std::tuple(giver->typeQuest, other->typeQuest, TabQuest::isNewQuest), std::tuple(1, 2, true));

    // The list breaks off before the count of its third group. Had the old quests been cleared as
    // the reading began, both would be gone.
    receive(Op::QUEST, "B0 B0 B0");
    receive(Op::QUEST, "B1 B3 S1 B0 B0 UTea S-1");
    EXPECT_EQ(Player::vecQuest->size(), 2) << "a list that ends early and an unknown state change nothing";

    // Quest 1 goes from state 0 to state 1. Its old entry gives way to one at the end, so the size
    // stays 2, and the mark of its giver turns from 1 to 2.
    receive(Op::QUEST, "B1 B1 S1 B0 B0 UTea S-1 UHurry UFetch B1 B0 UInn S9");
    EXPECT_EQ(Player::vecQuest->lastElement()->ID, 1);
    EXPECT_EQ(std::tuple(Player::vecQuest->size(), giver->typeQuest, TabQuest::isNewQuest), std::tuple(2, 2, false));
    receive(Op::QUEST, "B2 S2");
    EXPECT_EQ(other->typeQuest, 0);
}

TEST_F(Quests, ATalkGoesFromSpeakerToSpeakerAndEndsInARequest) {
    // The talk is cut at each >, and the digit before a part names its speaker: 0 is the hero. The
    // 50 at the end is a level the hero does not have, and the request still goes out.
    receive(Op::QUEST, "B1 B0 S7 B1 B0 UTea S-1 U1Tea?>_0Đâu?>1There. B0 UFetch UInn S50");
    Q::getQuest(7)->beginQuest(-1);
    C::menu->menuItems->elementAt(0)->perform();
    EXPECT_EQ(C::menu->nameMenu, "Tea?") << "words that still appear are only shown whole";
    C::menu->menuItems->elementAt(0)->perform();
    EXPECT_EQ(std::tuple(C::menu->nameMenu, C::menu->typeO), std::tuple("Đâu?", MainObject::CAT_PLAYER));
    answer();
    answer();
    EXPECT_EQ(outbox.take(Op::QUEST), std::vector<Bytes>{fields("B1 S7")}) << "only the story asks for a level";
    EXPECT_EQ(C::currentDialog->type, MsgDialog::WAITING);

    // State 2 brings two people: -2, who takes the quest back, and the giver, -1. The giver has
    // just the words of a pop-up, and the talk that ends in a request opens at -2.
    receive(Op::QUEST, "B1 B2 S7 B1 B0 UTea S-2 S-1 U1Thanks B0 UFetch UInn UGo_on");
    Q::getQuest(7)->beginQuest(-1);
    EXPECT_EQ(giver->strChatPopup, "Go on");
    EXPECT_FALSE(C::isMenuShow());
    Q::getQuest(7)->beginQuest(-2);
    answer();
    EXPECT_EQ(outbox.take(Op::QUEST), std::vector<Bytes>{fields("B4 S7")});
    EXPECT_EQ(Player::idNPCQuestCur, -2);
}

TEST_F(Quests, AQuestOfTheStoryBeginsOnceTheHeroHasItsLevel) {
    receive(Op::QUEST, "B1 B0 S7 B0 B0 UTea S-1 U1Tea? B0 UFetch UInn S10");
    Q::getQuest(7)->beginQuest(-1);
    EXPECT_TRUE(C::menu->nameMenu.ends_with("level 10."));
    answer();
    EXPECT_TRUE(outbox.take(Op::QUEST).empty());
    // The level is compared at each beginQuest, so no new message from the server is needed.
    hero->Lv = 10;
    Q::getQuest(7)->beginQuest(-1);
    EXPECT_EQ(C::menu->nameMenu, "Tea?");
}

TEST_F(Quests, AQuestIsKeptWhenTheNameOfItsItemComesLate) {
    // Item 2 of the first quest has no name yet. Its record must still be read to the end, or
    // quest 2 would be read from the wrong byte.
    DataQuest::nameItemQuest = {"Letter"};
    receive(Op::QUEST, "B0 B0 B2 S1 B1 B1 UA S-1 U U B1 B2 S2 S5 S0 U S0 S2 B1 B1 UB S-1 U U B0 U S0 B0");
    ASSERT_EQ(Player::vecQuest->size(), 2);
    DataQuest::nameItemQuest = {"Letter", "Shell", "Chart"};
    receive(Op::QUEST, Fields().B(ReadMessenge::QUEST_ACTION_SHOW_DIALOG).S(1));
    const auto& lines = C::currentDialog->strinfo;
    EXPECT_TRUE(lines[lines.size() - 1].ends_with("Chart: 0/5"));
}

TEST_F(Quests, AKillOrAFindCountsForOneQuest) {
    // The quests name the kind of monster, 2, while updateDataQuestKillMon is given the monster's
    // own ID, 40. The monster has to be on the map for the one to lead to the other.
    const auto monster = make<MainMonster>();
    monster->ID = 40;
    monster->typeObject = MainObject::CAT_MONSTER;
    monster->idCatMonster = 2;
    GameScreen::addPlayer(monster);
    // A kill goes to SUB before MAIN in either order of the list, and to REPLAY before MAIN. A
    // find goes to MAIN before REPLAY in either order. In the fourth row the SUB quest already has
    // 5 of 5, so the kill falls to MAIN.
    const struct {
        int goal, firstLine, secondLine, secondDone, counted;
    } cases[] = {
        {DataQuest::Q_KILL_MONSTER, Q::MAIN, Q::SUB, 0, 2},    {DataQuest::Q_KILL_MONSTER, Q::SUB, Q::MAIN, 0, 1},
        {DataQuest::Q_KILL_MONSTER, Q::MAIN, Q::REPLAY, 0, 2}, {DataQuest::Q_KILL_MONSTER, Q::MAIN, Q::SUB, 5, 1},
        {DataQuest::Q_GET_ITEM, Q::MAIN, Q::REPLAY, 0, 1},     {DataQuest::Q_GET_ITEM, Q::REPLAY, Q::MAIN, 0, 2}};
    DataQuest::nameItemQuest = {"Letter", "Shell", "Chart"};
    for (const auto& c : cases) {
        const auto record = [&](int id, int line, int done) {
            return " S" + std::to_string(id) + " B" + std::to_string(line) + " B1 UQ S-1 U U B1 B" +
                   std::to_string(c.goal) + " S2 S5 S" + std::to_string(done) + " U S0";
        };
        receive(Op::QUEST, "B0 B0 B2" + record(1, c.firstLine, 0) + record(2, c.secondLine, c.secondDone) + " B0");
        c.goal == DataQuest::Q_GET_ITEM ? Q::updateDataQuestGetPotion(2) : Q::updateDataQuestKillMon(40);
        const auto done = [](int16_t id) { return Q::getQuest(id)->vecTypeQuest->elementAt(0)->numCur; };
        EXPECT_EQ(std::tuple(done(1), done(2) - c.secondDone), std::tuple(c.counted == 1, c.counted == 2))
            << &c - cases;
    }
}

TEST_F(Quests, EveryKindOfMenuAnswersWithItsIdsAndTheRow) {
    // What a row of each kind carries after its caption. Reading too much or too little of it in
    // the first two rows would spoil the caption of the third.
    const std::string extras[] = {"", " B1 B2", "", " S77 B4", " S1", " S1", " S1 B3"};
    for (int kind = 0; kind < 7; kind++) {
        const auto& extra = extras[kind];
        receive(Op::DYNAMIC_MENU,
                "B" + std::to_string(kind) + " S-1 B9 UWhich B3 UA" + extra + " UB" + extra + " UC" + extra);
        const auto third = C::menu->menuItems->elementAt(2);
        ASSERT_TRUE(C::isMenuShow() && third) << kind;
        EXPECT_EQ(third->caption, "C");
        EXPECT_EQ(bool(third->item), kind >= 4) << "a potion that is not known has no picture; kind " << kind;
        C::menu->menuSelectedItem = 2;
        third->perform();
        EXPECT_EQ(outbox.take(Op::DYNAMIC_MENU), std::vector<Bytes>{fields("S-1 B9 B2")}) << kind;
    }
    receive(Op::DYNAMIC_MENU, "B0 S-1 B9 UWhich B-1");
    EXPECT_FALSE(C::isMenuShow());
}

TEST_F(Quests, TheMarkOfASkillToLearnIsTheSameWhicheverMessageBringsIt) {
    // With numPassiveSkill at 0, room is how many more passive skills the hero can take. An active
    // skill is marked even without room.
    const struct {
        int kind, room;
        bool isMarked;
    } cases[] = {{Skill_Info::SKILL_ACTIVE, 0, true},
                 {Skill_Info::SKILL_PASSIVE, 0, false},
                 {Skill_Info::SKILL_JOB, 0, false},
                 {Skill_Info::SKILL_JOB, 1, true}};
    TabSkill::numPassiveSkill = 0;
    // The static value outlives the test, so it is put back at the end. The checks in between are
    // EXPECTs, which do not leave the function early.
    const auto most = Player::numPassive;
    for (const auto& c : cases) {
        Player::numPassive = c.room;
        receive(Op::GET_DATA, "B3 B1 " + skill(5, c.kind, -1));
        EXPECT_EQ(Player::isSkillready, c.isMarked) << c.kind;
        // Starting from both values shows that the message sets the mark as well as clears it.
        // From one alone, a message that did nothing could pass.
        for (const bool wasMarked : {false, true}) {
            Player::isSkillready = wasMarked;
            receive(Op::LEARN_SKILL, "B1 " + skill(5, c.kind, -1));
            EXPECT_EQ(Player::isSkillready, c.isMarked) << c.kind << " " << wasMarked;
        }
    }
    Player::numPassive = most;
}

TEST_F(Quests, ALearntAttackTakesAFreeKeyAndALostOneIsRemovedFromAllKeys) {
    const auto& row = Player::hotkeyPlayer[0];
    // The passive skill learnt between the two attacks takes no key, so skill 5 is on the first
    // key and 7 on the second.
    receive(Op::LEARN_SKILL, "B1 " + skill(5, Skill_Info::SKILL_ACTIVE, 1));
    receive(Op::LEARN_SKILL, "B1 " + skill(6, Skill_Info::SKILL_PASSIVE, 1));
    receive(Op::LEARN_SKILL, "B1 " + skill(7, Skill_Info::SKILL_ACTIVE, 1));
    ASSERT_TRUE(row[0]->skill && row[1]->skill);
    EXPECT_EQ(row[1]->skill->ID, 7);
    const auto key = Skill_Info::getSkillFromID(7)->indexHotKey;
    receive(Op::LEARN_SKILL, "B1 " + skill(7, Skill_Info::SKILL_ACTIVE, 2));
    EXPECT_EQ(Skill_Info::getSkillFromID(7)->indexHotKey, key);
    EXPECT_EQ(Player::vecListSkill->size(), 3);
    EXPECT_FALSE(row[2]->skill);

    // The second row gets the skill too, so forgetting it must reach both rows.
    Player::hotkeyPlayer[1][4]->skill = row[1]->skill;
    receive(Op::LEARN_SKILL, "B3 S7");
    EXPECT_FALSE(row[1]->skill || Player::hotkeyPlayer[1][4]->skill || Skill_Info::getSkillFromID(7));
    EXPECT_TRUE(row[0]->skill);

    spans::end(spans::Hero);  // as when the hero's record comes after his skills
    GameScreen::player = hero;
    receive(Op::LEARN_SKILL, "B1 " + skill(8, Skill_Info::SKILL_ACTIVE, 1));
    EXPECT_NE(Skill_Info::getSkillFromID(8)->indexHotKey, Skill_Info::getSkillFromID(5)->indexHotKey);
}

TEST_F(Quests, ASkillTellsWhatItsKindHas) {
    const auto linesOf = [](int kind, std::initializer_list<std::pair<int, int>> attributes = {}) {
        receive(Op::LEARN_SKILL, "B1 " + skill(1, kind, 2));
        const auto one = Skill_Info::getSkillFromID(1);
        for (const auto& [id, value] : attributes) one->vecAtt->addElement(make<MainInfoItem>(int8_t(id), value));
        one->setVecInfo(400);
        std::string all;
        for (int i = 0; i < one->vecInfo->size(); i++) all += one->vecInfo->elementAt(i)->strShow + "|";
        return all;
    };
    const auto cost = "MP Cost: 4|Number of targets: 1|Cool down: " + MainItem::getTimeDelay(900) + "|";
    EXPECT_EQ(linesOf(Skill_Info::SKILL_ACTIVE), "Ouch|Damage: 30|" + cost);
    EXPECT_EQ(linesOf(Skill_Info::SKILL_BUFF), "Ouch|Skill: Support|Function: Personal|" + cost);
    // Attribute 28 chooses the effect, 29 holds its chance in tenths of a percent (100 gives
    // 10,0%) and 30 its time in tenths of a second (20 gives 2,0s).
    EXPECT_EQ(linesOf(Skill_Info::SKILL_PASSIVE, {{28, 1}, {29, 100}, {30, 20}, {31, 5}}),
              "Ouch|10,0% stick Stun in 2,0s|");
    // Effect 11 has no name and prints null, and the chance that is not given counts as 0.
    EXPECT_EQ(linesOf(Skill_Info::SKILL_JOB, {{28, 11}, {30, 20}}), "Ouch|0,0% stick null in 2,0s|");
}

}  // namespace
