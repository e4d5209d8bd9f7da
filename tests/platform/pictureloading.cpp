// Pictures from the resource folder and from records: which one wins, and what is decoded.
#include <gtest/gtest.h>
#include <png.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "game/GameMidlet.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/Rms.h"
#include "platform/SmallImage.h"

namespace {

namespace fs = std::filesystem;

// Each test works in a temporary folder named after the process, so test programs running side by
// side don't disturb one another. It holds the built-in pictures under res and the records under
// home. The calling thread claims to be the main thread, because pictures are made there.
class PictureLoading : public testing::Test {
protected:
    void SetUp() override {
        folder = fs::temp_directory_path() / ("loading-" + std::to_string(getpid()));
        fs::create_directories(folder / "res/x2/interface");
        engine::Resources::open((folder / "res").string());
        engine::Files::open((folder / "home").string());
        engine::MainThread::claim();
        mGraphics::zoomLevel = 2;
    }
    void TearDown() override {
        engine::video::close();
        fs::remove_all(folder);
        mGraphics::zoomLevel = 1;
        GameMidlet::DEVICE = GameMidlet::ANDROID;
    }
    // The bytes of a picture of this size.
    Bytes png(int w, int h) {
        // The picture is a screenshot of a blank window of the wanted size. The file made.png
        // stays in the folder after the call, and a test may copy it from there as a built-in
        // picture.
        engine::video::open(w, h, "png");
        engine::video::begin();
        engine::video::screenshot((folder / "made.png").string());
        std::ifstream in(folder / "made.png", std::ios::binary);
        return Bytes(std::istreambuf_iterator<char>(in), {});
    }
    fs::path folder;
};

TEST_F(PictureLoading, ADownloadedCopyWinsOverTheBuiltInPicture) {
    const std::string url = "/interface/btlogin.png";
    EXPECT_FALSE(mImage::createImage(url));
    png(20, 10);
    fs::copy(folder / "made.png", folder / "res/x2/interface/btlogin.png");
    // mImage gives its size in logical pixels, so 20 device pixels are 10 at zoom 2. The widths 10
    // and 20 tell below which of the two pictures was loaded.
    EXPECT_EQ(mImage::createImage(url)->w, 10);

    // The record is named after the path with its slashes turned into underscores.
    Rms::saveRMS("Main_Image_interface_btlogin.png", png(40, 10));
    EXPECT_EQ(mImage::createImage(url)->w, 20);
    GameMidlet::DEVICE = GameMidlet::JAVA;
    // A JAVA device passes over the downloaded copy, though it is still there.
    EXPECT_EQ(mImage::createImage(url)->w, 10);
    GameMidlet::DEVICE = GameMidlet::ANDROID;
    // Three bytes are no picture, so loading falls back to the built-in one instead of failing.
    Rms::saveRMS("Main_Image_interface_btlogin.png", {1, 2, 3});
    EXPECT_EQ(mImage::createImage(url)->w, 10);
    Rms::saveRMS("Main_Image_interface_btlogin.png", png(1, 10));
    EXPECT_EQ(mImage::createImage(url)->w, 10) << "narrower than a logical pixel";
}

TEST_F(PictureLoading, OnlyWholePicturesAreDecoded) {
    const Bytes data = png(30, 90);
    Bytes shifted(3);
    shifted.insert(shifted.end(), data.begin(), data.end());
    // Image counts device pixels, so the height is 90 and not 45 as it would be for mImage at this
    // zoom.
    EXPECT_EQ(Image::createImage(shifted, 3, int(data.size()))->h, 90);
    // The range begins one byte later with the same length and so ends one byte past the data. It
    // is refused before anything is decoded beyond the end.
    EXPECT_FALSE(Image::createImage(shifted, 4, int(data.size())));
    EXPECT_FALSE(Image::createImage(shifted, -1, 5));
    EXPECT_FALSE(mImage::createImage(Bytes{}, 0, 0));
    // A PNG begins with 8 bytes of signature and a header chunk of 25, so 30 bytes end inside the
    // header.
    EXPECT_FALSE(mImage::createImage(Bytes(data.begin(), data.begin() + 30), 0, 0));
}

TEST_F(PictureLoading, EveryKindOfFileGivesItsColours) {
    const struct {
        uint32_t format;
        std::vector<uint8_t> pixels, palette;
        // Expected colours are 0xAARRGGBB. Grey 1 with alpha 2 becomes 0x02010101, so colours are
        // not multiplied by alpha. In the palette case the pixels are indexes: the first is 1 and
        // takes the second entry, 5, 6, 7, 255. The last case has 16 bits per sample, of which 8
        // are kept.
        std::vector<engine::Argb> argb;
    } cases[] = {
        {PNG_FORMAT_GRAY, {1, 200}, {}, {0xFF010101, 0xFFC8C8C8}},
        {PNG_FORMAT_GA, {1, 2, 3, 4}, {}, {0x02010101, 0x04030303}},
        {PNG_FORMAT_RGB, {1, 2, 3, 4, 5, 6}, {}, {0xFF010203, 0xFF040506}},
        {PNG_FORMAT_RGBA, {1, 2, 3, 4, 5, 6, 7, 8}, {}, {0x04010203, 0x08050607}},
        {PNG_FORMAT_RGBA_COLORMAP, {1, 0}, {1, 2, 3, 0, 5, 6, 7, 255}, {0xFF050607, 0x00010203}},
        {PNG_FORMAT_LINEAR_Y, {9, 9, 255, 255}, {}, {0xFF090909, 0xFFFFFFFF}},
    };
    for (const auto& c : cases) {
        png_image image{nullptr, PNG_IMAGE_VERSION, 2, 1, c.format, 0, uint32_t(c.palette.size() / 4), 0, {}};
        Bytes file(1000);
        // The size goes in as the room in the buffer and comes back as the length of the file.
        // Decoding needs that length, because the rest of the 1000 bytes is not part of the
        // picture.
        size_t size = file.size();
        ASSERT_TRUE(png_image_write_to_memory(&image, file.data(), &size, 0, c.pixels.data(), 0, c.palette.data()));
        EXPECT_EQ(Image::createImage(file, 0, int(size))->texture->pixels(), c.argb) << c.format;
    }
}

TEST_F(PictureLoading, CacheEntriesCountTheirFrames) {
    mGraphics::zoomLevel = 3;
    const auto entry = make<MainImage>(mImage::createImage(png(30, 90), 0, 0));
    EXPECT_EQ(entry->w, 10);
    EXPECT_EQ(entry->h, 30);
    EXPECT_EQ(entry->frame, -1);
    // Frames are stacked squares unless a height is given: 30 / 10 makes 3, and 30 / 6 makes 5.
    entry->set_Frame();
    EXPECT_EQ(entry->frame, 3);
    entry->set_Frame(6);
    EXPECT_EQ(entry->frame, 5);
    // At zoom 3, 2 device pixels are less than one logical pixel, so there is no width to divide
    // by. The entry then counts one frame.
    const auto thin = make<MainImage>(mImage::createImage(png(2, 90), 0, 0));
    thin->set_Frame();
    EXPECT_EQ(thin->frame, 1);
}

TEST_F(PictureLoading, OtherThreadsHaveTheirPicturesMadeOnTheMainThread) {
    const Bytes data = png(20, 10);
    std::atomic<bool> done = false;
    int width = 0;
    std::thread other([&] {
        // This call waits until the main thread has made the picture. The loop below must
        // therefore run before join, or both threads would wait for each other.
        width = Image::createImage(data, 0, int(data.size()))->w;
        done = true;
    });
    while (!done) engine::MainThread::runRequestedWork();
    other.join();
    EXPECT_EQ(width, 20);
}

TEST_F(PictureLoading, TheTableOfBodyPartsHoldsAtMost600Rows) {
    // The data starts with the announced number of rows in two bytes, high byte first. A row has
    // one unsigned byte and four numbers of two bytes: -1 is read as 255, and 1, 4 as 256 + 4 =
    // 260.
    const auto table = [](int announced, int rows) {
        Bytes data{int8_t(announced >> 8), int8_t(announced)};
        for (int i = 0; i < rows; i++) data.insert(data.end(), {-1, 0, 1, 0, 2, 0, 3, 1, 4});
        return data;
    };
    SmallImage::readImage(table(700, 700));
    ASSERT_EQ(SmallImage::smallImg.size(), 600U);
    EXPECT_EQ(SmallImage::smallImg[599], (Array<int>{255, 1, 2, 3, 260}));
    // A negative count is passed over, and a table that ends too early throws. The 600 rows from
    // before survive both, while an announced count of zero really empties the table.
    SmallImage::readImage(table(-1, 0));
    EXPECT_THROW(SmallImage::readImage(table(5, 4)), std::exception);
    EXPECT_EQ(SmallImage::smallImg.size(), 600U);
    SmallImage::readImage(table(0, 0));
    EXPECT_TRUE(SmallImage::smallImg.empty());
}

}  // namespace
