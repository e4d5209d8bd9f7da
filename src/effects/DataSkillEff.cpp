#include "effects/DataSkillEff.h"

#include <algorithm>

#include "effects/EffectData.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "platform/MyHashTable.h"
#include "platform/PartFrame.h"
#include "platform/SmallImage.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int wideRectangle = 255;  // stands before the id of a rectangle whose numbers have 16 bits
constexpr int rotatedPart = -128;   // marks a part that is drawn at an angle
constexpr int lostAfter = 7000;     // the milliseconds after which an answer of the server counts as lost

void markAsPlayed(EffectData& package) { package.count = GameCanvas::timeNow / 1000; }

// Returns the package of an effect that is being played, and asks the server for it while it is incomplete.
Ref<EffectData> getPackage(int16_t id) {
    auto package = DataSkillEff::ALL_EFF_DATA->get(id);
    const bool isNew = !package;
    if (isNew) {
        package = make<EffectData>();
        DataSkillEff::ALL_EFF_DATA->put(id, package);
    }
    markAsPlayed(*package);
    // load() reads the package's data into `model`. If that fails, model->isLoadData is false.
    const bool isWhole = package->img && (!package->model || package->model->isLoadData);
    if (isNew || (!isWhole && GameCanvas::timeNow - package->timeAsked >= lostAfter)) {
        package->timeAsked = GameCanvas::timeNow;
        GlobalService::gI()->getDataSkillEFf(GlobalService::SKILL_EFF_GET, id);
    }
    return package;
}

// If all packages take too much memory, empties those that have not been played for longest. When such a package is
// played again, the server is asked for it.
void makeRoomFor(const EffectData& fresh) {
    constexpr size_t mostBytes = 48 << 20;
    std::vector<EffectData*> others;
    for (const auto& [id, package] : *DataSkillEff::ALL_EFF_DATA)
        if (package.pointer() != &fresh && package->bytesInMemory() > 0) others.push_back(package.pointer());
    std::ranges::sort(others, std::greater(), &EffectData::count);
    size_t sum = fresh.bytesInMemory();
    for (EffectData* package : others) {
        sum += package->bytesInMemory();
        if (sum <= mostBytes) continue;
        package->data = Bytes();
        package->img = nullptr;
        package->model = nullptr;
    }
}

Ref<SmallImage> readRectangle(myReader& in) {
    const auto mark = in.readUnsignedByte();
    const bool isWide = mark == wideRectangle;
    const auto number = [&] { return isWide ? int(in.readShort()) : int(in.readUnsignedByte()); };
    const int id = isWide ? in.readUnsignedByte() : mark;
    const int x = number();
    const int y = number();
    const int w = number();
    const int h = number();
    return make<SmallImage>(id, x, y, w, h);
}

Ref<PartFrame> readPart(myReader& in) {
    const auto dx = in.readShort();
    const auto dy = in.readShort();
    const auto rectangle = in.readByte();
    const auto part = make<PartFrame>(dx, dy, rectangle);
    part->flip = in.readByte();
    if (part->flip == rotatedPart) {
        part->flip = in.readByte();  // the byte before this one was only the mark
        part->rotate = in.readShort();
    }
    part->onTop = in.readByte();
    return part;
}

// Returns the start and length of a range of columns or rows, cut to those that the picture has.
std::pair<int, int> fitRange(int from, int length, int size) {
    if (from > size) from = 0;
    return {from, std::min(length, size - from)};
}

void paintPart(DataSkillEff& effect, mGraphics& g, const PartFrame& part, int x, int y) {
    const auto& rectangle = effect.smallImage[part.idSmallImg];
    const auto img = effect.getImage();
    if (!img || !img->image) return;
    const auto [sx, sw] = fitRange(rectangle->x, rectangle->w, mImage::getImageWidth(img->image));
    const auto [sy, sh] = fitRange(rectangle->y, rectangle->h, mImage::getImageHeight(img->image));
    const auto left = float(x + part.dx), top = float(y + part.dy);
    const bool isMirrored = part.flip == 1;
    if (part.rotate < 1)
        g.drawRegion(img, sx, sy, sw, sh, isMirrored ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE, left, top, 0);
    else
        g.drawRegionRot(img, sx, sy, sw, sh, left, top, isMirrored, part.rotate, 0, 1, 1);
}

// Draws the parts in front of the figure, or those behind it.
void paintLayer(DataSkillEff& effect, mGraphics& g, bool isFront, int x, int y) {
    if (!effect.isLoadData) return effect.load();
    if (effect.Frame < 0 || effect.Frame >= effect.listFrame->size()) return;
    const auto& frame = effect.listFrame->elementAt(effect.Frame);
    const auto& parts = isFront ? frame->listPartTop : frame->listPartBottom;
    try {
        for (int i = 0; i < parts->size(); i++) paintPart(effect, g, *parts->elementAt(i), x, y);
    } catch (const std::exception&) {
        // One line for both layers is enough.
        if (isFront) engine::logUnlessRepeated(" loi tai e  " + std::to_string(effect.idEff));
    }
}

// On figures 62 pixels high, effects over the head are drawn 8 pixels higher.
int lift(const DataSkillEff& effect, int hOne) {
    const bool isOverHead = effect.min >= 50;
    return isOverHead && hOne == 62 ? -8 : 0;
}

void endRound(DataSkillEff& effect) {
    const auto now = mSystem::currentTimeMillis();
    if (effect.typeupdate == DataSkillEff::REMOVE_BY_FRAME) effect.wantDestroy = true;
    if (effect.typeupdate == DataSkillEff::NO_REMOVE && effect.waitLoop > 0) {
        // Until the next round begins, no frame shows.
        effect.f = effect.sequence.size();
        if (now - effect.lasttime <= effect.waitLoop * 1000) return;
        effect.lasttime = now;
    }
    effect.f = 0;
}

}  // namespace

void DataSkillEff::create(int16_t idEff, int time) {
    this->idEff = idEff;
    typeupdate = time == -1 ? NO_REMOVE : time == 0 ? REMOVE_BY_FRAME : REMOVE_BY_TIME;
    // An effect that plays once ends by time only if its frames never come.
    if (typeupdate != NO_REMOVE) timelive = mSystem::currentTimeMillis() + (time == 0 ? lostAfter / 2 : time);
    load();
}

void DataSkillEff::create(int16_t idEff, int time, int8_t typemove, int8_t loop) {
    typeMove = typemove;
    waitLoop = loop;
    create(idEff, time);
}

void DataSkillEff::create(int16_t ideff, int x, int y) {
    this->x = x;
    this->y = y;
    create(ideff, 0);
}

void DataSkillEff::load() {
    const auto package = getPackage(idEff);
    if (package->data.empty()) return;
    if (!package->model) {
        package->model = make<DataSkillEff>();
        package->model->loadData(package->data);
    }
    const DataSkillEff& model = *package->model;
    isLoadData = model.isLoadData;
    if (!isLoadData) return;
    listFrame = model.listFrame;
    smallImage = model.smallImage;
    sequence = model.sequence;
    min = model.min;
}

Ref<EffectData> DataSkillEff::readData(const Bytes& dataeff, bool isSave) {
    Ref<EffectData> package;
    guarded("effect package", [&] {
        myReader in(dataeff);
        const auto id = in.readShort();
        const auto length = in.readShort();
        const auto data = in.readBytes(length);
        const auto picture = in.readBytes(in.available());
        package = ALL_EFF_DATA->get(id);
        if (!package) return;
        package->setData(data, picture);
        markAsPlayed(*package);
        makeRoomFor(*package);
    });
    return package;
}

void DataSkillEff::loadData(const Bytes& data) {
    isLoadData = guarded("frames of an effect", [&] {
        myReader in(data);
        listFrame = make<mVector<FrameEff>>();
        min = 10000;
        smallImage = Array<Ref<SmallImage>>(in.readByte());
        for (auto& rectangle : smallImage) rectangle = readRectangle(in);
        for (int frames = in.readShort(); frames > 0; frames--) {
            const auto front = make<mVector<PartFrame>>(), back = make<mVector<PartFrame>>();
            for (int parts = in.readByte(); parts > 0; parts--) {
                const auto part = readPart(in);
                const bool isInFront = part->onTop == 0;
                (isInFront ? front : back)->addElement(part);
                min = std::min(min, CRes::abs(part->dy));
            }
            // `sequence` holds frame numbers as signed bytes, so it can name only the first 128 frames.
            if (listFrame->size() <= INT8_MAX) listFrame->addElement(make<FrameEff>(front, back));
        }
        Array<int8_t> frameNumbers(in.readUnsignedByte());
        for (auto& number : frameNumbers) number = int8_t(in.readShort());
        // Skips a byte and three lists of bytes, which the game does not use.
        in.readByte();
        for (int i = 0; i < 3; i++) in.readBytes(in.readByte());
        sequence = std::move(frameNumbers);
    });
}

void DataSkillEff::update() {
    // The time also ends an effect without frames: a stun must not last longer because its picture never came.
    const bool hasNoFrames = !isLoadData || (listFrame->size() == 0 && sequence.empty());
    const bool endsByTime = typeupdate == REMOVE_BY_TIME || (typeupdate == REMOVE_BY_FRAME && hasNoFrames);
    if (endsByTime && mSystem::currentTimeMillis() > timelive) wantDestroy = true;
    if (!isLoadData) return load();
    if (hasNoFrames) return;
    if (++f > sequence.size()) endRound(*this);
    if (f < sequence.size())
        Frame = sequence[f];
    else if (typeupdate == NO_REMOVE)
        Frame = -1;
}

void DataSkillEff::paintBottomEff(mGraphics& g, int x, int y, int hOne) {
    paintLayer(*this, g, false, x, y + lift(*this, hOne));
}

void DataSkillEff::paintTopEff(mGraphics& g, int x, int y, int hOne) {
    paintLayer(*this, g, true, x, y + lift(*this, hOne));
}

void DataSkillEff::paintBottomEff(mGraphics& g) { paintLayer(*this, g, false, x, y); }

void DataSkillEff::paintTopEff(mGraphics& g) { paintLayer(*this, g, true, x, y); }

// Asks for the package again if it has been emptied while the effect was out of sight.
Ref<mImage> DataSkillEff::getImage() { return getPackage(idEff)->img; }
