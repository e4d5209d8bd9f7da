#pragma once

class Ground;
class Player;

// Who leads the player's hero, where that may end, and what the server hears of it. Only the player takes him to an
// exit. Wherever anything else leaves him, he could have walked there, and stays on this map.
class Lead {
public:
    explicit Lead(Player& hero) : hero(hero) {}

    // Only whoever is sent to an exit may leave. Others just pass it.
    void byPlayer(bool mayLeave) {
        isLeaving = mayLeave;
        isArriving = false;
    }
    // By a routine, or by a cast that needs another place.
    void byGame() { isLeaving = false; }
    // On another map: from its edge to where the server sees him.
    void byServer();
    // Through walls and to exits, until he comes down.
    void bySkill() { isThrown = true; }
    void comeDown();
    // Whatever moves him while these run is a skill.
    void watch(void (*effects)());
    // He may be here, however he came, and can walk back when a skill moves him away.
    void standHere();
    // Where he can walk to.
    Ground ground() const;

    // The server learns where he is when he has gone far enough, when he has stopped, and some time after a cast.
    void report();
    // Every place that the server hears of. At an exit it hears of those only to which the player has walked.
    void tell(int x, int y);

    // A skill has moved him, and he has not come down yet.
    bool isThrown = false;

private:
    bool comesIn();

    Player& hero;
    bool isLeaving = false, isArriving = false;
    // Where he stood last before a skill moved him; on the way in, where the server sees him.
    int xGround = 0, yGround = 0;
};
