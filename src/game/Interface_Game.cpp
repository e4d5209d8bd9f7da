#include "game/Interface_Game.h"

#include "effects/NumberMess.h"
#include "game/InfoShowNotify.h"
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
}

void Interface_Game::load_Image_Pointer() { PENDING("the layout of the buttons"); }

void Interface_Game::setPosTouch() { PENDING("heights of the buttons"); }

void Interface_Game::setPosMenu_TaiTho() { PENDING("buttons beside a notch"); }

void Interface_Game::loadPosTower() { PENDING("the place of the tower panel"); }

void Interface_Game::setPosSkill() { PENDING("places of the hot keys"); }

void Interface_Game::setYTouch() { PENDING("places below the top bar"); }

void Interface_Game::loadImageTOWER() { PENDING("pictures of the tower battle"); }

void Interface_Game::loadImagePvP() { PENDING("banners of duels"); }

void Interface_Game::loadImgPvPNew() { PENDING("pictures of the duel panel"); }

void Interface_Game::paintInGame(mGraphics& g) { PENDING("the buttons over the world"); }

void Interface_Game::paintMoveTouch(mGraphics& g, int i) { PENDING("a pressed arrow of the pad"); }

bool Interface_Game::isPaintIconGiaotiep() {
    PENDING("a hot key that talks");
    return {};
}

void Interface_Game::paintHotKey(mGraphics& g, const Ref<Hotkey>& hot, int x, int y, int w, bool isPaintGiaotiep) {
    PENDING("a hot key over the world");
}

void Interface_Game::paintChangTab(mGraphics& g) { PENDING("the other row of hot keys comes"); }

void Interface_Game::paintComboSkill(mGraphics& g) { PENDING("the bar of a combo"); }

void Interface_Game::paintVecBuffCurrent(mGraphics& g) { PENDING("what works on the hero"); }

void Interface_Game::addEffCurrent(const Ref<MainItem>& itemAdd) { PENDING("something begins to work on the hero"); }

void Interface_Game::paintVecEffKickAn(mGraphics& g) { PENDING("charges of hidden powers"); }

void Interface_Game::paintNumMess(mGraphics& g, int xlech, int ylech) { PENDING("the icon of the messages"); }

void Interface_Game::updateNumMess() { PENDING("icons hop at news"); }

void Interface_Game::paintInfoClanDam(mGraphics& g) { PENDING("the damage of the clans"); }

void Interface_Game::updateShowTime() { PENDING("the panel of the clans slides"); }

void Interface_Game::paintShowtime(mGraphics& g) { PENDING("the panel of the clans"); }

void Interface_Game::paintEffShowMoney(mGraphics& g, int x, int y, bool isShow, int type) {
    PENDING("the money panel");
}

void Interface_Game::updateEffShowMoney() { PENDING("the money panel slides"); }

void Interface_Game::paintIconFocus(mGraphics& g) { PENDING("the mark over the chosen one"); }

bool Interface_Game::checkPaintWatch() {
    PENDING("whether the timer of the map shows");
    return {};
}

void Interface_Game::paintInfoPlayer(mGraphics& g, int x, int y, bool isborder, const Ref<mFont>& fontLv) {
    PENDING("the hero's panel");
}

void Interface_Game::paintInfoPlayer_Short(mGraphics& g, int x, int y, bool isborder, const Ref<mFont>& fontLv) {
    PENDING("the hero's short panel");
}

void Interface_Game::paintViewGame(mGraphics& g) { PENDING("what a spectator sees"); }

void Interface_Game::paintInfoFocus(mGraphics& g) { PENDING("the panel of the chosen one"); }

void Interface_Game::PaintHPMP(mGraphics& g, int8_t type, int cur, int max, int x, int y, int plusHFont, int hrect,
                               int wRect, int isNum, bool isflip, int hpEff, bool isUpdateEff, int LvHeart) {
    PENDING("a bar");
}

void Interface_Game::paintHP_Thong_Thao(mGraphics& g, int x, int y, int maxpaint, int hpEff, int max, bool isFocus) {
    PENDING("a bar of cells");
}

void Interface_Game::PaintLoadData(mGraphics& g, int curupdate, int maxupdate, int xp, int yp, int wUpdate, int hUpdate,
                                   int hNum) {
    PENDING("a framed bar");
}

std::string Interface_Game::ConvertNumToStr(int num) {
    PENDING("short numbers");
    return {};
}

std::string Interface_Game::ConvertTimeToStr(int time) {
    PENDING("hours, minutes and seconds");
    return {};
}

void Interface_Game::addInfoServer(const Ref<InfoShowNotify>& info) { PENDING("notices of the server"); }

void Interface_Game::addInfoPlayerNormal(const std::string& str, const Ref<mFont>& font) {
    PENDING("a notice for the player");
}

void Interface_Game::addShowEvent(const Ref<InfoMemList>& mem) { PENDING("an invitation comes down"); }

void Interface_Game::updateShowEvent() { PENDING("invitations come and go"); }

void Interface_Game::updateInfoServer() { PENDING("notices run"); }

void Interface_Game::UpdateShowHelp(mGraphics& g) { PENDING("hints of the tutorial run"); }

void Interface_Game::paintShowHelp(mGraphics& g, bool isInmap) { PENDING("hints of the tutorial"); }

void Interface_Game::paintShowEvent(mGraphics& g) { PENDING("invitations, drawn"); }

void Interface_Game::paintInfoServer(mGraphics& g) { PENDING("notices, drawn"); }

void Interface_Game::paintBackInfoServer(mGraphics& g, int x, int y, int w) { PENDING("the strip behind a notice"); }

void Interface_Game::paintBackInfoServerNew(mGraphics& g, int x, int y, int type) {
    PENDING("the strip and badge behind a notice");
}

Ref<InfoShowNotify> Interface_Game::setUpdateInfoServer(const Ref<InfoShowNotify>& infoInput, int8_t type) {
    PENDING("the next notice of a line");
    return {};
}

void Interface_Game::updateShowNameMap() { PENDING("the name of the map slides"); }

void Interface_Game::paintShowNameMap(mGraphics& g) { PENDING("names, timers and banners over the world"); }

void Interface_Game::paintNameMap(mGraphics& g) { PENDING("the name of the map"); }

void Interface_Game::paintQuickChatTower(mGraphics& g) { PENDING("orders in the tower battle, drawn"); }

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
