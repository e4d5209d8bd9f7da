/*
 * Builds and paints the things that quests ask for, leaning on MainItem and taking the pictures
 * from a table of their own.
 */
#include "items/Quest_Potion.h"

#include "game/ObjectData.h"
#include "items/infoShow.h"

void Quest_Potion::create(int8_t typeItem, int16_t ID, const std::string& name) {
    // The ID is passed twice because it also serves as the picture's number.
    MainItem::create(typeItem, ID, ID, name, 1);
    indexSort = 2;
}

void Quest_Potion::addInfo(const std::string& str, int8_t color, int8_t colorMain) {
    vecInfo->addElement(make<infoShow>(-1, 0, str, color, colorMain));
}

void Quest_Potion::paint(mGraphics& g, int x, int y, int w) {
    MainItem::paint(g, x, y, w);
    paintPotion(g, x, y, w);
}

Ref<MainImage> Quest_Potion::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImageQuestPotion, ObjectData::QUEST_POTION);
}
