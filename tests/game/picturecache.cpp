// Pictures by number: when they are asked for, where they are kept, and when they go.
#include <gtest/gtest.h>

#include "game/CharPartInfo.h"
#include "game/GameMidlet.h"
#include "game/ObjectData.h"
#include "game/SaveImageRMS.h"
#include "net/GlobalService.h"
#include "platform/MainImage.h"
#include "platform/Rms.h"
#include "tests/support/Fields.h"
#include "tests/support/Home.h"
#include "tests/support/Pictures.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"

namespace {

// The first array is taken by value, so the one the caller holds stays as it was and calls can be
// nested.
Bytes joined(Bytes a, const Bytes& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
}

// Files that a server may send as pictures.
std::vector<std::pair<std::string, Bytes>> badPictures() {
    // A PNG begins with 8 bytes of signature, and its first chunk takes 4 for the length, 4 for
    // the type, 13 for the data and 4 for the checksum. The second chunk therefore begins at 8 +
    // 25 = 33.
    constexpr int signature = 8, head = signature + 25;
    // The end is clamped, so SIZE_MAX means up to the end of the file. The start is not, and must
    // lie within the file.
    const auto part = [](const Bytes& all, size_t from, size_t to) {
        return Bytes(all.begin() + ptrdiff_t(from), all.begin() + ptrdiff_t(std::min(to, all.size())));
    };
    // 4097 x 4096 is 16,781,312 pixels, one column of 4096 more than 2^24.
    const Bytes good = blackPng(8, 8, 5), huge = blackPng(4097, 4096);
    // The data of a picture with 8000 pixels a side, which unpack to a thousand times their length, behind the head of
    // a small picture.
    const Bytes bomb = [&] {
        // One grey byte per pixel makes 64,000,000 bytes of zeros, which shrink to very little.
        png_image image{nullptr, PNG_IMAGE_VERSION, 8000, 8000, PNG_FORMAT_GRAY, 0, 0, 0, {}};
        const Bytes pixels(PNG_IMAGE_SIZE(image));
        Bytes file(1 << 20);
        // The length goes both ways: before the call it is the room in the buffer, afterwards it
        // is the number of bytes written, which bounds the copy below.
        size_t size = file.size();
        image.flags = PNG_IMAGE_FLAG_FAST;
        png_image_write_to_memory(&image, file.data(), &size, 0, pixels.data(), 0, nullptr);
        // The head says 8 x 8, while the data behind byte 33 holds the rows of 8000 x 8000.
        // Whoever makes room by the head must not unpack further than that.
        return joined(part(good, 0, head), part(file, head, size));
    }();
    Bytes changed = good;
    // One bit flips twenty bytes before the end. The length and the head stay as they were, so the
    // size alone does not give this file away.
    changed[changed.size() - 20] ^= 1;
    std::vector<std::pair<std::string, Bytes>> all{
        {"no picture", {'j', 'u', 'n', 'k'}},
        {"a changed bit", changed},
        {"too wide", blackPng(16385, 1)},
        {"too many pixels", huge},
        {"the same behind a small lie",
         joined(joined(part(huge, 0, signature), fields("I8 H61624364 I1 I1 I0")), part(huge, signature, SIZE_MAX))},
        {"fewer rows than it says", joined(part(blackPng(8, 9), 0, head), part(good, head, SIZE_MAX))},
        {"far more rows than it says", bomb},
        {"a chunk longer than the file", joined(part(good, 0, head), fields("I2000000000 H74455874"))},
    };
    // The cuts run from the empty file to the one that lacks just its last byte.
    for (size_t size = 0; size < good.size(); size++)
        all.emplace_back("cut to " + std::to_string(size), part(good, 0, size));
    return all;
}

class PictureCache : public testing::Test {
protected:
    // The members are built before this body runs, so the home and the outbox are in place when
    // the game state is set up.
    PictureCache() { startAnew(); }
    ~PictureCache() override {
        spans::end(spans::Run);
        // The device is static and one test changes it, so it is put back for the next.
        GameMidlet::DEVICE = GameMidlet::ANDROID;
    }
    // Drops what is in memory, as a new start of the game would. The outbox is not touched, so
    // tests that start anew halfway clear it themselves.
    static void startAnew() {
        spans::end(spans::Run);
        spans::begin();
        ObjectData::start();
        // The clock begins at a fixed time in milliseconds and tests move it by hand.
        GameCanvas::timeNow = 1'000'000;
    }
    Home home;
    // Returns the numbers of the pictures and body parts that were asked for.
    std::vector<int> asked() const {
        std::vector<int> numbers;
        // Requests stay in the outbox until a test clears it, so repeated ones show up as repeated
        // numbers, in the order of sending.
        for (const auto& [command, payload] : outbox.sent)
            if (command == Op::LOAD_IMAGE || command == Op::GET_DATA_PART)
                numbers.push_back(myReader(payload).readShort());
        return numbers;
    }
    Outbox outbox;
};

TEST_F(PictureCache, PicturesAreAskedForAtTheFirstMissAndEvery200Misses) {
    const auto look = [] { return ObjectData::getImageAll(5, ObjectData::HashImageMonster, ObjectData::MONSTER); };
    // A miss still returns an entry, without a picture. The answer is later put into this same
    // entry.
    const auto entry = look();
    EXPECT_FALSE(entry->img);
    EXPECT_EQ(asked(), std::vector{1005});
    // The first look and these 198 make 199 misses, so the look after the loop is the 200th.
    for (int i = 2; i < 200; i++) look();
    EXPECT_EQ(asked().size(), 1u);
    look();
    EXPECT_EQ(asked(), (std::vector{1005, 1005}));

    // Looking takes the number within the kind, 5, but the answer carries the number on the wire,
    // 1000 + 5.
    ObjectData::SetImage(1005, blackPng(4, 8));
    EXPECT_TRUE(look() == entry) << "whoever holds the entry sees the picture";
    EXPECT_EQ(entry->h, 8);

    // At the next start the picture is on the device.
    SaveImageRMS::start();
    startAnew();
    outbox.sent.clear();
    EXPECT_TRUE(look()->img);
    EXPECT_TRUE(asked().empty());
}

TEST_F(PictureCache, BadPicturesAreNeitherShownNorKeptAndAreAskedForAgain) {
    const auto look = [] { return ObjectData::getImageAll(5, ObjectData::HashImageMonster, ObjectData::MONSTER)->img; };
    for (const auto& [name, file] : badPictures()) {
        SCOPED_TRACE(name);
        startAnew();
        outbox.sent.clear();
        // The file is laid directly into the storage first, to test reading from the device.
        // Further down the same file comes from the server.
        Rms::saveRMS("SUB_image1005", file);
        EXPECT_FALSE(look());
        EXPECT_EQ(asked(), std::vector{1005});
        ObjectData::SetImage(1005, file);
        // This works off the queue of pictures to be stored. A bad one that had slipped into it
        // would now be on the device.
        SaveImageRMS::start();
        EXPECT_FALSE(look());

        // The third way in is the start-up pack, which has names instead of numbers.
        Rms::saveRMS("Main_Image_none.png", file);
        Rms::saveRMS("Main_Load_Image_Android_OK", {1});
        EXPECT_FALSE(mImage::createImage("/none.png"));
        // The list has to be empty, so the mark that was set with the bad file must go as well.
        EXPECT_EQ(engine::Files::list(), std::vector<std::string>{});
    }
}

TEST_F(PictureCache, PicturesThatNobodyDrawsMakeWayForThoseThatAreDrawn) {
    const auto look = [] { return ObjectData::getImageAll(5, ObjectData::HashImageMonster, ObjectData::MONSTER)->img; };
    const Bytes megabyte = blackPng(1, 1, 1 << 20);
    ObjectData::SetImage(1005, megabyte);
    ASSERT_TRUE(look());
    // Eighty pictures of a megabyte arrive without anyone looking at them, while the monster's was
    // looked at before.
    for (int id = 17000; id < 17080; id++) ObjectData::setImageCharPart(id, megabyte);
    EXPECT_TRUE(look());
    EXPECT_TRUE(ObjectData::HashImageCharPart->containsKey(17079));
    EXPECT_LE(ObjectData::HashImageCharPart->size() * megabyte.size(), ObjectData::mostInCaches);
    EXPECT_LE(SaveImageRMS::vecSaveImage->size(), 16);

    // The clock has not moved, so it is not age that empties the cache here.
    ObjectData::checkDelHash(ObjectData::HashImageCharPart, 120, false);
    EXPECT_EQ(ObjectData::HashImageCharPart->size(), 0) << "nobody has drawn them";
    EXPECT_TRUE(ObjectData::getImageAll(17000, ObjectData::HashImageCharPart, ObjectData::CHAR_PART)->img);
    EXPECT_EQ(asked(), std::vector<int>{}) << "it is on the device";
}

TEST_F(PictureCache, PicturesReachTheCacheThatMissesThem) {
    struct {
        // The number on the wire follows from kind and id. Body parts up to 9999 add 10000, so
        // 9999 becomes 19999, but 10000 becomes 26000, which is 16000 more.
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
        // Icons of skills whose numbers lie outside the range of the skills.
        {4600, ObjectData::hashImageSkill, ObjectData::SKILL, 600},
        {21001, ObjectData::hashImageSkill, ObjectData::SKILL, 17001},
    };
    for (const auto& row : rows) {
        outbox.sent.clear();
        // The miss has to come first: it leaves the entry by which the answer, a bare number,
        // finds its cache.
        const auto entry = ObjectData::getImageAll(row.id, row.cache, row.kind);
        EXPECT_EQ(asked(), std::vector{row.number});
        ObjectData::SetImage(row.number, blackPng(1, 1));
        EXPECT_TRUE(entry->img) << row.number;
    }
    // A negative id gives no entry at all, unlike a miss, which gives an empty one.
    EXPECT_FALSE(ObjectData::getImageAll(-1, ObjectData::HashImageMonster, ObjectData::MONSTER));
    // Nobody has missed this one, so it is kept under its whole number and not under 17000.
    ObjectData::SetImage(21000, blackPng(1, 1));
    EXPECT_TRUE(ObjectData::hashImageSkill->containsKey("21000"));
}

TEST_F(PictureCache, PicturesAreDroppedWhenNobodyLooksAtThem) {
    ObjectData::getImageAll(5, ObjectData::hashImageNPC, ObjectData::NPC);
    // Exactly 120 seconds is not yet too old; the entry goes after 121, and then on PC but not on
    // WP.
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

TEST_F(PictureCache, APictureOfTheStartUpPackIsStoredOnlyUnderAPlainFileName) {
    SaveImageRMS::failures = 0;
    const std::pair<const char*, bool> names[] = {
        {"interface_btlogin.png", true}, {"../../home", false}, {"a/b", false}, {"", false}, {"a..b", false}};
    for (const auto& [name, isGood] : names) {
        SaveImageRMS::vecSaveImageAndroid->addElement(make<idSaveImage>(name, blackPng(1, 1)));
        SaveImageRMS::start();
        EXPECT_EQ(bool(Rms::loadRMS(std::string("Main_Image_") + name)), isGood) << name;
    }
    // Four of the five names are refused, and each counts once, although the queue is worked off
    // five times.
    EXPECT_EQ(SaveImageRMS::failures, 4);
}

TEST_F(PictureCache, BodyPartsComeTheSameWay) {
    const auto part = CharPartInfo::getPart(17);
    for (int i = 2; i < 200; i++) CharPartInfo::getPart(17);
    EXPECT_EQ(asked(), std::vector{17});
    CharPartInfo::getPart(17);
    EXPECT_EQ(asked(), (std::vector{17, 17}));

    // Part 17 is a head, which has five slots.
    myWriter out;
    out.writeShort(17);
    out.writeByte(0);
    for (int i = 0; i < 5; i++) {
        out.writeShort(100 + i);
        out.writeByte(i);
        out.writeByte(-i);
    }
    // One byte is missing at the end. Nothing of the part may be taken over then, not even the
    // four slots that were whole.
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
    // A dropped part begins as a new miss, so it is asked for at once and not after another 200
    // looks.
    EXPECT_TRUE(CharPartInfo::getPart(17)->pi.empty());
    EXPECT_EQ(asked(), (std::vector{17, 17, 17})) << "the server may have corrected it";
}

TEST_F(PictureCache, ATableOfBodyPartsEndsAtAnUnknownType) {
    // Three parts are announced. Type 4 has two slots, (7, 1, 2) and (8, 3, -4). Type 9 is
    // unknown, so the length of its slots is too, and what follows cannot be found; its place and
    // the third stay empty.
    myReader in(fields("S3 B4 S7 B1 B2 S8 B3 B-4 B9 B5 S1 B0 B0 S2 B0 B0"));
    CharPartInfo::loadPart(in, in.available());
    ASSERT_EQ(CharPartInfo::parts.size(), 3);
    EXPECT_EQ(CharPartInfo::parts[0]->pi[1].id, 8);
    EXPECT_EQ(CharPartInfo::parts[0]->pi[1].dy, -4);
    EXPECT_FALSE(CharPartInfo::parts[1]);
    EXPECT_FALSE(CharPartInfo::parts[2]);
}

}  // namespace
