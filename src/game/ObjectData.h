#pragma once
#include <string>

#include "platform/MyHashTable.h"
#include "platform/myReader.h"

class MainImage;
class mImage;

// The pictures that the server sends by number, one cache a kind. On the wire and in the record store a picture's
// number is its kind's first number plus its own.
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
    static constexpr int CHAR_PART_VER2 = 26000;
    // Where the groups of IMAGE_OTHER_NEW begin.
    static constexpr int OTHER_BIG_BOSS = 0;
    static constexpr int OTHER_TILE = 20;
    static constexpr int OTHER_TILE_WATER = 70;
    static constexpr int GHOST = 999;
    // The kind byte of body parts in the newer picture replies.
    static constexpr int T_CHAR_PART = 7;

    // Bytes of picture files that the caches hold together.
    static constexpr size_t mostInCaches = 48 << 20;

    inline static ofRun<Images> HashImageItemMap, HashImageMonster, hashImagePotion, hashImageItem, hashImageSkill,
        hashImageSkillSmall, hashImageNPC, hashImageQuestPotion, hashImageMaterialPotion, hashImageIconClan,
        hashImageIconClanBig, hashImageBoat, hashImageItemOther, HashImageCharPart, HashImageFashion, HashImageOtherNew,
        HashImageEffClient, HashImageEffClientLow;

    // Makes the caches, the table of body parts and the lists of pictures to store. Part of the game's start.
    static void start();

    // The entry of picture `id`: empty only for -1, but its `img` is until the picture has come. Ask again each frame.
    static Ref<MainImage> getImageAll(int id, const Images& hash, int typeImage);
    static Ref<MainImage> getImageOther(int id, int type);
    // Is the picture here or on the device? Asks nobody.
    static bool isKnown(int id, const Images& hash, int typeImage);
    // The picture that comes with the game, if there is one.
    static Ref<mImage> getImageServerIOS(int id, int typeImage, const Images& hash);
    // A picture arrived, under its number on the wire: fills its entry and keeps it on the device.
    static void SetImage(int number, const Bytes& data);
    // The same for a body part of the newer replies, whose number is the cache's.
    static void setImageCharPart(int id, const Bytes& data);

    // Does this device keep pictures?
    static bool setIdOK(int id = 0);
    static void setToRms(const Bytes& data, int number);
    // Names of the start-up pack come from the network and go into a file's name.
    static bool isPackName(const std::string& name);
    // Stores a picture of the start-up pack; false when that failed.
    static bool saveImageToRmsAndroid(const Bytes& data, const std::string& name);

    // Drops the pictures that nobody has asked for during more than `time` seconds, or with `isTrue` all.
    static void checkDelHash(const Images& hash, int time, bool isTrue);
    // The same for the data of effects, or whatever has its last use in `count`.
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
    // The number on the wire of a picture of one kind.
    static int16_t wireNumber(int id, int typeImage);
    static Ref<mImage> getFromRms(int id, int typeImage, const Images& hash);
    // A picture that has arrived goes to whoever asked for it, and to the device. Empty when it is refused.
    static Ref<mImage> take(int number, const Bytes& data);
    static void ask(const Ref<MainImage>& entry, int id, int typeImage);
    // The entries whose pictures were asked for, by number on the wire. Some icons count on past their own kind's last
    // number, and their pictures come back as those of another kind.
    inline static ofRun<Made<MyHashTable<MainImage>>> asked;
    static bool keepsUnused();
    static bool isOld(int64_t count, int time);
};
