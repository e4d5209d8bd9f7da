#pragma once
#include "world/MainPlayer.h"

class MainImage;

// Another player's hero, or a figure that the server moves like one, such as a porter. The login screens also use this
// class, for the player's own heroes and for passers-by.
class Other_Player : public MainPlayer {
public:
    void create(int16_t ID, int8_t type, const std::string& name, int x, int y);

    void paint(mGraphics& g) override { paintFigure(g, false); }
    void paintHideAvatar(mGraphics& g) override { paintFigure(g, true); }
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

private:
    // `hidesHeroes`: the player has chosen not to see the heroes of others.
    void paintFigure(mGraphics& g, bool hidesHeroes);
    void paintDead(mGraphics& g, bool hidesHeroes);
    void paintSprite(mGraphics& g, const Ref<MainImage>& picture, int row, int trans);
    bool isOnOwnShip();
    void updateFight();
    bool isOutOfSight();
};
