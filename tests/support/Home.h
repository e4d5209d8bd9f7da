#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "engine/Files.h"
#include "engine/MainThread.h"

// An empty folder, which is deleted at the end of the test.
struct Folder {
    Folder() {
        if (!mkdtemp(path.data())) throw std::runtime_error("no folder");
    }
    Folder(const Folder&) = delete;
    ~Folder() { std::filesystem::remove_all(path); }
    std::string path = (std::filesystem::temp_directory_path() / "skerrow-test-XXXXXX").string();
};

// Returns the folder of the built programs for use in a shell's command. It is named from where the tests run, so that
// it has no blank or quote from the path of the repository.
inline std::string programs() {
    return std::filesystem::proximate(std::filesystem::read_symlink("/proc/self/exe").parent_path());
}

// Makes such a folder the game's data folder, and the test's thread the main one.
struct Home : Folder {
    Home() {
        engine::MainThread::claim();
        engine::Files::open(path);
    }
};
