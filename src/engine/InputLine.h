#pragma once
#include <memory>
#include <string>

#include "engine/Keyboard.h"

namespace engine {

// A line at the edge of the window in which the player types. The class Keyboard opens and closes it.
class InputLine {
public:
    static std::shared_ptr<Keyboard> keyboard();
    static void type(const std::string& text);
    // Sets the letters that an input method is still putting together.
    static void compose(const std::string& text);
    // Handles a key. Returns false when the key is for the game.
    static bool key(int code);
    static void copy();
    static void paste();
    // Handles a tap, given in device pixels from the top left. Returns false when it missed the line or no line is
    // shown.
    static bool tap(int x, int y);
    static void paint();

private:
    friend class Keyboard;
    static void finish();
    static void finishWord();
    static void insert(const std::string& text);
};

}  // namespace engine
