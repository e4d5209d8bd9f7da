#include "items/Uniform.h"

void Uniform::setUniform(int8_t index) { PENDING("remembering what the hero wears"); }

void Uniform::getUniform() { PENDING("putting on a set"); }

void Uniform::checkIndexItem(bool isRemove) { PENDING("marks of equipment that belongs to a set"); }
