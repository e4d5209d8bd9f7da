#pragma once
#include "world/MainObject.h"

// A person or a thing of the map that one can talk to.
class NPC : public MainObject {
public:
    // How it is drawn: one picture, a human figure, or not at all.
    static constexpr int8_t NPC_THING = 0, NPC_PERSON = 1, NPC_PERSON_THING = 2;
    // Kinds beside these in isPerson.
    static constexpr int8_t NPC_CLAN_DAO = 98, NPC_AREA = 99;

    void create(const std::string& name, const std::string& namegt, int16_t IDItem, int x, int y, int wBlock,
                int hBlock, int8_t typeNPC);
    void setDataFrame(int16_t IDImage, int nFrame);

    void paint(mGraphics& g) override;
    void update() override;
    void updateDySea() override;
    void paintName(mGraphics& g, int color, int isFocus) override;
    void paintHead(mGraphics& g, int x, int y, int trans) override;
    void Giaotiep() override;
    Ref<iCommand> getCenterCmd() override;
    void setTouchPoint() override;
    void setFireObject(int value) override;
    int isNPC_Area() override { return isPerson; }
    void setPosEvent() override;
    void paintNpcEvent(mGraphics& g);

    int8_t typeNPC = 0;
    int8_t isPerson = 0;
    // So that equal pictures don't move in step.
    int8_t fMyRandom = 0;
    int numnextframe = 0;
    // Where the face is in the picture.
    int hardcodehead = 0, hardcodexlechhead = 0;
    int indexEventMoon = 0;

    // Picture, x, y, group of frames, and how far the event figure bobs.
    static const int16_t hardCodeEventMoon[31][5];

private:
    // Empty until it has come; measured then.
    Ref<mImage> picture();
    void paintPicture(mGraphics& g);
    void paintZone(mGraphics& g);
    void paintBanner(mGraphics& g, int aside);
};
