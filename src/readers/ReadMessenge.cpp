#include "readers/ReadMessenge.h"

void ReadMessenge::commandPointer(int index, int subIndex) { PENDING("answers to the server's dialogs"); }

void ReadMessenge::setEffSkill5(int subIndex) { PENDING("other looks of the skills of level 5"); }

void ReadMessenge::setEffSkill10(int subIndex) { PENDING("other looks of the skills of level 10"); }

void ReadMessenge::setEffSkill15(int subIndex) { PENDING("other looks of the skills of level 15"); }

void ReadMessenge::setEffSkill20(int subIndex) { PENDING("other looks of the skills of level 20"); }
