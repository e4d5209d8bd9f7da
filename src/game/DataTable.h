#pragma once
#include <cstdint>

#include "platform/DataInputStream.h"
#include "platform/handles.h"

// One of the server's data tables, which have versions. The device keeps a copy, and requests the table only when that
// copy is missing, damaged or of another version. The version is stored under "Ver" and the table's name. The table of
// clan potions is requested at each start.
struct DataTable {
    // The number by which the table is requested.
    int8_t kind;
    const char* name;
    // The version of the device's copy; -1 when there is none.
    int16_t& version;

    static const DataTable monsters, potions, clanPotions, attributes, mapNames, questItems, mapItems, upgrades,
        smallPictures;

    // Marks all tables with texts as missing: their copies are in one language, and their versions do not say in which.
    static void forgetWords();

    // Requests the table. Until it comes it counts as missing, even if there is an old copy.
    void ask() const;
    // Whether the game has all tables that it needs.
    static bool isComplete();
    // Loads the device's copy if it has the version `current`, and requests the table if not.
    template <class Load>
    void check(int16_t current, Load load) const {
        if (current == version)
            load(stored());
        else
            ask();
    }
    // Stores and loads a table that has come. Until it has been read to its end it counts as missing.
    template <class Load>
    void take(Bytes data, Load load) const {
        forget();
        keep(data);
        load(make<DataInputStream>(std::move(data)));
    }
    // Reads the entries with `read`, and the version after them, which is stored if the table has come from the server
    // (isSave). Requests the table when there is no data, or when the device's copy turns out to be damaged.
    template <class Read>
    void read(const Ref<DataInputStream>& in, bool isSave, Read read) const {
        if (!in) return ask();
        const bool isWhole = guarded(name, [&] {
            read(*in);
            const auto newest = in->readShort();
            if (isSave) keepVersion(newest);
        });
        in->close();
        if (!isWhole && !isSave) ask();
    }

private:
    Ref<DataInputStream> stored() const;
    void forget() const;
    void keep(const Bytes& data) const;
    void keepVersion(int16_t newest) const;
};
