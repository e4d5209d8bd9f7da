#pragma once
#include <memory>
#include <string>

#include "engine/Keyboard.h"

namespace engine {

// The open keyboard's line along the edge of the window. While it is there, keys go to it first.
class InputLine {
public:
    static std::shared_ptr<Keyboard> keyboard();
    static void type(const std::string& text);
    // Letters that an input method still puts together.
    static void compose(const std::string& text);
    // False when the key is for the game.
    static bool key(int code);
    static void copy();
    static void paste();
    // A tap in device pixels from the top left; false when it is not for the line.
    static bool tap(int x, int y);
    static void paint();

private:
    friend class Keyboard;
    static void finish();
};

}  // namespace engine
