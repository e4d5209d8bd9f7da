/*
 * Turns the server's descriptions of monster kinds into shared entries in
 * MainMonster::hashMonsterTemplate, keyed by id. A whole table and a single kind go through the
 * same readTemplate, so both use one record layout.
 */
#include "world/CatalogyMonster.h"

#include "game/DataTable.h"
#include "map/LoadMapScreen.h"
#include "platform/lists.h"
#include "world/MainMonster.h"
#include "world/Wearing.h"

void CatalogyMonster::create(int id, int lv, int maxHp, int8_t typeMove, const std::string& name, int8_t ishuman,
                             int16_t hOne, int8_t typeMonster) {
    idCat = id;
    this->lv = lv;
    this->maxHp = maxHp;
    this->typeMove = typeMove;
    this->name = name;
    isHumanPart = ishuman;
    this->hOne = hOne;
    this->typeMonster = typeMonster;
}

namespace {

void readTemplate(DataInputStream& in) {
    // The fields are read into variables first because each read advances the stream, and C++ does
    // not fix the order in which arguments are evaluated.
    const auto id = in.readShort();
    const auto name = in.r.text();
    const auto level = in.readShort();
    const auto height = in.readShort();
    const auto maxHp = in.readInt();
    const auto typeMove = in.readByte();
    const auto isHuman = in.readByte();
    const auto typeMonster = in.readByte();
    const auto monster = make<CatalogyMonster>(id, level, maxHp, typeMove, name, isHuman, height, typeMonster);
    // The kind decides how long the rest of the record is. Taking the wrong branch would shift
    // every later record in the table.
    if (isHuman == CatalogyMonster::MON_HUMAN) {
        monster->head = in.readShort();
        monster->hair = in.readShort();
        monster->mWearing = readWearing(in.r);
    } else {
        monster->idIcon = in.readShort();
    }
    monster->isTemplate = true;
    constexpr int mostKinds = 10'000;
    clearIfFullAndPut(mostKinds, MainMonster::hashMonsterTemplate, id, monster);
}

}  // namespace

void CatalogyMonster::LoadDataMon(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::monsters.read(iss, isSave, [](DataInputStream& in) {
        for (int n = in.readShort(); n > 0; n--) readTemplate(in);
        // Set after the last record, so an exception before that leaves it unchanged. A count of
        // zero still sets it.
        LoadMapScreen::isLoadDataMon = true;
    });
}

void CatalogyMonster::LoadDataMonTemplate(const Ref<DataInputStream>& iss) {
    guarded("a monster", [&] { readTemplate(*iss); });
}
