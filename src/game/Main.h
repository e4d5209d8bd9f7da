#pragma once
#include <cstdint>
#include <string>

#include "engine/App.h"
#include "engine/Device.h"
#include "platform/handles.h"
#include "platform/mGraphics.h"

class GameMidlet;

// The program that the engine drives. It starts the game on the tenth tick, then updates it each tick, hands it input
// and received messages on each GUI event, and paints it within the screen's safe area.
class Main : public Object, public engine::Program {
public:
    inline static ofProgram<Ref<Main>> main;
    inline static ofProgram<Ref<mGraphics>> g;
    inline static ofProgram<Ref<GameMidlet>> midlet;
    // First part of every resource path.
    inline static const std::string res = "res";
    inline static ofProgram<bool> isCompactDevice = false;
    // The part of the screen that the game draws into, in device pixels; all zero for the whole screen.
    inline static ofProgram<engine::Area> safeArea;

    static int scWidth();
    static int scHeight();
    // Whether the calling thread is the main thread. No other thread may measure texts or draw.
    static bool IsSafeToUseGUI();
    static void AddJob(engine::Job job);
    static void closeKeyBoard();
    static void exit();
    static bool detectCompactDevice();
    static bool checkCanSendSMS();
    static std::string GetMacAddress();
    // Appends an error to "crash_log.txt" among the game's files.
    static void HandleLog(const std::string& logString, const std::string& stackTrace, const std::string& type);

    void onStart() override;
    void onTick() override;
    void onGui(const engine::Event& event) override;
    void onPause(bool paused) override;
    void onQuit() override;
    void onEnd() override;

    void checkSetSafeArea();

    int updateCount = 0;  // how often the game has been updated
    int paintCount = 0;   // how often it has been painted
    int count = 0;        // how many ticks the program has had
    bool isRun = false;

private:
    void setsizeChange();
    void checkInput();
    void paint();

    // 1 from a press of the pointer until its release.
    int valueKey = 0;
    int64_t timeCheckSafe = -1000;
};
