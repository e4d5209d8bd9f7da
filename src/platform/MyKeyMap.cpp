/*
 * Turns an engine key code into the game's own. Small letters, digits and a few signs keep their
 * character code, the other known keys become negative numbers, and the rest give 0.
 */
#include "platform/MyKeyMap.h"

#include "engine/Device.h"
#include "engine/Input.h"

int MyKeyMap::map(int key) {
    if (engine::Device::platform == engine::Device::Keypad) {
        // Star, hash and the soft keys, which no other device has.
        if (key == '*' || key == '#') return key;
        // Both soft keys must be handled before the switch, which would turn them into -21 and
        // -22, the codes that MotherCanvas looks up as PC keys.
        if (key == engine::KeyF1) return -6;
        if (key == engine::KeyF2) return -7;
    }
    if ((key >= 'a' && key <= 'z') || (key >= '0' && key <= '9')) return key;
    switch (key) {
        case ' ':
        case '-':
        case '.':
        case '@':
            return key;
        case engine::KeyUp:
            return -1;
        case engine::KeyDown:
            return -2;
        case engine::KeyLeft:
            return -3;
        case engine::KeyRight:
            return -4;
        case engine::KeyReturn:
            return -5;
        case engine::KeyBackspace:
            return -8;
        case engine::KeyF1:
            return -21;
        case engine::KeyF2:
            return -22;
        case engine::KeyF3:
            return -23;
        case '=':
            return -25;
        case engine::KeyTab:
            return -26;
        case engine::KeyEscape:
            return -27;
        default:
            return 0;
    }
}
