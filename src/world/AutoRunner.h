#pragma once
#include <functional>

#include "world/MainObject.h"

class MsgDialog;

// A routine that plays for the player. It chooses targets and walks; the hero's own fight does the rest.
class AutoRunner : public MainObject {
public:
    void create() { MainObject::create(); }
    // The first on the map that fits; may be empty.
    static Ref<MainObject> first(const std::function<bool(const MainObject&)>& fits);
    // The shown dialog, if it only tells something and has nothing but its close button.
    static Ref<MsgDialog> notice();
    // Why it gives up: in a dialog, or in the hero's line while the player is being asked something.
    static void tell(const std::string& why);

protected:
    static int distanceTo(const MainObject& obj);
    static bool isBeaten(const MainObject& obj) { return obj.isRemove || obj.isDie || obj.Hp < 1; }
    // A fallen hero stops fighting and walking.
    static bool isHeroDown();
    // Returns how far it still was.
    static int stepToward(int x, int y);
    // The basic attack begins the fight anew.
    static void attack();
    static void allowFight();
};
