#include "character/MainHelp.h"

void MainHelp::setNextHelp(bool isHanhTrang) { PENDING("the next hint of the tutorial"); }
