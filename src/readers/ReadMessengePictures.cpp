// Pictures, body parts and effects that the game asks for when it needs them, and the pack of start-up pictures.
#include "effects/DataSkillEff.h"
#include "game/CharPartInfo.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "game/SaveImageRMS.h"
#include "game/UpdateImageScreen.h"
#include "net/Message.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "ui/T.h"
#include "world/EffectAuto.h"
#include "world/MainEffectAuto.h"
#include "world/MainObject.h"

namespace {

// Returns the name under which the player sees a group of pictures. T::mStringDownload holds pairs: the server's name
// for a group, and the name to be shown.
const std::string& shownName(const std::string& group) {
    const auto& names = T::mStringDownload;
    for (int i = 0; i + 1 < names.size(); i += 2)
        if (names[i] == group) return names[i + 1];
    return group;
}

}  // namespace

void ReadMessenge::loadImage(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto number = in.readShort();
    const auto data = in.readBytes(in.available());
    ObjectData::SetImage(number, data);
}

void ReadMessenge::LoadImageNew(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto type = in.readByte();
    const auto id = in.readShort();
    const auto data = in.readBytes(in.available());
    if (type == ObjectData::T_CHAR_PART) ObjectData::setImageCharPart(id, data);
}

// -- The pack of start-up pictures -----------------------------------------------------------------------------------

void ReadMessenge::resetValueUpdateImage(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto group = in.text();
    const auto count = in.readShort();
    UpdateImageScreen::strPaint = T::dangtai + shownName(group);
    UpdateImageScreen::setValueUpdate(0, count);
}

// A picture of the pack replaces the built-in one for good. So it is only taken while the pack is being downloaded.
void ReadMessenge::SaveImageAndroid(const Ref<Message>& msg) {
    if (!UpdateImageScreen::isShown()) return;
    UpdateImageScreen::countPicture();
    auto& in = msg->reader();
    const auto name = in.readUTF();
    auto data = in.readBytes(in.available());
    if (!ObjectData::isSafeFileName(name)) return engine::log("a picture with a name that no record can have");
    if (mImage::createImage(data, 0, 0)) SaveImageRMS::add(name, std::move(data));  // damaged ones are dropped
}

// All pictures have come. UpdateImageScreen stores some of them in each tick, and then starts the game.
void ReadMessenge::LoadImageAndroidOk(const Ref<Message>& msg) { UpdateImageScreen::setComplete(); }

// -- Effects ---------------------------------------------------------------------------------------------------------

void ReadMessenge::loadDataEff(const Ref<Message>& msg) {
    auto& in = msg->reader();
    EffectAuto::readData(in.readBytes(in.available()), true /* store it */);
}

void ReadMessenge::getDataEff(const Ref<Message>& msg) {
    enum { PACKAGE = 0, PUT_ON_OBJECT = 1, TAKE_OFF_OBJECT = 2 };
    auto& in = msg->reader();
    const auto kind = in.readByte();
    if (kind == PACKAGE) {
        DataSkillEff::readData(in.readBytes(in.available()), true /* store it */);
    } else if (kind == PUT_ON_OBJECT) {
        const auto id = in.readShort();
        const auto effect = in.readShort();
        const auto time = in.readInt();
        const auto typeMove = in.readByte();
        const auto loop = in.readByte();
        if (const auto object = GameScreen::findObjByID(id)) object->addDataEff(effect, time, typeMove, loop);
    } else if (kind == TAKE_OFF_OBJECT) {
        const auto id = in.readShort();
        const auto effect = in.readShort();
        if (const auto object = GameScreen::findObjByID(id)) object->removeDataEff(effect);
    }
}

void ReadMessenge::ReadPartNew(const Ref<Message>& msg) { CharPartInfo::readPart(msg->reader()); }
