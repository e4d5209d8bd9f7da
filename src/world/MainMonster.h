#pragma once
#include <utility>

#include "world/MainObject.h"

class Point;

// Base of all monsters, and of pets.
class MainMonster : public MainObject {
public:
    // How a MonsterWalk looks and moves. Digits such as _234 are the frames that it shows while it walks.
    static constexpr int8_t MONSTER_MOVE_12 = 0, MONSTER_MOVE_234 = 1, MONSTER_MOVE_2345 = 2, MONSTER_MOVE_012 = 3,
                            MONSTER_MOVE_1234 = 4, MONSTER_MOVE_23 = 5, MONSTER_MOVE_123 = 6, MONSTER_MOVE_BUNHIN = 8,
                            MONSTER_MOVE_0MOVE = 9, MONSTER_MOVE_01 = 10, MONSTER_MOVE_2343 = 11, MONSTER_MOVE_FLY = 12,
                            MONSTER_MOVE_CUB = 13, MONSTER_MOVE_BINGO = 14, MONSTER_MOVE_KUNGFU = 15,
                            MONSTER_MOVE_BANANA = 16, MONSTER_MOVE_ICE_SNOW = 17, MONSTER_MOVE_CRITTER = 18,
                            MONSTER_MOVE_TRU = 19, MONSTER_MOVE_BANH_KEM = 20, MONSTER_PET_DOG = 21;
    static constexpr int8_t MONSTER_SPEC_NORMAL = 0, MONSTER_SPEC_MINI_BOSS = 1, MONSTER_SPEC_BOSS = 2;

    void create();
    // Pet::create calls this, and stores the arguments itself.
    void create(int16_t ID, int16_t idMain, int16_t idImage, int8_t type) { create(); }
    // Makes a monster whose kind the server has not told yet.
    void create(int16_t ID, int x, int y);
    // Makes a monster of a known kind. Returns an empty handle while the template of that kind has not come.
    static Ref<MainMonster> createMonster(int16_t ID, int x, int y, int IdCatMonster);
    // Returns the template of a kind. A missing one is requested, and a placeholder returned.
    static Ref<CatalogyMonster> getCatalogyMonster(int id);
    void releaseReferences() override;

    void update() override;
    void paintOnlyShadown(mGraphics& g) override;
    void beginDie(const Ref<MainObject>& objFire) override;
    void addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void Reveive() override;
    void setTouchPoint() override;
    void setFireObject(int value) override;
    void updateActionFire() override;
    int getTypeMoveMonster() override { return typeMoveMonster; }
    virtual void updateEffMapSea();
    virtual void ReveiceMonster();
    virtual void beginFire();

    void getInfo();  // requests what the server has not told of this monster yet
    void setNextSkill();
    void auto_Move();
    void setSpeed8Huong(int max);
    void Move_to_Focus();
    void updateDieMonsterNormal();
    void setRevice();
    void updateEffElite();
    void updateDirFocusPlayer();
    static void startMonDeadFly(const Ref<MainMonster>& m, int attacker, int typeDie);
    void DeadFly(int dx, int dy, int time, int vyStyle);
    void paintEffBoss(mGraphics& g, int ylech);

    int idCatMonster = 0;
    int timeAutoAction = 0;            // the monster stands still for at most so many ticks
    int frameDie = 0;                  // ticks since the monster died
    int timeBienmat = 10;              // ticks until a dead monster vanishes
    int timeRanChangeAction = 24;      // the monster's chance to start or stop walking in a tick is one in this number
    int limitMove = 60;                // how far the monster roams from its home, in pixels
    int limitAttack = 30;              // how near to its target the monster must be to strike, in pixels
    int64_t timedie = 0;               // when the monster died, in milliseconds
    int64_t timeMove = 0;              // for how many ticks the monster has been walking, or standing
    bool isRunAttack = false;          // the monster runs to its target instead of roaming
    bool isXuatHien = false;           // a MonsterHuman that has come back to life walks in from the screen's edge
    int timeMaxMoveAttack = 0;         // after so many milliseconds of running, it strikes from where it is
    int64_t timeBeginMoveAttack = 0;   // when it began to run
    Ref<mVector<Point>> vecEffMapSea;  // its wake at sea
    int timezombie = 0;                // for how many ticks it has had no hit points without being dead

    inline static ofRun<Made<MyHashTable<CatalogyMonster>>> hashMonsterTemplate;

protected:
    // Makes a row of frames. Each frame is given with the number of ticks for which it shows.
    static Array<int> ticks(std::initializer_list<std::pair<int, int>> runs);
    void setHomeAndKind(int x, int y, int idCat);
    bool isSelfOrHomeInScreen();
    void jumpHome();
    // Returns a free place near the monster's home. If it finds none, returns the home.
    std::pair<int, int> findPlaceNearHome() const;

private:
    void setDeathPlaceHere();
    void stopRoaming();
    void startRoaming(int speed);
    // `nextDistanceFromHome`: how far from its home the monster will be after its next step.
    void roamNearHero(int xHero, int nextDistanceFromHome);
    void roamAlone(int nextDistanceFromHome);
    void strikeFromHere();
    bool isSafeFromHero();  // whether the hero is not allowed to attack the monster
};
