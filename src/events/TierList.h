#pragma once
#include "ui/PaintListScreen.h"

class QuaNapThe;
class Scroll;

// A list of reward tiers, each with its strip of gifts and one button. The derived classes say whether the player
// reaches a tier by topping up or by spending, and send the requests.
class TierList : public PaintListScreen {
public:
    // The states of a tier: it can only be looked at, can be claimed, or has been claimed.
    static constexpr int8_t TYPE_LIST = 0, TYPE_NHAN = 1, TYPE_DA_NHAN = 2;
    static constexpr int wPaintQua = 93;

    void setCmdDaNhanIndex(int8_t id);  // makes the button of row `id` say that the tier has been claimed

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setCamera() override;
    void paintBg(mGraphics& g) override;
    using PaintListScreen::paintSelect;
    void paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) override;
    void paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) override;
    void doMenuTouchPlayer() override;
    void doMenu() override;

    // What the player has paid or spent in all.
    int rubyDaNap = 0;
    // The buttons, one for each row.
    Ref<mVector<iCommand>> vecCmd;
    int wCmdNhan = 0;
    Ref<Scroll> scroll;

protected:
    // `top` is the room above the list, `head` the height of the text in each row.
    void layOut(const Ref<mVector<InfoMemList>>& rows, const std::string& title, int top, int head);
    // Paints an amount to the right of its currency, as in "Ruby : 120", with the colon in the middle of the window.
    void paintAmount(mGraphics& g, const std::string& amount, int y, int dyAmount);

    virtual const std::string& currency() const = 0;
    // Returns the line that says what a tier asks for.
    virtual std::string requirement(const QuaNapThe& tier) const = 0;
    virtual void claim(const InfoMemList& row) = 0;
    virtual void view(const Ref<InfoMemList>& row) = 0;
    virtual void paintTotal(mGraphics& g);
    // Paints, above the requirement, how much has been topped up for this tier. By default paints nothing.
    virtual void paintProgress(mGraphics& g, const QuaNapThe& tier, int y) {}

private:
    int yButton(int row) const { return ySub + hBegin + row * hItem + hHead + 17; }
    int hBox() const { return hItem - 5; }

    int hHead = 0;
};
