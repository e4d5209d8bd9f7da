#pragma once
#include <string>

#include "platform/handles.h"

// The texts of the user interface, in the player's language. The wordings stand in texts.inc.
struct T {
#define TEXT(name, vietnamese, english) static std::string name;
#define LIST(name, length) static Array<std::string> name;
#define LISTS(name, length) static Array<Array<std::string>> name;
#define AT(name, index, vietnamese, english)
#define AT2(name, list, index, vietnamese, english)
#include "ui/texts.inc"
#undef TEXT
#undef LIST
#undef LISTS
#undef AT
#undef AT2

    // These load the texts in Vietnamese or in English. One of them is called at each start of the game, also when it
    // starts anew in the other language, before any screen is built.
    static void loadT();
    static void loadT_E();
};
