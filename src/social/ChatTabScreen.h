#pragma once
#include <string>

#include "ui/MainScreen.h"

class ChatDetail;
class ListNew;

// The chat window. Each conversation has a tab, which is found by its name.
class ChatTabScreen : public MainScreen {
public:
    // For updateCameraNew: NEW shows the end of a tab that has been opened, UPDATE follows lines that have been added.
    static constexpr int8_t NEW = 0, UPDATE = 1;

    void create();

    // Appends `FristContent` and `content`, as one text, to the tab `name`, which is made if it is missing. With an
    // empty `content` nothing is appended. With `isFocus` the window next opens with this tab. With a `color` of -1 the
    // tab chooses one.
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int8_t type,
                    bool isFocus, int color = -1);
    // Does the same as addNewChat for a private message from the player `name`. If he has no tab yet and MsgSpamSetup
    // refuses his messages, calls MsgSpamSetup::holdBack instead.
    void addNewChatCheckSpam(const std::string& name, const std::string& FristContent, const std::string& content,
                             int8_t type, bool isFocus);
    void checkRemoveTab(const std::string& name);  // removes the tab with that name, if there is one
    virtual void getCurTab(int id);                // opens the tab with that index
    // Scrolls the strip of tabs back to the first tab, and sets how far it can be scrolled.
    void updateCamTab();
    void updateCameraNew(int size, int8_t type);
    // Removes the oldest lines of long conversations that the player has read.
    void checkRemove();
    // Sets the soft keys for the text field of the current tab.
    void getRightCmd();
    // Returns the index of the tab with that name, or -1.
    int indexOfTab(const std::string& name) const;

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    using MainScreen::Show;
    void Show(const Ref<MainScreen>& screen) override;
    void keyPress(int keyCode) override;
    bool keyBack() override;

    int x = 0, y = 0, w = 0, h = 0;
    int miniItem = 5;
    // The area of the conversation's lines.
    int xBe = 0, yBe = 0, wCon = 0, hCon = 0;
    // The height of the strip of tabs.
    int wItem = 24;
    int hChat = 0;  // the number of lines that fit into hCon, plus 2
    // The width of the current tab. The others are half as wide, but in a GroupScreen all have this width.
    int wPaintTab = 60;
    Ref<mVector<ChatDetail>> vecTabChat;
    Ref<ChatDetail> tabCur;
    int idSelect = 0;
    Ref<ListNew> CamDetailChat, CamTab;
    Ref<iCommand> cmdMenu, cmdCloseChat, cmdChat;
    // The first and the last line that are drawn.
    int minChat = 0, maxChat = 0;

protected:
    void layOut(int wMost, int hMost);
    void updateScreenBelow();
    // Draws the screen below this window, the window's paper and the box for its content.
    void paintWindow(mGraphics& g);
    void clipTabs(mGraphics& g);
    // Returns the step (-1 or 1) to the tab that an arrow key asks for, or 0 when there is none.
    int tabStepByArrows() const;

private:
    int scrollLimitOfTabs() const;
    void scrollToCurrentTab();
    void paintTabs(mGraphics& g);
    void paintLines(mGraphics& g);
};
