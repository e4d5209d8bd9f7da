#pragma once
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

#include "server/net/Server.h"
#include "tests/support/Home.h"

// A small client written from the layouts of the messages, so that it does not share the mistakes of the real one. It
// steps the server, whose time passes only while this client waits.
class RawClient {
public:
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
        sendRaw({-27, 0, 0});
        auto [opcode, reader] = receive();
        if (opcode != -27) throw std::runtime_error("no key");
        key = reader.readBytes(reader.readByte());
        // The server sends each byte of the key but the first as its exclusive or with the byte before it.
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
        // Pictures and effects may be long, so these have a length of four bytes.
        const bool hasLongLength = opcode == 76 || opcode == -101 || opcode == -93 || opcode == -39;
        auto head = myReader(read(hasLongLength ? 4 : 2));
        const int length = hasLongLength ? head.readInt() : head.readUnsignedShort();
        return {opcode, myReader(read(size_t(length)))};
    }

    // Returns the next message with that opcode, and skips others.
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

    ssize_t readSome(void* into, size_t mostBytes) {
        for (const auto end = waited + timeToWait; waited < end; waited += 5) {
            const auto got = recv(fd, into, mostBytes, MSG_DONTWAIT);
            if (got >= 0 || errno != EAGAIN) return got;
            // The server's system may hold data back until this client confirms what has come. Confirm it now, so that
            // none of the server's time passes meanwhile.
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
    int64_t waited = 0;
    Bytes key;
    size_t in = 0, out = 0;
};

// Returns the options of a stepped server that keeps its data in the folder `data`, or keeps nothing when that is "".
inline server::Options optionsFor(const std::string& data, const std::string& pictures = "build/res") {
    server::Options options;
    options.data = data;
    options.pictures = pictures;
    options.isStepped = true;
    return options;
}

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
// Give a number the width that payload() writes: a byte or a short.
inline int8_t B(int v) { return int8_t(v); }
inline int16_t S(int v) { return int16_t(v); }

inline void login(RawClient& client, const std::string& user, const std::string& pass, int type = 0, int index = -1) {
    client.send(-2, payload(B(type), user, pass, B(2), "1.2.9", B(2), B(index), "", std::string(42, 't')));
}

inline std::string dialogText(myReader in) {
    in.readShort();
    in.readByte();
    in.readUTF();
    return in.readUTF();
}

struct Listed {
    int id, clazz, body, state, minutes;
    std::string name;
};
inline std::vector<Listed> heroes(myReader in) {
    std::vector<Listed> all;
    for (int n = in.readByte(); n > 0; n--) {
        Listed hero{};
        hero.id = in.readShort();
        hero.name = in.readUTF();
        hero.clazz = in.readByte();
        for (int i = 0; i < 4; i++) in.readShort();
        // Keeps only what the hero wears in slot 3. The others are read into `posMark`, which nobody needs here.
        for (int slot = 0, slots = in.readByte(); slot < slots; slot++)
            if (in.readByte() == 1) (slot == 3 ? hero.body : in.posMark) = in.readShort();
        hero.state = in.readByte();
        if (hero.state != 0) hero.minutes = in.readInt();
        all.push_back(hero);
    }
    EXPECT_EQ(in.available(), 0);
    return all;
}

struct Arrival {
    int map, x, y, columns, rows;
    std::string name;
    std::vector<std::pair<int, int>> exits;
    std::vector<std::string> ways;  // the names of the maps to which the exits lead
};
// Reads a map by its layout, and expects nothing to be left over.
inline Arrival readMap(myReader in) {
    Arrival a{};
    a.map = in.readShort();
    in.readByte();
    in.readByte();
    a.x = in.readShort();
    a.y = in.readShort();
    for (int i = 0; i < 4; i++) EXPECT_GT(in.readInt(), 0);
    EXPECT_EQ(in.readByte(), 1);
    in.readByte();
    myReader tiles(in.readBytes(in.readInt()));
    a.columns = tiles.readByte();
    a.rows = tiles.readByte();
    EXPECT_LT(tiles.readByte(), 15);
    EXPECT_EQ(tiles.available(), a.columns * a.rows);
    myReader things(in.readBytes(in.readInt()));
    things.readBytes(6 * things.readShort());
    for (int texts = 2 * things.readShort(); texts > 0; texts--) things.readBytes(things.readByte());
    EXPECT_EQ(things.available(), 0);
    for (int n = in.readByte(); n > 0; n--) {
        a.ways.push_back(in.readUTF());
        EXPECT_FALSE(a.ways.back().empty());
        const int x = in.readShort();
        const int y = in.readShort();
        a.exits.emplace_back(x, y);
    }
    in.readByte();
    EXPECT_GT(in.readShort(), 0);
    for (int i = 0; i < 3; i++) in.readByte();
    a.name = in.readUTF();
    EXPECT_EQ(in.available(), 0);
    return a;
}

// Makes a new quick account, which is one made without a name and a password, with one hero, and brings him to his
// first map.
inline Arrival play(RawClient& client, const std::string& name) {
    client.askForKey();
    login(client, "", "", 1);
    client.await(-4);  // the list of heroes
    client.send(-8, payload(name, B(2), S(0), S(24)));
    const auto hero = heroes(client.await(-4)).at(0);
    client.send(-9, payload(S(hero.id), B(1), S(0)));
    const auto map = readMap(client.await(0));
    client.send(0, payload(S(map.map), B(0)));
    client.await(16);  // the people of the map
    return map;
}
