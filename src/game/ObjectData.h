#pragma once
#include <string>

#include "platform/MyHashTable.h"
#include "platform/myReader.h"

class MainImage;
class mImage;

// The pictures that the server sends, cached by kind. Within its kind a picture has an `id`. LOAD_IMAGE and the names
// of the stored files use a `number` instead: the id plus the first number of the kind, which is listed here.
struct ObjectData {
    using Images = Ref<MyHashTable<MainImage>>;

    static constexpr int ITEMMAP = 0;
    static constexpr int MONSTER = 1000;
    static constexpr int POTION = 2000;
    static constexpr int ITEM = 3000;
    static constexpr int SKILL = 4000;
    static constexpr int SKILL_SMALL = 4500;
    static constexpr int NPC = 5000;
    static constexpr int QUEST_POTION = 6000;
    static constexpr int MATERIAL_POTION = 6500;
    static constexpr int ICON_CLAN = 7000;
    static constexpr int BOAT = 8000;
    static constexpr int ITEM_OTHER = 9000;
    static constexpr int CHAR_PART = 10000;
    static constexpr int FASHION = 20000;
    static constexpr int SKILL_COMBO = 21000;
    static constexpr int ICON_CLAN_BIG = 22000;
    static constexpr int IMAGE_OTHER_NEW = 23000;
    static constexpr int IMAGE_EFF_CLIENT = 24000;
    static constexpr int IMAGE_EFF_CLIENT_LOW = 25000;
    static constexpr int CHAR_PART_VER2 = 26000;  // body parts from id 10000 on: id 10000 has the number 26000
    // The ids at which groups of IMAGE_OTHER_NEW begin. getImageOther(2, OTHER_TILE) returns the picture with id 22.
    static constexpr int OTHER_BIG_BOSS = 0;
    static constexpr int OTHER_TILE = 20;
    static constexpr int OTHER_TILE_WATER = 70;
    static constexpr int GHOST = 999;      // the id of two unrelated pictures: one in ITEM_OTHER, one in MONSTER
    static constexpr int T_CHAR_PART = 7;  // the `type` that stands for body parts in LOAD_IMAGE_NEW

    // The most bytes of picture files that all caches hold together.
    static constexpr size_t mostInCaches = 48 << 20;

    inline static ofRun<Images> HashImageItemMap, HashImageMonster, hashImagePotion, hashImageItem, hashImageSkill,
        hashImageSkillSmall, hashImageNPC, hashImageQuestPotion, hashImageMaterialPotion, hashImageIconClan,
        hashImageIconClanBig, hashImageBoat, hashImageItemOther, HashImageCharPart, HashImageFashion, HashImageOtherNew,
        HashImageEffClient, HashImageEffClientLow;

    // Makes the caches when the game starts.
    static void start();

    // Returns the entry of picture `id`, or an empty handle for -1. The entry's `img` is empty until the picture has
    // come. Call this each time you draw the picture, as the cache drops what is not used.
    static Ref<MainImage> getImageAll(int id, const Images& hash, int typeImage);
    static Ref<MainImage> getImageOther(int id, int type);
    // Whether the picture is in the cache or on the device. Does not request it.
    static bool isAvailable(int id, const Images& hash, int typeImage);
    // Returns the picture that comes with the game, if there is one.
    static Ref<mImage> getImageServerIOS(int id, int typeImage, const Images& hash);
    // Takes a picture that the server has sent: fills its entry and stores the file.
    static void SetImage(int number, const Bytes& data);
    // The same for a body part that has come with LOAD_IMAGE_NEW.
    static void setImageCharPart(int id, const Bytes& data);

    // Whether this device stores pictures.
    static bool setIdOK(int id = 0);
    static void setToRms(const Bytes& data, int number);
    // Whether a picture of the start-up pack may be stored under the name that the server has sent with it.
    static bool isSafeFileName(const std::string& name);
    // Stores a picture of the start-up pack. Returns false when that fails.
    static bool saveImageToRmsAndroid(const Bytes& data, const std::string& name);

    // With `isTrue`, drops all pictures. Without it, drops those that have not been used for more than `time` seconds,
    // but none if keepsUnused().
    static void checkDelHash(const Images& hash, int time, bool isTrue);
    // The same for any table whose entries have a `count`: when they were last used, in seconds since 1970.
    template <class V>
    static void checkDelHash_Data(const Ref<MyHashTable<V>>& hash, int time, bool isTrue) {
        if (isTrue)
            hash->clear();
        else if (keepsUnused())
            return;
        else
            hash->removeIf([&](const Ref<V>& v) { return v && isOld(int64_t(v->count), time); });
    }

private:
    static int16_t numberInMessages(int id, int typeImage);
    static Ref<mImage> getFromRms(int id, int typeImage, const Images& hash);
    // Puts a new picture into the entry that waits for it, and stores the file on the device. Returns an empty handle
    // when the data is not a picture.
    static Ref<mImage> acceptPicture(int number, const Bytes& data);
    static void requestPicture(const Ref<MainImage>& entry, int id, int typeImage);
    // The entries whose pictures have been requested, by `number`. A kind with very many pictures also uses numbers of
    // the next kind. Only this table tells to which entry such a picture belongs.
    inline static ofRun<Made<MyHashTable<MainImage>>> requested;
    static bool keepsUnused();  // whether this device drops pictures only when the caches are full
    static bool isOld(int64_t count, int time);
};
