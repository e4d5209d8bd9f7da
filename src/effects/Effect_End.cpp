#include "effects/Effect_End.h"

#include "ui/GameCanvas.h"
#include "world/MainObject.h"

void Effect_End::begin(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff) {
    VecEff = make<mVector<Object>>();
    vecSubEff = make<mVector<Object>>();
    typeEffect = type;
    typeSub = subtype;
    this->x = x;
    this->y = y;
    this->Dir = Dir;
    objMainEff = objEff;
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int timeRe, int8_t Dir,
                        const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    timeRemove = timeRe;
    time = GameCanvas::timeNow;
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int8_t Dir, const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int xTo, int yTo, int8_t Dir,
                        const Ref<MainObject>& objEff) {
    begin(type, subtype, x, y, Dir, objEff);
    toX = xTo;
    toY = yTo;
    create_Effect();
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int8_t Dir,
                        const Ref<MainObject>& objEff, int timeRe) {
    create(type, subtype, x, y, Id, tem, 0, Dir, objEff, timeRe);
}

void Effect_End::create(int16_t type, int8_t subtype, int x, int y, int16_t Id, int8_t tem, int16_t idPotion,
                        int8_t Dir, const Ref<MainObject>& objEff, int timeRe) {
    begin(type, subtype, x, y, Dir, objEff);
    objTo = MainObject::get_Object(Id, tem);
    if (!objTo) {
        removeEff();
        return;
    }
    this->idPotion = idPotion;
    timeRemove = timeRe;
    time = GameCanvas::timeNow;
    toX = objTo->x;
    toY = objTo->y;
    setAngle();
    create_Effect();
}

void Effect_End::removeEff() {
    f = -1;
    isStop = true;
}

void Effect_End::paint(mGraphics& g) { PENDING("impacts and other effects, drawn"); }

void Effect_End::paint(mGraphics& g, int x, int y) { PENDING("impacts and other effects in a window, drawn"); }

void Effect_End::update() { PENDING("impacts and other effects run"); }

void Effect_End::stopUpdateNormal() { PENDING("a flight arrives"); }

void Effect_End::create_Effect() { PENDING("an impact or another effect begins"); }

void Effect_End::setInfoHutMPHP() { PENDING("drained strength flies to the caster"); }
