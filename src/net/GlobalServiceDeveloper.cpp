// What happens when a developer types certain words into the chat. No build for players has this.
#ifdef DEVELOPER_TOOLS
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "readers/ReadMessenge.h"
#include "readers/ReadMessengeCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "world/Player.h"

using namespace answering;

// Called for the word "super". The hair that changes its colour has the numbers 772 to 774.
void GlobalService::checkChangeHair() {
    const int hair = GameScreen::player->hair;
    if (hair >= 772 && hair <= 774) send(CHANGE_HAIR);
}

// Called for the word "test".
void GlobalService::startMenuChest() {
    const auto items = make<mVector<iCommand>>();
    const auto add = [&](const std::string& caption, int index, int subIndex = -1) {
        items->addElement(make<iCommand>(caption, index, subIndex, GameCanvas::readMess));
        return items->lastElement();
    };
    ReadMessenge::cmdOffAll = add("Off All", CMD_FLIP_SWITCH, 3);
    ReadMessenge::cmdOffInterface = add("Off Interface", CMD_FLIP_SWITCH, 0);
    ReadMessenge::cmdOffChat = add("Off Chat", CMD_FLIP_SWITCH, 1);
    ReadMessenge::cmdOffName = add("Off Name", CMD_FLIP_SWITCH, 2);
    ReadMessenge::cmdShowPos = add("Show Pos", CMD_FLIP_SWITCH, 4);
    ReadMessenge::cmdShowIpLocal = add("Show Ip Local", CMD_FLIP_SWITCH, 6);
    ReadMessenge::cmdShowSysout = add("Show System Out", CMD_FLIP_SWITCH, 5);
    ReadMessenge::cmdShowInTabAdmin = add("Show Info Tab Admin", CMD_FLIP_SWITCH, 7);
    // Each of these asks for a class. The hero's first three skills then look like those of this class at that level.
    add("Xét hiệu ứng Skill 5", CMD_CHOOSE_LOOKS_LEVEL_5);
    add("Xét hiệu ứng Skill 10", CMD_CHOOSE_LOOKS_LEVEL_10);
    ReadMessenge::cmdSetSkillEff15 = add("Xét hiệu ứng Skill 15", CMD_CHOOSE_LOOKS_LEVEL_15);
    ReadMessenge::cmdSetSkillEff20 = add("Xét hiệu ứng Skill 20", CMD_CHOOSE_LOOKS_LEVEL_20);
    GameCanvas::menu->startAt(items, Menu::CENTRED, "Chest Admin");
}
#endif
