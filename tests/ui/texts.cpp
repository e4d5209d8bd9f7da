// The table of texts in both languages.
#include <gtest/gtest.h>

#include <set>

#include "ui/T.h"

namespace {

// The tests compare the Vietnamese and English wordings taken from texts.inc by macros, then load
// each language into the fields of T and sample a few.
struct Line {
    const char* name;
    std::string vietnamese;
    std::string english;
};

// Read from the wordings themselves, so that a text added later is looked at too.
const std::vector<Line> lines = {
#define TEXT(name, vietnamese, english) {#name, vietnamese, english},
#define LIST(name, length)
#define LISTS(name, length)
#define AT(name, index, vietnamese, english) {#name, vietnamese, english},
#define AT2(name, list, index, vietnamese, english) {#name, vietnamese, english},
#include "ui/texts.inc"
};

// Collects each brace pair around a single byte, such as {0}. A multiset keeps repeats but not
// order, since a translation may move its placeholders.
std::multiset<std::string> placeholders(const std::string& text) {
    std::multiset<std::string> found;
    // Adding to i avoids size() - 2, which would wrap around for texts shorter than two bytes.
    for (size_t i = 0; i + 2 < text.size(); i++)
        if (text[i] == '{' && text[i + 2] == '}') found.insert(text.substr(i, 3));
    return found;
}

TEST(Texts, BothLanguagesHoldTheSame) {
    for (const auto& line : lines) {
        // A text may be empty, but then in both languages.
        EXPECT_EQ(line.vietnamese.empty(), line.english.empty()) << line.name;
        EXPECT_EQ(placeholders(line.vietnamese), placeholders(line.english)) << line.name << ": " << line.english;
    }
}

TEST(Texts, TheChosenLanguageFillsEveryField) {
    T::loadT();
    EXPECT_EQ(T::login, "Đăng nhập");
    EXPECT_EQ(T::mHelpGetItem[2][1], "Không nhặt vàng");
    EXPECT_EQ(T::mHair[0].size(), 0);
    T::loadT_E();
    EXPECT_EQ(T::close, "Close");
    EXPECT_EQ(T::mHelp.size(), 45);
}

}  // namespace
