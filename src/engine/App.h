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
    // Once, before the first tick.
    virtual void onStart() = 0;
    virtual void onTick() = 0;
    // Every GUI event; drawing is only allowed in a repaint.
    virtual void onGui(const Event& event) = 0;
    // Once a frame, before its tick.
    virtual void onFrame() = 0;
    virtual void onPause(bool paused) = 0;
    virtual void onQuit() = 0;
};

// The window and its loop. A test calls start() and then tick(), gui() and repaint() by hand, in any number, with the
// clock and the seed that it set before.
class App {
public:
    static constexpr int ticksPerSecond = 30;

    // Opens the window, or the drawing surface alone where there is no display.
    static void open(int width, int height, const std::string& title);
    static void close();
    // Another size for the window.
    static void resize(int width, int height);

    static void start(Program& program);
    // The loop, until somebody calls quit().
    static void run();
    static void quit();
    static bool isQuitting();

    static void tick();
    static void gui(const Event& event = {});
    static void repaint();
    // Starts the steps at once.
    static void start(Job job);
    // 0 stops ticks and jobs while the game is hidden, 1 lets them go on.
    static void setTimeScale(double scale);
};

}  // namespace engine
