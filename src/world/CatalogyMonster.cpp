#include "world/CatalogyMonster.h"

void CatalogyMonster::create(int id, int lv, int maxHp, int8_t typeMove, const std::string& name, int8_t ishuman,
                             int16_t hOne, int8_t typeMonster) {
    idCat = id;
    this->lv = lv;
    this->maxHp = maxHp;
    this->typeMove = typeMove;
    this->name = name;
    isHumanPart = ishuman;
    this->hOne = hOne;
    this->typeMonster = typeMonster;
}

void CatalogyMonster::LoadDataMon(const Ref<DataInputStream>& iss, bool isSave) { PENDING("the table of monsters"); }

void CatalogyMonster::LoadDataMonTemplate(const Ref<DataInputStream>& iss) { PENDING("one monster's template"); }
