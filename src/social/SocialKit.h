#pragma once
#include <string>

#include "platform/handles.h"

class iCommand;

// What the windows of chats, clans and lists of people do alike.
namespace social {

constexpr int keyUp = 2, keyLeft = 4, keyRight = 6, keyDown = 8;
constexpr int colorScroll = 0x866C4E;

// An entry of a commandList that is only there on a condition.
Ref<iCommand> when(bool isOffered, const Ref<iCommand>& cmd);
void startMenu(const std::string& title, const Ref<mVector<iCommand>>& entries);

// -1 or 1 for the one of two arrow keys that is held, which is used up; else 0. Letters and digits are left to typing.
int stepByArrows(int back, int on);

bool isMe(const std::string& name);
// The first `keep` characters and `mark` of a text that has more than `most`.
std::string shortened(const std::string& text, int most, int keep, const std::string& mark = "");
// Counts the unread entries of the inbox anew.
void countNews();
// A player's tab has the player's name, with a mark before it where a tab that the game writes into is called the same.
std::string tabOfPlayer(const std::string& name);
std::string playerOfTab(const std::string& tab);
// Shows the conversation with that name over the current screen.
void openConversation(const std::string& name);

}  // namespace social
