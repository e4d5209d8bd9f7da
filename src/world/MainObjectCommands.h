#pragma once

// The commands for talking to a person.
namespace talking {

enum Command { QUESTS = 0, ONE_QUEST = 1, TALK = 2, SHOP = 3, EVENT = 4, EVENT_CHOICE = 5 };

}  // namespace talking
