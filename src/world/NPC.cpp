#include "world/NPC.h"

void NPC::create(const std::string& name, const std::string& namegt, int16_t IDItem, int x, int y, int wBlock,
                 int hBlock, int8_t typeNPC) {
    MainObject::create();
    PENDING("a person stands on the map");
}

const int16_t NPC::hardCodeEventMoon[31][5] = {
    {1, 8, -19, 0, 1},    {2, 2, -24, 1, 1},   {3, 8, -21, 1, 1},   {36, 10, -22, 3, 1}, {35, -10, -23, 4, 1},
    {34, 5, -20, 0, 1},   {33, -1, -22, 1, 1}, {32, -7, -25, 1, 1}, {29, 6, -19, 3, 1},  {28, 8, -24, 4, 1},
    {27, -8, -17, 2, 0},  {22, 4, -25, 0, 1},  {21, 10, -20, 1, 1}, {20, 8, -22, 1, 1},  {19, -8, -12, 2, 0},
    {18, 8, -20, 0, 1},   {17, 0, -10, 2, 0},  {16, 8, -24, 3, 1},  {15, -8, -17, 2, 0}, {14, 10, -21, 4, 1},
    {13, -12, -17, 2, 0}, {12, 10, -25, 1, 1}, {11, -2, -23, 1, 1}, {10, -8, -17, 2, 0}, {9, -2, -19, 1, 1},
    {37, 7, -27, 3, 1},   {38, 4, -25, 4, 1},  {39, 6, -27, 1, 1},  {60, 16, -10, 2, 0}, {59, 6, -22, 0, 1},
    {58, 6, -22, 3, 1}};

void NPC::setDataFrame(int16_t IDImage, int nFrame) { PENDING("the picture of a person"); }

void NPC::paint(mGraphics& g) { PENDING("people, drawn"); }

void NPC::update() { PENDING("people live on for a tick"); }

void NPC::updateDySea() { PENDING("people bob on the water"); }

void NPC::paintName(mGraphics& g, int color, int isFocus) { PENDING("the name of a person"); }

void NPC::paintHead(mGraphics& g, int x, int y, int trans) { PENDING("the face of a person"); }

void NPC::Giaotiep() { PENDING("talking to a person"); }

Ref<iCommand> NPC::getCenterCmd() {
    PENDING("the command to talk");
    return {};
}

void NPC::setTouchPoint() { PENDING("touching a person"); }

void NPC::setFireObject(int value) { PENDING("acting on a person"); }

void NPC::setPosEvent() { PENDING("the event figure beside a person"); }

void NPC::paintNpcEvent(mGraphics& g) { PENDING("the event figure, drawn"); }
