#pragma once
#include <cstdint>
#include <iosfwd>
#include <string>
#include <vector>

namespace engine {

// Plays the game from lines of text and takes pictures of it. Empty lines and those that begin with # are skipped. Each
// other line is answered by one line: "ok", the file of a picture, or "error: ..." and why. The game's clock goes on
// only by ticks, however long they really take. Points are device pixels from the top left, as the pictures show them.
// A text is tapped half a second after it was found, as a dialog that has just opened accepts no answer before. `until`
// and `gone` fail after 900 ticks.
//   tap X Y | tap TEXT          drag X1 Y1 X2 Y2 TICKS      down X Y   move X Y   up X Y
//   key KEY                     hold KEY   release KEY      type TEXT
//   wait TICKS                  until TEXT | gone TEXT      shot NAME
//   seen TEXT                   answers "yes" or "no", and no time passes
// A KEY is a letter, a digit or a mark, or up, down, left, right, enter, escape, backspace, tab, space, f1, f2, f3.
class Tour {
public:
    Tour(std::istream& lines, std::ostream& answers, std::string shotFolder);
    // Performs the lines until they or the game end. Returns how many have failed.
    int run();

private:
    std::string perform(const std::string& line);
    void step();
    // Plays this number of ticks, with a short pause for the network before each.
    void wait(int ticks);
    std::string until(const std::string& text, bool isShown);

    std::istream& lines;
    std::ostream& answers;
    std::string shotFolder;
    int64_t startTime;
    int64_t ticks = 0;
};

}  // namespace engine
