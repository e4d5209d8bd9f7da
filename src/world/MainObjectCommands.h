#pragma once

// The commands of the menu that opens when the hero talks to a person.
namespace talking {

enum Command { QUESTS = 0, ONE_QUEST = 1, TALK = 2, TALK_OTHER = 3, EVENT = 4, EVENT_OTHER = 5 };

}  // namespace talking
