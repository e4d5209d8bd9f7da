// Duels, the arena, dungeons, battles of towers and of clans, and the timers that go with them.
#include <utf8.h>

#include "events/ListDungeon.h"
#include "events/PvPScreen.h"
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "readers/ReadMessengeCommands.h"
#include "social/InfoMatch.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MsgTableMatch.h"
#include "social/PlayerListServer.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "world/Other_Player.h"
#include "world/Player.h"

namespace {

using I = Interface_Game;

// The count comes first in the message and the text after it. The kind is a parameter because
// TimeShow has already read that byte to choose the watch.
void readTimer(myReader& in, const Ref<CountDownTicket>& watch, int8_t kind) {
    watch->setCountDown(in.readShort());
    watch->strInfo = in.text();
    watch->typeTime = kind;
}

// Uses the same watchMap as the map timers, so a score message replaces their count and kind. The
// caller passes the kind because it may differ from the one received: TimeShow turns
// TIME_SCORE_NEW into TIME_SCORE on narrow screens.
void readScores(myReader& in, int8_t kind) {
    I::watchMap->typeTime = kind;
    I::watchMap->setCountDown(in.readShort());
    I::watchMap->valueLeft = in.readByte();
    I::watchMap->valueright = in.readByte();
}

void readDungeonParty(myReader& in) {
    // Cleared first, so that an empty party leaves it false instead of keeping the answer from an
    // earlier dungeon.
    ListDungeon::isKey = false;
    const auto members = make<mVector<InfoMemList>>();
    // The static field and the local name refer to one list, so members added below are also
    // reached through vecDungeon. List_Player_Check later looks members up there to change their
    // state.
    ListDungeon::vecDungeon = members;
    const auto title = in.text();
    for (int n = in.readByte(); n > 0; n--) {
        const auto member = make<InfoMemList>(in.readShort());
        const auto name = in.text();
        const auto map = in.readShort();
        member->updateData(name, map, 0, 0);
        members->addElement(member);
        // The size is tested after the member was added: it is 1 for the first member, who goes on
        // to the lines below, and 2 or more for the others, who skip them.
        if (members->size() > 1) continue;
        // The first member opens the dungeon. He has asked the others whether they are ready, so he is ready himself.
        member->typeOnline = ListDungeon::READY;
        // True only when the first member of the party is this player's own hero.
        ListDungeon::isKey = member->id == GameScreen::player->ID;
    }
    ListDungeon::instance = make<ListDungeon>(PaintListScreen::DUNGONE_LIST, members, title);
    ListDungeon::instance->Show(GameCanvas::gameScr);
}

Ref<InfoMatch> readMatch(myReader& in) {
    const auto match = make<InfoMatch>();
    match->type = in.readByte();
    const bool hasTwoNames = match->type == InfoMatch::TYPE_1 || match->type == InfoMatch::TYPE_ALL;
    // The type decides how many names follow: four for TYPE_2, two for TYPE_1 and TYPE_ALL, none
    // for other types. The count must match what was sent, otherwise typeLeftRight and the matches
    // after this one are read from the wrong bytes.
    match->mname = Array<std::string>(match->type == InfoMatch::TYPE_2 ? 4 : hasTwoNames ? 2 : 0);
    for (auto& name : match->mname) name = in.text();
    match->typeLeftRight = in.readByte();
    return match;
}

// Returns a clan's name, shortened if it is long, with its level, such as "Red Herrings Lv 3".
std::string clanAndLevel(std::string name, int level) {
    // The length is counted in code points, not bytes, so an accented letter counts once and is
    // never cut in half. A name of 14 letters stays whole, while one of 15 becomes its first 12
    // and three dots. Invalid bytes are replaced before the conversion, which would throw on them;
    // a short name is returned with its bytes unchanged.
    if (const auto letters = utf8::utf8to32(utf8::replace_invalid(name)); letters.size() > 14)
        name = utf8::utf32to8(letters.substr(0, 12)) + "...";
    return name + " " + T::Lv + " " + std::to_string(level);
}

void readClansToChallenge(myReader& in, const Ref<AvMain>& owner) {
    const auto entries = make<mVector<iCommand>>();
    for (int n = in.readByte(); n > 0; n--) {
        // Each value is read in a statement of its own, because C++ does not fix the order in
        // which the arguments of a call are evaluated. Reading them inside the call to make could
        // mix up the fields.
        const auto id = in.readShort();
        const auto name = in.text();
        const auto icon = in.readShort();
        const auto level = in.readShort();
        // The clan's id travels with the command as its parameter, so the chosen entry tells which
        // clan is to be challenged.
        const auto entry = make<iCommand>(clanAndLevel(name, level), answering::CMD_CHALLENGE_CLAN, id, owner);
        entry->setIdIconClan(icon);
        entry->lvClan = level;
        entries->addElement(entry);
    }
    GameCanvas::menu->startAt(entries, Menu::CENTRED, T::thachDauClan);
}

void readClanChallenge(myReader& in) {
    // This message carries no fee, unlike the one for a duel, so a fixed one is handed to
    // setTypeEvent.
    constexpr int fee = 5;
    const auto id = in.readShort();
    const auto name = in.text();
    const auto level = in.readShort();
    const auto kind = in.readByte();
    InfoMemList::setTypeEvent(id, InfoMemList::ADD_CLAN_FIGHT, clanAndLevel(name, level), T::eventClanFight, fee, kind);
}

void readLineUp(myReader& in) {
    const auto fighters = make<mVector<InfoMemList>>();
    for (int n = in.readByte(); n > 0; n--) {
        const auto fighter = make<InfoMemList>(in.readShort());
        fighter->name = in.text();
        fighter->info = T::Lv + std::to_string(in.readShort());
        // The size is taken before the fighter is added, so ranks start at 0 and follow the order
        // of the message: 0, 1, 2.
        fighter->rank = fighters->size();
        fighters->addElement(fighter);
    }
    const auto list = make<PlayerListServer>(PaintListScreen::LIST_MEM_FIGHT_CLAN, fighters, T::listMemClanFight, 0);
    PlayerListServer::instance = list;
    list->Show(GameCanvas::gameScr);
    list->isLoad = false;
}

}  // namespace

// -- One against one -------------------------------------------------------------------------------------------------

void ReadMessenge::Fight(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // Any other leading byte ends the method with the rest of the message unread.
    if (in.readByte() != GlobalService::FIGHT_REQUEST) return;
    const auto id = in.readShort();
    const auto name = in.text();
    const auto fee = in.readShort();
    // The kind is optional and counts as 0 when the message ends after the fee. This works only
    // because it is the last field.
    const auto kind = in.available() > 0 ? in.readByte() : 0;
    InfoMemList::setTypeEvent(id, InfoMemList::ADD_FIGHT, name, T::eventFight, fee, kind);
}

void ReadMessenge::PvP(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // The screen is made on the first message and then reused, so what one message stores in it is
    // still there for the next.
    if (!PvPScreen::instance) PvPScreen::instance = make<PvPScreen>();
    const auto finder = PvPScreen::instance;
    switch (action) {
        case PvPScreen::PVP_OPEN:
            finder->numPlayerWait = in.readShort();
            break;
        case PvPScreen::PVP_FIND_OK: {
            // The message gives only a name and a class for the opponent, so zeros fill the other
            // numbers.
            const auto opponent = make<Other_Player>(int16_t(0), MainObject::CAT_PLAYER, in.text(), 0, 0);
            opponent->clazz = in.readByte();
            finder->setObjPvp(opponent);
            break;
        }
        case PvPScreen::PVP_READY:
            // The byte tells who is ready, not whether someone is: 0 means this player, anything
            // else the opponent.
            if (in.readByte() != 0)
                finder->isOtherReady = true;
            else
                finder->isMeReady = true;
            break;
        case PvPScreen::PVP_ERROR:
            finder->setMStr(in.readUTF());
            break;
    }
    // Comes last, so the screen already holds the new data when its action changes. It also runs
    // for actions that have no case above.
    finder->setAction(action);
}

void ReadMessenge::UpdatePvpPoint(const Ref<Message>& msg) {
    auto& in = msg->reader();
    auto& hero = *GameScreen::player;
    hero.PointPvP = in.readInt();
    // Both places must exist before they are written by index below. The zeros are overwritten at
    // once.
    if (hero.mValuePvP.size() < 2) hero.mValuePvP = {0, 0};
    hero.mValuePvP[0] = in.readInt();
    hero.mValuePvP[1] = in.readInt();
}

void ReadMessenge::PvP_Thong_Bao(const Ref<Message>& msg) { I::setTypePvP(msg->reader().readByte()); }

void ReadMessenge::title_Map_Fight(const Ref<Message>& msg) { I::typeTitleRoomFight = msg->reader().readByte(); }

// -- Dungeons and timers ---------------------------------------------------------------------------------------------

void ReadMessenge::List_Player_Check(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // Stored for every action, because the field stands before the parts that differ.
    IDDialogPhoBang = in.readShort();
    if (action == CHECK_LIST_PHO_BANG) return readDungeonParty(in);
    if (action == CHECK_MEM_CANCLE) {
        const auto why = in.readUTF();
        // The list is emptied but not dropped, so vecDungeon stays set and later answers are
        // looked up in an empty list.
        if (ListDungeon::vecDungeon) ListDungeon::vecDungeon->removeAllElements();
        screens::backToWorld();
        return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(why);
    }
    // An answer from a member means something only after a party list has arrived, so without one
    // it is ignored.
    if ((action != CHECK_MEM_READY && action != CHECK_ONE_MEM_CANCLE) || !ListDungeon::vecDungeon) return;
    // An id that is not in the party changes nothing. CHECK_ONE_MEM_CANCLE marks a single member
    // as having refused, whereas CHECK_MEM_CANCLE above ends the whole party.
    if (const auto member = InfoMemList::getMem(in.readShort(), ListDungeon::vecDungeon))
        member->typeOnline = action == CHECK_MEM_READY ? ListDungeon::READY : ListDungeon::REFUSED;
}

void ReadMessenge::TimeShow(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (const auto kind = in.readByte()) {
        case TIME_PVP_PHO_BANG:
        case TIME_PHO_BANG_GLADE:
            return readTimer(in, I::watchMap, kind);
        case TIME_PHO_BANG_GLADE_REVICE:
            // This timer has a watch of its own, so it can run beside the one in watchMap.
            return readTimer(in, I::watchRevice, kind);
        case TIME_HP_PHO_BANG:
            I::maxHPMap = in.readInt();
            I::HPMap = in.readInt();
            return;
        case TIME_SCORE:
            return readScores(in, kind);
        case TIME_SCORE_NEW: {
            // A width of 300 still gets the new score display; at 299 the same message is shown as
            // a plain TIME_SCORE, and isPvPNew is left as it was.
            const bool isWideEnough = MotherCanvas::w >= 300;
            if (isWideEnough) GameScreen::isPvPNew = true;
            readScores(in, isWideEnough ? TIME_SCORE_NEW : TIME_SCORE);
            // Read on narrow screens too, since the message has this byte after the scores in both
            // cases.
            I::maxWin = in.readByte();
        }
    }
}

// -- Battles of many players -----------------------------------------------------------------------------------------

// Shows the list of matches. When the message ends too early, only the complete matches are shown.
void ReadMessenge::Table_Match(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto matches = make<mVector<InfoMatch>>();
    guarded("TABLE_MATCH", [&] {
        // A match is added only after readMatch has returned, so one that breaks off halfway never
        // enters the list.
        for (int n = in.readByte(); n > 0; n--) matches->addElement(readMatch(in));
    });
    if (matches->size() > 0) GameCanvas::Start_Sub_Dialog(GameCanvas::Start_Match_Dialog(matches));
}

void ReadMessenge::updateXP_Arena(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = fighters::readPlayer(in);
    if (!obj) return;
    obj->colorXPArena = COLOR_WHITE;
    obj->xpArena = in.readInt();
    const auto place = in.readByte();
    // The tests run from the top place downwards and the first that fits wins. Place 3 is green,
    // place 7 fails the first two tests and becomes blue, and place 11 is white.
    obj->colorXPArena = place == 1                 ? COLOR_RED
                        : place == 2 || place == 3 ? COLOR_GREEN
                        : place <= 10              ? COLOR_BLUE
                                                   : COLOR_WHITE;
}

void ReadMessenge::UpdateTower(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case TOWER_UPDATE_TYPE_OBJ: {
            // Limited to the rows that exist, so a larger count cannot write past the end. The
            // surplus bytes stay unread, which does no harm because nothing is read after them.
            const int count = std::min<int>(in.readByte(), int(I::mValueTower.size()));
            for (int i = 0; i < count; i++) I::mValueTower[size_t(i)][1] = in.readByte();
            break;
        }
        case TOWER_TYPE_PK:
            for (int n = in.readByte(); n > 0; n--) {
                // Id and side are both read before the lookup, so an unknown tower is skipped
                // without shifting the entries that follow.
                const auto id = in.readShort();
                const auto side = in.readByte();
                if (const auto tower = MainObject::get_Object(id, MainObject::CAT_MONSTER)) tower->typePK = side;
            }
            break;
        case TOWER_CHAT: {
            const auto phrase = in.readByte();
            const auto kind = in.readByte();
            const auto sender = in.text();
            // New lines go in at index 0, so the newest comes first and the oldest last.
            I::vecQuickChatTower->insertElementAt(make<InfoShowNotify>(sender + ": " + T::mChatInTower[phrase], kind),
                                                  0);
            constexpr int mostLines = 50;
            // Each message adds one line, so at most one is too many: after the 51st is inserted,
            // the oldest stands at index 50 and is removed. With fewer lines nothing stands there,
            // and the call counts on removeElementAt accepting that.
            I::vecQuickChatTower->removeElementAt(mostLines);
            break;
        }
        case TOWER_UPDATE_TRU_KD:
            // The pointers are listed in the order of the message, the left side's two values
            // before the right side's. Reordering them would swap the numbers.
            for (int* const count : {&I::killLeft, &I::truLeft, &I::killRight, &I::truRight}) *count = in.readShort();
            break;
        case TOWER_LIST_BUFF:
            I::valueHoiSinhTOWER = in.readByte();
            break;
    }
}

void ReadMessenge::updatePoint_WorldWar(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = fighters::readPlayer(in);
    if (!obj) return;
    obj->checkWW = in.readByte();
    obj->killWW = in.readShort();
    obj->deadWW = in.readShort();
}

void ReadMessenge::getThanhTich(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto obj = MainObject::get_Object(id, category);
    // The three values are dropped when the object is not known here or its returnAction() is
    // true.
    if (!obj || obj->returnAction()) return;
    obj->thanhtichPvP = in.readByte();
    obj->thanhtichLv = in.readByte();
    obj->indexFullSet = in.readByte();
}

// Reads the area in which heroes are safe. The map around it is coloured. When the area's size is 0, no place is safe.
void ReadMessenge::vongsinhtu(const Ref<Message>& msg) {
    auto& in = msg->reader();
    if (in.readByte() != 0) return;
    auto& world = *GameCanvas::gameScr;
    world.isFullScreen = false;
    // Position comes before size: x, y, width, height.
    for (int* const measure : {&world.xRec, &world.yRec, &world.wRec, &world.hRec}) *measure = in.readShort();
    world.colorRec = in.readInt();
    // Both measures must be 0. A width of 0 with a height of 40 still counts as an area.
    world.isFullScreen = world.wRec == 0 && world.hRec == 0;
}

// -- Clans -----------------------------------------------------------------------------------------------------------

void ReadMessenge::Clan_Fight(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case GlobalService::CLAN_FIGHT_REQUEST_LIST_CLAN:
            // This reader is handed down as the owner of each menu command.
            return readClansToChallenge(in, self(this));
        case GlobalService::CLAN_FIGHT_ERROR:
            return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(in.readUTF());
        case GlobalService::CLAN_FIGHT_REQUEST_FIGHT_CLAN:
            return readClanChallenge(in);
        case GlobalService::CLAN_FIGHT_LIST_MEM_CLAN:
            return readLineUp(in);
    }
}

void ReadMessenge::getDamList(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto clans = make<mVector<MainClan>>();
    for (int n = in.readByte(); n > 0; n--) {
        const auto clan = make<MainClan>();
        clan->name = in.text();
        clan->idIcon = in.readShort();
        clan->xp = in.readInt();
        clans->addElement(clan);
    }
    // Assigned only after the whole list has been read, so the previous one stays in use until
    // then. A count of 0 replaces it with an empty list.
    I::vecClanDam = clans;
}

void ReadMessenge::getInfoClanDao(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto clan = make<MainClan>();
    // A new object is stored before its fields are read, so nothing of the previous clan remains.
    // The lines below fill it in through the same reference.
    GameScreen::ClanDao = clan;
    clan->ID = in.readShort();
    clan->idIcon = in.readShort();
    clan->name = in.text();
    clan->nameCaption = in.text();
    clan->level = in.readShort();
    clan->numMem = in.readByte();
    clan->maxNumMem = in.readByte();
    clan->rank = in.readInt();
}
