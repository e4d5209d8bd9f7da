/*
 * Plays animated scenery whose pictures and frames are shared between all scenery with the same
 * IDImage. An animation comes from memory, from a saved record or from the server, in that order.
 * Until the server answers, an empty entry stands in for it, and readData later fills that same
 * object, so scenery holding it starts to play. Meanwhile paint draws nothing, and update looks
 * the entry up again from time to time.
 */
#include "world/EffectAuto.h"

#include <array>
#include <charconv>

#include "game/GameMidlet.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"
#include "world/MainEffectAuto.h"

namespace {

constexpr int PLAY_AFTER_TICKS = 0, PLAY_LOOP = 1, PLAY_AFTER_SECONDS = 2, PLAY_RANDOM = 4;
// Ticks between two attempts to get an animation that has not come yet.
constexpr int ticksToWait = 51;
// Milliseconds after which an answer counts as lost.
constexpr int64_t lostAfter = 7000;
// When more animations than this are in memory, those that no scenery plays are dropped.
constexpr int mostKept = 32;

std::string recordName(int id) { return "SUB_dataeffauto" + std::to_string(id); }

bool keepsRecords() { return GameMidlet::DEVICE != GameMidlet::JAVA; }

// Reads eight whole numbers that are separated by semicolons.
std::array<int, 8> numbersOf(const std::string& value) {
    const auto fields = mFont::split(value, ";");
    std::array<int, 8> numbers{};
    for (size_t i = 0; i < numbers.size(); i++) {
        const auto& text = fields.at(i);
        // Fewer than eight fields make at() throw, and further fields are ignored. from_chars
        // stops at the first character that is no digit, so "12a" gives 12, while an empty field
        // is an error.
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), numbers[i]);
        if (error != std::errc()) throw Failure("no number: " + text);
    }
    return numbers;
}

void readAnimation(myReader in, MainEffectAuto& eff) {
    const int rectangles = in.readByte();
    for (int i = 0; i < rectangles; i++) {
        const auto part = make<MainPartImage>();
        part->ID = in.readByte();
        part->x = in.readByte();
        part->y = in.readByte();
        part->w = in.readByte();
        part->h = in.readByte();
        eff.hashImage->put(part->ID, part);
    }
    std::vector<Ref<MainFrameEff>> frames;
    const int frameCount = in.checkedCount(in.readShort());
    for (int i = 0; i < frameCount; i++) {
        std::vector<Ref<Part>> parts;
        const int partCount = in.readByte();
        for (int k = 0; k < partCount; k++) {
            const auto part = make<Part>();
            part->x = in.readShort();
            part->y = in.readShort();
            part->idPartImage = in.readByte();
            parts.push_back(part);
        }
        const auto frame = make<MainFrameEff>();
        frame->mpart = std::move(parts);
        frames.push_back(frame);
    }
    eff.mFrame = std::move(frames);
    // The order of play, as indices into mFrame. update takes one step per tick, so 0, 0, 1 shows
    // frame 0 for two ticks and then frame 1.
    eff.mRunFrame = Array<int16_t>(in.checkedCount(in.readShort(), 2));
    for (auto& step : eff.mRunFrame) step = in.readShort();
}

}  // namespace

void EffectAuto::create(const std::string& key, const std::string& value) {
    MainItemMap::create();
    const auto [item, package, column, row, xPlus, yPlus, mode, number] = numbersOf(value);
    TypeItem = EFF_MAP;
    IDItem = int16_t(item);
    IDImage = int16_t(package);
    x = column * LoadMap::wTile;
    // Sorting uses the tile row alone; yPlus moves just the picture.
    y = ySort = row * LoadMap::wTile;
    dx = xPlus;
    dy = yPlus;
    typeEffect = mode;
    valueEffect = number;
    wOne = hOne = 70;
    setDataEff();
}

void EffectAuto::setDataEff() {
    eff = loadTemEff(IDImage);
    isPaint = true;
    timeBegin = GameCanvas::timeNow;
}

Ref<MainEffectAuto> EffectAuto::loadTemEff(int16_t id) {
    auto& known = *MainEffectAuto::hashTemEffAuto;
    const auto& entry = known.get(id);
    // An entry without a picture is a request under way. After seven seconds it is replaced and
    // the server is asked again. Scenery that still holds the replaced entry gets the new one
    // through update.
    if (!entry || (!entry->img && GameCanvas::timeNow - entry->timeAsked >= lostAfter)) known.put(id, checkLoadRMS(id));
    return known.get(id);
}

Ref<MainEffectAuto> EffectAuto::checkLoadRMS(int16_t id) {
    if (const auto record = keepsRecords() ? CRes::loadRMS(recordName(id)) : std::nullopt) {
        // Passes false because the data has just come from the record and need not be saved again.
        if (const auto stored = readData(*record, false)) return stored;
        // A record that yields no animation is deleted, so that it is not tried again, and the
        // server is asked instead.
        Rms::deleteRecord(recordName(id));
    }
    GlobalService::gI()->getDataEffAuto(id);
    const auto awaited = make<MainEffectAuto>();
    awaited->timeAsked = GameCanvas::timeNow;
    return awaited;
}

Ref<MainEffectAuto> EffectAuto::readData(const Bytes& data, bool isSave) {
    // Still null at the end if the data gave no picture, which checkLoadRMS takes as a useless
    // record.
    Ref<MainEffectAuto> entry;
    guarded("moving scenery", [&] {
        myReader in(data);
        // The layout is the id, the length of the frame data, the frame data itself, and then the
        // picture in all remaining bytes.
        const auto id = in.readShort();
        const auto length = in.readShort();
        // Reading into a separate object leaves the shared entry untouched if the data turns out
        // to be broken.
        const auto read = make<MainEffectAuto>();
        readAnimation(myReader(in.readBytes(length)), *read);
        read->img = mImage::createImage(in.readBytes(in.available()), 0, 0);
        if (!read->img) return;
        auto& known = *MainEffectAuto::hashTemEffAuto;
        entry = known.get(id);
        // Scenery that waits for this animation already holds an empty one, so the data is copied into that.
        if (entry && !entry->img)
            *entry = *read;
        else
            known.put(id, entry = read);
        if (known.size() > mostKept)
            known.removeIf([](const Ref<MainEffectAuto>& eff) { return eff.owner().use_count() == 1; });
        if (isSave && keepsRecords()) saveDataEffAuto(data, id);
    });
    return entry;
}

void EffectAuto::saveDataEffAuto(const Bytes& data, int16_t id) { Rms::saveDownload(recordName(id), data); }

void EffectAuto::paint(mGraphics& g) {
    // f can lie past the end if the order of play is empty.
    if (!eff || !eff->img || !isPaint || f >= eff->mRunFrame.size()) return;
    const int shown = eff->mRunFrame[f];
    if (shown < 0 || shown >= eff->mFrame.size()) return;
    for (const auto& part : eff->mFrame[shown]->mpart)
        if (const auto& from = eff->hashImage->get(part->idPartImage))
            g.drawRegion(eff->img, from->x, from->y, from->w, from->h, 0, float(x + dx + part->x),
                         float(y + dy + part->y), 0);
}

void EffectAuto::update() {
    if (!eff || !eff->img) {
        if (++tickupdate < ticksToWait) return;
        tickupdate = 0;
        // Goes through loadTemEff rather than waiting on the held entry, since that one may have
        // been replaced after a lost answer.
        eff = loadTemEff(IDImage);
        return;
    }
    // From the last step on, f stays put, and the code below runs in each tick until the animation
    // starts again.
    if (f < eff->mRunFrame.size() - 1) {
        f++;
        return;
    }
    bool isAgain = false;
    switch (typeEffect) {
        case PLAY_AFTER_TICKS:
            // Hides the scenery during the pause. PLAY_RANDOM instead leaves the last frame on
            // show while it waits.
            isPaint = false;
            isAgain = ++nCountReplay >= valueEffect;
            break;
        case PLAY_LOOP:
            isAgain = true;
            break;
        case PLAY_AFTER_SECONDS:
            isPaint = false;
            // Whole seconds since the last start must exceed the value: with 2, 2999 ms is too
            // early and 3000 ms is enough. The test runs in every fifth tick, which can add a
            // short delay.
            isAgain = GameCanvas::gameTick % 5 == 0 && (GameCanvas::timeNow - timeBegin) / 1000 > valueEffect;
            break;
        case PLAY_RANDOM:
            isAgain = CRes::random(valueEffect) == 0;
            break;
        default:
            // With any other mode, the animation plays once and its last frame stays.
            break;
    }
    if (!isAgain) return;
    // Both the tick count and the start time begin anew, whichever of them the mode uses.
    nCountReplay = 0;
    timeBegin = GameCanvas::timeNow;
    isPaint = true;
    f = 0;
}
