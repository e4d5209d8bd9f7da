#pragma once
#include "ui/AvMain.h"

class MainItem;

// The bubble over a head, with a text, an emoticon or an item.
class PopupChat : public AvMain {
public:
    static constexpr int8_t E_NONE = 0, E_EMOTION = 1, E_ITEM = 2;

    void create();
    void paint(mGraphics& g) override;
    void setChat(const std::string& strContent, bool isStop);
    void setChat(int16_t id);
    void setChatItem(int16_t id, int8_t cat, int num);
    void updatePos(int x, int y) {
        this->x = x;
        this->y = y;
    }
    // Counts a tick, and returns whether the bubble has to close.
    bool setOff();

    // The middle of the bubble's bottom edge.
    int x = 0, y = 0;
    int dy = 0;
    int h = 0, w = 0;
    int timeOff = 0;
    int16_t idEmotion = 0;
    Array<std::string> strChat;
    // Whether the bubble closes after a while. Otherwise it stays until another bubble replaces it.
    bool isStop = true;
    int8_t isEmotion = E_NONE;
    Ref<MainItem> item;
    // The colours of the bubble's border and inside.
    Array<int> color{0x331C34, 0xFFBE6C};

    // The pictures of the bubble's corners and tail.
    inline static ofRun<Pictures> mPopup;
};
