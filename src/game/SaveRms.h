#pragma once
#include <optional>
#include <string>

#include "platform/DataInputStream.h"
#include "platform/handles.h"
#include "platform/myReader.h"

// What the game remembers. The device keeps the login, and the server's data tables with their versions. The server
// keeps a hero's settings in numbered slots, such as RMS_SER_SKILL. Only the client understands their bytes.
struct SaveRms : Object {
    static constexpr int RMS_SER_SKILL = 0;          // the hot keys
    static constexpr int RMS_SER_AUTO_MP_HP = 1;     // when the hero drinks potions by himself
    static constexpr int RMS_SER_AUTO_GET_ITEM = 2;  // what he picks up by himself
    static constexpr int RMS_SER_AUTO_MATERIAL = 3;  // what he puts into the chest by himself
    static constexpr int RMS_SER_INDEX_HELP = 4;     // the step in the tutorial
    static constexpr int RMS_SER_AUTO_FIRE = 5;      // how he fights by himself
    static constexpr int RMS_SER_UNIFORM = 6;        // his sets of equipment
    static constexpr int RMS_SER_SKILL_BUFF = 7;     // whether the buttons of buffs are shown
    static constexpr int RMS_SER_INDEX_LANG = 8;     // the number of the last village tip that the player has seen
    static constexpr int RMS_SER_SKILL_PLAYER = 9;   // whether the effects of skills are shown
    static constexpr int RMS_SER_NHAN_VAT = 10;      // whether other players are shown

    // The name of the hero on the button "Continue", cut to fit there.
    inline static ofRun<std::string> userLast;
    // The hot keys as the server has them. At sea the keys hold the ship's weapon instead of the hero's attacks. After
    // the landing they are set from this copy.
    inline static ofHero<std::optional<Bytes>> datahotKeySkill;

    // Loads what a start needs: the last login, and the versions of the data tables.
    static void loadBeginGame();

    // Returns the name of the file that holds an account's record. Usually this is the record's own name. If files of
    // older versions are left, the file's name may begin with a zoom level, as in "x2MAIN_user_pass".
    static std::string fileOf(const std::string& record);
    // Whether there is such a record, even if it cannot be read.
    static bool has(const std::string& record);

    // Returns false when the login was not stored.
    static bool saveUserPass(const std::string& user, const std::string& pass);
    // Puts the last login with a password into the login screen. Returns false when none is stored.
    static bool loadUserPass();
    // Stores a quick account, with which the game begins from now on. It has no password: whoever knows its name can
    // log in. So the name is encrypted like a password.
    static void saveQuickAccount(const std::string& name);
    // Notes which quick account is stored, before the player is asked whether to give it up. Until he answers, another
    // running game may store a new account, which must be kept.
    static void noteStoredAccount();
    // Returns false when another quick account than the noted one is stored.
    static bool mayReplaceStoredAccount();
    // Tries again to store a quick account that could not be stored, which would be lost when the game ends. Returns
    // false if this fails again.
    static bool ensureQuickAccountStored();
    // Whether there is a quick account, even if its name cannot be read.
    static bool hasQuickAccount();
    // Returns the name of the quick account, and chooses its server. The name is empty when none can be read.
    static std::string loadQuickAccount();
    // Deletes the quick account if it has this name.
    static void deleteQuickAccount(const std::string& name);
    static void saveUserLast(const std::string& user);
    // Sets `userLast` to the hero with whom "Continue" goes on.
    static void loadUserLast();
    static void saveIpLast(const std::string& ip);
    static std::string loadIpLast();

    // A table has one record for its data and one for its version. Save the data first: if the game ends before the
    // version is saved, the table is requested again at the next login.
    static void saveData(const Bytes& data, const std::string& name);
    static void saveVer(int version, const std::string& name);
    // Returns an empty handle when there is no such record.
    static Ref<DataInputStream> loadData(const std::string& name);
    // Returns -1 when the record is missing or damaged.
    static int16_t loadVer(const std::string& name);
    static void saveDataeff(int16_t id, const Bytes& data);  // saves the animation of an effect
    // These save and load a record of the hero who is being played. Without a hero they do nothing.
    static void saveRMSPlayer(const std::string& name, const Bytes& data);
    static std::optional<Bytes> loadRMSPlayer(const std::string& name);

    // Asks the server for one setting. What the player changes before the answer comes stays as he has changed it. Then
    // the answer only adds the hot keys and sets of equipment that he has not set himself, and is ignored otherwise.
    static void requestSetting(int slot);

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

    // Applies a setting that the server has sent. If there is no data, the player has never changed the setting.
    static void setLoadRMSServer(int id, const std::optional<Bytes>& data);
    static void loadHotKey(const std::optional<Bytes>& data);
};
