/*
 * Fills the shared tier list with the rewards for topping up, words each tier's requirement, and
 * sends the claim or opens the tier's details when a row is used.
 */
#include "events/NapTheScreen.h"

#include "events/QuaNapThe.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"

void NapTheScreen::create(const Ref<mVector<InfoMemList>>& rows, int total) {
    layOut(rows, T::nameListNapThe, 55, 11);
    rubyDaNap = total;
}

const std::string& NapTheScreen::currency() const { return T::vnd; }

std::string NapTheScreen::requirement(const QuaNapThe& tier) const {
    return T::tichLuyNap + " " + Interface_Game::ConvertNumToStr(tier.cost) + " " + currency();
}

void NapTheScreen::claim(const InfoMemList& row) {
    if (!OnePress::acceptPress(OnePress::Gift)) return;
    // The row's id is narrowed to int8_t, so it must lie between -128 and 127 to reach the server
    // unchanged.
    GlobalService::gI()->Send_Nhan_NapTheScr(TYPE_NHAN, int8_t(row.id));
}

void NapTheScreen::view(const Ref<InfoMemList>& row) {
    NapTheInfo::instance = make<NapTheInfo>(self(this), row, T::phanThuongNap, requirement(*row->quaNapThe));
    NapTheInfo::instance->Show(GameCanvas::gameScr);
}
