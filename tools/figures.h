#pragma once
// The game puts people together from six parts: head, legs, body, weapon, hat and hair. Each has a few pictures, and
// src/world/postures.inc says which of them is drawn where in each of 62 postures. art/figures/ describes each part
// once, and its postures.txt how bodies hold themselves. From these the class draws every picture of every part.
#include "picture.h"

namespace art {

class Figures {
public:
    explicit Figures(const std::filesystem::path& art);
    void pictures(std::vector<Picture>& out) const;
    // Writes which pictures each part has, and how far from the place in postures.inc each of them is drawn. The server
    // sends this to the game.
    void writeParts(const Index& index, const std::filesystem::path& file) const;
    // The contact sheets show the people of art/figures/people.txt in their postures, as the game draws them.
    // isOutdated() returns whether the sheets are missing or older than that file, and sheets() paints them.
    bool isOutdated(const std::filesystem::path& folder) const;
    void sheets(const Index& index, const std::filesystem::path& res, const std::filesystem::path& folder) const;

private:
    struct Part {
        std::vector<int> ids;              // the numbers under which the game knows it
        int column = 0;                    // the part's column in postures.inc
        std::string from;                  // the source file
        std::vector<std::string> sources;  // its pictures as SVG text
        int first = 0;                     // the number of its first picture
    };
    const Part* find(int id) const;
    void add(const std::string& ids, int column, const std::string& from, std::vector<std::string> sources);

    void addIcon(const std::string& number, const std::string& from, const std::string& source);

    std::vector<Part> parts;
    std::vector<Picture> icons;
    std::filesystem::path peopleFile;
};

}  // namespace art
