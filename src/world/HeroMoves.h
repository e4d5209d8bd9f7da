#pragma once

class Ground;
class Player;

// Keeps track of who moves the player's hero: the player, a routine, a skill or the server. From that it decides where
// the hero may end up, and which positions the server is told. Only the player can lead the hero out of the map through
// an exit. After any other move the hero stays on this map, at a place to which he could have walked.
class HeroMoves {
public:
    explicit HeroMoves(Player& hero) : hero(hero) {}

    // `mayLeave`: the hero leaves the map when he comes to an exit. Otherwise he walks past the exit.
    void setMovedByPlayer(bool mayLeave) {
        isLeaving = mayLeave;
        isArriving = false;
    }
    // Called when a routine moves the hero, or a cast for which he has to stand elsewhere.
    void setMovedByGame() { isLeaving = false; }
    // Called when the hero has come to another map. He may walk from the edge of that map to the place that the server
    // has given him.
    void setPlacedByServer();
    // Called when a skill moves the hero. Until the skill is over, it may take him through walls and to exits.
    void setMovedBySkill() { isMovedBySkill = true; }
    // When a skill that has moved the hero is over, this brings him back to a place to which he can walk.
    void returnToGround();
    // Runs the effects of the world. If the hero is at another place afterwards, this counts as a move by a skill.
    void runEffects(void (*effects)());
    // Makes the hero's place the one to which he returns when a skill has moved him away.
    void setGroundHere();
    // All places to which the hero can walk.
    Ground ground() const;

    // Tells the server where the hero is: when he has gone far enough, when he has stopped, and some time after a cast.
    void reportPlace();
    // Tells the server that the hero is at a place. A place at an exit is sent only if the player has led the hero
    // there.
    void sendPlace(int x, int y);

    // A skill has moved the hero, and returnToGround has not brought him back yet.
    bool isMovedBySkill = false;

private:
    bool continuesArrival();

    Player& hero;
    bool isLeaving = false, isArriving = false;
    // Where the hero last stood before a skill moved him. While he walks in from the edge of a new map, this is the
    // place that the server has given him.
    int xGround = 0, yGround = 0;
};
