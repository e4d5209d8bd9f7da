#include "game/ObjectData.h"

#include <algorithm>

#include "game/CharPartInfo.h"
#include "game/GameMidlet.h"
#include "game/SaveImageRMS.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"

namespace {

struct Kind {
    // First number on the wire, and what a number loses to become the cache's key.
    int first;
    int base;
    ObjectData::Images* cache;
    const char* folder;
};

// From the last number down. A folder belongs to its cache, so a kind that shares another's cache has none.
const Kind kinds[] = {
    {ObjectData::CHAR_PART_VER2, 16000, &ObjectData::HashImageCharPart, nullptr},
    {ObjectData::IMAGE_EFF_CLIENT_LOW, 25000, &ObjectData::HashImageEffClientLow, "/efflow/"},
    {ObjectData::IMAGE_EFF_CLIENT, 24000, &ObjectData::HashImageEffClient, "/eff/"},
    {ObjectData::IMAGE_OTHER_NEW, 23000, &ObjectData::HashImageOtherNew, "/server/hinhtonghop/"},
    {ObjectData::ICON_CLAN_BIG, 22000, &ObjectData::hashImageIconClanBig, "/server/ClanBig/"},
    {ObjectData::SKILL_COMBO, 0, &ObjectData::hashImageSkill, nullptr},
    {ObjectData::FASHION, 20000, &ObjectData::HashImageFashion, "/server/itemFashion/"},
    {ObjectData::CHAR_PART, 10000, &ObjectData::HashImageCharPart, "/server/char_part/Small"},
    {ObjectData::ITEM_OTHER, 9000, &ObjectData::hashImageItemOther, "/server/dialog/"},
    {ObjectData::BOAT, 8000, &ObjectData::hashImageBoat, ""},
    {ObjectData::ICON_CLAN, 7000, &ObjectData::hashImageIconClan, "/server/Clan/"},
    {ObjectData::MATERIAL_POTION, 6500, &ObjectData::hashImageMaterialPotion, "/server/material/"},
    {ObjectData::QUEST_POTION, 6000, &ObjectData::hashImageQuestPotion, "/server/questitem/"},
    {ObjectData::NPC, 5000, &ObjectData::hashImageNPC, "/server/npc/"},
    {ObjectData::SKILL_SMALL, 4500, &ObjectData::hashImageSkillSmall, "/server/skill_small/"},
    {ObjectData::SKILL, 4000, &ObjectData::hashImageSkill, "/server/skill/"},
    {ObjectData::ITEM, 3000, &ObjectData::hashImageItem, "/server/items/"},
    {ObjectData::POTION, 2000, &ObjectData::hashImagePotion, "/server/potion/"},
    {ObjectData::MONSTER, 1000, &ObjectData::HashImageMonster, "/server/monster/"},
    {ObjectData::ITEMMAP, 0, &ObjectData::HashImageItemMap, "/server/item_map/"},
};

int64_t seconds() { return GameCanvas::timeNow / 1000; }

// Whoever holds the entry sees the picture too.
void fill(const Ref<MainImage>& entry, const Ref<mImage>& img) {
    entry->img = img;
    entry->frame = -1;
    entry->set_W_H();
}

void file(const ObjectData::Images& cache, int key, const Ref<mImage>& img) {
    if (!cache->containsKey(key)) cache->put(key, make<MainImage>());
    fill(cache->get(key), img);
}

}  // namespace

void ObjectData::start() {
    for (const auto& kind : kinds)
        if (kind.folder) *kind.cache = make<MyHashTable<MainImage>>(kind.folder);
    asked = make<MyHashTable<MainImage>>();
    CharPartInfo::hashMyPart = make<MyHashTable<mPart>>();
    SaveImageRMS::vecSaveImage = make<mVector<idSaveImage>>();
    SaveImageRMS::vecSaveImageAndroid = make<mVector<idSaveImage>>();
}

void ObjectData::stop() {
    for (const auto& kind : kinds) *kind.cache = nullptr;
    asked = nullptr;
    CharPartInfo::hashMyPart = nullptr;
    CharPartInfo::parts = {};
    SaveImageRMS::vecSaveImage = nullptr;
    SaveImageRMS::vecSaveImageAndroid = nullptr;
}

int16_t ObjectData::wireNumber(int id, int typeImage) {
    if (typeImage == CHAR_PART && id >= 10000) return int16_t(CHAR_PART_VER2 + id - 10000);
    return int16_t(typeImage + id);
}

Ref<MainImage> ObjectData::getImageAll(int id, const Images& hash, int typeImage) {
    if (id == -1) return {};
    auto entry = hash->get(id);
    if (!entry) {
        entry = make<MainImage>();
        hash->put(id, entry);
        if (const auto img = getFromRms(id, typeImage, hash))
            fill(entry, img);
        else
            ask(entry, id, typeImage);
    }
    entry->count = seconds();
    if (!entry->img && ++entry->timeImageNull > 199) ask(entry, id, typeImage);
    return entry;
}

bool ObjectData::isKnown(int id, const Images& hash, int typeImage) {
    if (const auto& entry = hash->get(id)) return bool(entry->img);
    const auto img = getFromRms(id, typeImage, hash);
    if (!img) return false;
    const auto entry = make<MainImage>();
    fill(entry, img);
    entry->count = seconds();
    hash->put(id, entry);
    return true;
}

Ref<MainImage> ObjectData::getImageOther(int id, int type) {
    return getImageAll(id + type, HashImageOtherNew, IMAGE_OTHER_NEW);
}

void ObjectData::ask(const Ref<MainImage>& entry, int id, int typeImage) {
    entry->timeImageNull = 0;
    if (id < 0) return;
    asked->put(wireNumber(id, typeImage), entry);
    GlobalService::gI()->load_image(int16_t(id), int16_t(typeImage));
}

Ref<mImage> ObjectData::getFromRms(int id, int typeImage, const Images& hash) {
    const bool isBuiltIn = typeImage == IMAGE_EFF_CLIENT && GameMidlet::DEVICE != GameMidlet::JAVA;
    if (isBuiltIn || GameMidlet::DEVICE == GameMidlet::WP)
        if (auto img = getImageServerIOS(id, typeImage, hash)) return img;
    if (id < 0 || !setIdOK(id)) return {};
    const auto data = CRes::loadRMS("SUB_image" + std::to_string(wireNumber(id, typeImage)));
    return data ? mImage::createImage(*data, 0, 0) : nullptr;
}

Ref<mImage> ObjectData::getImageServerIOS(int id, int typeImage, const Images& hash) {
    std::string path = hash->linkImage + std::to_string(id);
    if (typeImage == SKILL && id >= 500) path = "/server/skill_small/" + std::to_string(id - 500);
    if (typeImage == BOAT)
        path = id < 500 ? "/server/boat_part/" + std::to_string(id) : "/server/boat/" + std::to_string(id - 500);
    if (typeImage == IMAGE_EFF_CLIENT) path = "/eff/g" + std::to_string(id);
    return mImage::createImage(path + ".png");
}

void ObjectData::SetImage(int number, const Bytes& data) {
    const auto img = mImage::createImage(data, 0, 0);
    if (!img) return;
    if (setIdOK(number)) SaveImageRMS::vecSaveImage->addElement(make<idSaveImage>(number, data));
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& k) { return number >= k.first; });
    if (kind != std::end(kinds)) file(*kind->cache, number - kind->base, img);
    if (const auto entry = asked->get(number)) fill(entry, img);
    asked->remove(number);
}

void ObjectData::setImageCharPart(int id, const Bytes& data) { SetImage(wireNumber(id, CHAR_PART), data); }

bool ObjectData::setIdOK(int id) {
    return GameMidlet::DEVICE != GameMidlet::JAVA && GameMidlet::DEVICE != GameMidlet::WP;
}

void ObjectData::setToRms(const Bytes& data, int number) { CRes::saveRMS("SUB_image" + std::to_string(number), data); }

bool ObjectData::isPackName(const std::string& name) {
    return !name.empty() && name.find("..") == std::string::npos &&
           name.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._-") ==
               std::string::npos;
}

bool ObjectData::saveImageToRmsAndroid(const Bytes& data, const std::string& name) {
    return isPackName(name) && guarded("store a picture", [&] { Rms::saveRMS("Main_Image_" + name, data); });
}

void ObjectData::checkDelHash(const Images& hash, int time, bool isTrue) { checkDelHash_Data(hash, time, isTrue); }

bool ObjectData::keepsUnused() { return GameMidlet::DEVICE == GameMidlet::WP; }

bool ObjectData::isOld(int64_t count, int time) { return count != -1 && seconds() - count > time; }
