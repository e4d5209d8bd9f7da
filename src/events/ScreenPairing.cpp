/*
 * Keeps a grid of players with their wins, seeds the best of them and draws random teams of two
 * that meet in matches. The mode in ValueAction decides what a tap on a player changes, and each
 * change ends in count(), whose totals drawLots() relies on. A draw fills stListPlayerFight, from
 * which both the saved text and the painted table are made. The wins and the text of the last
 * pairing are kept in two records that create() reads back, while who takes part starts afresh.
 */
#include "events/ScreenPairing.h"

#include <algorithm>

#include "platform/CRes.h"
#include "platform/DataOutputStream.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

namespace {

using std::to_string;

const char *const pairingRecord = "SUB_PAIRING", *const winsRecord = "SUB_PAIRING_TOP";
constexpr int wCell = 50, hCell = 20, hRow = 24;

// Ten players share a column. Player 12 is in column 1 and row 2, so his cell starts at x = 62 and
// y = 50.
int xCell(size_t player) { return 60 * int(player / 10) + 2; }
int yCell(size_t player) { return hRow * int(player % 10) + 2; }

}  // namespace

// Both lists get their full size before anything is loaded, because the wins are copied into
// valueWin and seedBest() reads the two side by side.
void ScreenPairing::create() {
    valuePlay.assign(strListPlayer.size(), {});
    valueWin.assign(strListPlayer.size(), 0);
    ValueAction = CMD_SET_SEED;
    if (const auto kept = CRes::loadRMS(pairingRecord))
        guarded(pairingRecord, [&] { strRMS = myReader(*kept).readUTF(); });
    // The record holds one number for each player in the order of strListPlayer, so reordering the
    // names gives wins to others. The smaller size is copied: a short record leaves the remaining
    // players at 0, and a long one can't write past the end.
    if (const auto kept = CRes::loadRMS(winsRecord))
        std::copy_n(kept->begin(), std::min(kept->size(), valueWin.size()), valueWin.begin());
    vecCmd = make<mVector<iCommand>>();
    for (const std::string caption :
         {"Set Top", "Off", "Fight", "Lần Trước", "+ Win", "- Win", "Auto Top 6", "Off Table"}) {
        // A button's place in vecCmd is also its command number, so the captions must keep the
        // order of Action. Three buttons share a column: number 4 is the second in the second
        // column, at y = 45.
        const int i = vecCmd->size();
        const auto cmd = make<iCommand>(caption, i, self(this));
        cmd->setPos(MotherCanvas::hw + i / 3 * (iCommand::wButtonCmd + 5), 15 + i % 3 * 30, nullptr, caption);
        cmd->isDisplay = i == ValueAction;
        vecCmd->addElement(cmd);
    }
    seedBest();
}

void ScreenPairing::count() {
    demNG = int(std::ranges::count_if(valuePlay, &Entry::takesPart));
    demTop = int(std::ranges::count_if(valuePlay, &Entry::isSeed));
}

// Seeds the six players with the most wins, and all who have as many wins as the sixth. If one of these doesn't take
// part, nobody is seeded in his place. At most half of all players are seeded.
void ScreenPairing::seedBest() {
    size_t seeds = 0;
    for (size_t i = 0; i < valuePlay.size(); i++) {
        // Counts everyone with more wins, even those who don't take part. With wins of 9, 8, 7, 6,
        // 5, 4 and 4, both players with 4 have five ahead of them and qualify. When the limit on
        // seeds is reached, those earlier in the list go first.
        const auto better = std::ranges::count_if(valueWin, [&](int wins) { return wins > valueWin[i]; });
        valuePlay[i].isSeed = valuePlay[i].takesPart && better < 6 && seeds < valuePlay.size() / 2;
        seeds += valuePlay[i].isSeed;
    }
    count();
}

// Keeps the rule that a seed takes part: making someone a seed also enters him, and taking him out
// or putting him back clears the seed. A changed win is saved at once, but alters no seeds until
// seedBest() runs.
void ScreenPairing::applyActionTo(size_t player) {
    auto& entry = valuePlay.at(player);
    if (ValueAction == CMD_SET_SEED) {
        entry = {true /* takesPart */, !entry.isSeed};
    } else if (ValueAction == CMD_TAKE_PART) {
        entry = {!entry.takesPart, false /* isSeed */};
    } else {
        valueWin[player] += ValueAction == CMD_ADD_WIN ? 1 : -1;
        CRes::saveRMS(winsRecord, Bytes(valueWin.begin(), valueWin.end()));
    }
    count();
}

void ScreenPairing::drawLots() {
    // Cleared before the checks, so that after a refused draw paint() shows the reason in place of
    // the old table.
    stListPlayerFight.clear();
    // An odd number can't be split into teams, and there must be fewer seeds than teams. With
    // nobody taking part, 0 >= 0 refuses the draw too, so no random slot is asked for out of zero.
    strLe = demNG % 2 == 1        ? "Danh sach nguoi choi le: " + to_string(demNG)
            : demTop >= demNG / 2 ? "Top đang quá nữa danh sách" + to_string(demTop) + "/" + to_string(demNG)
                                  : "";
    if (!strLe.empty()) return;
    auto& slots = stListPlayerFight;
    slots.resize(size_t(demNG));
    // Seeds go first, while whole teams are still free. The others then fill whatever is left.
    for (const bool seeds : {true, false}) {
        for (size_t i = 0; i < valuePlay.size(); i++) {
            if (!valuePlay[i].takesPart || valuePlay[i].isSeed != seeds) continue;
            size_t slot;
            // Tries random slots until one fits. An empty name marks a free slot, and slot ^ 1 is
            // the partner's slot: 4 and 5 belong together. The search ends because there are as
            // many slots as players and fewer seeds than teams, which needs demNG and demTop to be
            // up to date.
            do slot = size_t(CRes::random(demNG));
            while (!slots[slot].empty() || (seeds && !slots[slot ^ 1].empty()));  // no team gets two seeds
            slots[slot] = strListPlayer[i];
        }
    }
    savePairing();
}

void ScreenPairing::savePairing() {
    strRMS.clear();
    // Four slots make a match. With 10 players the matches start at slots 0 and 4, and slots 8 and
    // 9 are the team without an opponent.
    for (size_t slot = 0; slot + 4 <= stListPlayerFight.size(); slot += 4)
        strRMS += team(slot) + " VS " + team(slot + 2) + "\n";
    if (stListPlayerFight.size() % 4 != 0) strRMS += "Doi le " + teamWithoutOpponent();
    mSystem::outz("===--- Chia Doi ---===\n" + strRMS);
    DataOutputStream out;
    out.writeUTF(strRMS);
    CRes::saveRMS(pairingRecord, out.toByteArray());
}

void ScreenPairing::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_DRAW:
            return drawLots();
        case CMD_SHOW_LAST:
            return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(strRMS.empty() ? "Không có dữ liệu" : strRMS);
        case CMD_SEED_BEST:
            return seedBest();
        case CMD_HIDE_PAIRING:
            return stListPlayerFight.clear();
    }
    // Only the four commands that choose a mode get here. Their button alone is then marked as the
    // current one.
    ValueAction = Action(index);
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->isDisplay = i == index;
}

void ScreenPairing::updatePointer() {
    for (size_t i = 0; i < valuePlay.size(); i++) {
        if (!GameCanvas::isPointSelect(xCell(i), yCell(i), wCell, hCell)) continue;
        // Uses up the tap, so that it doesn't toggle the player a second time.
        GameCanvas::isPointerSelect = false;
        applyActionTo(i);
    }
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->updatePointer();
}

void ScreenPairing::paint(mGraphics& g) {
    const int hw = MotherCanvas::hw;
    g.setColor(0);
    g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
    for (size_t i = 0; i < valuePlay.size(); i++) {
        g.setColor(!valuePlay[i].takesPart ? 0x0B1E40 : valuePlay[i].isSeed ? 0xBA2941 : 0x4EBA29);
        g.fillRect(xCell(i), yCell(i), wCell, hCell);
        mFont::sans_7b_yellow->drawString(g, to_string(valueWin[i]), xCell(i) + 7, yCell(i) + 4, mFont::CENTER);
        mFont::sans_7b_white->drawString(g, strListPlayer[i], xCell(i) + 14, yCell(i) + 4, mFont::LEFT);
    }
    mFont::sans_7b_green->drawString(g, "Số người chơi: " + to_string(demNG), hw, 105, mFont::CENTER);
    mFont::sans_7b_red->drawString(g, "Số Top: " + to_string(demTop), hw, 125, mFont::CENTER);
    // The reason for a refusal and the table share the same place, so only one of them is painted.
    if (stListPlayerFight.empty())
        mFont::sans_7b_white->drawString(g, strLe, hw, 155, mFont::CENTER);
    else
        paintPairing(g);
    for (int i = 0; i < vecCmd->size(); i++) {
        const auto cmd = vecCmd->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

void ScreenPairing::paintPairing(mGraphics& g) {
    const int hw = MotherCanvas::hw, matches = int(stListPlayerFight.size()) / 4;
    const bool hasTeamWithoutOpponent = stListPlayerFight.size() % 4 != 0;
    const auto& font = mFont::sans_7b_white;
    // The table moves up if it would reach beyond the lower edge.
    int y = 155 - std::max(0, matches * hRow + (hasTeamWithoutOpponent ? 203 : 179) - MotherCanvas::h);
    // Takes y by reference, so each box lands on the row that is current when it is called.
    const auto box = [&](int colour, int w) {
        g.setColor(colour);
        g.fillRect(hw - w / 2, y - 5, w, hCell);
    };
    box(0x878811, 120);
    font->drawString(g, "Chia Cặp", hw, y, mFont::CENTER);
    y += hRow;
    for (size_t match = 0; int(match) < matches; match++) {
        box(0x87882D, 200);
        font->drawString(g, team(4 * match) + " VS", hw, y, mFont::RIGHT);
        font->drawString(g, " " + team(4 * match + 2), hw, y, mFont::LEFT);
        y += hRow;
    }
    if (!hasTeamWithoutOpponent) return;
    box(0x87882D, 160);
    font->drawString(g, "Đội lẻ " + teamWithoutOpponent(), hw, y, mFont::CENTER);
}
