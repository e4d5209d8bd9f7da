#pragma once
#include <png.h>

#include <string>
#include <vector>

#include "platform/myReader.h"

// Returns a black picture as a small file: even the largest picture that the game accepts takes only two kilobytes.
// `padding` adds a chunk of that many bytes, which readers skip.
inline Bytes blackPng(int w, int h, size_t padding = 0) {
    Bytes file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    const auto put = [](png_structp from, png_bytep data, size_t size) {
        auto& to = *static_cast<Bytes*>(png_get_io_ptr(from));
        to.insert(to.end(), data, data + size);
    };
    png_set_write_fn(png, &file, put, [](png_structp) {});
    png_set_IHDR(png, info, uint32_t(w), uint32_t(h), 1, PNG_COLOR_TYPE_GRAY, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    const std::vector<png_byte> row(size_t(w) / 8 + 1), zeros(padding);
    if (padding > 0) png_write_chunk(png, reinterpret_cast<png_const_bytep>("abCd"), zeros.data(), padding);
    for (int y = 0; y < h; y++) png_write_row(png, row.data());
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
    return file;
}
