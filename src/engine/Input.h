#pragma once

namespace engine {

// Letters, digits and marks are their own character codes, letters in lower case. The other keys follow.
enum KeyCode : int {
    KeyBackspace = 8,
    KeyTab = 9,
    KeyReturn = 13,
    KeyEscape = 27,
    KeyDelete = 127,
    KeyUp = 1000,
    KeyDown,
    KeyLeft,
    KeyRight,
    KeyHome,
    KeyEnd,
    KeyF1,
    KeyF2,
    KeyF3,
};

// One GUI event. Layout events come by themselves, several a frame; exactly one repaint follows each tick.
struct Event {
    enum Kind { Layout, PointerDown, PointerMove, PointerUp, KeyPressed, KeyReleased, Repaint };
    Kind kind = Layout;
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
    static inline Event event;
};

}  // namespace engine
