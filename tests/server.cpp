/*
 * A small client puts bytes straight onto a loopback socket to test the server's framing. A
 * connection starts in plain bytes with greet, which fetches the session key. From then on send
 * and receive XOR what passes, and each direction counts its own place in the key, so greet has to
 * come before send. The test spoils two connections in different ways and expects the server to
 * end both.
 */
#include "server/Server.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// A client of a few lines, written from the layouts: what the real one misreads shows here.
class RawClient {
public:
    explicit RawClient(int port) : fd(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in to{};
        to.sin_family = AF_INET;
        to.sin_port = htons(uint16_t(port));
        to.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const timeval patience{10, 0};
        setsockopt(fd, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        if (connect(fd, reinterpret_cast<sockaddr*>(&to), sizeof to) != 0) throw std::runtime_error("no server");
    }
    ~RawClient() { ::close(fd); }

    void raw(const Bytes& bytes) { (void)!::send(fd, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

    void greet() {
        // The request goes out unencrypted: an opcode and a length of 0. The answer is read in
        // plain too, because key is still empty.
        raw({-27, 0, 0});
        auto [opcode, reader] = receive();
        if (opcode != -27) throw std::runtime_error("no key");
        key = reader.readBytes(reader.readByte());
        // The key arrives chained: each byte was XORed with the one before it. Going upwards
        // undoes this, since key[i - 1] is already decoded: 5, 3, 6 becomes 5, 6, 0.
        for (size_t i = 1; i < key.size(); i++) key[i] ^= key[i - 1];
    }

    void send(int opcode, const myWriter& w = {}) {
        myWriter frame;
        frame.writeByte(opcode);
        frame.writeShort(w.size());
        frame.write(w.getData());
        auto bytes = frame.getData();
        for (auto& b : bytes) b ^= key[out++ % key.size()];
        raw(bytes);
    }

    std::pair<int, myReader> receive() {
        const int opcode = read(1)[0];
        // These four opcodes have a length of four bytes, which can say more than the 65535 of the
        // usual two.
        const bool big = opcode == 76 || opcode == -101 || opcode == -93 || opcode == -39;
        auto head = myReader(read(big ? 4 : 2));
        const int length = big ? head.readInt() : head.readUnsignedShort();
        return {opcode, myReader(read(size_t(length)))};
    }

    // The next message of that opcode; others are passed over.
    myReader await(int opcode) {
        for (;;) {
            auto [got, reader] = receive();
            if (got == opcode) return reader;
        }
    }

    bool closed() {
        char c;
        return recv(fd, &c, 1, 0) <= 0;
    }

private:
    Bytes read(size_t n) {
        Bytes bytes(n);
        for (size_t have = 0; have < n;) {
            const auto got = recv(fd, bytes.data() + have, n - have, 0);
            if (got <= 0) throw std::runtime_error("the server is gone");
            have += size_t(got);
        }
        if (!key.empty())
            for (auto& b : bytes) b ^= key[in++ % key.size()];
        return bytes;
    }

    int fd;
    Bytes key;
    size_t in = 0, out = 0;
};

TEST(Server, ABadConnectionEndsAlone) {
    server::Server server;
    RawClient good(server.port());
    good.greet();
    RawClient stranger(server.port());
    stranger.raw({1, 2, 3});
    EXPECT_TRUE(stranger.closed());
    RawClient garbled(server.port());
    garbled.greet();
    garbled.send(127);
    EXPECT_TRUE(garbled.closed());
}

}  // namespace
