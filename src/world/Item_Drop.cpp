#include "world/Item_Drop.h"

void Item_Drop::create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon,
                       int8_t colour) {
    MainObject::create();
    this->ID = ID;
    typeObject = category;
    this->name = name;
    this->x = x;
    this->y = y;
    this->IdIcon = IdIcon;
    colorName = colour;
    PENDING("something drops");
}

void Item_Drop::create(int16_t ID, int8_t category, const std::string& name, int x, int y, int16_t IdIcon,
                       int8_t colour, int xto, int yto) {
    create(ID, category, name, x, y, IdIcon, colour);
    typeDrop = 1;
    create_Speed(xto - this->x, yto - this->y, nullptr);
}

void Item_Drop::paint(mGraphics& g) { PENDING("drops, drawn"); }

void Item_Drop::update() { PENDING("drops live on for a tick"); }

void Item_Drop::paintName(mGraphics& g, int color, int isFocus) { PENDING("the name of a drop"); }

void Item_Drop::updateDySea() { PENDING("drops bob on the water"); }

void Item_Drop::paintInfoFocus(mGraphics& g, int xp, int yp) { PENDING("the panel of a drop"); }

void Item_Drop::setFireObject(int value) { PENDING("picking something up"); }

void Item_Drop::setOpenBox() { PENDING("opening a box on the ground"); }

void Item_Drop::paintXY(mGraphics& g, int x, int y) { PENDING("a reward in a list"); }

Ref<MainImage> Item_Drop::getImg() {
    PENDING("the picture of a drop");
    return {};
}

Ref<Point_Focus> Item_Drop::create_Speed(int dx, int dy, const Ref<Point_Focus>& point) {
    PENDING("a drop flies");
    return {};
}
