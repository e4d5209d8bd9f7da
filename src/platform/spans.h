#pragma once

template <class T>
class Ref;

// These names say how long a static field keeps its value. An ofHero<int8_t> is an int8_t like any other, but gets its
// first value back for the next hero. tools/spans finds these fields while the game is built.
template <class T>
using ofMap = T;  // until the hero goes to another map
template <class T>
using ofHero = T;  // until the hero leaves the world, or the next hero's record comes
template <class T>
using ofHabit = T;  // until the player logs out, or chooses another hero
template <class T>
using ofRun = T;  // until the game stops or starts anew: for settings, loaded data and the like
template <class T>
using ofProgram = T;  // until the program ends: for facts about the device and the like

// A static object that the game makes when it starts. At the end of its span a list or table is emptied, as others may
// hold it; any other object is replaced by a new one. When the game stops, these handles become empty until begin().
template <class T>
using Made = Ref<T>;

namespace spans {

// When a span ends, all those before it in this list end, too.
enum Span { Map, Hero, Habit, Run, Program };

// Makes all Made objects. Called when the game starts.
void begin();
void end(Span span);

// From now on, startOver(field) is called whenever that span ends.
void atEndOf(Span span, void* field, void (*startOver)(void* field));

// Makes a variable of that span for a single source file: int& level = spans::kept<int>(spans::Hero, 100);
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
