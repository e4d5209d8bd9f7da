#pragma once
#include <string>
#include <vector>

#include "ui/AvMain.h"

class ListNew;
class MainTextChat;
class Scroll;
class TField;

// One conversation of the chat window; the window draws it. Also the base of the tabs in the windows of the clan and
// the crew; these tabs draw themselves.
class ChatDetail : public AvMain {
public:
    static constexpr int8_t TYPE_CHAT = 0, TYPE_SERVER = 1, TYPE_ADDFRIEND = 2, TYPE_CLAN_CHAT = 3, TYPE_CLAN_MEM = 4,
                            TYPE_CLAN_INFO = 5;
    // How a tab colours its lines (typeColorChat): by who speaks, or in two colours by turns.
    static constexpr int8_t TYPE_TROCHUYEN = 0, TYPE_BANGHOI_NHOM = 1;
    // The colours of bubbles.
    static constexpr int8_t BG_BLUE_DARK = 0, BG_BLUE = 1, BG_RED = 2, BG_ORANGE = 3, BG_BROWN = 4, BG_GREEN = 5,
                            BG_GOLD = 6, BG_SILVER = 7, BG_COPPER = 8, BG_WHITE = 9, BG_FOCUS = 10;
    // Where the tail of a bubble points.
    static constexpr int8_t TAIL_NONE = -1, TAIL_LEFT = 1, TAIL_RIGHT = 2;

    void create(const std::string& name, int8_t type);

    void updatePointer() override {}
    virtual void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat);
    virtual void addStringClan(int16_t ID, const std::string& str, const std::string& nametext,
                               const std::string& textRight, int8_t typeBg, int8_t IDEvent, int16_t IdMem,
                               int64_t time) {}
    // Scrolls to the newest lines. `type` is ChatTabScreen::NEW, or UPDATE after `size` lines have been added.
    virtual void updateCameraNew(int size, int8_t type);
    // Called when the player opens this tab.
    virtual void beginFocus() {}
    virtual void setIsNew(bool isnew) { isNew = isnew; }
    // Sends the typed line of a clan's chat.
    virtual void sendChat();
    virtual void setLim();  // works out limY

    // Adds a text. With a `color` below 0 the tab chooses one.
    void addString(const std::string& str, const std::string& nametext, int color);
    // Sends what the player has typed, and shows it after the hero's name.
    void addStartChat(const std::string& nametext);
    static std::vector<Ref<MainTextChat>> addChatNew(const std::vector<std::string>& mstr, int8_t color);
    int8_t setColorText(const std::string& name);
    static int8_t colorServer();
    // Scrolls `cam`, which shows the tab's lines in this area. NEW shows the newest line. UPDATE does so only if `cam`
    // was at either end; less than `h` pixels above the lower end it moves on by `size` lines, and further up it stays.
    void followLines(Ref<ListNew>& cam, int x, int y, int w, int h, int size, int8_t type) const;
    int hField() const;

    // Draws a bubble as wide as the tab, less `wLech` pixels on each side.
    void paintBorder(mGraphics& g, int typeColorBg, int typeChatLeftRight, int wLech, int hpaint, int ypaint,
                     bool isfocus);
    static int getColorBg(int kind);
    static int getColorBorderBg(int kind);
    static int getColorBorderNumber(int kind);

    int miniItem = 5;
    int xBe = 0, yBe = 0, wCon = 0, hCon = 0;
    int hChat = 0;  // how many lines fit into the tab, and two more
    // The height of a row in tabs that have rows.
    int wItem = 0;
    int idSelect = 0;
    Ref<ListNew> CamDetailChat;
    Ref<mVector<MainTextChat>> vecDetail;
    std::string name;
    std::string friend_;  // in a tab of TYPE_ADDFRIEND, the player whom it is about
    std::string shortName, shortNameFocus;
    // A random shift in ticks, so that several tabs with news do not blink together.
    int8_t timeNew = -1;
    // The tab has news that the player has not seen, and is marked.
    bool isNew = false;
    // The tab has lines that the player has not read. This is also set for the server's tab, which is never marked.
    bool isUnread = false;
    // The field to type in; empty in tabs that the player cannot write to.
    Ref<TField> tfchat;
    int8_t typeChat = TYPE_CHAT;
    // How many pixels the conversation is longer than the window.
    int limY = 0;
    int indexColor = 0;
    int8_t typeColorChat = TYPE_TROCHUYEN;
    Ref<Scroll> scrChat;

protected:
    // Clips the drawing to the tab, `h` pixels high, and shifts it by the scrolling.
    void beginPaint(mGraphics& g, int h);
    // Returns true for a tap inside the tab, and uses it up.
    bool takeTap();
    // Returns how many pixels the pointer is below the top of the scrolled content.
    int yPointer() const;

private:
    int append(const std::string& str, int8_t color);
    bool isInFront() const;
};
