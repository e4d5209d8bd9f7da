/*
 * Stores the game's records as files in one folder and finds the resources that come with it.
 * Files::open() must come first: it sets the folder, deletes leftovers and counts the space in
 * use, which write() and remove() then keep up to date without another scan. Before it, write()
 * and remove() throw, while read(), exists() and list() find nothing. A record is written under a
 * temporary name and then renamed, so a reader sees either the old content or the new.
 */
#include "engine/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <fstream>
#include <system_error>

#include "engine/Log.h"

namespace fs = std::filesystem;

namespace engine {

namespace {

std::string homeFolder, recordFolder, resourceFolder;
int64_t bytesOnDisk = 0;

const std::string endingWhileWritten = ".new";

[[noreturn]] void fail(const std::string& what) { throw std::system_error(errno, std::generic_category(), what); }

std::optional<std::vector<int8_t>> readFile(const std::string& path) {
    std::error_code error;
    if (!fs::is_regular_file(path, error)) return {};
    std::ifstream file(path, std::ios::binary);
    std::vector<int8_t> data(size_t(fs::file_size(path, error)));
    if (error || !file.read(reinterpret_cast<char*>(data.data()), std::streamsize(data.size()))) return {};
    return data;
}

// Returns about how many bytes a file takes on the disk, in whole blocks; 0 for a missing file.
int64_t sizeOnDisk(const std::string& path) {
    constexpr int64_t block = 4096;
    std::error_code error;
    const auto size = int64_t(fs::file_size(path, error));
    // Even an exact multiple gets one more block: 4095 bytes count as 4096, 4096 bytes as 8192,
    // and an empty file as 4096.
    return error ? 0 : (size / block + 1) * block;
}

std::string pathOf(const std::string& name) {
    if (recordFolder.empty()) throw std::logic_error("no folder for files yet");
    if (!Files::isName(name)) throw std::invalid_argument("not a file's name");
    return recordFolder + "/" + name;
}

}  // namespace

void Files::open(const std::string& home) {
    homeFolder = fs::absolute(home).lexically_normal().string();
    recordFolder = homeFolder + "/skerrow-records";
    // The game can also run when it may not write into this folder. It then saves nothing.
    std::error_code error;
    fs::create_directories(recordFolder, error);
    if (!error) fs::permissions(recordFolder, fs::perms::owner_all, error);
    if (error) log("the data folder " + recordFolder + ": " + error.message());
    bytesOnDisk = 0;
    for (const auto& entry : fs::directory_iterator(recordFolder, error)) {
        // Deletes what a crash has left half written.
        const std::string name = entry.path().filename().string();
        if (name.starts_with('.') && name.ends_with(endingWhileWritten)) fs::remove(entry.path(), error);
        // A leftover that was just deleted counts as 0 here.
        bytesOnDisk += sizeOnDisk(entry.path().string());
    }
}

const std::string& Files::home() { return homeFolder; }
const std::string& Files::folder() { return recordFolder; }

bool Files::isName(const std::string& name) {
    // The cast lets the bytes of UTF-8 letters pass, which are negative where char is signed. A
    // leading dot is refused because write() uses it for its temporary files; this also rules out
    // "." and "..".
    return !name.empty() && name.size() <= 200 && name[0] != '.' && std::all_of(name.begin(), name.end(), [](char c) {
        return uint8_t(c) >= ' ' && c != 127 && std::string_view("/\\:*?\"<>|").find(c) == std::string_view::npos;
    });
}

bool Files::exists(const std::string& name) {
    if (!isName(name) || recordFolder.empty()) return false;
    // Only a missing file counts as absent. After another error, such as denied access, the file
    // is taken to exist.
    return access(pathOf(name).c_str(), F_OK) == 0 || (errno != ENOENT && errno != ENOTDIR);
}

std::optional<std::vector<int8_t>> Files::read(const std::string& name) {
    return isName(name) && !recordFolder.empty() ? readFile(pathOf(name)) : std::nullopt;
}

// A rename is sure to survive a power cut only once the folder itself is on the disk, so write()
// calls this after it.
void Files::syncFolder(const std::string& folder) {
    const int directory = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (directory < 0) return;
    fsync(directory);
    ::close(directory);
}

void Files::write(const std::string& name, const std::vector<int8_t>& data, bool isSynced) {
    const std::string path = pathOf(name);
    // It lies in the same folder because rename() can replace a file in one step only within one
    // file system.
    const std::string temporary = recordFolder + "/." + name + endingWhileWritten;
    const int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) fail(name);
    size_t done = 0;
    while (done < data.size()) {
        const ssize_t n = ::write(file, data.data() + done, data.size() - done);
        if (n < 0 && errno == EINTR) continue;
        if (n <= 0) break;
        done += size_t(n);
    }
    // A new file must be on the disk before it replaces an old one, or a power cut could destroy both. A file that
    // replaces none, such as one of hundreds of new pictures, need not wait for the disk.
    const bool skipsSync = !isSynced && access(path.c_str(), F_OK) != 0;
    bool whole = done == data.size() && (skipsSync || fsync(file) == 0);
    // Kept now, as close() and the later calls may overwrite errno.
    int error = errno;
    if (::close(file) != 0 && whole) {
        whole = false;
        error = errno;
    }
    // Measured before the rename, while both files still have their own names. Replacing 5000
    // bytes with 3000 gives 4096 - 8192 = -4096.
    const int64_t bytesGained = sizeOnDisk(temporary) - sizeOnDisk(path);
    if (whole && std::rename(temporary.c_str(), path.c_str()) == 0) {
        bytesOnDisk += bytesGained;
        if (isSynced) syncFolder(recordFolder);
        return;
    }
    if (whole) error = errno;
    unlink(temporary.c_str());
    errno = error;
    fail(name);
}

void Files::remove(const std::string& name) {
    // Taken first, since a deleted file has no size. If the removal throws, the count stays
    // unchanged.
    const int64_t bytesFreed = sizeOnDisk(pathOf(name));
    fs::remove(pathOf(name));
    bytesOnDisk -= bytesFreed;
}

int64_t Files::size() { return bytesOnDisk; }

std::vector<std::string> Files::list() {
    std::vector<std::string> names;
    if (recordFolder.empty()) return names;
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(recordFolder, error))
        if (entry.is_regular_file() && isName(entry.path().filename().string()))
            names.push_back(entry.path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

void Resources::open(const std::string& folder) { resourceFolder = folder; }

std::string Resources::find(const std::string& path) {
    if (!path.starts_with("res/") || path.find("..") != std::string::npos) return "";
    // Dropping three characters keeps the slash: "res/sound/m0" becomes the folder plus
    // "/sound/m0", which is tried as it is, then with .png, .ogg and so on.
    const std::string file = resourceFolder + path.substr(3);
    std::error_code error;
    for (const char* ending : {"", ".png", ".ogg", ".ttf", ".bin", ".txt"})
        if (fs::is_regular_file(file + ending, error)) return file + ending;
    return "";
}

std::optional<std::vector<int8_t>> Resources::read(const std::string& path) {
    const std::string file = find(path);
    return file.empty() ? std::nullopt : readFile(file);
}

}  // namespace engine
