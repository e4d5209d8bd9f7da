/*
 * Holds the helpers that menus, chats and lists have in common. They keep no state of their own,
 * but read and change that of GameCanvas and the game screen. tabOfPlayer and playerOfTab undo
 * each other, and both rely on needsMark to decide about the "@".
 */
#include "social/SocialKit.h"

#include "game/GameScreen.h"
#include "social/ChatDetail.h"
#include "social/InfoMemList.h"
#include "social/Sudo_Screen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace social {

Ref<iCommand> when(bool isOffered, const Ref<iCommand>& cmd) { return isOffered ? cmd : nullptr; }

void startMenu(const std::string& title, const Ref<mVector<iCommand>>& entries) {
    // An empty list opens no menu.
    if (entries->size() > 0) GameCanvas::menu->startAt(entries, Menu::CENTRED, title);
}

int stepByArrows(int keyForPrevious, int keyForNext) {
    for (const int slot : {keyForPrevious, keyForNext}) {
        if (!GameCanvas::keyMyHold[slot]) continue;
        // If both keys are held, the previous one wins, and the other stays held for the next
        // call.
        GameCanvas::clearKeyHold(slot);
        return slot == keyForPrevious ? -1 : 1;
    }
    return 0;
}

bool isMe(const std::string& name) { return GameScreen::player && GameScreen::player->name == name; }

bool isCaptain() { return Player::ChucInCLan == InfoMemList::CAPTION_TRUONG; }

std::string shortened(const std::string& text, int most, int keep, const std::string& mark) {
    // With most = 10 and keep = 8, a text of 12 characters becomes its first 8 plus the mark,
    // while one of 10 stays whole.
    return TField::subString(text, 0, most) == text ? text : TField::subString(text, 0, keep) + mark;
}

void recountNews() {
    if (GameCanvas::gameScr) GameCanvas::gameScr->setNumMess();
}

namespace {

const std::string markOfPlayer = "@";

// Returns whether the chat tab of this player needs a mark before his name. The game itself has a tab "System". So the
// player "System" gets the tab "@System", and the player "@System" gets the tab "@@System".
bool needsMark(std::string_view name) {
    // Strips all leading marks. For a name made of marks alone, find_first_not_of returns npos,
    // and min keeps remove_prefix within the name.
    name.remove_prefix(std::min(name.find_first_not_of(markOfPlayer), name.size()));
    return name == T::hethong || name == T::tabSieuBoss || name == T::tabTestAdmin || name == T::brigal;
}

}  // namespace

std::string tabOfPlayer(const std::string& name) { return needsMark(name) ? markOfPlayer + name : name; }

std::string playerOfTab(const std::string& tab) {
    // Takes off one mark, and only if tabOfPlayer would have put it there: "@@System" gives
    // "@System", but a player "@Bob" keeps his name.
    return tab.starts_with(markOfPlayer) && needsMark(tab.substr(1)) ? tab.substr(1) : tab;
}

void openConversation(const std::string& name) {
    const auto chat = GameCanvas::chatTabScr;
    const auto below = GameCanvas::currentScreen;
    // If the chat window is open already, it must not be shown over itself.
    if (below == chat) return;
    chat->addNewChat(name, "", "", ChatDetail::TYPE_CHAT, true);
    chat->Show(below);
}

}  // namespace social
