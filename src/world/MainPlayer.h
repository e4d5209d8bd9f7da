#pragma once
#include "world/MainObject.h"

class MainInfoItem;

// What the player's own hero and the heroes of other players have in common, such as boarding ships and training.
class MainPlayer : public MainObject {
public:
    void create();

    void resetAction() override;
    void addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    Ref<iCommand> getCenterCmd() override;
    void updateActionUpBoat() override;
    void setActionSea(int8_t type, int xSea, int ySea) override;
    void updateActionDown_2() override;
    void updateActionUp_2() override;
    void updateActionDown() override;
    void updateActionUp() override;
    void setNextSea() override;

    virtual void updateMapTrain();
    virtual void setPosDownBoat();
    virtual void setPosUpBoat();
    virtual void setXtoYto(int xto, int yto);

    void setMove(bool isAutomove);
    using MainObject::setMove;
    void setAutoMoveNear();
    void setMoveSea(const Ref<MainObject>& objMain);
    void checkRemoveBoat();

    // For how many ticks the hero has stood still. After some time the server is told where he stands. Then timeStand
    // is -1 until he walks again.
    int timeStand = 0;
    int timeFireMapTrain = 0, indexSkillFireMapTrain = 0;
    // The index of the next step in posTransRoad.
    int countAutoMove = 0;
    int xStopMove = 0, yStopMove = 0;  // a point where the hero's way is to end; always 0, which means none
    Ref<mVector<MainInfoItem>> vecAllInfo, vecAllInfoParty;
    int maxTimeUpsea = 0;  // ticks since the hero began to board or to land

    // On the training map, the heroes of other players walk between places near the three tiles (column, row) of the
    // first set. The other sets are not used.
    static constexpr int16_t mPosTrainOther[6][3][2] = {{{4, 11}, {16, 10}, {24, 10}}, {{9, 9}, {16, 7}, {23, 8}},
                                                        {{11, 9}, {20, 8}, {16, 7}},   {{7, 9}, {15, 13}, {24, 10}},
                                                        {{11, 11}, {16, 9}, {21, 12}}, {{10, 11}, {17, 10}, {23, 12}}};
};
