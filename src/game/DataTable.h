#pragma once
#include <cstdint>

#include "platform/DataInputStream.h"
#include "platform/handles.h"

// One of the server's data tables with a version. The device keeps a copy, and asks for the table only when it has no
// whole copy of the server's version. "Ver" and the table's name make the name of its version's record.
struct DataTable {
    // By which the table is asked for.
    int8_t kind;
    const char* name;
    // What this device has; -1 for nothing.
    int16_t& version;

    static const DataTable monsters, potions, clanPotions, attributes, mapNames, questItems, mapItems, upgrades,
        smallPictures;

    // The copies of those that hold words are of one language, which their versions need not tell.
    static void forgetWords();

    // Until it comes the table counts as missing, whatever copy there is.
    void ask() const;
    // Whether the client has everything that it has asked for.
    static bool isComplete();
    // Uses the copy of the device when it is of the version `current`.
    template <class Load>
    void check(int16_t current, Load load) const {
        if (current == version)
            load(stored());
        else
            ask();
    }
    // A table arrived. Until it has been read to its end it counts as missing.
    template <class Load>
    void take(Bytes data, Load load) const {
        forget();
        keep(data);
        load(make<DataInputStream>(std::move(data)));
    }
    // Reads the entries with `read`, and the version behind them. Without data, or when the copy of the device turns
    // out to be damaged, the server is asked.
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
