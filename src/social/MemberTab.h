#pragma once
#include "social/ChatDetail.h"

class InfoMemList;
class MainDialog;

// The tab with the members of a clan or a crew. Pulling the list down asks the server for it again.
class MemberTab : public ChatDetail {
public:
    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void beginFocus() override { ticksToWait() = 0; }
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Opens the dialog about the selected member.
    void doMenuTouchPlayer();
    // Adjusts scrolling and selection after members have come or gone.
    void updateLimCam();

    Ref<iCommand> cmdView, cmdUpdate;
    // The rows that are drawn: from minChat to maxChat - 1.
    int minChat = 0, maxChat = 0;

protected:
    virtual const Ref<mVector<InfoMemList>>& rows() const = 0;
    virtual int hRow() const = 0;
    // For how many more ticks a turning wheel is drawn instead of the list, which has been asked for anew.
    virtual int& ticksToWait() = 0;
    virtual void askForList() = 0;
    virtual Ref<MainDialog> dialogAbout(const Ref<InfoMemList>& mem) = 0;
    virtual void paintRow(mGraphics& g, InfoMemList& mem, int y, bool isSelected) = 0;
    void paintLevel(mGraphics& g, int level, int x, int y);
};
