#pragma once
#include "items/MainItem.h"

// A reward in a list, or something at the auction.
class ItemQuaNT : public MainItem {
public:
    void create(const std::string& name, int8_t cat, int16_t id, int16_t num, int8_t color);
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    void paintInfo(mGraphics& g, int x, int y);
    void setDauGia(int money, int time, int giaChot) {
        priceDauGia = money;
        timeRemain = time;
        this->giaChot = giaChot;
    }

    Array<std::string> strShow;
    // The highest bid, the seconds left (-1 when the auction has not begun yet), and the price that ends the auction.
    int priceDauGia = 0, timeRemain = 0, giaChot = 0;
};
