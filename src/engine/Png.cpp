#include "engine/Png.h"

#include <png.h>

#include <algorithm>
#include <bit>
#include <new>
#include <string>

#include "engine/Log.h"

namespace engine::png {

namespace {

enum class Wanted { SizeOnly, Check, Pixels };

class Reader {
public:
    explicit Reader(std::span<const uint8_t> file) : restOfFile(file) {
        if (!info) throw std::bad_alloc();
    }
    Reader(const Reader&) = delete;
    ~Reader() { png_destroy_read_struct(&png, &info, nullptr); }

    // On an error libpng jumps back to the first line of this function and calls no destructors. So objects that need
    // their destructor called must be members, not local variables.
    std::optional<Size> read(Wanted wanted) {
        if (setjmp(png_jmpbuf(png))) return {};
        readHeader();
        if (wanted != Wanted::SizeOnly) readRows(wanted == Wanted::Pixels);
        return size;
    }

    std::vector<uint32_t> argb;

private:
    void readHeader() {
        png_set_read_fn(png, this, take);
        png_set_user_limits(png, longestSide, longestSide);
        // Texts and colour profiles in the file are skipped.
        png_set_keep_unknown_chunks(png, PNG_HANDLE_CHUNK_NEVER, nullptr, -1);
        png_read_info(png, info);
        size = {int(png_get_image_width(png, info)), int(png_get_image_height(png, info))};
        if (uint32_t(size.w * size.h) > mostPixels) png_error(png, "too many pixels");
    }

    void askForArgb() {
        png_set_expand(png);
        png_set_strip_16(png);
        png_set_gray_to_rgb(png);
        if constexpr (std::endian::native == std::endian::little) {
            png_set_bgr(png);
            png_set_filler(png, 0xFF, PNG_FILLER_AFTER);
        } else {
            png_set_swap_alpha(png);
            png_set_filler(png, 0xFF, PNG_FILLER_BEFORE);
        }
        argb.resize(size_t(size.w) * size_t(size.h));
    }

    void readRows(bool keep) {
        // A file may hold far more data than its rows need, and libpng would unpack all of it with the last row. So
        // each row may read only this many bytes, which is more than any row needs.
        const size_t perRow = 2 * png_get_rowbytes(png, info) + 4 * PNG_IDAT_READ_SIZE;
        if (keep) askForArgb();
        const int passes = png_set_interlace_handling(png);
        png_read_update_info(png, info);
        for (int pass = 0; pass < passes; pass++)
            for (size_t y = 0; y < size_t(size.h); y++) {
                bytesAllowed = perRow;
                png_read_row(png, keep ? reinterpret_cast<png_bytep>(&argb[y * size_t(size.w)]) : nullptr, nullptr);
            }
        bytesAllowed = restOfFile.size();
        png_read_end(png, nullptr);
    }

    static void take(png_structp png, png_bytep to, size_t count) {
        auto& self = *static_cast<Reader*>(png_get_io_ptr(png));
        if (count > self.restOfFile.size()) png_error(png, "the file ends early");
        if (count > self.bytesAllowed) png_error(png, "more data than pixels");
        std::copy_n(self.restOfFile.begin(), count, to);
        self.restOfFile = self.restOfFile.subspan(count);
        self.bytesAllowed -= count;
    }

    static void refuse(png_structp png, png_const_charp why) {
        logUnlessRepeated(std::string("a picture is refused: ") + why);
        png_longjmp(png, 1);
    }

    std::span<const uint8_t> restOfFile;
    size_t bytesAllowed = restOfFile.size();
    Size size;
    png_structp png =
        png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, refuse, [](png_structp, png_const_charp) {});
    png_infop info = png_create_info_struct(png);
};

}  // namespace

std::optional<Size> check(std::span<const uint8_t> file) { return Reader(file).read(Wanted::Check); }

std::optional<Size> sizeOf(std::span<const uint8_t> file) { return Reader(file).read(Wanted::SizeOnly); }

std::vector<uint32_t> pixels(std::span<const uint8_t> file) {
    Reader reader(file);
    if (!reader.read(Wanted::Pixels)) return {};
    return std::move(reader.argb);
}

}  // namespace engine::png
