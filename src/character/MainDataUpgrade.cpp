/*
 * Reads the upgrade table from a stream into ScreenUpgrade::mTemMaterialUpgrade, one row per
 * level, replacing the rows that were there. Fields are read in the order in which the stream
 * holds them, so no read may be moved or dropped, even where the value is not used.
 */
#include "character/MainDataUpgrade.h"

#include "character/ScreenUpgrade.h"
#include "game/DataTable.h"

namespace {

Ref<MainDataUpgrade> readRow(DataInputStream& in) {
    const auto row = make<MainDataUpgrade>();
    row->lv = in.readByte();
    row->per = in.readShort();
    row->preLv = in.readByte();
    row->peso = in.readInt();
    row->peso_white_green = in.readInt();
    row->ruby = in.readShort();
    row->perAtt = in.readShort();
    row->mMaterial = Array<std::array<int16_t, 3>>(in.r.checkedCount(in.readByte(), 4));  // each has 4 bytes
    // The stream gives the colour first, but the array keeps it last.
    for (auto& [material, count, color] : row->mMaterial) {
        color = in.readByte();
        material = in.readByte();
        count = in.readShort();
    }
    return row;
}

}  // namespace

void MainDataUpgrade::LoadDataUpgrade(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::upgrades.read(iss, isSave, [](DataInputStream& in) {
        // Each row has at least 17 bytes.
        ScreenUpgrade::mTemMaterialUpgrade = Array<Ref<MainDataUpgrade>>(in.r.checkedCount(in.readByte(), 17));
        for (auto& row : ScreenUpgrade::mTemMaterialUpgrade) row = readRow(in);
    });
}
