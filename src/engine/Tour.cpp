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

// How long "until" looks for a text, in ticks.
constexpr int ticksToWait = 30 * App::ticksPerSecond;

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

std::string restOf(std::istringstream& words) {
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest;
}

// Returns the shown text that equals `text`, or else one that contains it. Of several it takes the one drawn last.
const video::Shown* find(const std::string& text) {
    const video::Shown* found = nullptr;
    for (const auto& shown : video::texts())
        if (shown.text == text || (shown.text.find(text) != std::string::npos && (!found || found->text != text)))
            found = &shown;
    return found;
}

}  // namespace

Tour::Tour(std::istream& lines, std::ostream& answers, std::string shots)
    : lines(lines), answers(answers), shots(std::move(shots)), begin(Clock::now()) {
    Clock::set(begin);
    video::keepTexts(true);
}

int Tour::run() {
    int failed = 0;
    std::string line;
    while (!App::isQuitting() && std::getline(lines, line)) {
        line.erase(std::min(line.find_last_not_of(" \t\r") + 1, line.size()));
        if (line.empty() || line[0] == '#') continue;
        std::string answer;
        try {
            answer = perform(line);
        } catch (const std::exception& e) {
            answer = std::string("error: ") + e.what();
            failed++;
        }
        answers << answer << std::endl;
    }
    return failed;
}

void Tour::step() {
    ticks++;
    Tcp::waitUntilIdle();
    Clock::set(begin + ticks * 1000 / App::ticksPerSecond);
    // Wait for the network after each call, so that the next call sees a connection that the last one has opened.
    App::tick();
    Tcp::waitUntilIdle();
    App::gui();
    Tcp::waitUntilIdle();
    App::repaint();
    Tcp::waitUntilIdle();
}

void Tour::wait(int ticks) {
    for (int i = 0; i < ticks && !App::isQuitting(); i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        step();
    }
}

std::string Tour::until(const std::string& text, bool isShown) {
    for (int i = 0; i < ticksToWait; i++) {
        if (bool(find(text)) == isShown) return "ok";
        // A text that has not come within 60 ticks may need real time, on a busy machine even more.
        if (i > 60) std::this_thread::sleep_for(std::chrono::milliseconds(15));
        wait(1);
    }
    throw std::runtime_error((isShown ? "not seen: " : "still there: ") + text);
}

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
    const auto pointer = [&](Event::Kind kind, int x, int y) {
        App::pointer(kind, x, y);
        step();
    };
    const auto key = [&](int code, bool down) {
        App::key(code, down);
        step();
    };

    if (command == "tap") {
        std::string target = restOf(words);
        std::istringstream point(target);
        int x = 0, y = 0;
        if (!(point >> x >> y)) {
            // Waits a moment, as a person does before tapping what has just appeared.
            constexpr int ticksToAim = 16;
            if (find(target)) wait(ticksToAim);
            const auto* const shown = find(target);
            if (!shown) throw std::runtime_error("not seen: " + target);
            x = shown->area.x + shown->area.w / 2;
            y = shown->area.y + shown->area.h / 2;
        }
        pointer(Event::PointerDown, x, y);
        pointer(Event::PointerUp, x, y);
    } else if (command == "drag") {
        const int x1 = number(), y1 = number(), x2 = number(), y2 = number(), steps = std::max(1, number());
        pointer(Event::PointerDown, x1, y1);
        for (int i = 1; i <= steps; i++)
            pointer(Event::PointerMove, x1 + (x2 - x1) * i / steps, y1 + (y2 - y1) * i / steps);
        pointer(Event::PointerUp, x2, y2);
    } else if (command == "down" || command == "move" || command == "up") {
        const int x = number(), y = number();
        pointer(command == "down"   ? Event::PointerDown
                : command == "move" ? Event::PointerMove
                                    : Event::PointerUp,
                x, y);
    } else if (command == "key") {
        const int code = keyOf(word());
        key(code, true);
        key(code, false);
    } else if (command == "hold" || command == "release") {
        key(keyOf(word()), command == "hold");
    } else if (command == "type") {
        const std::string text = restOf(words);
        if (Keyboard::isVisible()) {
            App::type(text);
            step();
        } else {
            for (const char c : text) {
                key(c, true);
                key(c, false);
            }
        }
    } else if (command == "wait") {
        wait(number());
    } else if (command == "until") {
        return until(restOf(words), true);
    } else if (command == "seen") {
        return find(restOf(words)) ? "yes" : "no";
    } else if (command == "gone") {
        return until(restOf(words), false);
    } else if (command == "shot") {
        const std::string name = word();
        if (name.empty() || name.find('/') != std::string::npos) throw std::invalid_argument("a picture needs a name");
        std::filesystem::create_directories(shots);
        const std::string file = shots + "/" + name + ".png";
        video::screenshot(file);
        return file;
    } else {
        throw std::invalid_argument("no such command: " + command);
    }
    return "ok";
}

}  // namespace engine
