/*
 * Creates, moves and draws the people, things and signboards of a map, and starts a talk with
 * them. create comes first, since it sets the frame time that drawing divides by; setDataFrame
 * then names the picture, and setPosEvent needs that picture's number to find the event mark.
 * typeNPC decides how an NPC is drawn, and isPerson what it does when spoken to. dySea, changed in
 * update at sea, is in tenths of a pixel and shifts picture, shadow and area number together.
 */
#include "world/NPC.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MsgDialog.h"
#include "world/ClanBanner.h"
#include "world/Player.h"

namespace {

// The IDs of two NPCs. The first does not rock with the waves at sea.
constexpr int steadyNpc = -119;
constexpr int cakeBaker = -993;

struct Face {
    int picture;
    int top, aside;
};
// Pictures whose face isn't in the middle of the upper edge.
constexpr Face faces[] = {{36, 12, 0}, {18, 18, 0}, {68, 6, 0}, {30, 3, -8}, {31, 13, -10}};

// Needs a hero and a clan that exist; a hero without a clan gives false.
bool isHeroIn(const Ref<MainClan>& clan) {
    const auto& own = GameScreen::player->clan;
    return own && own->ID == clan->ID;
}

// Draws how far the cake has baked: a yellow line runs to the right. The player should take the cake out while the line
// is in the green field.
void paintBaking(mGraphics& g, int x, int y) {
    AvMain::paintFrame(g, AvMain::fraNauBanh, 2, x, y + 3, 0, anchorCentre);
    g.setColor(0x00FF72);
    g.fillRect(x + 20, y, 3, 7);
    // The line starts at x - 43 and moves one pixel for each unit. It is in the green field from
    // 63 to 65 and is no longer drawn after 86.
    const int done = GameScreen::player->tickNauBanh;
    if (done > 86) return;
    g.setColor(0xFCFF00);
    g.fillRect(x + done - 43, y, 1, 7);
}

// Draws the plate behind a name, `w` pixels wide but at least 51.
void paintPlate(mGraphics& g, int x, int y, int w) {
    const auto& plate = AvMain::imgCombo;
    if (!plate) return;
    constexpr int top = 2, h = 13, whole = 51, end = 4, tile = 40;
    const auto cut = [&](int from, int width, int at, int anchor) {
        g.drawRegion(plate, from, top, width, h, 0, float(at), float(y), anchor);
    };
    if (w < 52) return cut(0, whole, x, anchorCentre);
    const int left = x - w / 2;
    cut(0, end, left + 2, anchorCentre);
    cut(47, end, x + w / 2 - 2, anchorCentre);
    // The ends keep their shape and the middle is tiled with pieces of up to 40 pixels. For w =
    // 100 the middle is 92 wide: 40, 40 and 12.
    for (int done = 0, middle = w - 2 * end; done < middle; done += tile)
        cut(end, std::min(tile, middle - done), left + end + done, anchorLeft);
}

}  // namespace

void NPC::create(const std::string& name, const std::string& namegt, int16_t IDItem, int x, int y, int wBlock,
                 int hBlock, int8_t typeNPC) {
    MainObject::create();
    numnextframe = 7;
    this->x = x;
    this->y = y;
    this->typeNPC = typeNPC;
    typeObject = CAT_NPC;
    ID = IDItem;
    this->name = name;
    nameGiaotiep = namegt;
    maxHp = Hp = 100;
    Action = AC_STAND;
    ysai = 0;
    GameCanvas::loadmap->setBlockNPC(x, y, wBlock, hBlock);
    fMyRandom = int8_t(CRes::random(7));
    colorName = COLOR_YELLOW;
    vySea = 4;
    setWName();
}

const int16_t NPC::hardCodeEventMoon[31][5] = {
    {1, 8, -19, 0, 1},    {2, 2, -24, 1, 1},   {3, 8, -21, 1, 1},   {36, 10, -22, 3, 1}, {35, -10, -23, 4, 1},
    {34, 5, -20, 0, 1},   {33, -1, -22, 1, 1}, {32, -7, -25, 1, 1}, {29, 6, -19, 3, 1},  {28, 8, -24, 4, 1},
    {27, -8, -17, 2, 0},  {22, 4, -25, 0, 1},  {21, 10, -20, 1, 1}, {20, 8, -22, 1, 1},  {19, -8, -12, 2, 0},
    {18, 8, -20, 0, 1},   {17, 0, -10, 2, 0},  {16, 8, -24, 3, 1},  {15, -8, -17, 2, 0}, {14, 10, -21, 4, 1},
    {13, -12, -17, 2, 0}, {12, 10, -25, 1, 1}, {11, -2, -23, 1, 1}, {10, -8, -17, 2, 0}, {9, -2, -19, 1, 1},
    {37, 7, -27, 3, 1},   {38, 4, -25, 4, 1},  {39, 6, -27, 1, 1},  {60, 16, -10, 2, 0}, {59, 6, -22, 0, 1},
    {58, 6, -22, 3, 1}};

void NPC::setDataFrame(int16_t IDImage, int nFrame) {
    constexpr int slowPicture = 66;
    numnextframe = 7;
    // If the server gives no number of frames, the whole picture is one frame.
    this->nFrame = std::max(nFrame, 1);
    IdIcon = IDImage;
    for (const auto& face : faces)
        if (face.picture == IDImage) {
            hardcodehead = face.top;
            hardcodexlechhead = face.aside;
        }
    // This picture is animated more slowly, with 12 ticks a frame instead of 7, and its shadow is
    // shifted too.
    if (IDImage != slowPicture) return;
    numnextframe = 12;
    dyShadow = 3;
}

// --- What happens in each tick ---

void NPC::update() {
    updateActionPerson();
    updateChatPopup(dhCharPopup);
    if (LoadMap::specMap == LoadMap::MAP_SEA) updateDySea();
    // Asks the server for the numbers of players once in 100 ticks, and just while the player has
    // this board in focus.
    if (isPerson == NPC_AREA && GameCanvas::gameTick % 100 == 0 && GameScreen::objFocus == self(this))
        GlobalService::gI()->Update_Num_Player_Map();
}

void NPC::updateDySea() {
    if (ID == steadyNpc) return;
    // About once in 40 ticks the direction is drawn anew. The limits are tested afterwards, so a
    // draw that would lead further out is turned back at once. Starting from 0, dySea stays
    // between -52 and 4.
    if (CRes::random(40) == 0) vySea = CRes::random(2) == 0 ? -4 : 4;
    if (dySea < -50 && vySea < 0) vySea = 4;
    if (dySea > 0 && vySea > 0) vySea = -4;
    dySea += vySea;
}

// --- Drawing ---

void NPC::paint(mGraphics& g) {
    const bool isSign = isPerson == NPC_CLAN_DAO || isPerson == NPC_AREA;
    if ((isPerson == NPC_PERSON || isPerson == NPC_CLAN_DAO) && imgShadow)
        g.drawImage(imgShadow, x + 1, y - dySea / 10 + dyShadow - 3, anchorCentre);
    if (typeNPC == NPC_THING)
        paintPicture(g);
    else if (typeNPC == NPC_PERSON)
        paintCharAllPart(g, 0);
    if (!isSign) paintName(g, colorName, 0);
}

Ref<mImage> NPC::picture() {
    const auto entry = ObjectData::getImageAll(IdIcon, ObjectData::hashImageNPC, ObjectData::NPC);
    // With nFrame at 0 the division below would fail.
    if (!entry || !entry->img || nFrame < 1) return {};
    // The frames lie below one another in the picture, so a height of 200 with 5 frames gives hOne
    // 40. The size is taken once and then kept.
    if (wOne < 1 || hOne < 1) {
        hOne = entry->h / nFrame;
        wOne = entry->w;
    }
    return entry->img;
}

void NPC::paintPicture(mGraphics& g) {
    const auto image = picture();
    if (!image) return;
    // The same beat picks the frame and swings the flag, so the two move in step.
    const int beat = GameCanvas::gameTick / numnextframe + fMyRandom;
    // At sea the water hides the foot of the picture.
    g.drawRegion(image, 0, hOne * (beat % nFrame), wOne, hOne + dySea / 10, 0, float(x), float(y), anchorFoot);
    if (isPerson == NPC_CLAN_DAO) paintBanner(g, beat % 2 != 0 ? -2 : 0);
    if (isPerson == NPC_AREA) paintAreaNumber(g);
    if (typeNpcEvent > 0) paintNpcEvent(g);
    if (ID == cakeBaker && GameScreen::player->isNauBanh) paintBaking(g, x, y - hOne - 33);
}

// Draws the number of the area in the middle of its board.
void NPC::paintAreaNumber(mGraphics& g) {
    const auto& font = mFont::sans_7b_black;
    // dySea / 10 is subtracted, so a negative dySea moves the number down with the sinking board.
    const int middle = y - dySea / 10 - 22 - (LoadMap::specMap == LoadMap::MAP_SEA ? 3 : 0);
    font->drawString(g, std::to_string(LoadMap::getShowArea(LoadMap::Area)), x, middle - font->getHeight() / 2,
                     mFont::CENTER);
}

// Draws the flag of the clan that holds the island.
void NPC::paintBanner(mGraphics& g, int aside) {
    const auto& clan = GameScreen::ClanDao;
    const auto icon = clan ? Potion::getIconClanBig(clan->idIcon) : nullptr;
    if (icon) ClanBanner::paint(g, *icon, x + 2 + aside, y - 52, framepaint, lastTick);
}

void NPC::paintNpcEvent(mGraphics& g) {
    if (!AvMain::fraEventMoon || (typeNpcEvent != 1 && typeNpcEvent != 2)) return;
    const auto& [icon, dx, dy, group, bob] = hardCodeEventMoon[indexEventMoon];
    // Each group has three frames in a row: the first for event type 1, the other two taking turns
    // every 4 ticks for type 2. Group 4 gives frame 12, or 13 and 14.
    const int frame = group * 3 + (typeNpcEvent == 1 ? 0 : 1 + GameCanvas::gameTick / 4 % 2);
    // The beat is 0 or 1 and changes every 7 ticks; a mark whose bob is 0 stays still.
    const int beat = (fMyRandom + GameCanvas::gameTick / 7) % 2;
    AvMain::fraEventMoon->drawFrameNew(frame, x + dx, y + dy + bob * beat - 3, 0, anchorTopRight, g);
}

void NPC::setPosEvent() {
    if (typeNpcEvent != 1 && typeNpcEvent != 2) return;
    for (int i = 0; i < int(std::size(hardCodeEventMoon)); i++)
        if (hardCodeEventMoon[i][0] == IdIcon) {
            indexEventMoon = i;
            return;
        }
}

void NPC::paintName(mGraphics& g, int color, int isFocus) {
    if (GameScreen::getIsOffAdmin(GameScreen::ADMIN_OFF_NAME)) return;
    // The NPC in focus is left out here, so its name isn't drawn twice when it is painted with
    // isFocus 1.
    if (isFocus == 0 && GameScreen::objFocus == self(this)) return;
    if (isPerson == NPC_CLAN_DAO || isPerson == NPC_AREA) return;
    const int top = y + (Action == AC_DIE ? 5 : 0) - dy - hOne;
    paintPlate(g, x, top - 12, wNameNPC);
    int xMark = x;
    // If both marks are shown, they stand 10 pixels left and right of x; a single one stands at x.
    if (typeIconNPC >= 0) {
        if (typeQuest > 0) xMark -= 10;
        paintIconNPC(g, xMark);
        xMark += 20;
    }
    // The mark of a quest blinks.
    if (typeQuest > 0 && GameCanvas::gameTick % 14 <= 11) paintIconQuest(g, xMark);
    if (isFocus == 1)
        AvMain::FontBorderColor(g, name, x, top - 18, mFont::CENTER, color, COLOR_BLACK);
    else
        AvMain::Font3dColor(g, name, x, top - 18, mFont::CENTER, int8_t(color));
    paintIconPk_ThanhTich(g);
}

void NPC::paintHead(mGraphics& g, int x, int y, int trans) {
    if (isPerson != NPC_PERSON) return;
    if (typeNPC == NPC_PERSON) return paintHeadEveryWhere(g, head, hair, hat, x, y + 38, trans);
    const auto image = typeNPC == NPC_THING ? picture() : nullptr;
    if (!image) return;
    // Cuts out at most 18 x 18 pixels around the face. In a picture 40 wide with an aside of -8,
    // the cut starts at 20 - 9 - 8 = 3.
    const int w = std::min(wOne, 18), h = std::min(hOne, 18);
    g.drawRegion(image, hardcodexlechhead + wOne / 2 - w / 2, hardcodehead, w, h, trans, float(x), float(y),
                 anchorCentre);
}

// --- Talking ---

void NPC::Giaotiep() {
    if (isPerson == NPC_PERSON || isPerson == NPC_PERSON_THING) return GiaotiepNPC();
    // If no clan holds the island, nothing happens. A stranger sees a dialog about the clan, and a
    // member goes on to shop_NPC below, as the area board does.
    if (isPerson == NPC_CLAN_DAO) {
        const auto& clan = GameScreen::ClanDao;
        if (!clan) return;
        if (!isHeroIn(clan)) {
            const auto about = make<MsgDialog>();
            about->setinfoClan(clan);
            return GameCanvas::Start_Current_Dialog(about);
        }
    }
    GlobalService::gI()->shop_NPC(ID);
}

Ref<iCommand> NPC::getCenterCmd() { return GameScreen::cmdGiaoTiep; }

void NPC::setTouchPoint() {
    // When several people or things stand at the tapped place, the player first chooses one.
    if (Interface_Game::vecfocus && Interface_Game::vecfocus->size() > 1) return;
    // A tap takes the path of the main attack key, which for an NPC means talking.
    setFireObject(Hotkey::mainAttack);
    Interface_Game::timeShowNear = 0;
}

void NPC::setFireObject(int value) {
    if (value == Hotkey::mainAttack) Giaotiep();
}
