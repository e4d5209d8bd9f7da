// People are put together from six parts, drawn each by itself: in every posture they must still hang together.
#include <gtest/gtest.h>
#include <SDL_image.h>

#include <fstream>
#include <map>
#include <memory>
#include <sstream>

#include "server/core/Data.h"
#include "world/MainObject.h"

namespace {

// The kind of part in each column of the table of postures: head, legs, body, weapon, hat, hair.
constexpr int kinds[] = {0, 2, 1, 3, 4, 5};
constexpr int frames[] = {5, 20, 15, 24, 2, 2};  // how many pictures a part of each kind has

using Surface = std::shared_ptr<SDL_Surface>;

Surface picture(int number) {
    static std::map<int, Surface> all;
    auto& known = all[number];
    if (!known) {
        const auto file =
            "build/res/x1/server/" + std::to_string(number < 10000 ? number + 10000 : number + 16000) + ".png";
        const Surface raw(IMG_Load(file.c_str()), SDL_FreeSurface);
        if (!raw) throw std::runtime_error(file + " is missing");
        known = Surface(SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    }
    return known;
}

// The pixels that a figure covers. pieces() counts the separate pieces that they form.
struct Sheet {
    static constexpr int side = 160;
    std::vector<char> ink = std::vector<char>(side * side);

    void put(const SDL_Surface& from, int x, int y) {
        for (int j = 0; j < from.h; j++)
            for (int i = 0; i < from.w; i++)
                if (static_cast<const Uint8*>(from.pixels)[j * from.pitch + i * 4 + 3] > 40)
                    ink.at(size_t((y + j + side / 2 + 30) * side + x + i + side / 2)) = 1;
    }
    int pieces() {
        int count = 0;
        for (int start = 0; start < side * side; start++) {
            if (!ink[size_t(start)]) continue;
            std::vector<int> open{start};
            int size = 0;
            while (!open.empty()) {
                const int at = open.back();
                open.pop_back();
                if (at < 0 || at >= side * side || !ink[size_t(at)]) continue;
                ink[size_t(at)] = 0;
                size++;
                for (const int step : {1, side - 1, side, side + 1})
                    open.push_back(at + step), open.push_back(at - step);
            }
            count += size > 3;
        }
        return count;
    }
};

}  // namespace

TEST(Figures, HangTogetherInEveryPosture) {
    const auto parts = server::Data::read("build/res/parts.json");
    std::ifstream people("art/figures/people.txt");
    int looked = 0;
    for (std::string line; std::getline(people, line);) {
        std::istringstream in(line);
        std::string name;
        std::map<int, const server::Data*> worn;
        if (!(in >> name) || name[0] == '#') continue;
        for (const int column : {0, 5, 4, 2, 1, 3}) {
            int id;
            in >> id;
            if (id >= 0) worn[column] = &parts[std::to_string(id).c_str()];
        }
        for (int f = 0; f < 62; f++) {
            Sheet sheet;
            for (const auto& [column, part] : worn) {
                ASSERT_EQ(int((*part)["kind"]), kinds[column]) << name;
                ASSERT_EQ((*part)["frames"].size(), frames[kinds[column]]) << name;
                const auto& at = MainObject::CharInfo[f][column];
                const auto& frame = (*part)["frames"][at[0]];
                sheet.put(*picture(int(frame[0])), at[1] + int(frame[1]), at[2] + int(frame[2]));
            }
            EXPECT_EQ(sheet.pieces(), 1) << name << " comes apart in posture " << f;
        }
        looked++;
    }
    EXPECT_GT(looked, 20);
}

// The lids of a blink are laid over the eyes at a fixed place of the head's picture.
TEST(Figures, HaveTheirEyesWhereTheirLidsAreDrawn) {
    const auto parts = server::Data::read("build/res/parts.json");
    for (const char* head : {"0", "487", "488", "489"})
        for (int i = 0; i < 4; i++) {
            const auto& frame = parts[head]["frames"][i];
            EXPECT_EQ(int(frame[1]), -4) << head;
            EXPECT_EQ(int(frame[2]), -1) << head;
        }
}
