#pragma once
#include <cstdint>

class Message;

// One press pays once. A button that spends or claims without asking takes no second press until the server has
// answered or refused the first, or has kept silent for a few seconds. What runs by itself keeps its own pace, and is
// not held up here. For the main thread only.
class OnePress {
public:
    enum Kind {
        // Waits for no answer: for a button that the answer turns into another one under the player's finger.
        Click,
        Purchase,
        Cargo,
        Market,
        Lot,
        ChestRoom,
        Offer,
        TradeStep,
        Potion,
        Workshop,
        // A thing that is on its way into a slot.
        Slot,
        Spin,
        Bet,
        Gift,
        Deed,
        Festival,
        EventThing,
        Arena,
        Bounty,
        Point,
        Training,
        Invitation,
        ClanPoint,
        ClanLevel,
        ClanGift,
        ClanPotion
    };

    // Whether this press counts; if it does, its answer is awaited from now on. `which` tells the things of one kind
    // apart: the lot, the potion, the deed.
    static bool acceptPress(Kind kind, int which = 0);
    // For a press that always counts but bares another button, as the answer to a question bares the one that asked.
    static void awaitAnswer(Kind kind, int which = 0);
    // Is a press of that kind still without an answer?
    static bool isAwaited(Kind kind);
    // Every message of the server, before it is read.
    static void noteAnswer(const Message& msg);
    // Whether that message answers a press in a window that the player has closed since.
    static bool isTooLate();

    // Milliseconds. However fast the answer comes, the second half of a double click does not count.
    static constexpr int doubleClick = 500, patience = 4000;
};
