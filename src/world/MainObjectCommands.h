#pragma once

// The commands for talking to a person.
namespace talking {

enum Command { CMD_QUESTS = 0, CMD_ONE_QUEST = 1, CMD_TALK = 2, CMD_SHOP = 3, CMD_EVENT = 4, CMD_EVENT_CHOICE = 5 };

}  // namespace talking
