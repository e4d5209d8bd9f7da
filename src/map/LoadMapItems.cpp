// The scenery of a map: the templates of its things, which the server describes once, and the place of each thing.
#include "game/DataTable.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/ItemMap.h"

namespace {

constexpr int lampPicture = 312;
// The layers 0 to 5 are drawn. In layer 2 things lie flat on the ground, in layer 3 they stand among the figures.
constexpr int layers = 6;
constexpr int8_t unknownLayer = -1, flatLayer = 2, figuresLayer = 3, hiddenLayer = 6;
// When a template has not come after so many milliseconds, the next map that needs it requests it again.
constexpr int64_t lostAfter = 60'000;
constexpr int mostTemplates = 8000;
// While templates are on their way, LoadMap::demSendTem is their number plus 1000.
constexpr int noneToCome = 1000;

// Reads the part of a template that follows its number.
Ref<MainItemMap> readTemplate(DataInputStream& in, int16_t id) {
    const auto image = in.readShort();
    const auto layer = in.readByte();
    const auto dx = in.readShort();
    const auto dy = in.readShort();
    const auto count = in.readByte();
    std::vector<Array<int>> blockedTiles;  // counted from the thing's own tile
    for (int i = 0; i < count; i++) {
        const int column = in.readByte();
        const int row = in.readByte();
        blockedTiles.push_back({column, row});
    }
    return make<MainItemMap>(id, image, dx, dy, MainItemMap::Cells(std::move(blockedTiles)), layer);
}

// Whether a thing is left out to make drawing faster. This never concerns things that block the way, lie flat on the
// ground or still wait for their template.
bool isLeftOut(const MainItemMap& t) {
    const bool blocksWay = !t.Block.empty();
    return GameCanvas::isLowGraOrWP_PvP() && t.layer != unknownLayer && t.layer != flatLayer && !blocksWay;
}

void sortLayers() {
    for (const auto& layer : LoadMap::mItemMap) CRes::quickSort(layer);
}

// Reads a text from the map's bytes: its length in one byte, then its bytes.
std::string readText(DataInputStream& in) {
    const auto length = in.readByte();
    if (length < 1) return {};
    const auto bytes = in.readBytes(length);
    return myReader::validText({bytes.begin(), bytes.end()});
}

}  // namespace

void LoadMap::load_Table_Map(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::scenery.read(iss, isSave, [](DataInputStream& in) {
        const auto count = in.readShort();
        for (int16_t id = 0; id < count; id++) hashMapItem->put(id, readTemplate(in, id));
    });
}

void LoadMap::load_Table_Map(const Ref<DataInputStream>& iss) {
    guarded("map template", [&] {
        const auto id = iss->readShort();
        clearIfFullAndPut(mostTemplates, hashMapItem, id, readTemplate(*iss, id));
    });
}

Ref<MainItemMap> LoadMap::get_Item(int16_t id) {
    auto itemTemplate = hashMapItem->get(id);
    if (!itemTemplate) {
        itemTemplate = make<MainItemMap>(id);
        clearIfFullAndPut(mostTemplates, hashMapItem, id, itemTemplate);
        requestTemplate(itemTemplate);
    }
    return itemTemplate;
}

void LoadMap::requestTemplate(const Ref<MainItemMap>& itemTemplate) {
    itemTemplate->timeLoadInfo = GameCanvas::timeNow;
    GlobalService::gI()->GetTemplate(MainObject::CAT_DATA_ITEM_MAP, itemTemplate->IDItem);
    if (demSendTem == 0) demSendTem = noneToCome;
    demSendTem++;
}

void LoadMap::load_ItemMap(const Bytes& msbyte) {
    for (const auto& layer : mItemMap) layer->removeAllElements();
    // Things that still wait for their template belong to the last map.
    mItemMapNonData->removeAllElements();
    if (msbyte.empty()) return;

    const bool isRead = guarded("things of the map", [&] {
        const auto in = make<DataInputStream>(msbyte);
        const auto things = in->readShort();
        for (int i = 0; i < things; i++) {
            const auto id = in->readShort();
            const auto column = in->readShort();
            const auto row = in->readShort();
            const auto itemTemplate = get_Item(id);
            const bool isMissing = !itemTemplate->isLoadDataOk;
            if (isMissing && GameCanvas::timeNow - itemTemplate->timeLoadInfo > lostAfter)
                requestTemplate(itemTemplate);
            placeItem(itemTemplate, column * wTile, row * wTile, i);
        }
        if (GameCanvas::isLowGraOrWP_PvP()) return;
        // Things that move are effects.
        const auto effects = in->readShort();
        for (int i = 0; i < effects; i++) {
            const auto key = readText(*in);
            const auto value = readText(*in);
            guarded("moving scenery",
                    [&] { mItemMap[figuresLayer]->addElement(GameScreen::addEffectAuto(key, value)); });
        }
    });
    if (!isRead) mSystem::outloi("loi load map 3");
    sortLayers();
}

void LoadMap::placeItem(const Ref<MainItemMap>& itemTemplate, int x, int y, int index) {
    const bool isBroken = itemTemplate->isLoadDataOk && (itemTemplate->layer < 0 || itemTemplate->layer > hiddenLayer);
    if (isBroken || isLeftOut(*itemTemplate)) return;
    const auto item = make<ItemMap>(itemTemplate->IDItem, itemTemplate->IDImage, itemTemplate->dx, itemTemplate->dy,
                                    itemTemplate->Block, itemTemplate->layer);
    if (itemTemplate->IDImage == lampPicture) item->typeEff = index % 4 == 0 ? ItemMap::LIGHT_1 : ItemMap::LIGHT_0;
    Block_TileMap_Item(x / wTile, y / wTile, itemTemplate->Block);
    item->setInfoItem(x, y);
    if (!itemTemplate->isLoadDataOk) {
        mItemMapNonData->addElement(item);
    } else if (itemTemplate->layer < layers) {
        item->getImage();
        mItemMap[itemTemplate->layer]->addElement(item);
    }
}

void LoadMap::Block_TileMap_Item(int indexW, int indexH, const Array<Array<int>>& mb) {
    for (const auto& cell : mb) {
        const int column = indexW + cell[0], row = indexH + cell[1];
        if (column >= 0 && column < mapW && row >= 0 && row < mapH) mapType[column + row * mapW] = T_MAP_STAND;
    }
}

void LoadMap::checkSetItemMap() {
    for (int k = 0; k < mItemMapNonData->size();) {
        const auto waiting = mItemMapNonData->elementAt(k);
        const auto itemTemplate = get_Item(waiting->IDItem);
        if (!itemTemplate->isLoadDataOk) {
            k++;
            continue;
        }
        mItemMapNonData->removeElementAt(k);
        placeItem(itemTemplate, waiting->x, waiting->y, k);
    }
}

// Places the waiting things as soon as all templates have come. If some are still missing 20 ticks after the latest
// one, places only the things whose templates have come.
void LoadMap::placeLateScenery() {
    // The countdown begins at 30 whenever a template comes.
    constexpr int countAfter20Ticks = 10;
    auto& countdown = ReadMessenge::timeLoadItemMap;
    if (countdown < 1) return;
    if (demSendTem == noneToCome) {
        demSendTem = 0;
        checkSetItemMap();
    }
    if (--countdown != countAfter20Ticks) return;
    checkSetItemMap();
    sortLayers();
}

void LoadMap::LoadNameMap(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::mapNames.read(iss, isSave, [](DataInputStream& in) {
        // Each name takes at least the two bytes of its length.
        mNameMap = Array<std::string>(in.r.checkedCount(in.readShort(), 2));
        for (auto& name : mNameMap) name = in.readUTF();
    });
}

std::string LoadMap::getNameMap(int index) {
    return index < 0 || index >= mNameMap.size() ? std::string() : mNameMap[index];
}

bool LoadMap::mapLang() const {
    for (const int village : mMapLang)
        if (village == idMap) return true;
    return false;
}
