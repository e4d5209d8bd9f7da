#pragma once

template <class T>
class Ref;

// How long a static field lasts stands before its type. An ofHero<int8_t> is an int8_t like any other, and the next
// hero finds it as it is declared: tools/spans reads the declarations, and the game knows from there what to start
// over.
template <class T>
using ofMap = T;  // until the hero goes to another map
template <class T>
using ofHero = T;  // until he leaves the world, or the next hero's record comes
template <class T>
using ofHabit = T;  // until the player logs out, or chooses another hero
template <class T>
using ofRun = T;  // until the game stops or starts anew: what was set, loaded and laid out
template <class T>
using ofProgram = T;  // as long as the program: the device, and what must outlast a new start

// A static object that is there from the start. At the end of its span a list is emptied, as others may hold it;
// anything else is made anew.
template <class T>
using Made = Ref<T>;

namespace spans {

// Each ends with the next one.
enum Span { Map, Hero, Habit, Run, Program };

// The game starts: makes whatever is Made.
void begin();
void end(Span span);

// Calls startOver(field) whenever that span ends.
void atEndOf(Span span, void* field, void (*startOver)(void* field));

// The same for a variable that only its own source file sees: int& level = spans::kept<int>(spans::Hero, 100);
template <class T>
T& kept(Span span, const T& first = {}) {
    struct Kept {
        T value;
        const T first;
    };
    auto* const kept = new Kept{first, first};
    atEndOf(span, kept, [](void* field) { static_cast<Kept*>(field)->value = static_cast<Kept*>(field)->first; });
    return kept->value;
}

}  // namespace spans
