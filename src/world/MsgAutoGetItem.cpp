#include "world/MsgAutoGetItem.h"

void MsgAutoGetItem::setinfoAuto_Get_Item() { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::paint(mGraphics& g) { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::update() { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::commandPointer(int index, int subIndex) { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::updatekey() { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::updatePointer() { PENDING("the dialog of picking up"); }

void MsgAutoGetItem::setSelect(int delta) { PENDING("the dialog of picking up"); }
