#pragma once
#include <SDL_keycode.h>

namespace engine {

// Key codes are those of SDL, named here so that the key map need not know it.
enum KeyCode : int {
    KeyReturn = SDLK_RETURN, KeyEnter = SDLK_KP_ENTER, KeyBackspace = SDLK_BACKSPACE, KeyTab = SDLK_TAB,
    KeyEscape = SDLK_ESCAPE, KeyUp = SDLK_UP, KeyDown = SDLK_DOWN, KeyLeft = SDLK_LEFT, KeyRight = SDLK_RIGHT,
    KeyF1 = SDLK_F1, KeyF2 = SDLK_F2, KeyF3 = SDLK_F3, KeyDelete = SDLK_DELETE, KeyHome = SDLK_HOME, KeyEnd = SDLK_END,
    KeyBack = SDLK_AC_BACK,
};

// One GUI event. Layout events come by themselves, several a frame; exactly one repaint follows each tick.
struct Event {
    enum Kind { Layout, PointerDown, PointerMove, PointerUp, KeyDown, KeyUp, Repaint };
    Kind kind = Layout;
    // Letters, digits and marks are their own character codes, the others are the codes above.
    int key = 0;
};

// The pointer and the keys as they stand at the running GUI event.
struct Input {
    // In device pixels from the bottom left of the screen.
    static inline float x = 0, y = 0;
    static inline bool held = false;
    // The primary button, or the first finger, went down or came up with this event.
    static inline bool pressed = false, released = false;
    static inline bool shift = false;
    // The running event.
    static inline Event event;
};

}  // namespace engine
