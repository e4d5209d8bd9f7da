#include "world/Pet.h"

void Pet::create(int16_t ID, int16_t idMain, int16_t idImage, int8_t type) {
    MainMonster::create(ID, idMain, idImage, type);
    IDMainShiper = idMain;
    setDataPet(ID, idImage, type);
}

void Pet::setPetActionFire() {
    f = 0;
    Action = AC_FIRE;
}

void Pet::paint(mGraphics& g) { PENDING("pets, drawn"); }

void Pet::update() { PENDING("pets live on for a tick"); }

void Pet::setDataPet(int16_t ID, int16_t idImage, int8_t type) { PENDING("what kind of pet it is"); }

void Pet::setInfoObjMain() { PENDING("a pet finds its hero"); }

void Pet::setBeginMove() { PENDING("a pet walks about"); }
