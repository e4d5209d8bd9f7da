/*
 * Turns JSON files into trees of Data and writes parts of such trees into messages. Data::folder
 * reads its files through Data::read, which lets Reader convert the parsed JSON, and merges them
 * into one tree. For a message, write() starts a Writer that walks through the layout and the data
 * together: the layout decides the order and width of what is written, the data supplies the
 * values. A missing field without a default, or a text where a number is needed, throws.
 */
#include "server/core/Data.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace server {

using nlohmann::json;

struct Reader {
    static Data convert(const json& from) {
        Data data;
        if (from.is_string()) {
            data.kind = Data::Text;
            data.words = from;
        } else if (from.is_structured()) {
            data.kind = from.is_object() ? Data::Fields : Data::List;
            for (const auto& [name, entry] : from.items()) {
                data.entries.push_back(convert(entry));
                if (from.is_object()) data.entries.back().name = name;
            }
        } else if (!from.is_null()) {
            // Numbers are kept whole: true becomes 1, and a fraction such as 2.7 loses its
            // decimals and becomes 2.
            data = Data(from.is_boolean() ? int64_t(from.get<bool>()) : from.get<int64_t>());
        }
        return data;
    }
};

Data Data::read(const std::string& file) {
    try {
        std::ifstream in(file);
        // The last two arguments make the parser throw on bad JSON and skip comments. A file that
        // cannot be opened fails here too, as empty input, and gets its name into the message
        // below.
        return Reader::convert(json::parse(in, nullptr, true, true));
    } catch (const std::exception& e) {
        throw std::runtime_error(file + ": " + e.what());
    }
}

Data Data::folder(const std::string& path) {
    std::vector<std::filesystem::path> files;
    for (const auto& file : std::filesystem::directory_iterator(path))
        if (file.path().extension() == ".json") files.push_back(file.path());
    // The directory gives its files in no fixed order, but where two share a field, the later one
    // wins. Since '-' sorts before '.', maps-far.json is merged before maps.json, whose values
    // therefore prevail.
    std::sort(files.begin(), files.end());
    Data all;
    // merge looks for the field with find, which finds nothing in any other kind; a second file
    // would then be added beside the first instead of merged.
    all.kind = Fields;
    for (const auto& file : files) {
        const auto name = file.stem().string();
        all.merge(name.substr(0, name.find('-')), read(file));
    }
    return all;
}

void Data::set(const std::string& field, Data value) {
    kind = Fields;
    // The old value goes first and the new one joins at the end, so a changed field moves behind
    // the others, whereas merge replaces it in place.
    std::erase_if(entries, [&](const Data& entry) { return entry.name == field; });
    value.name = field;
    entries.push_back(std::move(value));
}

void Data::merge(const std::string& field, Data others) {
    auto* known = const_cast<Data*>(find(field));
    if (!known) {
        others.name = field;
        return entries.push_back(std::move(others));
    }
    for (auto& entry : others.entries) {
        if (auto* old = const_cast<Data*>(known->find(entry.name)))
            *old = std::move(entry);
        else
            known->entries.push_back(std::move(entry));
    }
}

const Data* Data::find(std::string_view field) const {
    if (kind != Fields) return nullptr;
    const auto found = std::find_if(begin(), end(), [&](const Data& entry) { return entry.name == field; });
    return found == end() ? nullptr : &*found;
}

const Data& Data::operator[](const char* field) const {
    if (const auto* found = find(field)) return *found;
    throw std::out_of_range("no \"" + std::string(field) + "\" in " + (name.empty() ? "an entry" : name));
}

const Data& Data::operator[](int index) const {
    if (index < 0 || index >= size()) throw std::out_of_range("no entry " + std::to_string(index) + " in " + name);
    return entries[size_t(index)];
}

Data::operator int64_t() const {
    if (kind != Number) throw std::invalid_argument(name + " is no number");
    return value;
}

std::string Data::text(int language) const { return kind == List ? (*this)[language].words : words; }

std::vector<std::string> Data::texts() const {
    std::vector<std::string> all;
    for (const auto& entry : entries) all.push_back(entry.words);
    return all;
}

int64_t Data::number(std::string_view field, int64_t otherwise) const {
    const auto* found = find(field);
    return found ? int64_t(*found) : otherwise;
}

Data Data::of(std::initializer_list<int> numbers) {
    Data list;
    for (const int number : numbers) list.add(number);
    return list;
}

Data Data::withVariablesReplaced(const std::function<int64_t(const std::string&)>& value) const {
    if (words.size() > 1 && words[0] == '$') return Data(value(words.substr(1)));
    auto copy = *this;
    for (auto& entry : copy.entries) entry = entry.withVariablesReplaced(value);
    return copy;
}

void Data::add(Data entry) {
    kind = List;
    entries.push_back(std::move(entry));
}

namespace {

class Writer {
public:
    Writer(myWriter& out, std::string_view layout, int language) : out(out), layout(layout), language(language) {}

    void writeFields(const Data& from, int next = 0) {
        while (at < layout.size() && layout[at] != '}') {
            const char letter = layout[at++];
            if (letter == ' ' || letter == ',') continue;
            const auto name = readWord();
            const auto* field = name == "." ? &from : name.empty() ? &from[next++] : from.find(name);
            Data missing;
            if (at < layout.size() && layout[at] == '=') {
                at++;
                // A default in front of braces gives an empty list: for "B gives=0{BS}" without
                // "gives", only the count 0 is written.
                missing = Data(std::stoi(std::string(readWord())));
            } else if (!field) {
                throw std::out_of_range("no \"" + std::string(name) + "\" in " + from.name);
            }
            if (at < layout.size() && layout[at] == '{')
                writeList(letter, field ? *field : missing);
            else
                writeValue(letter, field ? *field : missing);
        }
        // Values taken by position must be used up. With `next` starting at 2, a message of five
        // entries and the layout "BS" stops at 4 and throws.
        if (next > 0 && next < from.size()) throw std::out_of_range("too many values in " + from.name);
    }

private:
    // A word starts with a small letter, a digit, '-' or '.', and may have capitals only after
    // that. So "maxHp" is one name, while in "BS" the S is left as the letter of the next field.
    std::string_view readWord() {
        const auto start = std::min(layout.find_first_not_of(' ', at), layout.size());
        at = start;
        while (at < layout.size() && (std::islower(layout[at]) || (at > start && std::isalnum(layout[at])) ||
                                      std::isdigit(layout[at]) || layout[at] == '-' || layout[at] == '.'))
            at++;
        return layout.substr(start, at - start);
    }

    void writeList(char letter, const Data& entries) {
        writeValue(letter, entries.size());
        const auto start = ++at;
        for (const auto& entry : entries) {
            at = start;
            writeFields(entry);
        }
        // An empty list never ran through the braces, so they are skipped by counting: from just
        // behind '{', `at` ends just behind the matching '}'. If that is missing, at() throws.
        at = start;
        for (int depth = 1; depth > 0; at++) depth += layout.at(at) == '{' ? 1 : layout.at(at) == '}' ? -1 : 0;
    }

    void writeValue(char letter, const Data& field) {
        switch (letter) {
            case 'B':
                return out.writeByte(int(field));
            case 'S':
                return out.writeShort(int(field));
            case 'I':
                return out.writeInt(int32_t(field));
            case 'L':
                return out.writeLong(field);
            case 'U':
                return out.writeUTF(field.text(language));
            case 'P':
                out.writeBoolean(field >= 0);
                if (field >= 0) out.writeShort(int(field));
                return;
            case 'H':
            case 'D': {
                const auto hex = field.text(language);
                // Two hex digits make a byte: "0aff" gives the count 2 and the bytes 10 and 255.
                if (letter == 'D') out.writeInt(int32_t(hex.size() / 2));
                for (size_t i = 0; i + 1 < hex.size(); i += 2) out.writeByte(std::stoi(hex.substr(i, 2), nullptr, 16));
                return;
            }
            default:
                throw std::invalid_argument("no width " + std::string(1, letter));
        }
    }

    myWriter& out;
    std::string_view layout;
    int language;
    size_t at = 0;  // how much of the layout has been used
};

}  // namespace

void write(myWriter& out, std::string_view layout, const Data& from, int language, int first) {
    Writer(out, layout, language).writeFields(from, first);
}

}  // namespace server
