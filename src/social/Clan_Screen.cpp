/*
 * Builds the clan window with its four tabs and answers questions about who is in the hero's clan.
 * The tabs work on the lists of the MainClan they are given, while the static lookups start from
 * the hero's clan, whichever clan the window shows.
 */
#include "social/Clan_Screen.h"

#include "game/GameScreen.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Cup.h"
#include "social/Clan_Info.h"
#include "social/Clan_Mem.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

Ref<mVector<InfoMemList>> members() {
    const auto& hero = GameScreen::player;
    return hero && hero->clan ? hero->clan->vecMem : nullptr;
}

}  // namespace

void Clan_Screen::create(const Ref<MainClan>& shown) {
    GroupScreen::create();
    clan = shown;
    clanchat = make<Clan_Chat>(T::chat, ChatDetail::TYPE_CLAN_CHAT);
    member = make<Clan_Mem>(T::anhem, ChatDetail::TYPE_CLAN_MEM);
    info = make<Clan_Info>(T::info, ChatDetail::TYPE_CLAN_INFO, clan);
    achi = make<Clan_Cup>(T::info, ChatDetail::TYPE_CLAN_INFO);
    // The tabs need their lists first, as addTab works out how far the lists can be scrolled.
    setData();
    addTab(clanchat, iconChat);
    addTab(member, iconMembers);
    addTab(info, iconClan);
    addTab(achi, iconCup);
}

// Run this again whenever `clan` becomes another object, or the tabs go on showing the previous
// one's lists.
void Clan_Screen::setData() {
    member->vecMem = clan->vecMem;
    clanchat->vecDetail = clan->vecChatCLan;
    achi->vecDetail = clan->vecAchi;
    info->clan = clan;
}

Ref<InfoMemList> Clan_Screen::getMemInCLan(int16_t Id) {
    const auto all = members();
    // An Id of -1 means nobody and is never looked up.
    return all && Id != -1 ? InfoMemList::getMem(Id, all) : nullptr;
}

Ref<InfoMemList> Clan_Screen::getMemInCLan(const std::string& name) {
    const auto all = members();
    for (int i = 0; all && i < all->size(); i++)
        if (all->elementAt(i)->name == name) return all->elementAt(i);
    return {};
}

void Clan_Screen::getRemoveMemInCLan(const std::string& name) {
    // members() cannot be null here, as a member was just found in it.
    if (const auto mem = getMemInCLan(name)) members()->removeElement(mem);
}
