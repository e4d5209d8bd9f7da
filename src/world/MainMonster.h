#pragma once
#include <utility>

#include "world/MainObject.h"

class Point;

// Base of all monsters, and of pets.
class MainMonster : public MainObject {
public:
    // How a beast moves, which also decides what the frames of its picture are.
    static constexpr int8_t MONSTER_MOVE_12 = 0, MONSTER_MOVE_234 = 1, MONSTER_MOVE_2345 = 2, MONSTER_MOVE_012 = 3,
                            MONSTER_MOVE_1234 = 4, MONSTER_MOVE_23 = 5, MONSTER_MOVE_123 = 6, MONSTER_MOVE_BUNHIN = 8,
                            MONSTER_MOVE_0MOVE = 9, MONSTER_MOVE_01 = 10, MONSTER_MOVE_2343 = 11, MONSTER_MOVE_FLY = 12,
                            MONSTER_MOVE_CUB = 13, MONSTER_MOVE_BINGO = 14, MONSTER_MOVE_KUNGFU = 15,
                            MONSTER_MOVE_BANANA = 16, MONSTER_MOVE_ICE_SNOW = 17, MONSTER_MOVE_CRITTER = 18,
                            MONSTER_MOVE_TRU = 19, MONSTER_MOVE_BANH_KEM = 20, MONSTER_PET_DOG = 21;
    static constexpr int8_t MONSTER_SPEC_NORMAL = 0, MONSTER_SPEC_MINI_BOSS = 1, MONSTER_SPEC_BOSS = 2;

    void create();
    // Called for pets. Pet::create stores the arguments.
    void create(int16_t ID, int16_t idMain, int16_t idImage, int8_t type) { create(); }
    // Makes a monster of which only the place is known.
    void create(int16_t ID, int x, int y);
    // Returns an empty handle while the monster's kind is unknown; the server is then asked for it.
    static Ref<MainMonster> createMonster(int16_t ID, int x, int y, int IdCatMonster);
    // Returns a placeholder while the kind is unknown; never an empty handle.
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

    void getInfo();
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
    int timeAutoAction = 0;
    int frameDie = 0;
    int timeBienmat = 10;
    int timeRanChangeAction = 24;
    // How far the monster roams from its home, and how near it must be to strike, in pixels.
    int limitMove = 60, limitAttack = 30;
    // When the monster died, in milliseconds, and how many ticks it has been roaming or standing.
    int64_t timedie = 0, timeMove = 0;
    bool isRunAttack = false;
    bool isXuatHien = false;
    int timeMaxMoveAttack = 0;
    int64_t timeBeginMoveAttack = 0;
    Ref<mVector<Point>> vecEffMapSea;
    int timezombie = 0;

    inline static ofRun<Made<MyHashTable<CatalogyMonster>>> hashMonsterTemplate;

protected:
    // Sets what MonsterWalk and MonsterHuman have in common.
    void setHomeAndKind(int x, int y, int idCat);
    bool isAboutInScreen();
    void goHomeAtOnce();
    // Returns a free place near the monster's home, or else the home itself.
    std::pair<int, int> placeNearHome() const;

private:
    void setDeathPlaceHere();
    void stopRoaming();
    void startRoaming(int speed);
    // `nextDistance`: how far from its home the monster will be after its next step.
    void roamNear(int xHero, int nextDistance);
    void roamAlone(int nextDistance);
    void strikeFromHere();
    bool isSafeFromHero();
};
