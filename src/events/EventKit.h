#pragma once
#include <string>

#include "platform/handles.h"

class Item_Drop;
class MainEffect;
class MainScreen;
class iCommand;
class mGraphics;
class mImage;
class myReader;

// What the windows of wheels, gifts, bounties and duels have in common.
namespace events {

using Buttons = Ref<mVector<iCommand>>;
using Effects = Ref<mVector<MainEffect>>;

// Paint and update the screen that lies below `screen`, so that the world goes on.
void paintScreenBelow(const MainScreen& screen, mGraphics& g);
void updateScreenBelow(const MainScreen& screen);
// Shows the screen below, or the world when there is none.
void goBack(const MainScreen& screen);
// The command with which a window closes itself.
constexpr int CMD_CLOSE = -1;

void paintButtons(mGraphics& g, const Buttons& shown);
void passTapToButtons(Buttons shown);
// The keys for left and right choose a button, and the key that confirms performs it.
void passKeysToButtons(Buttons shown, int& focus);
// Shows a command as the cross that closes a window.
void placeCross(const Ref<iCommand>& cmd, int x, int y);

// Updates the effects, and removes those that have ended.
void updateEffects(const Effects& effects);

// Reads a gift from a message about a wheel or a box. `id` is its index among the gifts.
Ref<Item_Drop> readGift(myReader& in, int id);

// Paints the frame of a window. `type` is TYPE_ARCHI, TYPE_TOP, TYPE_PVP or TYPE_BARE of AvMain. With low graphics the
// frame is a light box, on which dark text can be read.
void paintWindow(mGraphics& g, int x, int y, int w, int h, int type);
// Paints the frame of LuckyScreen and RoomWantedScreen. Small screens get no frame.
void paintBoard(mGraphics& g, int x, int y, int w, int h);
void paintRibbon(mGraphics& g, int middle, int yWindow);
// Returns where the title of a decorated window stands: on its ribbon, but never off the screen.
int yOfRibbonTitle(int yWindow);
// Paints a title on a coloured band, whose top left corner is (x, y).
void paintTitleBand(mGraphics& g, const std::string& title, int x, int y, int w, int color, int dyText = 2);
// Paints the player's money in the top right corner.
void paintPlayersMoney(mGraphics& g);
// Moves a cross to the left of the player's money if the money would cover the cross.
void moveOffMoneyDisplay(const Ref<iCommand>& cross);

// Both return a picture that the server sends, or an empty handle until it has come.
Ref<mImage> eventPicture(int id);   // of the kind ObjectData::IMAGE_OTHER_NEW
Ref<mImage> dialogPicture(int id);  // of the kind ObjectData::ITEM_OTHER

}  // namespace events
