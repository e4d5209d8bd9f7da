#pragma once
#include "events/LuckyScreen.h"

class InputDialog;

// The dice table: bets on big or small, until the server rolls three dice. Each round has a new screen.
class TaiXiuScreen : public LuckyScreen {
public:
    static constexpr int8_t NONE = -1, SMALL = 0, BIG = 1;
    // The steps of a roll. After them STEP_KETQUA shows the result.
    static constexpr int8_t STEP_FAST = 1, STEP_SLOW = 3;

    void create(const std::string& name, int tongTai, int tongXiu, int daCuoc, int8_t cua, int16_t time);
    // Takes the side that has won and the three dice. With `isEff` the roll is played first.
    void SetXucXac(int8_t kq, int8_t x1, int8_t x2, int8_t x3, bool isEff);
    void SetDatCuoc(int tongTai, int tongXiu, int daCuoc, int8_t cua);
    void SetUpdateTaiXiu(int tongTai, int tongXiu);
    void IncreaseIndexShowKq();  // lights the other side, and shows other faces of the dice

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void UpdateStepQuaySo() override;

    std::string nameList;      // the window's title
    Ref<iCommand> cmdDatCuoc;  // bets a sum that the player types
    Ref<iCommand> cmdTatTay;   // bets a sum from a menu, 1 to 20 million
    Ref<FrameImage> fraTaiXiu, fraXucXac;
    int tongTienTai = 0;            // what all players have bet on big
    int tongTienXiu = 0;            // what all players have bet on small
    int daCuoc = 0;                 // what this player has bet
    int16_t countDown = 0;          // the seconds until the dice roll
    int8_t cua = NONE;              // the side on which the player has bet
    int8_t kq = NONE;               // the side that has won
    int8_t x1 = 0, x2 = 0, x3 = 0;  // the dice of the result, from 1 to 6
    // The dialog that asks for a stake. It is Weak because the dialog holds this screen.
    Weak<InputDialog> input;
    int64_t timeBegin = 0;                   // when the countdown last moved
    int64_t timeUpdate = 0;                  // when the server was last asked for what all players have bet
    int64_t timeOffered = 0;                 // when the menu of sums was last opened
    bool isEffKq = false;                    // set, but never used
    bool isSendSv = false;                   // whether the countdown is over, and the result will soon be asked for
    int indexShowKq = NONE;                  // the side that is lit while the dice roll
    int index1 = 0, index2 = 0, index3 = 0;  // the faces of the rolling dice, from 0 to 5

    inline static ofHero<Ref<TaiXiuScreen>> instance;

private:
    void shakeDice();
    void offerSides(const std::string& title, int commandForBig, int commandForSmall);
    void offerStakes(int8_t side);
    void askStake(int8_t side);
    void betTyped(int8_t side);
    void showOutcome();
    void paintSide(mGraphics& g, int8_t side, int xSide, int total);
};
