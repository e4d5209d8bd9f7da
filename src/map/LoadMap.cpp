#include "map/LoadMap.h"

#include "game/DataTable.h"
#include "map/DataMap.h"

void LoadMap::makeStatics() {
    vecPointChange = make<mVector<Point>>();
    hashMapItem = make<MyHashTable<MainItemMap>>();
    mItemMap = Array<Ref<mVector<MainItemMap>>>(6);
    for (auto& layer : mItemMap) layer = make<mVector<MainItemMap>>();
    mItemMapNonData = make<mVector<ItemMap>>();
    mNameMap = {"aa", "bb", "cc", "dd", "ee", "ff"};
    DataMap::hashDataMap = make<MyHashTable<DataMap>>();
}

void LoadMap::stop() {
    vecPointChange = nullptr;
    hashMapItem = nullptr;
    mItemMap = {};
    mItemMapNonData = nullptr;
    imgTile = nullptr;
    imgTileWater = nullptr;
    DataMap::hashDataMap = nullptr;
}

void LoadMap::create() { PENDING("LoadMap.create"); }

void LoadMap::loadmap(const Bytes& msbyte) { PENDING("LoadMap.loadmap"); }

void LoadMap::paint(mGraphics& g) { PENDING("LoadMap.paint"); }

int LoadMap::getTile(int xset, int yset) const {
    PENDING("LoadMap.getTile");
    return {};
}

void LoadMap::load_Table_Map(const Ref<DataInputStream>& iss, bool isSave) { PENDING("LoadMap.load_Table_Map"); }

void LoadMap::load_Table_Map(const Ref<DataInputStream>& iss) { PENDING("LoadMap.load_Table_Map"); }

Ref<MainItemMap> LoadMap::get_Item(int16_t id) {
    PENDING("LoadMap.get_Item");
    return {};
}

void LoadMap::load_ItemMap(const Bytes& msbyte) { PENDING("LoadMap.load_ItemMap"); }

void LoadMap::Block_TileMap_Item(int indexW, int indexH, const std::vector<std::array<int, 2>>& mb) {
    PENDING("LoadMap.Block_TileMap_Item");
}

void LoadMap::checkSetItemMap() { PENDING("LoadMap.checkSetItemMap"); }

void LoadMap::LoadNameMap(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::mapNames.read(iss, isSave, [](DataInputStream& in) {
        mNameMap = Array<std::string>(in.r.checkedCount(in.readShort(), 2));
        for (auto& name : mNameMap) name = in.readUTF();
    });
}

std::string LoadMap::getNameMap(int index) {
    PENDING("LoadMap.getNameMap");
    return {};
}

bool LoadMap::mapLang() const {
    PENDING("LoadMap.mapLang");
    return {};
}

std::vector<int16_t> LoadMap::updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize,
                                             const Ref<MainObject>& objMain, int numindex) {
    PENDING("LoadMap.updateFindRoad");
    return {};
}

bool LoadMap::setContinue(int i, int j, const Array<Array<int8_t>>& mapFind) {
    PENDING("LoadMap.setContinue");
    return {};
}

void LoadMap::setBlockPlayer(int x, int y, int w, int h) { PENDING("LoadMap.setBlockPlayer"); }

void LoadMap::setBlockNPC(int x, int y, int w, int h) { PENDING("LoadMap.setBlockNPC"); }
