#pragma once
#include <array>
#include <cstdint>

#include "ui/MainScreen.h"

class Boat;
class Other_Player;

// The screen with the heroes of the account, who stand in up to three places before their ship.
class ListChar_Screen : public MainScreen {
public:
    static const Ref<ListChar_Screen>& gI();
    void create();
    using MainScreen::Show;
    void Show() override;
    void setCmd();

    void paint(mGraphics& g) override;
    void paintFocus(mGraphics& g, int x, int y);
    void update() override;
    void updateDySea();
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setxyPlus12() override;
    bool keyBack() override;

    // For Other_Player::typeSpecCharList: the hero will soon be deleted (CHAR_DEL), or is locked (CHAR_LOCK).
    static constexpr int8_t CHAR_DEL = 1;
    static constexpr int8_t CHAR_LOCK = 2;
    // For `typeSelect`: the player is choosing a hero, or has chosen one.
    static constexpr int8_t SELECT_CHAR = 0;
    static constexpr int8_t SELECT_OK = 2;

    int selectChar = 0;
    inline static ofRun<Made<mVector<Other_Player>>> vecListChar;
    std::array<std::array<int, 2>, 3> mPosShow{};
    Ref<iCommand> cmdSelect;
    Ref<iCommand> cmdExit;
    Ref<iCommand> cmdDelChar;
    inline static ofHabit<int8_t> IndexCharSelected = -1;  // the place of the chosen hero, -1 for none
    inline static ofHabit<int16_t> IDChar = 0;
    inline static ofRun<bool> isDelChar = false;  // the player is choosing a hero to delete
    int timeSpec = 0;                             // counts the ticks for letHeroesSpeakInTurn
    Ref<mVector<iCommand>> vecDelButton;
    int8_t typeSelect = SELECT_CHAR;
    // The postures of the chosen hero before he runs to the ship, one for each tick.
    static constexpr int mActionFire[15] = {8, 8, 8, 9, 9, 9, 10, 10, 10, 10, 10, 10, 10, 10, 10};
    Ref<Boat> boat;
    inline static ofRun<int> frameIconfocus = 0;
    inline static ofRun<bool> isNextFrame = true;
    // The size of the area in which a tap chooses a hero.
    int wpl = 40;
    int hpl = 80;
    // How the ship moves up and down on the waves, in tenths of a pixel: its step per tick, and how far it has moved.
    int vySea = 4;
    int dySea = 0;

private:
    void chooseAgain();
    void select();
    void send(int8_t type, int16_t idSupport);
    void letHeroesSpeakInTurn();
    void updateAction(const Ref<Other_Player>& hero);
    void jump(Other_Player& hero);
    void paintPlace(mGraphics& g, int i);
    void paintMarker(mGraphics& g);

    // The server has been told which hero the player has chosen.
    bool isSent = false;
};
