#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/Input.h"

namespace engine {

// Steps that run on the main thread between ticks, each so many seconds after the one before it.
struct Step {
    double wait = 0;
    std::function<void()> work;
};
using Job = std::vector<Step>;

// What the engine drives.
class Program {
public:
    virtual ~Program() = default;
    // Once, before the first tick and before the window opens.
    virtual void onStart() = 0;
    virtual void onTick() = 0;
    // Every GUI event. Only the repaint may draw.
    virtual void onGui(const Event& event) = 0;
    virtual void onPause(bool paused) = 0;
    virtual void onQuit() = 0;
    // The last call: whatever needs the window or the sound has to go.
    virtual void onEnd() = 0;
};

// The window and its loop. Tests and tours go without the loop and call tick(), gui() and repaint() by hand, with the
// clock and the seed that they set before.
class App {
public:
    static constexpr int ticksPerSecond = 30;

    // Opens the window, or a picture in memory where there is no display.
    static void start(Program& program, const std::string& title);
    // The loop, until quit().
    static void run();
    static void quit();
    static bool isQuitting();
    // Tells the program to end, and lets go of the window and the sound.
    static void stop();

    // Job steps that are due, and one tick of the program.
    static void tick();
    static void gui(const Event& event = {});
    static void repaint();

    // What the player does, each a GUI event of its own. Device pixels from the top left, as windows count them.
    static void pointer(Event::Kind kind, int x, int y);
    static void key(int code, bool down, bool shift = false);
    // Letters as the system's input method makes them. They reach an open keyboard and nothing else.
    static void type(const std::string& text);

    // Starts with the next tick.
    static void addJob(Job job);
    // The window's size on a PC. A size from the switches stays.
    static void setResolution(int width, int height);
    // Turns the screen the long way, where it can be turned.
    static void forceLandscape();
};

}  // namespace engine
