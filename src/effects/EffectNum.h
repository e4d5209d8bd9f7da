#pragma once
#include "effects/MainEffect.h"

class mFont;

// A number or a few words that float up.
class EffectNum : public MainEffect {
public:
    static constexpr int8_t COLOR_NORMAL = 0, COLOR_XP = 1, COLOR_FIRE = 2, COLOR_PLUS_HP = 3, COLOR_PLUS_MP = 4,
                            COLOR_PUT_ITEM = 5, COLOR_FIRE_PERSON = 6, COLOR_EFF_CRI = 7, COLOR_OPTION = 8,
                            COLOR_EFF_MON_FIRE = 9, COLOR_EFF_PESO = 10, COLOR_FIRE_RED = 11,
                            COLOR_BIG_NUMBER_SMALL_Y = 13, COLOR_BIG_NUMBER_SMALL_R = 14, COLOR_BIG_NUMBER_SMALL_W = 15,
                            COLOR_BIG_CRI = 16, COLOR_BIG_MISS = 17, COLOR_WANTED = 18, COLOR_BIG_NUMBER_SMALL_V = 19,
                            COLOR_BIG_NUMBER_SMALL_G = 20, COLOR_BIG_NUMBER_SMALL_EFF_R = 21,
                            COLOR_BIG_NUMBER_SMALL_EFF_B = 22, COLOR_SUPER_BIG_CRI = 23, COLOR_XP_SKILL = 24,
                            COLOR_HAP_THU = 25;

    // Puts a number into a list, in the place of a number that has ended. If there is none, the number is added at the
    // end, and beyond `most` the oldest is dropped.
    template <class E>
    static void show(const Ref<EffectNum>& number, const Ref<mVector<E>>& all, int most = 100);

    // Returns the x for new words at (x, y) in the world: beside words of the same kind if those would cover them.
    static int xBesideOthers(const std::string& content, int x, int y, int typeColor);

    // `typeColor` is one of the constants above. Texts can also have a colour of AvMain: -AvMain::COLOR_RED gives red.
    void create(const std::string& content, int x, int y, int typeColor) { createEffNum(content, x, y, typeColor); }
    void create(const std::string& content, int x, int y, int typeColor, const Ref<FrameImage>& fra, int frame);
    void create(int value, int valueAP, int x, int y, int typeColor) { createEffNum(value, valueAP, x, y, typeColor); }
    using MainEffect::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void createEffNum(const std::string& content, int x, int y, int typeColor);
    void createEffNum(int value, int valueAP, int x, int y, int typeColor);

    std::string strContent;
    int typeNum = 0;
    int tick = 0, xlechAP = 0;
    bool isGravity = false;
    int valueNum = 0, valueAP = 0;  // valueAP is a second number, below the first; 0 for none
    int timeStop = 0, tickStop = 0;
    // Whether this is a critical hit (COLOR_BIG_CRI) or absorbed damage (COLOR_HAP_THU) of a million or more. Such a
    // critical hit is seen counting up: valuePaintDam is what it shows so far.
    bool isTrieuDam = false;
    int valuePaintDam = 0, tickSuperDam = 0, stepSuperDam = 0;
    Ref<mFont> fontPaint;
    inline static ofMap<int> numPaintDam = 0;  // how many numbers there have been; decides which way the next one flies
};
