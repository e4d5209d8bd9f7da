#include "game/SaveRms.h"

#include "engine/Files.h"
#include "engine/Secret.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/DataOutputStream.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

constexpr int defaultServer = 0;

std::string sealed(const std::string& secret) {
    const auto bytes = engine::Secret::seal(secret);
    return {bytes.begin(), bytes.end()};
}

// Reads a secret that was written as writeUTF(sealed(...)). readUTF can't do it, as it replaces bytes that are no text.
std::string readSealed(myReader& in) {
    const auto bytes = in.readBytes(in.readShort());
    return engine::Secret::unseal({bytes.begin(), bytes.end()}).value_or("");
}

bool isServer(int index) {
    const auto& servers = GameCanvas::strListServer();
    const size_t language = GameCanvas::language == 1 ? 1 : 0;
    return index >= 0 && language < servers.size() && size_t(index) < servers[language].size();
}

// The records of an account with a password, of the quick account, and of the hero who was played last.
const char *const loginRecord = "MAIN_user_pass", *const quickAccountRecord = "MAIN_frist_login",
                  *const lastHeroRecord = "MAIN_user_last";

template <class Fill>
bool write(const char* record, Fill fill) {
    return guarded(record, [&] {
        DataOutputStream out;
        fill(out);
        Rms::saveRMS2(SaveRms::fileOf(record), out.toByteArray());
    });
}

std::optional<Bytes> load(const char* record) { return Rms::loadRMS2(SaveRms::fileOf(record)); }

// Returns false when there is no such record.
template <class Take>
bool read(const char* record, Take take) {
    const auto data = load(record);
    if (data) guarded(record, [&] { take(myReader(*data)); });
    return data.has_value();
}

void forget(const char* record) { Rms::DeleteStorage(SaveRms::fileOf(record)); }

struct QuickAccount {
    std::string name;
    int server = defaultServer;
    std::string hero;
};
// A quick account that is not stored yet. Its name is empty when there is none.
QuickAccount& unstoredAccount = spans::kept<QuickAccount>(spans::Program);
// The quick account's record, as it was when the player was asked whether to give the account up. If the record differs
// now, another running game has changed it, and it must be kept.
auto& notedRecord = spans::kept<std::optional<Bytes>>(spans::Program);

bool write(const QuickAccount& account) {
    return write(quickAccountRecord, [&](auto& out) {
        out.writeUTF(sealed(account.name));
        out.writeByte(account.server);
        out.writeUTF(account.hero);
    });
}

// Returns the quick account that is not stored yet, or else the stored one. Older records have no hero, and the
// oldest have no server either.
QuickAccount quickAccount() {
    QuickAccount account = unstoredAccount;
    if (!account.name.empty()) return account;
    read(quickAccountRecord, [&](myReader in) {
        account.name = readSealed(in);
        account.server = in.available() > 0 ? in.readByte() : GameCanvas::IndexServer;
        if (in.available() > 0) account.hero = in.readUTF();
    });
    return account;
}

}  // namespace

// Older versions kept the accounts of each zoom level apart, in files whose names begin with the level. The game still
// uses such files. It takes the first prefix under which it finds an account.
std::string SaveRms::fileOf(const std::string& record) {
    using engine::Files;
    for (const auto& prefix : Rms::prefixes()) {
        if (Files::exists(prefix + quickAccountRecord) ||
            (record != quickAccountRecord && Files::exists(prefix + loginRecord)))
            return prefix + record;
    }
    return record;
}

bool SaveRms::has(const std::string& record) { return engine::Files::exists(fileOf(record)); }

void SaveRms::loadBeginGame() {
    loadUserPass();
    GlobalService::VerCharPar = loadVer("VerdataCharPart");
    GlobalService::VerMonster = loadVer("VerdataMon");
    GlobalService::VerNameAtribute = loadVer("VerdataAttri");
    GlobalService::VerPotion = loadVer("VerdataPotion");
    GlobalService::VerNameMap = loadVer("VerdataNameMap");
    GlobalService::VerItemMap = loadVer("VerdataItemMap");
    GlobalService::VerImageSave = loadVer("VerdataImageSave");
    GlobalService::VerNamePotionQuest = loadVer("VerdataNamePotionquest");
    GlobalService::VerDataUpgrade = loadVer("VerdataUpgradeSave");
    // The table of clan potions is requested at each start, so its version is not loaded.
}

bool SaveRms::saveUserPass(const std::string& user, const std::string& pass) {
    if (user.empty() || pass.empty()) return false;
    return write(loginRecord, [&](auto& out) {
        out.writeUTF(user);
        out.writeUTF(sealed(pass));
        out.writeByte(ListChar_Screen::IndexCharSelected);
        out.writeByte(GameCanvas::IndexServer);
    });
}

bool SaveRms::loadUserPass() {
    const bool isStored = read(loginRecord, [](myReader in) {
        GameCanvas::loginScr->tfUser->setText(in.readUTF());
        GameCanvas::loginScr->tfPass->setText(readSealed(in));
        ListChar_Screen::IndexCharSelected = in.readByte();
        GameCanvas::IndexServer = in.available() > 0 ? in.readByte() : defaultServer;
    });
    if (!isServer(GameCanvas::IndexServer)) GameCanvas::IndexServer = defaultServer;
    return isStored;
}

void SaveRms::saveQuickAccount(const std::string& name) {
    unstoredAccount = {name, GameCanvas::IndexServer, ""};
    if (!ensureQuickAccountStored()) return;
    forget(lastHeroRecord);
    forget(loginRecord);
}

void SaveRms::noteStoredAccount() { notedRecord = load(quickAccountRecord); }

bool SaveRms::mayReplaceStoredAccount() { return !has(quickAccountRecord) || load(quickAccountRecord) == notedRecord; }

bool SaveRms::ensureQuickAccountStored() {
    if (unstoredAccount.name.empty()) return true;
    if (!mayReplaceStoredAccount() || !write(unstoredAccount)) return false;
    unstoredAccount = {};
    return true;
}

bool SaveRms::hasQuickAccount() { return !unstoredAccount.name.empty() || has(quickAccountRecord); }

std::string SaveRms::loadQuickAccount() {
    const auto account = quickAccount();
    if (!account.name.empty()) GameCanvas::IndexServer = isServer(account.server) ? account.server : defaultServer;
    return account.name;
}

void SaveRms::deleteQuickAccount(const std::string& name) {
    if (name.empty() || quickAccount().name != name) return;
    if (unstoredAccount.name.empty()) forget(quickAccountRecord);
    unstoredAccount = {};
}

// `user` is the hero's name.
void SaveRms::saveUserLast(const std::string& user) {
    if (user.empty()) return;
    write(lastHeroRecord, [&](auto& out) { out.writeUTF(user); });
    const auto& login = GameCanvas::loginScr;
    auto account = quickAccount();
    if (!login || account.name.empty() || account.name != login->quickAccount() || account.hero == user) return;
    account.hero = user;
    if (unstoredAccount.name.empty())
        write(account);
    else
        unstoredAccount = account;
}

void SaveRms::loadUserLast() {
    auto name = quickAccount().hero;
    // With two accounts on the device, nobody knows to which of them the hero who was played last belongs.
    const bool hasTwoAccounts = hasQuickAccount() && has(loginRecord);
    if (name.empty() && !hasTwoAccounts) read(lastHeroRecord, [&](myReader in) { name = in.readUTF(); });
    if (!name.empty() || hasQuickAccount()) userLast = TField::subString(name, 0, 9);
}

void SaveRms::saveIpLast(const std::string& ip) {
    if (!ip.empty()) Rms::saveRMSString("MAIN_ip_last", ip);
}

std::string SaveRms::loadIpLast() { return Rms::loadRMSString("MAIN_ip_last"); }

void SaveRms::saveData(const Bytes& data, const std::string& name) {
    // When the table cannot be stored, delete its old copy, which would be taken for the new one. A missing table is
    // requested again.
    if (!guarded("save a table", [&] { Rms::saveRMS("MAIN_" + name, data); })) Rms::deleteRecord("MAIN_" + name);
}

void SaveRms::saveDataeff(int16_t id, const Bytes& data) { CRes::saveRMS("dataeff_SKILL" + std::to_string(id), data); }

void SaveRms::saveRMSPlayer(const std::string& name, const Bytes& data) {
    if (const auto& hero = GameScreen::player) CRes::saveRMS(hero->name + name, data);
}

std::optional<Bytes> SaveRms::loadRMSPlayer(const std::string& name) {
    const auto& hero = GameScreen::player;
    return hero ? CRes::loadRMS(hero->name + name) : std::nullopt;
}

void SaveRms::saveVer(int version, const std::string& name) {
    DataOutputStream out;
    out.writeShort(version);
    CRes::saveRMS("MAIN_" + name, out.toByteArray());
}

Ref<DataInputStream> SaveRms::loadData(const std::string& name) {
    auto data = CRes::loadRMS("MAIN_" + name);
    return data ? make<DataInputStream>(std::move(*data)) : nullptr;
}

int16_t SaveRms::loadVer(const std::string& name) {
    int16_t version = -1;
    if (const auto data = CRes::loadRMS("MAIN_" + name))
        guarded("load a version", [&] { version = myReader(*data).readShort(); });
    return version;
}
