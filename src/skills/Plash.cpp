#include "skills/Plash.h"

void Plash::readDataPlash(const Ref<DataInputStream>& iss) { PENDING("the postures of a cast"); }
