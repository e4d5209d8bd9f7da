#pragma once

// The commands of the world screen. GameScreenPerform.cpp says what each does.
namespace playing {

enum Command {
    CMD_NEXT_FOCUS = 0,
    CMD_ASK_WHERE_TO_REVIVE = 1,
    CMD_REVIVE = 2,  // subIndex 0: asks "Revive in the village?"; 1: revives the hero here; 2: in the village
    CMD_TAKE_TRAINING_XP = 3,
    CMD_SET_FLAG = 5,        // sets the flag subIndex; -1: none
    CMD_SHOW_OWN_PAGES = 6,  // opens the hero's window: bag, equipment, skills, quests
    CMD_CHOOSE_FLAG = 7,     // shows the menu of flags
    CMD_SWITCH_PK_MODE = 8,  // lets the hero attack all players, or no longer
    CMD_INTERACT = 9,        // talks to the chosen figure
    CMD_SHOW_PARTY = 10,
    CMD_INVITE_TO_PARTY = 11,
    CMD_RECONNECT = 12,
    CMD_LOG_OUT = 13,
    CMD_SHOW_CHAT = 14,
    CMD_CHAT_WITH_OTHER = 15,
    CMD_SETTINGS = 16,
    CMD_TALK_NEARBY = 17,  // opens the chat line, for a text that all around can read
    CMD_SWITCH_AUTO_POTIONS = 18,
    CMD_AUTO_FIRE = 19,  // opens the dialog about how the hero fights by himself
    CMD_ADD_FRIEND = 20,
    CMD_SHOW_FRIENDS = 21,
    CMD_SHOW_BLACK_LIST = 22,
    CMD_SHOW_INBOX = 23,
    CMD_SWITCH_LAYOUT = 24,  // lets the hero walk by taps on the ground, or by an arrow pad on the screen
    CMD_SWITCH_PICKING_UP = 25,
    CMD_CHOOSE_FIGHT = 26,                // asks which kind of duel to offer
    CMD_ASK_LOG_OUT_WHILE_TRAINING = 27,  // asks "Leave the training map and return to the login screen?"
    CMD_INFO_OF_OTHER = 28,               // "other": the player whose menu was opened
    CMD_SPECTATOR_MENU = 29,
    CMD_STOP_WATCHING = 30,
    CMD_WATCH_PLAYER = 31,
    CMD_WATCH_FREELY = 32,
    CMD_TALK_TO_WORLD = 33,  // opens a dialog to type a text that all players of the server can read
    CMD_SEND_TO_WORLD = 34,  // sends the text that was typed in this dialog
    CMD_INVITE_TO_TRADE = 35,
    CMD_BUY_GEMS = 36,
    CMD_TOP_UP_BY_CARD = 37,
    CMD_ASK_LOG_OUT = 38,  // asks "Leave the game and return to the login screen?"
    CMD_PK_MENU = 39,      // leads to CMD_CHOOSE_FLAG and CMD_SWITCH_PK_MODE
    CMD_SHOW_CLAN = 40,
    CMD_INVITE_TO_CLAN = 41,
    CMD_APPLY_TO_CLAN = 42,
    CMD_SWITCH_NAMES = 43,           // shows or hides names on the map
    CMD_SWITCH_HAT = 44,             // shows or hides the hero's hat
    CMD_SWITCH_FASHION_WEAPON = 45,  // shows or hides the weapon of his outfit
    CMD_TELL_CONNECTION_FAILED = 46,
    CMD_INFO_OF_OPPONENT = 47,
    CMD_CHANGE_UNIFORM = 48,  // puts on the next set of equipment
    CMD_QUICK_CHAT = 49,
    CMD_ORDER_IN_TOWER = 50,     // sends the order T::mChatInTower[subIndex] to the others in the tower
    CMD_SAY_PHRASE = 51,         // says T::mChatInGame[subIndex], which all around can read
    CMD_ENTRY_FROM_SERVER = 52,  // the entry that the server adds to the menu for players
    CMD_LOCK_CHAT = 53,          // asks the server to silence the other player
    CMD_CHALLENGE = 54,
    CMD_SWITCH_SHOW_BUFFS = 55,
    CMD_CHOOSE_STORE_PACK = 56,
    CMD_SPAM_SETUP = 57,  // chooses which messages and invitations are refused
    CMD_GIVE_RUBIES = 58,
    CMD_SHOW_AUCTION = 59,
    CMD_SWITCH_SHOW_SKILLS = 60,
    CMD_SWITCH_SHOW_PLAYERS = 61,
    CMD_TAKE_CAKE_OUT = 62,  // ends the cooking of a festival cake
    CMD_SHOW_CREW = 63,
    CMD_APPLY_TO_MASTER = 64,
    CMD_SHOW_PETS = 65,
    CMD_SWITCH_AUTO_QUESTS = 99,
    CMD_BEGIN_AUTO_QUESTS = 100,
    CMD_SWITCH_AUTO_BOSS = 101,
    CMD_BEGIN_AUTO_BOSS = 102,
    CMD_ASK_SPEED = 103,
    // These set the speed of the game to 100, 125 or 150 per cent. Their own numbers must be consecutive.
    CMD_SPEED_100 = 104,
    CMD_SPEED_125 = 105,
    CMD_SPEED_150 = 106,
    CMD_SWITCH_AUTO_BATTLEFIELD = 107
};

}  // namespace playing
