/*
 * Records the equipment the hero wears as a set, requests that set again later, and marks items
 * with the set they belong to. Ids go from the worn slots into mIdUniform, and from there to the
 * server as one use request per item found in the bag, or into indexUniform when held items are
 * compared with the sets. Recording and requesting need an existing hero, while marking can do
 * without one.
 */
#include "items/Uniform.h"

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Item.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/MyHashTable.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

constexpr int mainSlots = 8;
constexpr int8_t inSeveral = 2;  // the indexUniform of an item that belongs to several sets

// Shows a line about a set of equipment. The line begins with the set's name.
void showNotice(int index, const std::string& what) {
    // A number without a name in the list produces no notice, which keeps the lookup below in
    // range.
    if (index < 0 || index >= T::mColorUniform.size()) return;
    Interface_Game::addInfoPlayerNormal(T::mColorUniform[index] + what, mFont::sans_7_yellow);
}

bool isWorn(int16_t id) {
    for (int slot = 0; slot < mainSlots; slot++)
        if (const auto worn = GameScreen::player->hashEquip->get(slot); worn && worn->ID == id) return true;
    return false;
}

void mark(const Ref<MainItem>& item, bool isRemove) {
    if (!item) return;
    // Starting from -1 lets the loop tell a first match from a second: an item in sets 0 and 1
    // goes from -1 to 0 and then to 2.
    item->indexUniform = -1;
    if (isRemove || item->typeObject != MainObject::CAT_ITEM) return;
    for (int i = 0; i < Player::vecUniform->size(); i++) {
        const auto& set = Player::vecUniform->elementAt(i);
        for (const auto id : set->mIdUniform)
            if (id == item->ID) item->indexUniform = item->indexUniform == -1 ? set->index : inSeveral;
    }
}

}  // namespace

void Uniform::setUniform(int8_t number) {
    index = number;
    mIdUniform = Array<int16_t>(mainSlots, -1);
    for (int slot = 0; slot < mainSlots; slot++)
        if (const auto worn = GameScreen::player->hashEquip->get(slot)) mIdUniform[slot] = worn->ID;
    // The other sets are cleared before this one is switched on, because this set may be in the
    // list too.
    for (int i = 0; i < Player::vecUniform->size(); i++) Player::vecUniform->elementAt(i)->isSet = 0;
    isSet = 1;
    showNotice(index, T::settingEquipOk);
}

void Uniform::getUniform() {
    bool isWhole = true;
    for (const auto id : mIdUniform) {
        if (id < 0) continue;
        // The bag is searched before the worn slots. An item found in neither makes the set
        // incomplete, but the remaining items are still requested.
        if (MainItem::getItemVec(MainObject::CAT_ITEM, id, Player::vecInventory))
            GlobalService::gI()->Use_Item(id, MainObject::CAT_ITEM);
        else if (!isWorn(id))
            isWhole = false;
    }
    isSet = 1;
    showNotice(index, isWhole ? T::changeEquipOk : ": " + T::notExistItem);
}

void Uniform::checkIndexItem(bool isRemove) {
    // Without sets nothing can match, so the pass is skipped. A removal must still run, to clear
    // marks from earlier sets.
    if (Player::vecUniform->size() == 0 && !isRemove) return;
    for (int i = 0; i < Player::vecInventory->size(); i++) mark(Player::vecInventory->elementAt(i), isRemove);
    if (const auto& hero = GameScreen::player)
        for (int slot = 0; slot < mainSlots; slot++) mark(hero->hashEquip->get(slot), isRemove);
}
