// Every message dialog and every menu, on every kind of screen and in both languages: all of it must be readable, and
// the player must get out again. With SHOTS=folder in the environment each of them leaves a picture there.
#include <algorithm>
#include <functional>

#include "character/DataQuest.h"
#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "Gallery.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "items/infoShow.h"
#include "items/MainInfoItem.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "social/MainClan.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/QuickMenu.h"
#include "ui/T.h"
#include "world/MainObject.h"

namespace {

using C = GameCanvas;
using Commands = Ref<mVector<iCommand>>;

Ref<Sea> sea;

// Commands are numbered from 0 in the order of their captions, so three captions give 0, 1 and 2.
// An empty list gives an empty vector, not a null one.
Commands buttons(std::initializer_list<std::string> captions) {
    const auto list = make<mVector<iCommand>>();
    int index = 0;
    for (const auto& caption : captions) list->addElement(make<iCommand>(caption, index++, sea));
    return list;
}

// The dialog is filled before it becomes the current one, so it is never current while half set
// up. The callback runs before this returns, which lets callers capture their locals by reference.
void show(const std::function<void(MsgDialog&)>& fill) {
    const auto dialog = make<MsgDialog>();
    fill(*dialog);
    C::Start_Current_Dialog(dialog);
}

// Builds a quest with enough text for the quest dialogs. The language is read at the call, and a
// value other than 1 gives the Vietnamese texts, whose stacked accents also need room in a line.
// Kind and status are stored as given, without a check.
Ref<MainQuest> quest(int8_t kind, int8_t status) {
    const bool isEnglish = C::language == 1;
    const auto q = make<MainQuest>(int16_t(7));
    q->typeMainSub = kind;
    q->statusQuest = status;
    q->name = isEnglish ? "The lost compass" : "La bàn thất lạc";
    q->strShowDialog = isEnglish ? "Crabs have carried the old captain's compass off. Bring it back to him before the tide."
                                 : "Lũ cua đã tha mất la bàn của thuyền trưởng già. Hãy mang về trước khi thủy triều lên.";
    q->strNPC_Map = isEnglish ? "Captain Barnaby in Seagull Bay" : "Thuyền trưởng Barnaby ở vịnh Hải Âu";
    // Gives two goals with different progress, 3 of 12 and 0 of 12, so that a started and an
    // untouched one are listed together.
    for (const auto& [name, done] : {std::pair{isEnglish ? "Red crab" : "Cua đỏ", 3}, {isEnglish ? "Compass" : "La bàn", 0}}) {
        const auto goal = make<DataQuest>(DataQuest::Q_GET_ITEM);
        goal->nameItem = name;
        goal->numCur = int16_t(done);
        goal->numMax = 12;
        q->vecTypeQuest->addElement(goal);
    }
    return q;
}

// Sets the name alone; the rest of the item keeps its defaults.
Ref<MainItem> item(const std::string& name) {
    const auto one = make<MainItem>();
    one->name = name;
    return one;
}

// The name labels failures and pictures alike, so it should be unique and fit for a file name.
// Nothing is built until open is called.
struct Exhibit {
    std::string name;
    std::function<void()> open;
};
const std::vector<Exhibit>& exhibits() {
    const auto en = [] { return C::language == 1; };
    // Built once, at the first call, and shared by the tests on all screens. That works across
    // languages because the entries hold functions rather than finished texts: captions and
    // messages are looked up when an exhibit opens. A text put into the table directly would stay
    // in the language of the first test.
    static const std::vector<Exhibit> all{
        {"message", [] { C::Start_Normal_Only_CmdClose_DiaLog(T::getdatafail); }},
        {"question", [] { C::Start_Normal_DiaLog(T::hoiRevice, buttons({T::revice, T::gohome}), false); }},
        {"three", [] { C::Start_Normal_DiaLog(T::hoiRevice, buttons({T::revice, T::gohome}), true); }},
        {"four", [] { C::Start_Normal_DiaLog(T::hoiMua, buttons({"1", "10", "100"}), true); }},
        {"long",
         [] {
             std::string text;
             // Pointers to the texts are enough here, as each is read at once. One message comes
             // twice, to make the whole longer, and the space added after each part keeps the
             // sentences apart.
             for (const auto* part : {&T::connectfail, &T::baotridinhky, &T::plus12, &T::hoiRevice, &T::connectfail})
                 text += *part + " ";
             C::Start_Normal_Only_CmdClose_DiaLog(text);
         }},
        {"titled",
         [] { C::Start_Normal_DiaLog_New(T::hoiMua, buttons({T::cmdBuy, T::info}), true, T::cmdBuy); }},
        {"titled-three",
         [] { C::Start_Normal_DiaLog_New(T::hoiRevice, buttons({T::cmdBuy, T::info, T::cancel}), false, T::cmdBuy); }},
        {"waiting", [] { C::Start_Waiting_DiaLog(T::pleaseWaiting, false); }},
        {"connecting", [] { C::Start_Waiting_Connect_DiaLog(T::checkVersion, true); }},
        {"time", [] { C::Start_Time_DiaLog(T::pleaseWaiting, true, 95, nullptr); }},
        {"time-question", [] { C::Start_Time_DiaLog(T::hoiRevice, false, 95, buttons({T::revice, T::gohome})); }},
        {"disconnected", [] { C::showDisconect(); }},
        {"download", [] { show([](MsgDialog& d) { d.setinfoDownload(T::hoiMua, "https://skerrow.example"); }); }},
        {"quest-new", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::MAIN, 0), true); }); }},
        {"quest", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::REPLAY, 1), false); }); }},
        {"quest-done", [] { show([](MsgDialog& d) { d.setinfoQuest(quest(MainQuest::MAIN, 2), false); }); }},
        {"quest-take",
         [] {
             show([](MsgDialog& d) {
                 d.setNhanTraQuest(quest(MainQuest::SUB, 0), make<iCommand>(T::nhanQuest, 1, sea));
             });
         }},
        {"skill",
         [] {
             // The skill is a local that the callback below captures by reference, which holds
             // because show() calls it before returning.
             const auto skill = make<Skill_Info>(int16_t(1), int16_t(1), int16_t(1), Skill_Info::SKILL_ACTIVE, int8_t(0),
                                                 T::mClazz[2], int16_t(0), int16_t(50), int16_t(1));
             show([&](MsgDialog& d) { d.setinfoSkillInfo(skill); });
         }},
        {"party",
         [] {
             const auto gains = make<mVector<MainInfoItem>>();
             // Gives four rows with the values 0, 10, 20 and 30, so both one-digit and two-digit
             // numbers occur.
             for (int i = 0; i < 4; i++) gains->addElement(make<MainInfoItem>(int8_t(i), 10 * i));
             show([&](MsgDialog& d) { d.setinfoParty(gains); });
         }},
        {"items",
         [en] {
             const auto list = make<mVector<MainItem>>();
             for (const char* name : en() ? std::initializer_list<const char*>{"Sea chest", "Rum", "Golden cutlass"}
                                          : std::initializer_list<const char*>{"Rương biển", "Rượu rum", "Đoản kiếm vàng"})
                 list->addElement(item(name));
             show([&](MsgDialog& d) { d.setinfoItem(T::phanthuong, list, nullptr, true); });
         }},
        {"clan",
         [] {
             // Just the fields set here are filled in, with 17 members out of 40. The clan's name
             // and caption are proper names and stay the same in both languages.
             const auto clan = make<MainClan>(int16_t(3), int16_t(2), int8_t(0));
             clan->name = "Black Gulls";
             clan->nameCaption = "anne";
             clan->level = 12;
             clan->numMem = 17;
             clan->maxNumMem = 40;
             show([&](MsgDialog& d) { d.setinfoClan(clan); });
         }},

        {"list", [] { C::menu->startAt(buttons({T::login, T::register_, T::exit}), 2, T::menu); }},
        {"list-long",
         [] {
             // The rows follow the size of the text table, so a phrase added there lengthens this
             // list without a change here.
             const auto rows = make<mVector<iCommand>>();
             for (int i = 0; i < T::mChatInTower.size(); i++)
                 rows->addElement(make<iCommand>(T::mChatInTower[i], i, sea));
             C::menu->startAt(rows, 2, T::chat);
         }},
        {"list-server",
         [] { C::menu->setinfoDynamic(buttons({T::mClazz[1], T::mClazz[2], T::mClazz[3]}), 4, 1, 1, T::select); }},
        {"talk",
         [] { C::menu->startAt_NPC(nullptr, T::mHuongdanVaoLang[0], 1, MainObject::CAT_NPC, true, 0, false); }},
        {"talk-answers",
         [] {
             C::menu->startAt_NPC(buttons({T::nhanQuest, T::cmdBuy, T::sell}), T::mHelp[28], 1, MainObject::CAT_NPC, false,
                                  0, true);
         }},
        {"talk-many",
         [] {
             C::menu->startAt_NPC(
                 buttons({T::nhanQuest, T::cmdBuy, T::sell, T::connectfail, T::chonco, T::tabEquip, T::tabInven}),
                 T::mHelp[32], 1, MainObject::CAT_NPC, false, 0, true);
         }},
        {"talk-quest",
         [] {
             // A single answer with arrows after its caption, which makes the button wider than
             // the bare word.
             C::menu->startAt_NPC_Quest(buttons({T::next + " >>"}), T::mHelp[21], 1, MainObject::CAT_NPC, true, 0);
         }},
        {"quick", [] { QuickMenu::gI()->startAt(); }},
    };
    return all;
}

class Dialogs : public Gallery {
protected:
    Dialogs() { sea = Gallery::sea; }
    ~Dialogs() override { sea = nullptr; }
};
// Each place gets a test of its own with a fresh fixture, so a failure names the screen it
// happened on.
INSTANTIATE_TEST_SUITE_P(, Dialogs, testing::ValuesIn(places()), nameOf);

// Walks through the whole table in one test. The checks are expectations rather than assertions,
// so one unreadable exhibit doesn't hide the others, and the trace adds its name to each failure.
TEST_P(Dialogs, EverythingCanBeRead) {
    for (const auto& [name, open] : exhibits()) {
        SCOPED_TRACE(name);
        // The screen is shown again and run once before each exhibit, since they all follow one
        // another within the same test.
        sea->Show();
        run(1);
        open();
        // Checked before anything runs, so opening must take effect at once. An exhibit that
        // opened nothing would otherwise pass, having no cut texts to report.
        EXPECT_TRUE(C::isDialogOrMenuShow());
        // The picture and the texts are taken only after this longer run, not from the moment of
        // opening.
        run(25);
        shot(name);
        // Looks at the texts one by one and prints those that were cut, so a failure shows the
        // very words that did not fit.
        for (const auto& shown : engine::video::texts()) EXPECT_FALSE(shown.isCut) << shown.text;
    }
}

}  // namespace
