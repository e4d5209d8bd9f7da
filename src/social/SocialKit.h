#pragma once
#include <string>

#include "platform/handles.h"

class iCommand;

// Functions that the windows of chats, clans and lists of people share.
namespace social {

constexpr int keyUp = 2, keyLeft = 4, keyRight = 6, keyDown = 8;
constexpr int colorScroll = 0x866C4E;

// Returns `cmd` if it is offered, else an empty handle, which commandList leaves out.
Ref<iCommand> when(bool isOffered, const Ref<iCommand>& cmd);
void startMenu(const std::string& title, const Ref<mVector<iCommand>>& entries);

// Returns -1 if the arrow key `back` is held, 1 if `on` is, else 0, and uses the key up. Ignores letters and digits.
int stepByArrows(int back, int on);

bool isMe(const std::string& name);
// Returns a text of more than `most` characters as its first `keep` characters and `mark`, and any other text
// unchanged.
std::string shortened(const std::string& text, int most, int keep, const std::string& mark = "");
// Counts the unread entries of the inbox anew.
void countNews();
// These turn a player's name into the name of the player's chat tab, and back. Both names are the same, except that the
// tab's begins with a mark when the game itself has a tab that is called like the player.
std::string tabOfPlayer(const std::string& name);
std::string playerOfTab(const std::string& tab);
// Shows the conversation with that name over the current screen.
void openConversation(const std::string& name);

}  // namespace social
