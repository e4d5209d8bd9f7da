#pragma once
#include <functional>

#include "world/MainObject.h"

class MsgDialog;

// Base of the routines that play for the player. A routine chooses a target and leads the hero to it.
class AutoRunner : public MainObject {
public:
    void create() { MainObject::create(); }
    // Returns the first object on the map for which `fits` returns true, or an empty handle.
    static Ref<MainObject> first(const std::function<bool(const MainObject&)>& fits);
    // Returns the open dialog if it is only a notice, with "Close" as its only button. Otherwise returns an empty
    // handle.
    static Ref<MsgDialog> noticeShown();
    // Tells the player why the routine stops. This opens a dialog. If another dialog is waiting for his answer, it only
    // shows a line over the map.
    static void tell(const std::string& why);

protected:
    static int distanceTo(const MainObject& obj);  // from the hero, in pixels
    static bool isBeaten(const MainObject& obj) { return obj.isRemove || obj.isDie || obj.Hp < 1; }
    // Returns whether the hero is dead. If so, this also ends his fight and his walk.
    static bool stopHeroIfDead();
    // Makes the hero walk to a place, and returns how far away he was. If he was very near, he is there at once.
    static int walkToAndGetDistance(int x, int y);
    // Strikes with the basic attack. The hero then goes on fighting by himself, unless this is switched off.
    static void attack();
    // Switches on the button that lets the hero fight by himself.
    static void switchOnAutoFight();
};
