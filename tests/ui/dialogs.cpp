// Every message dialog and every menu, on every kind of screen and in both languages.
#include <gtest/gtest.h>

#include <functional>

#include "character/DataQuest.h"
#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "engine/Clock.h"
#include "events/MsgShowGift.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "items/infoShow.h"
#include "items/MainInfoItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/MainClan.h"
#include "tests/support/Gallery.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/MsgSound.h"
#include "ui/QuickMenu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using Commands = Ref<mVector<iCommand>>;

// The numbers of these commands mean nothing. Their owner only counts them.
enum Command { CMD_ANY = 1, CMD_ANOTHER = 2 };

// The owner of all buttons here.
struct Owner : AvMain {
    // Whatever the command's numbers, it counts as one answer. Tests set the counter to zero
    // before the part they measure.
    void commandPointer(int, int) override { told++; }
    int told = 0;
};
// Shared by the whole file because the list of exhibits is built once. Its functions read this
// reference when they open something, so each fixture can put in a new owner.
Ref<Owner> owner;

// Numbers the buttons from 0 in the order of their captions. The owner is taken at the time of the
// call, so a fixture must have set it before.
Commands buttons(std::initializer_list<std::string> captions) {
    const auto list = make<mVector<iCommand>>();
    int index = 0;
    for (const auto& caption : captions) list->addElement(make<iCommand>(caption, index++, owner));
    return list;
}

// The dialog is filled before it is started, since its size and buttons come from what was put in.
void show(const std::function<void(MsgDialog&)>& fill) {
    const auto dialog = make<MsgDialog>();
    fill(*dialog);
    C::Start_Current_Dialog(dialog);
}

// Builds a quest in the current language, where 1 is English and anything else gives Vietnamese.
// The two goals stand at 3 of 12 and 0 of 12, so one has progress to show and the other has none.
Ref<MainQuest> quest(int8_t kind, int8_t status) {
    const bool isEnglish = C::language == 1;
    const auto q = make<MainQuest>(int16_t(7));
    q->typeMainSub = kind;
    q->statusQuest = status;
    q->name = isEnglish ? "The lost compass" : "La bàn thất lạc";
    q->strShowDialog = isEnglish
                           ? "Crabs have carried the old captain's compass off. Bring it back to him before the tide."
                           : "Lũ cua đã tha mất la bàn của thuyền trưởng già. Hãy mang về trước khi thủy triều lên.";
    q->strNPC_Map = isEnglish ? "Captain Barnaby in Seagull Bay" : "Thuyền trưởng Barnaby ở vịnh Hải Âu";
    for (const auto& [name, done] :
         {std::pair{isEnglish ? "Red crab" : "Cua đỏ", 3}, {isEnglish ? "Compass" : "La bàn", 0}}) {
        const auto goal = make<DataQuest>(DataQuest::Q_GET_ITEM);
        goal->nameItem = name;
        goal->numCur = int16_t(done);
        goal->numMax = 12;
        q->vecTypeQuest->addElement(goal);
    }
    return q;
}

Ref<MainItem> item(const std::string& name) {
    const auto one = make<MainItem>();
    one->name = name;
    return one;
}

// The name labels both the failure trace and the picture. Opening is a function, so that texts,
// owner and layout are those of the moment when the exhibit is shown.
struct Exhibit {
    std::string name;
    std::function<void()> open;
};
const std::vector<Exhibit>& exhibits() {
    // Asked when an exhibit opens, not when the list is built, because the list outlives a change
    // of language. It is captured by value, so the copy stays valid after this function returns.
    const auto en = [] { return C::language == 1; };
    static const std::vector<Exhibit> all{
        {"message", [] { C::Start_Normal_Only_CmdClose_DiaLog(T::getdatafail); }},
        {"question",
         [] {
             C::Start_Normal_DiaLog(T::hoiRevice, buttons({T::revice, T::gohome}), false);
         }},
        {"three",
         [] {
             // The last argument adds one more button to those given: two become the three of the
             // name, and in the next entry three become four.
             C::Start_Normal_DiaLog(T::hoiRevice, buttons({T::revice, T::gohome}), true);
         }},
        {"four",
         [] {
             C::Start_Normal_DiaLog(T::hoiMua, buttons({"1", "10", "100"}), true);
         }},
        {"long",
         [] {
             std::string text;
             // Five texts, one of them used twice, are joined into a message that needs many
             // lines.
             for (const auto* part : {&T::connectfail, &T::baotridinhky, &T::plus12, &T::hoiRevice, &T::connectfail})
                 text += *part + " ";
             C::Start_Normal_Only_CmdClose_DiaLog(text);
         }},
        {"titled",
         [] {
             C::Start_Normal_DiaLog_New(T::hoiMua, buttons({T::cmdBuy, T::info}), true, T::cmdBuy);
         }},
        {"titled-three",
         [] {
             C::Start_Normal_DiaLog_New(T::hoiRevice, buttons({T::cmdBuy, T::info, T::cancel}), false, T::cmdBuy);
         }},
        {"waiting", [] { C::Start_Waiting_DiaLog(T::pleaseWaiting, false); }},
        {"connecting", [] { C::Start_Waiting_Connect_DiaLog(T::checkVersion, true); }},
        {"time", [] { C::Start_Time_DiaLog(T::pleaseWaiting, true, 95, nullptr); }},
        {"time-question",
         [] {
             C::Start_Time_DiaLog(T::hoiRevice, false, 95, buttons({T::revice, T::gohome}));
         }},
        {"disconnected", [] { C::stopAndShowDisconnect(); }},
        {"download", [] { show([](MsgDialog& d) { d.setinfoDownload(T::hoiMua, "https://skerrow.example"); }); }},
        {"quest-new", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::MAIN, 0), true); }); }},
        {"quest", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::REPLAY, 1), false); }); }},
        {"quest-done", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::MAIN, 2), false); }); }},
        {"quest-take",
         [] {
             show([](MsgDialog& d) {
                 d.setNhanTraQuest(quest(MainQuest::SUB, 0), make<iCommand>(T::nhanQuest, CMD_ANY, owner));
             });
         }},
        {"skill",
         [] {
             const auto skill = make<Skill_Info>(int16_t(1), int16_t(1), int16_t(1), Skill_Info::SKILL_ACTIVE,
                                                 int8_t(0), T::mClazz[2], int16_t(0), int16_t(50), int16_t(1));
             skill->vecInfo = make<mVector<infoShow>>();
             // Fourteen rows made from four repeating captions, enough to make the description
             // long.
             for (int i = 0; i < 14; i++)
                 skill->vecInfo->addElement(make<infoShow>(-1, 0, T::mTacdung[i % 4], int8_t(0), int8_t(-1)));
             show([&](MsgDialog& d) { d.setinfoSkillInfo(skill); });
         }},
        {"party",
         [] {
             const auto gains = make<mVector<MainInfoItem>>();
             // The amounts are 0, 10, 20 and 30, so a gain of nothing is among them.
             for (int i = 0; i < 4; i++) gains->addElement(make<MainInfoItem>(int8_t(i), 10 * i));
             show([&](MsgDialog& d) { d.setinfoParty(gains); });
         }},
        {"items",
         [en] {
             const auto list = make<mVector<MainItem>>();
             const std::vector<std::string> names =
                 en() ? std::vector<std::string>{"Sea chest", "Rum", "Golden cutlass"}
                      : std::vector<std::string>{"Rương biển", "Rượu rum", "Đoản kiếm vàng"};
             for (const auto& name : names) list->addElement(item(name));
             show([&](MsgDialog& d) { d.setinfoItem(T::phanthuong, list, nullptr, true); });
         }},
        {"clan",
         [] {
             const auto clan = make<MainClan>(int16_t(3), int16_t(2), int8_t(0));
             clan->name = "Black Gulls";
             clan->nameCaption = "anne";
             clan->level = 12;
             clan->numMem = 17;
             clan->maxNumMem = 40;
             show([&](MsgDialog& d) { d.setinfoClan(clan); });
         }},

        {"menu",
         [] {
             C::menu->startAt(buttons({T::login, T::register_, T::exit}), 2, T::menu);
         }},
        {"menu-long",
         [] {
             const auto rows = make<mVector<iCommand>>();
             // One row for each chat text in the current language, so the length of this menu
             // follows the translation.
             for (int i = 0; i < T::mChatInTower.size(); i++)
                 rows->addElement(make<iCommand>(T::mChatInTower[i], i, owner));
             C::menu->startAt(rows, 2, T::chat);
         }},
        {"menu-server",
         [] {
             C::menu->setinfoDynamic(buttons({T::mClazz[1], T::mClazz[2], T::mClazz[3]}), 4, 1, 1, T::select);
         }},
        {"talk", [] { C::menu->startAt_NPC(nullptr, T::mHuongdanVaoLang[0], 1, MainObject::CAT_NPC, true, 0, false); }},
        {"talk-answers",
         [] {
             // The 1 and CAT_NPC are the ID and type of the speaker that the fixture adds to the
             // game, which is how the talk finds its name.
             C::menu->startAt_NPC(buttons({T::nhanQuest, T::cmdBuy, T::sell}), T::mHelp[28], 1, MainObject::CAT_NPC,
                                  false, 0, true);
         }},
        {"talk-many",
         [] {
             // Seven answers under one text, the most that a talk here has to find room for.
             C::menu->startAt_NPC(
                 buttons({T::nhanQuest, T::cmdBuy, T::sell, T::connectfail, T::chonco, T::tabEquip, T::tabInven}),
                 T::mHelp[32], 1, MainObject::CAT_NPC, false, 0, true);
         }},
        {"talk-quest",
         [] { C::menu->startAt_NPC_Quest(buttons({T::next + " >>"}), T::mHelp[21], 1, MainObject::CAT_NPC, true, 0); }},
        {"quick", [] { QuickMenu::gI()->startAt(); }},
    };
    return all;
}

class Dialogs : public Gallery {
protected:
    // The owner comes first, because the two commands below are made with it. The speaker carries
    // the ID and type that the talk menus ask for.
    Dialogs() {
        owner = make<Owner>();
        const auto speaker = make<MainObject>();
        speaker->ID = 1;
        speaker->typeObject = MainObject::CAT_NPC;
        speaker->name = "Barnaby";
        GameScreen::addPlayer(speaker);
        // Here these two buttons neither reconnect nor log out.
        GameScreen::cmdReConnect = make<iCommand>(T::again, CMD_ANY, owner);
        GameCanvas::gameScr->cmdExit = make<iCommand>(T::exit, CMD_ANOTHER, owner);
    }
    ~Dialogs() override { owner = nullptr; }
    // Whether the dialog or menu is closed, or its owner has received a command.
    static bool isLeft() { return !GameCanvas::isDialogOrMenuShow() || owner->told > 0; }
    // The tick runs while the key is down. The canvas drops the pressed mark of the arrow and fire
    // keys on release, so releasing first would leave that tick without a press.
    static void key(int code) {
        GameMidlet::gameCanvas->keyPressed(code);
        run(1);
        GameMidlet::gameCanvas->keyReleased(code);
    }
    static void tryKeys() {
        // Twelve steps down are more than the rows of the longest talk, so the selection comes to
        // the end before fire is pressed. The ticks afterwards give a box time to close, which is
        // not immediate.
        for (int i = 0; i < 12; i++) key(-2);
        key(-5);
        run(20);
    }
    static void tryTaps() {
        // The buttons are copied before the first tap, because a tap may close the dialog or
        // change its list. The copies keep the commands alive meanwhile.
        std::vector<Ref<iCommand>> shown;
        const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
        const auto& menu = GameCanvas::menuCur;
        const auto& list = dialog ? dialog->cmdList : menu->menuItems;
        for (int i = 0; i < list->size(); i++) shown.push_back(list->elementAt(i));
        // A menu keeps this button outside its list, so it is added by hand. It may be null, which
        // the loop skips.
        if (!dialog) shown.push_back(menu->right);
        for (const auto& cmd : shown) {
            // Once something has answered, the remaining buttons are left alone, or their taps
            // would land on whatever lies behind.
            if (!cmd || !cmd->isPosCmd() || isLeft()) continue;
            tap(cmd->xCmd, cmd->yCmd);
            run(20);
        }
        // A menu that none of its buttons has closed gets a tap near the top right corner, away
        // from its rows.
        if (!isLeft() && !dialog) tap(MotherCanvas::w - 5, 5);
        run(20);
    }
};
INSTANTIATE_TEST_SUITE_P(, Dialogs, testing::ValuesIn(testDevices()), nameOf);

TEST_P(Dialogs, EachCanBeRead) {
    for (const auto& [name, open] : exhibits()) {
        SCOPED_TRACE(name);
        sea->Show();
        run(1);
        open();
        EXPECT_TRUE(GameCanvas::isDialogOrMenuShow());
        // Boxes open over several ticks, so the picture waits until the opening is over.
        run(25);
        shot(name);
        for (const auto& shown : engine::video::texts()) EXPECT_FALSE(shown.isCut) << shown.text;
    }
}

TEST_P(Dialogs, EachHasAWayOut) {
    for (const auto& [name, open] : exhibits()) {
        SCOPED_TRACE(name);
        sea->Show();
        open();
        // Reset after opening, so that what counts is a command that comes from the taps or keys
        // below.
        owner->told = 0;
        run(10);
        // This dialog has no button to press and ends by itself. It is still there after 1,200
        // ticks and gone on the next; with the ten above, 1,210 have passed.
        if (name == "waiting") run(1200);
        if (GameCanvas::isTouch)
            tryTaps();
        else
            tryKeys();
        EXPECT_TRUE(isLeft());
    }
}

// A phone has a button of its own for going back.
TEST_P(Dialogs, GoingBackPressesTheButtonThatCloses) {
    const std::pair<const char*, std::function<void()>> rows[] = {
        {"settings",
         [] {
             const auto dialog = make<MsgSound>();
             dialog->setinfoSound();
             C::Start_Current_Dialog(dialog);
         }},
        {"a price",
         [] {
             C::Start_Normal_DiaLog(T::hoiMua, buttons({"200", T::close}), false);
         }},
        {"a chest that still shakes",
         [] {
             const auto dialog = make<MsgShowGift>();
             dialog->setinfoShow_Gift(MsgShowGift::OPEN_BOX_VIP, T::phanthuong, "", {}, 1);
             C::Start_Current_Dialog(dialog);
         }},
    };
    for (const auto& [name, open] : rows) {
        SCOPED_TRACE(name);
        sea->Show();
        // The counter is shared by the rows, so an answer from the row before would make isLeft
        // true at once.
        owner->told = 0;
        open();
        key(-27);
        run(20);
        EXPECT_TRUE(isLeft());
    }
    // When the server has sent the buttons, it waits for an answer, so going back does nothing.
    const auto gifts = make<MsgShowGift>();
    gifts->setinfoShow_Gift(MsgShowGift::OPEN_BOX, T::phanthuong, "", {}, -1);
    // Replaces the buttons with one that the owner receives. A press of it would show in told, so
    // the check below covers both closing and answering.
    gifts->setCmdList(buttons({T::nhan}));
    sea->Show();
    owner->told = 0;
    C::Start_Current_Dialog(gifts);
    key(-27);
    run(20);
    EXPECT_FALSE(isLeft());
}

// -- How they behave -------------------------------------------------------------------------------------------------

class Boxes : public testing::Test {
protected:
    // The canvas already exists here, since its member initializer runs before this body. The
    // tests compare exact pixels, so the screen size and hPlus are set to known values.
    Boxes() {
        setScreen(427, 240);
        T::loadT_E();
        mFont::loadmFont();
        GameCanvas::start();
        MsgDialog::hPlus = 15;
        GameCanvas::isTouch = true;
        TField::isQwerty = false;
        canvas->g = make<mGraphics>();
        owner = make<Owner>();
    }
    ~Boxes() override {
        owner = nullptr;
        GameCanvas::stop();
        // A waiting dialog that runs out leaves this flag set, and it is static.
        GameCanvas::isDisConnect = false;
        GameCanvas::isTouch = false;
        TField::isQwerty = true;
    }
    static void setScreen(int w, int h) {
        MotherCanvas::w = w;
        MotherCanvas::h = h;
        // Whole-number halves: 427 gives 213, the centre on which the expected button places are
        // based.
        MotherCanvas::hw = w / 2;
        MotherCanvas::hh = h / 2;
    }
    // Null when no dialog is open, and also when the open one is of another type.
    static Ref<MsgDialog> shown() { return as<MsgDialog>(GameCanvas::currentDialog); }
    // Runs ticks but does not move the clock. A test that counts seconds has to advance the clock
    // itself.
    void run(int ticks) {
        for (int i = 0; i < ticks; i++) canvas->update();
    }
    Ref<GameCanvas> canvas{std::make_shared<GameCanvas>()};
};

TEST_F(Boxes, OpenEverFasterAndCloseTheSameWay) {
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog("Ahoy!");
    std::vector<int> widths;
    for (int i = 0; i < 6; i++) {
        // The width is read before each tick. The steps are 6, 21, 36, 51 and 66, each 15 more
        // than the last. The next would be 81, which passes the full width, so the box stops at
        // 200.
        widths.push_back(shown()->wShowPaper);
        run(1);
    }
    EXPECT_EQ(widths, (std::vector<int>{5, 11, 32, 68, 119, 185}));
    EXPECT_EQ(shown()->wShowPaper, 200);
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog("Another");
    EXPECT_EQ(shown()->wShowPaper, 200) << "it takes the place of one that is open";
    shown()->cmdClose->perform();
    // Closing is animated too: the dialog is still there after three ticks and gone by the
    // twelfth.
    run(3);
    EXPECT_TRUE(shown());
    run(9);
    EXPECT_FALSE(shown());
}

TEST_F(Boxes, FitTheScreenAndLayOutTheirButtons) {
    // The box is at most 200 wide, and on a screen of 180 it shrinks to 150 to stay inside.
    for (const auto& [screen, box] : {std::pair{180, 150}, {240, 200}, {427, 200}}) {
        setScreen(screen, 240);
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog("Ahoy!");
        EXPECT_EQ(shown()->wDia, box);
    }
    using Place = std::pair<int, int>;
    // Each place is an x and a height relative to the last button. Pairs stand 40 to either side
    // of the centre, 213, rows are 35 apart, and an odd button at the end is centred.
    const std::vector<std::vector<Place>> places{{{213, 0}},
                                                 {{173, 0}, {253, 0}},
                                                 {{173, -35}, {253, -35}, {213, 0}},
                                                 {{173, -35}, {253, -35}, {173, 0}, {253, 0}}};
    for (const auto& expected : places) {
        const auto list = make<mVector<iCommand>>();
        for (size_t i = 0; i < expected.size(); i++) list->addElement(make<iCommand>("x", int(i), owner));
        GameCanvas::Start_Normal_DiaLog("Ahoy!", list, false);
        std::vector<Place> seen;
        // Measuring from the last button makes the expected places independent of how high the box
        // is.
        const int last = list->elementAt(list->size() - 1)->yCmd;
        for (int i = 0; i < list->size(); i++)
            seen.emplace_back(list->elementAt(i)->xCmd, list->elementAt(i)->yCmd - last);
        EXPECT_EQ(seen, expected);
        EXPECT_LE(last + iCommand::hButtonCmdNor / 2, shown()->yDia + shown()->hDia);
    }
}

TEST_F(Boxes, KeysMoveByOneAndByARow) {
    GameCanvas::isTouch = false;
    // The added button makes four, in two rows: 0 and 1 above, 2 and 3 below.
    GameCanvas::Start_Normal_DiaLog("Ahoy!", buttons({"a", "b", "c"}), true);
    struct Step {
        int code, selected;
    };
    // Codes -4 and -3 move by one, -2 and -1 by a row of two. From 3, another step forward stays
    // at 3, and from 0 a step back stays at 0, so the selection does not wrap. The last step goes
    // from 0 to 2.
    for (const auto& [code, selected] : {Step{-4, 1}, {-2, 3}, {-4, 3}, {-1, 1}, {-3, 0}, {-3, 0}, {-2, 2}}) {
        canvas->keyPressed(code);
        run(1);
        canvas->keyReleased(code);
        EXPECT_EQ(shown()->idCommand, selected) << code;
        EXPECT_TRUE(shown()->cmdList->elementAt(selected)->isSelect);
    }
    run(15);
    // The selection is 2, which is the button "c" and so belongs to the owner.
    canvas->keyPressed(-5);
    run(1);
    EXPECT_EQ(owner->told, 1);
}

TEST_F(Boxes, NothingWaitsForEver) {
    GameCanvas::Start_Waiting_DiaLog("Please wait", false);
    // The limit is exact: the dialog outlasts 1,200 ticks and closes on the one after.
    run(1200);
    EXPECT_TRUE(shown());
    run(1);
    EXPECT_FALSE(shown());
    EXPECT_TRUE(GameCanvas::isDisConnect) << "there is no connection";

    engine::Clock::set(1'000'000);
    // The canvas reads the clock on every fifth tick, so five ticks make sure that it has the new
    // time before the countdown starts.
    run(5);
    GameCanvas::Start_Time_DiaLog("Hurry", false, 3, nullptr);
    int seconds = 0;
    // Each round passes a little over a second and then runs the five ticks that let the canvas
    // notice. The limit of nine ends the loop if the dialog never closes.
    for (; shown() && seconds < 9; seconds++) {
        engine::Clock::advance(1001);
        run(5);
    }
    EXPECT_EQ(seconds, 3);
    engine::Clock::release();
    // With no time left, the dialog goes on its first tick.
    GameCanvas::Start_Time_DiaLog("Too late", false, 0, nullptr);
    run(1);
    EXPECT_FALSE(shown());
}

TEST_F(Boxes, TheGameReconnectsUntilSomebodyIsThere) {
    // The owner receives the command in place of a real reconnection, so told counts the attempts.
    GameScreen::cmdReConnect = make<iCommand>("again", CMD_ANY, owner);
    const auto start = [] {
        owner->told = 0;
        GameCanvas::Start_ReConect_DiaLog("Connection lost", buttons({"again"}), false);
    };
    start();
    // An attempt comes every 500 ticks: none by 499, and two by 1,000.
    run(499);
    EXPECT_EQ(owner->told, 0);
    run(501);
    EXPECT_EQ(owner->told, 2);
    // A touch anywhere shows that somebody is there. The next 1,000 ticks would have brought two
    // more attempts.
    canvas->onPointerPressed(1, 1);
    canvas->onPointerReleased(1, 1);
    run(1000);
    EXPECT_EQ(owner->told, 2);

    Player::StepAutoRe = Player::AUTO_RE_DONOT_AUTO;
    start();
    // 600 ticks are past the point where the first attempt would have come.
    run(600);
    EXPECT_EQ(owner->told, 0) << "the server has forbidden it";
    Player::StepAutoRe = Player::AUTO_RE_CHECK_MAP_LANG;
}

TEST_F(Boxes, ALongDescriptionScrolls) {
    const auto skill = make<Skill_Info>();
    skill->vecInfo = make<mVector<infoShow>>();
    skill->vecAtt = make<mVector<MainInfoItem>>();
    skill->typeSkill = Skill_Info::SKILL_PASSIVE;
    // The first line has no break before it, which gives exactly 14 lines and no empty one.
    for (int i = 0; i < 14; i++) skill->info += i == 0 ? "line" : "\nline";
    show([&](MsgDialog& d) { d.setinfoSkillInfo(skill); });
    EXPECT_EQ(shown()->hDia, 240 - 2 * 25);
    // The content is 15 + 210 + 35 + 25 = 285 high and the box 190, so 95 remain to scroll. The
    // 210 are the 14 lines at 15 each.
    EXPECT_EQ(shown()->list->cmxLim, 15 + 14 * 15 + 35 + 25 - 190);
    canvas->keyPressed(-2);
    run(1);
    canvas->keyReleased(-2);
    // One press moves the target of the scrolling by 15, the height of a line.
    EXPECT_EQ(shown()->list->cmtoX, 15);
}

TEST_F(Boxes, OneWithoutButtonsIsNotShown) {
    // There are no buttons given and none is added, so nobody could close such a dialog. A null
    // list is accepted and simply shows nothing.
    GameCanvas::Start_Normal_DiaLog("Ahoy!", Commands(), false);
    EXPECT_FALSE(shown());
    GameCanvas::Start_Normal_DiaLog_New("Ahoy!", nullptr, false, "Title");
    EXPECT_FALSE(shown());
    // This one goes through show, so it is handed to Start_Current_Dialog like any other and still
    // does not appear.
    show([](MsgDialog& d) { d.setinfoParty(make<mVector<MainInfoItem>>()); });
    EXPECT_FALSE(shown());
}

}  // namespace
