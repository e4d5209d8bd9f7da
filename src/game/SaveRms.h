#pragma once
#include <optional>
#include <string>

#include "platform/DataInputStream.h"
#include "platform/handles.h"
#include "platform/myReader.h"

// What the game remembers. On the device: the login and the server's data tables with their versions. On the server, in
// numbered slots whose bytes only the client understands: hot keys, automatic play, equipment sets, display switches.
struct SaveRms : Object {
    static constexpr int RMS_SER_SKILL = 0;  // the hot keys
    static constexpr int RMS_SER_AUTO_MP_HP = 1;
    static constexpr int RMS_SER_AUTO_GET_ITEM = 2;
    static constexpr int RMS_SER_AUTO_MATERIAL = 3;
    static constexpr int RMS_SER_INDEX_HELP = 4;  // the step in the tutorial
    static constexpr int RMS_SER_AUTO_FIRE = 5;
    static constexpr int RMS_SER_UNIFORM = 6;
    static constexpr int RMS_SER_SKILL_BUFF = 7;    // whether the buttons of buffs are shown
    static constexpr int RMS_SER_INDEX_LANG = 8;    // how many of the tips for villages are done
    static constexpr int RMS_SER_SKILL_PLAYER = 9;  // whether the effects of skills are shown
    static constexpr int RMS_SER_NHAN_VAT = 10;     // whether other players are shown

    // The name of the hero who was played last, cut to the length that the login screens show.
    inline static ofRun<std::string> userLast;
    // The hot keys as the server has them. At sea the ship's weapon takes the place of skills on the keys; after the
    // landing these hot keys are applied again.
    inline static ofHero<std::optional<Bytes>> datahotKeySkill;

    // Loads what a start needs: the last login, and the versions of the data tables.
    static void loadBeginGame();

    // Returns the file of an account's record, which is the same at every zoom level.
    static std::string fileOf(const std::string& record);
    // Whether there is such a record, even if it cannot be read.
    static bool has(const std::string& record);

    // Returns false when the login was not stored.
    static bool saveUserPass(const std::string& user, const std::string& pass);
    // Puts the last login into the login screen. Returns false when nobody has logged in on this device.
    static bool loadUserPass();
    // Stores a quick account, which has no password. Whoever knows its name can log in, so the name is sealed like a
    // password. The record also holds the server and the last hero. From now on the game begins with this account.
    static void saveQuickAccount(const std::string& name);
    // Remembers which quick account is stored, as the player is about to give it up. Another running game may store
    // a new one meanwhile, which must be neither replaced nor deleted.
    static void giveUpQuickAccount();
    // Whether no quick account is stored but the one that has been given up.
    static bool isQuickAccountGivenUp();
    // Tries again to store a quick account that could not be stored. The game remembers such an account until it ends.
    // Returns false while that fails.
    static bool storeQuickAccount();
    // Whether there is a quick account, even if its name cannot be read.
    static bool hasQuickAccount();
    // Returns the name of the quick account, and chooses its server. Empty when there is none that can be read.
    static std::string loadQuickAccount();
    // Deletes the quick account if it has this name.
    static void deleteQuickAccount(const std::string& name);
    static void saveUserLast(const std::string& user);
    // Sets `userLast` to the hero with whom "Continue" goes on.
    static void loadUserLast();
    static void saveIpLast(const std::string& ip);
    static std::string loadIpLast();

    // The data and the version of a table are stored apart. Save the data first and the version last: if the game ends
    // in between, the table is requested again at the next login.
    static void saveData(const Bytes& data, const std::string& name);
    static void saveVer(int version, const std::string& name);
    // Returns an empty handle when there is no such record.
    static Ref<DataInputStream> loadData(const std::string& name);
    // Returns -1 when there is no such record.
    static int16_t loadVer(const std::string& name);
    static void saveDataeff(int16_t id, const Bytes& data);
    // These save and load a record of the hero who is being played. Without a hero they do nothing.
    static void saveRMSPlayer(const std::string& name, const Bytes& data);
    static std::optional<Bytes> loadRMSPlayer(const std::string& name);

    // Asks the server for one setting. The answer is ignored if the player changes the setting before it comes.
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

    // Applies a setting that the server has sent. No data means that the player has never changed it, not "off".
    static void setLoadRMSServer(int id, const std::optional<Bytes>& data);
    static void loadHotKey(const std::optional<Bytes>& data);
};
