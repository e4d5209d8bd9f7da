// Every window in which the player types, pages or scrolls, with made-up contents, on every kind of screen.
#include <fstream>
#include <functional>
#include <iterator>

#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/Potion.h"
#include "platform/mFont.h"
#include "social/InfoMemList.h"
#include "tests/support/Gallery.h"
#include "ui/CountDownTicket.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/PaintListScreen.h"
#include "ui/T.h"
#include "ui/TabMenu.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

// The tests look at the dialogs and never press the button from ok(), so this number need not
// belong to a real command.
constexpr int anyCommand = 1;

struct Exhibit {
    std::string name;
    std::function<void()> open;
};

// Reads C::currentScreen at the moment of the call, so a screen must be showing first; the
// exhibits call it when they open, not when the list is built.
Ref<iCommand> ok() { return make<iCommand>(T::select, anyCommand, C::currentScreen); }

const std::vector<Exhibit>& dialogs() {
    // Labels alternate, beginning with the user name: fields(2) gives one user name and one
    // password, and fields(9) ends with a user name at index 8.
    const auto fields = [](int n) {
        Array<std::string> labels(n);
        for (int i = 0; i < n; i++) labels[i] = i % 2 == 0 ? T::username : T::password;
        return labels;
    };
    // Built once and kept for later tests. The lambdas take fields by value, because a reference
    // would dangle after this call returns, and they look up the texts of T when they run, so a
    // dialog opens with the texts loaded at that time.
    static const std::vector<Exhibit> all{
        {"input",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::hoiMuaItem, ok(), false, T::info);
             dialog->tfInput->setText("Đường ra biển");
             C::Start_Current_Dialog(dialog);
         }},
        {"input-empty",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::hoiRevice, ok(), true, T::select);
             dialog->tfInput->setStringNull(T::chat);
             C::Start_Current_Dialog(dialog);
         }},
        {"input-long",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::chat, ok(), false, T::chat);
             // Two messages in a row are allowed to be wider than the field, so
             // EveryInputDialogCanBeRead excuses this exhibit from its check for cut texts.
             dialog->tfInput->setText(T::hoiRevice + T::pleaseWaiting);
             C::Start_Current_Dialog(dialog);
         }},
        {"form",
         [fields] {
             const auto dialog = C::Start_Input_Dialog_Server(fields(2), T::login, 1);
             // Index 1 is the field that fields(2) labels as the password, and the second default
             // below goes with it.
             dialog->mtfInput[1]->setIputType(TField::INPUT_TYPE_PASSWORD);
             dialog->setNameDefaul({"anne", "secret"});
             C::Start_Sub_Dialog(dialog);
         }},
        {"form-note",
         [] {
             const auto dialog = make<InputDialog>();
             dialog->setinfo(T::registerNew, T::info, 0, ok(), T::registerCaution);
             C::Start_Sub_Dialog(dialog);
         }},
        {"form-nine", [fields] { C::Start_Sub_Dialog(C::Start_Input_Dialog_Server(fields(9), T::info, 1)); }},
        {"form-end",
         [fields] {
             const auto dialog = C::Start_Input_Dialog_Server(fields(9), T::info, 1);
             // The list may be absent, so it is tested before use. 9999 asks for a position far
             // down, to bring the last of the nine fields, index 8, into the picture.
             if (dialog->listnew) dialog->listnew->setToX(9999);
             dialog->mtfInput[8]->setText("end");
             C::Start_Sub_Dialog(dialog);
         }},
        {"typing",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::chat, ok(), false, T::chat);
             dialog->tfInput->setText("Đường ra biển");
             dialog->tfInput->setFocusWithKb(true);
             C::Start_Current_Dialog(dialog);
         }},
        {"quantity",
         [] { C::Start_Current_Dialog(C::Start_ShopInput_Dialog(T::hoiMua, ok(), true, 12, 50, T::cmdBuy, "peso")); }},
    };
    return all;
}

// -- Pages -----------------------------------------------------------------------------------------------------------

Ref<MainItem> cutlass() {
    // Also serves as the column in names: false picks index 0, the Vietnamese name, and true picks
    // index 1, the English one.
    const bool isEnglish = C::language == 1;
    const char* const names[][2] = {{"Tấn công", "Attack"}, {"Xuyên giáp", "Pierce"}, {"Hồi HP", "HP recovery"}};
    // This table is static and is replaced by every call. It gets three entries, and the
    // attributes below use i % 3, so their numbers stay within it.
    MainItem::mNameAttributes = Array<Ref<MainInfoItem>>(3);
    for (int i = 0; i < 3; i++)
        MainItem::mNameAttributes[i] = make<MainInfoItem>(names[i][isEnglish], int8_t(0), int8_t(i % 2));
    const auto item = make<Item>(MainObject::CAT_ITEM, int16_t(1), int16_t(1),
                                 isEnglish ? "Captain's cutlass" : "Đoản kiếm thuyền trưởng", int8_t(2));
    Array<int16_t> stones(1);
    item->setDataItem(45, 2, AvMain::COLOR_VIOLET, 0, 0, 13, 4, stones, 30, 1, -1);
    item->typelock = 1;
    item->numHoleDaDuc = 1;
    std::vector<Ref<MainInfoItem>> attributes;
    // Gives five lines with the numbers 0, 1, 2, 0, 1 and the values 125, 250, 375, 500, 625. The
    // first three take the colour code HARDCODE_INFO_CO_BAN and the last two are blue.
    for (int i = 0; i < 5; i++) {
        const int8_t color = i < 3 ? infoShow::HARDCODE_INFO_CO_BAN : AvMain::COLOR_BLUE;
        attributes.push_back(make<MainInfoItem>(int8_t(i % 3), 125 * (i + 1), color));
    }
    item->setInfoItem(Array<Ref<MainInfoItem>>(attributes), 3);
    return item;
}

Ref<MainItem> rum() {
    const auto item = make<Potion>(MainObject::CAT_POTION, int16_t(1), int16_t(1), "Rum", int8_t(0));
    item->numPotion = 12;
    item->setInfoPotion(C::language == 1 ? "Warms you on a cold watch, and gives back 150 HP and 60 MP at once."
                                         : "Làm ấm người trong phiên gác lạnh, hồi ngay 150 HP và 60 MP.");
    return item;
}

// A page that shows a single item. The item must be set before the page is updated or painted. The
// two using-declarations keep the inherited overloads of paint and setPosInfo visible, which the
// overrides would otherwise hide.
struct Page : MainTab {
    void create(const std::string& name, int8_t icon) {
        MainTab::create();
        nameTab = name;
        indexIconTab = icon;
    }
    void update() override { updateShowInfo(); }
    // Passes the item and the middle of the content area to the inherited overload, so the sheet
    // is placed for this item.
    void setPosInfo() override { MainTab::setPosInfo(item, xCurBegin + wCur / 2, yCurBegin); }
    using MainTab::paint;
    void paint(mGraphics& g) override {
        // The order matters, since later drawing covers earlier: first the background, then the
        // item's sheet, then whatever MainTab paints.
        g.setColor(colorMenu[3]);
        g.fillRect(xCurBegin, yCurBegin, wCur, hCur - miniItem);
        // The screen is asked about TabScreen::INFO only while isShowInfo is set, because the
        // second condition is skipped when the first is false.
        if (isShowInfo && C::currentScreen->setCurTypetab(TabScreen::INFO))
            ShowInfo(g, item, nullptr, 0, xInfo, yInfo, false, GameScreen::player, 0);
        MainTab::paint(g);
    }
    using MainTab::setPosInfo;
    Ref<MainItem> item;
};

Ref<mVector<iCommand>> rows(int n) {
    const auto list = make<mVector<iCommand>>();
    // Rows 0, 3, 6 and so on take help text 1, the others text 2, so neighbours can differ. substr
    // keeps at most 12 bytes, and the row number becomes the command's number.
    for (int i = 0; i < n; i++) list->addElement(make<iCommand>(T::mHelp[i % 3 == 0 ? 1 : 2].substr(0, 12), i));
    return list;
}

Ref<TabScreen> characterWindow() {
    const auto window = make<TabScreen>(MainTab::xTab, MainTab::PAPER_NORMAL);
    const auto pages = make<mVector<MainTab>>();
    int8_t icon = 0;
    for (const auto& name : {T::tabInven, T::tabEquip, T::tabInfo, T::tabSkill, T::tabQuest}) {
        const auto page = make<Page>(name, icon++);
        // icon has already been raised by the line above, so 1 means the first page, whose own
        // icon is 0. That page gets the rum and the other four the cutlass.
        page->item = icon == 1 ? rum() : cutlass();
        pages->addElement(page);
    }
    // Without touch there is a sixth page, at index 5. PagesCanBeReadAndTurned counts on it when
    // it steps back from the first page, and on exactly five pages with touch.
    if (!C::isTouch) pages->addElement(make<TabMenu>(T::setting, rows(9)));
    window->addVecTab(pages);
    return window;
}

// A list that records what the player does to its rows instead of acting on it, so a test can read
// the outcome from chosen and deleted.
struct People : PaintListScreen {
    void create(int n) {
        const auto people = make<mVector<InfoMemList>>();
        for (int i = 0; i < n; i++) {
            // The id equals the row's index, so deleted can be compared with a row number. The
            // visible names count from 1: row 0 is "Anne 1" with level 10.
            const auto one = make<InfoMemList>(i);
            one->name = "Anne " + std::to_string(i + 1);
            one->info = T::Lv + " " + std::to_string(10 + i);
            people->addElement(one);
        }
        PaintListScreen::create(FRIEND_LIST, people, T::friendList, 200, 220);
    }
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y, int, int) override {
        mFont::sans_7b_black->drawString(g, mem->name, x, y, mFont::LEFT);
        mFont::sans_7_black->drawString(g, mem->info, x, y + 15, mFont::LEFT);
    }
    void doMenuTouchPlayer() override { chosen = idSelect; }
    // Notes the id but leaves the entry in place, so the rows keep their positions for the taps
    // that follow.
    void delMem(const Ref<InfoMemList>& mem) override { deleted = mem->id; }
    // -1 stands for nothing yet, since 0 is a valid row.
    int chosen = -1, deleted = -1;
};

class Windows : public Gallery {
protected:
    Windows() {
        // The player is static and outlives a test, so it is made just once, while the sums below
        // are set again before each test.
        if (!GameScreen::player) GameScreen::player = make<Player>();
        GameScreen::player->gem = 1'250;
        GameScreen::player->vnd = 2'000'000'000;
        Player::pesoTest = 123'456'789;
    }
    // Loads icons, as if the server had sent them.
    static void bringIcons() {
        // Tries the 70 numbers from 9200 to 9269 in the folder for the current zoom level, which
        // must therefore be set already.
        for (int number = 9200; number < 9270; number++) {
            std::ifstream file(
                "build/res/x" + std::to_string(mGraphics::zoomLevel) + "/server/" + std::to_string(number) + ".png",
                std::ios::binary);
            // A number without a file is passed over silently. The stream iterators copy the bytes
            // unchanged, including those that look like white space.
            if (file) ObjectData::SetImage(number, Bytes(std::istreambuf_iterator<char>(file), {}));
        }
    }
    // Lets the game run, takes the picture, then reports every text that was cut off. The checks
    // do not stop the test, so one run names all such texts.
    void look(const std::string& name, int ticks = 3) {
        run(ticks);
        shot(name);
        for (const auto& shown : engine::video::texts()) EXPECT_FALSE(shown.isCut) << name << ": " << shown.text;
    }
    // Press and release are a tick apart, so the game sees the key held for one step; the last
    // tick lets it react before the caller checks.
    void key(int code) {
        engine::App::key(code, true);
        run(1);
        engine::App::key(code, false);
        run(1);
    }
};
INSTANTIATE_TEST_SUITE_P(, Windows, testing::ValuesIn(testDevices()), nameOf);

TEST_P(Windows, EveryInputDialogCanBeRead) {
    for (const auto& [name, open] : dialogs()) {
        SCOPED_TRACE(name);
        // The sea must be the current screen before open(), because ok() binds its command to the
        // current screen. Showing it again also starts each exhibit from the same place.
        sea->Show();
        run(1);
        open();
        run(15);
        shot(name);
        for (const auto& shown : engine::video::texts())
            EXPECT_FALSE(shown.isCut && name != "input-long") << shown.text;
    }
}

TEST_P(Windows, PagesCanBeReadAndTurned) {
    const auto window = C::tabAllScr = characterWindow();
    bringIcons();
    window->Show(sea);
    look("tabs");
    // No input comes in between: 20 more ticks are the time in which the first page brings up its
    // item.
    look("tabs-item", 20);
    if (C::isTouch) {
        // yFirstIcon(5) is asked for the five pages of a touch screen, and one hItemTab further
        // down lies the second icon, hence idSelect 1.
        tap(MainTab::xTab + 22, MainTab::yFirstIcon(5) + MainTab::hItemTab);
        EXPECT_EQ(window->idSelect, 1);
        look("tabs-long-item", 20);
        // Nothing is tapped between these looks; the long sheet moves on with time alone.
        look("tabs-long-item-middle", 175);
        look("tabs-long-item-end", 75);
        tap(window->cmdClose->xCmd, window->cmdClose->yCmd);
    } else {
        key(engine::KeyUp);
        EXPECT_EQ(window->idSelect, 5) << "around to the last page";
        look("tabs-menu");
        key(engine::KeyRight);
        // The menu is started directly with nine rows. The cast holds because page 5, reached by
        // the step back, is the TabMenu.
        as<TabMenu>(window->tabCurrent)->menu->startTabMenu(rows(9));
        look("tabs-menu-chosen");
        EXPECT_EQ(window->cmdClose->caption, T::back);
        // Inside the menu the close command means "back", so this key merely returns to the pages;
        // a second one is needed to close the window.
        key(engine::KeyF2);
        EXPECT_EQ(window->cmdClose->caption, T::close);
        key(engine::KeyF2);
    }
    EXPECT_EQ(C::currentScreen, sea);
}

TEST_P(Windows, ListsFollowTapsAndKeys) {
    const auto list = make<People>(12);
    list->Show(sea);
    look("list");
    if (C::isTouch) {
        // The y of the first row. Row 0 covers top to top + hItem - 1, and row 1 starts at top +
        // hItem, so the two taps below fall on either side of the border.
        const int top = list->ySub + C::hCommand + 10;
        tap(list->xSub + 40, top + list->hItem - 1);
        EXPECT_EQ(list->chosen, 0) << "the last line of the first row";
        tap(list->xSub + 40, top + list->hItem);
        EXPECT_EQ(list->chosen, 1);
        look("list-chosen", 1);
        // With this set, a tap near the right edge deletes a row. Row 1 can be deleted, while the
        // same tap on row 0 counts as an ordinary choice.
        list->isDelEvent = true;
        tap(list->xSub + list->wSub - 20, top + list->hItem + 3);
        EXPECT_EQ(list->deleted, 1);
        tap(list->xSub + list->wSub - 20, top + 3);
        EXPECT_EQ(list->deleted, 1) << "the first row stays";
        EXPECT_EQ(list->chosen, 0);
    } else {
        for (const int row : {1, 2}) {
            key(engine::KeyDown);
            EXPECT_EQ(list->idSelect, row);
        }
        // Twelve presses from row 2 would lead to 14, but the choice stops at 11, the last of
        // twelve rows.
        for (int i = 0; i < 12; i++) key(engine::KeyDown);
        EXPECT_EQ(list->idSelect, 11);
        look("list-end", 20);
    }
    list->vecPlayer->removeAllElements();
    // The entries were removed behind the list's back, so it is told to take the change into
    // account before it is drawn.
    list->updateInfo();
    look("list-empty");
    list->isLoad = true;
    look("list-waiting");
}

}  // namespace
