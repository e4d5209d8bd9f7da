/*
 * Fills the tier list with rewards for topping up, where each tier has its own progress. Amounts
 * are counted in thousands, so a cost of 50 is shown as 50K. The cost also identifies a tier, both
 * when progress arrives and when a reward is claimed.
 */
#include "events/TichLuyCongDonScr.h"

#include "events/QuaNapThe.h"
#include "events/TierInfo.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"

void TichLuyCongDonScr::create(const Ref<mVector<InfoMemList>>& rows) {
    layOut(rows, T::tichLuyCongDon, 35, 22);
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->setTypeGreen();
}

void TichLuyCongDonScr::setUpdateCostRuby(int16_t cost, int toppedUp) {
    for (int i = 0; i < numRow(); i++) {
        // Each row must have its quaNapThe, as it is used unchecked. Only the first tier with this
        // cost is changed, and an unknown cost changes nothing.
        auto& tier = *vecPlayer->elementAt(i)->quaNapThe;
        if (tier.cost != cost) continue;
        tier.rubyDaNap = toppedUp;
        return;
    }
}

const std::string& TichLuyCongDonScr::currency() const { return T::vnd; }

std::string TichLuyCongDonScr::requirement(const QuaNapThe& tier) const {
    return T::tichLuyNap + " " + std::to_string(tier.cost) + "K " + currency();
}

void TichLuyCongDonScr::claim(const InfoMemList& row) {
    // A press that isn't accepted sends nothing, so hasty presses don't repeat the claim.
    if (!OnePress::acceptPress(OnePress::Gift)) return;
    GlobalService::gI()->Send_Nhan_TichLuyCongDon(TYPE_NHAN, int16_t(row.quaNapThe->cost));
}

void TichLuyCongDonScr::view(const Ref<InfoMemList>& row) {
    make<TierInfo>(self(this), row, T::phanThuongNap, requirement(*row->quaNapThe))->Show(GameCanvas::gameScr);
}

void TichLuyCongDonScr::paintProgress(mGraphics& g, const QuaNapThe& tier, int y) {
    paintAmount(g, std::to_string(tier.rubyDaNap) + "K", y, 0);
}
