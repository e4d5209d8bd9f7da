#pragma once

class Ground;
class Player;

// Keeps track of who moves the player's hero: the player, a routine, a skill or the server. Only the player may lead
// the hero out of the map. The server takes a hero to the next map when it is told that he stands at an exit. So such
// a place is reported only if the player has led him there. If a skill has moved the hero to a place that he could not
// have reached on foot, he is brought back.
class HeroMoves {
public:
    explicit HeroMoves(Player& hero) : hero(hero) {}

    // Called when the player makes the hero walk. `mayLeave` says what happens at an exit: the hero leaves the map, or
    // he walks past.
    void setMayLeaveMap(bool mayLeave) {
        mayLeaveMap = mayLeave;
        isArriving = false;
    }
    // Called when something other than the player makes the hero walk, such as a routine or an attack on a distant
    // target.
    void forbidLeavingMap() { mayLeaveMap = false; }
    // Called when the server has put the hero on another map.
    void setPlacedByServer();
    // Called when a skill moves the hero. Until the skill is over, it may take him through walls and to exits.
    void setMovedBySkill() { isMovedBySkill = true; }
    // Called in each tick. While no skill moves the hero, this notes his place. After a skill, it moves him back
    // towards the noted place, as far as is needed to reach ground to which he could have walked.
    void returnToReachableGround();
    // Runs the given function. If the hero is at another place afterwards, calls setMovedBySkill.
    void runAndNoteIfHeroMoves(void (*effects)());
    // Notes the hero's place, even if he could not have walked there. So returnToReachableGround lets him stay.
    void notePlace();
    // Returns all places to which the hero can walk.
    Ground ground() const;

    // Tells the server where the hero is if it is time for that: he has gone some way, he has stopped, or a moment has
    // passed since a cast.
    void sendPlaceIfDue();
    // Tells the server that the hero is at (x, y), unless that is at an exit to which the player has not led him.
    void sendPlace(int x, int y);

    // True from the beginning of a skill until returnToReachableGround has dealt with the place to which it has moved
    // the hero.
    bool isMovedBySkill = false;

private:
    bool mustPlayerWait();

    Player& hero;
    bool mayLeaveMap = false;
    // The hero walks from the edge of a new map to the place that the server has given him.
    bool isArriving = false;
    // The noted place: the last one that the hero has reached on foot. While he arrives, it is the place that the
    // server has given him.
    int xNoted = 0, yNoted = 0;
};
