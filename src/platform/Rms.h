#pragma once
#include <optional>
#include <string>

#include "platform/myReader.h"

// The record store. Each record is one file in the game's data folder, written and read as a whole. Most records belong
// to one zoom level. When another thread loads or saves a record, the main thread does the work, and a failure is only
// logged.
struct Rms {
    // Replace a record. When it cannot be written, the old one stays, and on the main thread these functions throw.
    static void saveRMS(const std::string& name, const Bytes& data);   // for the current zoom level
    static void saveRMS2(const std::string& name, const Bytes& data);  // for all zoom levels; survives a power cut
    // Saves a setting of the player's, for all zoom levels. A failure is only logged.
    static void saveSetting(const std::string& name, const Bytes& data);
    // Loads a setting. Older versions of the game saved it once for each zoom level, and those records are found, too.
    static std::optional<Bytes> loadSetting(const std::string& name);
    // Saves something that the server can send again. Returns false when that fails, or when all records together would
    // take more than `mostOnDisk` bytes.
    static bool saveDownload(const std::string& name, const Bytes& data);
    static constexpr int64_t mostOnDisk = 512 << 20;
    // Return nothing when the record is missing or unreadable.
    static std::optional<Bytes> loadRMS(const std::string& name);
    static std::optional<Bytes> loadRMS2(const std::string& name);
    // Save and load a record of one byte for all zoom levels. A missing one is loaded as -1.
    static void saveRMSInt2(const std::string& name, int x);
    static int loadRMSInt2(const std::string& name);
    // The same for one zoom level.
    static void saveRMSInt(const std::string& name, int x);
    static int loadRMSInt(const std::string& name);
    // Save and load a record of one text. A missing or damaged one is loaded as "". Failures are only logged.
    static void saveRMSString(const std::string& name, const std::string& text);
    static std::string loadRMSString(const std::string& name);
    static void saveIP(const std::string& address) { saveRMSString("NRIPlink", address); }
    static std::string loadIP() { return loadRMSString("NRIPlink"); }

    // Turn bytes into text, with two hexadecimal digits for each, and back. StringToByteArray() throws for any other
    // text.
    static std::string ByteArrayToString(const Bytes& data);
    static Bytes StringToByteArray(const std::string& hex);

    static void deleteRecord(const std::string& name);
    static void deleteAtEveryZoom(const std::string& name);
    // The name of a record's file may begin with a prefix, such as "x2" for zoom level 2. Returns all prefixes, the
    // current zoom level's first.
    static std::vector<std::string> prefixes();
    // Deletes the file with exactly this name. No prefix is added.
    static void DeleteStorage(const std::string& file);
    // Deletes the numbered pictures that the server has sent for this zoom level, and old tables that nothing
    // saves any more. The present tables and the start-up pictures stay.
    static void clearRMS();
    // Deletes every record, and then the key of engine::Secret.
    static void clearAll();
};
