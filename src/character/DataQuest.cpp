#include "character/DataQuest.h"

void DataQuest::SetDataQuest(int16_t ID, int16_t numM, int16_t numC) { PENDING("what a quest asks for"); }

void DataQuest::loadNameAgain() { PENDING("the name of a quest's monster"); }
