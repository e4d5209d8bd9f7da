#pragma once
#include <optional>
#include <string>

#include "platform/DataInputStream.h"
#include "platform/handles.h"
#include "platform/myReader.h"

// What the game remembers. On the device: the login and the server's data tables with their versions. On the server, in
// numbered slots whose bytes only the client understands: hot keys, automatic play, equipment sets, display switches.
struct SaveRms : Object {
    static constexpr int RMS_SER_SKILL = 0;
    static constexpr int RMS_SER_AUTO_MP_HP = 1;
    static constexpr int RMS_SER_AUTO_GET_ITEM = 2;
    static constexpr int RMS_SER_AUTO_MATERIAL = 3;
    static constexpr int RMS_SER_INDEX_HELP = 4;
    static constexpr int RMS_SER_AUTO_FIRE = 5;
    static constexpr int RMS_SER_UNIFORM = 6;
    static constexpr int RMS_SER_SKILL_BUFF = 7;
    static constexpr int RMS_SER_INDEX_LANG = 8;
    static constexpr int RMS_SER_SKILL_PLAYER = 9;
    static constexpr int RMS_SER_NHAN_VAT = 10;

    // The last character played, as the login screens show it.
    inline static ofRun<std::string> userLast;
    // The hot keys as the server last sent them; a map of the special kind applies them again.
    inline static ofHero<std::optional<Bytes>> datahotKeySkill;

    // Everything that a start needs: login and versions.
    static void loadBeginGame();

    // The file of an account's record, which holds at every zoom level.
    static std::string fileOf(const std::string& record);
    // Also true for one that cannot be read.
    static bool has(const std::string& record);

    // False when it was not stored.
    static bool saveUserPass(const std::string& user, const std::string& pass);
    // False when nobody has logged in on this device.
    static bool loadUserPass();
    // A quick account opens to whoever knows its name, so that is kept as a password is. The server goes with it, and
    // the hero who was played last. From now on the game begins with this account.
    static void saveQuickAccount(const std::string& name);
    // The player is about to give up the account that is stored now, if any. Another game may store one meanwhile,
    // which is neither replaced nor deleted.
    static void giveUpQuickAccount();
    static bool isQuickAccountGivenUp();
    // What the device does not take is known until the game ends. This tries again, and is false while it fails.
    static bool storeQuickAccount();
    // Also when its name cannot be read.
    static bool hasQuickAccount();
    // Empty when there is none, or none that can be read.
    static std::string loadQuickAccount();
    // Leaves any other than this one alone.
    static void deleteQuickAccount(const std::string& name);
    static void saveUserLast(const std::string& user);
    // Into `userLast`: whom "Continue" leads to.
    static void loadUserLast();
    static void saveIpLast(const std::string& ip);
    static std::string loadIpLast();

    // A data table is two records. Save its data first and its version last: whatever happens in between, the table is
    // asked for again at the next login.
    static void saveData(const Bytes& data, const std::string& name);
    static void saveVer(int version, const std::string& name);
    // Empty when there is no such record.
    static Ref<DataInputStream> loadData(const std::string& name);
    // -1 when there is no such record.
    static int16_t loadVer(const std::string& name);
    static void saveDataeff(int16_t id, const Bytes& data);
    // A record of the character who is being played; there is none while nobody is.
    static void saveRMSPlayer(const std::string& name, const Bytes& data);
    static std::optional<Bytes> loadRMSPlayer(const std::string& name);

    // Asks the server for one setting. What the player changes before the answer comes is newer than that.
    static void ask(int slot);

    // Send one setting to the server.
    static void saveHotKey();
    static void SaveAutoMp_Hp();
    static void SaveAutoGetItem();
    static void SaveAutoMaterial();
    static void SaveIndexHelp();
    static void SaveAutoFire();
    static void SaveUniform();
    static void SaveShowSkillBuff();
    static void SaveShowSkillPlayer();
    static void SaveShowNhanVat();

    // Applies a slot that the server sent; nothing in it is not the same as "off".
    static void setLoadRMSServer(int id, const std::optional<Bytes>& data);
    static void loadHotKey(const std::optional<Bytes>& data);
};
