#pragma once
#include <memory>
#include <string>
#include <utility>

namespace engine {

// The device's on-screen keyboard. On the desktop it is an input line along the bottom of the window, which takes the
// typed letters, the clipboard, the caret keys and Enter. One keyboard is open at a time; opening another closes it.
class Keyboard {
public:
    enum Kind { Text, Numbers };
    struct Options {
        Kind kind = Text;
        bool secure = false;  // for passwords: shows asterisks, and refuses to copy the text
        std::string placeholder;
    };
    // Opens the keyboard with a text in it. Returns an empty pointer on a device with a keypad. For the main thread
    // only, like everything here.
    static std::shared_ptr<Keyboard> open(const std::string& text, const Options& options);
    // True when the keyboard shows no input line, because a field of the game shows the text. The game then gets the
    // keys that change neither the text nor the caret, such as up, down, Enter and Escape, and also left and right
    // while the text is empty.
    static inline bool hideInput = false;
    static bool isVisible();
    // Returns the letters at the caret that an input method is still putting together.
    static const std::string& composing();

    bool isOpen() const;
    const std::string& text() const { return content; }
    void setText(const std::string& text);
    void clear() { setText(""); }
    // Returns how many characters stand before the caret.
    int caretPosition() const;
    // Returns true once after the player has finished, with Enter or the keyboard's own button. The keyboard is closed
    // by then and keeps its text.
    bool takeDone() { return std::exchange(done, false); }
    // Closes the keyboard; takeDone() does not become true.
    void close();

private:
    friend class InputLine;
    std::string content;
    Options options;
    // How many bytes stand before the caret.
    size_t caret = 0;
    bool done = false;
};

}  // namespace engine
