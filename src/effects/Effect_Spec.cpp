#include "effects/Effect_Spec.h"

void Effect_Spec::create(const Ref<MainObject>& objMain, int16_t type, int16_t time) {
    typeEffect = type;
    objFireMain = objMain;
    timeEff = time;
    vecEff = make<mVector<Point>>();
    PENDING("a state begins");
}

void Effect_Spec::paint(mGraphics& g) { PENDING("states, drawn"); }

void Effect_Spec::update() { PENDING("states run out"); }

void Effect_Spec::paintFrist(mGraphics& g) { PENDING("states behind the figure, drawn"); }

void Effect_Spec::paintDien_Giat(mGraphics& g) { PENDING("sparks"); }

void Effect_Spec::createGiamTanCong() { PENDING("a weakened attack"); }

void Effect_Spec::createGiamPhongThu() { PENDING("a weakened defence"); }

int16_t Effect_Spec::getTimeEff() {
    PENDING("how long a state lasts");
    return {};
}
