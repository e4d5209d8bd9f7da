/*
 * Stores records as whole files, and has the main thread do the reading and writing. The public
 * functions settle the file's name, with or without a zoom prefix, and turn a number or a text
 * into bytes; then save() or load() takes over. On the main thread these two work directly. On
 * another thread they reserve the slot that they share and wait for MainThread::run(). Deleting
 * and listing use neither the slot nor run(), but call engine::Files on the calling thread.
 */
#include "platform/Rms.h"

#include <charconv>
#include <stdexcept>

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Secret.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/myWriter.h"

using engine::MainThread;

namespace {

// When another thread saves or loads a record, the main thread does the work. This slot lets it take only one such
// request at a time.
engine::ServiceSlot& slot() {
    static ofProgram<engine::ServiceSlot> one;
    return one;
}

std::string zoomPrefix() { return "x" + std::to_string(mGraphics::zoomLevel); }

void save(const std::string& file, const Bytes& data, bool isSynced = false) {
    if (MainThread::isCurrent()) return engine::Files::write(file, data, isSynced);
    // Loads take the same slot, so a load under way for another thread also makes this save give
    // up. The caller learns of it only from the log.
    auto reservation = slot().reserve(file);
    if (!reservation) {
        engine::log("Cannot save RMS " + file + " because current is saving " + slot().reservedFor());
        return;
    }
    // The slot stays taken as long as the lambda holds `reservation`.
    const auto write = [file, data, isSynced, reservation = std::move(reservation)] {
        // The lambda owns copies of the name and the bytes, so it does not depend on this call's
        // arguments. guarded() turns a failed write into a log entry, whereas the direct path
        // above lets the exception out.
        return guarded("save a record", [&] { engine::Files::write(file, data, isSynced); });
    };
    // Only a missing answer counts as too long. A write that failed still answers, with false.
    if (!MainThread::run(write, MainThread::timeToWait, MainThread::IfLate::Run))
        engine::log("TOO LONG TO SAVE RMS " + file);
}

std::optional<Bytes> load(const std::string& file) {
    if (MainThread::isCurrent()) return engine::Files::read(file);
    auto reservation = slot().reserve(file);
    if (!reservation) {
        engine::log("Cannot load RMS " + file + " because current is loading " + slot().reservedFor());
        return {};
    }
    auto data = MainThread::run([file, reservation = std::move(reservation)] { return engine::Files::read(file); });
    if (!data) engine::log("TOO LONG TO LOAD RMS " + file);
    // There are two layers: the outer one is empty when no answer came in time, the inner one when
    // the file gave no data. Callers see both cases as nothing.
    return data.value_or(std::nullopt);
}

}  // namespace

void Rms::saveRMS(const std::string& name, const Bytes& data) { save(zoomPrefix() + name, data); }
void Rms::saveRMS2(const std::string& name, const Bytes& data) { save(name, data, true); }
std::optional<Bytes> Rms::loadRMS(const std::string& name) { return load(zoomPrefix() + name); }
std::optional<Bytes> Rms::loadRMS2(const std::string& name) { return load(name); }

void Rms::saveSetting(const std::string& name, const Bytes& data) {
    guarded("save a setting", [&] { saveRMS2(name, data); });
}

// The plain name comes first, as saveSetting() writes there. At zoom level 2 the prefixes "x2",
// "", "x1", "x2", "x3" and "x4" follow. The first file that exists decides the result, even if it
// cannot be read.
std::optional<Bytes> Rms::loadSetting(const std::string& name) {
    if (engine::Files::exists(name)) return load(name);
    for (const auto& prefix : prefixes())
        if (engine::Files::exists(prefix + name)) return load(prefix + name);
    return {};
}

bool Rms::saveDownload(const std::string& name, const Bytes& data) {
    return guarded("store a download", [&] {
        // An old record of the same name still counts here, so replacing one needs room for both.
        // guarded() turns the throw into false.
        if (engine::Files::size() + int64_t(data.size()) > mostOnDisk) throw Failure("the data folder is full");
        saveRMS(name, data);
    });
}

void Rms::saveRMSInt2(const std::string& name, int x) {
    // Only the low byte is kept, so x should lie between -128 and 127: 200 would come back as -56.
    guarded("save a record", [&] { saveRMS2(name, {int8_t(x)}); });
}

int Rms::loadRMSInt2(const std::string& name) {
    const auto data = loadRMS2(name);
    // A stored -1 looks the same as a missing or empty record.
    return data && !data->empty() ? data->front() : -1;
}

void Rms::saveRMSInt(const std::string& name, int x) { saveRMSInt2(zoomPrefix() + name, x); }
int Rms::loadRMSInt(const std::string& name) { return loadRMSInt2(zoomPrefix() + name); }

void Rms::saveRMSString(const std::string& name, const std::string& text) {
    guarded("save a text", [&] {
        myWriter out;
        out.writeUTF(text);
        saveRMS(name, out.getData());
    });
}

std::string Rms::loadRMSString(const std::string& name) {
    std::string text;
    if (const auto data = loadRMS(name)) guarded("load a text", [&] { text = myReader(*data).readUTF(); });
    return text;
}

std::string Rms::ByteArrayToString(const Bytes& data) {
    constexpr std::string_view digits = "0123456789ABCDEF";
    std::string hex;
    // The unsigned type keeps both indexes between 0 and 15: -1 becomes 255 and gives "FF", while
    // a signed -1 % 16 would be -1.
    for (const uint8_t byte : data) hex += {digits[byte / 16], digits[byte % 16]};
    return hex;
}

Bytes Rms::StringToByteArray(const std::string& hex) {
    Bytes data;
    for (size_t i = 0; i < hex.size(); i += 2) {
        const char* const pair = hex.data() + i;
        uint8_t byte = 0;
        // The length is checked first, so that a single last digit is not read as a pair. Both
        // characters must be used up: "1G" stops after the "1" and throws. Small letters are
        // accepted, too.
        if (i + 1 == hex.size() || std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2)
            throw std::invalid_argument("not pairs of hexadecimal digits");
        data.push_back(int8_t(byte));
    }
    return data;
}

void Rms::deleteRecord(const std::string& name) { DeleteStorage(zoomPrefix() + name); }

void Rms::deleteAtEveryZoom(const std::string& name) {
    for (const auto& prefix : prefixes()) DeleteStorage(prefix + name);
}

// The current zoom level's prefix comes up twice, so a caller that walks the list may meet the
// same file again.
std::vector<std::string> Rms::prefixes() { return {zoomPrefix(), "", "x1", "x2", "x3", "x4"}; }

void Rms::DeleteStorage(const std::string& file) {
    guarded("loi xoa RMS --------------------------", [&] { engine::Files::remove(file); });
}

void Rms::clearRMS() {
    // Old tables that nothing saves any more. One of them is really called "killVersion".
    for (const auto* table :
         {"data", "dataVersion", "map", "mapVersion", "skill", "killVersion", "item", "itemVersion"})
        deleteRecord(table);
    const auto prefix = zoomPrefix();
    for (const auto& file : engine::Files::list()) {
        if (!file.starts_with(prefix)) continue;
        // deleteRecord() adds the prefix again, so it is cut off here: at zoom level 2, "x2abc" is
        // checked as "abc" and deleted as "x2abc".
        const auto name = file.substr(prefix.size());
        if (CRes::CheckDelRMS(name)) deleteRecord(name);
    }
}

void Rms::clearAll() {
    engine::log("ALL RMS CLEAR");
    // Each file has its own guard, so that one that cannot be removed does not stop the rest.
    for (const auto& file : engine::Files::list()) guarded("clear the data", [&] { engine::Files::remove(file); });
    // The folder is listed again because a removal may have failed; the key stays while any file
    // is left.
    if (engine::Files::list().empty()) engine::Secret::dropKey();
}
