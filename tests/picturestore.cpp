// The pictures that the game loads: they exist at every zoom level and can be cut as the game cuts them.
#include <SDL_image.h>
#include <gtest/gtest.h>

#include <fstream>
#include <memory>
#include <sstream>

namespace {

// art/frames.tsv: path, frame width, frame height ("*": any), number of frames ("+": one or more).
struct Row {
    std::string path, width, height, frames;
};

std::vector<Row> rows() {
    std::ifstream in(SOURCE_DIR "/art/frames.tsv");
    std::vector<Row> out;
    for (std::string line; std::getline(in, line);) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream cells(line);
        Row row;
        cells >> row.path >> row.width >> row.height >> row.frames;
        out.push_back(row);
    }
    return out;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface open(int zoom, const std::string& path) {
    const auto file = SOURCE_DIR "/build/res/x" + std::to_string(zoom) + "/" + path + ".png";
    return {IMG_Load(file.c_str()), SDL_FreeSurface};
}

}  // namespace

TEST(PictureStore, HoldsEveryPictureAtEveryZoomInTheFramesThatTheGameCuts) {
    const auto table = rows();
    ASSERT_GT(table.size(), 300u);
    for (const auto& row : table) {
        const Surface plain = open(1, row.path);
        if (!plain) {
            ADD_FAILURE() << row.path << " is missing";
            continue;
        }
        for (int zoom = 2; zoom <= 4; zoom++) {
            const Surface large = open(zoom, row.path);
            if (!large || large->w != plain->w * zoom || large->h != plain->h * zoom)
                ADD_FAILURE() << row.path << " is missing or has another size at zoom " << zoom;
        }
        if (row.width == "*") continue;
        const int w = std::stoi(row.width), h = std::stoi(row.height);
        const int frames = plain->w / w * (plain->h / h);
        EXPECT_TRUE(plain->w % w == 0 && plain->h % h == 0 && frames > 0) << row.path;
        if (row.frames != "+") EXPECT_EQ(frames, std::stoi(row.frames)) << row.path;
    }
}

// An empty picture would pass every check of sizes, and the player would see nothing.
TEST(PictureStore, ShowsSomethingInEveryPicture) {
    for (const auto& row : rows()) {
        const Surface raw = open(1, row.path);
        if (!raw) continue;  // the test above tells
        const Surface picture(SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
        int seen = 0;
        for (int y = 0; y < picture->h; y++) {
            const auto* line = static_cast<const Uint8*>(picture->pixels) + y * picture->pitch;
            for (int x = 0; x < picture->w; x++) seen += line[x * 4 + 3] > 20;
        }
        EXPECT_GT(seen, 0) << row.path;
    }
}
