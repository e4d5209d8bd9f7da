#pragma once
#include <string>
#include <vector>

#include "ui/AvMain.h"

class ListNew;
class MainTextChat;
class Scroll;
class TField;

// One conversation of the chat window, which draws it; and the base of the tabs of the clan's and the crew's windows,
// which draw themselves.
class ChatDetail : public AvMain {
public:
    static constexpr int8_t TYPE_CHAT = 0, TYPE_SERVER = 1, TYPE_ADDFRIEND = 2, TYPE_CLAN_CHAT = 3, TYPE_CLAN_MEM = 4,
                            TYPE_CLAN_INFO = 5;
    static constexpr int8_t TYPE_TROCHUYEN = 0, TYPE_BANGHOI_NHOM = 1;
    static constexpr int8_t BG_BLUE_DARK = 0, BG_BLUE = 1, BG_RED = 2, BG_ORANGE = 3, BG_BROWN = 4, BG_GREEN = 5,
                            BG_GOLD = 6, BG_SILVER = 7, BG_COPPER = 8, BG_WHITE = 9, BG_FOCUS = 10;
    // Where a bubble points.
    static constexpr int8_t TAIL_NONE = -1, TAIL_LEFT = 1, TAIL_RIGHT = 2;

    void create(const std::string& name, int8_t type);

    void updatePointer() override {}
    virtual void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat);
    virtual void addStringClan(int16_t ID, const std::string& str, const std::string& nametext,
                               const std::string& textRight, int8_t typeBg, int8_t IDEvent, int16_t IdMem,
                               int64_t time) {}
    // `type`: ChatTabScreen::NEW, or UPDATE after `size` lines have come.
    virtual void updateCameraNew(int size, int8_t type);
    // The tab comes to the front.
    virtual void beginFocus() {}
    virtual void setIsNew(bool isnew) { isNew = isnew; }
    // Sends the typed line of a clan's chat.
    virtual void sendChat();
    virtual void setLim();

    // A colour below 0 is chosen by the tab.
    void addString(const std::string& str, const std::string& nametext, int color);
    // Sends the typed line and shows it under the player's name.
    void addStartChat(const std::string& nametext);
    static std::vector<Ref<MainTextChat>> addChatNew(const std::vector<std::string>& mstr, int8_t color);
    int8_t setColorText(const std::string& name);
    static int8_t colorServer();
    // Keeps `cam` over the lines, shown in that area: at their end, unless the player is reading further up.
    void followLines(Ref<ListNew>& cam, int x, int y, int w, int h, int size, int8_t type) const;
    int hField() const;

    // A bubble across the tab, `wLech` narrower on both sides.
    void paintBorder(mGraphics& g, int typeColorBg, int typeChatLeftRight, int wLech, int hpaint, int ypaint,
                     bool isfocus);
    static int getColorBg(int kind);
    static int getColorBorderBg(int kind);
    static int getColorBorderNumber(int kind);

    int miniItem = 5;
    int xBe = 0, yBe = 0, wCon = 0, hCon = 0;
    int hChat = 0;
    // The height of a row in tabs that have rows.
    int wItem = 0;
    int idSelect = 0;
    Ref<ListNew> CamDetailChat;
    Ref<mVector<MainTextChat>> vecDetail;
    std::string name;
    std::string friend_;
    std::string shortName, shortNameFocus;
    // Tabs with news blink out of step.
    int8_t timeNew = -1;
    // Something in it has not been read.
    bool isNew = false;
    // The same without a mark, for the server's tab too.
    bool isUnread = false;
    // Only conversations in which one can answer have a line.
    Ref<TField> tfchat;
    int8_t typeChat = TYPE_CHAT;
    int limY = 0;
    int indexColor = 0;
    int8_t typeColorChat = TYPE_TROCHUYEN;
    Ref<Scroll> scrChat;

protected:
    // Clips to the tab, `h` high, and scrolls.
    void beginPaint(mGraphics& g, int h);
    // Uses up a tap inside the tab.
    bool takeTap();
    // How far below the top of the content the pointer is.
    int yPointer() const;

private:
    int append(const std::string& str, int8_t color);
    bool isInFront() const;
};
