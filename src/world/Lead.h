#pragma once

class Ground;
class Player;

// Knows what moves the player's hero (the player, a routine, a skill or the server), and decides from that where he may
// end up and which positions the server is told. Only the player can take him to an exit. Anything else leaves him on
// this map, at a place to which he could have walked.
class Lead {
public:
    explicit Lead(Player& hero) : hero(hero) {}

    // `mayLeave`: the hero may leave the map at an exit. Otherwise he only passes it.
    void setMovedByPlayer(bool mayLeave) {
        isLeaving = mayLeave;
        isArriving = false;
    }
    // Called when a routine moves the hero, or a cast for which he has to stand elsewhere.
    void setMovedByGame() { isLeaving = false; }
    // Called when the hero is on another map. He may walk in from its edge to the place where the server sees him.
    void setPlacedByServer();
    // Called when a skill moves the hero. It may take him through walls and to exits until it is over.
    void setMovedBySkill() { isMovedBySkill = true; }
    void returnToGround();
    // Runs the effects of the world. If the hero is elsewhere afterwards, a skill has moved him.
    void runEffects(void (*effects)());
    // Makes the hero's place the one to which he returns when a skill has moved him away.
    void setGroundHere();
    // All places to which the hero can walk.
    Ground ground() const;

    // Tells the server where the hero is: when he has gone far enough, when he has stopped, and some time after a cast.
    void reportPlace();
    // Tells the server of a place. One at an exit is told only if the player has led the hero there.
    void sendPlace(int x, int y);

    // A skill has moved the hero, and returnToGround has not brought him back yet.
    bool isMovedBySkill = false;

private:
    bool continuesArrival();

    Player& hero;
    bool isLeaving = false, isArriving = false;
    // Where the hero stood last before a skill moved him or, while he walks in, where the server sees him.
    int xGround = 0, yGround = 0;
};
