#pragma once
#include "ui/MsgDialog.h"

class InfoArchi;

// The dialog with the deeds of the day.
class MsgArchiDaily : public MsgDialog {
public:
    void setinfo(const std::string& name, const Ref<mVector<InfoArchi>>& vec);
    // On devices with keys: shows a button that claims the chosen row's reward, as long as this reward is ready.
    void getCmd();
    // Claims the reward of row `value`, if it is ready.
    void setFocus(int value);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Ref<iCommand> cmdReward;
    inline static ofHero<Made<mVector<InfoArchi>>> vecArchi;

private:
    static bool isReady(int row);
    void clipRows(mGraphics& g, int x, int w);
    void paintRow(mGraphics& g, int i, int y);
    void paintState(mGraphics& g, const InfoArchi& row, int y, bool isChosen);
};
