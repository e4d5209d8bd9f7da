#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/Input.h"

namespace engine {

// A step of a job. Its `work` runs on the main thread, `wait` seconds after the step before it or, for the first, after
// the job's start.
struct Step {
    double wait = 0;
    std::function<void()> work;
};
using Job = std::vector<Step>;

// The functions of the game that the engine calls.
class Program {
public:
    virtual ~Program() = default;
    // Called once, before the first tick and before the window opens.
    virtual void onStart() = 0;
    virtual void onTick() = 0;
    // Called for every GUI event. The program may draw only when the event is a Repaint.
    virtual void onGui(const Event& event) = 0;
    virtual void onPause(bool paused) = 0;
    virtual void onQuit() = 0;
    // The last call. The program must now release whatever needs the window or the sound.
    virtual void onEnd() = 0;
};

// The window and the loop that runs the game. Tours (see Tour.h) and most tests that play the game don't run the loop:
// they set the clock and the random seed, and call tick(), sendGuiEvent() and repaint() themselves.
class App {
public:
    static constexpr int ticksPerSecond = 30;

    // Starts the program and opens its window. Without a display the game draws into memory.
    static void start(Program& program, const std::string& title);
    // Runs the game until quit() is called, or the player or the system ends it.
    static void run();
    static void quit();
    static bool isQuitting();
    // Ends the program, and closes the window and the sound.
    static void stop();

    // Runs the job steps that are due, then one tick of the program.
    static void tick();
    static void sendGuiEvent(const Event& event = {});
    static void repaint();

    // These two turn what the player does into GUI events, unless the input line of the on-screen keyboard takes it. x
    // and y are device pixels from the top left.
    static void pointer(Event::Kind kind, int x, int y);
    static void key(int code, bool down, bool shift = false);
    // Types letters into the on-screen keyboard. When it is closed, nothing happens.
    static void type(const std::string& text);

    // Adds a job, which starts in the next tick.
    static void addJob(Job job);
    // Sets the window's size, unless Device::isSizeFixed.
    static void setResolution(int width, int height);
    // Turns the screen to landscape, on devices that can do so.
    static void forceLandscape();
};

}  // namespace engine
