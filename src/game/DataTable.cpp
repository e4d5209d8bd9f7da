/*
 * Defines the tables of game data and keeps their versions in step between memory and the device.
 * A table that arrives is first marked as missing by forget, then stored by keep, and gets its
 * version through keepVersion only after it has been read to its end. The template check compares
 * that version with the wanted one to choose between stored and request.
 */
#include "game/DataTable.h"

#include <algorithm>
#include <initializer_list>

#include "game/SaveRms.h"
#include "net/GlobalService.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"

using Service = GlobalService;

constexpr int16_t missing = -1;

// `version` is a reference to the variable in Service, so the methods of these const tables can
// change it, and Service sees the change at once.
const DataTable DataTable::monsters{Service::DATA_MONSTER, "dataMon", Service::VerMonster};
const DataTable DataTable::potions{Service::UPDATE_DATA_POTION, "dataPotion", Service::VerPotion};
const DataTable DataTable::clanPotions{Service::UP_DATE_DATA_POTION_CLAN, "dataPotionClan", Service::verPotionClan};
const DataTable DataTable::attributes{Service::DATA_NAME_ATTRIBUTES, "dataAttri", Service::VerNameAtribute};
const DataTable DataTable::mapNames{Service::DATA_NAME_MAP, "dataNameMap", Service::VerNameMap};
const DataTable DataTable::questItems{Service::DATA_NAME_POTION_QUEST, "dataNamePotionquest",
                                      Service::VerNamePotionQuest};
const DataTable DataTable::scenery{Service::DATA_ITEM_MAP, "dataItemMap", Service::VerItemMap};
const DataTable DataTable::upgrades{Service::DATA_UPGRADE, "dataUpgradeSave", Service::VerDataUpgrade};
const DataTable DataTable::bodyPartPictures{Service::DATA_PART_IMAGE_NEW, "dataCharPart", Service::VerCharPar};

void DataTable::forgetAllWithTexts() {
    // The other three tables, scenery, upgrades and bodyPartPictures, keep their versions.
    for (const auto* table : {&monsters, &potions, &clanPotions, &attributes, &mapNames, &questItems}) {
        table->version = missing;
        // The device keeps a copy of each table for each zoom level.
        Rms::deleteAtEveryZoom(std::string("MAIN_Ver") + table->name);
    }
}

void DataTable::request() const {
    // Changes the version in memory only; the stored one stays until forget or keepVersion writes
    // it.
    version = missing;
    Service::gI()->get_DATA(kind);
}

bool DataTable::areAllPresent() {
    const auto has = [](std::initializer_list<const DataTable*> tables) {
        return std::ranges::none_of(tables, [](const DataTable* table) { return table->version == missing; });
    };
    // With low graphics the game needs no tables of monsters and potions.
    return has({&clanPotions, &attributes, &mapNames, &questItems, &upgrades}) &&
           (GameCanvas::lowGraphic || has({&monsters, &potions}));
}

Ref<DataInputStream> DataTable::stored() const { return SaveRms::loadData(name); }

void DataTable::forget() const {
    version = missing;
    // Stored as well, so that the device does not hold a half-read copy under a valid version if
    // the game ends before keepVersion.
    SaveRms::saveVer(missing, std::string("Ver") + name);
}

void DataTable::keep(const Bytes& data) const { SaveRms::saveData(data, name); }

void DataTable::keepVersion(int16_t newest) const {
    version = newest;
    SaveRms::saveVer(newest, std::string("Ver") + name);
}
