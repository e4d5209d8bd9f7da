/*
 * Finds pictures for painters and keeps them in caches by kind, backed by files on the device and
 * by requests to the server. getImageAll returns an entry at once; if its picture is not at hand,
 * the entry waits in `requested` until the answer reaches SetImage or setImageCharPart. Both go
 * through acceptPicture, which fills the entry and queues the file in SaveImageRMS. The queue
 * later writes it with setToRms, under the name that getFromRms reads. start() must run first, as
 * it makes the caches.
 */
#include "game/ObjectData.h"

#include <algorithm>
#include <set>

#include "game/GameMidlet.h"
#include "game/SaveImageRMS.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"

namespace {

struct Kind {
    // The kind's first number in messages, and what is subtracted from a number to get the key in the cache.
    int first;
    // Differs from `first` only for the two kinds without a folder: number 26005 has the key 26005
    // - 16000 = 10005 among the body parts, and 21005 stays 21005 among the skills.
    int base;
    // Points to the static handle, because the table itself exists only after start().
    ObjectData::Images* cache;
    const char* folder;
};

// Sorted by `first`, the highest first. Two kinds may share a cache; then only one of them names the cache's folder.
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

// Puts a picture into an entry, which painters may already hold.
void fill(const Ref<MainImage>& entry, const Ref<mImage>& img) {
    entry->img = img;
    entry->frame = -1;
    entry->set_W_H();
}

// Fills an existing entry in place. If it were replaced, painters would go on holding the old one
// without the picture.
void putIntoCache(const ObjectData::Images& cache, int key, const Ref<mImage>& img) {
    if (const auto& entry = cache->get(key))
        fill(entry, img);
    else
        cache->put(key, make<MainImage>(img));
}

std::string recordOf(int number) { return "SUB_image" + std::to_string(number); }

// Bytes of the picture files that have come into the caches since these were last checked for room.
size_t& bytesSinceLastCheck = spans::kept<size_t>(spans::Run);

// Called before a picture goes into a cache. When the caches are full, drops the pictures that have not been used
// for the longest time.
void makeRoomFor(const Ref<mImage>& img) {
    // 48 MiB / 8 = 6 MiB. Each check walks and sorts the entries of all caches, so it is not done
    // for every picture.
    constexpr size_t bytesBetweenChecks = ObjectData::mostInCaches / 8;
    bytesSinceLastCheck += img->fileSize();
    if (bytesSinceLastCheck < bytesBetweenChecks) return;
    bytesSinceLastCheck = 0;
    std::vector<MainImage*> entries;
    // Skipping kinds without a folder keeps the entries of a shared cache from being counted
    // twice. Entries that wait for a picture are left out, so they are not dropped.
    for (const auto& kind : kinds)
        if (kind.folder)
            for (const auto& [key, entry] : **kind.cache)
                if (entry && entry->img) entries.push_back(entry.pointer());
    std::ranges::sort(entries, std::greater(), &MainImage::count);
    size_t sum = img->fileSize() + bytesBetweenChecks;  // leaves room for what comes until the next check
    std::set<const MainImage*> unused;
    // With a new picture of 1 MiB the sum starts at 7 MiB, so up to 41 MiB of the pictures used
    // last stay. The sum only grows, so nearly everything after the limit goes too.
    for (MainImage* entry : entries) {
        sum += entry->img->fileSize();
        if (sum <= ObjectData::mostInCaches) continue;
        // There is no room left for this picture, even if it is in use.
        const bool isInUse = entry->count >= seconds() - 1;
        // An entry used in this second or the last stays in its cache, as a painter may hold it
        // and would miss the picture when it comes again.
        if (isInUse)
            entry->img = nullptr;  // for an empty entry, getImageAll asks for the picture again after a while
        else
            unused.insert(entry);
    }
    for (const auto& kind : kinds)
        (*kind.cache)->removeIf([&](const Ref<MainImage>& entry) { return unused.contains(entry.pointer()); });
}

}  // namespace

void ObjectData::start() {
    for (const auto& kind : kinds)
        if (kind.folder) *kind.cache = make<MyHashTable<MainImage>>(kind.folder);
}

// Monster 12 has the number 1012. Body part 10005 becomes 26005, because 10000 + 10005 would lie
// among the numbers of FASHION. The result must fit into 16 bits, so body part ids end at 16767.
int16_t ObjectData::numberInMessages(int id, int typeImage) {
    if (typeImage == CHAR_PART && id >= 10000) return int16_t(CHAR_PART_VER2 + id - 10000);
    return int16_t(typeImage + id);
}

Ref<MainImage> ObjectData::getImageAll(int id, const Images& hash, int typeImage) {
    if (id == -1) return {};
    auto entry = hash->get(id);
    if (!entry) {
        entry = make<MainImage>();
        // The entry is cached while still empty, so the next calls find it and do not send a
        // request each time.
        hash->put(id, entry);
        if (const auto img = getFromRms(id, typeImage, hash))
            fill(entry, img);
        else
            requestPicture(entry, id, typeImage);
    }
    entry->count = seconds();
    // Counts calls, not time: the 200th call after a request that still finds no picture sends a
    // new one.
    if (!entry->img && ++entry->timeImageNull > 199) requestPicture(entry, id, typeImage);
    return entry;
}

bool ObjectData::isAvailable(int id, const Images& hash, int typeImage) {
    // An entry that waits for its picture gives false without a look at the device.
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

void ObjectData::requestPicture(const Ref<MainImage>& entry, int id, int typeImage) {
    entry->timeImageNull = 0;
    if (id < 0) return;
    // Noted under the number, because the answer brings only that and not the id and kind.
    requested->put(numberInMessages(id, typeImage), entry);
    GlobalService::gI()->load_image(int16_t(id), int16_t(typeImage));
}

Ref<mImage> ObjectData::getFromRms(int id, int typeImage, const Images& hash) {
    const bool isBuiltIn = typeImage == IMAGE_EFF_CLIENT && GameMidlet::DEVICE != GameMidlet::JAVA;
    // Pictures that come with the game go before stored files: effects on all devices but JAVA,
    // and every kind on WP.
    if (isBuiltIn || GameMidlet::DEVICE == GameMidlet::WP)
        if (auto img = getImageServerIOS(id, typeImage, hash)) return img;
    if (id < 0 || !setIdOK(id)) return {};
    const auto record = recordOf(numberInMessages(id, typeImage));
    const auto data = CRes::loadRMS(record);
    if (!data) return {};
    const auto img = mImage::createImage(*data, 0, 0);
    // A record that is no picture is deleted, so that getImageAll requests it instead of failing
    // on it at each start.
    if (img)
        makeRoomFor(img);
    else
        Rms::deleteRecord(record);
    return img;
}

Ref<mImage> ObjectData::getImageServerIOS(int id, int typeImage, const Images& hash) {
    std::string path = hash->linkImage + std::to_string(id);
    // Skill 520 has the number 4520, the same as id 20 of SKILL_SMALL, and so uses that file.
    if (typeImage == SKILL && id >= 500) path = "/server/skill_small/" + std::to_string(id - 500);
    if (typeImage == BOAT)
        path = id < 500 ? "/server/boat_part/" + std::to_string(id) : "/server/boat/" + std::to_string(id - 500);
    if (typeImage == IMAGE_EFF_CLIENT) path = "/eff/g" + std::to_string(id);
    return mImage::createImage(path + ".png");
}

Ref<mImage> ObjectData::acceptPicture(int number, const Bytes& data) {
    const auto img = mImage::createImage(data, 0, 0);
    // Bad data leaves the entry in `requested`, where a later answer can still fill it.
    if (!img) return {};
    makeRoomFor(img);
    if (setIdOK(number)) SaveImageRMS::add(number, data);
    // Skill 600 is requested as 4600, which SetImage takes for id 100 of SKILL_SMALL. This line
    // fills the entry among the skills.
    if (const auto entry = requested->get(number)) fill(entry, img);
    requested->remove(number);
    return img;
}

void ObjectData::SetImage(int number, const Bytes& data) {
    // The first match is the right kind because the table is sorted: 4750 meets SKILL_SMALL before
    // SKILL and gets the key 250. A negative number matches no kind.
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& k) { return number >= k.first; });
    const auto img = acceptPicture(number, data);
    if (img && kind != std::end(kinds)) putIntoCache(*kind->cache, number - kind->base, img);
}

void ObjectData::setImageCharPart(int id, const Bytes& data) {
    // A negative id would give a number of another kind, such as 9995 for -5.
    if (id < 0) return;
    if (const auto img = acceptPicture(numberInMessages(id, CHAR_PART), data)) putIntoCache(HashImageCharPart, id, img);
}

bool ObjectData::setIdOK(int id) {
    return GameMidlet::DEVICE != GameMidlet::JAVA && GameMidlet::DEVICE != GameMidlet::WP;
}

void ObjectData::setToRms(const Bytes& data, int number) { Rms::saveDownload(recordOf(number), data); }

// Single dots may occur, but not two in a row, and no slash: "a.b_1.png" passes, "a..b" and "a/b"
// do not.
bool ObjectData::isSafeFileName(const std::string& name) {
    constexpr size_t longest = 180;
    return !name.empty() && name.size() <= longest && name.find("..") == std::string::npos &&
           name.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._-") ==
               std::string::npos;
}

bool ObjectData::saveImageToRmsAndroid(const Bytes& data, const std::string& name) {
    return isSafeFileName(name) && Rms::saveDownload("Main_Image_" + name, data);
}

// Defined here because the template reads MainImage::count, and the header only declares
// MainImage.
void ObjectData::checkDelHash(const Images& hash, int time, bool isTrue) { checkDelHash_Data(hash, time, isTrue); }

bool ObjectData::keepsUnused() { return GameMidlet::DEVICE == GameMidlet::WP; }

// A count of -1 never gets old. With a last use at 1000 and a `time` of 60, an entry is old from
// 1061 on.
bool ObjectData::isOld(int64_t count, int time) { return count != -1 && seconds() - count > time; }
