/*
 * Plays a script of commands against the game and writes an answer for each. run() reads the lines
 * and hands them to perform(), which sends input to App, looks for texts on the screen or takes a
 * picture. Commands that let the game go on do so through step(), which sets the clock one tick
 * further, runs the tick, the event and the repaint, and lets the network settle around them. So
 * the game's time follows the count of ticks, not the real time.
 */
#include "engine/Tour.h"

#include <algorithm>
#include <chrono>
#include <exception>
#include <filesystem>
#include <istream>
#include <map>
#include <ostream>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Keyboard.h"
#include "engine/Tcp.h"
#include "engine/Video.h"

namespace engine {

namespace {

// How long `until` and `gone` wait at most, in ticks.
constexpr int ticksToWait = 30 * App::ticksPerSecond;

// A single character stands for its own code, so "a" gives 97. An empty name is not in the table
// and throws like an unknown one.
int keyOf(const std::string& name) {
    static const std::map<std::string, int> names{{"up", KeyUp},
                                                  {"down", KeyDown},
                                                  {"left", KeyLeft},
                                                  {"right", KeyRight},
                                                  {"enter", KeyReturn},
                                                  {"escape", KeyEscape},
                                                  {"backspace", KeyBackspace},
                                                  {"tab", KeyTab},
                                                  {"space", ' '},
                                                  {"f1", KeyF1},
                                                  {"f2", KeyF2},
                                                  {"f3", KeyF3}};
    if (name.size() == 1) return name[0];
    const auto known = names.find(name);
    if (known == names.end()) throw std::invalid_argument("no such key: " + name);
    return known->second;
}

// Returns what follows the words already read, with its inner blanks, so that a text may have
// several words. Empty when nothing is left.
std::string restOf(std::istringstream& words) {
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest;
}

// Looks for a text on the screen. One that equals `text` comes before one that only contains it, and of several such
// texts this returns the one that was drawn last.
const video::ShownText* findShown(const std::string& text) {
    const video::ShownText* found = nullptr;
    // If "OK" is drawn before "OK to all", a search for "OK" keeps the first, as the second only
    // contains it. The result points into this list, so perform() looks again after a wait.
    for (const auto& shown : video::texts())
        if (shown.text == text || (shown.text.find(text) != std::string::npos && (!found || found->text != text)))
            found = &shown;
    return found;
}

}  // namespace

Tour::Tour(std::istream& lines, std::ostream& answers, std::string shotFolder)
    : lines(lines), answers(answers), shotFolder(std::move(shotFolder)), startTime(Clock::now()) {
    Clock::set(startTime);
    video::keepTexts(true);
}

// Returns how many commands failed. A failure does not end the tour: its answer starts with
// "error: ", and the next line follows.
int Tour::run() {
    int failed = 0;
    std::string line;
    while (!App::isQuitting() && std::getline(lines, line)) {
        // Cuts off the blanks at the end.
        line.erase(std::min(line.find_last_not_of(" \t\r") + 1, line.size()));
        // A line of blanks is empty by now, as npos + 1 wraps to 0.
        if (line.empty() || line[0] == '#') continue;
        std::string answer;
        try {
            answer = perform(line);
        } catch (const std::exception& e) {
            answer = std::string("error: ") + e.what();
            failed++;
        }
        // std::endl flushes, so a sender that waits for each answer before its next command gets
        // it at once.
        answers << answer << std::endl;
    }
    return failed;
}

void Tour::step() {
    ticks++;
    Tcp::waitUntilIdle();
    // Computed from the start each time, so that rounding does not add up: at 30 ticks a second,
    // ticks 1, 2 and 3 come 33, 66 and 100 ms after it.
    Clock::set(startTime + ticks * 1000 / App::ticksPerSecond);
    // Each call may begin something on the network, such as opening a connection. The next call must find it done.
    App::tick();
    Tcp::waitUntilIdle();
    App::sendGuiEvent();
    Tcp::waitUntilIdle();
    App::repaint();
    Tcp::waitUntilIdle();
}

// The parameter hides the member `ticks`, which step() counts up. Zero or less does nothing.
void Tour::wait(int ticks) {
    for (int i = 0; i < ticks && !App::isQuitting(); i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        step();
    }
}

// Looks before it waits, so a text that is already as wanted costs no tick. Gives up after 900
// ticks, which are 30 seconds of the game's time.
std::string Tour::until(const std::string& text, bool isShown) {
    for (int i = 0; i < ticksToWait; i++) {
        if (bool(findShown(text)) == isShown) return "ok";
        // The server runs in real time, and the tour much faster. After 60 ticks the tour slows down and waits for it.
        if (i > 60) std::this_thread::sleep_for(std::chrono::milliseconds(15));
        wait(1);
    }
    throw std::runtime_error((isShown ? "not seen: " : "still there: ") + text);
}

// Returns "ok" unless the command has an answer of its own, and throws when it cannot be carried
// out. The lambdas take their words from `words` one after another, so the order of their calls is
// the order in the line.
std::string Tour::perform(const std::string& line) {
    std::istringstream words(line);
    std::string command;
    words >> command;
    const auto number = [&] {
        int n = 0;
        if (!(words >> n)) throw std::invalid_argument("a number is missing: " + line);
        return n;
    };
    const auto word = [&] {
        std::string w;
        words >> w;
        return w;
    };
    // Each event gets a tick of its own, as the game merges the events of one tick.
    const auto sendPointer = [&](Event::Kind kind, int x, int y) {
        App::pointer(kind, x, y);
        step();
    };
    const auto sendKey = [&](int code, bool isDown) {
        App::key(code, isDown);
        step();
    };

    if (command == "tap") {
        std::string target = restOf(words);
        std::istringstream point(target);
        int x = 0, y = 0;
        // "tap 120 80" is a point, but "tap 3 lives" is a text, since no second number can be
        // read.
        const bool isPoint = bool(point >> x >> y);
        if (!isPoint) {
            // A dialog that has just appeared accepts no answer for half a second, which is 15 ticks.
            constexpr int ticksBeforeTap = 16;
            // The text may move or vanish during this wait, so its place is taken from the second
            // search. A text that is not there fails at once; a script puts `until` first if it
            // has to appear.
            if (findShown(target)) wait(ticksBeforeTap);
            const auto* const shown = findShown(target);
            if (!shown) throw std::runtime_error("not seen: " + target);
            x = shown->area.x + shown->area.w / 2;
            y = shown->area.y + shown->area.h / 2;
        }
        sendPointer(Event::PointerDown, x, y);
        sendPointer(Event::PointerUp, x, y);
    } else if (command == "drag") {
        // One declaration reads its numbers from left to right, which the arguments of a single
        // call would not guarantee. At least one move comes before the release.
        const int x1 = number(), y1 = number(), x2 = number(), y2 = number(), steps = std::max(1, number());
        sendPointer(Event::PointerDown, x1, y1);
        // Multiplying before dividing makes the last move end exactly at x2, y2: from 0 to 100 in
        // 3 steps gives 33, 66 and 100.
        for (int i = 1; i <= steps; i++)
            sendPointer(Event::PointerMove, x1 + (x2 - x1) * i / steps, y1 + (y2 - y1) * i / steps);
        sendPointer(Event::PointerUp, x2, y2);
    } else if (command == "down" || command == "move" || command == "up") {
        const int x = number(), y = number();
        sendPointer(command == "down"   ? Event::PointerDown
                    : command == "move" ? Event::PointerMove
                                        : Event::PointerUp,
                    x, y);
    } else if (command == "key") {
        const int code = keyOf(word());
        sendKey(code, true);
        sendKey(code, false);
    } else if (command == "hold" || command == "release") {
        const bool isDown = command == "hold";
        // Sends only one half of a key press, so that other commands can come between.
        sendKey(keyOf(word()), isDown);
    } else if (command == "type") {
        const std::string text = restOf(words);
        // With the keyboard visible the whole text takes one tick, otherwise each character takes
        // two, so "abc" takes six.
        if (Keyboard::isVisible()) {
            App::type(text);
            step();
        } else {
            for (const char c : text) {
                sendKey(c, true);
                sendKey(c, false);
            }
        }
    } else if (command == "wait") {
        wait(number());
    } else if (command == "until") {
        return until(restOf(words), true /* shown */);
    } else if (command == "seen") {
        // Does not wait, and "no" does not count as a failure, unlike a vain `until`.
        return findShown(restOf(words)) ? "yes" : "no";
    } else if (command == "gone") {
        return until(restOf(words), false /* no longer shown */);
    } else if (command == "shot") {
        const std::string name = word();
        // Without a slash in its name, the picture lands directly in the folder for shots.
        if (name.empty() || name.find('/') != std::string::npos) throw std::invalid_argument("a picture needs a name");
        std::filesystem::create_directories(shotFolder);
        const std::string file = shotFolder + "/" + name + ".png";
        video::screenshot(file);
        return file;
    } else {
        throw std::invalid_argument("no such command: " + command);
    }
    return "ok";
}

}  // namespace engine
