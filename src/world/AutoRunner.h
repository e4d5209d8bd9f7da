#pragma once
#include <functional>

#include "world/MainObject.h"

class MsgDialog;

// Base of the routines that play for the player: they choose targets and walk there, and the hero fights by himself.
class AutoRunner : public MainObject {
public:
    void create() { MainObject::create(); }
    // Returns the first object on the map for which `fits` returns true, or an empty handle.
    static Ref<MainObject> first(const std::function<bool(const MainObject&)>& fits);
    // Returns the open dialog if it only tells something and has nothing but its close button.
    static Ref<MsgDialog> openNotice();
    // Tells the player why the routine stops: in a dialog, or over the map while another dialog asks him something.
    static void tell(const std::string& why);

protected:
    static int distanceTo(const MainObject& obj);
    static bool isBeaten(const MainObject& obj) { return obj.isRemove || obj.isDie || obj.Hp < 1; }
    // Returns whether the hero has fallen, and then ends his fight and his walk.
    static bool stopIfHeroIsDown();
    // Makes the hero walk to a place, and returns how far away he is. When he is very near, he is put there at once.
    static int stepToward(int x, int y);
    // Strikes with the basic attack. After that the hero goes on fighting by himself.
    static void attack();
    // Switches on the button that lets the hero fight by himself.
    static void allowFight();
};
