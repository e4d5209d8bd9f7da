#pragma once
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "platform/myWriter.h"

namespace server {

// A piece of the world's data, as its JSON files hold it: a number, a text, a list, or fields with names. Texts stand
// in both languages, ["Cảng", "Harbour"], or once when they are the same; language 0 is Vietnamese.
class Data {
public:
    Data() = default;
    Data(int64_t number) : kind(Number), value(number) {}
    explicit Data(std::string text) : kind(Text), words(std::move(text)) {}
    static Data read(const std::string& file);
    // Reads each file of a folder into a field. maps.json, maps-far.json and the like become one field, "maps".
    static Data folder(const std::string& path);

    // These operators throw when there is no such field or entry, or when the value is no number.
    const Data& operator[](const char* field) const;
    const Data& operator[](const std::string& field) const { return (*this)[field.c_str()]; }
    const Data& operator[](int index) const;
    operator int64_t() const;
    std::string text(int language) const;
    std::vector<std::string> texts() const;

    const Data* find(std::string_view field) const;
    bool has(std::string_view field) const { return find(field) != nullptr; }
    int64_t number(std::string_view field, int64_t otherwise) const;
    // Returns the entries of a list, or the values of all fields. The `name` of such a value is that of its field.
    const std::vector<Data>& list() const { return entries; }
    int size() const { return int(entries.size()); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    std::string name;

    static Data of(std::initializer_list<int> numbers);
    void add(Data entry);
    // Adds a field, or gives it another value.
    void set(const std::string& field, Data value);
    // Returns a copy in which each text such as "$x" is replaced by the number that `value` returns for "x".
    Data withVariablesReplaced(const std::function<int64_t(const std::string&)>& value) const;
    // Adds the fields or entries of `others` to the value of `field`. A field that this value already has is replaced.
    void merge(const std::string& field, Data others);

private:
    friend struct Reader;
    enum Kind { Nothing, Number, Text, List, Fields };
    Kind kind = Nothing;
    int64_t value = 0;
    std::string words;
    std::vector<Data> entries;
};

// Writes fields of `from` to a message. In the layout each field begins with a letter:
//   B, S, I, L   a number of 1, 2, 4 or 8 bytes
//   U            a text
//   P            the byte 1 and the number of a body part in 2 bytes; for a number below 0 only the byte 0
//   H            bytes, which the data gives in hex
//   D            the same, after their count in 4 bytes
// The letter may be followed by
//   a name       of the field of `from`; without one, the next entry of the list `from` is written
//   .            `from` itself
//   =0           the value that is written when the field is missing
//   {...}        the fields of each entry of a list. Before them stands their count, as wide as the letter says
// So "S id, I price=0, B gives{BS}" writes "id" in 2 bytes, "price" or 0 in 4 bytes and the count of "gives" in 1 byte,
// and for each entry of "gives" two numbers, in 1 and in 2 bytes.
// If `from` is a list, its entries before the index `first` are skipped.
void write(myWriter& out, std::string_view layout, const Data& from, int language, int first = 0);

}  // namespace server
