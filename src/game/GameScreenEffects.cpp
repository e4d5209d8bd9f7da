// Where every effect of the world begins.
#include "game/GameScreen.h"

bool GameScreen::checkAddEff() {
    PENDING("whether there is room for an effect");
    return {};
}

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                              const Ref<MainObject>& objEff) {
    PENDING("an effect for a time");
}

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("an effect");
}

void GameScreen::addEffectEnd_ToX_ToY(int16_t type, int subtype, int x, int y, int xTo, int yTo, int8_t dir,
                                      const Ref<MainObject>& objEff) {
    PENDING("an effect towards a place");
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                    const Ref<MainObject>& objEff) {
    PENDING("an effect towards somebody");
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int16_t idImage,
                                    int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("a picture flies to somebody");
}

void GameScreen::addEffectEnd_Time(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                   const Ref<MainObject>& objEff, int time) {
    PENDING("an effect towards somebody for a time");
}

void GameScreen::CreateEffOnMapFullset(int16_t type, int x, int y, int dir, int8_t subtype) {
    PENDING("what a full set leaves on the ground");
}

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill) {
    PENDING("the effect of a skill");
}

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill,
                                const Ref<mVector<Object_Effect_Skill>>& vecObjsBeFire) {
    PENDING("the effect of a skill on its targets");
}

void GameScreen::addEffectSkill2(int16_t typeEffSkill, const Ref<MainObject>& objkill,
                                 const Ref<Object_Effect_Skill>& objbekill, int x, int y) {
    PENDING("the effect of a skill from a place");
}

void GameScreen::addEffectSkillSpec(const Ref<MainSkill>& skill, const Ref<MainObject>& objkill) {
    PENDING("the effect of a great power");
}

void GameScreen::addLazer(int8_t type, int x, int y, int xto, int yto) { PENDING("a beam"); }

void GameScreen::addHightDataeff(int16_t type, int x, int y) { PENDING("an effect from data at a place"); }

void GameScreen::addEffectBuffNew(const Ref<MainObject>& obj, int16_t typeBuff, int16_t time) {
    PENDING("a buff of the world");
}

void GameScreen::CreateEffOnMap(int8_t type, int x, int y, int dir, int8_t subtype) { PENDING("footprints"); }

Ref<Point> GameScreen::createPoint(const Ref<Point>& p) {
    PENDING("the lines of a great power");
    return {};
}

void GameScreen::addEffectNum(const std::string& content, int x, int y, int8_t typeColor) {
    PENDING("numbers float up");
}

void GameScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                   const Ref<FrameImage>& fra, int frame) {
    PENDING("numbers with a picture float up");
}

void GameScreen::addEffectNumBig_NEW_AP(int value, int valueAP, int x, int y, int8_t typeColor) {
    PENDING("big numbers float up");
}

Ref<MainEffect> GameScreen::CreateEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir,
                                            const Ref<MainObject>& objEff) {
    PENDING("an effect for a window");
    return {};
}

Ref<MainEffect> GameScreen::createEffEnd(int16_t type, int subtype, int x, int y, int xto, int yto) {
    PENDING("an effect for a window towards a place");
    return {};
}

Ref<MainEffect> GameScreen::createEffectEndTime(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                                                const Ref<MainObject>& objEff) {
    PENDING("an effect for a window for a time");
    return {};
}

Ref<MainEffect> GameScreen::createEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat,
                                                  int8_t dir, const Ref<MainObject>& objEff) {
    PENDING("an effect of a fashion");
    return {};
}
