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
