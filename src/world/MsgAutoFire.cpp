#include "world/MsgAutoFire.h"

void MsgAutoFire::setinfoAuto_Fire() { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::paint(mGraphics& g) { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::paintSelect(mGraphics& g, int x, int y, int w, int h) { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::update() { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::commandPointer(int index, int subIndex) { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::updatekey() { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::updatePointer() { PENDING("the dialog of fighting by itself"); }

void MsgAutoFire::setSelect(int delta) { PENDING("the dialog of fighting by itself"); }
