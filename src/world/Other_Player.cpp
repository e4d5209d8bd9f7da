#include "world/Other_Player.h"

void Other_Player::create(int16_t ID, int8_t type, const std::string& name, int x, int y) {
    MainPlayer::create();
    PENDING("another hero comes");
    this->ID = ID;
    typeObject = type;
    this->name = name;
    this->x = x;
    this->y = y;
}

void Other_Player::paint(mGraphics& g) { PENDING("other heroes, drawn"); }

void Other_Player::paintHideAvatar(mGraphics& g) { PENDING("other heroes while they are hidden"); }

void Other_Player::update() { PENDING("other heroes live on for a tick"); }

void Other_Player::paintOnlyShadown(mGraphics& g) { PENDING("other heroes in a crowd"); }

void Other_Player::Giaotiep() { PENDING("talking to another hero"); }

void Other_Player::setTouchPoint() { PENDING("touching another hero"); }

void Other_Player::setFireObject(int value) { PENDING("acting on another hero"); }

void Other_Player::setImgMonSterforOtherPlayer(int8_t typeMove) { PENDING("a hero in the shape of a beast"); }

void Other_Player::getInfo() { PENDING("asking who a hero is"); }

void Other_Player::paintImgMonSter(mGraphics& g) { PENDING("a hero in the shape of a beast, drawn"); }

void Other_Player::paintShadow(mGraphics& g) { PENDING("the shadow of another hero"); }
