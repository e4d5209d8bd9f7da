#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/handles.h"
#include "platform/mGraphics.h"

namespace engine {
class Font;
}

// A named font: type face, size, colour, and for some an outline. Measures texts and breaks them into lines.
class mFont : public Object {
public:
    enum { LEFT = 0, RIGHT = 1, CENTER = 2 };
    // Numbers of colour schemes. Nothing uses them.
    enum {
        RED = 0,
        YELLOW = 1,
        GREEN = 2,
        FATAL = 3,
        MISS = 4,
        ORANGE = 5,
        ADDMONEY = 6,
        MISS_ME = 7,
        FATAL_ME = 8,
        GREY = 8,
        HP = 9,
        MP = 10
    };

    // Characters that are shown as little pictures in texts.
    static constexpr char32_t xu = U'`';                     // coins
    static constexpr char32_t luong = U'~';                  // rubies
    static constexpr char32_t huyChuong = U'¢';              // medals
    static constexpr char32_t nguyenLieu[2] = {U'¤', U'¥'};  // two materials
    inline static const std::string xuStr = "`", luongStr = "~", huyChuongStr = "¢";
    inline static const std::string nguyenLieuStr[2] = {"¤", "¥"};

    // Colours as 0xRRGGBB, by colour index.
    static constexpr int colorPhong[9] = {0xFFFFFF, 0x66DF31, 0xB482FF, 0xFE9D2A, 0x729DFF,
                                          0xFCFE3B, 0xFF0000, 0x131313, 0xB67531};

    inline static ofProgram<Ref<mFont>> gI;  // a white font that the game does not use
    inline static ofProgram<Ref<mFont>> sans_7b_red, sans_7b_blue, sans_7b_white, sans_7b_yellow, sans_7b_black,
        sans_7b_green, sans_7b_violet, sans_7b_orange, sans_7b_brown;
    inline static ofProgram<Ref<mFont>> sans_7_yellow, sans_7_red, sans_7_blue, sans_7_green, sans_7_white,
        sans_7_black, sans_7_violet, sans_7_orange, sans_7_brown;
    inline static ofProgram<Ref<mFont>> number_yellow, number_red, number_green, number_orange;
    inline static ofProgram<Ref<mFont>> bigNumber_red, bigNumber_yellow, bigNumber_green, bigNumber_While,
        bigNumber_blue, bigNumber_orange;
    inline static ofProgram<Ref<mFont>> fontBigBorder, font_f12_White, sans_7_white_Border, sans_7b_yellow_Border;
    inline static ofProgram<Ref<mFont>> nameFontRed, nameFontYellow, nameFontGreen;

    // Makes all these fonts for the current zoom level.
    static void loadmFont();

    void create(int8_t id, int8_t colorP);

    void drawString(mGraphics& g, std::string_view st, int x, int y, int align);
    // Draws a text, in the colour with the index `idFont` if that is above 0. Fonts with an outline keep their colour.
    void setTypePaint(mGraphics& g, std::string_view st, int x, int y, int align, int8_t idFont);

    // Return sizes in logical pixels. On other threads than the main one these are estimates.
    int getWidth(std::string_view s) { return getWidthExactOf(s); }
    int getWidthExactOf(std::string_view s);
    int getHeight();

    // Breaks a text into lines no wider than `lineWidth` logical pixels, at spaces where there are any. A line also
    // ends at each '\n' and '\b'.
    std::vector<std::string> splitFontArray(std::string_view src, int lineWidth);
    std::vector<std::string> splitFontVector(std::string_view src, int lineWidth) {
        return splitFontArray(src, lineWidth);
    }
    static std::vector<std::string> split(std::string_view text, std::string_view separator);

    int8_t id = 0;       // the font's number, which decides its type face
    int8_t idPhong = 0;  // the index of its colour
    int sizef = 0;       // the size of its letters in logical pixels
    int yAdd = 0;        // texts are drawn this many logical pixels higher than the given y
    int height = 0;      // the height of a line in device pixels; 0 until getHeight() has measured it
    int wO = 0;          // the width of an "o", by which other threads estimate the width of a text
    Color color1;        // the colour of its letters

private:
    std::shared_ptr<engine::Font> myFont;
    // Thicker letters, drawn under the others as their outline. Only the fonts from bigNumber_red to
    // sans_7b_yellow_Border have them.
    std::shared_ptr<engine::Font> outline;
};
