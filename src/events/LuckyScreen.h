#pragma once
#include "ui/MainScreen.h"

class Item_Drop;
class MainEffect;
class MainItem;

// The wheel of luck, and the base class of all other games of chance. The server chooses the prizes; this class only
// shows the game.
class LuckyScreen : public MainScreen {
public:
    static constexpr int8_t STEP_WAIT_BEGIN = 0, STEP_BEGIN = 1, STEP_WAIT_QUAY = 2, STEP_QUAY = 3, STEP_KETQUA = 4;
    // Values of typeQuay: one spin, or several at once.
    static constexpr int8_t TYPE_1 = 0, TYPE_3 = 1;
    static constexpr int16_t ID_TICKET = 0;
    // The potion that a spin costs.
    static constexpr int16_t WHEEL_TICKET = 232;

    void create();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    // Puts the prizes on the rings.
    virtual void setPosPotion();
    virtual void paintVongQuay(mGraphics& g);
    virtual void loadImgVongQuay();
    virtual void UpdateStepQuaySo();
    // Returns how many tickets are left.
    virtual int updateNumve();

    void setPotion();
    void paintEff(mGraphics& g, int level);
    // Takes the prizes of the spin that is under way.
    void dataDialog(const Array<Ref<Item_Drop>>& itemLucky);
    void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor, const Ref<FrameImage>& fra,
                           int frame);
    // Begins a step of the spin. If `tick` is below 0, the step waits that many ticks before it acts.
    void beginStep(int8_t step, int tick = 0);

    Ref<mVector<iCommand>> vecCmd;
    Ref<mVector<MainEffect>> vecEff;
    int x = 0, y = 0, w = 260, h = 215;
    // The button that the keys have chosen.
    int idSelect = -1;
    // The tick that the lights have reached in their sequence.
    int tickVongQuay = 0;
    // The middle of the wheel.
    int xQuay = 0, yQuay = 0;
    // The middle of the column of buttons, its top, and the distance from one button to the next.
    int xButton = 0, yButton = 0, wButton = 43;
    // The prize that the roller or the light shows.
    int indexShowPotion = 0;
    // Ticks since the step began; below 0 while the step still waits.
    int tickAction = 0;
    int typeQuay = TYPE_1;
    int StepQuaySo = STEP_WAIT_BEGIN;
    Ref<iCommand> cmdClose, cmdQuay, cmdQuay3Lan, cmdBuyTicket;
    Ref<FrameImage> fraImgBuy, fraImg1Lan, fraImg5Lan;  // fraImg5Lan is the button for three spins
    Ref<MainItem> poi;                                  // set by setPotion, but never used
    // The first prize that is still shown: before a spin they vanish one after the other.
    int indexOffPaint = 0;
    // The tickets in the bag.
    Ref<MainItem> vequay;
    Array<Ref<Item_Drop>> mItemShow;

    inline static ofHero<Ref<LuckyScreen>> instance;
    inline static ofRun<Pictures> mImgVongquay;
    // The prizes of the wheel that is open.
    inline static ofHero<Ref<mVector<MainItem>>> mListItemLucky;
    // True when the number of tickets has changed.
    inline static ofHero<bool> isUpdateVe = false;

    // Return the frame of the hub, the outer ring and the inner disc at a tick of their sequences. lastOfHub and
    // lastOfRing are the last ticks.
    static int mPlayVongTrungTam(int tick);
    static int mPlayVongQuayTo(int tick) { return tick >= 28 ? tick % 2 : mPlayVongQuayNho(tick); }
    static int mPlayVongQuayNho(int tick) { return tick < 6 ? tick >= 3 : tick / 2 % 2 == 0; }
    static constexpr int lastOfHub = 37, lastOfRing = 138;

protected:
    enum { doTickets = 1, doSpin = 2 };
    // Indexes of mImgVongquay.
    enum { RING, DISC, HUB_FLASHING, HUB_AT_REST, HUB_OPEN, TICKET };
    static constexpr int outerRadius = 66, innerRadius = 32;

    // Lays out a wider window, with a ribbon for its title.
    void layOutWide();
    // Sets the buttons. The keys go through them from top to bottom; the close button comes last.
    void setButtons(std::initializer_list<Ref<iCommand>> column);
    void showFocus();
    // Returns whether a press may ask for a spin, which it may while no spin is awaited or running.
    bool acceptSpin();
    void place(int prize, int angle, int radius);
    int countTickets(int16_t id);
    void addEffect(int16_t type, int subtype, int xFrom, int yFrom, int xTo, int yTo);
    void addBurst(int xAt, int yAt);
    void showPrizes();

    // Plays a burst that leaves `button` at the tick `tickOff` and reaches the hub at `tickThere`.
    void updateFlyIn(const iCommand& button, int subtype, int tickOff, int tickThere);
    // Flashes the hub for `ticks`; the spin begins `wait` ticks later. Returns true at each flash; the flashes come
    // faster and faster.
    bool updateFlash(int ticks, int wait);
    void updateSpin(int ticks);

    // Paints the buttons, with a frame around the one that the keys have chosen.
    void paintColumn(mGraphics& g);
    void paintTitleOnRibbon(mGraphics& g, const std::string& title);
    void paintPrize(mGraphics& g, int prize, int xAt, int yAt);
    // Paints three prizes that roll past the hub.
    void paintRoller(mGraphics& g);
    void paintRings(mGraphics& g, const Pictures& set, int wHalf, int wDisc, bool isLit);
    void paintHub(mGraphics& g, int picture, int frame, int xAt, int yAt);
    // Paints the hub from its flashing to the end of the spin.
    void paintBusyHub(mGraphics& g);
    static int numPrizes();
    // Loads the first `n` pictures of a set that has room for `size`.
    static Pictures loadPictures(const std::string& name, int n, int size);
};
