#pragma once
#include <string>
#include <vector>

#include "ui/AvMain.h"

class ListNew;
class MainTextChat;
class Scroll;
class TField;

// One conversation of the chat window. ChatTabScreen draws it. The tabs in the windows of the clan and the crew derive
// from this class, and draw themselves.
class ChatDetail : public AvMain {
public:
    static constexpr int8_t TYPE_CHAT = 0, TYPE_SERVER = 1, TYPE_ADDFRIEND = 2, TYPE_CLAN_CHAT = 3, TYPE_CLAN_MEM = 4,
                            TYPE_CLAN_INFO = 5;
    // How a tab colours its lines (typeColorChat). TYPE_TROCHUYEN: by who speaks. TYPE_BANGHOI_NHOM: in two colours by
    // turns.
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
    // Calls scrollToNewLines for this tab. With the `type` ChatTabScreen::NEW, also selects the last line.
    virtual void updateCameraNew(int size, int8_t type);
    // Called when the player opens this tab of a GroupScreen.
    virtual void beginFocus() {}
    virtual void setIsNew(bool isnew) { isNew = isnew; }
    // Sends the typed line of a clan's chat.
    virtual void sendChat();
    virtual void setLim();  // works out limY

    // Adds a text that `nametext` has said. With a `color` below 0, setColorText chooses the colour.
    void addString(const std::string& str, const std::string& nametext, int color);
    // Sends the typed text, and adds it to the tab after the hero's name. `nametext` only serves to choose its colour.
    void addStartChat(const std::string& nametext);
    // Makes a line of each text, without adding it to a tab.
    static std::vector<Ref<MainTextChat>> addChatNew(const std::vector<std::string>& mstr, int8_t color);
    int8_t setColorText(const std::string& name);  // returns the colour for a text by this speaker
    static int8_t colorServer();
    // Scrolls the tab after `size` lines have been added. `cam` holds how far the lines are scrolled, and x, y, w and h
    // are the area in which they are shown. With the `type` ChatTabScreen::NEW, the newest line is shown. With UPDATE,
    // it depends on where the player was:
    // - at the top or at the bottom: the newest line is shown;
    // - up to `h` pixels above the bottom: the tab scrolls on by `size` lines;
    // - further up: the tab stays where it is.
    void scrollToNewLines(Ref<ListNew>& cam, int x, int y, int w, int h, int size, int8_t type) const;
    int hField() const;  // the height of the field to type in; 0 if there is none

    // Draws a bubble as wide as the tab, less `wLech` pixels on each side.
    void paintBorder(mGraphics& g, int typeColorBg, int typeChatLeftRight, int wLech, int hpaint, int ypaint,
                     bool isfocus);
    static int getColorBg(int kind);
    static int getColorBorderBg(int kind);
    static int getColorBorderNumber(int kind);

    int miniItem = 5;                          // the margin around the tab's area
    int xBe = 0, yBe = 0, wCon = 0, hCon = 0;  // the tab's area
    int hChat = 0;                             // the number of lines that fit into the tab, plus 2
    int wItem = 0;                             // the height of a row in tabs that have rows
    int idSelect = 0;
    Ref<ListNew> CamDetailChat;
    Ref<mVector<MainTextChat>> vecDetail;
    std::string name;
    std::string friend_;  // set in tabs of TYPE_ADDFRIEND, but never used
    std::string shortName, shortNameFocus;
    // A random shift in ticks, so that several tabs with news do not blink together.
    int8_t timeNew = -1;
    bool isNew = false;           // the tab is marked, as it has news
    bool hasUnreadLines = false;  // if true, ChatTabScreen::checkRemove() removes none of the lines
    // The field to type in; empty in tabs that the player cannot write to.
    Ref<TField> tfchat;
    int8_t typeChat = TYPE_CHAT;
    int limY = 0;        // how many pixels of the conversation's height do not fit into the tab
    int indexColor = 0;  // counts the texts of a tab that colours them by turns
    int8_t typeColorChat = TYPE_TROCHUYEN;
    Ref<Scroll> scrChat;

protected:
    // Clips the drawing to the tab, `h` pixels high, and shifts it by the scrolling.
    void beginPaint(mGraphics& g, int h);
    // Returns true if the player has tapped the tab. Nothing else gets that tap.
    bool takeTap();
    // Returns how many pixels the pointer is below the top of the scrolled content.
    int yPointer() const;

private:
    int append(const std::string& str, int8_t color);
    bool isInFront() const;
};
