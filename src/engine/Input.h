#pragma once

namespace engine {

// The codes of keys. Letters (in lower case), digits and marks have their character codes and are not listed here.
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

// A GUI event. Idle says only that time has passed, and may come several times between two ticks. One Repaint follows
// each tick.
struct Event {
    enum Kind { Idle, PointerDown, PointerMove, PointerUp, KeyPressed, KeyReleased, Repaint };
    Kind kind = Idle;
    int key = 0;
};

// The state of the pointer and the keys during the current GUI event.
struct Input {
    // The pointer's place in device pixels from the bottom left of the screen.
    static inline float x = 0, y = 0;
    static inline bool held = false;
    // Did the primary button or the first finger go down or up with this event?
    static inline bool pressed = false, released = false;
    static inline bool shift = false;
    static inline Event event;
};

}  // namespace engine
