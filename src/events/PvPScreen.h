#pragma once
#include "ui/MainScreen.h"

class MainObject;

// The screen on which the player looks for an opponent in the arena, and both say that they are ready.
class PvPScreen : public MainScreen {
public:
    static constexpr int8_t PVP_OPEN = 0, PVP_FIND = 1, PVP_FIND_CANCLE = 2, PVP_FIND_OK = 3, PVP_READY = 4,
                            PVP_CANCLE = 5, PVP_ERROR = 6;

    void create();
    // Shows what has happened in the arena: one of the PVP_ values. The caller first sets what else the server has
    // sent, such as numPlayerWait.
    void setAction(int8_t action);
    void setPosCmd();
    void setMStr(const std::string& str);
    void setObjPvp(const Ref<MainObject>& obj);
    // Dresses the opponent like a new hero of that class.
    void setCharClass(int8_t clazz);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    int x = 0, y = 0, w = 180, h = 190;
    // The y of the figures' feet.
    int yPaintChar = 0;
    Ref<MainObject> objPvP;
    Array<std::string> mstrShow;
    // How far the figures stand from the middle, and by how much this grows each tick, in pixels.
    int xMoveEff = 0, vxMoveEff = 0;
    bool isMeReady = false, isOtherReady = false, isfind = false;
    // The seconds left to get ready, and when the current second began.
    int16_t timeReady = 0;
    int64_t timeBeginReady = 0;
    int16_t numPlayerWait = 0;
    Ref<mVector<iCommand>> vecCmd;
    int idCommand = 0;
    Ref<iCommand> cmdFind, cmdCancle, cmdReady, cmdFindCancle;

    inline static ofMap<Ref<PvPScreen>> instance;

private:
    void resetSearch();
    void paintFigures(mGraphics& g);
    void paintStatus(mGraphics& g, int top);
};
