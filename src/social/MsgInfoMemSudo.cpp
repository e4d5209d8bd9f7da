/*
 * Shows one member of the crew with the single button that fits him. `create` picks that button,
 * and `commandPointer` handles the presses: the two asking commands only open a question, while
 * CMD_KICK and CMD_LEAVE send the request and close the dialog.
 */
#include "social/MsgInfoMemSudo.h"

#include "net/GlobalService.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "social/Sudo_Screen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using social::when;

void MsgInfoMemSudo::create(const Ref<InfoMemList>& shown) {
    MsgInfoMem::create(shown, T::leaveSudo);
    const bool isDisciple = Player::ChucInSudo == InfoMemList::CAPTION_DETU;
    // On the hero's own entry a master gets no button, since `when` drops cmdLeave unless he is a
    // disciple.
    layOut(commandList({social::isMe(mem->name) ? when(isDisciple, cmdLeave) : cmdGiaoTiep}), false);
}

std::vector<std::string> MsgInfoMemSudo::facts() const {
    return {mem->getCaptionSudo(mem->chucInSudo), T::capdo + ": " + std::to_string(mem->Lv),
            T::diemSudo + ": " + mem->expSudo};
}

void MsgInfoMemSudo::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_TALK_MENU:
            // Kicking is added to the talk menu for the master alone.
            return startTalkMenu({when(Player::ChucInSudo == InfoMemList::CAPTION_SUPHU, cmdKick)});
        case CMD_ASK_KICK:
        case CMD_ASK_LEAVE:
            return askToConfirm(index, T::roiSudo);
        case CMD_KICK:
        case CMD_LEAVE:
            GlobalService::gI()->Sudo_CMD(
                index == CMD_KICK ? Sudo_Screen::CLIENT_TYPE_KICK : Sudo_Screen::CLIENT_TYPE_LEAVE, mem->name, mem->id,
                0);
            return GameCanvas::end_Dialog();
        default:
            return MsgInfoMem::commandPointer(index, subIndex);
    }
}
