#include "effects/DataSkillEff.h"

#include "platform/mSystem.h"

void DataSkillEff::create(int16_t idEff, int time) {
    this->idEff = idEff;
    typeupdate = time == -1 ? NO_REMOVE : time == 0 ? REMOVE_BY_FRAME : REMOVE_BY_TIME;
    if (typeupdate == REMOVE_BY_TIME) timelive = mSystem::currentTimeMillis() + time;
    load();
}

void DataSkillEff::create(int16_t idEff, int time, int8_t typemove, int8_t loop) {
    typeMove = typemove;
    waitLoop = loop;
    create(idEff, time);
}

void DataSkillEff::create(int16_t ideff, int x, int y) {
    this->x = x;
    this->y = y;
    typeupdate = REMOVE_BY_FRAME;
    idEff = ideff;
    load();
}

void DataSkillEff::load() { PENDING("the data of an effect"); }

Ref<EffectData> DataSkillEff::readData(const Bytes& dataeff, bool isSave) {
    PENDING("reading an effect from data");
    return {};
}

void DataSkillEff::saveDataSkillEff(const Bytes& dataSave, int16_t id) { PENDING("storing an effect from data"); }

void DataSkillEff::loadData(const Bytes& data) { PENDING("the frames of an effect from data"); }

void DataSkillEff::update() { PENDING("an effect from data runs"); }

void DataSkillEff::paintBottomEff(mGraphics& g, int x, int y, int hOne) {
    PENDING("an effect from data behind somebody");
}

void DataSkillEff::paintTopEff(mGraphics& g, int x, int y, int hOne) {
    PENDING("an effect from data in front of somebody");
}

void DataSkillEff::paintBottomEff(mGraphics& g) { PENDING("an effect from data under the figures"); }

void DataSkillEff::paintTopEff(mGraphics& g) { PENDING("an effect from data over the figures"); }

Ref<mImage> DataSkillEff::getImage() {
    PENDING("the picture of an effect from data");
    return {};
}
