#pragma once
#include <filesystem>
#include <fstream>
#include <string>

#include "tests/support/Home.h"

// The usual world in a folder of its own, where combining stones never fails and new heroes have these `belongings`:
// the fields "peso", "ruby", "bagSize" and "bag" of rules.json. The server reads rules-a.json and rules-b.json as one
// table, in which the fields of the second replace those of the first.
struct RichWorld {
    explicit RichWorld(const std::string& belongings) {
        std::filesystem::copy("server/world", folder.path);
        std::filesystem::rename(folder.path + "/rules.json", folder.path + "/rules-a.json");
        std::ofstream(folder.path + "/rules-b.json") << R"({"joinRates": [100, 100, 100, 100, 100, 100, 100],
            "heroes": {"reserved": [], "names": {"least": 3, "most": 12}, "most": 3, "map": 1, )"
                                                     << belongings << "}}";
    }
    Folder folder;
};
