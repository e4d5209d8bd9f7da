#include "game/MsgArea.h"

void MsgArea::paint(mGraphics& g) { PENDING("the zones to choose from, drawn"); }

void MsgArea::update() { PENDING("the zones to choose from"); }

void MsgArea::commandPointer(int index, int subIndex) { PENDING("a zone is chosen"); }

void MsgArea::updatekey() { PENDING("choosing a zone with keys"); }

void MsgArea::updatePointer() { PENDING("choosing a zone with a touch"); }

void MsgArea::setinfoChangeArea(const Array<int8_t>& mstatus, int8_t type) {
    PENDING("the zones to choose from, laid out");
}
