#include "game/CharPartInfo.h"
#include "game/ObjectData.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"

void ReadMessenge::loadImage(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto number = in.readShort();
    const auto data = in.readBytes(in.available());
    ObjectData::setImage(number, data);
}

void ReadMessenge::LoadImageNew(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto type = in.readByte();
    const auto id = in.readShort();
    const auto data = in.readBytes(in.available());
    if (type == ObjectData::T_CHAR_PART) ObjectData::setImageCharPart(id, data);
}

void ReadMessenge::SaveImageAndroid(const Ref<Message>& msg) { PENDING("a file of the picture pack"); }

void ReadMessenge::resetValueUpdateImage(const Ref<Message>& msg) { PENDING("the picture pack begins"); }

void ReadMessenge::LoadImageAndroidOk(const Ref<Message>& msg) { PENDING("the picture pack is complete"); }

void ReadMessenge::loadDataEff(const Ref<Message>& msg) { PENDING("the data of an automatic effect"); }

void ReadMessenge::getDataEff(const Ref<Message>& msg) { PENDING("the data of a skill effect"); }

void ReadMessenge::ReadPartNew(const Ref<Message>& msg) { CharPartInfo::readPart(msg->reader()); }
