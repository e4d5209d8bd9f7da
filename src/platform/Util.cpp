/*
 * Small helpers for reading bytes and cutting up text.
 */
#include "platform/Util.h"

#include <utf8.h>

#include "platform/Out.h"

std::optional<Bytes> Util::readByteArray(myReader& in) {
    try {
        const auto length = in.readInt();
        return in.readBytes(length);
    } catch (const std::exception& e) {
        Out::printError(e);
        return {};
    }
}

// The separator must not be empty, as the search moves on by its length. "a,,b" split at "," gives
// "a", "" and "b".
std::vector<std::string> Util::split(const std::string& text, const std::string& separator) {
    std::vector<std::string> parts;
    size_t from = 0;
    while (true) {
        const auto at = text.find(separator, from);
        // After the last separator `at` is npos, and the huge length makes substr() take the whole
        // rest.
        parts.push_back(text.substr(from, at - from));
        if (at == std::string::npos) return parts;
        from = at + separator.size();
    }
}

std::string Util::trim(const std::string& text) {
    const auto first = text.find_first_not_of(" \t\r\n");
    // Once a first character is found there is also a last one, so the length is at least 1.
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}
