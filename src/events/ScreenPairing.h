#pragma once
#include <string>
#include <vector>

#include "ui/MainScreen.h"

// A tool for those who run a tournament in teams of two. It draws lots for the teams, so that no team gets more than
// one of the best players, who are called seeds.
class ScreenPairing : public MainScreen {
public:
    // What the buttons do, in the order of vecCmd. Four of them only choose what a tap on a player does: CMD_SET_SEED,
    // CMD_TAKE_PART, CMD_ADD_WIN and CMD_REMOVE_WIN.
    enum Action {
        CMD_SET_SEED,
        CMD_TAKE_PART,
        CMD_DRAW,
        CMD_SHOW_LAST,
        CMD_ADD_WIN,
        CMD_REMOVE_WIN,
        CMD_SEED_BEST,
        CMD_HIDE_PAIRING
    };
    struct Entry {
        bool takesPart = true, isSeed = false;
    };

    void create();
    void paint(mGraphics& g) override;
    void updatePointer() override;
    void commandPointer(int index, int subIndex) override;
    void applyActionTo(size_t player);  // does to a player what ValueAction says

    inline static ofRun<std::vector<std::string>> strListPlayer{"An",   "Bình", "Chi",  "Dũng", "Giang", "Hà",
                                                                "Khoa", "Lan",  "Minh", "Nam",  "Oanh",  "Phúc",
                                                                "Quân", "Sơn",  "Thảo", "Vy"};
    inline static ofRun<std::vector<int>> valueWin;          // how often each player has won
    inline static ofRun<Action> ValueAction = CMD_SET_SEED;  // what a tap on a player does
    inline static ofRun<int> demNG = 0;                      // how many players take part
    inline static ofRun<int> demTop = 0;                     // how many of them are seeds

    std::vector<Entry> valuePlay;  // one for each player
    // The players in the order in which they were drawn. Each two are a team, and each two teams play a match. Empty
    // while no pairing is shown.
    std::vector<std::string> stListPlayerFight;
    std::string strLe;              // why no pairing could be drawn
    std::string strRMS;             // the last pairing, with a line for each match
    Ref<mVector<iCommand>> vecCmd;  // the buttons

private:
    void seedBest();
    void count();  // sets demNG and demTop
    void drawLots();
    void savePairing();
    void paintPairing(mGraphics& g);
    // Returns the names of the team whose first player has the index `slot` in stListPlayerFight.
    std::string team(size_t slot) const { return stListPlayerFight[slot] + "-" + stListPlayerFight[slot + 1]; }
    std::string teamWithoutOpponent() const { return stListPlayerFight.back() + "-" + *(stListPlayerFight.end() - 2); }
};
