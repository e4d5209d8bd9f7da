#pragma once
#include "events/LuckyScreen.h"

class InputDialog;

// The dice table: bets on big or small, until the server rolls three dice. Each round has a new screen.
class TaiXiuScreen : public LuckyScreen {
public:
    static constexpr int8_t NONE = -1, SMALL = 0, BIG = 1;
    // Steps of a roll: it is fast, then slows down. STEP_KETQUA shows the result.
    static constexpr int8_t STEP_FAST = 1, STEP_SLOW = 3;

    void create(const std::string& name, int tongTai, int tongXiu, int daCuoc, int8_t cua, int16_t time);
    // Takes the side that has won and the three dice. With `isEff` the roll is played first.
    void SetXucXac(int8_t kq, int8_t x1, int8_t x2, int8_t x3, bool isEff);
    void SetDatCuoc(int tongTai, int tongXiu, int daCuoc, int8_t cua);
    void SetUpdateTaiXiu(int tongTai, int tongXiu);
    void IncreaseIndexShowKq();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void UpdateStepQuaySo() override;

    std::string nameList;
    Ref<iCommand> cmdDatCuoc, cmdTatTay;
    Ref<FrameImage> fraTaiXiu, fraXucXac;
    // What all players have bet on big and on small, and what this player has bet.
    int tongTienTai = 0, tongTienXiu = 0, daCuoc = 0;
    int16_t countDown = 0;
    // The side on which the player has bet, and the side that has won.
    int8_t cua = NONE, kq = NONE;
    int8_t x1 = 0, x2 = 0, x3 = 0;
    // The dialog that asks for a stake. It is Weak because the dialog holds this screen.
    Weak<InputDialog> input;
    // When the countdown last moved, when the totals were last asked for, and when the stakes were last offered.
    int64_t timeBegin = 0, timeUpdate = 0, timeOffered = 0;
    bool isEffKq = false;
    // True when the result is still to be asked for.
    bool isSendSv = false;
    // While the dice roll: the side that is lit, and the faces that they show.
    int indexShowKq = NONE;
    int index1 = 0, index2 = 0, index3 = 0;

    inline static ofHero<Ref<TaiXiuScreen>> instance;

private:
    void shake();
    void offerSides(const std::string& title, int onBig, int onSmall);
    void offerStakes(int8_t side);
    void askStake(int8_t side);
    void betTyped(int8_t side);
    void showOutcome();
    void paintSide(mGraphics& g, int8_t side, int xSide, int total);
};
