#pragma once
#include "social/LogTab.h"

// The tab with what a clan has won. The player can only read it.
class Clan_Cup : public LogTab {
public:
    void addOneChat(int16_t IDChat, int16_t IDMem, const std::string& name, const std::string& str, int8_t typeAction,
                    int64_t time) override;
    void addStringClan(int16_t ID, const std::string& str, const std::string& nametext, const std::string& textRight,
                       int8_t typeBg, int8_t IDEvent, int16_t IdMem, int64_t time) override;
    void beginFocus() override;
    void paint(mGraphics& g) override;
    void updatekey() override;

protected:
    void paintText(mGraphics& g, const MainTextChat& line, int row, int y) override;
};
