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

// What the windows of wheels, gifts and boards have in common.
namespace events {

using Buttons = Ref<mVector<iCommand>>;
using Effects = Ref<mVector<MainEffect>>;

// Paint and update the screen below a window, as the world goes on.
void paintBelow(const MainScreen& screen, mGraphics& g);
void updateBelow(const MainScreen& screen);
// Shows the screen below, or the world when there is none.
void goBack(const MainScreen& screen);
// The command with which a window closes itself.
constexpr int doClose = -1;

void paintButtons(mGraphics& g, const Buttons& shown);
void tapButtons(Buttons shown);
// The keys for left and right choose a button, and the fire key performs it.
void keyButtons(Buttons shown, int& focus);
// Shows a command as the cross that closes a window.
void placeCross(const Ref<iCommand>& cmd, int x, int y);

// Updates the effects, and removes those that have ended.
void updateEffects(const Effects& effects);

// Reads a gift, which wheels and boxes send in the same layout.
Ref<Item_Drop> readGift(myReader& in, int id);

// Paints the decorated frame of a window. Low graphics have a light box instead, on which dark text can be read.
void paintWindow(mGraphics& g, int x, int y, int w, int h, int type);
// Paints the frame of wheels and of the hunters' room, which have no parchment inside.
void paintBoard(mGraphics& g, int x, int y, int w, int h);
void paintRibbon(mGraphics& g, int middle, int yWindow);
// Returns where the title of a decorated window stands: on its ribbon, but never off the screen.
int yOfRibbonTitle(int yWindow);
// Paints a title on a coloured band, whose top left corner is (x, y).
void paintTitleBand(mGraphics& g, const std::string& title, int x, int y, int w, int color, int dyText = 2);
// Paints the player's money in the top right corner.
void paintPurse(mGraphics& g);
// Moves a cross to the left of the player's money if the money would cover the cross.
void keepOffPurse(const Ref<iCommand>& cross);

// Return pictures of the server; empty while they are on their way.
Ref<mImage> eventPicture(int id);
Ref<mImage> otherItemPicture(int id);

}  // namespace events
