#pragma once
#include <cstdint>
#include <vector>

#include "ui/MainScreen.h"

class Other_Player;
class TField;

// The screen on which the player makes a new hero.
class CreateChar_Screen : public MainScreen {
public:
    static const Ref<CreateChar_Screen>& gI();
    void create();
    using MainScreen::Show;
    void Show(const Ref<MainScreen>& screen) override;
    // Gives a figure the looks, the weapon and the speech bubble of its class, and returns it. With `isRan` its hair,
    // hat and clothes are chosen at random.
    static Ref<Other_Player> setCharClass(const Ref<Other_Player>& other, bool isRan);
    // Returns a body part of the kind `index`, such as TOC, chosen at random. `clazz` is 0 for the first class, which
    // has the number 1 elsewhere.
    static int RanPart(int clazz, int index);
    // Returns the numbers of all body parts and weapons that setCharClass may use.
    static const std::vector<int>& allParts();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setxyPlus12() override;
    void keyPress(int keyCode) override;
    bool keyBack() override;

    // Kinds of body parts: hair, hat, body, legs.
    static constexpr int TOC = 0;
    static constexpr int NON = 1;
    static constexpr int AO = 2;
    static constexpr int QUAN = 3;
    inline static ofMap<Ref<CreateChar_Screen>> instance;
    // The body parts to choose from at random, at 4 × (class - 1) + kind. -1 stands for no hat.
    inline static const std::vector<int16_t> hardcodePart[20] = {
        {1, 41},  {-1, 2, 42}, {3, 43},      {44, 4},  {45, 24}, {-1, 46, 25}, {47, 26},
        {48, 27}, {49, 28},    {-1, 29, 50}, {30, 51}, {31, 52}, {32, 53},     {-1, 33, 58},
        {34, 55}, {35, 56},    {36, 57},     {-1, 37}, {38, 59}, {39, 60}};

    Ref<TField> tfNameChar;
    Ref<iCommand> cmdCreate;
    Ref<iCommand> cmdexit;
    int xBegin = 0;
    int yBegin = 0;
    Ref<Other_Player> otherPl;
    Ref<mVector<Other_Player>> vecHeadShow;
    int wItem = 30;

private:
    void setClass(int clazz);
    void paintClasses(mGraphics& g);
};
