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

// The world goes on under a window.
void paintBelow(const MainScreen& screen, mGraphics& g);
void updateBelow(const MainScreen& screen);
// To the screen below, or to the world when there is none.
void goBack(const MainScreen& screen);
// The command with which a window closes itself.
constexpr int doClose = -1;

void paintButtons(mGraphics& g, const Buttons& shown);
void tapButtons(Buttons shown);
// Left and right choose among the buttons, fire performs.
void keyButtons(Buttons shown, int& focus);
// Makes a command the cross of a window.
void placeCross(const Ref<iCommand>& cmd, int x, int y);

// Those that have ended leave the list.
void updateEffects(const Effects& effects);

// A gift as wheels and boxes tell of it.
Ref<Item_Drop> readGift(myReader& in, int id);

// The decorated frame of a window. Low graphics have a light box for it, on which dark writing can be read.
void paintWindow(mGraphics& g, int x, int y, int w, int h, int type);
// The same for wheels and the hunters' room, which have no parchment inside.
void paintBoard(mGraphics& g, int x, int y, int w, int h);
void paintRibbon(mGraphics& g, int middle, int yWindow);
// The title of a decorated window stands on its ribbon, which never leaves the screen.
int yOfRibbonTitle(int yWindow);
// A title on a coloured band, whose top left corner is (x, y).
void paintTitleBand(mGraphics& g, const std::string& title, int x, int y, int w, int color, int dyText = 2);
// The player's money in the top right corner.
void paintPurse(mGraphics& g);
// A cross that it would cover moves to its left.
void keepOffPurse(const Ref<iCommand>& cross);

// Pictures of the server; empty while they are on their way.
Ref<mImage> eventPicture(int id);
Ref<mImage> otherItemPicture(int id);

}  // namespace events
