/*
 * Keeps the heroes' body parts in hashMyPart and fills it on demand: getPart puts in an empty
 * entry and requests the part, and readPart later gives that same entry its pictures. Each lookup
 * through getPart stamps the entry with the time in seconds, by which checkDelHashCharPart finds
 * parts out of use. loadPart and LoadDataCharPart read whole tables and leave hashMyPart alone.
 */
#include "game/CharPartInfo.h"

#include "game/SaveRms.h"
#include "net/GlobalService.h"
#include "platform/SmallImage.h"
#include "ui/GameCanvas.h"

namespace {

Array<PartImage> readPictures(myReader& in, int type) {
    Array<PartImage> pi(mPart::slots(type));  // as many pictures as such a part has
    for (auto& picture : pi) {
        picture.id = in.readShort();
        picture.dx = in.readByte();
        picture.dy = in.readByte();
    }
    return pi;
}

}  // namespace

Ref<mPart> CharPartInfo::getPart(int index) {
    if (!hashMyPart->containsKey(index)) {
        // The empty entry goes in before the request, so that further lookups find it and do not
        // send a request each.
        hashMyPart->put(index, make<mPart>());
        GlobalService::gI()->getDataPart(int16_t(index));
    }
    const auto part = hashMyPart->get(index);
    part->count = GameCanvas::timeNow / 1000;
    // Counts lookups, not time: while the pictures are missing, every 200th lookup requests the
    // part again.
    if (part->pi.empty() && ++part->timeNull > 199) {
        part->timeNull = 0;
        GlobalService::gI()->getDataPart(int16_t(index));
    }
    return part;
}

void CharPartInfo::readPart(myReader& in) {
    const auto index = in.readShort();
    const auto type = in.readByte();
    const auto pi = readPictures(in, type);
    if (pi.empty()) return;
    if (!hashMyPart->containsKey(index)) hashMyPart->put(index, make<mPart>());
    // The entry is filled in place, so whoever got it from getPart earlier now sees the pictures.
    const auto& part = hashMyPart->get(index);
    part->type = type;
    part->pi = pi;
}

void CharPartInfo::loadPart(myReader& dis, int sizePart) {
    guarded("the table of body parts", [&] {
        myReader in(dis.readBytes(sizePart));
        parts = Array<Ref<mPart>>(in.checkedCount(in.readShort()));
        for (auto& place : parts) {
            const auto part = make<mPart>();
            part->type = in.readByte();
            part->pi = readPictures(in, part->type);
            // Leaves only the lambda. This place and those after it stay empty handles.
            if (part->pi.empty()) return;
            place = part;
        }
    });
}

bool CharPartInfo::isAvailable(int index) {
    const auto& part = hashMyPart->get(index);
    return part && !part->pi.empty();
}

void CharPartInfo::LoadDataCharPart(const Ref<DataInputStream>& dis, int isSave) {
    if (!dis) return GlobalService::gI()->get_DATA(GlobalService::DATA_PART_IMAGE_NEW);
    guarded("body-part pictures", [&] {
        const int16_t version = isSave < 0 ? int16_t(0) : dis->readShort();
        const auto length = dis->readInt();
        SmallImage::readImage(dis->readBytes(length));
        dis->close();
        if (isSave != 1) return;
        GlobalService::VerCharPar = version;
        SaveRms::saveVer(version, "VerdataCharPart");
    });
}

void CharPartInfo::checkDelHashCharPart(const Ref<MyHashTable<mPart>>& hash, int time) {
    const auto now = GameCanvas::timeNow / 1000;
    // A count of -1 keeps a part for good. With `time` 60, a part last looked up at second 100
    // stays at 160 and goes at 161.
    hash->removeIf([&](const Ref<mPart>& part) { return part->count != -1 && now - part->count > time; });
}
