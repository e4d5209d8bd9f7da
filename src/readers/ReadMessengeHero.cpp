#include "readers/ReadMessenge.h"

void ReadMessenge::Main_char_Info(const Ref<Message>& msg) { PENDING("the record of the hero"); }

void ReadMessenge::readAttribute(const Ref<Message>& msg) { PENDING("the attributes of the hero"); }

void ReadMessenge::UpdateInfoMaincharInfo(const Ref<Message>& msg) {
    PENDING("fashion, cooldowns and mana of the hero");
}

void ReadMessenge::resetPlayer() { PENDING("the state of the hero before is cleared"); }

void ReadMessenge::getInfoEquip() { PENDING("the short summary of the equipment"); }

void ReadMessenge::setHelp() { PENDING("the hint after a new level"); }

void ReadMessenge::setUpLv() { PENDING("the level lines of the equipment"); }
