#include <SDL_image.h>
#include <SDL_ttf.h>
#include <utf8.h>

#include <algorithm>
#include <array>
#include <map>
#include <tuple>

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Video.h"

namespace engine {

namespace {

// The system's type face, for when no file is named or the named one cannot be opened.
constexpr const char* systemFace = "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf";
constexpr int pageSize = 512;  // the usual width and height of a picture that holds letters

struct Letter {
    bool known = false;
    bool coloured = false;
    // The picture that holds the letter, the letter's place in it, and how far from the pen and from the line's top the
    // letter is drawn.
    std::shared_ptr<Texture> page;
    Box area;
    int left = 0, top = 0;
    int advance = 0;
};

// Returns the next character and moves `at` past it. A byte that begins no character gives a question mark.
char32_t next(const char*& at, const char* end) {
    const auto lead = uint8_t(*at);
    if (lead < 0x80) {
        at++;
        return lead;
    }
    constexpr ptrdiff_t mostBytes = 4;
    if (utf8::find_invalid(at, at + std::min(mostBytes, end - at)) != at) return utf8::unchecked::next(at);
    at++;
    return U'?';
}

// Makes letters thicker: each pixel becomes the most opaque one within `pixelsAround` in its row or its column. For
// rows `step` is 1 and `position` returns x; for columns `step` is `w` and `position` returns y.
std::vector<Argb> thicken(const std::vector<Argb>& from, int w, int h, int pixelsAround, int step,
                          int position(int, int)) {
    std::vector<Argb> to(from.size());
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            const int at = y * w + x, place = position(x, y), length = step == 1 ? w : h;
            Argb strongest = 0;
            for (int i = std::max(-pixelsAround, -place); i <= std::min(pixelsAround, length - 1 - place); i++)
                strongest = std::max(strongest, from[size_t(at + i * step)]);
            to[size_t(at)] = strongest;
        }
    return to;
}

}  // namespace

struct Font::Face {
    TTF_Font* font = nullptr;
    int size = 0, pixelsWider = 0;
    // The letters by character code: its upper bits are the index of a list, its lower eight the index in that list.
    std::array<std::unique_ptr<std::array<Letter, 256>>, 0x1100> letters;
    // The sign that is drawn for any letter that the type face lacks.
    Letter replacement;
    // The picture that new letters are added to, row by row, and the place of the next letter.
    std::shared_ptr<Texture> page;
    int rowX = 0, rowY = 0, rowHeight = 0;

    const Letter& letter(char32_t c) {
        auto& block = letters[c >> 8];
        const bool isKnown = block && (*block)[c & 0xFF].known;
        if (!isKnown && c >= 0x100 && !(font && TTF_GlyphIsProvided32(font, c))) {
            if (!replacement.known) rasterise(c, replacement);
            return replacement;
        }
        if (!block) block = std::make_unique<std::array<Letter, 256>>();
        Letter& found = (*block)[c & 0xFF];
        if (!found.known) rasterise(c, found);
        return found;
    }

    // Returns the picture that is drawn in place of a character such as the backtick, which stands for coins. Most
    // characters have none.
    SDL_Surface* pictureOf(char32_t c) const {
        if (c >= 0x100 || (c < 0x80 && std::isalnum(int(c))) || c == ' ') return nullptr;
        const std::string file = Resources::find("res/x4/FontSys/" + std::to_string(c));
        SDL_Surface* const picture = file.empty() ? nullptr : IMG_Load(file.c_str());
        if (!picture) return nullptr;
        SDL_Surface* const converted = SDL_ConvertSurfaceFormat(picture, SDL_PIXELFORMAT_ARGB8888, 0);
        SDL_FreeSurface(picture);
        const int side = size + size / 5;
        SDL_Surface* const fitting =
            converted ? SDL_CreateRGBSurfaceWithFormat(0, side, side, 32, SDL_PIXELFORMAT_ARGB8888) : nullptr;
        if (fitting) shrink(*converted, *fitting);
        SDL_FreeSurface(converted);
        return fitting;
    }

    // Copies a picture into a smaller one. Each new pixel is the mean of the old ones that it covers.
    static void shrink(const SDL_Surface& from, SDL_Surface& to) {
        for (int y = 0; y < to.h; y++)
            for (int x = 0; x < to.w; x++) {
                unsigned sum[4] = {}, count = 0;
                for (int v = y * from.h / to.h; v < std::max((y + 1) * from.h / to.h, y * from.h / to.h + 1); v++)
                    for (int u = x * from.w / to.w; u < std::max((x + 1) * from.w / to.w, x * from.w / to.w + 1); u++) {
                        const uint8_t* const p = static_cast<const uint8_t*>(from.pixels) + v * from.pitch + u * 4;
                        for (int i = 0; i < 3; i++) sum[i] += unsigned(p[i]) * p[3];
                        sum[3] += p[3];
                        count++;
                    }
                uint8_t* const p = static_cast<uint8_t*>(to.pixels) + y * to.pitch + x * 4;
                for (int i = 0; i < 3; i++) p[i] = uint8_t(sum[3] ? sum[i] / sum[3] : 0);
                p[3] = uint8_t(sum[3] / count);
            }
    }

    void rasterise(char32_t c, Letter& letter) {
        letter.known = true;
        letter.advance = size / 2;
        if (!font) return;
        if (SDL_Surface* const picture = pictureOf(c)) {
            letter.advance = picture->w;
            // The picture's middle is as high as that of a capital letter.
            draw(letter, *picture, 0, TTF_FontAscent(font) - (size * 7 / 10 + picture->h) / 2);
            SDL_FreeSurface(picture);
            return;
        }
        int minX = 0, maxX = 0, minY = 0, maxY = 0;
        if (TTF_GlyphMetrics32(font, c, &minX, &maxX, &minY, &maxY, &letter.advance) != 0) return;
        SDL_Surface* drawn = TTF_RenderGlyph32_Blended(font, c, SDL_Color{255, 255, 255, 255});
        if (!drawn) return;
        draw(letter, *drawn, std::min(minX, 0), -std::max(maxY - TTF_FontAscent(font), 0));
        SDL_FreeSurface(drawn);
    }

    // Copies a drawn letter to the page. `drawn` lies `left` pixels from the pen and `top` pixels from the line's top.
    void draw(Letter& letter, const SDL_Surface& drawn, int left, int top) {
        // The smallest box that holds all visible pixels reaches from `ink.x` and `ink.y` to `right` and `bottom`.
        Box ink{drawn.w, drawn.h, 0, 0};
        int right = 0, bottom = 0;
        const auto pixel = [&](int x, int y) {
            return reinterpret_cast<const Argb*>(static_cast<const uint8_t*>(drawn.pixels) + y * drawn.pitch)[x];
        };
        for (int y = 0; y < drawn.h; y++)
            for (int x = 0; x < drawn.w; x++) {
                if (pixel(x, y) >> 24 == 0) continue;
                letter.coloured |= (pixel(x, y) & 0xFFFFFF) != 0xFFFFFF;
                ink.x = std::min(ink.x, x);
                ink.y = std::min(ink.y, y);
                right = std::max(right, x + 1);
                bottom = std::max(bottom, y + 1);
            }
        if (right > 0) {
            const int w = right - ink.x + 2 * pixelsWider, h = bottom - ink.y + 2 * pixelsWider;
            std::vector<Argb> pixels(size_t(w) * size_t(h));
            for (int y = ink.y; y < bottom; y++)
                for (int x = ink.x; x < right; x++)
                    pixels[size_t((y - ink.y + pixelsWider) * w + x - ink.x + pixelsWider)] = pixel(x, y);
            if (pixelsWider > 0) {
                letter.coloured = false;
                for (Argb& p : pixels) p |= 0xFFFFFF;
                pixels = thicken(pixels, w, h, pixelsWider, 1, [](int x, int) { return x; });
                pixels = thicken(pixels, w, h, pixelsWider, w, [](int, int y) { return y; });
            }
            letter.left = ink.x - pixelsWider + left;
            letter.top = ink.y - pixelsWider + top;
            place(letter, w, h, pixels);
        }
    }

    void place(Letter& letter, int w, int h, const std::vector<Argb>& pixels) {
        if (rowX + w > pageSize) {
            rowY += rowHeight;
            rowX = rowHeight = 0;
        }
        if (!page || rowY + h > page->height()) {
            page = std::make_shared<Texture>(std::max(pageSize, w), std::max(pageSize, h));
            rowX = rowY = rowHeight = 0;
        }
        letter.page = page;
        letter.area = {rowX, rowY, w, h};
        page->write(letter.area, pixels.data());
        rowX += w;
        rowHeight = std::max(rowHeight, h);
    }
};

Font::Font() : face(std::make_unique<Face>()) {}

Font::~Font() {
    if (face->font) TTF_CloseFont(face->font);
    TTF_Quit();
}

std::shared_ptr<Font> Font::open(const std::string& file, int size, int pixelsWider) {
    static std::map<std::tuple<std::string, int, int>, std::weak_ptr<Font>> fonts;
    auto& known = fonts[{file, size, pixelsWider}];
    if (auto font = known.lock()) return font;

    TTF_Init();
    const std::shared_ptr<Font> font(new Font());
    font->face->size = size;
    font->face->pixelsWider = pixelsWider;
    TTF_Font*& opened = font->face->font;
    if (!file.empty()) opened = TTF_OpenFont(file.c_str(), size);
    if (!opened) opened = TTF_OpenFont(systemFace, size);
    if (!opened) log(std::string("no type face: ") + TTF_GetError());
    known = font;
    return font;
}

int Font::width(std::string_view text) {
    int widest = 0, line = 0;
    const char* const end = text.data() + text.size();
    for (const char* at = text.data(); at < end;) {
        const char32_t c = next(at, end);
        line = c == '\n' ? 0 : line + face->letter(c).advance;
        widest = std::max(widest, line);
    }
    return widest;
}

int Font::height() const { return face->font ? TTF_FontHeight(face->font) : face->size; }

void Font::draw(std::string_view text, int x, int y, Argb color, int align) {
    while (true) {
        const std::string_view line = text.substr(0, text.find('\n'));
        int pen = x;
        // `x` is the line's right end with an `align` of 1, and the line's middle with 2.
        if (align != 0) pen -= width(line) / align;
        const int start = pen;
        const char* const end = line.data() + line.size();
        for (const char* at = line.data(); at < end;) {
            const Letter& letter = face->letter(next(at, end));
            if (letter.page)
                video::draw(*letter.page, letter.area, pen + letter.left, y + letter.top, PLAIN,
                            letter.coloured ? color | 0xFFFFFF : color);
            pen += letter.advance;
        }
        // For tests, which look up the texts on the screen.
        video::noteText(line, {start, y, pen - start, height()});
        if (line.size() == text.size()) return;
        text.remove_prefix(line.size() + 1);
        y += height();
    }
}

}  // namespace engine
