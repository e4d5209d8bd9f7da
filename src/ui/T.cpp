/*
 * Expands the one list in texts.inc twice, first into the definitions of T's members and then into
 * the assignments that fill them in the chosen language.
 */
#include "ui/T.h"

#define TEXT(name, vietnamese, english) std::string T::name;
#define LIST(name, length) Array<std::string> T::name;
#define LISTS(name, length) Array<Array<std::string>> T::name;
#define AT(name, index, vietnamese, english)
#define AT2(name, list, index, vietnamese, english)
#include "ui/texts.inc"
#undef TEXT
#undef LIST
#undef LISTS
#undef AT
#undef AT2

namespace {

// Lengthens a row that is too short: a row of 2 asked for index 4 gets 5 entries.
void grow(Array<Array<std::string>>& lists, int list, int index) {
    auto& row = lists[list];
    if (index >= row.size()) {
        auto longer = row.list();
        longer.resize(size_t(index) + 1);
        row = Array<std::string>(std::move(longer));
    }
}

void load(bool english) {
// The underscore in `english_` matters: a parameter called `english` would also replace the flag
// of that name in the body.
#define TEXT(name, vietnamese, english_) T::name = english ? english_ : vietnamese;
#define LIST(name, length) T::name = Array<std::string>(length);
#define LISTS(name, length) T::name = Array<Array<std::string>>(length);
#define AT(name, index, vietnamese, english_) T::name[index] = english ? english_ : vietnamese;
#define AT2(name, list, index, vietnamese, english_) \
    grow(T::name, list, index);                      \
    T::name[list][index] = english ? english_ : vietnamese;
#include "ui/texts.inc"
}

}  // namespace

void T::loadT() { load(false); }
void T::loadT_E() { load(true); }
