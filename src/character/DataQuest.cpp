/*
 * Fills in a quest task and caps its progress at the goal; the type must be set first, as it
 * decides where the name comes from.
 */
#include "character/DataQuest.h"

#include <algorithm>

#include "world/CatalogyMonster.h"
#include "world/MainMonster.h"

void DataQuest::SetDataQuest(int16_t ID, int16_t numM, int16_t numC) {
    numMax = numM;
    numCur = std::min(numM, numC);
    IDItem = ID;
    loadNameAgain();
}

void DataQuest::loadNameAgain() {
    if (typeQuest == Q_KILL_MONSTER) nameItem = MainMonster::getCatalogyMonster(IDItem)->name;
    if (typeQuest == Q_GET_ITEM && IDItem >= 0 && IDItem < nameItemQuest.size()) nameItem = nameItemQuest[IDItem];
}
