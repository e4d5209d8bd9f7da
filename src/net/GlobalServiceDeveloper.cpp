#ifdef DEVELOPER_WORDS
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "world/Player.h"

void GlobalService::checkChangeHair() {
    const int hair = GameScreen::player->hair;
    if (hair >= 772 && hair <= 774) send(CHANGE_HAIR);
}

void GlobalService::startMenuChest() {
    const auto items = make<mVector<iCommand>>();
    const auto add = [&](const std::string& caption, int index, int subIndex = -1) {
        items->addElement(make<iCommand>(caption, index, subIndex, GameCanvas::readMess));
        return items->lastElement();
    };
    ReadMessenge::cmdOffAll = add("Off All", 5, 3);
    ReadMessenge::cmdOffInterface = add("Off Interface", 5, 0);
    ReadMessenge::cmdOffChat = add("Off Chat", 5, 1);
    ReadMessenge::cmdOffName = add("Off Name", 5, 2);
    ReadMessenge::cmdShowPos = add("Show Pos", 5, 4);
    ReadMessenge::cmdShowIpLocal = add("Show Ip Local", 5, 6);
    ReadMessenge::cmdShowSysout = add("Show System Out", 5, 5);
    ReadMessenge::cmdShowInTabAdmin = add("Show Info Tab Admin", 5, 7);
    add("Xét hiệu ứng Skill 5", 14);
    add("Xét hiệu ứng Skill 10", 15);
    ReadMessenge::cmdSetSkillEff15 = add("Xét hiệu ứng Skill 15", 7);
    ReadMessenge::cmdSetSkillEff20 = add("Xét hiệu ứng Skill 20", 9);
    GameCanvas::menu->startAt(items, 2, "Chest Admin");
}
#endif
