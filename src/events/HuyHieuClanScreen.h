#pragma once
#include "events/LuckyScreen.h"

class InputDialog;
class MainImage;
class Potion;

// The draw in which the player throws journey coins into a chest, one after the other. A badge ends the series.
class HuyHieuClanScreen : public LuckyScreen {
public:
    void create();

    // Makes the next draw at the next tick.
    void showQuickOpenXu() { isNextDrawDue = true; }
    void cShowQuickOpenXu();  // asks the server for the next draw, or ends the series
    void stopOpenXu();
    // Ends a series of draws when the player has tapped its button.
    void updatePointerOpenXu();
    void createEff(int16_t type, int subtype, int x, int y, int xto, int yto) {
        addEffect(type, subtype, x, y, xto, yto);
    }

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void stopRoutines() override;
    void paintVongQuay(mGraphics& g) override;
    void loadImgVongQuay() override;
    void UpdateStepQuaySo() override;

    Ref<FrameImage> fraRuong;
    // The coins, and the badge that was won last.
    Ref<MainItem> potionQuay;
    Ref<Potion> potionNhan;
    bool isThanhCong = false;  // true when the draw that is being shown has won a badge
    // The dialog that asks for the number of coins. It is Weak because the dialog holds this screen.
    Weak<InputDialog> input;
    bool isContinue = false;  // set, but never used
    Ref<MainImage> imgNhan;
    Ref<FrameImage> fraNhan;
    int tickRuong = 0;  // the frame of the chest

    inline static ofHero<Ref<HuyHieuClanScreen>> instance;
    inline static ofRun<Pictures> mImgHuyHieu;
    // Draws that are still to be made, and whether a series is running.
    inline static ofHero<int> numXuInput = 1;
    inline static ofHero<bool> isRunningOpenXu = false;

private:
    void askCount();
    void beginSeries();
    void fetchBadge();
    void showOutcome();

    bool isNextDrawDue = false;
    // The time at which the server was asked for the next draw; 0 while no draw is awaited.
    int64_t timeAsked = 0;
};
