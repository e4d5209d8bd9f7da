/*
 * Turns an SVG picture that uses extra elements (set, each, part, frames and lib: uses), $names
 * and {formulas} into plain SVG. parse() builds a tree of nodes, and expand() walks it from the
 * top, handing down a map of names that is copied where names are added, so they do not leak out
 * to the surroundings. Texts and attribute values go through withValues(), which has Formula work
 * out what stands in braces. A Library must be loaded before that: its palette gives the first
 * names and its files the symbols. Mistakes in a picture end the work with an exception.
 */
#include "svgsource.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace art {
namespace {

// The cast is needed because a plain char can be negative, as for bytes of UTF-8 text, and
// std::isalnum is undefined for such values.
bool isNameChar(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

// Goes through the text once, moving "at" forward. The tree comes from readChildren() and
// readElement() calling each other. Entities are not decoded but kept as they are written.
class Parser {
public:
    explicit Parser(std::string_view s) : s(s) {}

    Node root() {
        Node top;
        readChildren(top);
        // readChildren() stops at the end of the text or at a closing tag. No element is open
        // here, so whatever is left begins with a closing tag.
        if (at < s.size()) fail("a closing tag without its opening one");
        // Text has an empty name and is passed over. The first element is the result; further ones
        // beside it are dropped.
        for (auto& child : top.children)
            if (!child.name.empty()) return std::move(child);
        fail("no element in it");
    }

private:
    [[noreturn]] void fail(const std::string& what) const {
        const auto line = 1 + std::count(s.begin(), s.begin() + static_cast<long>(std::min(at, s.size())), '\n');
        throw SourceError("line " + std::to_string(line) + ": " + what);
    }
    bool starts(std::string_view what) const { return s.substr(at).starts_with(what); }
    void skipTo(std::string_view end) {
        const auto found = s.find(end, at);
        if (found == s.npos) fail("\"" + std::string(end) + "\" is missing");
        at = found + end.size();
    }
    void skipSpaces() {
        while (at < s.size() && std::isspace(static_cast<unsigned char>(s[at]))) at++;
    }
    std::string readWord() {
        const auto from = at;
        while (at < s.size() && (isNameChar(s[at]) || s[at] == '-' || s[at] == ':')) at++;
        if (at == from) fail("a name is missing");
        return std::string(s.substr(from, at - from));
    }
    // Leaves "at" on the closing tag, so that readElement() can compare it with the name it
    // opened.
    void readChildren(Node& parent) {
        while (at < s.size()) {
            // This test has to come before the one for <!, because a comment may contain a >
            // before its real end.
            if (starts("<!--")) {
                skipTo("-->");
            } else if (starts("<?") || starts("<!")) {
                skipTo(">");
            } else if (starts("</")) {
                return;
            } else if (s[at] == '<') {
                parent.children.push_back(readElement());
            } else {
                const auto from = at;
                // Without another < find() returns npos, which min() turns into the end of the
                // text.
                at = std::min(s.find('<', at), s.size());
                const auto text = s.substr(from, at - from);
                // Blank text is dropped. Otherwise the line breaks between the children of
                // <frames> would become frames too.
                if (text.find_first_not_of(" \t\r\n") != text.npos) {
                    Node node;
                    node.text = text;
                    parent.children.push_back(std::move(node));
                }
            }
        }
    }
    // Expects "at" on the < and leaves it behind the whole element, including its closing tag if
    // it has one.
    Node readElement() {
        at++;
        Node node;
        node.name = readWord();
        for (;;) {
            skipSpaces();
            if (starts("/>")) {
                at += 2;
                return node;
            }
            if (starts(">")) break;
            auto key = readWord();
            skipSpaces();
            if (!starts("=")) fail("\"" + key + "\" has no value");
            at++;
            skipSpaces();
            const char quote = at < s.size() ? s[at] : 0;
            if (quote != '"' && quote != '\'') fail("\"" + key + "\" has no quotes");
            const auto from = ++at;
            // Searches for the same quote that opened the value, so the other kind may occur
            // within it.
            skipTo(std::string_view(&quote, 1));
            // "at" is already behind the closing quote, hence the - 1: for a="xy" it is from + 3,
            // and the value gets 2 characters.
            node.attributes.emplace_back(std::move(key), std::string(s.substr(from, at - 1 - from)));
        }
        at++;
        readChildren(node);
        if (!starts("</" + node.name)) fail("<" + node.name + "> is not closed");
        skipTo(">");
        return node;
    }

    std::string_view s;
    size_t at = 0;
};

using Names = std::map<std::string, std::string>;  // what each name stands for

// Values are stored as text in this form, so they lose what is beyond three decimals: after <set
// a="{1/3}"/> a is 0.333, and {a*3} gives 0.999.
std::string number(double v) {
    char buffer[64];
    std::snprintf(buffer, sizeof buffer, "%.3f", v);
    std::string text = buffer;
    // 2.500 becomes 2.5, and 100.000 becomes "100." because the point protects the zeros before
    // it. The next line removes a point left at the end.
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    // A small negative number such as -0.0001 is printed as -0.000 and gets here as -0.
    return text == "-0" ? "0" : text;
}

// Works out a formula such as 2*i. It may have + - * / %, == != > >=, brackets, names and the functions of call().
class Formula {
public:
    // Keeps only a view of the text and a reference to the names, so both must outlive the object.
    // The callers here use it up within one expression.
    Formula(std::string_view s, const Names& names) : s(s), names(names) {}
    double value() {
        const double v = compare();
        skipSpaces();
        // Anything the grammar could not use is an error, such as the second comparison in 3>2>1.
        if (at != s.size()) fail();
        return v;
    }

private:
    [[noreturn]] void fail() const { throw SourceError("cannot work out {" + std::string(s) + "}"); }
    void skipSpaces() {
        while (at < s.size() && s[at] == ' ') at++;
    }
    // Moves on only if the text matches, so callers can try one operator after another.
    bool take(std::string_view what) {
        skipSpaces();
        if (!s.substr(at).starts_with(what)) return false;
        at += what.size();
        return true;
    }
    // The weakest operators come first: compare() calls sum(), that calls product(), and that
    // calls factor(). So 1+2*3>=7 compares 7 with 7. The result of a comparison is 1 or 0, and ==
    // is exact, without any tolerance.
    double compare() {
        double v = sum();
        if (take("==")) return v == sum();
        if (take("!=")) return v != sum();
        // Has to be tried before >, which would match as well and leave the = behind.
        if (take(">=")) return v >= sum();
        if (take(">")) return v > sum();
        return v;
    }
    double sum() {
        // Works from left to right, so 7-2-1 is 4.
        double v = product();
        for (;;) {
            if (take("+"))
                v += product();
            else if (take("-"))
                v -= product();
            else
                return v;
        }
    }
    // The remainder has the sign of the left side, so -1%3 is -1, and it also works with
    // fractions: 5.5%2 is 1.5.
    double product() {
        double v = factor();
        for (;;) {
            if (take("*"))
                v *= factor();
            else if (take("/"))
                v /= factor();
            else if (take("%"))
                v = std::fmod(v, factor());
            else
                return v;
        }
    }
    double factor() {
        // The sign belongs to the next factor only, and it may follow another operator, as in
        // 2*-3.
        if (take("-")) return -factor();
        if (take("(")) {
            const double v = compare();
            if (!take(")")) fail();
            return v;
        }
        skipSpaces();
        const auto from = at;
        while (at < s.size() && (isNameChar(s[at]) || s[at] == '.')) at++;
        const std::string word(s.substr(from, at - from));
        if (word.empty()) fail();
        if (std::isdigit(static_cast<unsigned char>(word[0])) || word[0] == '.') return std::stod(word);
        if (take("(")) {
            // At least one argument is read, because compare() fails on empty brackets. call()
            // relies on this when it uses a[0] unchecked.
            std::vector<double> args;
            do args.push_back(compare());
            while (take(","));
            if (!take(")")) fail();
            return call(word, args);
        }
        const auto found = names.find(word);
        if (found == names.end()) throw SourceError("nobody set \"" + word + "\"");
        // A value is itself worked out as a formula, as if it stood in brackets: if a is 1+2, then
        // 2*a is 6 and not 4.
        return Formula(found->second, names).value();
    }
    double call(const std::string& name, const std::vector<double>& a) {
        constexpr double degree = 3.14159265358979 / 180;  // pictures give angles in degrees
        if (name == "sin") return std::sin(a[0] * degree);
        if (name == "cos") return std::cos(a[0] * degree);
        if (name == "abs") return std::abs(a[0]);
        if (name == "floor") return std::floor(a[0]);
        if (name == "sqrt") return std::sqrt(a[0]);
        if (name == "min") return *std::min_element(a.begin(), a.end());
        if (name == "max") return *std::max_element(a.begin(), a.end());
        // The index is kept in range and loses its fraction: pick(5, 10, 20) limits 5 to 1 and
        // returns 20, pick(-1, 10, 20) returns 10. With nothing to pick from, it ends in fail()
        // below.
        if (name == "pick" && a.size() > 1)  // pick(i, first, second, ...)
            return a[1 + static_cast<size_t>(std::clamp(a[0], 0.0, static_cast<double>(a.size() - 2)))];
        if (name == "noise") {  // a "random" number from 0 to 1, always the same for the same argument
            const double v = std::sin(a[0] * 12.9898 + 4.1414) * 43758.5453;
            // floor() rounds down below zero too, so -2.3 gives 0.7 and the result is never
            // negative.
            return v - std::floor(v);
        }
        fail();
    }

    std::string_view s;
    const Names& names;
    size_t at = 0;
};

// Returns a darker ("dark", "deep") or lighter ("light", "pale") shade of a colour.
std::string shaded(const std::string& colour, const std::string& how) {
    // Holds red in bits 16 to 23, green in 8 to 15 and blue in 0 to 7. A single digit times 17 is
    // that digit twice: a is 10, and 170 is aa.
    unsigned v = 0;
    if (colour.size() == 7)
        v = static_cast<unsigned>(std::stoul(colour.substr(1), nullptr, 16));
    else if (colour.size() == 4)  // #abc is short for #aabbcc
        for (int i = 1; i < 4; i++)
            v = v << 8 | static_cast<unsigned>(std::stoul(colour.substr(static_cast<size_t>(i), 1), nullptr, 16)) * 17;
    else
        throw SourceError("\"" + colour + "\" is no colour");
    struct Mix {
        const char* name;
        double to[3], share;  // the colour that is mixed in, and how much of it
    };
    static constexpr Mix mixes[] = {{"dark", {70, 24, 30}, .30},
                                    {"deep", {50, 22, 30}, .56},
                                    {"light", {255, 244, 214}, .42},
                                    {"pale", {255, 250, 236}, .74}};
    for (const auto& mix : mixes) {
        if (how != mix.name) continue;
        char buffer[8];
        int c[3];
        for (int i = 0; i < 3; i++) {
            const double from = v >> (16 - 8 * i) & 255;
            // Goes the given share of the way to the other colour. The light shade of #000 gets
            // 107, 102 and 90, which is #6b665a.
            c[i] = static_cast<int>(std::lround(from + (mix.to[i] - from) * mix.share));
        }
        // The buffer has room for exactly # with six digits and the final zero, so no part may
        // need more than two digits.
        std::snprintf(buffer, sizeof buffer, "#%02x%02x%02x", c[0] & 255, c[1] & 255, c[2] & 255);
        return buffer;
    }
    throw SourceError("no shade is called \"" + how + "\"");
}

// Puts values in place of the names ($red.dark) and formulas ({2*i}) in a text.
std::string withValues(std::string_view text, const Names& names) {
    // Values go in as they are and are not searched again, so a $ or { within a value stays there.
    std::string out;
    for (size_t i = 0; i < text.size();) {
        if (text[i] == '$') {
            auto end = i + 1;
            while (end < text.size() && isNameChar(text[end])) end++;
            const std::string name(text.substr(i + 1, end - i - 1));
            const auto found = names.find(name);
            if (found == names.end()) throw SourceError("nobody set \"$" + name + "\"");
            auto value = found->second;
            // The point only counts as the start of a shade if a letter follows. In "$w.5" it
            // remains text, so with w = 10 the result is 10.5.
            if (end + 1 < text.size() && text[end] == '.' && std::isalpha(static_cast<unsigned char>(text[end + 1]))) {
                auto stop = end + 1;
                while (stop < text.size() && std::isalpha(static_cast<unsigned char>(text[stop]))) stop++;
                value = shaded(value, std::string(text.substr(end + 1, stop - end - 1)));
                end = stop;
            }
            out += value;
            i = end;
        } else if (text[i] == '{') {
            // The formula ends at the first }, so braces cannot be nested. Names in it stand
            // without the $: {2*i}, not {2*$i}.
            const auto end = text.find('}', i);
            if (end == text.npos) throw SourceError("a } is missing in " + std::string(text));
            out += number(Formula(text.substr(i + 1, end - i - 1), names).value());
            i = end + 1;
        } else {
            out += text[i++];
        }
    }
    return out;
}

// Expands one picture. The names travel as arguments, while the parts, the last uid and the depth
// are shared by the whole run. "parts" points into the trees of the picture and the library, so
// both must stay unchanged until run() is done.
class Expander {
public:
    explicit Expander(const Library& library) : library(library) {}

    std::string run(const Node& root) {
        std::string out;
        put(root, library.palette(), out);
        return out;
    }

private:
    // These two functions write a node as plain SVG. The second gives each element a string of its own, because
    // <frames> makes a frame of each.
    void put(const Node& node, const Names& names, std::string& out) {
        std::vector<std::string> elements;
        put(node, names, elements);
        for (auto& element : elements) out += element;
    }
    void put(const Node& node, const Names& names, std::vector<std::string>& out) {
        if (node.name.empty()) {
            out.push_back(withValues(node.text, names));
            return;
        }
        // The condition is a bare formula without braces. With if="i%2" an element is left out for
        // i = 4. As this comes first, a <part> left out this way is not recorded either.
        if (const auto* when = node.find("if"); when && Formula(*when, names).value() == 0) return;
        if (node.name == "part") {
            const auto* id = node.find("name");
            if (!id) throw SourceError("a <part> without a name");
            // A part writes nothing by itself. It is known from here on, so it has to come before
            // its uses, and a later part of the same name replaces it.
            parts[*id] = &node;
        } else if (node.name == "set") {
            // inside() and each() deal with their own <set> children, so only those of <frames>
            // get this far.
            throw SourceError("a <set> cannot stand directly in <frames>; put it into a group");
        } else if (node.name == "each") {
            each(node, names, out);
        } else if (node.name == "frames") {
            frames(node, names, out);
        } else if (const auto* href = node.find("href"); node.name == "use" && href && href->starts_with("lib:")) {
            out.push_back(symbol(node, withValues(href->substr(4), names), names));
        } else {
            out.push_back(plain(node, names));
        }
    }
    // Returns what is inside an element.
    std::string inside(const Node& node, const Names& outer) {
        std::string out;
        // A copy, so that names set in this element end with it. They hold for the children after
        // the <set>, not for those before it.
        Names names = outer;
        for (const auto& child : node.children) {
            // Attributes are handled in order, and each value is worked out before it is stored.
            // So a="1" b="{a+1}" makes b 2, and x="{x+1}" counts up from the old x.
            if (child.name == "set")
                for (const auto& [key, value] : child.attributes) names[key] = withValues(value, names);
            else
                put(child, names, out);
        }
        return out;
    }
    // Returns an ordinary SVG element, with its values filled in.
    std::string plain(const Node& node, const Names& names) {
        std::string out = "<" + node.name;
        for (const auto& [key, value] : node.attributes)
            if (key != "if") out += " " + key + "=\"" + withValues(value, names) + "\"";
        const auto content = inside(node, names);
        return content.empty() ? out + "/>" : out + ">" + content + "</" + node.name + ">";
    }
    // <each i="0..3" c="#f00 #0f0 #00f #fff">: writes its content once for each value. Here it first sets i to 0 and c
    // to #f00, then i to 1 and c to #0f0.
    void each(const Node& node, const Names& outer, std::vector<std::string>& out) {
        std::vector<std::pair<std::string, std::vector<std::string>>> lists;
        size_t length = 0;
        for (const auto& [key, raw] : node.attributes) {
            // Uses the outer names, so one list cannot refer to another name of the same <each>.
            const auto value = withValues(raw, outer);
            std::vector<std::string> list;
            // Both ends belong to the range: 0..3 gives four values. A range that runs downwards
            // gives none and is reported below.
            if (const auto dots = value.find(".."); dots != value.npos) {
                for (int i = std::stoi(value); i <= std::stoi(value.substr(dots + 2)); i++)
                    list.push_back(std::to_string(i));
            } else {
                // A | anywhere in the value makes it the separator, so that the single values may
                // contain spaces.
                for (auto& word : split(value, value.find('|') == value.npos ? ' ' : '|'))
                    if (!word.empty()) list.push_back(std::move(word));
            }
            if (list.empty()) throw SourceError("<each> has no values for " + key);
            length = std::max(length, list.size());
            lists.emplace_back(key, std::move(list));
        }
        for (size_t i = 0; i < length; i++) {
            Names names = outer;
            // The longest list sets the number of rounds and shorter ones start again: with two
            // colours, round 2 takes 2 % 2 = 0, the first colour. Names are copied afresh in each
            // round, so a <set> does not carry over to the next.
            for (const auto& [key, list] : lists) names[key] = list[i % list.size()];
            for (const auto& child : node.children) {
                if (child.name == "set")
                    for (const auto& [key, value] : child.attributes) names[key] = withValues(value, names);
                else
                    put(child, names, out);
            }
        }
    }
    // <frames width="20" height="12">: each element in it is a frame of that size. The frames lie below each other.
    void frames(const Node& node, const Names& names, std::vector<std::string>& out) {
        const auto* h = node.find("height");
        const auto* w = node.find("width");
        if (!h || !w) throw SourceError("<frames> wants a width and a height");
        // Width and height are formulas without braces, like the condition in "if".
        const double height = Formula(*h, names).value();
        const auto width = number(Formula(*w, names).value());
        std::vector<std::string> cells;
        // An <each> in here adds several cells, while a <part> or an element left out by "if" adds
        // none, so the frames after it move up.
        for (const auto& child : node.children) put(child, names, cells);
        // With a height of 12 the frames start at y = 0, 12, 24 and so on.
        for (size_t i = 0; i < cells.size(); i++)
            out.push_back("<svg x=\"0\" y=\"" + number(height * static_cast<double>(i)) + "\" width=\"" + width +
                          "\" height=\"" + number(height) + "\">" + cells[i] + "</svg>");
    }
    // <use href="lib:NAME">: writes the <part> NAME of this picture as a group, or art/lib/NAME.svg if it has none.
    std::string symbol(const Node& use, const std::string& name, const Names& outer) {
        const auto ownPart = parts.find(name);
        const Node& node = ownPart != parts.end() ? *ownPart->second : library.symbol(name);
        // Each use within a use adds one to the depth. A symbol that leads back to itself would
        // never end, so the 21st level stops it.
        if (++depth > 20) throw SourceError("lib:" + name + " uses itself");
        // Starts from the palette and not from the caller's names. A symbol sees of its
        // surroundings only what the use passes as attributes.
        Names names = library.palette();
        // Differs for every use in the picture, so a symbol can build ids with $uid that do not
        // clash when it is drawn twice.
        names["uid"] = std::to_string(++lastUid);
        // The symbol's own attributes are the defaults, filled in before those of the use. With
        // a="1" b="{2*a}" a use that passes a="5" still gets b = 2, unless it passes b too.
        for (const auto& [key, value] : node.attributes) names[key] = withValues(value, names);
        std::string transform, groupAttributes;
        std::string x = "0", y = "0";
        // These values are worked out with the caller's names. Placement, opacity and id go to the
        // group; the others become names in the symbol and replace its defaults.
        for (const auto& [key, raw] : use.attributes) {
            if (key == "href" || key == "if") continue;
            const auto value = withValues(raw, outer);
            if (key == "x")
                x = value;
            else if (key == "y")
                y = value;
            else if (key == "transform")
                transform = " " + value;
            else if (key == "opacity" || key == "id")
                groupAttributes += " " + key + "=\"" + value + "\"";
            else
                names[key] = value;
        }
        // The shift comes first in the list, so SVG applies it last: with x="5" and
        // transform="rotate(30)" the symbol turns about its own origin and is then moved.
        if (x != "0" || y != "0") transform = " translate(" + x + "," + y + ")" + transform;
        // Each piece was added with a space before it, and substr(1) removes the first one.
        if (!transform.empty()) groupAttributes += " transform=\"" + transform.substr(1) + "\"";
        const auto content = inside(node, names);
        depth--;
        return "<g" + groupAttributes + ">" + content + "</g>";
    }

    const Library& library;
    std::map<std::string, const Node*> parts;
    int lastUid = 0;
    int depth = 0;
};

}  // namespace

// Returns null if there is no such attribute. The pointer leads into the node, so it is only good
// while the attributes stay unchanged.
const std::string* Node::find(std::string_view key) const {
    for (const auto& [name, value] : attributes)
        if (name == key) return &value;
    return nullptr;
}

Node parse(std::string_view text) { return Parser(text).root(); }

// Writes the tree back without expanding anything. Comments and blank text are gone by then, as
// the parser does not keep them.
std::string write(const Node& node) {
    if (node.name.empty()) return node.text;
    std::string out = "<" + node.name;
    for (const auto& [key, value] : node.attributes) out += " " + key + "=\"" + value + "\"";
    if (node.children.empty()) return out + "/>";
    out += ">";
    for (const auto& child : node.children) out += write(child);
    return out + "</" + node.name + ">";
}

std::string readFile(const std::string& path) {
    // Binary mode keeps the bytes as they are, without any translation of line ends.
    std::ifstream in(path, std::ios::binary);
    if (!in) throw SourceError("cannot read " + path);
    std::ostringstream out;
    out << in.rdbuf();
    return std::move(out).str();
}

// Gives one piece more than there are separators, and empty pieces stay: "a  b" split at spaces
// gives a, an empty piece and b. Even an empty text gives one piece, so callers may use the first
// unchecked.
std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> out;
    for (size_t from = 0;;) {
        const auto to = text.find(separator, from);
        out.emplace_back(text.substr(from, to == text.npos ? to : to - from));
        if (to == text.npos) return out;
        from = to + 1;
    }
}

// Turns "w=5 h=a=b" into w="5" h="a=b", each with a space before it. Only the first = of a word
// divides it, and words without one are left out.
std::string asAttributes(const std::string& text) {
    std::string out;
    for (const auto& value : split(text, ' '))
        if (const auto equalsSign = value.find('='); equalsSign != value.npos)
            out += " " + value.substr(0, equalsSign) + "=\"" + value.substr(equalsSign + 1) + "\"";
    return out;
}

Library::Library(std::string folder) {
    namespace fs = std::filesystem;
    // Without the folder the library is simply empty. If the folder exists, it must contain
    // palette.tsv, or readFile() throws.
    if (!fs::exists(folder)) return;
    for (const auto& line : split(readFile(folder + "/palette.tsv"), '\n')) {
        const auto cells = split(line, '\t');
        // Skips lines without a tab and those that begin with #. If a name comes twice, the later
        // line counts.
        if (cells.size() > 1 && cells[0][0] != '#') colours[cells[0]] = cells[1];
    }
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".svg") continue;
        // The name is the path below the folder, with / on every platform: trees/oak.svg is used
        // as lib:trees/oak.
        const auto name = fs::relative(entry.path(), folder).replace_extension().generic_string();
        try {
            // All files are parsed right away, so a broken one stops the loading even if no
            // picture uses it.
            symbols[name] = parse(readFile(entry.path().string()));
        } catch (const std::exception& e) {
            throw SourceError("lib/" + name + ".svg: " + e.what());
        }
    }
}

// Returns a reference into the library instead of a copy, so the library must outlive its use.
const Node& Library::symbol(const std::string& name) const {
    const auto found = symbols.find(name);
    if (found == symbols.end()) throw SourceError("there is no art/lib/" + name + ".svg");
    return found->second;
}

std::string expand(std::string_view source, const Library& library) {
    // The tree has to live until run() returns, because the expander keeps pointers to its parts.
    // Each call has an expander of its own, so uids start at 1 again and parts are not shared
    // between pictures.
    const auto root = parse(source);
    if (root.name != "svg") throw SourceError("it does not start with <svg>");
    return Expander(library).run(root);
}

}  // namespace art
