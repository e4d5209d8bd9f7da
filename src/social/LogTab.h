#pragma once
#include "social/ChatDetail.h"

// The base of a clan's chat and of the log of what a clan has won. Each entry tells how old it is.
class LogTab : public ChatDetail {
public:
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void update() override;
    void updatePointer() override;
    void setLim() override;
    virtual void addOneChat(int16_t IDChat, int16_t IDMem, const std::string& name, const std::string& str,
                            int8_t typeAction, int64_t time) = 0;
    void updateTime();  // brings the shown ages up to date
    // Removes all entries. Called when the server has sent all of them again, before they are added.
    void clear();

    int minChat = 0, maxChat = 0;  // the first and the last line that are drawn

protected:
    // Appends an entry and returns its head, the first of its lines.
    Ref<MainTextChat> addEntry(int16_t ID, const std::string& text, int8_t typeBg, int64_t time);
    // Returns the index of the head of the entry that `line` belongs to, or -1.
    int headLineOf(int line) const;
    void paintLog(mGraphics& g, int h);
    virtual void paintText(mGraphics& g, const MainTextChat& line, int row, int y) = 0;
};
