/*
 * Copies the screen's size from Main. This must run before checkZoomLevel(), which would otherwise
 * see 0 x 0.
 */
#include "platform/ScaleGUI.h"

#include "game/Main.h"

void ScaleGUI::initScaleGUI() {
    WIDTH = float(Main::scWidth());
    HEIGHT = float(Main::scHeight());
}
