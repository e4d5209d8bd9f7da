/*
 * Fills in the rows shared by the game's lists and runs the inbox made of such rows. setTypeEvent
 * takes in a request: it checks the privacy settings, reuses or replaces a known entry or adds a
 * new one, and then has the news recounted. setAction later turns an entry into a question whose
 * answers are commands of the inbox. The remaining methods copy data into a row, look rows up or
 * name a rank.
 */
#include "social/InfoMemList.h"

#include "game/GameMidlet.h"
#include "game/Interface_Game.h"
#include "platform/lists.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "social/MainEvent.h"
#include "social/MsgSpamSetup.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

// A kind of entry in the inbox.
struct EventKind {
    int8_t icon;
    int8_t privacy;  // the privacy setting for such entries, from MsgSpamSetup; -1 if there is none
    bool hasBanner;
};

// ADD_BAISU has no case of its own, so it gets the default: icon 0, no privacy setting and no
// banner.
EventKind kindOf(int8_t type) {
    switch (type) {
        case InfoMemList::ADD_FRIEND:
            return {1, MsgSpamSetup::FRIENDS, true};
        case InfoMemList::ADD_PARTY:
            return {2, MsgSpamSetup::PARTIES, true};
        case InfoMemList::ADD_CHAT:
            return {0, -1, true};
        case InfoMemList::ADD_FIGHT:
            return {3, MsgSpamSetup::DUELS, true};
        case InfoMemList::ADD_TRADE:
            return {4, MsgSpamSetup::TRADES, true};
        case InfoMemList::ADD_XIN_VAO_PARTY:
            return {2, -1, true};
        case InfoMemList::ADD_MOI_VAO_CLAN:
            return {5, -1, true};
        case InfoMemList::ADD_CLAN_FIGHT:
            return {6, -1, true};
        default:
            return {0, -1, false};
    }
}

// Puts `now` in the place of `before`, in the inbox and among the banners.
void replace(const Ref<InfoMemList>& before, const Ref<InfoMemList>& now) {
    // The new entry takes over the old one's index, so the order of both lists stays the same. An
    // entry missing from a list is not added to it.
    for (const auto& list : {Player::vecEvent, Interface_Game::vecEventShow})
        if (const int place = list->indexOf(before); place >= 0) list->set(place, now);
    if (Interface_Game::eventcur == before) Interface_Game::eventcur = now;
}

}  // namespace

void InfoMemList::updateFace(int16_t head, int16_t hair, int16_t hat) {
    this->head = head;
    this->hair = hair;
    this->hat = hat;
}

void InfoMemList::updateChar(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg, int16_t weapon) {
    // Dropping the old object makes the next call build a fresh one, so nothing of the earlier
    // figure remains. Whoever still holds the old object keeps the old looks.
    charShow = nullptr;
    updateCharFullPart(head, hair, hat, body, leg, weapon);
}

void InfoMemList::updateCharFullPart(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg,
                                     int16_t weapon) {
    // An existing `charShow` is changed in place, so others holding the same object see the new
    // looks too.
    if (!charShow) charShow = make<MainObject>();
    charShow->sethead(head);
    charShow->sethair(hair);
    charShow->hat = hat;
    charShow->body = body;
    charShow->leg = leg;
    charShow->weapon = weapon;
}

// Touches only the face: body, leg and weapon of an existing `charShow` stay as they were.
void InfoMemList::updateCharFace(int16_t head, int16_t hair, int16_t hat) {
    if (!charShow) charShow = make<MainObject>();
    charShow->head = head;
    charShow->hair = hair;
    charShow->hat = hat;
}

void InfoMemList::updateData(const std::string& name, int16_t idMap, int8_t isMain, int8_t idArea) {
    this->name = name;
    idmap = idMap;
    this->isMain = isMain;
    this->idArea = idArea;
}

void InfoMemList::updateHP(int hp, int maxhp, int Lv) {
    this->hp = hp;
    this->maxhp = maxhp;
    this->Lv = Lv;
}

void InfoMemList::updateMemClan(const std::string& name, int16_t Lv, int8_t levelInClan, int16_t numDonate,
                                int16_t numGopRuby, int16_t numQuest, int numCongHien) {
    this->name = name;
    this->Lv = Lv;
    chucInClan = levelInClan;
    numTangqua = numDonate;
    gopRuby = numGopRuby;
    this->numQuest = numQuest;
    congHien = numCongHien;
}

// Returns the first row with this id, or null. Empty places in the list are skipped, but `vec`
// itself must not be null.
Ref<InfoMemList> InfoMemList::getMem(int id, const Ref<mVector<InfoMemList>>& vec) {
    for (int i = 0; i < vec->size(); i++) {
        const auto& mem = vec->elementAt(i);
        if (mem && mem->id == id) return mem;
    }
    return {};
}

// An entry is known by its type together with the name stored in it, so one player can have
// entries of several types at once.
Ref<InfoMemList> InfoMemList::getEvent(const std::string& name, int8_t type) {
    for (int i = 0; i < Player::vecEvent->size(); i++) {
        const auto& mem = Player::vecEvent->elementAt(i);
        if (mem && mem->typeEvent == type && mem->name == name) return mem;
    }
    return {};
}

void InfoMemList::setTypeEvent(int ID, int8_t typeEvent, const std::string& name, const std::string& info,
                               int priceFight, int typeFight) {
    // The refusal comes first, so that a refused request leaves inbox, banners and counts
    // untouched.
    if (checkReturnEvent(typeEvent, name)) return;
    const auto known = getEvent(name, typeEvent);
    const bool isDuel = typeEvent == ADD_FIGHT || typeEvent == ADD_CLAN_FIGHT;
    // A dialog may still show the old entry of a duel, so its terms must not change. New terms get a new entry.
    const bool hasOtherTerms = isDuel && known && (known->priceFight != priceFight || known->typeFight != typeFight);
    // Example: a duel for 100 is known and the same player now offers 500. A new entry is made and
    // put in the old one's place. `known` is still set, so the block at the end adds neither a
    // second entry nor a banner. Had the stake and kind been the same, the old entry would simply
    // be refilled.
    const auto mem = known && !hasOtherTerms ? known : make<InfoMemList>(ID);
    if (hasOtherTerms) replace(known, mem);
    mem->id = ID;
    const auto kind = kindOf(typeEvent);
    mem->typeEvent = typeEvent;
    mem->indexIconEvent = kind.icon;
    mem->priceFight = priceFight;
    mem->name = name;
    mem->info = info;
    // A chat entry counts as news only if it has text and does not come from the server's tab.
    // Other types always do.
    mem->isNew = typeEvent != ADD_CHAT || (name != T::tabServer && !info.empty());
    if (isDuel) mem->typeFight = int8_t(typeFight);
    // The entry is shown with a fixed heading as its name and the shortened player's name below
    // it. The full sentence has to be saved in `infoFull`, because setAction asks with that text.
    if (typeEvent == ADD_XIN_VAO_PARTY) {
        mem->infoFull = name + info;
        mem->info = social::shortened(name, 16, 15);
        mem->name = T::xinvao;
    }
    if (!known) {
        // Banners are only for entries that are new to the inbox; a renewed one just has its
        // contents and news mark updated.
        if (kind.hasBanner && mem->isNew) Interface_Game::addShowEvent(mem);
        constexpr int mostEvents = 200;
        addWithin(mostEvents, Player::vecEvent, mem);
    }
    social::recountNews();
}

bool InfoMemList::checkReturnEvent(int8_t type, const std::string& name) {
    const int privacy = kindOf(type).privacy;
    // The types without a setting pass -1 here. The result must be false for them, since `privacy`
    // is the index into mInfoSpamChat below.
    if (!MsgSpamSetup::isCheckSpam(privacy, "")) return false;
    const auto line = name + T::mInfoSpamChat[privacy] + GameCanvas::getTextTime() + "\n";
    GameCanvas::chatTabScr->addNewChat(T::hethong, "", line, ChatDetail::TYPE_SERVER, false);
    return true;
}

void InfoMemList::setAction() {
    // Opening an entry is enough to mark it as seen, whatever the player answers, and even if its
    // type leads to no question.
    isNew = false;
    social::recountNews();
    auto& inbox = *GameCanvas::eventScr;
    const auto ask = [&](const std::string& text, std::initializer_list<Ref<iCommand>> answers) {
        // The answer is for the entry that was asked about last. An entry that asks nothing must not take its place.
        inbox.setMemCur(self(this));
        GameCanvas::Start_Normal_DiaLog(text, commandList(answers), typeEvent != ADD_BAISU);
    };
    const auto& del = inbox.cmdDelEvent;
    switch (typeEvent) {
        case ADD_FRIEND:
            return ask(name + " " + T::yeucauketban, {inbox.cmdAddfriend, del});
        case ADD_PARTY:
            return ask(name + T::inviteParty, {inbox.cmdAddParty, del});
        case ADD_CHAT:
            // Nothing more to do when the chat window is already open. Otherwise touch devices,
            // and the server's tab on any device, go straight to the conversation, while players
            // with keys are asked first.
            if (GameCanvas::currentScreen == GameCanvas::chatTabScr) return;
            if (GameCanvas::isTouch || name == T::tabServer) return social::openConversation(name);
            return ask(T::TroChuyen + " " + name, {inbox.cmdTroChuyen, del});
        case ADD_FIGHT:
            // A `typeFight` of 1 selects the second wording. Both get the challenger's name and
            // the stake, in that order.
            return ask(GameMidlet::format(typeFight == 1 ? T::yeucauthachdauENG2 : T::yeucauthachdauENG,
                                          std::vector{name, std::to_string(priceFight)}),
                       {MainEvent::cmdFight, inbox.cmdInfoEnemy, del});
        case ADD_TRADE:
            return ask(name + " " + T::yeucaugiaodich, {inbox.cmdTrade, del});
        case ADD_XIN_VAO_PARTY:
            return ask(infoFull, {inbox.cmdAcceptAddParty, del});
        case ADD_MOI_VAO_CLAN:
            return ask(name + T::muonmoivaoClan, {inbox.cmdAcceptClan, del});
        case ADD_CLAN_FIGHT:
            // A clan's challenge is turned down with a command of its own instead of the usual
            // `del`.
            return ask(name + T::thachDauClanText, {inbox.cmdAcceptFightClan, inbox.cmdCancelFightClan});
        case ADD_BAISU:
            return ask(name + T::muonBaisu, {inbox.cmdAcceptSudo, del});
        default:
            return;
    }
}

// The rank comes from the argument, not from this row's `chucInClan`. Values other than 0, 1 and
// 2, CAPTION_MEM among them, are captioned as ordinary members.
std::string InfoMemList::getCaptionClan(int8_t type) {
    switch (type) {
        case CAPTION_TRUONG:
            return T::thuyentruong;
        case CAPTION_PHO:
            return T::thuyenpho;
        case CAPTION_HOATIEU:
            return T::hoatieu;
        default:
            return T::thanhvien;
    }
}

// Everything but CAPTION_SUPHU gives the disciple's caption, including the -1 with which
// `chucInSudo` starts.
std::string InfoMemList::getCaptionSudo(int8_t type) { return type == CAPTION_SUPHU ? T::suPhu : T::deTu; }
