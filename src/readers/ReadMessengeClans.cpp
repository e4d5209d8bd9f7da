// The clan, and the crew of a master and his disciples.
#include <algorithm>
#include <utility>

#include "character/Main_Attribute.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "readers/readTime.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Cup.h"
#include "social/Clan_Info.h"
#include "social/Clan_Mem.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/MainSudo.h"
#include "social/SocialKit.h"
#include "social/Sudo_Info.h"
#include "social/Sudo_Mem.h"
#include "social/Sudo_Screen.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "world/Boat.h"
#include "world/Player.h"

using C = GameCanvas;
using R = ReadMessenge;

namespace {

// These numbers do not come from the server. The readers below pass them to read_Data_Chat to
// choose the log that gets the entry.
constexpr int8_t tabChat = 0, tabCup = 1;
// The number of values in a message about attributes. Such a message carries no count, so this
// must agree with the server.
constexpr int attributeCount = 5;

// Returns a reference, so that join can replace the clan through it. The pointer is null while the
// hero has no clan.
Ref<MainClan>& ownClan() { return GameScreen::player->clan; }

// Clan and crew invitations have the same layout; the callers supply the kind and the text that
// tell them apart.
void readInvitation(myReader& in, int8_t kind, const std::string& text) {
    const auto id = in.readInt();
    const auto name = in.text();
    InfoMemList::setTypeEvent(id, kind, name, text, 0, 0);
}

// Notes that the hero has joined a clan, and closes the window of his earlier clan.
void join(const Ref<MainClan>& clan) {
    ownClan() = clan;
    // Allows readClan to request the data again if the clan is missing at some later time.
    Clan_Screen::hasRequestedMissingClan = false;
    if (!C::ClanScr) return;
    // The game screen must take over before the window is dropped, or the closed window would stay
    // the current screen.
    if (C::currentScreen == C::ClanScr) C::gameScr->Show();
    C::ClanScr = nullptr;
    // Only CLAN_DATA_KNOWN is reset. If the player has just asked for the data,
    // CLAN_DATA_REQUESTED stays, and readData still opens the window when the answer comes.
    if (Player::isGetDataClan == Player::CLAN_DATA_KNOWN) Player::isGetDataClan = Player::CLAN_DATA_UNKNOWN;
}

// Acts only if the hero himself has left and the window is on the screen. The window is taken by
// reference, so that the caller's own pointer is cleared.
template <class Window>
void closeAfterLeaving(const Ref<MainObject>& who, Ref<Window>& window) {
    if (!(who == GameScreen::player) || !window || !(C::currentScreen == window)) return;
    C::gameScr->Show();
    window = nullptr;
    Player::isGetDataClan = Player::CLAN_DATA_UNKNOWN;
}

// -- The clan --------------------------------------------------------------------------------------------------------

void readName(R&, const Ref<Message>& msg) {
    const auto id = msg->reader().readShort();
    const auto name = msg->reader().text();
    // This message may be the first news of a clan, which is why its row in clanRows needs
    // nothing. A clan that the hero already has is kept and gets the new id and name.
    if (!ownClan()) join(make<MainClan>());
    ownClan()->ID = id;
    ownClan()->name = name;
}

void readRank(R&, const Ref<Message>& msg) {
    const auto name = msg->reader().text();
    const auto rank = msg->reader().readByte();
    const auto mem = Clan_Screen::getMemInCLan(name);
    // A rank for a name that is not in the list of members is dropped, even if it is the hero's
    // own.
    if (!mem) return;
    mem->chucInClan = rank;
    // Player keeps a copy of the hero's rank apart from the list, so both must change together.
    if (social::isMe(name)) Player::ChucInCLan = rank;
}

// Reads the clan's data, and opens the clan's window if the player has asked for it.
void readData(R&, const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto clan = ownClan();
    const auto icon = in.readShort();
    const auto captain = in.text();
    const auto level = in.readShort();
    const auto xp = in.readInt();
    const auto maxXp = in.readInt();
    const auto members = in.readByte();
    const auto room = in.readByte();
    const auto rank = in.readInt();
    const auto notice = in.readUTF();
    clan->setData(icon, captain, level, xp, maxXp, members, room, rank, notice);
    if (C::ClanScr) C::ClanScr->info->updateNotice();
    // Data also arrives without a request, and then it must not open a window over the game. Once
    // shown, the state becomes CLAN_DATA_KNOWN, so the next update only refreshes the window.
    if (Player::isGetDataClan == Player::CLAN_DATA_REQUESTED) {
        if (!C::ClanScr) C::ClanScr = make<Clan_Screen>(clan);
        C::ClanScr->Show(C::gameScr);
        Player::isGetDataClan = Player::CLAN_DATA_KNOWN;
    }
    // These two values follow the notice in the message and are not among the arguments of
    // setData.
    clan->trungsinh = in.readByte();
    clan->countAction = in.readInt();
}

// Merges into the list instead of replacing it: readMemInCLan updates members known by name and
// adds the others. Members whom the message does not mention stay; readComingOrGoing takes out
// those who go.
void readMembers(R& reader, const Ref<Message>& msg) {
    for (int n = msg->reader().readByte(); n > 0; n--) reader.readMemInCLan(msg);
    Clan_Mem::tickupdate = 10;
}

void readAttributes(R&, const Ref<Message>& msg) {
    auto& in = msg->reader();
    ownClan()->maxAttri = in.readShort();
    ownClan()->pointAttri = in.readShort();
    Array<int16_t> values(attributeCount);
    for (auto& value : values) value = in.readShort();
    ownClan()->setAttri(values);
}

void readClanOfPlayer(R&, const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto who = fighters::readPlayer(in);
    // Without a figure there is nothing to update, so the rest of the message is left unread.
    if (!who) return;
    const auto id = in.readShort();
    const auto icon = in.readShort();
    const auto rank = in.readByte();
    const bool isHero = who == GameScreen::player;
    // The hero must go through join, which also closes the window of an earlier clan. It sets his
    // clan, so the next line then makes one only for other players.
    if (!who->clan && isHero) join(make<MainClan>());
    if (!who->clan) who->clan = make<MainClan>();
    who->clan->ID = id;
    who->clan->idIcon = icon;
    who->clan->chucvu = rank;
    if (isHero) Player::ChucInCLan = rank;
    who->clan->borderIconClan = in.readByte();
    // Comes after the new icon is stored in the clan.
    if (who->boatSea) who->boatSea->setIconClan();
}

void readClanInvitation(R&, const Ref<Message>& msg) {
    readInvitation(msg->reader(), InfoMemList::ADD_MOI_VAO_CLAN, T::eventMoiClan);
}

void readChatEntry(R& reader, const Ref<Message>& msg) {
    reader.read_Data_Chat(msg, tabChat);
    C::ClanScr->setIsNewTab(C::ClanScr->clanchat);
}

void readWholeChat(R& reader, const Ref<Message>& msg) {
    auto& in = msg->reader();
    // The message brings the whole log, so the old entries go first; otherwise they would appear
    // twice.
    C::ClanScr->clanchat->clear();
    // The second condition ends the loop when the message runs out. With a count of 50 but bytes
    // for only 30 entries, it stops after 30.
    for (int n = in.readShort(); n > 0 && in.available() > 0; n--) reader.read_Data_Chat(msg, tabChat);
    C::ClanScr->clanchat->selectNewest();
}

void readLeaving(R&, const Ref<Message>& msg) {
    const auto who = fighters::readPlayer(msg->reader());
    if (!who) return;
    // The clan is cleared for any player who leaves; the window matters only if that player is the
    // hero.
    who->clan = nullptr;
    closeAfterLeaving(who, C::ClanScr);
}

void readRemovedChatEntry(R&, const Ref<Message>& msg) { C::ClanScr->clanchat->RemoveChat(msg->reader().readShort()); }

void readComingOrGoing(R& reader, const Ref<Message>& msg) {
    constexpr int8_t comes = 0, goes = 1;
    const auto kind = msg->reader().readByte();
    if (kind == comes) reader.readMemInCLan(msg);
    if (kind == goes) Clan_Screen::getRemoveMemInCLan(msg->reader().text());
    // The list of members has to be right even while no window exists. That is why this message
    // needs only the clan, and the window is tested here.
    if (!C::ClanScr) return;
    C::ClanScr->member->updateLimCam();
    C::ClanScr->setIsNewTab(C::ClanScr->member);
}

void readGiftTime(R&, const Ref<Message>& msg) {
    MainTab::CDDonateClan->setCountDown(msg->reader().readInt());
    const auto gifts = msg->reader().readInt();
    // The hero's row may not have been read yet. Then the number is dropped, while the countdown
    // has already been set.
    if (const auto own = Clan_Screen::getMemInCLan(GameScreen::player->ID)) own->numTangqua = gifts;
}

void readNotice(R&, const Ref<Message>& msg) {
    // The new text must be stored before the window is told to update its notice.
    ownClan()->strVoice = msg->reader().readUTF();
    C::ClanScr->info->updateNotice();
    C::ClanScr->setIsNewTab(C::ClanScr->info);
}

void readBonuses(R&, const Ref<Message>& msg) {
    // The message has no count, and the hero's list may be shorter than five. With three
    // attributes, three values are read and the other two are left; with none, nothing is read.
    for (int i = 0; i < std::min(attributeCount, Player::mAttribute.size()); i++) {
        const auto bonus = msg->reader().readShort();
        Player::mAttribute[i]->valuePlus = bonus;
    }
}

void readExperience(R&, const Ref<Message>& msg) {
    ownClan()->isLevelUp = msg->reader().readByte();
    ownClan()->xp = msg->reader().readInt();
}

void readFunds(R&, const Ref<Message>& msg) {
    ownClan()->rubiClan = msg->reader().readInt();
    ownClan()->pesoClan = msg->reader().readInt();
}

void readStore(R& reader, const Ref<Message>& msg) { reader.update_Inven_Clan(msg); }

void readCups(R& reader, const Ref<Message>& msg) {
    auto& in = msg->reader();
    // The entries fill the rest of the message, without a count, and replace what the tab showed.
    C::ClanScr->achi->clear();
    // Each call reads at least one byte, so the loop ends.
    while (in.available() > 0) reader.read_Data_Chat(msg, tabCup);
    C::ClanScr->setIsNewTab(C::ClanScr->achi);
}

void readFounded(R&, const Ref<Message>& msg) {
    const auto text = msg->reader().readUTF();
    // The shop's tab gives way to the game before the dialog starts. The first test keeps two null
    // pointers from passing as the same screen.
    if (C::tabShopScr && C::currentScreen == C::tabShopScr) C::gameScr->Show();
    C::Start_Normal_Only_CmdClose_DiaLog(text);
}

// What a message needs before it can be read: nothing, the player's clan, or also the clan's window. `clanOrRequest`
// needs the clan, and requests the clan's data if it is missing.
enum class Needs { nothing, clan, clanOrRequest, window };

// Ties a code to its reader and to what must exist before that reader may run, so that the readers
// need no such tests themselves.
struct Row {
    int8_t code;
    Needs needs;
    void (*read)(R&, const Ref<Message>&);
};

// To add a row, look at what its reader uses untested: ownClan() calls for at least Needs::clan,
// and C::ClanScr for Needs::window. The order of the rows does not matter as long as no code
// occurs twice, because the first match is taken.
constexpr Row clanRows[] = {
    {R::CLAN_CREATE_DATA, Needs::nothing, readName},
    {R::CLAN_UPDATE_CHUC_VU, Needs::clanOrRequest, readRank},
    {R::CLAN_UPDATE_DATA, Needs::clanOrRequest, readData},
    {R::CLAN_UPDATE_LIST_MEM, Needs::clanOrRequest, readMembers},
    {R::CLAN_ATTRIBUTE, Needs::clanOrRequest, readAttributes},
    {R::CLAN_INFO_PLAYER, Needs::nothing, readClanOfPlayer},
    {R::CLAN_MOI_VAO_CLAN, Needs::nothing, readClanInvitation},
    {R::CLAN_CHAT_IN_CLAN, Needs::window, readChatEntry},
    {R::CLAN_ALL_CHAT_IN_CLAN, Needs::window, readWholeChat},
    {R::CLAN_LEAVE_CLAN, Needs::nothing, readLeaving},
    {R::CLAN_REMOVE_CHAT, Needs::window, readRemovedChatEntry},
    {R::CLAN_ADD_REMOVE_LIST_MEM, Needs::clan, readComingOrGoing},
    {R::CLAN_UPDATE_TIME_DONATE, Needs::nothing, readGiftTime},
    {R::CLAN_UPDATE_STATUS, Needs::window, readNotice},
    {R::CLAN_UPDATE_ATTRIBUTE_PLUS_PLAYER, Needs::nothing, readBonuses},
    {R::CLAN_UPDATE_XP, Needs::clan, readExperience},
    {R::CLAN_UPDATE_MONEY, Needs::clan, readFunds},
    {R::CLAN_UPDATE_INVEN_CLAN, Needs::nothing, readStore},
    {R::CLAN_THONGBAO_CUP, Needs::window, readCups},
    {R::CLAN_CLOSE_CREATE_CLAN, Needs::nothing, readFounded},
};

void readClan(R& reader, int8_t code, const Ref<Message>& msg) {
    const auto row = std::ranges::find(clanRows, code, &Row::code);
    // A code without a row is ignored.
    if (row == std::end(clanRows)) return;
    // Needs::window covers the clan as well, since the clan is tested first for anything but
    // Needs::nothing.
    if (row->needs == Needs::nothing || (ownClan() && (row->needs != Needs::window || C::ClanScr)))
        row->read(reader, msg);
    else if (row->needs == Needs::clanOrRequest && !std::exchange(Clan_Screen::hasRequestedMissingClan, true))
        GlobalService::gI()->Clan_CMD(GlobalService::CLAN_REQUEST_DATA_CLAN, "", 0, 0);
}

// -- The crew --------------------------------------------------------------------------------------------------------

void readFace(myReader& in, InfoMemList& mem) {
    // Locals keep the three reads in the order of the message, which the evaluation of arguments
    // would not guarantee.
    const auto head = in.readShort();
    const auto hair = in.readShort();
    const auto hat = in.readShort();
    mem.updateFace(head, hair, hat);
}

// Unlike the clan's members, the crew is sent whole: a new list is built and replaces the old one,
// so anyone not in the message is gone.
void readCrew(myReader& in) {
    const auto rows = make<mVector<InfoMemList>>();
    for (int n = in.readByte(); n > 0; n--) {
        // The message has no ids for the crew, so each row gets -1, and the hero is recognised by
        // name.
        const auto mem = make<InfoMemList>(-1);
        mem->title = in.text();
        mem->name = in.text();
        readFace(in, *mem);
        mem->chucInSudo = in.readByte();
        mem->Lv = in.readShort();
        mem->expSudo = in.text();
        mem->typeOnline = in.readByte();
        rows->addElement(mem);
        if (social::isMe(mem->name)) Player::ChucInSudo = mem->chucInSudo;
    }
    // The list is exchanged only when complete, and before the window recalculates its limits.
    Sudo_Mem::vecSudo = rows;
    if (C::SudoScr) C::SudoScr->member->updateLimCam();
}

void readCrewInfo(myReader& in) {
    Player::ChucInSudo = in.readByte();
    const auto rank = Player::ChucInSudo;
    // With rank 0 nothing more is read, and neither the lines nor the window change.
    if (rank == 0) return;
    const auto lines = make<mVector<MainInfoItem>>();
    // Lines that are only text leave the value at 0. Each call is a statement of its own, which
    // keeps the reads inside the arguments in the order of the message.
    const auto add = [&](const std::string& text, int value = 0) {
        lines->addElement(make<MainInfoItem>(text, value));
    };
    // Any rank other than these two leaves the label without a title.
    add(T::chucDanh + (rank == InfoMemList::CAPTION_SUPHU  ? T::suPhu
                       : rank == InfoMemList::CAPTION_DETU ? T::deTu
                                                           : ""));
    add(T::capDoSudo, in.readByte());
    add(T::diemSudoCanhan);
    add(T::Lv + ": " + std::to_string(in.readShort()));
    // The progress goes to the window's instance and not into a line, but it must be read here,
    // since it stands before the number of further lines.
    const auto progress = in.readShort();
    Sudo_Info::instance->exp = progress;
    for (int n = in.readByte(); n > 0; n--) add(in.text());
    Sudo_Info::vecInfoCanhan = lines;
    Sudo_Info::instance->setHplus();
    C::SudoScr->Show(C::gameScr);
}

void readCrewOfPlayer(myReader& in) {
    const auto who = fighters::readPlayer(in);
    if (!who) return;
    const auto id = in.readShort();
    const auto rank = in.readByte();
    // A crew already known for this player is kept and updated.
    if (!who->sudo) who->sudo = make<MainSudo>();
    who->sudo->ID = id;
    who->sudo->chucvu = rank;
    // Player's copy of the hero's rank must follow, as readCrew and readCrewInfo also set it.
    if (who == GameScreen::player) Player::ChucInSudo = rank;
    who->sudo->level = in.readShort();
    who->sudo->diemSudo = in.text();
}

void readLeavingCrew(myReader& in) {
    const auto who = fighters::readPlayer(in);
    if (!who) return;
    who->sudo = nullptr;
    closeAfterLeaving(who, C::SudoScr);
}

}  // namespace

// Takes the code off the message first, so each reader starts at the first byte after it.
void ReadMessenge::Clan(const Ref<Message>& msg) { readClan(*this, msg->reader().readByte(), msg); }

// Reads a message about the crew. A message with a code that the crew does not have is read as one about the clan.
void ReadMessenge::Read_Sudo(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (const auto code = in.readByte()) {
        case Sudo_Screen::SUBCMD_SUDO_LIST:
            return readCrew(in);
        case Sudo_Screen::SUBCMD_SUDO_INFO:
            return readCrewInfo(in);
        // Listed so that it is ignored here; the default branch would look for its code among the
        // clan's.
        case Sudo_Screen::SUBCMD_SUDO_IS_ACTIVE:
            return;
        case Sudo_Screen::TYPE_INFO_PLAYER_SEND_INVITE:
            return readInvitation(in, InfoMemList::ADD_BAISU, T::baisu);
        case Sudo_Screen::TYPE_INFO_LEAVE_CLAN:
            return readLeavingCrew(in);
        case Sudo_Screen::SUDO_INFO_PLAYER:
            return readCrewOfPlayer(in);
        default:
            // The code has already been read and cannot be read again, so it is passed along.
            return readClan(*this, code, msg);
    }
}

void ReadMessenge::readMemInCLan(const Ref<Message>& msg) {
    guarded("member of the clan", [&] {
        auto& in = msg->reader();
        const auto id = in.readShort();
        const auto name = in.text();
        // The name decides whether the member is known. A known one is updated in place, and the
        // id from the message is used only for a new row.
        const auto known = Clan_Screen::getMemInCLan(name);
        const auto mem = known ? known : make<InfoMemList>(id);
        const auto level = in.readShort();
        const auto rank = in.readByte();
        const auto gifts = in.readShort();
        const auto ruby = in.readShort();
        const auto quests = in.readShort();
        const auto merit = in.readInt();
        mem->updateMemClan(name, level, rank, gifts, ruby, quests, merit);
        readFace(in, *mem);
        mem->typeOnline = in.readByte();
        constexpr int mostMembers = 1000;
        // A new member joins the list after all the fields have been read. This uses the clan
        // untested, so callers must have made sure that there is one.
        if (!known) addWithin(mostMembers, ownClan()->vecMem, mem);
        if (social::isMe(name)) Player::ChucInCLan = rank;
        if (C::ClanScr) C::ClanScr->member->updateLimCam();
    });
}

void ReadMessenge::read_Data_Chat(const Ref<Message>& msg, int8_t tab) {
    guarded("entry of the clan's log", [&] {
        auto& in = msg->reader();
        const auto action = in.readByte();
        const auto id = in.readShort();
        const auto member = in.readShort();
        const auto name = in.text();
        const auto text = in.readUTF();
        // Moves the server's time by clockServer before the entry is stored.
        const auto time = readTime(in) - C::clockServer;
        // Both logs have the same layout, so only the tab decides where the entry goes. The window
        // is used untested; the callers have rows with Needs::window.
        if (tab == tabChat) C::ClanScr->clanchat->addOneChat(id, member, name, text, action, time);
        if (tab == tabCup) C::ClanScr->achi->addOneChat(id, member, name, text, action, time);
    });
}
