#pragma once

class Ground;
class Player;

// Who leads the player's hero, where that may end, and what the server hears of it. Only the player takes him to an
// exit. Wherever anything else leaves him, he could have walked there, and stays on this map.
class Lead {
public:
    explicit Lead(Player& hero) : hero(hero) {}

    // Only whoever is sent to an exit may leave. Others just pass it.
    void setMovedByPlayer(bool mayLeave) {
        isLeaving = mayLeave;
        isArriving = false;
    }
    // By a routine, or by a cast that needs another place.
    void setMovedByGame() { isLeaving = false; }
    // On another map: from its edge to where the server sees him.
    void setPlacedByServer();
    // Through walls and to exits, until he comes down.
    void setMovedBySkill() { isMovedBySkill = true; }
    void returnToGround();
    // Whatever moves him while these run is a skill.
    void runEffects(void (*effects)());
    // He may be here, however he came, and can walk back when a skill moves him away.
    void setGroundHere();
    // Where he can walk to.
    Ground ground() const;

    // The server learns where he is when he has gone far enough, when he has stopped, and some time after a cast.
    void reportPlace();
    // Every place that the server hears of. At an exit it hears of those only to which the player has walked.
    void sendPlace(int x, int y);

    // A skill has moved him, and he has not come down yet.
    bool isMovedBySkill = false;

private:
    bool continuesArrival();

    Player& hero;
    bool isLeaving = false, isArriving = false;
    // Where he stood last before a skill moved him; on the way in, where the server sees him.
    int xGround = 0, yGround = 0;
};
