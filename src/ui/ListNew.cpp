#include "ui/ListNew.h"

void ListNew::create(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, bool isLim0) {
    PENDING("ListNew.create");
}

void ListNew::setToX(int value) { PENDING("ListNew.setToX"); }

void ListNew::update_Pos_UP_DOWN() { PENDING("ListNew.update_Pos_UP_DOWN"); }

void ListNew::updatePos_LEFT_RIGHT() { PENDING("ListNew.updatePos_LEFT_RIGHT"); }

void ListNew::moveCamera() { PENDING("ListNew.moveCamera"); }

void ListNew::updateMenuKey() { PENDING("ListNew.updateMenuKey"); }

void ListNew::updateMenu() { PENDING("ListNew.updateMenu"); }

void ListNew::followPointer(int p) { PENDING("ListNew.followPointer"); }
