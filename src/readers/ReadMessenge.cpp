// The commands whose owner outlives every screen: answers to the server's dialogs, confirmations, help pages, and the
// developers' menu.
#include "readers/ReadMessenge.h"

#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace {

void showNextHelp(const Ref<ReadMessenge>& owner, int idNPC) {
    const auto& pages = MainObject::strHelp;
    const int last = pages.size() - 1;
    const auto commands = make<mVector<iCommand>>();
    if (++MainObject::StepHelp < last) commands->addElement(make<iCommand>(T::next, 3, idNPC, owner));
    const auto& page = pages[std::min(MainObject::StepHelp, last)];
    GameCanvas::menu->startAt_NPC(commands, page, idNPC, MainObject::CAT_NPC, true, 2, false);
}

// 0 takes it back; otherwise the money that it costs.
void confirmUpgrade(int payment, bool repeats, auto send) {
    if (payment != 0) {
        if (repeats) ScreenUpgrade::beginRun(int8_t(payment));
        OnePress::await(OnePress::Workshop);
        send(int8_t(payment));
    }
    GameCanvas::end_Dialog();
}

void flip(int shown) {
    using S = GameScreen;
    bool* const flags[] = {&S::isPaintInterface, &S::isShowChat, &S::isShowName, &S::isOffAll,
                           &S::isShowIndex,      &S::isShowText, &S::isIP_Local, &S::isShowTextTab};
    if (shown >= 0 && shown < int(std::size(flags))) *flags[shown] = !*flags[shown];
}

void chooseClass(const Ref<ReadMessenge>& owner, int index) {
    const auto classes = make<mVector<iCommand>>();
    for (int i = 0; i < 5; i++) classes->addElement(make<iCommand>(T::mClazz[i + 1], index, i, owner));
    GameCanvas::menu->startAt(classes, 2, "Select Class");
}

void setLooks(const ReadMessenge::SkillTable& table, int clazz) {
    const auto& row = table.at(size_t(clazz));
    for (int i = 0; i < std::min(3, Player::vecListSkill->size()); i++)
        Player::vecListSkill->elementAt(i)->typeEffSkill = row[size_t(i)];
}

}  // namespace

void ReadMessenge::commandPointer(int index, int subIndex) {
    auto& service = *GlobalService::gI();
    const auto me = self(this);
    switch (index) {
        case 0:
            service.Choice_Dialog_server(IdDialog, int8_t(subIndex));
            return GameCanvas::end_Dialog();
        case 1:
            return confirmUpgrade(subIndex, ScreenUpgrade::isClickUpgradeItemToSucess,
                                  [&](int8_t payment) { service.Upgrade_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, payment); });
        case 3:
            return showNextHelp(me, subIndex);
        case 4:
            OnePress::await(OnePress::Workshop);
            service.ChuyenHoa(CHUYENHOA_END, idLvthap, idLvCao);
            return GameCanvas::end_Dialog();
        case 5:
            return flip(subIndex);
        case 6:
            return service.Market(GlobalService::MARKET_BUY, TabScreen::shownMarket(), int16_t(subIndex), 0, 1);
        case 7:
            return chooseClass(me, 8);
        case 9:
            return chooseClass(me, 10);
        case 14:
            return chooseClass(me, 16);
        case 15:
            return chooseClass(me, 17);
        case 8:
            return setEffSkill15(subIndex);
        case 10:
            return setEffSkill20(subIndex);
        case 16:
            return setEffSkill5(subIndex);
        case 17:
            return setEffSkill10(subIndex);
        case 11:
            return service.Clan_Fight(GlobalService::CLAN_FIGHT_REQUEST_FIGHT_CLAN, int16_t(subIndex), 0);
        case 12:
            return confirmUpgrade(subIndex, ScreenUpgrade::isClickUpgradeSuperItemToSucess,
                                  [&](int8_t payment) { service.Upgrade_Super_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, payment, 0); });
        case 13:
            OnePress::await(OnePress::Workshop);
            service.Upgrade_Super_Item(UPGRADE_STEP_THANH_CONG, idItemUpgrade, 0, 0);
            return GameCanvas::end_Dialog();
        case 18:
            OnePress::await(OnePress::Workshop);
            service.Upgrade_Dial(UPGRADE_STEP_THANH_CONG, idItemUpgrade, 0, 0);
            return GameCanvas::end_Dialog();
    }
}

void ReadMessenge::setEffSkill5(int subIndex) { setLooks(hardcodeSkill5, subIndex); }

void ReadMessenge::setEffSkill10(int subIndex) { setLooks(hardcodeSkill10, subIndex); }

void ReadMessenge::setEffSkill15(int subIndex) { setLooks(hardcodeSkill15, subIndex); }

void ReadMessenge::setEffSkill20(int subIndex) { setLooks(hardcodeSkill20, subIndex); }
