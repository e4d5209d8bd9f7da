#pragma once
#include <array>

#include "character/ListTab.h"

class InputDialog;
class MarqueeText;
class Skill_Info;

// The page with the hero's skills, in groups under their titles. Here the player puts them on hot keys.
class TabSkill : public ListTab {
public:
    void create(const std::string& name);
    void initCmd();

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    void updateInfo() override;
    void setPosInfo() override;
    void getSkillCur();
    void setPosCmd(const Ref<mVector<iCommand>>& vec);
    using ListTab::paintSelect;
    void paintSelect(mGraphics& g);
    // Returns the skill that the row `value` shows, as an index of vecListSkillPaint; -1 for a title, or where there is
    // no row.
    int changeValue(int value) const;
    int rowOf(int skill) const;  // the reverse of changeValue

    enum Kind { ACTIVE, RELIC, BUFF, PASSIVE, AURA, JOB, KINDS };
    struct Group {
        // The row of the group's title; -1 for a group without skills. Active skills always have their title.
        int titleRow = -1;
        // The group's skills in vecListSkillPaint: the index of the first, and how many.
        int first = 0, count = 0;
    };
    std::array<Group, KINDS> groups{Group{0}};
    Ref<mVector<Skill_Info>> vecListSkillPaint;
    Ref<Skill_Info> skillCur;
    // The buttons of the chosen skill, on touch devices.
    Ref<mVector<iCommand>> vecCmd;
    Ref<ListNew> list;
    Ref<MarqueeText> marName;
    Ref<Scroll> scrSkill;
    // The dialog that asks how many points to spend. It is Weak because the dialog holds this page.
    Weak<InputDialog> input;

    inline static ofRun<Ref<iCommand>> cmdSetHotKey;
    // Spends skill points on the chosen skill. No skill offers this command, as skills grow by use.
    inline static ofRun<Ref<iCommand>> cmdSetPoint;
    // How many skills this page last listed in the group PASSIVE.
    inline static ofHabit<int> numPassiveSkill = 0;

private:
    void askPoints();
    void spendPoints(bool isNumberTyped);  // spends one point if no number was typed
    void chooseHotKey();
    void paintSkill(mGraphics& g, int index, int y);
    void paintProgress(mGraphics& g, Skill_Info& skill, int x, int y);
};
