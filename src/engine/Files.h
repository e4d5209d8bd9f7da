#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The game's own files on this device, in one flat folder that holds nothing else.
struct Files {
    // `home` holds the folder of records and, beside it, what "clear data" must not touch. Made when missing.
    static void open(const std::string& home);
    static const std::string& home();
    static const std::string& folder();

    // Letters of any script, digits, blanks and the usual marks; no path, no hidden file, at most 200 bytes.
    static bool isName(const std::string& name);
    // Also true for one that cannot be read.
    static bool exists(const std::string& name);
    // Empty when there is no such file, or none that can be read.
    static std::optional<std::vector<int8_t>> read(const std::string& name);
    // The file has its old content or all of the new, even if the game is killed meanwhile. Throws when it stays the
    // old. `isSynced`: no power cut takes it any more.
    static void write(const std::string& name, const std::vector<int8_t>& data, bool isSynced = false);
    // The same for the names that a folder holds.
    static void syncNames(const std::string& folder);
    // A missing file is no error; one that cannot be deleted throws.
    static void remove(const std::string& name);
    static std::vector<std::string> list();
    // What the files take of the disk, in bytes.
    static int64_t size();
};

// The pictures, fonts, sounds and tables that come with the game. Read only.
struct Resources {
    // The folder that the paths' first part "res" stands for.
    static void open(const std::string& folder);
    // The file of "res/x2/interface/hotkey", whose ending may be left out; "" when there is none.
    static std::string find(const std::string& path);
    static std::optional<std::vector<int8_t>> read(const std::string& path);
};

}  // namespace engine
