/*
 * Keeps the accounts in memory by name and mirrors each in a JSON file whose name is a hash of the
 * account's name. The constructor reads the folder once; from then on lookups use memory alone,
 * and changes go through write(), which skips unchanged text and replaces files whole. With an
 * empty folder name nothing is read or written, and accounts live only as long as the process.
 * Shared texts lie in the same folder as .txt files, which the account scan passes over.
 */
#include "server/core/Accounts.h"

#include <sodium.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

namespace server {

namespace fs = std::filesystem;
using nlohmann::json;

// These names are the keys in the stored files, so renaming a field loses its old values. A key
// that is missing keeps the field's default, which lets a new field be added without touching
// older files.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Item, category, kind, count, id, level, sockets, stones, marks)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Hero, id, name, clazz, level, progress, head, hair, map, x, y, hp, mp,
                                                peso, ruby, worn, bag, chest, stall, lastItem, numbers, lists, names,
                                                settings, state, leaves)  // leaves: when he is deleted for good

// In older files a worn piece is stored only as its kind, and a stack only as its category, kind and count. Returns the
// hero with whole items in place of these.
static json withWholeItems(json hero) {
    // Returns the hero's field of that name, and throws if it is no list.
    const auto listOf = [&](const char* name) -> auto& { return hero[name].get_ref<json::array_t&>(); };
    // A worn 17 becomes an item with kind 17 and id 17.
    for (auto& worn : listOf("worn"))
        if (worn.is_number()) worn = Item{.kind = worn, .id = worn};
    // A stack [4, 12, 30] becomes category 4, kind 12, count 30, with the kind again as its id.
    for (auto& stack : listOf("bag"))
        if (stack.is_array()) stack = Item{.category = stack[0], .kind = stack[1], .count = stack[2], .id = stack[1]};
    return hero;
}

// Ids run from 1 to 30000 and then start over, so after 30000 comes 1. An id still held in worn,
// bag or chest is skipped; the loop relies on at least one being free.
int Hero::newItemId() {
    const auto holds = [&](const std::vector<Item>& items) {
        return std::any_of(items.begin(), items.end(), [&](auto& item) { return item.id == lastItem; });
    };
    do lastItem = lastItem % 30000 + 1;
    while (holds(worn) || holds(bag) || holds(chest));
    return lastItem;
}

// An empty password stays an empty string, which open() takes as the mark of an account without
// one. Otherwise the result holds its own salt and settings, so checking needs nothing else, and
// hashing the same password twice gives different strings.
static std::string hash(const std::string& password) {
    if (password.empty()) return "";
    char hashed[crypto_pwhash_STRBYTES];
    if (crypto_pwhash_str(hashed, password.data(), password.size(), crypto_pwhash_OPSLIMIT_INTERACTIVE,
                          crypto_pwhash_MEMLIMIT_INTERACTIVE) != 0)
        throw std::runtime_error("no memory to hash a password");
    return hashed;
}

// Errors thrown by the callback, such as those of the JSON parser, are caught here as well, so
// they too name the file.
static void readFile(const fs::path& path, const std::function<void(std::istream&)>& read) {
    try {
        std::ifstream in(path);
        if (!in) throw std::runtime_error("it cannot be opened");
        read(in);
        if (in.bad()) throw std::runtime_error("it cannot be read");
    } catch (const std::exception& e) {
        throw std::runtime_error(path.string() + " is damaged, mend it or move it away: " + e.what());
    }
}

Accounts::Accounts(const std::string& folder, const std::function<void(const Hero&)>& check) : folder(folder) {
    if (folder.empty()) return;
    fs::create_directories(folder);
    fs::permissions(folder, fs::perms::owner_all);
    std::map<fs::path, fs::path> misnamed;
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.path().extension() != ".json") continue;
        readFile(entry.path(), [&](std::istream& in) {
            const auto stored = json::parse(in);
            auto account = std::make_shared<Account>();
            account->name = stored.at("name");
            account->password = stored.at("password");
            // The stored number can be higher than the id of any hero still there, so ids of
            // deleted heroes stay counted. Files without it start from 0 and rely on the ids found
            // below.
            account->highestHeroId = stored.value("lastHero", 0);
            for (const auto& hero : stored.at("heroes")) {
                account->heroes.push_back(std::make_shared<Hero>(withWholeItems(hero).get<Hero>()));
                if (check) check(*account->heroes.back());
                account->highestHeroId = std::max(account->highestHeroId, account->heroes.back()->id);
            }
            highestHeroId = std::max(highestHeroId, account->highestHeroId);
            const fs::path rightPath = file(account->name);
            if (entry.path().filename() != rightPath.filename()) {
                if (fs::exists(rightPath))
                    throw std::runtime_error("that account has a file already, " + rightPath.string());
                // Only noted here and renamed after the loop, so the folder does not change while
                // it is being listed.
                misnamed[entry.path()] = rightPath;
            }
            all[account->name] = account;
        });
    }
    // If the server was killed while it renamed an account, the account's file still has its old name.
    for (const auto& [path, rightPath] : misnamed) fs::rename(path, rightPath);
}

std::shared_ptr<Account> Accounts::open(const std::string& name, const std::string& password) const {
    const auto found = all.find(name);
    if (found == all.end()) return nullptr;
    const auto& hashed = found->second->password;
    // Without a stored hash only the empty password fits. An unknown name and a wrong password
    // both end in a null pointer.
    const bool fits = hashed.empty() ? password.empty()
                                     : crypto_pwhash_str_verify(hashed.c_str(), password.data(), password.size()) == 0;
    return fits ? found->second : nullptr;
}

std::shared_ptr<Account> Accounts::make(const std::string& name, const std::string& password) {
    auto account = std::make_shared<Account>();
    account->name = name;
    account->password = hash(password);
    // Saved before it is entered, so a failed write leaves no account in memory.
    save(*account);
    all[name] = account;
    return account;
}

// Works on a copy, so memory stays as it was if hashing, writing or renaming throws. The new
// content goes to the old path first and the file moves after that; a stop in between leaves a
// whole file that the constructor can put right. The new name must be free and differ from the old
// one, because the last steps fill one key and erase the other.
void Accounts::rename(Account& account, const std::string& name, const std::string& password) {
    const auto old = account.name;
    auto renamed = account;
    renamed.password = hash(password);
    renamed.name = name;
    write(renamed, file(old));
    if (!folder.empty()) fs::rename(file(old), file(name));
    account = std::move(renamed);
    all[name] = all.at(old);
    all.erase(old);
}

// Writes the file whole or not at all.
static void replace(const std::string& path, const std::string& text) {
    {
        // The ending .new keeps a leftover of a broken write out of the constructor's scan. The
        // inner block closes the stream before the rename.
        std::ofstream out(path + ".new");
        out << text;
        if (!out.flush()) throw std::runtime_error("cannot write " + path);
    }
    fs::rename(path + ".new", path);
}

void Accounts::save(const Account& account) const { write(account, file(account.name)); }

void Accounts::write(const Account& account, const std::string& path) const {
    if (folder.empty()) return;
    json heroes = json::array();
    for (const auto& hero : account.heroes) heroes.push_back(*hero);
    auto text = json{{"name", account.name},
                     {"password", account.password},
                     {"heroes", heroes},
                     {"lastHero", account.highestHeroId}}
                    .dump(1) +
                "\n";
    if (text == account.written) return;
    replace(path, text);
    // Remembered only once the file is in place, so a write that failed is tried again at the next
    // save.
    account.written = std::move(text);
}

void Accounts::saveShared(const std::string& name, const std::string& text) const {
    if (folder.empty() || (written.contains(name) && written[name] == text)) return;
    replace(folder + "/" + name + ".txt", text);
    written[name] = text;
}

// With no such file the callback is not called, and the caller keeps what it had.
void Accounts::loadShared(const std::string& name, const std::function<void(std::istream&)>& read) const {
    const fs::path path = folder + "/" + name + ".txt";
    if (!folder.empty() && fs::exists(path)) readFile(path, read);
}

// Compares exactly, so names that differ only in case count as different.
bool Accounts::hasHero(const std::string& name) const {
    for (const auto& [_, account] : all)
        for (const auto& hero : account->heroes)
            if (hero->name == name) return true;
    return false;
}

// Sixteen bytes make 32 hex digits and a closing zero, hence 33. Hashing allows names with
// characters that no path could hold. Another scheme here would make the constructor rename the
// existing files.
std::string Accounts::file(const std::string& name) const {
    uint8_t sum[16];
    char hex[33];
    crypto_generichash(sum, sizeof sum, reinterpret_cast<const uint8_t*>(name.data()), name.size(), nullptr, 0);
    return folder + "/" + sodium_bin2hex(hex, sizeof hex, sum, sizeof sum) + ".json";
}

}  // namespace server
