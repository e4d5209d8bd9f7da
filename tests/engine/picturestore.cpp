// The pictures that the game loads: they exist at every zoom level and can be cut as the game cuts them.
#include <gtest/gtest.h>
#include <SDL_image.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <memory>
#include <sstream>

#include "tests/support/Home.h"

namespace {

// A row of art/frames.tsv: path, frame width, frame height ("*": any), number of frames ("+": one or more).
struct Row {
    // All cells stay text, since "*" and "+" are no numbers. They are converted only after these
    // marks have been ruled out.
    std::string path, width, height, frames;
};

std::vector<Row> rows() {
    std::ifstream in("art/frames.tsv");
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
    const auto file = "build/res/x" + std::to_string(zoom) + "/" + path + ".png";
    // A file that cannot be loaded gives an empty pointer, which the callers have to check before
    // they look at the size.
    return {IMG_Load(file.c_str()), SDL_FreeSurface};
}

}  // namespace

TEST(PictureStore, HoldsEveryPictureAtEveryZoomInTheFramesThatTheGameCuts) {
    const auto table = rows();
    // A table that could not be opened has no rows, and the loop below would then pass without
    // looking at a single picture.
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
        // Frames across times frames down: a picture of 12x24 cut into 12x12 has 1 * 2 = 2. The
        // divisions drop a remainder, so the next check insists that there is none.
        const int frames = plain->w / w * (plain->h / h);
        EXPECT_TRUE(plain->w % w == 0 && plain->h % h == 0 && frames > 0) << row.path;
        if (row.frames != "+") {
            EXPECT_EQ(frames, std::stoi(row.frames)) << row.path;
        }
    }
}

// An empty picture would pass every check of sizes, and the player would see nothing.
TEST(PictureStore, ShowsSomethingInEveryPicture) {
    for (const auto& row : rows()) {
        const Surface raw = open(1, row.path);
        if (!raw) continue;  // the test above reports the missing picture
        // In this format the bytes of a pixel lie as red, green, blue, alpha on every machine, so
        // the alpha is always the fourth.
        const Surface picture(SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
        int seen = 0;
        for (int y = 0; y < picture->h; y++) {
            // A row may be padded at its end, so the step to the next one is the pitch and not
            // four times the width.
            const auto* line = static_cast<const Uint8*>(picture->pixels) + y * picture->pitch;
            // Pixels with an alpha of 20 or less are too faint to count as something that is seen.
            for (int x = 0; x < picture->w; x++) seen += line[x * 4 + 3] > 20;
        }
        EXPECT_GT(seen, 0) << row.path;
    }
}

namespace {

struct ArtFolder {
    ArtFolder() {
        write("art/lib/palette.tsv", "red\t#e2553d\n");
        // Only the coin takes its colour from the palette, so a change there concerns one picture
        // of the two.
        write("art/pictures/a/coin.svg", sheet("$red"));
        write("art/pictures/a/gem.svg", sheet("#4fa0d8"));
    }

    static std::string sheet(const std::string& colour) {
        // The two radii stand for two frames of 12x12, which fill the sheet's height of 24.
        return "<svg xmlns='http://www.w3.org/2000/svg' width='12' height='24'><frames width='12' height='12'>"
               "<each r='3 5'><circle cx='6' cy='6' r='$r' fill='" +
               colour + "'/></each></frames></svg>";
    }
    void write(const std::string& file, const std::string& text) {
        const auto to = path / file;
        std::filesystem::create_directories(to.parent_path());
        std::ofstream(to) << text;
    }
    std::string run() {
        const auto command = programs() + "/pictures " + (path / "art").string() + " " + path.string() + " 2>&1";
        std::string said;
        FILE* pipe = popen(command.c_str(), "r");
        // An int, because EOF lies outside the range of a byte. Reading to the end also lets the
        // tool finish before the pipe is closed.
        for (int c; (c = fgetc(pipe)) != EOF;) said += char(c);
        // The result of pclose is the tool's exit status, so a tool that complains has to end with
        // something other than 0.
        good = pclose(pipe) == 0;
        return said;
    }
    bool has(const std::string& picture) { return std::filesystem::exists(path / "res" / picture); }

    Folder folder;
    // Has to stay below folder, since members are initialised in the order of their declaration.
    std::filesystem::path path = folder.path;
    bool good = false;
};

}  // namespace

TEST(PictureTool, PaintsOnlyWhatChangedAndTakesAwayWhatIsGone) {
    ArtFolder sources;
    EXPECT_EQ(sources.run(), "2 of 2 pictures painted\n");
    EXPECT_TRUE(sources.has("x1/a/coin.png") && sources.has("x4/a/gem.png"));
    sources.write("art/lib/palette.tsv", "red\t#ff0000\n");
    EXPECT_EQ(sources.run(), "1 of 2 pictures painted\n");
    std::filesystem::remove(sources.path / "art/pictures/a/gem.svg");
    EXPECT_EQ(sources.run(), "0 of 1 pictures painted\n");
    EXPECT_FALSE(sources.has("x4/a/gem.png"));
}

TEST(PictureTool, NamesThePictureThatIsWrong) {
    ArtFolder sources;
    // The table asks for two frames of 12x10, that is a height of 20, but the sheet is 24 high.
    sources.write("art/frames.tsv", "a/coin\t12\t10\t2\n");
    EXPECT_NE(sources.run().find("art/pictures/a/coin.svg: is 12x24"), std::string::npos);
    EXPECT_FALSE(sources.good);
    EXPECT_TRUE(sources.has("x1/a/gem.png")) << "one bad picture must not keep the others back";
    // Without this the coin would still be reported, and the failure below would prove nothing
    // about the gem.
    sources.write("art/frames.tsv", "");
    sources.write("art/pictures/a/gem.svg", "<svg width='12' height='12'><circle fill='$blue'/></svg>");
    EXPECT_NE(sources.run().find("art/pictures/a/gem.svg: nobody set \"$blue\""), std::string::npos);
    EXPECT_FALSE(sources.good);
}
