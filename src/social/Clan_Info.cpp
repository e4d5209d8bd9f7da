/*
 * Shows a clan's names, numbers, attributes and notice as four sections under each other, and
 * offers officers the commands that belong to them. topOf gives the place of a section for
 * painting and for taps alike, so both follow the same row counts. commandOf decides what the
 * player may do in a section, and the soft key, the arrow keys and taps rely on it. The commands
 * only send requests to the server; the clan's data is read here and not changed. create must
 * supply the clan before anything is painted, and updateNotice has to run again when the notice
 * changes.
 */
#include "social/Clan_Info.h"

#include <algorithm>

#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/LoadImageStatic.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/ClanBanner.h"
#include "world/Player.h"

using C = GameCanvas;
using social::isCaptain;
using std::to_string;

namespace {

enum { CMD_ADD_POINT = 1, CMD_EDIT_NOTICE, CMD_LEVEL_UP, CMD_SEND_NOTICE };
// The indices of the labels in T::mNameClan.
enum { labelName, labelCaptain, labelFlag, labelLevel, labelMembers, labelRank, labelRuby, labelNotice };
// The sections, and how many rows each of the first three has, including the one with its title.
enum { NAMES, NUMBERS, ATTRIBUTES, NOTICE };
// These must match what the paint methods draw: a title plus 3 names, 4 lines of numbers and 5
// attributes. The notice is missing because its height depends on its text.
constexpr int rowsOf[] = {4, 5, 6};
// Must stay one less than the rows of ATTRIBUTES, or a tap could pick an attribute that does not
// exist.
constexpr int attributeCount = 5;
constexpr int8_t readyForRebirth = 2;  // a value of MainClan::isLevelUp

// Shortens large amounts, which would be wider than their column.
std::string amount(int n) { return n < 100'000 ? to_string(n) : AvMain::getMoneyShortText(n); }

}  // namespace

void Clan_Info::create(const std::string& nameTab, int8_t type, const Ref<MainClan>& shown) {
    ChatDetail::create(nameTab, type);
    clan = shown;
}

void Clan_Info::setPos(int x, int y, int w, int h, int margin, int hchat) {
    SectionTab::setPos(x, y, w, h, margin, hchat);
    posValueName = Array<int>(T::mNameClan.size());
    // The width of a label is the distance at which its value begins. paintNames uses it to place
    // the flag.
    for (int i = 0; i < posValueName.size(); i++) posValueName[i] = fontpaint()->getWidth(T::mNameClan[i]);
    cmdAttri = make<iCommand>(T::congDiem, CMD_ADD_POINT, self(this));
    cmdStatus = make<iCommand>(T::thongbao, CMD_EDIT_NOTICE, self(this));
    cmdLevelUp = make<iCommand>(T::levelUp, CMD_LEVEL_UP, self(this));
    updateNotice();
}

// The text is drawn from xBe + 4, so a width of wCon - 6 leaves 2 free on the right. Without a
// clan the notice is empty.
void Clan_Info::updateNotice() { getmStrInfo(clan ? clan->strVoice : "", wCon - 6); }

void Clan_Info::getmStrInfo(const std::string& str, int w) {
    strInfo = fontInfo()->splitFontArray(str, w);
    // Even an empty notice keeps 2 rows. A notice of 3 lines makes the content 15 + 3 + 1 = 19
    // rows high, where 15 is the sum of rowsOf and 1 is the title.
    hplus = std::max(2, int(strInfo.size()));
    setContentHeight(topOf(NOTICE) + (hplus + 1) * wItem);
}

// Adds up the sections before this one, relative to the start of the content: ATTRIBUTES begins at
// (4 + 5) * wItem. NOTICE is the highest value allowed, as rowsOf ends there.
int Clan_Info::topOf(int section) const {
    int rows = 0;
    for (int i = 0; i < section; i++) rows += rowsOf[i];
    return rows * wItem;
}

// -- What the officers do --------------------------------------------------------------------------------------------

Ref<iCommand> Clan_Info::commandOf(int section) const {
    // An empty result means that the section offers this player nothing. The notice is open to one
    // more rank than the captain; the other two commands are for the captain alone and also need
    // something to spend or a level to take.
    switch (section) {
        case NUMBERS:
            return social::when(isCaptain() && clan->isLevelUp > 0, cmdLevelUp);
        case ATTRIBUTES:
            return social::when(isCaptain() && clan->pointAttri > 0, cmdAttri);
        case NOTICE:
            return social::when(isCaptain() || Player::ChucInCLan == InfoMemList::CAPTION_PHO, cmdStatus);
        default:
            return {};
    }
}

void Clan_Info::commandPointer(int index, int subIndex) {
    const auto& server = GlobalService::gI();
    switch (index) {
        case CMD_ADD_POINT:
            // Returns without a request if OnePress does not accept this press.
            if (!OnePress::acceptPress(OnePress::ClanPoint)) return;
            return server->Clan_CMD(GlobalService::CLAN_ATTRI, "", 1, int8_t(indexFocusAtt));  // spends 1 point
        case CMD_LEVEL_UP:
            if (!OnePress::acceptPress(OnePress::ClanLevel)) return;
            return server->Clan_CMD(GlobalService::CLAN_LEVEL_UP, "", 0, 0);
        case CMD_EDIT_NOTICE: {
            const auto send = make<iCommand>(T::thongbao, CMD_SEND_NOTICE, self(this));
            const auto editor = C::Start_Input_Dialog(T::nhapcauthongbao, send, false, T::thongbaobang);
            // Keeps hold of the dialog, because its text is read later, when CMD_SEND_NOTICE
            // arrives.
            input = editor;
            return C::Start_Current_Dialog(editor);
        }
        case CMD_SEND_NOTICE:
            // Empty text is not sent, so a notice cannot be blanked this way. The dialog closes in
            // either case.
            if (const auto editor = input.get(); editor && !editor->tfInput->getText().empty())
                server->Clan_CMD(GlobalService::CLAN_STATUS, editor->tfInput->getText(), 0, 0);
            return C::end_Dialog();
        default:
            return;
    }
}

void Clan_Info::update() {
    SectionTab::update();
    // Worked out again in each tick, since the clan's points and level state can change while the
    // tab is open.
    center = commandOf(idSelect);  // none once the last point is spent
}

void Clan_Info::moveFocus(int step) {
    // While there are points to spend, the arrows first walk through the attributes. From the last
    // one, index 4, a step of 1 gives 5, which is out of range, so the focus moves on as in other
    // sections. indexFocusAtt keeps its value meanwhile.
    const int next = indexFocusAtt + step;
    if (idSelect == ATTRIBUTES && commandOf(ATTRIBUTES) && next >= 0 && next < attributeCount)
        indexFocusAtt = next;
    else
        SectionTab::moveFocus(step);
    // Has to follow the move, because commandOf depends on the section now selected.
    center = commandOf(idSelect);
}

void Clan_Info::updatePointer() {
    SectionTab::updatePointer();
    AvMain::updatePointer();
    if (!takeTap()) return;
    const int y = yPointer();
    // Searches from the bottom up for the section that starts at or above the tap. Anything below
    // the last title counts as NOTICE, and anything above the content as NAMES, which has no
    // command.
    int section = NOTICE;
    while (section > NAMES && y < topOf(section)) section--;
    const auto cmd = commandOf(section);
    if (!cmd) return;
    if (section == ATTRIBUTES) {
        // The first row of a section holds its title.
        const int row = (y - topOf(ATTRIBUTES)) / wItem - 1;
        // With wItem 12 the section starts at 108. A tap at 112 gives row -1, the title, and is
        // ignored; a tap at 131 gives 23 / 12 - 1 = 0, the first attribute.
        if (row < 0) return;
        indexFocusAtt = row;
    }
    // indexFocusAtt must be set by now, because commandPointer reads it when it sends the point.
    cmd->perform();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void Clan_Info::paint(mGraphics& g) {
    beginPaint(g, hCon);
    paintNames(g);
    paintNumbers(g);
    paintAttributes(g);
    paintNotice(g);
    AvMain::paint(g);
}

void Clan_Info::paintPair(mGraphics& g, const std::string& label, const std::string& value, int x, int y) {
    fontpaint()->drawString(g, label, x, y, mFont::LEFT);
    // Measured in the font of the label, so the value follows it directly. With an empty label the
    // value starts at x itself.
    fontInfo()->drawString(g, value, x + fontpaint()->getWidth(label), y, mFont::LEFT);
}

void Clan_Info::paintNames(mGraphics& g) {
    const int y = paintSection(g, NAMES, yBe, rowsOf[NAMES], BG_ORANGE, T::tabInfo), yFlag = y + 2 * wItem;
    paintPair(g, T::mNameClan[labelName], clan->name, xBe + 2, y);
    paintPair(g, T::mNameClan[labelCaptain], clan->nameCaption, xBe + 2, y + wItem);
    // Draws the label alone; the banner below takes the place of a value.
    paintPair(g, T::mNameClan[labelFlag], "", xBe + 2, yFlag);
    // Without an icon the row shows just its label.
    if (const auto flag = Potion::getIconClanBig(clan->idIcon))
        ClanBanner::paint(g, *flag, xBe + posValueName[labelFlag] + 13, yFlag + 4, framepaint, lastTick);
}

void Clan_Info::paintNumbers(mGraphics& g) {
    const int top = paintSection(g, NUMBERS, yBe + topOf(NUMBERS), rowsOf[NUMBERS], BG_BLUE_DARK, T::chiso);
    const int xSecond = xBe + wCon * 2 / 5;
    // For a captain whose clan can be reborn, the experience gives way to the word for rebirth,
    // with an empty label. Other members still see the experience.
    const bool offersRebirth = isCaptain() && clan->isLevelUp == readyForRebirth;
    const std::string rows[][4] = {
        // label, value, label, value
        {T::mNameClan[labelLevel], to_string(clan->level), offersRebirth ? "" : T::kinhnghiem,
         offersRebirth ? T::trungsinh : amount(clan->xp) + "/" + amount(clan->maxXp)},
        {T::mNameClan[labelMembers], to_string(clan->numMem) + "/" + to_string(clan->maxNumMem), T::hoatdong,
         to_string(clan->countAction)},
        {T::mNameClan[labelRank], to_string(clan->rank), T::captrungsinh, to_string(clan->trungsinh)},
        {T::mNameClan[labelRuby], amount(clan->rubiClan), T::peso + ": ", amount(clan->pesoClan)}};
    int y = top;
    for (const auto& row : rows) {
        paintPair(g, row[0], row[1], xBe + 2, y);
        paintPair(g, row[2], row[3], xSecond, y);
        y += wItem;
    }
    if (!commandOf(NUMBERS)) return;
    // Loaded when first needed. If there is still no image, nothing is drawn and the next paint
    // tries again.
    if (!fraClanLevelUp) fraClanLevelUp = LoadImageStatic::loadFraImage("/interface/clanlevelup.png", 12, 12);
    if (const auto& mark = fraClanLevelUp)
        mark->drawFrame(mod(C::gameTick / 3, mark->nFrame), xSecond - 6, top + 5, 0, anchorCentre, g);
}

void Clan_Info::paintAttributes(mGraphics& g) {
    constexpr int side = 12;
    const int top = yBe + topOf(ATTRIBUTES);
    int y = paintSection(g, ATTRIBUTES, top, rowsOf[ATTRIBUTES], BG_BLUE_DARK, T::tabAttribute);
    // The unspent points stand in the title row and are shown to members of any rank.
    if (clan->pointAttri > 0)
        mFont::sans_7_yellow->drawString(g, "+" + to_string(clan->pointAttri), xBe + wCon, top + 3, mFont::RIGHT);
    for (int i = 0; i < attributeCount; i++, y += wItem) {
        fontpaint()->drawString(g, T::mAttribute[i], xBe + 57, y, mFont::RIGHT);
        Interface_Game::PaintHPMP(g, Potion::POTION_ATT_CLAN, clan->numAttribute[i], clan->maxAttri, xBe + 61, y + 1, 0,
                                  10, wCon - 80, Interface_Game::NO_TEXT);
        if (!isCaptain()) continue;
        // The plus sign in focus blinks: it is dark in 3 of 10 ticks, when the remainder is 7, 8
        // or 9.
        const bool isDarkNow = idSelect == ATTRIBUTES && i == indexFocusAtt && C::gameTick % 10 > 6;
        const bool isLit = clan->pointAttri > 0 && !isDarkNow;
        // The image holds two signs, one above the other: the dark one at 0 and the lit one at 12.
        g.drawRegion(imgPlusClan, 0, isLit ? side : 0, side, side, 0, xBe + wCon - 8, y + 6, anchorCentre);
    }
}

void Clan_Info::paintNotice(mGraphics& g) {
    // Takes hplus + 1 rows, the same count that getmStrInfo used for the height of the content.
    int y = paintSection(g, NOTICE, yBe + topOf(NOTICE), hplus + 1, BG_BLUE, T::mNameClan[labelNotice]) + 1;
    for (const auto& line : strInfo) {
        fontInfo()->drawString(g, line, xBe + 4, y, mFont::LEFT);
        y += wItem;
    }
}
