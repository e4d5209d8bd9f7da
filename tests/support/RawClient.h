#pragma once
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

#include "server/net/Server.h"
#include "tests/support/Home.h"

// A small client for tests. It has its own opcodes and lists of fields, so it does not share the mistakes of the real
// client. The server's time passes only while this client waits for bytes.
class RawClient {
public:
    // The opcodes that are used here.
    enum {
        LOAD_IMAGE_BIG = -101,
        LOAD_IMAGE_BIG_NEW = -93,
        SAVE_IMAGE_ANDROID = -39,
        GET_SESSION_ID = -27,
        SELECT_CHAR = -9,
        CREATE_CHAR = -8,
        LIST_CHAR = -4,
        LOGIN = -2,
        CHANGE_MAP = 0,
        LIST_NPC = 16,
        GET_BYTE_DATA_EFF_BIG = 76
    };

    explicit RawClient(server::Server& server, int language = 0) : server(server), fd(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in to{};
        to.sin_family = AF_INET;
        to.sin_port = htons(uint16_t(server.port(language)));
        to.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const int yes = 1;
        setsockopt(fd, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        if (connect(fd, reinterpret_cast<sockaddr*>(&to), sizeof to) != 0) throw std::runtime_error("no server");
    }
    ~RawClient() { ::close(fd); }

    void sendRaw(const Bytes& bytes) {
        for (size_t sent = 0; sent < bytes.size();) {
            const auto more = ::send(fd, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL | MSG_DONTWAIT);
            if (more < 0 && errno != EAGAIN) return;
            if (more > 0) sent += size_t(more);
            server.step(0);
        }
    }

    // Asks for the session key, as every connection must do first.
    void askForKey() {
        sendRaw({GET_SESSION_ID, 0, 0});
        auto [opcode, reader] = receive();
        if (opcode != GET_SESSION_ID) throw std::runtime_error("no key");
        key = reader.readBytes(reader.readByte());
        // The first byte has come as it is. Each further byte has come XORed with the one before it.
        for (size_t i = 1; i < key.size(); i++) key[i] ^= key[i - 1];
    }

    void send(int opcode, const myWriter& w = {}) {
        myWriter frame;
        frame.writeByte(opcode);
        frame.writeShort(w.size());
        frame.write(w.getData());
        auto bytes = frame.getData();
        for (auto& b : bytes) b ^= key[out++ % key.size()];
        sendRaw(bytes);
    }

    std::pair<int, myReader> receive() {
        const int opcode = read(1)[0];
        // Pictures and effects may be long, so their length is sent in four bytes instead of two.
        const bool hasLongLength = opcode == GET_BYTE_DATA_EFF_BIG || opcode == LOAD_IMAGE_BIG ||
                                   opcode == LOAD_IMAGE_BIG_NEW || opcode == SAVE_IMAGE_ANDROID;
        auto head = myReader(read(hasLongLength ? 4 : 2));
        const int length = hasLongLength ? head.readInt() : head.readUnsignedShort();
        return {opcode, myReader(read(size_t(length)))};
    }

    // Skips messages until one with that opcode comes, and returns it.
    myReader await(int opcode) {
        for (const auto end = waited + timeToWait; waited < end;) {
            auto [got, reader] = receive();
            if (got == opcode) return reader;
        }
        throw std::runtime_error("no message " + std::to_string(opcode));
    }

    // Returns all that comes until the server closes the connection.
    std::string readToEnd() {
        std::string all;
        for (char c; readSome(&c, 1) == 1;) all += c;
        return all;
    }

    bool isClosed() {
        char c;
        return readSome(&c, 1) <= 0;
    }

private:
    static constexpr int64_t timeToWait = 600'000;  // milliseconds of the server's time

    // Waits for bytes, and returns how many have come; 0 or less when the connection is closed.
    ssize_t readSome(void* into, size_t mostBytes) {
        for (const auto end = waited + timeToWait; waited < end; waited += 5) {
            const auto got = recv(fd, into, mostBytes, MSG_DONTWAIT);
            if (got >= 0 || errno != EAGAIN) return got;
            // The operating system may hold the next bytes back until the last ones are confirmed. Confirm them at
            // once, or the server's time would go on during that delay.
            const int yes = 1;
            setsockopt(fd, IPPROTO_TCP, TCP_QUICKACK, &yes, sizeof yes);
            server.step(5);
        }
        throw std::runtime_error("the server says nothing");
    }

    Bytes read(size_t n) {
        Bytes bytes(n);
        for (size_t have = 0; have < n;) {
            const auto got = readSome(bytes.data() + have, n - have);
            if (got <= 0) throw std::runtime_error("the server is gone");
            have += size_t(got);
        }
        if (!key.empty())
            for (auto& b : bytes) b ^= key[in++ % key.size()];
        return bytes;
    }

    server::Server& server;
    int fd;
    int64_t waited = 0;  // milliseconds of the server's time
    Bytes key;
    size_t in = 0, out = 0;  // how many bytes have been decoded and encoded with the key
};

// Returns the options of a stepped server that keeps its data in the folder `data`, or keeps nothing when that is "".
inline server::Options optionsFor(const std::string& data, const std::string& pictures = "build/res") {
    server::Options options;
    options.data = data;
    options.pictures = pictures;
    options.isStepped = true;
    return options;
}

// Writes the fields of a message. The type of a value decides how it is written.
template <class... Values>
myWriter payload(const Values&... values) {
    myWriter w;
    [[maybe_unused]] const auto write = [&](const auto& v) {
        using V = std::decay_t<decltype(v)>;
        if constexpr (std::is_same_v<V, int8_t>)
            w.writeByte(v);
        else if constexpr (std::is_same_v<V, int16_t>)
            w.writeShort(v);
        else if constexpr (std::is_same_v<V, int>)
            w.writeInt(v);
        else if constexpr (std::is_same_v<V, Bytes>)
            w.write(v);
        else
            w.writeUTF(v);
    };
    (write(values), ...);
    return w;
}
// payload() writes a number of B() as a byte, and one of S() as a short.
inline int8_t B(int v) { return int8_t(v); }
inline int16_t S(int v) { return int16_t(v); }

// `type` is 0 for an account with a password, and 1 for a quick account. `index` is for a client that logs in again
// while a hero plays: the place of this hero in the list, or -1 for none.
inline void login(RawClient& client, const std::string& user, const std::string& pass, int type = 0, int index = -1) {
    const auto zoom = B(2), device = B(2);
    const std::string version = "1.2.9", extra, tag(42, 't');
    client.send(RawClient::LOGIN, payload(B(type), user, pass, zoom, version, device, B(index), extra, tag));
}

// Returns the text of a dialog, which comes after its number, its kind and its title.
inline std::string dialogText(myReader in) {
    in.readShort();
    in.readByte();
    in.readUTF();
    return in.readUTF();
}

// A hero in the list from which the player chooses.
struct Listed {
    int id, clazz;
    int body;            // the picture of his clothes
    int state, minutes;  // whether he is locked or about to be deleted, and for how long still
    std::string name;
};
// Reads that list.
inline std::vector<Listed> heroes(myReader in) {
    std::vector<Listed> all;
    for (int n = in.readByte(); n > 0; n--) {
        Listed hero{};
        hero.id = in.readShort();
        hero.name = in.readUTF();
        hero.clazz = in.readByte();
        for (int i = 0; i < 4; i++) in.readShort();  // level, head, hair and the clan's flag
        // The picture of what the hero wears in each slot. Only that of his clothes is kept. The others are written
        // into `posMark`, a field of the reader that is not used here.
        constexpr int clothes = 3;
        for (int slot = 0, slots = in.readByte(); slot < slots; slot++)
            if (in.readByte() == 1) (slot == clothes ? hero.body : in.posMark) = in.readShort();
        hero.state = in.readByte();
        if (hero.state != 0) hero.minutes = in.readInt();
        all.push_back(hero);
    }
    EXPECT_EQ(in.available(), 0);
    return all;
}

struct ReceivedMap {
    int map;            // its number
    int x, y;           // where the hero is
    int columns, rows;  // of tiles
    std::string name;
    std::vector<std::pair<int, int>> exits;
    std::vector<std::string> destinations;  // the names of the maps to which the exits lead
};
// Reads a map, and expects the message to end with it.
inline ReceivedMap readMap(myReader in) {
    ReceivedMap received{};
    received.map = in.readShort();
    in.readByte();  // the area
    in.readByte();  // whether the hero is a spectator
    received.x = in.readShort();
    received.y = in.readShort();
    for (int i = 0; i < 4; i++) EXPECT_GT(in.readInt(), 0);  // his health and mana, and the most that he can have
    EXPECT_EQ(in.readByte(), 1);                             // the map has tiles
    in.readByte();                                           // what kind of map it is
    myReader tiles(in.readBytes(in.readInt()));
    received.columns = tiles.readByte();
    received.rows = tiles.readByte();
    constexpr int tileSets = 15;
    EXPECT_LT(tiles.readByte(), tileSets);
    EXPECT_EQ(tiles.available(), received.columns * received.rows);
    myReader things(in.readBytes(in.readInt()));
    constexpr int bytesOfThing = 6;
    things.readBytes(bytesOfThing * things.readShort());
    // Each animation among the things has a name and a description.
    for (int texts = 2 * things.readShort(); texts > 0; texts--) things.readBytes(things.readByte());
    EXPECT_EQ(things.available(), 0);
    for (int n = in.readByte(); n > 0; n--) {
        received.destinations.push_back(in.readUTF());
        EXPECT_FALSE(received.destinations.back().empty());
        const int x = in.readShort();
        const int y = in.readShort();
        received.exits.emplace_back(x, y);
    }
    in.readByte();                              // the background
    EXPECT_GT(in.readShort(), 0);               // how high the background stands
    for (int i = 0; i < 3; i++) in.readByte();  // the weather, how much of it, and how the hero has come
    received.name = in.readUTF();
    EXPECT_EQ(in.available(), 0);
    return received;
}

// Makes a quick account, which needs no password. Makes a hero of this name in it, and brings him to his first map.
inline ReceivedMap play(RawClient& client, const std::string& name) {
    client.askForKey();
    const int quickAccount = 1;
    login(client, "", "", quickAccount);
    client.await(RawClient::LIST_CHAR);
    const auto swordsman = B(2);
    const auto head = S(0), hair = S(24);
    client.send(RawClient::CREATE_CHAR, payload(name, swordsman, head, hair));
    const auto hero = heroes(client.await(RawClient::LIST_CHAR)).at(0);
    const auto chosenByPlayer = B(1);
    const auto unused = S(0);
    client.send(RawClient::SELECT_CHAR, payload(S(hero.id), chosenByPlayer, unused));
    const auto map = readMap(client.await(RawClient::CHANGE_MAP));
    const auto alwaysZero = B(0);
    client.send(RawClient::CHANGE_MAP, payload(S(map.map), alwaysZero));
    client.await(RawClient::LIST_NPC);
    return map;
}
