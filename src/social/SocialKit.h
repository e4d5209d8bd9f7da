#pragma once
#include <string>

#include "platform/handles.h"

class iCommand;

// Functions that the windows of chats, clans and lists of people share.
namespace social {

constexpr int colorScroll = 0x866C4E;  // of scroll bars

// Returns `cmd` if it is offered, else an empty handle, which commandList leaves out.
Ref<iCommand> when(bool isOffered, const Ref<iCommand>& cmd);
void startMenu(const std::string& title, const Ref<mVector<iCommand>>& entries);

// Returns -1 if keyForPrevious is held, 1 if keyForNext is held, and 0 if neither is. A held key is then released, so
// that it makes one step only. Letters and digits that stand for arrows don't count here; for arrows::upDown they do.
int stepByArrows(int keyForPrevious, int keyForNext);

// Whether this is the name of the player's own hero.
bool isMe(const std::string& name);
bool isCaptain();  // whether the player's own hero is the captain of his clan
// Shortens a text of more than `most` characters: keeps the first `keep` of them, and adds `mark`.
std::string shortened(const std::string& text, int most, int keep, const std::string& mark = "");
// Counts the unread entries of the inbox anew.
void recountNews();
// A player's chat tab has his name. If the game has a tab of that name for itself, an "@" is put before the player's.
// tabOfPlayer returns the name of the tab, playerOfTab that of the player.
std::string tabOfPlayer(const std::string& name);
std::string playerOfTab(const std::string& tab);
// Opens the chat window over the current screen, at the tab `name`.
void openConversation(const std::string& name);

}  // namespace social
