// What falls to the ground, and who takes it.
#include <algorithm>
#include <vector>

#include "character/MainHelp.h"
#include "character/MainQuest.h"
#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/BigBossGlade.h"
#include "world/Item_Drop.h"
#include "world/Player.h"

namespace {

using namespace fighters;
using S = GameScreen;
using Obj = MainObject;

struct Loot {
    int16_t id = 0;
    int8_t category = 0;
    int16_t icon = 0;
    int8_t colour = 0;
    std::string name;
};

void dropAt(const std::vector<Loot>& loot, int x, int y) {
    for (const auto& one : loot)
        S::addPlayer(make<Item_Drop>(one.id, one.category, one.name, x, y, one.icon, one.colour));
}

// Drops things in rings around a place, so that they don't lie in a heap.
void scatterAround(const std::vector<Loot>& loot, int x, int y) {
    constexpr struct {
        size_t end;  // how many things lie in this ring and the smaller ones
        int radius, degreesApart;
    } rings[] = {{8, 40, 45}, {20, 60, 30}, {36, 80, 22}, {SIZE_MAX, 100, 15}};
    size_t i = 0;
    for (const auto& ring : rings)
        for (int angle = CRes::random(ring.degreesApart); i < ring.end && i < loot.size();
             i++, angle += ring.degreesApart) {
            const int xTo = x + ring.radius * CRes::getcos(CRes::fixangle(angle)) / 1000;
            const int yTo = y + ring.radius * CRes::getsin(CRes::fixangle(angle)) / 1000;
            const auto& one = loot[i];
            S::addPlayer(make<Item_Drop>(one.id, one.category, one.name, x, y, one.icon, one.colour, xTo, yTo));
        }
}

// Returns the y at which new words over somebody begin: below the words that still float there.
int freeLine(int x, int y) {
    constexpr int hLine = 12, wWords = 60, usualLife = 20, usualVy = -2;
    for (int i = 0; i < S::VecNum->size(); i++) {
        const auto& words = S::VecNum->elementAt(i);
        if (!words || words->isStop || words->strContent.empty() || CRes::abs(words->x - x) > wWords) continue;
        // A sum of money rises more slowly than most words. New words begin further below it, or they would catch up.
        const int below =
            words->y + hLine + std::min(words->fRemove - words->f, usualLife) * std::max(words->vy - usualVy, 0);
        if (y <= words->y - hLine || y >= below) continue;
        y = below;
        i = -1;  // looks at all words again, from the new place
    }
    return y;
}

void showTaken(const Obj& item, const Obj& taker) {
    const int y = freeLine(taker.x, taker.y - taker.hOne / 2);
    const bool isPotion = item.typeObject == Obj::CAT_POTION;
    if (isPotion && item.colorName == AvMain::COLOR_YELLOW)  // a sum of money
        return S::addEffectNumImage(item.name, taker.x, y, EffectNum::COLOR_EFF_PESO, AvMain::fraMoney, 0);
    const bool isColoured = (isPotion || item.typeObject == Obj::CAT_ITEM) && item.colorName > 0;
    // addEffectNum takes a colour of AvMain as a negative number.
    S::addEffectNum(item.name, taker.x, y, isColoured ? int8_t(-item.colorName) : EffectNum::COLOR_PUT_ITEM);
}

}  // namespace

void ReadMessenge::Item_Drop(const Ref<Message>& msg) {
    constexpr size_t fewestInRings = 4;
    constexpr int xWithoutSource = 456, yWithoutSource = 240;
    auto& in = msg->reader();
    std::vector<Loot> loot(size_t(in.checkedCount(in.readByte())));
    for (auto& one : loot) {
        one.id = in.readShort();
        one.category = in.readByte();
        one.icon = in.readShort();
        one.colour = in.readByte();
        one.name = in.text();
    }
    auto source = readObject(in);
    const auto player = in.readShort();
    if (!source) source = Obj::get_Object(player, Obj::CAT_PLAYER);
    const int x = source ? source->x : xWithoutSource, y = source ? source->y : yWithoutSource;
    if (loot.size() < fewestInRings)
        dropAt(loot, x, y);
    else
        scatterAround(loot, x, y);
}

void ReadMessenge::GetItemMap(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto item = readObject(in);
    const auto taker = readPlayer(in);
    if (!isPresent(item)) return;
    if (!isPresent(taker)) {
        item->isRemove = true;
        return;
    }
    const bool isHero = taker == S::player;
    if (isHero) {
        // The tutorial goes on with the bag.
        if (S::indexHelp == MainHelp::GET_ITEM || S::indexHelp == MainHelp::INVENTORY)
            S::addHelp(MainHelp::INVENTORY, 0);
        MainHelp::checkRemoveIndexHelp(MainHelp::GET_ITEM);
    }
    if (isHero || !GameCanvas::lowGraphic) showTaken(*item, *taker);
    item->objMainFocus = taker;  // lets the thing fly to the taker
    if (isHero && item->typeObject == Obj::CAT_POTION_QUEST) MainQuest::updateDataQuestGetPotion(item->IdIcon);
}

// A giant takes a thing.
void ReadMessenge::GetItemMapGlade(const Ref<Message>& msg) {
    if (LoadMap::specMap != LoadMap::MAP_PHO_BANG_GLADE) return;
    auto& in = msg->reader();
    const auto item = readObject(in);
    const auto giant = in.readByte();
    if (!isPresent(item)) return;
    for (int i = 0; i < S::vecBigBossGlade->size(); i++) {
        if (S::vecBigBossGlade->elementAt(i)->type != giant) continue;
        item->bossGlade = S::vecBigBossGlade->elementAt(i);
        return;
    }
    item->isRemove = true;
}

void ReadMessenge::remove_Obj(const Ref<Message>& msg) {
    const auto obj = readObject(msg->reader());
    if (!obj || obj == S::player) return;
    obj->timeEffRemoveChar = 2;  // ticks until it vanishes
    obj->isRemove = true;
}

void ReadMessenge::TimeItemDrop(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto item = readObject(in);
    const auto seconds = in.readShort();
    const auto owner = in.text();
    if (!item) return;
    item->timeItemDropEvent = seconds;
    if (seconds != -1) item->timeRemove = seconds;
    item->namePlayer = owner;
    item->timeBeginItemDropEvent = GameCanvas::timeNow;
    item->isDrop42 = true;
    mSystem::outz("item drop id cat " + std::to_string(item->ID) + " - " + std::to_string(item->typeObject) +
                  " namePlayer =" + owner + "!");
}
