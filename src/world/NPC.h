#pragma once
#include "world/MainObject.h"

// A person or a thing of the map that one can talk to.
class NPC : public MainObject {
public:
    // Two fields of an NPC have these values: `isPerson` says what it is, and `typeNPC` how it is drawn.
    // NPC_PERSON_THING is a thing with the menu of a person.
    static constexpr int8_t NPC_THING = 0, NPC_PERSON = 1, NPC_PERSON_THING = 2;
    // Two signboards: one shows the flag of the clan that holds the island, the other the number of the area.
    static constexpr int8_t NPC_CLAN_DAO = 98, NPC_AREA = 99;

    // `namegt` is the menu entry with which the player talks to the NPC. Nobody can walk on the rectangle of wBlock x
    // hBlock pixels around (x, y).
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

    // How the NPC is drawn. NPC_THING: as a picture, NPC_PERSON: as a human figure, otherwise only its name is shown.
    int8_t typeNPC = 0;
    // What the NPC is: one of the five constants above. A person can also be drawn as a picture.
    int8_t isPerson = 0;
    // Shifts the animation, so that equal pictures don't move in step.
    int8_t fMyRandom = 0;
    int numnextframe = 0;  // for how many ticks each frame is shown
    // Where the face is in the NPC's picture: below the upper edge, and to the right of the middle.
    int hardcodehead = 0, hardcodexlechhead = 0;
    int indexEventMoon = 0;  // the row of hardCodeEventMoon for the NPC's picture

    // During an event an NPC can bear a mark. Columns: the number of the NPC's picture, the mark's x and y from the
    // NPC's feet, the column of the sheet fraEventMoon with the mark, and by how many pixels the mark bobs.
    static const int16_t hardCodeEventMoon[31][5];

private:
    // Returns the NPC's picture, or an empty handle while the picture is being loaded. Once it is there, this also sets
    // the NPC's size.
    Ref<mImage> picture();
    void paintPicture(mGraphics& g);
    void paintAreaNumber(mGraphics& g);
    void paintBanner(mGraphics& g, int aside);  // `aside`: by how many pixels the flag is moved
};
