// Who is on the map, what they look like, and how they leave it.
#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "game/GameScreen.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/TabInventory.h"
#include "items/Uniform.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "platform/MyHashTable.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Boat.h"
#include "world/MainMonster.h"
#include "world/NPC.h"
#include "world/ObjMove.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace {

using Obj = MainObject;

// For how many ticks a figure that leaves the map can still be seen.
constexpr int ticksToSailAway = 80, ticksToWalkAway = 10, ticksToVanish = 8;

Array<int16_t> readParts(myReader& in, int count) {
    constexpr int bytesOfEach = 2;
    // Each part is a short, so checkedCount gets the size of two bytes along with the count.
    Array<int16_t> parts(in.checkedCount(count, bytesOfEach));
    for (auto& part : parts) part = in.readShort();
    return parts;
}

// The ship gets the number of its owner. Boat_In_Map and update_Part_Boat compare these numbers to
// tell whose ship it is.
void putOnShip(Obj& obj) {
    obj.boatSea = make<Boat>(obj.ID, obj.x, obj.y, 0 /* dy */, int8_t(obj.type_left_right));
    obj.vySea = 4;
}

// Reads the rest of the data of a figure that has no human body: a carrier of cargo, or a figure of an event.
void readNonHuman(myReader& in, Obj& obj) {
    obj.colorName = obj.typePlayer == Obj::PLAYER_SHIPER ? Obj::COLOR_BLUE : Obj::COLOR_VIOLET;
    obj.IdIcon = in.readShort();
    const auto animation = in.readByte();  // one of the MONSTER_MOVE_ values of MainMonster
    obj.IDMainShiper = in.readShort();
    // char_info has already read a typePirate from the same message. This later value replaces it.
    obj.typePirate = in.readByte();
    obj.setSpeed(2, 2);
    obj.setImgMonSterforOtherPlayer(animation);
    if (LoadMap::specMap == LoadMap::MAP_SEA) putOnShip(obj);
}

// Reads the rest of the data of any other figure.
void readHuman(ReadMessenge& reader, myReader& in, const Ref<Obj>& obj) {
    // At sea a figure is drawn with its ship, so it is wider, 100 against 26 on land, and has
    // another speed. List_NPC uses the same two widths.
    if (LoadMap::specMap == LoadMap::MAP_SEA) {
        putOnShip(*obj);
        obj->setSpeed(4, 3);
        obj->wOne = 100;
    } else {
        // A figure that was last described at sea may still have a ship, which must not follow it
        // ashore.
        obj->boatSea = nullptr;
        obj->setSpeed(7, 7);
        obj->wOne = 26;
    }
    obj->clazz = in.readByte();
    obj->DirNew = in.readByte();
    // Only the message about an NPC holds these two texts. They stand before lvHeart, so skipping
    // them for an NPC would spoil the values that follow.
    if (obj->typeObject == Obj::CAT_NPC) {
        obj->nameGiaotiep = in.readUTF();
        obj->chatNPC = in.readUTF();
    }
    // A message may end here. The figure then keeps the lvHeart it had, and readAnimatedParts
    // finds no bytes left and uses -1 for its parts.
    if (in.available() > 0) obj->lvHeart = in.readByte();
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) {
        // The skills are not part of this message, so they are asked for separately, by the number
        // of the figure.
        GlobalService::gI()->List_Skill_Map_Train(obj->ID);
        obj->setInfoMapTrain();
    }
    if (GameScreen::typeViewPlayer != GameScreen::VIEW_KHANGIA) return;
    // The player is a spectator.
    reader.updateIndexView();
    // The first figure described while nobody is being watched becomes the one to watch. Later
    // ones do not take its place.
    if (GameScreen::isSetObjdDefault && !GameScreen::objView) GameScreen::objView = obj;
}

// Shows the effect at half the height of the figure: with hOne 52 it stands 26 above y. The figure
// itself is not touched here, since remove_Char has already marked it for removal.
void vanish(const Obj& obj) {
    GameScreen::addEffectEnd(Effect_End::END_TELEPORT, 0, obj.x, obj.y - obj.hOne / 2, int8_t(obj.type_left_right),
                             nullptr);
}

// Lets a player walk out of the map at its left or right edge. If he is 100 pixels or more away from both, he vanishes
// instead.
void walkAway(Obj& obj) {
    const int edge = GameCanvas::loadmap->maxWMap;
    // On a map 1000 wide, x from 100 to 900 vanishes, 99 still walks to the left edge and 901 to
    // the right one.
    if (obj.x > 99 && obj.x <= edge - 100) return vanish(obj);
    // The left edge is tested first, so it wins on a map so narrow that both edges are near. With
    // a width of 150 and x 80, the player walks to 0.
    obj.toX = obj.x <= 99 ? 0 : edge;
    obj.timeEffRemoveChar = ticksToWalkAway;
}

// Lets a player board his ship at the quay. If the map has no quay, or he has no ship there, he vanishes.
void sailAway(Obj& obj) {
    // Other figures board no ship, but stay in sight for as long as boarding takes.
    if (!obj.isHuman()) {
        obj.timeEffRemoveChar = ticksToSailAway;
        return;
    }
    Ref<Boat> ship;
    // The search ends at the first ship that bears the player's number, because the condition also
    // asks that none has been found yet.
    for (int i = 0; !ship && i < GameScreen::vecBoat->size(); i++)
        if (const auto& boat = GameScreen::vecBoat->elementAt(i); boat && boat->ID == obj.ID) ship = boat;
    for (const auto& route : LoadMap::mSea) {
        // Without a ship every route is skipped, so the loop runs out and the player vanishes,
        // just as he does when no route starts from this map.
        if (!ship || route[LoadMap::mapOfQuay] != GameCanvas::loadmap->idMap) continue;
        obj.timeEffRemoveChar = ticksToSailAway;
        // The first route that fits this map is used. The player heads for the x of his own ship,
        // but for the y of the quay.
        return obj.setActionSea(fighters::howToBoard(route[LoadMap::howToLand]), ship->x, route[LoadMap::yOfQuay]);
    }
    vanish(obj);
}

void refreshShopTabs() {
    const auto& shop = GameCanvas::tabShopScr;
    // The tabs need refreshing only while the shop window is the one on screen.
    if (!shop || !(GameCanvas::currentScreen == shop)) return;
    for (int i = 0; i < shop->vecTabs->size(); i++) shop->vecTabs->elementAt(i)->updateTrangBi();
}

// Reads what a figure wears in one slot, and returns the number of the body part that shows it. Of the player's own
// hero the message also holds the item itself.
int16_t readWorn(ReadMessenge& reader, const Ref<Message>& msg, int slot, bool isOwnHero) {
    auto& in = msg->reader();
    const bool isWorn = in.readByte() == 1;
    // For other figures the short follows whether or not the slot is in use, so the flag is read
    // just to get past it.
    if (!isOwnHero) return in.readShort();
    auto& hero = *GameScreen::player;
    if (!isWorn) {
        // The item must be looked up before it is removed. lvHeart falls to 0 only if the slot
        // really held a heart, so emptying another slot leaves it alone.
        if (const auto before = hero.hashEquip->get(slot); before && before->typeSpec == MainItem::SPEC_HEART)
            hero.lvHeart = 0;
        hero.hashEquip->remove(slot);
    } else if (const auto item = reader.readUpdateItem(msg, false /* isShop */)) {
        // An item that could not be read leaves the slot as it was, since only an item that is not
        // null gets here.
        hero.hashEquip->put(slot, item);
        if (item->typeSpec == MainItem::SPEC_HEART) hero.lvHeart = item->LvUpgrade;
    }
    // For the hero the part number stands after the data of the item, so it can be read only now.
    return in.readShort();
}

}  // namespace

// Queues the moves of figures for the world's next tick. While more than 50 moves wait, further ones are dropped. Later
// messages tell where the figures are by then.
void ReadMessenge::ObjectMove(const Ref<Message>& msg) {
    // While isNextMap is false, the moves are dropped unread. monsterInfo makes the same check.
    if (!LoadMapScreen::isNextMap) return;
    auto& in = msg->reader();
    // The message has no count: moves of 7 bytes each, a byte and three shorts, follow one another
    // up to its end.
    while (in.available() > 0) {
        const auto kind = in.readByte();
        const auto id = in.readShort();
        const auto x = in.readShort();
        const auto y = in.readShort();
        // With 50 moves waiting one more is taken, which makes 51, and the next is dropped. A
        // dropped move has still been read, or the loop would not reach the end of the message.
        if (GameScreen::vecObjMove->size() <= 50) GameScreen::vecObjMove->addElement(make<ObjMove>(kind, id, x, y));
    }
}

// Fills in a figure that is already on the map and creates none. The fields are read in the order
// of the message, first the common ones, then those of readHuman or readNonHuman, and last the
// animated parts, so a new field must go in at its place in the message.
void ReadMessenge::char_info(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto obj = Obj::get_Object(id, kind);
    if (!obj) return mSystem::outloi("name null chang");
    obj->typePlayer = in.readByte();
    obj->typePirate = in.readByte();
    obj->typePK = in.readByte();
    int arrival = in.readByte();
    obj->indexTeam = in.readByte();
    obj->name = in.text();
    obj->Lv = in.readShort();
    obj->maxHp = in.readInt();
    // The number of the message goes along so that an older message need not overwrite newer
    // health. The code below therefore tests obj->Hp and not the number that was read.
    obj->setHpUnlessOutdated(in.readInt(), msg->number);
    obj->LvThongThao = in.readShort();
    obj->rankWanted = in.readInt();
    obj->levelPerfect = in.readByte();
    // The colour is set before the branch on isHuman, so for a figure without a human body
    // readNonHuman has the last word.
    if (obj->typePlayer == Obj::PLAYER_SUPPORT) obj->colorName = Obj::COLOR_BLUE;
    if (obj->Hp > 0) {
        fighters::reviveIfHealed(*obj);
        obj->Action = Obj::AC_STAND;
    } else {
        obj->beginDie(nullptr);
        obj->isDie = true;
    }
    if (obj->isHuman()) {
        readHuman(*this, in, obj);
    } else {
        readNonHuman(in, *obj);
        // Such a figure cannot hop ashore: it is there at once.
        constexpr int byShip = 3, atOnce = -1;
        if (arrival == byShip) arrival = atOnce;
    }
    obj->isInfo = true;
    // This has to wait until the rest has been read, because the arrival may have been changed
    // just above.
    obj->setDirNew(arrival);
    obj->setWName();
    readAnimatedParts(in, *obj);
}

void ReadMessenge::readAnimatedParts(myReader& in, MainObject& obj) {
    // Gives -1 once fewer than two bytes are left, so a shorter message is still accepted. If it
    // ends after the body and the legs, the weapon and the hair get -1.
    const auto next = [&] { return in.available() >= 2 ? in.readShort() : int16_t(-1); };
    obj.setBodyBay(next());
    obj.setLegBay(next());
    obj.setWeaponBay(next());
    obj.setHairBay(next());
}

// Numbers the figures of team 1 and team 2 separately, in the order of the list. Teams 1, 2, 1 get
// the rows 0, 0, 1. The count starts afresh on each call, and figures of other teams keep the row
// they had.
void ReadMessenge::updateIndexView() {
    int rowsTaken[3] = {};  // for each value of indexTeam
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (obj && (obj->indexTeam == 1 || obj->indexTeam == 2)) obj->indexPaintView = rowsTaken[obj->indexTeam]++;
    }
}

void ReadMessenge::remove_Char(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    // A message that holds nothing but the number of the figure is ignored.
    if (in.available() == 0) return;
    const auto how = in.readByte();
    const auto obj = Obj::get_Object(id, Obj::CAT_PLAYER);
    // The hero is never taken off the map by this message, even if it names him.
    if (!obj || obj == GameScreen::player) return;
    // The figure is only marked here. timeEffRemoveChar, set in some of the cases below, gives the
    // ticks for which it can still be seen.
    obj->isRemove = true;
    // Drops his moves that still wait. They would put a new figure of him on the map, without his data.
    GameScreen::checkObjRemoveInVecMove(id, Obj::CAT_PLAYER);
    // With low graphics the figure simply goes, without an effect or a walk to the edge.
    if (GameCanvas::lowGraphic) return;
    switch (how) {
        case REMOVE_TELEPORT:
            obj->timeEffRemoveChar = ticksToVanish;
            if (GameScreen::isShowNameSUPER_BOSS)  // where names are hidden, this effect is hidden as well
                GameScreen::addEffectEnd(Effect_End::END_CHAR_TELEPORT_REMOVE, 0, obj->x, obj->y,
                                         int8_t(obj->type_left_right), obj);
            return;
        case REMOVE_LINK_MAP:
            return walkAway(*obj);
        case REMOVE_MAP_SEA:
            return sailAway(*obj);
        default:
            vanish(*obj);
    }
}

void ReadMessenge::monsterInfo(const Ref<Message>& msg) {
    if (!LoadMapScreen::isNextMap) return;
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readShort();
    // A monster with this number may still be there. It is marked before the new one is made and
    // added, so that the lookup cannot find the new one instead.
    if (const auto before = Obj::get_Object(id, Obj::CAT_MONSTER)) before->isRemove = true;
    const auto x = in.readShort();
    const auto y = in.readShort();
    const auto monster = MainMonster::createMonster(id, x, y, kind);
    if (!monster) return;
    monster->Lv = in.readShort();
    // Here the health comes before its maximum, the other way round than in char_info. Swapping
    // the two lines would swap the values.
    monster->setHpUnlessOutdated(in.readInt(), msg->number);
    monster->maxHp = in.readInt();
    monster->Skilldefault = make<MainSkill>(int16_t(-1), in.readShort());
    monster->timeRevice = in.readShort();
    monster->typeSpecMonSter = in.readByte();
    monster->isInfo = true;
    // This byte is optional. Without it, LvThongThao stays as createMonster left it.
    if (in.available() > 0) monster->LvThongThao = in.readByte();
    if (monster->LvThongThao > 0) {
        monster->name += T::bat + std::to_string(monster->LvThongThao);
        // The name has just grown by the level, so what setWName works out from it must be
        // renewed.
        monster->setWName();
    }
    monster->idCatMonster = kind;
    // The monster joins the map only after its data is complete.
    GameScreen::addPlayer(monster);
    if (monster->isCritter > 0)
        GameScreen::addEffectEnd_ObjTo(Effect_End::END_CHAR_TELEPORT_NEW, 0, monster->x, monster->y, monster->ID,
                                       monster->typeObject, int8_t(monster->type_left_right), monster);
    // A tower may have been beaten already. It stays in sight.
    if (monster->isTru() && monster->Hp <= 0) {
        monster->timeDie = 0;
        monster->isDie = true;
    }
}

void ReadMessenge::List_NPC(const Ref<Message>& msg) {
    // The message holds the whole list, so the old NPCs go first. A count of zero leaves the map
    // without any.
    GameScreen::RemoveAllNPC();
    auto& in = msg->reader();
    // Several NPCs may be of the clan kind, but the data is asked for at most once per message.
    bool isClanAsked = false;
    for (int left = in.readByte(); left > 0; left--) {
        const auto id = in.readShort();
        const auto name = in.text();
        const auto greeting = in.readUTF();
        const auto chat = in.readUTF();
        const auto x = in.readShort();
        const auto y = in.readShort();
        const auto kind = in.readByte();
        const auto icon = in.readByte();
        const auto wBlock = in.readByte();
        const auto hBlock = in.readByte();
        const auto figure = in.readByte();
        const auto npc = make<NPC>(name, greeting, id, x, y, wBlock, hBlock, figure);
        npc->chatNPC = chat;
        npc->isPerson = kind;
        npc->typeIconNPC = icon;
        // The kind of figure decides what follows in the message: two bytes for a thing, or the
        // head, the hair and the worn parts for a person. Reading the wrong set would spoil all
        // NPCs after this one.
        if (figure == NPC::NPC_THING) {
            const auto picture = in.readByte();
            const auto frames = in.readByte();
            npc->setDataFrame(picture, frames);
        } else {
            npc->wOne = LoadMap::specMap == LoadMap::MAP_SEA ? 100 : 26;
            npc->hOne = 52;
            const auto head = in.readShort();
            const auto hair = in.readShort();
            npc->sethead(head);
            npc->sethair(hair);
            constexpr int16_t nothing = -1;
            // Slots start at -1, and a part number follows only where the flag is 1. The flags 1
            // and 0 with the part 7 give 7 and -1. In charWearing the number follows either way.
            Array<int16_t> worn(in.checkedCount(in.readByte()), nothing);
            for (auto& part : worn)
                if (in.readByte() == 1) part = in.readShort();
            npc->setWearing(worn);
        }
        npc->isInfo = true;
        npc->isRemove = false;
        GameScreen::addPlayer(npc);
        npc->setTypeQuest();
        if (kind == NPC::NPC_CLAN_DAO && !isClanAsked) {
            GlobalService::gI()->get_Info_Clan_Dao();
            isClanAsked = true;
        }
    }
}

void ReadMessenge::charWearing(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto obj = Obj::get_Object(id, kind);
    if (!obj) return;
    // Only for the hero does each slot carry the item as well, so readWorn must know this before
    // it reads the first one.
    const bool isOwnHero = obj == GameScreen::player;
    const auto head = in.readShort();
    const auto hair = in.readShort();
    obj->sethead(head);
    obj->sethair(hair);
    // A flag byte and a short make 3 bytes, the least a slot can take. The slots of the hero may
    // be longer, as an item can stand between the two.
    constexpr int leastBytesOfEach = 3;
    Array<int16_t> worn(in.checkedCount(in.readByte(), leastBytesOfEach));
    // The index is also the slot in the hero's hashEquip, and the loop must go upwards, as the
    // slots stand in that order in the message.
    for (int i = 0; i < worn.size(); i++) worn[i] = readWorn(*this, msg, i, isOwnHero);
    if (kind == Obj::CAT_MONSTER)
        obj->setWearingMon(worn);
    else
        obj->setWearing(worn);
    // What the hero wears is also shown in windows, so these are refreshed once all slots are up
    // to date.
    if (isOwnHero) {
        refreshShopTabs();
        TabScreen::isRefresh = true;
        Uniform::checkIndexItem(false /* isRemove */);
    }
    readAnimatedParts(in, *obj);
}

void ReadMessenge::Boat_In_Map(const Ref<Message>& msg) {
    auto& in = msg->reader();
    for (int left = in.readByte(); left > 0; left--) {
        const auto id = in.readShort();
        const auto x = in.readShort();
        const auto y = in.readShort();
        const auto parts = readParts(in, in.readByte());
        const auto ship = make<Boat>(id, x, y, 0 /* dy */, int8_t(Obj::DIR_RIGHT));
        // A ship sent without parts keeps those it was made with.
        if (!parts.empty()) ship->mPartImage = parts;
        // Each ship overwrites this, so the y of the last one in the message remains.
        yBoatMap = y;
        // The ships are added unsorted, and the layer is sorted once at the end instead of after
        // each ship.
        GameScreen::addBoatVec_And_mItem(ship, false /* isSort */);
    }
    // The hero's own ship is drawn with him, so it is taken off the list.
    if (const auto& hero = GameScreen::player; hero && hero->boatSea)
        for (int i = 0; i < GameScreen::vecBoat->size(); i++) {
            const auto ship = GameScreen::vecBoat->elementAt(i);
            if (!ship || ship->ID != hero->boatSea->ID) continue;
            GameScreen::removeBoatVec_And_mItem(ship);
            // The removal changes the list that is being walked through, so the loop ends at once.
            break;
        }
    CRes::quickSort(LoadMap::mItemMap[3]);  // the layer in which ships are drawn
}

void ReadMessenge::update_Part_Boat(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto obj = Obj::get_Object(id, kind);
    if (!obj) return;
    obj->myBoat = readParts(in, in.readByte());
    // The parts are kept in myBoat in any case, but they are put on the ship only if it bears the
    // figure's own number.
    if (obj->boatSea && obj->boatSea->ID == obj->ID) obj->boatSea->setPartImage(obj->myBoat, obj->typePirate);
    refreshShopTabs();
}

void ReadMessenge::UpdateNameNPC(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // The name is read only if the NPC is found. Nothing follows it, so leaving it unread does no
    // harm.
    if (const auto npc = Obj::get_Object(in.readShort(), Obj::CAT_NPC)) npc->nameGiaotiep = in.readUTF();
}

void ReadMessenge::TypeNpcEvent(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto pose = in.readByte();
    const auto npc = Obj::get_Object(id, Obj::CAT_NPC);
    if (!npc) return;
    npc->typeNpcEvent = pose;
    // The pose must be set first, since the position is worked out after it.
    npc->setPosEvent();
}

void ReadMessenge::Weapon_fashion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto obj = Obj::get_Object(id, kind);
    if (!obj) return;
    constexpr int weapon = 0, head = 6;
    const auto what = in.readByte();
    const auto value = in.readShort();
    // A weapon is taken only for a figure with the hero's name, a head for any figure. Other
    // values of what are read and ignored.
    if (what == weapon && GameScreen::player && obj->name == GameScreen::player->name) obj->weaponFashion = value;
    if (what == head) obj->sethead(value);
}

// -- Pets ------------------------------------------------------------------------------------------------------------

namespace {

Ref<MainItem> readPetItem(myReader& in) {
    const auto id = in.readShort();
    const auto name = in.text();
    const auto info = in.description();
    const auto icon = in.readShort();
    // The kind comes fifth in the message but first in the constructor, so the values are read
    // into locals before the item is made.
    const auto kind = in.readByte();
    const auto isWorn = in.readByte() == 1;
    const auto item = make<MainItem>(kind, id, icon, name, int8_t(0));
    item->info = info;
    // A pet in use gets a green line in its description and a green name.
    if (isWorn) {
        item->addInfoFrist(T::daTrangBi, AvMain::COLOR_GREEN);
        item->colorName = AvMain::COLOR_GREEN;
    }
    for (int left = in.readByte(); left > 0; left--) {
        const auto attribute = in.readByte();
        const auto value = in.readShort();
        // The values are in tenths of a percent, so 125 stands for 12.5 percent.
        item->addInfo(attribute, value, infoShow::HARDCODE_INFO_CO_BAN, MainInfoItem::TENTHS_OF_PERCENT);
    }
    return item;
}

void showPets(const Ref<mVector<MainItem>>& pets) {
    const auto window = make<TabScreen>(MainTab::xTab, MainTab::PAPER_NORMAL);
    const auto page = make<TabInventory>(T::khoPet, pets, MainTabShop::INVENTORY_PET, MainTab::xTab);
    const auto pages = make<mVector<MainTab>>();
    pages->addElement(page);
    // The pets use the shop's window variable, so refreshShopTabs reaches this window too. The
    // page is kept in tabInvenClan, where a later PET_USE finds it.
    GameCanvas::tabShopScr = window;
    GameCanvas::tabInvenClan = page;
    page->initCmd();
    window->addVecTab(pages);
    window->Show(GameCanvas::gameScr);
    window->idSelect = 0;
    window->typeCurrent = TabScreen::INFO;
    // The tab and the part of the window in use are set first, and setTabSelect then acts on them.
    window->setTabSelect();
}

}  // namespace

void ReadMessenge::Pet(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case PET_CREATE: {
            const auto id = in.readShort();
            const auto owner = in.readShort();
            const auto picture = in.readShort();
            const auto kind = in.readByte();
            // Pets are looked up by their owner, so one that is already there gets the new data
            // and no second one is added. In the other branch ::Pet means the class, because Pet
            // alone would be this method.
            if (const auto pet = Obj::getPet(owner))
                pet->setDataPet(id, picture, kind);
            else
                GameScreen::addPlayer(make<::Pet>(id, owner, picture, kind));
            break;
        }
        case PET_REMOVE: {
            // The number has to be read even though it is not used, or it would be taken for the
            // owner's.
            in.readShort();  // the pet's number; its owner's is enough
            if (const auto pet = Obj::getPet(in.readShort())) pet->isRemove = true;
            break;
        }
        case PET_INVEN: {
            const auto pets = make<mVector<MainItem>>();
            for (int left = in.readShort(); left > 0; left--) pets->addElement(readPetItem(in));
            // The window opens even if the list is empty.
            showPets(pets);
            break;
        }
        case PET_USE: {
            const auto icon = in.readShort();
            mSystem::outz("action use idIcon " + std::to_string(icon));
            // PET_USE acts on the page that showPets stored, so nothing happens if there is none.
            if (GameCanvas::tabInvenClan) GameCanvas::tabInvenClan->Use(icon);
            break;
        }
    }
}
