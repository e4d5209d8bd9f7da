#pragma once
#include "events/LuckyScreen.h"
#include "platform/myReader.h"

// The wheel of shells: a light runs around one ring and stops on the prize, which may then leave the wheel.
class QuayOcSenScreen : public LuckyScreen {
public:
    static constexpr int8_t STEP_SHOW_KETQUA = 5;
    static constexpr int8_t TYPE_XOAY_RUBY = 3, TYPE_XOAY_OC_SEN = 4;
    static constexpr int16_t SHELL = 441, SHELL_PICTURE = 800, GLOW_PICTURE = 801;

    void create();
    // Returns to the usual ticket and pictures, and with `resetBase` to the usual button too.
    void reset(bool resetBase);
    void SetmNhan(const Bytes& m);
    // Begins a spin whose light will stop on this prize.
    void SetIndexQuaySo(int8_t index);
    // Moves the light to the next prize that is still on the wheel.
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
    // 1 for each prize that has been won.
    Array<int8_t> mNhan;
    std::string title;
    int countRemainGift = 0;
    // The potion that is the wheel's ticket, and the server's pictures for the ticket and for the button.
    int16_t idVe = SHELL;
    int16_t idIconVongQuay = SHELL_PICTURE;
    int16_t iconBtnReset = -1;
    Ref<FrameImage> fraImgBtnReset;
    // True when prizes leave the wheel as they are won.
    bool isHideItem = true;

    inline static ofHero<Ref<QuayOcSenScreen>> instance;
    inline static ofRun<Ref<mImage>> imgPhatSang, imgOcSen;

private:
    bool isWon(int prize) const { return prize >= 0 && prize < mNhan.size() && mNhan[prize] == 1; }
    void placeShellButton(const Ref<FrameImage>& picture);
    void fetchPictures();
    void runLight(int ticksPerPrize);
    void updateSlowing();
    void updateResult();
    void endSpin();
    void paintRing(mGraphics& g);
    void paintGlow(mGraphics& g, int xAt, int yAt);
};
