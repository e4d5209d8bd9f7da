#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The game's records: files in one flat folder that holds nothing else.
struct Files {
    // Opens the folder of records inside `home`, and makes it if missing. The records have a folder of their own
    // because the player can have them all deleted, and `home` may hold other files.
    static void open(const std::string& home);
    static const std::string& home();
    static const std::string& folder();

    // Can a file have this name? It may have up to 200 bytes: letters of any script, digits, spaces and most marks, but
    // no slash, and no dot at its beginning.
    static bool isName(const std::string& name);
    // Is there a file of this name? Also true when it cannot be read.
    static bool exists(const std::string& name);
    // Returns a file's content, or nothing when the file is missing or cannot be read.
    static std::optional<std::vector<int8_t>> read(const std::string& name);
    // Replaces a file's content. Even if the game is killed meanwhile, the file has either its old content or all of
    // the new one. Throws when the old one stays. With `isSynced` the new content also outlasts a power cut that comes
    // after the call.
    static void write(const std::string& name, const std::vector<int8_t>& data, bool isSynced = false);
    // Waits until the disk has stored which files a folder holds. Otherwise a power cut could lose a new file.
    static void syncFolder(const std::string& folder);
    // Deletes a file. A missing file is no error; one that cannot be deleted throws.
    static void remove(const std::string& name);
    static std::vector<std::string> list();
    // Returns about how many bytes the files take on the disk.
    static int64_t size();
};

// The pictures, fonts, sounds and tables that come with the game. Read only.
struct Resources {
    // Sets the folder that "res" stands for in the paths.
    static void open(const std::string& folder);
    // Returns where the file of a path such as "res/x2/interface/hotkey" lies on the disk, or "" if there is none. The
    // path may lack the file's ending.
    static std::string find(const std::string& path);
    static std::optional<std::vector<int8_t>> read(const std::string& path);
};

}  // namespace engine
