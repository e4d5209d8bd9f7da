#pragma once
// The small language of the pictures in art/: SVG with a palette, formulas, loops and shared symbols. art/README.md
// explains it. expand() turns it into plain SVG. Then pictures.cpp adds the emojis (<image href="glyph:...">).
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace art {

struct Node {
    std::string name;  // empty: plain text
    std::string text;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::vector<Node> children;
    const std::string* find(std::string_view key) const;  // returns an attribute's value; null if it is missing
};

// A mistake in the source of a picture.
struct SourceError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

Node parse(std::string_view text);
std::string write(const Node& node);

class Library {
public:
    explicit Library(std::string folder);
    const Node& symbol(const std::string& name) const;  // art/lib/NAME.svg
    const std::map<std::string, std::string>& palette() const { return colours; }

private:
    std::map<std::string, Node> symbols;
    std::map<std::string, std::string> colours;
};

std::string expand(std::string_view source, const Library& library);

std::string readFile(const std::string& path);
std::vector<std::string> split(std::string_view text, char separator);
// Turns values such as "c=$red top=1" into attributes.
std::string asAttributes(const std::string& text);

}  // namespace art
