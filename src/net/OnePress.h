#pragma once
#include <cstdint>

class Message;

// Lets a double press pay only once: until the server has answered the first press on a button that spends or claims
// something, a second one is refused. For the main thread only.
class OnePress {
public:
    enum Kind {
        // A press that needs no answer, but may bring another button to the same place. Only the second half of a
        // double click is refused, as it could hit that button.
        Click,
        Purchase,
        Cargo,  // setting off with a ship's cargo, or asking for another one
        Market,
        Lot,          // a bid in the auction
        LargerChest,  // more room in the chest
        Offer,        // a thing to be given in a trade
        TradeStep,
        Potion,
        Workshop,
        Slot,  // putting a thing into a workshop's slot
        Spin,
        Bet,
        Gift,
        Deed,  // the reward for a deed of the day
        Festival,
        EventNPC,  // a thing or person on the map that belongs to an event
        Arena,
        Bounty,
        Point,     // giving points to an attribute of the hero
        Training,  // the experience gained on a training map
        Invitation,
        ClanPoint,
        ClanLevel,
        ClanGift,
        ClanPotion
    };

    // Returns whether this press counts. If it does, further presses with the same `kind` and `which` are refused for a
    // while. `which` is the number of the lot, potion or deed, so that different ones don't hold up each other.
    static bool acceptPress(Kind kind, int which = 0);
    // Notes a press that always counts, such as one in a dialog. acceptPress then refuses further ones for a while.
    static void notePress(Kind kind, int which = 0);
    // Whether the answer to a press of that kind is still awaited.
    static bool isAnswerAwaited(Kind kind);
    // Notes which presses a message answers. Called for each message of the server before it is read.
    static void noteAnswer(const Message& msg);
    // Whether the latest message answers a press in a workshop, chest or market that the player has closed since.
    static bool isAnswerTooLate();

    // A press holds up the next one for at least `doubleClick` and at most `timeToWait` milliseconds.
    static constexpr int doubleClick = 500, timeToWait = 4000;
};
