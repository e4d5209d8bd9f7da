#pragma once
#include "items/MainItem.h"

// A reward in a list, or an item that is auctioned.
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
    int priceDauGia = 0;  // the highest bid
    int timeRemain = 0;   // the seconds left; -1 when the auction has not begun yet
    int giaChot = 0;      // the price that ends the auction
};
