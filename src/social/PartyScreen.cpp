#include "social/PartyScreen.h"

const Ref<PartyScreen>& PartyScreen::gI() {
    PENDING("the window of the party");
    return instance;
}
