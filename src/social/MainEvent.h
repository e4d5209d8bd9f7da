#pragma once
#include "ui/PaintListScreen.h"

// The inbox with invitations and conversations.
class MainEvent : public PaintListScreen {
public:
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);
    // From now on the commands are about this entry.
    void setMemCur(const Ref<InfoMemList>& mem);

    void commandPointer(int index, int subIndex) override;
    void update() override;
    void beginShow() override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;
    void delMem(const Ref<InfoMemList>& mem) override;
    void paintLine(mGraphics& g, int xpaint, int ypaint, int wsub);

    // Draws the banner that announces a new entry; `x` is its middle.
    static void paintShort(mGraphics& g, int x, int y, const Ref<InfoMemList>& mem);

    // cmdSetEvent opens the selected entry. The others are the buttons of the dialogs that ask about an entry.
    Ref<iCommand> cmdSetEvent, cmdAddfriend, cmdAddParty, cmdDelEvent, cmdTrade, cmdAcceptAddParty, cmdInfoEnemy,
        cmdTroChuyen, cmdAcceptClan, cmdAcceptFightClan, cmdCancelFightClan, cmdAcceptSudo;
    inline static ofRun<Ref<iCommand>> cmdFight;
    static constexpr int wShort = 120, hShort = 40;  // the size of a banner
    inline static ofRun<Ref<FrameImage>> fraEvent;
    inline static ofRun<Ref<mImage>> imgNew;

private:
    void answer(const Ref<InfoMemList>& mem, int index, int subIndex);

    int rowsLastTick = 0;
};
