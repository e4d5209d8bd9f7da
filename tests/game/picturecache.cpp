// Pictures by number: when they are asked for, where they are kept, and when they go.
#include <gtest/gtest.h>
#include <SDL_image.h>

#include "game/CharPartInfo.h"
#include "game/GameMidlet.h"
#include "game/ObjectData.h"
#include "game/SaveImageRMS.h"
#include "net/GlobalService.h"
#include "platform/MainImage.h"
#include "platform/Rms.h"
#include "tests/support/Fields.h"
#include "tests/support/Home.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"

namespace {

Bytes picture(int w, int h) {
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormat(0, w, h, 32, SDL_PIXELFORMAT_ARGB8888);
    Bytes png(10000);
    SDL_RWops* const out = SDL_RWFromMem(png.data(), int(png.size()));
    IMG_SavePNG_RW(surface, out, 0);
    png.resize(size_t(SDL_RWtell(out)));
    SDL_RWclose(out);
    SDL_FreeSurface(surface);
    return png;
}

class PictureCache : public testing::Test {
protected:
    PictureCache() {
        ObjectData::start();
        GameCanvas::timeNow = 1'000'000;
    }
    ~PictureCache() override {
        ObjectData::stop();
        GameMidlet::DEVICE = GameMidlet::ANDROID;
    }
    Home home;
    // The numbers of the pictures and parts that were asked for.
    std::vector<int> asked() const {
        std::vector<int> numbers;
        for (const auto& [command, payload] : outbox.sent)
            if (command == Op::LOAD_IMAGE || command == Op::GET_DATA_PART)
                numbers.push_back(myReader(payload).readShort());
        return numbers;
    }
    Outbox outbox;
};

TEST_F(PictureCache, AreAskedForAtTheFirstMissAndEvery200Misses) {
    const auto look = [] { return ObjectData::getImageAll(5, ObjectData::HashImageMonster, ObjectData::MONSTER); };
    const auto entry = look();
    EXPECT_FALSE(entry->img);
    EXPECT_EQ(asked(), std::vector{1005});
    for (int i = 2; i < 200; i++) look();
    EXPECT_EQ(asked().size(), 1u);
    look();
    EXPECT_EQ(asked(), (std::vector{1005, 1005}));

    ObjectData::SetImage(1005, {'j', 'u', 'n', 'k'});
    auto huge = picture(4, 8);
    huge[16] = 1;  // 16 million pixels wide, says its header
    ObjectData::SetImage(1005, huge);
    EXPECT_FALSE(entry->img);
    EXPECT_EQ(SaveImageRMS::vecSaveImage->size(), 0) << "what is no picture is not kept";
    ObjectData::SetImage(1005, picture(4, 8));
    EXPECT_TRUE(look() == entry) << "whoever holds the entry sees the picture";
    EXPECT_EQ(entry->h, 8);

    // At the next start it is on the device.
    SaveImageRMS::start();
    ObjectData::start();
    outbox.sent.clear();
    EXPECT_TRUE(look()->img);
    EXPECT_TRUE(asked().empty());
    Rms::saveRMS("SUB_image1005", {'j', 'u', 'n', 'k'});
    ObjectData::start();
    look();
    EXPECT_EQ(asked(), std::vector{1005}) << "a damaged copy is asked for again";
}

TEST_F(PictureCache, ReachTheCacheThatMissesThem) {
    struct {
        int number;
        ObjectData::Images cache;
        int kind, id;
    } const rows[] = {
        {999, ObjectData::HashImageItemMap, ObjectData::ITEMMAP, 999},
        {1000, ObjectData::HashImageMonster, ObjectData::MONSTER, 0},
        {6500, ObjectData::hashImageMaterialPotion, ObjectData::MATERIAL_POTION, 0},
        {19999, ObjectData::HashImageCharPart, ObjectData::CHAR_PART, 9999},
        {26000, ObjectData::HashImageCharPart, ObjectData::CHAR_PART, 10000},
        {4010, ObjectData::hashImageSkill, ObjectData::SKILL, 10},
        // Icons of skills beyond their own numbers.
        {4600, ObjectData::hashImageSkill, ObjectData::SKILL, 600},
        {21001, ObjectData::hashImageSkill, ObjectData::SKILL, 17001},
    };
    for (const auto& row : rows) {
        outbox.sent.clear();
        const auto entry = ObjectData::getImageAll(row.id, row.cache, row.kind);
        EXPECT_EQ(asked(), std::vector{row.number});
        ObjectData::SetImage(row.number, picture(1, 1));
        EXPECT_TRUE(entry->img) << row.number;
    }
    EXPECT_FALSE(ObjectData::getImageAll(-1, ObjectData::HashImageMonster, ObjectData::MONSTER));
    ObjectData::SetImage(21000, picture(1, 1));
    EXPECT_TRUE(ObjectData::hashImageSkill->containsKey("21000"));
}

TEST_F(PictureCache, AreDroppedWhenNobodyLooksAtThem) {
    ObjectData::getImageAll(5, ObjectData::hashImageNPC, ObjectData::NPC);
    GameCanvas::timeNow += 120'000;
    ObjectData::checkDelHash(ObjectData::hashImageNPC, 120, false);
    EXPECT_EQ(ObjectData::hashImageNPC->size(), 1);
    GameCanvas::timeNow += 1000;
    GameMidlet::DEVICE = GameMidlet::WP;
    ObjectData::checkDelHash(ObjectData::hashImageNPC, 120, false);
    EXPECT_EQ(ObjectData::hashImageNPC->size(), 1);
    GameMidlet::DEVICE = GameMidlet::PC;
    ObjectData::checkDelHash(ObjectData::hashImageNPC, 120, false);
    EXPECT_EQ(ObjectData::hashImageNPC->size(), 0);
}

TEST_F(PictureCache, OfTheStartUpPackAreNamedByTheServer) {
    SaveImageRMS::lost = 0;
    const std::pair<const char*, bool> names[] = {
        {"interface_btlogin.png", true}, {"../../home", false}, {"a/b", false}, {"", false}, {"a..b", false}};
    for (const auto& [name, isGood] : names) {
        SaveImageRMS::vecSaveImageAndroid->addElement(make<idSaveImage>(name, picture(1, 1)));
        SaveImageRMS::start();
        EXPECT_EQ(bool(Rms::loadRMS(std::string("Main_Image_") + name)), isGood) << name;
    }
    EXPECT_EQ(SaveImageRMS::lost, 4);
}

TEST_F(PictureCache, BodyPartsComeTheSameWay) {
    const auto part = CharPartInfo::getPart(17);
    for (int i = 2; i < 200; i++) CharPartInfo::getPart(17);
    EXPECT_EQ(asked(), std::vector{17});
    CharPartInfo::getPart(17);
    EXPECT_EQ(asked(), (std::vector{17, 17}));

    // A head of five slots.
    myWriter out;
    out.writeShort(17);
    out.writeByte(0);
    for (int i = 0; i < 5; i++) {
        out.writeShort(100 + i);
        out.writeByte(i);
        out.writeByte(-i);
    }
    myReader cut(Bytes(out.getData().begin(), out.getData().end() - 1));
    EXPECT_ANY_THROW(CharPartInfo::readPart(cut));
    EXPECT_TRUE(part->pi.empty());
    myReader in(out.getData());
    CharPartInfo::readPart(in);
    ASSERT_EQ(part->pi.size(), 5);
    EXPECT_EQ(part->pi[4].id, 104);
    EXPECT_EQ(part->pi[4].dy, -4);

    GameCanvas::timeNow += 241'000;
    CharPartInfo::checkDelHashCharPart(CharPartInfo::hashMyPart, 240);
    EXPECT_EQ(CharPartInfo::hashMyPart->size(), 0);
}

TEST_F(PictureCache, ATableOfBodyPartsEndsAtAnUnknownType) {
    myReader in(fields("S3 B4 S7 B1 B2 S8 B3 B-4 B9 B5 S1 B0 B0 S2 B0 B0"));
    CharPartInfo::loadPart(in, in.available());
    ASSERT_EQ(CharPartInfo::parts.size(), 3);
    EXPECT_EQ(CharPartInfo::parts[0]->pi[1].id, 8);
    EXPECT_EQ(CharPartInfo::parts[0]->pi[1].dy, -4);
    EXPECT_FALSE(CharPartInfo::parts[1]);
    EXPECT_FALSE(CharPartInfo::parts[2]);
}

}  // namespace
