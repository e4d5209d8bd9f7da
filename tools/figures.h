#pragma once
// People are put together by the game from seven parts, each with a few pictures; a table in src/world/postures.inc
// says which picture stands where in each of 62 postures. art/figures/ describes the parts once, and postures.txt says
// how a body holds itself: this draws every picture of every part from the two.
#include "picture.h"

namespace art {

class Figures {
public:
    explicit Figures(const std::filesystem::path& art);
    void pictures(std::vector<Picture>& out) const;
    // Where the pictures of each part belong, for the server that hands them out.
    void writeParts(const Index& index, const std::filesystem::path& file) const;
    // A sheet for each row of art/figures/people.txt: its postures, in both directions, as the game draws them.
    bool isOutdated(const std::filesystem::path& folder) const;
    void sheets(const Index& index, const std::filesystem::path& res, const std::filesystem::path& folder) const;

private:
    struct Part {
        std::vector<int> ids;  // the numbers it goes by
        int column = 0;
        std::string from;
        std::vector<std::string> sources;
        int first = 0;  // the number of its first picture
    };
    const Part* find(int id) const;
    void add(const std::string& ids, int column, const std::string& from, std::vector<std::string> sources);

    void addIcon(const std::string& number, const std::string& from, const std::string& source);

    std::vector<Part> parts;
    std::vector<Picture> icons;
    std::filesystem::path people;
};

}  // namespace art
