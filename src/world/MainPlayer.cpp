#include "world/MainPlayer.h"

void MainPlayer::create() {
    vecAllInfo = make<mVector<MainInfoItem>>();
    vecAllInfoParty = make<mVector<MainInfoItem>>();
    MainObject::create();
}

void MainPlayer::resetAction() { PENDING("a hero stops in place"); }

void MainPlayer::addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a cast that the server reports");
}

void MainPlayer::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a hero begins to cast");
}

Ref<iCommand> MainPlayer::getCenterCmd() {
    PENDING("talking to another hero");
    return {};
}

void MainPlayer::updateActionUpBoat() { PENDING("boarding and landing"); }

void MainPlayer::setActionSea(int8_t type, int xSea, int ySea) { PENDING("a hero sets out for a ship"); }

void MainPlayer::updateActionDown_2() { PENDING("landing on the far shore"); }

void MainPlayer::updateActionUp_2() { PENDING("boarding from the far shore"); }

void MainPlayer::updateActionDown() { PENDING("landing"); }

void MainPlayer::updateActionUp() { PENDING("boarding"); }

void MainPlayer::setNextSea() { PENDING("the end of boarding or landing"); }

void MainPlayer::updateMapTrain() { PENDING("heroes on the training map"); }

void MainPlayer::setPosDownBoat() { PENDING("where a hero lands"); }

void MainPlayer::setPosUpBoat() { PENDING("where a hero boards"); }

void MainPlayer::setXtoYto(int xto, int yto) { PENDING("where a hero walks to its ship"); }

void MainPlayer::setMove(bool isAutomove) { PENDING("a hero's step against walls and water"); }

void MainPlayer::setAutoMoveNear() { PENDING("sliding along a wall"); }

void MainPlayer::setMoveSea(const Ref<MainObject>& objMain) { PENDING("a ship stops before the shore"); }

void MainPlayer::checkRemoveBoat() { PENDING("boarding that takes too long"); }
