#pragma once
#include <string>

#include "platform/myReader.h"
#include "world/MainObject.h"

// What several readers of messages about heroes, monsters and drops share.
namespace fighters {

// Reads an id and a category, and returns the figure with these. Returns nothing when the figure is not on the map.
inline Ref<MainObject> readObject(myReader& in) {
    const auto id = in.readShort();
    const auto category = in.readByte();
    return MainObject::get_Object(id, category);
}

inline Ref<MainObject> readPlayer(myReader& in) {
    return MainObject::get_Object(in.readShort(), MainObject::CAT_PLAYER);
}

// Returns how a player boards his ship at a quay where he lands in the way `howToLand`.
inline int8_t howToBoard(int howToLand) {
    return howToLand == MainObject::ACTIONBOAT_DOWN ? MainObject::ACTIONBOAT_UP : MainObject::ACTIONBOAT_UP_2;
}

// Revives a dead figure that has hit points again. Reveive() fills up the hit points, so they are set back.
inline void reviveIfHealed(MainObject& obj) {
    if (obj.Action != MainObject::AC_DIE || obj.Hp < 1) return;
    const int hp = obj.Hp;
    obj.Reveive();
    obj.Hp = hp;
}

inline std::string withSign(int64_t change) { return (change > 0 ? "+" : "") + std::to_string(change); }

}  // namespace fighters
