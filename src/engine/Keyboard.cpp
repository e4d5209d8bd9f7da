#include "engine/Keyboard.h"

#include <SDL.h>

#include <algorithm>
#include <utility>

#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Input.h"
#include "engine/InputLine.h"
#include "engine/MainThread.h"
#include "engine/Video.h"

namespace engine {

namespace {

std::shared_ptr<Keyboard> current;
std::string composed;
// A word that finishWord() has put into the text. The input method may still send it, even to the next keyboard.
std::string finished;
std::shared_ptr<Font> font;
int fontSize = 0;

// Return the place of the previous or the next character, seen from place `i`. Places are counted in bytes.
size_t before(const std::string& s, size_t i) {
    while (i > 0 && (s[--i] & 0xC0) == 0x80) {
    }
    return i;
}
size_t after(const std::string& s, size_t i) {
    while (i < s.size() && (s[++i] & 0xC0) == 0x80) {
    }
    return std::min(i, s.size());
}

int countCharacters(std::string_view s) {
    return int(std::count_if(s.begin(), s.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

struct Layout {
    int height = std::clamp(Device::height / 10, 24, 96);
    // The input line lies at the top when the device has an on-screen keyboard of its own, which would hide the bottom.
    int y = SDL_HasScreenKeyboardSupport() ? 0 : Device::height - height;
    // The line leaves out the screen's cut-out.
    int x = std::max(0, int(Device::safeArea.x));
    int end = std::min(Device::width, int(Device::safeArea.x + Device::safeArea.width));
    int gap = height / 8;
    int buttonWidth = height * 2;
    int buttonX = end - gap - buttonWidth;
};

}  // namespace

std::shared_ptr<Keyboard> Keyboard::open(const std::string& text, const Options& options) {
    if (Device::platform == Device::Keypad || !MainThread::isCurrent()) return {};
    InputLine::finishWord();
    current = std::make_shared<Keyboard>();
    current->options = options;
    current->setText(text);
    composed.clear();
    SDL_StartTextInput();
    return current;
}

bool Keyboard::isVisible() { return bool(current); }

const std::string& Keyboard::composing() { return composed; }

bool Keyboard::isOpen() const { return current.get() == this; }

int Keyboard::caretPosition() const { return countCharacters(std::string_view(content).substr(0, caret)); }

void Keyboard::setText(const std::string& text) {
    if (text == content) return;
    content = text;
    caret = content.size();
}

void Keyboard::close() {
    if (current.get() != this) return;
    InputLine::finishWord();
    current = nullptr;
    font = nullptr;
    SDL_StopTextInput();
}

std::shared_ptr<Keyboard> InputLine::keyboard() { return current; }

void InputLine::finish() {
    const auto keyboard = current;
    keyboard->close();
    keyboard->done = true;
}

// Puts the letters that an input method still shows into the text, and lets the method begin anew.
void InputLine::finishWord() {
    if (!current || composed.empty()) return;
    finished = composed;
    insert(finished);
    SDL_StopTextInput();
    SDL_StartTextInput();
}

void InputLine::type(const std::string& text) {
    if (current && std::exchange(finished, "") != text) insert(text);
}

void InputLine::insert(const std::string& text) {
    composed.clear();
    std::string accepted;
    for (const char c : text)
        if (current->options.kind == Keyboard::Numbers ? c >= '0' && c <= '9' : uint8_t(c) >= ' ' && c != 127)
            accepted += c;
    current->content.insert(current->caret, accepted);
    current->caret += accepted.size();
}

void InputLine::compose(const std::string& text) {
    composed = text;
    if (!text.empty()) finished.clear();
}

bool InputLine::key(int code) {
    if (!current) return false;
    finished.clear();  // the input method has not sent it, and the next text is a new one
    auto& text = current->content;
    auto& caret = current->caret;
    // With hideInput the game itself shows the text. While the text is empty, the game gets the keys left and right.
    if (Keyboard::hideInput && text.empty() && (code == KeyLeft || code == KeyRight)) return false;
    switch (code) {
        case KeyReturn:
            if (Keyboard::hideInput) return false;
            finish();
            break;
        case KeyEscape:
            if (Keyboard::hideInput) return false;
            current->close();
            break;
        case KeyLeft:
            caret = before(text, caret);
            break;
        case KeyRight:
            caret = after(text, caret);
            break;
        case KeyHome:
            caret = 0;
            break;
        case KeyEnd:
            caret = text.size();
            break;
        case KeyBackspace: {
            const size_t from = before(text, caret);
            text.erase(from, caret - from);
            caret = from;
            break;
        }
        case KeyDelete:
            text.erase(caret, after(text, caret) - caret);
            break;
        // The letter of any other key comes through type().
        default:
            return !Keyboard::hideInput || (code >= ' ' && code < KeyDelete);
    }
    return true;
}

void InputLine::copy() {
    if (current && !current->options.secure) SDL_SetClipboardText(current->content.c_str());
}

void InputLine::paste() {
    char* const text = SDL_GetClipboardText();
    if (current && text) insert(text);
    SDL_free(text);
}

bool InputLine::tap(int x, int y) {
    finishWord();
    const Layout at;
    if (!current || Keyboard::hideInput || y < at.y || y >= at.y + at.height) return false;
    if (x >= at.buttonX) finish();
    return true;
}

void InputLine::paint() {
    if (!current || Keyboard::hideInput) return;
    constexpr Argb wood = 0xFF4A2F1B, paper = 0xFFF8EBCB, ink = 0xFF2E1C10, pale = 0xFFA08A6A, brass = 0xFFE0A030;
    const Layout at;
    if (!font || fontSize != at.height / 2) {
        fontSize = at.height / 2;
        font = Font::open("", fontSize);
    }

    std::string text = current->content;
    text.insert(current->caret, composed);
    size_t caret = current->caret + composed.size();
    if (current->options.secure) {
        caret = size_t(countCharacters(std::string_view(text).substr(0, caret)));
        text = std::string(size_t(countCharacters(text)), '*');
    }

    video::fill({at.x, at.y, at.end - at.x, at.height}, wood);
    const Box field{at.x + at.gap, at.y + at.gap, at.buttonX - at.x - 2 * at.gap, at.height - 2 * at.gap};
    video::fill(field, paper);
    video::beginClip(field);
    const int y = (field.h - font->height()) / 2;
    const int caretX = font->width(std::string_view(text).substr(0, caret));
    // A long text moves to the left, so that the caret stays in sight.
    const int x = std::min(at.gap, field.w - at.gap - caretX);
    if (text.empty())
        font->draw(current->options.placeholder, x, y, pale);
    else
        font->draw(text, x, y, ink);
    if (Clock::now() / 500 % 2 == 0) video::fill({x + caretX, y, std::max(1, at.height / 24), font->height()}, ink);
    video::endClip();
    video::fill({at.buttonX, at.y + at.gap, at.buttonWidth, at.height - 2 * at.gap}, brass);
    font->draw("OK", at.buttonX + at.buttonWidth / 2, at.y + (at.height - font->height()) / 2, ink, 2);
}

}  // namespace engine
