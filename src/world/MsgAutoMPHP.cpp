#include "world/MsgAutoMPHP.h"

void MsgAutoMPHP::setinfoAuto_MP_HP() { PENDING("the dialog of potions"); }

void MsgAutoMPHP::paint(mGraphics& g) { PENDING("the dialog of potions"); }

void MsgAutoMPHP::update() { PENDING("the dialog of potions"); }

void MsgAutoMPHP::commandPointer(int index, int subIndex) { PENDING("the dialog of potions"); }

void MsgAutoMPHP::updatekey() { PENDING("the dialog of potions"); }

void MsgAutoMPHP::updatePointer() { PENDING("the dialog of potions"); }

void MsgAutoMPHP::setSelect(int delta) { PENDING("the dialog of potions"); }
