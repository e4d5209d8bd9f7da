// Numbers and texts as bytes, on the wire and in records.
#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "platform/myWriter.h"
#include "tests/support/Home.h"

namespace {

// The cast keeps the low eight bits, so a list may say 0xFE or -2 for the same byte.
Bytes bytes(std::initializer_list<int> list) {
    Bytes b;
    for (const int v : list) b.push_back(int8_t(v));
    return b;
}

TEST(Bytes, NumbersAndTextsGoHighByteFirst) {
    myWriter w;
    w.writeByte(-2);
    w.writeShort(0x1234);
    w.writeInt(-2);
    // Bit 40 lies in the third byte of eight, so the result is 0, 0, 1 and five zeros. A value cut
    // to 32 bits would leave only zeros.
    w.writeLong(int64_t(1) << 40);
    w.writeBoolean(true);
    // Each of the two letters takes two bytes in UTF-8, and the length in front counts bytes: 0,
    // 4.
    w.writeUTF("Đá");
    EXPECT_EQ(w.getData(), bytes({0xFE, 0x12, 0x34, 0xFF, 0xFF, 0xFF, 0xFE, 0,    0,    1,    0,
                                  0,    0,    0,    0,    1,    0,    4,    0xC4, 0x90, 0xC3, 0xA1}));
    myReader r(w.getData());
    EXPECT_EQ(r.readByte(), -2);
    EXPECT_EQ(r.readShort(), 0x1234);
    EXPECT_EQ(r.readInt(), -2);
    EXPECT_EQ(r.readLong(), int64_t(1) << 40);
    EXPECT_TRUE(r.readBoolean());
    EXPECT_EQ(r.readUTF(), "Đá");
    EXPECT_EQ(r.available(), 0);
    EXPECT_THROW(w.writeUTF(std::string(32768, 'a')), std::length_error);
}

TEST(Bytes, TextsAreValidWhateverCame) {
    // One broken sequence becomes one question mark, whether it is cut short, overlong like C0 80
    // or half of a surrogate pair like ED A0 80.
    const std::pair<const char*, const char*> cases[] = {
        {"a\xFFz", "a?z"}, {"\x80z", "?z"}, {"Đ\xE1\xBA", "Đ?"}, {"\xC0\x80z", "?z"}, {"\xED\xA0\x80z", "?z"}};
    for (const auto& [sent, read] : cases) {
        myWriter out;
        out.writeUTF(sent);
        EXPECT_EQ(myReader(out.getData()).readUTF(), read);
    }
}

TEST(Bytes, ALatinTextTakesOneByteACharacter) {
    myWriter w;
    // Đ is U+0110 and keeps only its low byte 0x10. Here the length 2 counts characters.
    w.writeString("Đá");
    w.writeChar(u'Đ');
    EXPECT_EQ(w.getData(), bytes({0, 2, 0x10, 0xE1, 0, 0x10}));
}

TEST(Bytes, AFlagIsSetOnlyByAPositiveByte) {
    // As a signed byte 0x80 is -128, so it reads as false.
    myReader r(bytes({0x80, 0, 1}));
    EXPECT_FALSE(r.readBoolean());
    EXPECT_FALSE(r.readBoolean());
    EXPECT_TRUE(r.readBoolean());
}

TEST(Bytes, WhatWasThereIsKeptWhenABufferEndsEarly) {
    myReader number(bytes({1, 2}));
    EXPECT_THROW(number.readInt(), std::runtime_error);
    EXPECT_EQ(number.available(), -1);

    myReader list(bytes({1, 2, 3}));
    Bytes four(4);
    // With three bytes left for a buffer of four, readFully takes nothing and does not throw,
    // while read takes the three and then throws.
    list.readFully(four);
    EXPECT_EQ(list.available(), 3);
    EXPECT_THROW(list.read(four), std::runtime_error);
    EXPECT_EQ(four, bytes({1, 2, 3, 0}));
    EXPECT_EQ(list.available(), 0);
    EXPECT_EQ(list.read(), -1);

    EXPECT_THROW(myReader(bytes({0xFF, 0xFF})).readUTF(), std::runtime_error);
    EXPECT_THROW(myReader(bytes({0, 5, 'a'})).readUTF(), std::runtime_error);
    EXPECT_THROW(myReader(bytes({1})).readBytes(2'000'000'000), std::runtime_error);
}

// The text ends with an emoji of two 16-bit halves. The game reads blocks of 8192 such numbers, and the first block
// ends between the two halves.
TEST(Bytes, ATextFileIsConvertedWhole) {
    const Folder folder;
    const std::string from = folder.path + "/from", to = folder.path + "/to";
    // After 8190 letters and Đ, the emoji's first half is number 8192 and its second half opens
    // the next block.
    const std::string letters = std::string(8190, 'a') + "Đ😀";
    // The text without a mark is written low byte first, like the one after FF FE.
    for (const std::string mark : {"\xFF\xFE", "\xFE\xFF", ""}) {
        std::string text = mark;
        const auto add = [&](int letter) {
            const char bytes[] = {char(letter), char(letter >> 8)};
            text += mark == "\xFE\xFF" ? std::string{bytes[1], bytes[0]} : std::string{bytes[0], bytes[1]};
        };
        for (int i = 0; i < 8190; i++) add('a');
        for (const int letter : {0x110, 0xD83D, 0xDE00}) add(letter);
        // The unnamed stream is destroyed at the end of this statement, which closes the file
        // before the conversion reads it.
        std::ofstream(from, std::ios::binary) << text;
        myWriter::convertString({from, to});
        std::stringstream converted;
        converted << std::ifstream(to, std::ios::binary).rdbuf();
        EXPECT_EQ(converted.str(), letters);
    }
    EXPECT_THROW(myWriter::convertString({folder.path + "/none", to}), std::runtime_error);
}

}  // namespace
