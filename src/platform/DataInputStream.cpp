/*
 * Reads a game file whole and hands its bytes to a new stream.
 */
#include "platform/DataInputStream.h"

#include "engine/Files.h"

Ref<DataInputStream> DataInputStream::getResourceAsStream(const std::string& filename) {
    auto data = engine::Resources::read(filename);
    return data ? make<DataInputStream>(std::move(*data)) : nullptr;
}
