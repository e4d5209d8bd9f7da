/*
 * Offers the hero's clan commands for one member and sends the chosen one to the server. `create`
 * picks the buttons by whose entry it is and by the hero's own rank. A press comes back to
 * `commandPointer` as an index, with a subIndex where a rank is chosen. Kicking and leaving pass
 * through a question first. Text for the world channel is typed in a second dialog, which `input`
 * remembers.
 */
#include "social/MsgInfoMemClan.h"

#include "items/TabInventory.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "readers/ReadMessenge.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/InputDialog.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;
using Service = GlobalService;
using social::isCaptain;
using social::when;

namespace {

// Tests the hero's own rank, not that of the member shown.
bool isCaptainOrDeputy() { return isCaptain() || Player::ChucInCLan == InfoMemList::CAPTION_PHO; }

// The new window and tab replace those kept in GameCanvas, so each opening builds fresh ones over
// Player::vecInvenClan.
void openStore() {
    constexpr int storeOfClan = 4;
    C::end_Dialog();
    const auto window = make<TabScreen>(MainTab::xTab, MainTab::PAPER_NORMAL);
    C::tabShopScr = window;
    window->isShopClan = true;
    C::tabInvenClan = make<TabInventory>(T::Khobang, Player::vecInvenClan, storeOfClan, MainTab::xTab);
    C::tabInvenClan->initCmd();
    const auto tabs = make<mVector<MainTab>>();
    tabs->addElement(C::tabInvenClan);
    window->addVecTab(tabs);
    window->Show(C::ClanScr);
    window->typeCurrent = TabScreen::INFO;
    window->setTabSelect();
}

}  // namespace

void MsgInfoMemClan::create(const Ref<InfoMemList>& shown) {
    // This comes first, as the choice of buttons below reads `mem`.
    MsgInfoMem::create(shown, T::leaveClan);
    cmdPhongChuc = command(T::phongchuc, CMD_RANK_MENU);
    cmdDonate = command(T::strDonate, CMD_GIVE);
    cmdGopRuby = command(T::donggop, CMD_CONTRIBUTE);
    cmdInven = command(T::Khobang, CMD_OPEN_STORE);
    cmdWorld = command(T::WorldChanel, CMD_OPEN_WORLD_CHAT);
    cmdIconClan = command(T::khoHuyHieu, CMD_BADGES);
    // On his own entry a deputy gets the store, leaving, the world channel and contributing. A
    // captain gets the badges in place of leaving, and an ordinary member only leaving and
    // contributing.
    layOut(social::isMe(mem->name)
               ? commandList({when(isCaptainOrDeputy(), cmdInven), when(!isCaptain(), cmdLeave),
                              when(isCaptainOrDeputy(), cmdWorld), when(isCaptain(), cmdIconClan), cmdGopRuby})
               : commandList({cmdDonate, cmdGiaoTiep}),
           isCaptainOrDeputy() /* isTall */);
}

std::vector<std::string> MsgInfoMemClan::facts() const {
    using std::to_string;
    return {mem->getCaptionClan(mem->chucInClan),
            T::capdo + ": " + to_string(mem->Lv),
            T::tangqua + ": " + to_string(mem->numTangqua),
            T::nhiemvu + ": " + to_string(mem->numQuest),
            T::donggop + ": " + to_string(mem->gopRuby) + " " + T::ruby,
            T::congHien + ": " + to_string(mem->congHien) + " " + T::diem};
}

void MsgInfoMemClan::startRankMenu() {
    // The rank travels as the command's subIndex and comes back to `commandPointer` with
    // CMD_SET_RANK.
    const auto rank = [&](int8_t given) { return command(mem->getCaptionClan(given), CMD_SET_RANK, given); };
    if (!isCaptainOrDeputy()) return;
    // Only a captain is offered the deputy's rank to give; a deputy can give the other two.
    social::startMenu(mem->name, commandList({when(isCaptain(), rank(InfoMemList::CAPTION_PHO)),
                                              rank(InfoMemList::CAPTION_HOATIEU), rank(InfoMemList::CAPTION_MEM)}));
}

void MsgInfoMemClan::commandPointer(int index, int subIndex) {
    const auto& server = Service::gI();
    const auto request = [&](int8_t what, int rank = 0) { server->Clan_CMD(what, mem->name, mem->id, int8_t(rank)); };
    switch (index) {
        case CMD_TALK_MENU:
            return startTalkMenu({when(isCaptainOrDeputy(), cmdPhongChuc), when(isCaptainOrDeputy(), cmdKick)});
        case CMD_GIVE:
            // A press that is not accepted sends nothing and leaves the dialog as it is.
            if (!OnePress::acceptPress(OnePress::ClanGift)) return;
            return request(Service::CLAN_DONATE);
        case CMD_RANK_MENU:
            return startRankMenu();
        case CMD_SET_RANK:
            return request(Service::CLAN_PHONG_CHUC, subIndex);
        case CMD_ASK_KICK:
        case CMD_ASK_LEAVE:
            return askToConfirm(index, T::khoibang);
        case CMD_OPEN_STORE:
            return openStore();
        case CMD_BADGES:
            return server->Send_Type(Service::HUY_HIEU_CLAN_VIP, ReadMessenge::ACTION_INVEN);
        case CMD_OPEN_WORLD_CHAT: {
            // `input` is weak, so the local reference keeps the new dialog alive until
            // Start_Sub_Dialog has received it.
            const auto editor =
                C::Start_Input_Dialog(T::nhapNoiDung, command(T::chat, CMD_SEND_TO_WORLD_CHAT), false, T::WorldChanel);
            input = editor;
            return C::Start_Sub_Dialog(editor);
        }
        case CMD_SEND_TO_WORLD_CHAT:
            // Needs the editor that CMD_OPEN_WORLD_CHAT opened. Its text is read before the
            // end_Dialog below.
            server->World_Chanel(Service::WORLD_CHANEL_CLAN, input.get()->tfInput->getText());
            break;
        case CMD_KICK:
            request(Service::CLAN_KICK);
            break;
        case CMD_LEAVE:
            request(Service::CLAN_LEAVE);
            break;
        case CMD_CONTRIBUTE:
            request(Service::CLAN_NAP_TIEN);
            break;
        default:
            return MsgInfoMem::commandPointer(index, subIndex);
    }
    // Only the cases that break get here. Those that return, such as giving or setting a rank, do
    // not close the dialog here.
    C::end_Dialog();
}
