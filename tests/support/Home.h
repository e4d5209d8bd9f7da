#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/Files.h"
#include "engine/MainThread.h"

// A data folder of its own for one test, and the test's thread as the main one.
struct Home {
    Home() {
        std::string name = (std::filesystem::temp_directory_path() / "skerrow-test-XXXXXX").string();
        path = mkdtemp(name.data());
        engine::MainThread::claim();
        engine::Files::open(path);
    }
    ~Home() { std::filesystem::remove_all(path); }
    std::string path;
};
