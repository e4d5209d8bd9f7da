#include "skills/Plash.h"

#include "skills/Plashdata.h"

void Plash::create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                   const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a cast begins");
}

void Plash::create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                   const Ref<mVector<Object_Effect_Skill>>& vec, bool isShow) {
    PENDING("a cast is shown");
}

int16_t Plash::getTypePlash(int16_t type) {
    PENDING("the timeline of an effect");
    return {};
}

Ref<Plashdata> Plash::getPlashData(int16_t index) {
    PENDING("timelines of casts");
    return make<Plashdata>();
}

int Plash::update() {
    PENDING("a cast goes on");
    return -1;
}

void Plash::readDataPlash(const Ref<DataInputStream>& iss) { PENDING("a timeline from the server"); }
