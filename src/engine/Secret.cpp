/*
 * Encrypts and decrypts texts with libsodium's secretbox, under one key that lies in a file in the
 * game's home folder. Both seal() and unseal() go through prepareCipher() first and then read the
 * key from disk, so a dropped key is gone for the next call. Only seal() makes a key when there is
 * none.
 */
#include "engine/Secret.h"

#include <fcntl.h>
#include <sodium.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <fstream>
#include <stdexcept>
#include <system_error>

#include "engine/Files.h"

namespace engine {

namespace {

using Key = std::array<unsigned char, crypto_secretbox_KEYBYTES>;

std::string keyFile() { return Files::home() + "/skerrow-key"; }

std::optional<Key> readKey() {
    Key key;
    std::ifstream file(keyFile(), std::ios::binary);
    // A file shorter than a key counts as unreadable, and makeKey() then throws because the file
    // exists.
    if (!file.read(reinterpret_cast<char*>(key.data()), key.size())) return {};
    return key;
}

// Makes a key. Throws rather than replace an existing one, as whatever was sealed with that would be lost.
Key makeKey() {
    // An error other than ENOENT may hide an existing key, for example in a folder without access.
    if (access(keyFile().c_str(), F_OK) == 0 || errno != ENOENT)
        throw std::runtime_error("the key for secrets cannot be read");
    Key key;
    crypto_secretbox_keygen(key.data());
    const std::string temporary = keyFile() + "." + std::to_string(getpid());
    // O_EXCL would fail on a file left by an earlier process with the same number.
    unlink(temporary.c_str());
    const int file = open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    const bool written = file >= 0 && write(file, key.data(), key.size()) == ssize_t(key.size()) && fsync(file) == 0;
    if (file >= 0) close(file);
    // link() fails when another running game has made a key meanwhile; then that key is used. On disks without links
    // the file is renamed instead.
    const bool isMine = written && link(temporary.c_str(), keyFile().c_str()) == 0;
    const bool isThere = isMine || (written && (errno == EEXIST || rename(temporary.c_str(), keyFile().c_str()) == 0));
    // Kept for the exception, as unlink() may change errno.
    const int error = errno;
    unlink(temporary.c_str());
    // Read back, because the file may hold another process's key instead of this one.
    const auto kept = isThere ? readKey() : std::nullopt;
    if (!kept) throw std::system_error(error, std::generic_category(), "no key for secrets");
    Files::syncFolder(Files::home());
    return *kept;
}

void prepareCipher() {
    if (Files::home().empty()) throw std::logic_error("no folder for secrets yet");
    if (sodium_init() < 0) throw std::runtime_error("no cipher");
}

}  // namespace

std::vector<int8_t> Secret::seal(const std::string& text) {
    prepareCipher();
    auto key = readKey();
    if (!key) key = makeKey();
    // Nonce, then authentication tag and ciphertext: 24 + 16 + 5 = 45 bytes for a text of five.
    std::vector<int8_t> sealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + text.size());
    auto* const nonce = reinterpret_cast<unsigned char*>(sealed.data());
    // Two texts sealed under one key must not share a nonce.
    randombytes_buf(nonce, crypto_secretbox_NONCEBYTES);
    crypto_secretbox_easy(nonce + crypto_secretbox_NONCEBYTES, reinterpret_cast<const unsigned char*>(text.data()),
                          text.size(), nonce, key->data());
    sodium_memzero(key->data(), key->size());
    return sealed;
}

std::optional<std::string> Secret::unseal(const std::vector<int8_t>& sealed) {
    prepareCipher();
    constexpr size_t bytesAdded = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
    auto key = readKey();
    // A shorter input would make the subtraction below wrap to a huge size.
    if (!key || sealed.size() < bytesAdded) return {};
    std::string text(sealed.size() - bytesAdded, '\0');
    const auto* const nonce = reinterpret_cast<const unsigned char*>(sealed.data());
    const bool isGenuine =
        crypto_secretbox_open_easy(reinterpret_cast<unsigned char*>(text.data()), nonce + crypto_secretbox_NONCEBYTES,
                                   sealed.size() - crypto_secretbox_NONCEBYTES, nonce, key->data()) == 0;
    sodium_memzero(key->data(), key->size());
    return isGenuine ? std::optional(text) : std::nullopt;
}

void Secret::dropKey() { unlink(keyFile().c_str()); }

}  // namespace engine
