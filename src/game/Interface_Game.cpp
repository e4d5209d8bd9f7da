#include "game/Interface_Game.h"

#include "effects/NumberMess.h"
#include "game/InfoShowNotify.h"
#include "platform/FrameImage.h"
#include "platform/mImage.h"
#include "ui/CountDownTicket.h"

void Interface_Game::makeStatics() {
    vecfocus = make<mVector<MainObject>>();
    vecEffCurrent = make<mVector<MainItem>>();
    vecClanDam = make<mVector<MainClan>>();
    vecInfoServer = make<mVector<InfoShowNotify>>();
    vecEventShow = make<mVector<InfoMemList>>();
    vecQuickChatTower = make<mVector<InfoShowNotify>>();
    numMess = make<NumberMess>();
    numClan = make<NumberMess>();
    infoPlayer = make<InfoShowNotify>("", InfoShowNotify::INFO_PLAYER);
    watchMap = make<CountDownTicket>();
    watchRevice = make<CountDownTicket>();
}

void Interface_Game::stop() {
    vecfocus = nullptr;
    vecEffCurrent = nullptr;
    mCountKichAn = {};
    vecClanDam = nullptr;
    vecInfoServer = vecQuickChatTower = nullptr;
    infoSpec = infoFight = infoNormal = infoPlayer = nullptr;
    vecEventShow = nullptr;
    eventcur = nullptr;
    watchMap = watchRevice = nullptr;
    // The next start may have another screen and another zoom level.
    mPosKillCur = mPosKillBuff = mPosOther = mSizeImgOther = {};
    xNumMess = yNumMess = xAutoFire = yAutoFire = 0;
    imgMove = imgFire = imgOther = mImgPvPType = mImgPvPNew = {};
    fraTower = {};
    imgbgTower = imgHoiSinhTower = imgRankSkill = imgBorderWW = imgInfoNew = nullptr;
}

void Interface_Game::setTypePvP(int8_t type) { PENDING("the banner of a duel"); }

void Interface_Game::updateTypePvP() { PENDING("the banner of a duel moves"); }

void Interface_Game::paintShowtypePvP(mGraphics& g, int x, int y) { PENDING("the banner of a duel, drawn"); }

void Interface_Game::paintPvPNew(mGraphics& g, const Ref<MainObject>& objLeft, const Ref<MainObject>& objRight) {
    PENDING("the panel of a duel");
}

void Interface_Game::paintWatchMap(mGraphics& g) { PENDING("the timer of the map"); }

void Interface_Game::paintWatchRevice(mGraphics& g) { PENDING("the timer until the hero comes back"); }

void Interface_Game::paintInfoTower(mGraphics& g) { PENDING("the panel of the tower battle"); }

void Interface_Game::paintTableScoreLienTiep(mGraphics& g) { PENDING("the table of wins in a row"); }

void Interface_Game::paintTableScoreNormal(mGraphics& g) { PENDING("the table of scores"); }

void Interface_Game::paintAutoRepeatQuest(mGraphics& g) { PENDING("the line of repeated quests"); }

void Interface_Game::paintWaitingForMonster(mGraphics& g) { PENDING("the line while a target is missing"); }

void Interface_Game::paintAutoSuperBoss(mGraphics& g) { PENDING("the line of the hunt for the great boss"); }
