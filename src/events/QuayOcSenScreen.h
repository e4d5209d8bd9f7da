#pragma once
#include "events/LuckyScreen.h"
#include "platform/myReader.h"

// The wheel of shells: a light runs from prize to prize and stops on the one that is won.
class QuayOcSenScreen : public LuckyScreen {
public:
    static constexpr int8_t STEP_SHOW_KETQUA = 5;
    static constexpr int8_t TYPE_XOAY_RUBY = 3, TYPE_XOAY_OC_SEN = 4;  // spins for rubies, and for tickets
    static constexpr int16_t SHELL = 441, SHELL_PICTURE = 800, GLOW_PICTURE = 801;

    void create();
    // Undoes what the server has changed about the wheel. With `resetBase`, the button cmdQuayOcSen also gets its usual
    // picture back.
    void reset(bool resetBase);
    void SetmNhan(const Bytes& m);
    // Begins a spin whose light will stop on this prize.
    void SetIndexQuaySo(int8_t index);
    // Moves the light to the next prize that can still be won.
    void IncreaseIndexShowPotion();

    void paint(mGraphics& g) override;
    void commandPointer(int index, int subIndex) override;
    void setPosPotion() override;
    void paintVongQuay(mGraphics& g) override;
    void loadImgVongQuay() override;
    void UpdateStepQuaySo() override;
    int updateNumve() override { return countTickets(idVe); }

    Ref<iCommand> cmdQuayOcSen;
    int8_t indexQuaySo = -1;  // the prize on which the light will stop; -1 between spins
    bool isClockwise = false;
    Array<int8_t> mNhan;  // for each prize: 1 if it has been won and cannot be won again
    std::string title;
    int countRemainGift = 0;                 // how many prizes can still be won
    int16_t idVe = SHELL;                    // the potion that serves as the ticket
    int16_t idIconVongQuay = SHELL_PICTURE;  // the number of the ticket's picture
    int16_t iconBtnReset = -1;               // the number of another picture for cmdQuayOcSen; -1 for none
    Ref<FrameImage> fraImgBtnReset;          // that picture
    bool isHideItem = true;                  // whether prizes leave the wheel as they are won

    inline static ofHero<Ref<QuayOcSenScreen>> instance;
    inline static ofRun<Ref<mImage>> imgPhatSang, imgOcSen;  // the glow of the light, and the ticket

private:
    bool isWon(int prize) const { return prize >= 0 && prize < mNhan.size() && mNhan[prize] == 1; }
    void placeShellButton(const Ref<FrameImage>& picture);
    void fetchPictures();
    void moveLightEvery(int ticksPerPrize);
    void updateSlowing();
    void updateResult();
    void endSpin();
    void paintPrizes(mGraphics& g);
    void paintGlow(mGraphics& g, int xAt, int yAt);
};
