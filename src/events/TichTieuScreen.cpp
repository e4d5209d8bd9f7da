/*
 * Fills the tier list with rewards for spending rubies, where one total, set in create(), counts
 * for the whole list. A claim passes the guard against repeated presses and then names the tier by
 * its row.
 */
#include "events/TichTieuScreen.h"

#include "events/QuaNapThe.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"

void TichTieuScreen::create(const Ref<mVector<InfoMemList>>& rows, int total) {
    layOut(rows, T::tichTieuRuby, 55, 11);
    rubyDaNap = total;
}

const std::string& TichTieuScreen::currency() const { return T::ruby; }

std::string TichTieuScreen::requirement(const QuaNapThe& tier) const {
    return T::tichTieuRuby + " " + Interface_Game::ConvertNumToStr(tier.cost) + " " + currency();
}

void TichTieuScreen::claim(const InfoMemList& row) {
    if (!OnePress::acceptPress(OnePress::Gift)) return;
    // The row's id is sent as a single byte, so ids must stay within -128 to 127.
    GlobalService::gI()->Send_Nhan_TichTieuScr(TYPE_NHAN, int8_t(row.id));
}

void TichTieuScreen::view(const Ref<InfoMemList>& row) {
    // The window is stored in the static instance before it is shown, replacing the one stored
    // there before.
    TichTieuInfo::instance =
        make<TichTieuInfo>(self(this), row, T::phanthuong,
                           T::tichTieuRuby + " " + Interface_Game::ConvertNumToStr(row->quaNapThe->cost) + " ");
    TichTieuInfo::instance->Show(GameCanvas::gameScr);
}
