#pragma once
#include <string>
#include <vector>

#include "ui/MainScreen.h"

// A tool for those who run a doubles tournament: it draws the teams, with one seeded player in each at most.
class ScreenPairing : public MainScreen {
public:
    // What the buttons do; also the indexes of their commands.
    enum Action { SET_SEED, TAKE_PART, DRAW, SHOW_LAST, ADD_WIN, REMOVE_WIN, SEED_BEST, HIDE_PAIRING };
    struct Entry {
        bool takesPart = true, isSeed = false;
    };

    void create();
    void paint(mGraphics& g) override;
    void updatePointer() override;
    void commandPointer(int index, int subIndex) override;
    void touch(size_t player);

    inline static ofRun<std::vector<std::string>> strListPlayer{"An",   "Bình", "Chi",  "Dũng", "Giang", "Hà",
                                                                "Khoa", "Lan",  "Minh", "Nam",  "Oanh",  "Phúc",
                                                                "Quân", "Sơn",  "Thảo", "Vy"};
    inline static ofRun<std::vector<int>> valueWin;
    // What a tap on a player does.
    inline static ofRun<Action> ValueAction = SET_SEED;
    // How many players take part, and how many of them are seeded.
    inline static ofRun<int> demNG = 0, demTop = 0;

    std::vector<Entry> valuePlay;
    // The players as they were drawn: two in a row are a team, two teams a match. Empty while no pairing is shown.
    std::vector<std::string> stListPlayerFight;
    // Why no pairing could be drawn, and the last pairing, with a line for each match.
    std::string strLe, strRMS;
    Ref<mVector<iCommand>> vecCmd;

private:
    void seedBest();
    void count();
    void draw();
    void keepPairing();
    void paintPairing(mGraphics& g);
    std::string team(size_t slot) const { return stListPlayerFight[slot] + "-" + stListPlayerFight[slot + 1]; }
    std::string oddTeam() const { return stListPlayerFight.back() + "-" + *(stListPlayerFight.end() - 2); }
};
