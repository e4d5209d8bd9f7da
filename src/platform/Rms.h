#pragma once
#include <optional>
#include <string>

#include "platform/myReader.h"

// The record store: each record is one file of the game's data folder, written whole and read whole. A record belongs
// to one zoom level. The player's settings, and those of the operations with a 2, hold at all of them, and no power cut
// takes them any more. Other threads' records go through the main thread.
struct Rms {
    // Replaces the record. Throws when it cannot be written; the old one stays then.
    static void saveRMS(const std::string& name, const Bytes& data);
    static void saveRMS2(const std::string& name, const Bytes& data);
    // What the player has set. A failure is only logged.
    static void saveSetting(const std::string& name, const Bytes& data);
    // Older versions kept settings at each zoom level by itself. There they are found, too.
    static std::optional<Bytes> loadSetting(const std::string& name);
    // For what a server names and can send again. False when it was not stored, as when the records take more of the
    // disk than any game needs.
    static bool saveDownload(const std::string& name, const Bytes& data);
    static constexpr int64_t mostOnDisk = 512 << 20;
    // Nothing when the record is missing or unreadable.
    static std::optional<Bytes> loadRMS(const std::string& name);
    static std::optional<Bytes> loadRMS2(const std::string& name);
    // A record of one byte, for all zoom levels; -1 when it is missing.
    static void saveRMSInt2(const std::string& name, int x);
    static int loadRMSInt2(const std::string& name);
    // The same for one zoom level.
    static void saveRMSInt(const std::string& name, int x);
    static int loadRMSInt(const std::string& name);
    // A record of one text; empty when it is missing or damaged. A failure is only logged.
    static void saveRMSString(const std::string& name, const std::string& text);
    static std::string loadRMSString(const std::string& name);
    static void saveIP(const std::string& address) { saveRMSString("NRIPlink", address); }
    static std::string loadIP() { return loadRMSString("NRIPlink"); }

    // Two capital hexadecimal digits a byte, and back; anything but such digits throws.
    static std::string ByteArrayToString(const Bytes& data);
    static Bytes StringToByteArray(const std::string& hex);

    static void deleteRecord(const std::string& name);
    static void deleteAtEveryZoom(const std::string& name);
    // What a record's file may begin with, this zoom level first.
    static std::vector<std::string> prefixes();
    // By the name of its file, as the operations with a 2 name it.
    static void DeleteStorage(const std::string& file);
    // Deletes what a new version of the server's pictures makes old.
    static void clearRMS();
    // Deletes every record.
    static void clearAll();
};
