#pragma once
#include "ui/MainScreen.h"

class Item_Drop;
class MainEffect;
class MainItem;

// The wheel of luck, and the base class of all other games of chance. The server chooses the prizes; this class only
// shows the game.
class LuckyScreen : public MainScreen {
public:
    // Values of StepQuaySo, the steps of a spin.
    static constexpr int8_t STEP_WAIT_BEGIN = 0,  // nothing happens until a button is pressed
        STEP_BEGIN = 1,                           // an orb flies from the button to the wheel's hub
        STEP_WAIT_QUAY = 2,                       // the hub flashes
        STEP_QUAY = 3,                            // the lights run
        STEP_KETQUA = 4;                          // the result is shown
    // Values of typeQuay: one spin, or three at once.
    static constexpr int8_t TYPE_1 = 0, TYPE_3 = 1;
    static constexpr int16_t ID_TICKET = 0;       // used only by setPotion
    static constexpr int16_t WHEEL_TICKET = 232;  // the potion that a spin costs

    void create();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    virtual void setPosPotion();  // gives each prize its place on the wheel
    virtual void paintVongQuay(mGraphics& g);
    virtual void loadImgVongQuay();
    virtual void UpdateStepQuaySo();
    virtual int updateNumve();  // returns how many tickets are left

    void setPotion();
    void paintEff(mGraphics& g, int level);
    // Keeps the prizes of the spin that is under way, to show them at its end.
    void dataDialog(const Array<Ref<Item_Drop>>& itemLucky);
    void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor, const Ref<FrameImage>& fra,
                           int frame);
    // Begins a step of the spin, with `tick` as the first value of `tickAction`.
    void beginStep(int8_t step, int tick = 0);

    Ref<mVector<iCommand>> vecCmd;
    Ref<mVector<MainEffect>> vecEff;
    int x = 0, y = 0, w = 260, h = 215;
    int idSelect = -1;         // the button that the keys have chosen
    int tickVongQuay = 0;      // chooses the frames of the flashing hub, then those of the running lights
    int xQuay = 0, yQuay = 0;  // the middle of the wheel
    // The middle of the ticket's picture, which stands above the column of buttons.
    int xButton = 0, yButton = 0;
    int wButton = 43;  // about the distance between two buttons of the column
    // The prize that the hub shows while the lights run. On the wheel of shells the light stands on this prize.
    int indexShowPotion = 0;
    int tickAction = 0;  // counts the ticks of the present step
    int typeQuay = TYPE_1;
    int StepQuaySo = STEP_WAIT_BEGIN;
    Ref<iCommand> cmdClose, cmdQuay, cmdQuay3Lan, cmdBuyTicket;
    Ref<FrameImage> fraImgBuy, fraImg1Lan, fraImg5Lan;  // fraImg5Lan is the button for three spins
    Ref<MainItem> poi;                                  // set by setPotion, but never used
    // The first prize that is still shown: while the hub flashes, the prizes vanish one after the other.
    int indexOffPaint = 0;
    Ref<MainItem> vequay;             // the tickets in the bag
    Array<Ref<Item_Drop>> mItemShow;  // the prizes of the spin that is under way

    inline static ofHero<Ref<LuckyScreen>> instance;
    inline static ofRun<Pictures> mImgVongquay;
    inline static ofHero<Ref<mVector<MainItem>>> mListItemLucky;  // the prizes of the wheel that is open
    inline static ofHero<bool> isUpdateVe = false;                // the number of tickets has changed

    // These return which frame of the hub, the outer ring and the inner disc is shown at a tick of the animation.
    static int mPlayVongTrungTam(int tick);
    static int mPlayVongQuayTo(int tick) { return tick >= 28 ? tick % 2 : mPlayVongQuayNho(tick); }
    static int mPlayVongQuayNho(int tick) { return tick < 6 ? tick >= 3 : tick / 2 % 2 == 0; }
    static constexpr int lastTickOfHubAnimation = 37, lastTickOfRingAnimation = 138;

protected:
    enum { CMD_BUY_TICKET = 1, CMD_SPIN = 2 };
    // Indexes of mImgVongquay.
    enum { RING, DISC, HUB_FLASHING, HUB_CLOSED, HUB_OPEN, TICKET };
    static constexpr int outerRadius = 66, innerRadius = 32;

    void layOutWide();  // lays out a wider window, with a ribbon for its title
    // Sets the buttons, and adds the close button as the last. The arrow keys reach only the first three.
    void setButtons(std::initializer_list<Ref<iCommand>> column);
    void markChosenButton();
    // Returns false while the server's answer to an earlier press is awaited, or a spin is shown.
    bool acceptSpin();
    void place(int prize, int angle, int radius);
    int countTickets(int16_t id);
    void addEffect(int16_t type, int subtype, int xFrom, int yFrom, int xTo, int yTo);
    void addBurst(int xAt, int yAt);
    void showPrizes();

    static constexpr int noTrail = 1, withTrail = 2;  // the subtypes of an orb
    static constexpr int tickOfStart = 5, tickOfArrival = 33;
    // Lets an orb fly from `button` (at the tick `start`) to the hub (at the tick `arrival`).
    void sendOrbFrom(const iCommand& button, int subtype, int start = tickOfStart, int arrival = tickOfArrival);
    // Flashes the hub for `ticks`, faster and faster, and returns true at each flash. After `wait` more ticks the
    // lights begin to run.
    bool updateFlash(int ticks, int wait);
    void updateSpin(int ticks);

    // Paints the buttons, with a frame around the one that the keys have chosen.
    void paintButtonColumn(mGraphics& g);
    void paintTitleOnRibbon(mGraphics& g, const std::string& title);
    void paintPrize(mGraphics& g, int prize, int xAt, int yAt);
    void paintPrizesInHub(mGraphics& g);  // paints the prize `indexShowPotion`, and its neighbours above and below it
    // Paints the outer ring, from a picture of its left half, and the disc inside it.
    void paintRings(mGraphics& g, const Pictures& set, int wHalf, int wDisc, bool isLit);
    void paintHub(mGraphics& g, int picture, int frame, int xAt, int yAt);
    void paintBusyHub(mGraphics& g);  // paints the hub from its flashing to the end of the spin
    static int numPrizes();
    // Returns a list of `size` pictures. The first `n` are loaded, the others stay empty.
    static Pictures loadPictures(const std::string& name, int n, int size);
};
