#include "items/Uniform.h"

void Uniform::setUniform(int8_t index) { PENDING("recording a set of equipment"); }

void Uniform::getUniform() { PENDING("putting a set of equipment on"); }

void Uniform::checkIndexItem(bool isRemove) { PENDING("marks of equipment sets"); }
