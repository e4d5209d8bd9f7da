// myWriter's functions for text files. They have a file of their own because the local server is built without them.
#include <utf8.h>

#include <fstream>
#include <iterator>

#include "engine/Log.h"
#include "platform/myWriter.h"

void myWriter::convertString(const std::vector<std::string>& args) {
    std::ifstream reader(args.at(0), std::ios::binary);
    if (!reader) throw std::runtime_error("no text file " + args[0]);
    std::ofstream writer(args.at(1), std::ios::binary);
    CopyContents(reader, writer);
    if (!writer) throw std::runtime_error("cannot write " + args[1]);
}

// Expects the low byte of each letter first, unless the byte order mark at the text's beginning says otherwise.
void myWriter::CopyContents(std::istream& reader, std::ostream& writer) {
    constexpr size_t block = 8192;
    constexpr char16_t mark = 0xFEFF, swappedMark = 0xFFFE;
    std::u16string letters;
    bool isFirst = true, isSwapped = false;
    while (reader) {
        char bytes[2 * block];
        reader.read(bytes, sizeof bytes);
        for (size_t i = 0; i < size_t(reader.gcount()) / 2; i++) {
            const auto a = uint8_t(bytes[2 * i]), b = uint8_t(bytes[2 * i + 1]);
            const auto letter = char16_t(isSwapped ? a << 8 | b : b << 8 | a);
            if (isFirst) isSwapped = letter == swappedMark;
            if (!isFirst || (letter != mark && letter != swappedMark)) letters.push_back(letter);
            isFirst = false;
        }
        // A letter may consist of two halves. If a block ends between them, the first one waits for the next block.
        const bool isCut = reader && !letters.empty() && (letters.back() & 0xFC00) == 0xD800;
        const auto end = letters.end() - isCut;
        utf8::utf16to8(letters.begin(), end, std::ostreambuf_iterator<char>(writer));
        letters.erase(letters.begin(), end);
    }
    writer.flush();
    engine::log("converted to UTF-8: " + std::to_string(writer.tellp()) + " bytes");
}
