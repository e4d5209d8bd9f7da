#pragma once
#include "world/MainPlayer.h"

// Another player's hero, a porter, or a figure of an event.
class Other_Player : public MainPlayer {
public:
    void create(int16_t ID, int8_t type, const std::string& name, int x, int y);

    void paint(mGraphics& g) override;
    void paintHideAvatar(mGraphics& g) override;
    void update() override;
    void paintOnlyShadown(mGraphics& g) override;
    void Giaotiep() override;
    void setTouchPoint() override;
    void setFireObject(int value) override;
    void setImgMonSterforOtherPlayer(int8_t typeMove) override;

    void getInfo();
    void paintImgMonSter(mGraphics& g);
    void paintShadow(mGraphics& g);
    using MainObject::paintShadow;
};
