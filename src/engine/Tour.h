#pragma once
#include <cstdint>
#include <iosfwd>
#include <string>
#include <vector>

namespace engine {

// Plays the game from lines of text and takes pictures of it. Empty lines and those that begin with # are skipped. Each
// other line is answered by one line: "ok", the file of a picture, or "error: ..." and why. Time runs by ticks, as fast
// as the machine allows. Points are device pixels from the top left, as the pictures show them. A text is tapped half a
// second after it was found, as a person would do. Until then a dialog accepts no answer. `until` and `gone` fail after
// 900 ticks.
//   tap X Y | tap TEXT          drag X1 Y1 X2 Y2 TICKS      down X Y   move X Y   up X Y
//   key KEY                     hold KEY   release KEY      type TEXT
//   wait TICKS                  until TEXT | gone TEXT      shot NAME
//   seen TEXT                   answers "yes" or "no", and no time passes
// A KEY is a letter, a digit or a mark, or up, down, left, right, enter, escape, backspace, tab, space, f1, f2, f3.
class Tour {
public:
    Tour(std::istream& lines, std::ostream& answers, std::string shots);
    // Performs all lines. Returns how many have failed.
    int run();

private:
    std::string perform(const std::string& line);
    void step();
    // Plays so many ticks, with a short pause for the network before each.
    void wait(int ticks);
    std::string until(const std::string& text, bool isShown);

    std::istream& lines;
    std::ostream& answers;
    std::string shots;
    int64_t begin;
    int64_t ticks = 0;
};

}  // namespace engine
