#pragma once
#include "character/ListTab.h"

class MainQuest;
class MarqueeText;

// The page with the hero's quests.
class TabQuest : public ListTab {
public:
    void create(const std::string& name);
    void initCmd();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    void getQuestCur(int id);
    void showDialogQuest();

    Ref<ListNew> list;
    Ref<MainQuest> questCur;
    inline static ofRun<Ref<iCommand>> cmdShow;
    // The two lines of the chosen row, which scroll sideways when they are too long.
    Ref<MarqueeText> marName, marInfo;
    Ref<Scroll> scrQuest;
    int maxPaint = 0;
    // True when a quest can be taken or handed in.
    inline static ofHero<bool> isNewQuest = false;

private:
    void paintRow(mGraphics& g, int row);
};
