/*
 * The button from cmd runs perform, which turns language 1 into 0 and any other into 1, saves it,
 * then restarts the game.
 */
#include "ui/ChangeLanguage.h"

#include "game/DataTable.h"
#include "game/GameMidlet.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"

Ref<iCommand> ChangeLanguage::cmd() { return make<iCommand>(T::otherLanguage, Ref<IAction>(make<ChangeLanguage>())); }

void ChangeLanguage::perform() {
    Rms::saveSetting("Main_Language", {int8_t(GameCanvas::language == 1 ? 0 : 1)});
    DataTable::forgetAllWithTexts();
    GameMidlet::restart();
}
