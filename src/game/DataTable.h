#pragma once
#include <cstdint>

#include "platform/DataInputStream.h"
#include "platform/handles.h"

// A table that the server sends with a version. The device keeps a copy, and requests the table only when the copy is
// missing, damaged or of another version.
struct DataTable {
    int8_t kind;       // the number by which the table is requested
    const char* name;  // the name under which the copy is stored
    int16_t& version;  // the version of the copy; -1 when there is none

    // The copy of `clanPotions` is renewed at each start. `scenery` and `bodyPartPictures` are never requested, but
    // taken when a server sends them.
    static const DataTable monsters, potions, clanPotions, attributes, mapNames, questItems, scenery, upgrades,
        bodyPartPictures;

    // Called when the language changes. Marks all tables with texts as missing, to get them in the new language.
    static void forgetAllWithTexts();

    // Requests the table. Until it comes it counts as missing, even if there is an old copy.
    void request() const;
    // Whether the game has all tables that it needs.
    static bool areAllPresent();
    // Loads the device's copy if it has the version `current`, and requests the table if not.
    template <class Load>
    void check(int16_t current, Load load) const {
        if (current == version)
            load(stored());
        else
            request();
    }
    // Stores and loads a table that has come. Until it has been read to its end it counts as missing.
    template <class Load>
    void storeAndLoad(Bytes data, Load load) const {
        forget();
        keep(data);
        load(make<DataInputStream>(std::move(data)));
    }
    // Calls `read` to read the entries, and then reads the version. With `isSave` the table has come from the server,
    // and its version is stored. Requests the table when there is no data, or when the device's copy is damaged.
    template <class Read>
    void read(const Ref<DataInputStream>& in, bool isSave, Read read) const {
        if (!in) return request();
        const bool isWhole = guarded(name, [&] {
            read(*in);
            const auto newest = in->readShort();
            if (isSave) keepVersion(newest);
        });
        in->close();
        if (!isWhole && !isSave) request();
    }

private:
    Ref<DataInputStream> stored() const;
    void forget() const;
    void keep(const Bytes& data) const;
    void keepVersion(int16_t newest) const;
};
