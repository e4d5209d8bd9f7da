#pragma once
#include "social/ChatDetail.h"

// A log in bubbles, each with its age: the chat of a clan, and what it has won.
class LogTab : public ChatDetail {
public:
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void update() override;
    void updatePointer() override;
    void setLim() override;
    virtual void addOneChat(int16_t IDChat, int16_t IDMem, const std::string& name, const std::string& str,
                            int8_t typeAction, int64_t time) = 0;
    void updateTime();
    // Before the whole log comes anew.
    void clear();

    int minChat = 0, maxChat = 0;

protected:
    // So often the ages are told anew.
    static constexpr int ticksToAge = 500;

    // Appends an entry and gives its head line.
    Ref<MainTextChat> addEntry(int16_t ID, const std::string& text, int8_t typeBg, int64_t time);
    // The head of the entry that a line belongs to, or -1.
    int headOf(int line) const;
    void paintLog(mGraphics& g, int h);
    virtual void paintText(mGraphics& g, const MainTextChat& line, int row, int y) = 0;
};
