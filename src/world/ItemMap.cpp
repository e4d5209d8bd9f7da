#include "world/ItemMap.h"

#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

namespace {

// While GameScreen::isOpenDao is false, a closed gate is drawn in place of these two pictures.
constexpr int16_t gatePictures[] = {259, 263};
constexpr int lightPicture = 391;

}  // namespace

void ItemMap::create(int16_t IDItem, int16_t IDImage, int dx, int dy, const Cells& Block, int8_t layer) {
    MainItemMap::create(IDItem, IDImage, dx, dy, Block, layer);
}

void ItemMap::setInfoItem(int x, int y) {
    this->x = x;
    this->y = y;
    ySort = y;
}

void ItemMap::paint(mGraphics& g) {
    if (typeEff >= LIGHT_0) paintFrist(g);
    const bool isClosedGate = !GameScreen::isOpenDao && (IDImage == gatePictures[0] || IDImage == gatePictures[1]);
    if (isClosedGate) loadgate();
    const auto picture = isClosedGate ? nullptr : getImage();
    g.drawImage(isClosedGate ? imgGate : picture ? picture->img : nullptr, x + dx, y + dy, 0);
}

// Draws the light of a lamp. A blinking light goes out for the last 59 of every 200 ticks, in which it flashes twice.
void ItemMap::paintFrist(mGraphics& g) {
    if (!imgEff) {
        imgEff = make<FrameImage>(lightPicture, 28, 13);
        return;
    }
    const int t = GameCanvas::gameTick % 200;
    const bool isOut = typeEff == LIGHT_1 && stepEff == 1 && t != 190 && t != 195;
    if (!isOut) imgEff->drawFrame(0, x + dx + 11, y + dy + 14, 0, anchorCentre, g);
    if (typeEff != LIGHT_1) return;
    if (stepEff == 0 && t == 140) stepEff = 1;
    if (stepEff == 1 && t == 199) stepEff = 0;
}

Ref<MainImage> ItemMap::getImage() {
    return ObjectData::getImageAll(IDImage, ObjectData::HashImageItemMap, ObjectData::ITEMMAP);
}

void ItemMap::loadgate() {
    if (!imgGate) imgGate = mImage::createImage("/bg/gate.png");
}
