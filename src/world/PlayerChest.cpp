// Whole kinds of things go into the chest, or come out of it.
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "world/Player.h"

namespace {

constexpr int8_t putIn = 1, takeOut = 2;

template <class Test>
void moveAll(int8_t way, Test isWanted) {
    // The direction also decides which list is searched: the bag when putting in, the chest when
    // taking out.
    const auto& from = way == putIn ? Player::vecInventory : Player::vecChest;
    // Each matching stack gets its own request with its full count. The lists themselves are not
    // changed here.
    for (int i = 0; i < from->size(); i++)
        if (const auto& item = *from->elementAt(i); isWanted(item))
            GlobalService::gI()->Chest(way, item.ID, item.typeObject, item.numPotion);
}

auto isOfKind(int type) {
    // The type is captured by value, because the test outlives this call.
    return [type](const MainItem& item) { return item.typeObject == type; };
}

bool isStone(const MainItem& item) {
    const int id = item.ID;
    // Both ranges include their ends: 79 and 362 match, 80 and 361 do not.
    return item.typeObject == MainObject::CAT_POTION && ((id >= 44 && id <= 79) || (id >= 362 && id <= 367));
}

}  // namespace

void Player::SetMaterialToChest(int type) { moveAll(putIn, isOfKind(type)); }

void Player::SetMaterialToInven(int type) { moveAll(takeOut, isOfKind(type)); }

void Player::SetDiamondToChest() { moveAll(putIn, isStone); }

void Player::SetDiamondToInven() { moveAll(takeOut, isStone); }
