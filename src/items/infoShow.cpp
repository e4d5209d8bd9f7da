/*
 * Gives a description line's text, stored or built from its attribute.
 */
#include "items/infoShow.h"

#include "items/MainItem.h"

std::string infoShow::getInfoFormID() { return id < 0 ? strShow : MainItem::getInfoAttriSS(int16_t(id), value, 0, 0); }
