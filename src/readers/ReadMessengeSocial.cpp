// Chat, the party, friends, and the server's lists of people.
#include <utility>

#include "events/WantedScreen.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "social/BlackList.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "social/FriendList.h"
#include "social/InfoMemList.h"
#include "social/MsgSpamSetup.h"
#include "social/PartyScreen.h"
#include "social/PlayerListServer.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

using C = GameCanvas;
using Rows = Ref<mVector<InfoMemList>>;

namespace {

// Shows a line in a bubble over the speaker. What players say goes into the chat window, too.
void speak(MainObject& speaker, const std::string& text) {
    speaker.strChatPopup = text;
    if (speaker.typeObject != MainObject::CAT_PLAYER) return;
    // A player has no name until the server has sent his data.
    const auto line = speaker.name.empty() ? text : speaker.name + ": " + text;
    // The name is already part of the line, so the argument that carries a prefix such as "name: "
    // elsewhere stays empty here.
    C::chatTabScr->addNewChat(T::tabServer, "", line, ChatDetail::TYPE_SERVER, false);
}

// Takes a short and a byte from the message and looks the object up by both. The handle can be
// empty, so both callers test it before they let anyone speak.
Ref<MainObject> readSpeaker(myReader& in) {
    const auto id = in.readShort();
    const auto kind = in.readByte();
    return MainObject::get_Object(id, kind);
}

// Shared by party invitations, requests to join and friend requests. The message supplies only who
// is asking, while the caller chooses the kind of event and the text.
void readInvitation(myReader& in, int8_t kind, const std::string& text) {
    const auto id = in.readShort();
    const auto name = in.text();
    InfoMemList::setTypeEvent(id, kind, name, text, 0, 0);
}

// The fields go into locals first because C++ does not fix the order in which arguments are
// evaluated, and they must be read in this order. If a read fails, updateData is not reached and
// the member keeps his old data.
void readPartyMember(myReader& in, InfoMemList& mem) {
    const auto name = in.text();
    const auto map = in.readShort();
    const auto isLeader = in.readByte();
    const auto area = in.readByte();
    mem.updateData(name, map, isLeader, area);
}

// -- Rows ------------------------------------------------------------------------------------------------------------

void readIdAndName(myReader& in, Ref<InfoMemList>& mem) {
    // The row is stored in the caller's handle before anything else is read. A message that ends
    // after the id therefore still leaves a row behind, which appendRow relies on.
    mem = make<InfoMemList>(in.readInt());
    mem->name = in.text();
    mem->isMe = social::isMe(mem->name);
}

// Each field is assigned as soon as it is read, so a row that is cut short keeps the fields that
// did arrive.
void ReadInfoMemList(myReader& in, Ref<InfoMemList>& mem) {
    readIdAndName(in, mem);
    mem->Lv = in.readShort();
    mem->head = in.readShort();
    mem->hair = in.readShort();
    mem->hat = in.readShort();
    mem->typeOnline = in.readByte();
    mem->info = in.text();
    mem->rank = in.readShort();
}

// The six looks are collected first and applied together, so a row cut short among them has a name
// but no looks. charShow is used only after updateChar.
void ReadInfoMemListWanted(myReader& in, Ref<InfoMemList>& mem) {
    readIdAndName(in, mem);
    const auto head = in.readShort();
    const auto hair = in.readShort();
    const auto hat = in.readShort();
    const auto body = in.readShort();
    const auto leg = in.readShort();
    const auto weapon = in.readShort();
    mem->updateChar(head, hair, hat, body, leg, weapon);
    mem->charShow->rankWanted = in.readInt();
    mem->charShow->wanted = in.readInt();
}

// The id is a short here, but an int in the other two kinds of rows. Reading a list with the wrong
// row reader would shift all the fields that follow.
void ReadInfoClanList(myReader& in, Ref<InfoMemList>& mem) {
    mem = make<InfoMemList>(in.readShort());
    mem->name = GameMidlet::fixString(in.text());
    mem->info = in.text();
    mem->idmap = in.readShort();
    mem->rank = in.readShort();
}

using RowReader = void (*)(myReader&, Ref<InfoMemList>&);

// Reads a row and adds it to a list. When the message ends early, the row lacks the rest. When it ends before the row's
// id, no row is added.
void appendRow(myReader& in, RowReader read, const Rows& rows) {
    // The reader fills this handle through a reference instead of returning a row, so what it has
    // read survives when the read is broken off.
    Ref<InfoMemList> mem;
    guarded("row of a list", [&] { read(in, mem); });
    if (mem) rows->addElement(mem);
}

// Always builds a new list and leaves the old one alone. The count is a signed byte: zero or a
// negative number gives an empty list, and 127 rows are the most. If three rows are announced and
// the message ends after the second, the list has two.
Rows readRows(myReader& in, RowReader read) {
    const auto rows = make<mVector<InfoMemList>>();
    for (int n = in.readByte(); n > 0; n--) appendRow(in, read, rows);
    return rows;
}

// The sender's name serves twice, as the name of the tab and as the prefix of the line. "An" with
// the text "hi" goes to the tab "An" with the prefix "An: ".
void deliverPrivate(const std::string& name, const std::string& text) {
    C::chatTabScr->addNewChatCheckSpam(name, name + ": ", text, ChatDetail::TYPE_CHAT, false);
}

void readFriends(myReader& in) {
    Player::vecFriendList = readRows(in, ReadInfoMemList);
    FriendList::isGetListFriend = true;
    const auto& window = FriendList::gI();
    // The list has been replaced, not refilled, so the window must be given the new one or it
    // would go on showing the old rows.
    window->vecPlayer = Player::vecFriendList;
    window->updateInfo();
    // The flag suppresses the window for one list only. Reading it also resets it, so the next
    // list opens the window again.
    if (!std::exchange(MsgSpamSetup::isDontShowFriendList, false)) window->Show(C::gameScr);
    // These private messages have waited for the list, which tells friends from strangers.
    for (const auto& [name, text] : std::exchange(MsgSpamSetup::heldBack, {})) deliverPrivate(name, text);
}

// Adds a friend. When he is in the list already, his row is replaced.
void acceptFriend(myReader& in) {
    constexpr int mostFriends = 300;
    const auto friends = Player::vecFriendList;
    // A temporary list for one row lets appendRow deal with a message that ends early. A partial
    // row still counts as long as it has its id.
    const auto rows = make<mVector<InfoMemList>>();
    appendRow(in, ReadInfoMemList, rows);
    // This is empty when the message ended before the id, and then the friends stay as they are.
    const auto& row = rows->elementAt(0);
    if (!row) return;
    // Replacing a row does not lengthen the list, so the limit matters only when a row is added.
    if (const auto known = InfoMemList::getMem(row->id, friends))
        friends->set(friends->indexOf(known), row);
    else
        addWithin(mostFriends, friends, row);
}

// Adapts a window, if it is open, to the new number of its rows.
void updateIfOpen(const Ref<PaintListScreen>& window) {
    // The first test also keeps an empty handle from matching when there is no current screen.
    if (window && C::currentScreen == window) window->updateInfo();
}

}  // namespace

// -- Chat ------------------------------------------------------------------------------------------------------------

void ReadMessenge::ChatPopup(const Ref<Message>& msg) {
    auto& in = msg->reader();
    if (const auto speaker = readSpeaker(in)) speak(*speaker, in.readUTF());
}

void ReadMessenge::QuickChat(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto speaker = readSpeaker(in);
    const auto phrase = in.readByte();
    // The message carries only an index, and the words come from this client's own texts. With
    // five phrases, 0 to 4 are accepted; a negative or larger index is dropped.
    if (speaker && phrase >= 0 && phrase < T::mChatInGame.size()) speak(*speaker, T::mChatInGame[phrase]);
}

// Adds a line to a tab of the chat window. The message gives the name of the tab or, for a private message, that of the
// player who has sent it.
void ReadMessenge::ChatTab(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto name = in.text();
    const auto text = in.readUTF();
    // Trimming serves only this test. Text that is not blank is shown with its spaces.
    if (Util::trim(text).empty()) return;
    const auto& chat = C::chatTabScr;
    // No field tells a tab from a player. The name is compared with the known tabs, and one that
    // matches none of them is taken for a player's.
    if (name == T::tabServer)
        chat->addNewChat(name, T::thongbao + ": ", text, ChatDetail::TYPE_SERVER, false);
    else if (name == T::cmdEvent || name == T::tabPhobang || name == T::tabThongBao || name == T::tabBangChu)
        chat->addNewChat(name, "", text, ChatDetail::TYPE_SERVER, false);
    else if (name == T::tabBangHoi || name == T::party)
        chat->addNewChat(name, "", text, ChatDetail::TYPE_CHAT, false);
    else
        deliverPrivate(name, text);
}

void ReadMessenge::OpenMessenger(const Ref<Message>& msg) {
    // Noted before the chat window is shown, while the current screen is still the one that is to
    // lie below it.
    const auto below = C::currentScreen;
    C::chatTabScr->getCurTab(1);
    C::chatTabScr->Show(below);
}

// -- Party and friends -----------------------------------------------------------------------------------------------

void ReadMessenge::Party(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto party = Player::vecParty;
    // Compared at the end, to see whether the window has to adapt to another number of rows.
    const int before = party->size();
    switch (in.readByte()) {
        case PARTY_INVITE:
            return readInvitation(in, InfoMemList::ADD_PARTY, T::eventParty);
        case PARTY_XIN_VAO:
            return readInvitation(in, InfoMemList::ADD_XIN_VAO_PARTY, T::xinvaoParty);
        case PARTY_ADD: {
            const auto id = in.readShort();
            // Somebody who is in the party already gets no second row, only new data in the row he
            // has.
            if (!InfoMemList::getMem(id, party)) addWithin(INT8_MAX, party, make<InfoMemList>(id));
            readPartyMember(in, *InfoMemList::getMem(id, party));
            break;
        }
        case PARTY_DEL: {
            const auto id = in.readShort();
            // When the hero leaves, the others are no longer his party.
            if (GameScreen::player && id == GameScreen::player->ID)
                party->removeAllElements();
            else if (const auto mem = InfoMemList::getMem(id, party))
                party->removeElement(mem);
            break;
        }
        case PARTY_CANCEL:
            party->removeAllElements();
            break;
        case PARTY_CREATE:
            // The message brings the whole party, so the old rows go first. Each member is added
            // only once his data has been read completely.
            party->removeAllElements();
            for (int n = in.readByte(); n > 0; n--) {
                const auto mem = make<InfoMemList>(in.readShort());
                readPartyMember(in, *mem);
                party->addElement(mem);
            }
            break;
        default:
            return;
    }
    PartyScreen::updateHitPoints();
    // A change from three members to none adapts the window, but new data for the same three does
    // not.
    if (party->size() != before) updateIfOpen(PartyScreen::instance);
}

void ReadMessenge::Friend(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto friends = Player::vecFriendList;
    switch (in.readByte()) {
        case GlobalService::FRIEND_REQUEST:
            return readInvitation(in, InfoMemList::ADD_FRIEND, T::eventAddFriend);
        case GlobalService::FRIEND_LIST:
            // Returns at once because readFriends replaces the list and updates the window itself.
            return readFriends(in);
        case GlobalService::FRIEND_DEL:
            if (const auto mem = InfoMemList::getMem(in.readInt(), friends)) friends->removeElement(mem);
            break;
        case GlobalService::FRIEND_ACCEPT:
            acceptFriend(in);
            break;
        default:
            return;
    }
    updateIfOpen(FriendList::instance);
}

void ReadMessenge::ListPlayerServer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // Type, title and page precede the rows in every kind of list, so they are read before the
    // branch, although the wanted list uses neither title nor page.
    const auto type = in.readByte();
    const auto title = in.text();
    const auto page = in.readByte();
    if (type == PaintListScreen::PLAYER_LIST_WANTED) {
        WantedScreen::instance = make<WantedScreen>(readRows(in, ReadInfoMemListWanted), 0, 0);
        WantedScreen::instance->Show(C::gameScr);
    } else if (type == PaintListScreen::BLACK_LIST) {
        BlackList::instance = make<BlackList>(type, readRows(in, ReadInfoMemList), title, page);
        BlackList::instance->Show(C::gameScr);
    } else {
        // The type decides the layout of the rows, so the reader must be chosen before the first
        // row is read.
        const auto rows = readRows(in, PlayerListServer::typeClan(type) ? ReadInfoClanList : ReadInfoMemList);
        PlayerListServer::instance = make<PlayerListServer>(type, rows, title, page);
        PlayerListServer::instance->Show(C::gameScr);
    }
}
