#pragma once

// The commands for talking to a person. No menu offers SAME_AS_TALK, EVENT or SAME_AS_EVENT.
namespace talking {

enum Command { QUESTS = 0, ONE_QUEST = 1, TALK = 2, SAME_AS_TALK = 3, EVENT = 4, SAME_AS_EVENT = 5 };

}  // namespace talking
