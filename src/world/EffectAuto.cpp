#include "world/EffectAuto.h"

void EffectAuto::create(const std::string& key, const std::string& value) {
    MainItemMap::create();
    PENDING("moving scenery is placed");
}

void EffectAuto::paint(mGraphics& g) { PENDING("moving scenery, drawn"); }

void EffectAuto::update() { PENDING("moving scenery lives on for a tick"); }

void EffectAuto::setDataEff() { PENDING("the animation of moving scenery"); }

Ref<MainEffectAuto> EffectAuto::loadTemEff(int16_t id) {
    PENDING("looking up an animation of the scenery");
    return {};
}

Ref<MainEffectAuto> EffectAuto::checkLoadRMS(int16_t id) {
    PENDING("a stored animation of the scenery");
    return {};
}

Ref<MainEffectAuto> EffectAuto::readData(const Bytes& data, bool isSave) {
    PENDING("reading an animation of the scenery");
    return {};
}

void EffectAuto::saveDataEffAuto(const Bytes& data, int16_t id) { PENDING("storing an animation of the scenery"); }
