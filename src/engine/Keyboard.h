#pragma once
#include <memory>
#include <string>

namespace engine {

// The device's on-screen keyboard. On the desktop it is an input line along the bottom of the window, which takes the
// typed letters, the clipboard, the caret keys and Enter. One is open at a time; opening another closes the last.
class Keyboard {
public:
    enum Kind { Text, Numbers };
    struct Options {
        Kind kind = Text;
        bool autocorrect = false;
        bool multiline = false;
        bool secure = false;
        std::string placeholder;
    };
    // Empty on a device that types with keys alone. Main thread only, like everything here.
    static std::shared_ptr<Keyboard> open(const std::string& text, const Options& options);
    // Whether a keyboard shows no input line of its own, because the game's field shows the text.
    static inline bool hideInput = false;
    static bool isVisible();

    const std::string& text() const { return content; }
    void setText(const std::string& text);
    void clear() { setText(""); }
    // The player has finished: Enter, or the keyboard's own button. It is closed then and keeps its text.
    bool isDone() const { return done; }
    // Closes it without being done.
    void setActive(bool active);

private:
    friend class InputLine;
    std::string content;
    Options options;
    size_t caret = 0;
    bool done = false;
    bool active = false;
};

}  // namespace engine
