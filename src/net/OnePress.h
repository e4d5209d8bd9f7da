#pragma once
#include <cstdint>

class Message;

// Lets a double press pay only once. A button that spends or claims without asking takes no second press until the
// server has answered or refused the first, or has been silent for a few seconds. Requests that the game repeats by
// itself are not held up. Only the main thread may call this.
class OnePress {
public:
    enum Kind {
        // For a button whose place another button takes when the answer comes. Refuses only the second half of a double
        // click, which could hit that other button, and waits for no answer.
        Click,
        Purchase,
        Cargo,  // setting off with a ship's cargo, or asking for another one
        Market,
        Lot,        // a bid in the auction
        ChestRoom,  // more room in the chest
        Offer,      // a thing to be given in a trade
        TradeStep,
        Potion,
        Workshop,
        Slot,  // putting a thing into a workshop's slot
        Spin,
        Bet,
        Gift,
        Deed,  // the reward for an achievement of the day
        Festival,
        EventThing,  // a thing or person on the map that belongs to an event
        Arena,
        Bounty,
        Point,
        Training,  // the experience gained on a training map
        Invitation,
        ClanPoint,
        ClanLevel,
        ClanGift,
        ClanPotion
    };

    // Whether this press counts; if it does, its answer is awaited from now on. `which` tells the things of one kind
    // apart: the lot, the potion, the deed.
    static bool acceptPress(Kind kind, int which = 0);
    // Notes a request that was sent without acceptPress, for example by the button of a dialog. Until the answer to
    // that request has come, acceptPress refuses presses with the same `kind` and `which`.
    static void awaitAnswer(Kind kind, int which = 0);
    // Whether a press of that kind is still without an answer.
    static bool isAwaited(Kind kind);
    // Called with every message of the server before it is read: notes which presses it answers.
    static void noteAnswer(const Message& msg);
    // Whether the latest message answers a press in a workshop, the chest or the market, and the player has closed that
    // window since.
    static bool isTooLate();

    // In milliseconds, how long the second half of a double click does not count, however fast the answer comes, and
    // how long an answer is awaited.
    static constexpr int doubleClick = 500, timeToWait = 4000;
};
