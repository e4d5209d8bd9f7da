#pragma once
#include "world/MainObject.h"

// A person or a thing of the map that one can talk to.
class NPC : public MainObject {
public:
    // Values of typeNPC. The NPC is drawn as one picture, as a human figure, or not at all.
    static constexpr int8_t NPC_THING = 0, NPC_PERSON = 1, NPC_PERSON_THING = 2;
    // Values of isPerson for two signs: that of the clan that holds an island, and that of an area.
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
    // What the NPC is: 1 a person, 0 and 2 a thing whose panel shows the map's name, or one of the two signs above.
    int8_t isPerson = 0;
    // Shifts the animation, so that equal pictures don't move in step.
    int8_t fMyRandom = 0;
    int numnextframe = 0;
    // Where the face is in the NPC's picture.
    int hardcodehead = 0, hardcodexlechhead = 0;
    int indexEventMoon = 0;

    // Where the mark of an event is drawn: picture of the NPC, x, y, the mark's group of frames, and how far it bobs.
    static const int16_t hardCodeEventMoon[31][5];

private:
    // Returns the NPC's picture, or an empty handle while the picture is being loaded. When the picture comes, the NPC
    // takes its size from it.
    Ref<mImage> picture();
    void paintPicture(mGraphics& g);
    void paintZone(mGraphics& g);
    void paintBanner(mGraphics& g, int aside);
};
