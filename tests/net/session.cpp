// The connection: its key, its frames, and how it ends.
#include <gtest/gtest.h>

#include <asio.hpp>
#include <atomic>
#include <barrier>
#include <filesystem>
#include <thread>

#include "engine/Clock.h"
#include "engine/Tcp.h"
#include "net/Cmd_Message.h"
#include "net/IMessageHandler.h"
#include "net/Message.h"
#include "net/Session_ME.h"

namespace {

using asio::ip::tcp;

Bytes bytes(std::initializer_list<int> list) {
    Bytes b;
    for (const int v : list) b.push_back(int8_t(v));
    return b;
}

Bytes operator+(Bytes a, const Bytes& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
}

// The server's end of one connection, written after the protocol and without the client's code.
class Peer {
public:
    explicit Peer(tcp::socket s) : socket(std::move(s)) {}

    Bytes readPlain(size_t n) {
        Bytes b(n);
        std::error_code e;
        b.resize(asio::read(socket, asio::buffer(b), e));
        return b;
    }
    Bytes read(size_t n) {
        Bytes b = readPlain(n);
        for (auto& v : b) v ^= key[in++ % key.size()];
        return b;
    }
    // Returns the opcode, length and payload of the next request; nothing at the end of the stream.
    Bytes readFrame() {
        const Bytes head = read(3);
        if (head.size() < 3) return {};
        const Bytes payload = read(size_t(uint8_t(head[1])) << 8 | uint8_t(head[2]));
        return head + payload;
    }
    void writePlain(const Bytes& b) {
        std::error_code e;
        asio::write(socket, asio::buffer(b), e);
    }
    void write(Bytes b) {
        for (auto& v : b) v ^= key[out++ % key.size()];
        writePlain(b);
    }
    // Answers the request for the key, whose bytes are 5, 5^6 and 5^6^7.
    void giveKey() {
        if (readPlain(3) != bytes({-27, 0, 0})) return;
        writePlain(bytes({-27, 0, 4, 3, 5, 6, 7}));
    }
    void close() { socket.close(); }

    tcp::socket socket;

private:
    const Bytes key = bytes({5, 3, 4});
    size_t in = 0, out = 0;
};

struct Port {
    Peer accept() { return Peer(acceptor.accept()); }
    int number() const { return acceptor.local_endpoint().port(); }
    void open(Session_ME* session) { session->connect("127.0.0.1", number()); }

    asio::io_context io;
    tcp::acceptor acceptor{io, tcp::endpoint(asio::ip::address_v4::loopback(), 0)};
};

// Notes what the session tells its handler.
struct Listener : IMessageHandler {
    void onMessage(const Ref<Message>& msg) override {
        heard += std::to_string(msg->command) + ":" + std::to_string(msg->reader().available()) + " ";
        if (then) then();
    }
    void onConnectionFail() override { heard += "fail "; }
    void onDisconnected() override { heard += "lost "; }
    void onConnectOK() override { heard += "ok "; }

    // Delivers until the latest entry is `last`, and returns all that was noted. Gives up after five minutes, so that
    // only an entry that never comes fails a test, even on a busy machine.
    std::string until(const std::string& last) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
        while (!heard.ends_with(last + " ") && std::chrono::steady_clock::now() < end) {
            Session_ME::gI()->update();
            std::this_thread::yield();
        }
        return heard;
    }

    std::string heard;
    std::function<void()> then;
};

Message message(int8_t command, const Bytes& payload = {}) {
    Message m;
    m.create(command);
    m.writer().write(payload);
    return m;
}

int openSockets() {
    int n = 0;
    for (const auto& entry : std::filesystem::directory_iterator("/proc/self/fd")) {
        std::error_code gone;
        if (std::filesystem::read_symlink(entry, gone).string().starts_with("socket:")) n++;
    }
    return n;
}

class Session : public testing::Test {
protected:
    void SetUp() override {
        engine::Clock::set(1'000'000);
        session->setHandler(&listener);
    }
    void TearDown() override {
        session->stop();
        engine::Clock::release();
    }

    // Sends more than a connection takes while its peer reads nothing, so that one of these requests is half sent.
    void flood(int8_t command) {
        for (int i = 0; i < floodSize; i++) {
            session->sendMessage(message(command, Bytes(60'000, int8_t(i))));
            engine::Tcp::waitUntilIdle();
        }
    }
    static Bytes fromFlood(int8_t command, int i) {
        return Bytes{command, int8_t(60'000 >> 8), int8_t(60'000 & 0xFF)} + Bytes(60'000, int8_t(i));
    }
    static constexpr int floodSize = 250;

    Session_ME* session = Session_ME::gI();
    Listener listener;
    Port port;
};

TEST_F(Session, RequestsWaitForTheKeyAndLeaveInOrder) {
    session->sendMessage(message(46, bytes({9})));
    port.open(session);
    EXPECT_TRUE(session->isConnected());
    session->sendMessage(message(1, bytes({1, 2, 3, 4})));
    session->sendMessage(message(30));
    // The session copies a message when it is sent. A byte that is added later does not leave.
    Message later = message(34, bytes({7, 7}));
    session->sendMessage(later);
    later.writer().writeByte(8);

    auto peer = port.accept();
    peer.giveKey();
    EXPECT_EQ(peer.readFrame(), bytes({46, 0, 1, 9}));
    EXPECT_EQ(peer.readFrame(), bytes({1, 0, 4, 1, 2, 3, 4}));
    EXPECT_EQ(peer.readFrame(), bytes({30, 0, 0}));
    EXPECT_EQ(peer.readFrame(), bytes({34, 0, 2, 7, 7}));
}

TEST_F(Session, MessagesArriveWholeHoweverTheyAreCut) {
    port.open(session);
    auto peer = port.accept();
    ASSERT_EQ(peer.readPlain(3), bytes({-27, 0, 0}));
    // The key and the first messages come in one piece: a short message, an empty one, and one whose length has four
    // bytes.
    Bytes stream = bytes({74, 0, 2, 1, 2, 10, 0, 0, 76, 0, 1, 0x11, 0x70}) + Bytes(70'000, 3);
    const int key[] = {5, 3, 4};
    for (size_t i = 0; i < stream.size(); i++) stream[i] ^= int8_t(key[i % 3]);
    peer.writePlain(bytes({-27, 0, 4, 3, 5, 6, 7}) + stream);
    EXPECT_EQ(listener.until("76:70000"), "ok 74:2 10:0 76:70000 ");
}

TEST_F(Session, AFloodWaitsAtTheServerAndComesInTurnsAndInOrder) {
    constexpr int messages = 400, size = 30'000;
    port.open(session);
    auto peer = port.accept();
    peer.giveKey();
    std::string expected = "ok ";
    for (int i = 0; i < messages; i++) expected += "10:" + std::to_string(size + i) + " ";
    peer.socket.non_blocking(true);
    Bytes stream;
    for (int i = size; i < size + messages; i++) {
        stream.insert(stream.end(), {10, int8_t(i >> 8), int8_t(i)});
        stream.resize(stream.size() + size_t(i));
    }
    const int8_t key[] = {5, 3, 4};
    for (size_t i = 0; i < stream.size(); i++) stream[i] ^= key[i % 3];
    auto left = asio::buffer(stream);
    // Writes until the client takes no more.
    const auto flood = [&] {
        for (size_t taken = 1; taken > 0; left += taken) {
            engine::Tcp::waitUntilIdle();
            std::error_code full;
            taken = peer.socket.write_some(left, full);
        }
        engine::Tcp::waitUntilIdle();
    };
    const auto count = [&] { return std::ranges::count(listener.heard, ':'); };

    flood();
    session->update();
    EXPECT_GT(count(), 0);
    EXPECT_LT(count(), messages / 2) << "the rest was not read";

    flood();
    const auto before = count();
    listener.then = [] { engine::Clock::advance(5); };
    for (int i = 0; i < 3; i++) session->update();
    EXPECT_EQ(count() - before, 2) << "its turn is over, and the game has one";

    listener.then = nullptr;
    engine::Clock::advance(33);
    while (left.size() > 0) {
        flood();
        session->update();
    }
    EXPECT_EQ(listener.until("10:" + std::to_string(size + messages - 1)), expected);
}

// For the address sanitizer: the session stops while the connection's thread is still reading.
TEST_F(Session, StopsWhileBytesArrive) {
    for (int i = 0; i < 40; i++) {
        listener.heard.clear();
        session->setHandler(&listener);
        port.open(session);
        std::jthread sender([peer = port.accept()]() mutable {
            peer.giveKey();
            peer.write(bytes({10, 0, 0, 76, 0, 8, 0, 0}) + Bytes(0x7FFFF));
            peer.close();
        });
        listener.then = [&] { session->stop(); };
        EXPECT_EQ(listener.until("10:0"), "ok 10:0 ");
    }
}

TEST_F(Session, AnEarlyEndIsAFailureAndALateOneALoss) {
    for (const bool late : {false, true}) {
        listener.heard.clear();
        port.open(session);
        auto peer = port.accept();
        peer.giveKey();
        peer.write(bytes({10, 0, 0}));
        listener.until("10:0");
        engine::Clock::advance(late ? 501 : 500);
        peer.write(bytes({11, 0, 0}));
        peer.close();
        EXPECT_EQ(listener.until(late ? "lost" : "fail"), late ? "ok 10:0 11:0 lost " : "ok 10:0 11:0 fail ");
        EXPECT_FALSE(session->isConnected());
    }
}

TEST_F(Session, ClosingIsSilentAndKeepsWhatWaitsToBeSent) {
    port.open(session);
    auto first = port.accept();
    first.giveKey();
    first.write(bytes({10, 0, 0, 11, 0, 0}));
    flood(18);
    // The handler closes the session in the middle of the delivery.
    listener.then = [&] { session->close(); };
    EXPECT_EQ(listener.until("10:0"), "ok 10:0 ");
    int next = 0;
    while (first.readFrame() == fromFlood(18, next)) next++;
    EXPECT_LT(next, floodSize);
    first.close();
    session->sendMessage(message(30));
    session->update();
    EXPECT_EQ(listener.heard, "ok 10:0 ");

    listener.then = {};
    session->setHandler(&listener);
    port.open(session);
    auto second = port.accept();
    second.giveKey();
    for (; next < floodSize; next++) ASSERT_EQ(second.readFrame(), fromFlood(18, next));
    EXPECT_EQ(second.readFrame(), bytes({30, 0, 0}));
}

TEST_F(Session, AConnectionFailsWhenNobodyIsAtTheAddress) {
    const int closed = port.number();
    port.acceptor.close();
    session->connect("127.0.0.1", closed);
    EXPECT_EQ(listener.until("fail"), "fail ");
    EXPECT_FALSE(session->isConnected());
}

TEST_F(Session, AnAccountIsNotShownToAnotherServer) {
    port.open(session);
    session->sendMessage(message(-2, bytes({1})));
    session->sendMessage(message(-7, bytes({4})));
    port.accept().close();
    listener.until("fail");
    // The same server still gets the login, but only once, although the player has pressed the button again.
    session->sendMessage(message(-2, bytes({2})));
    port.open(session);
    {
        auto peer = port.accept();
        peer.giveKey();
        EXPECT_EQ(peer.readFrame(), bytes({-7, 0, 1, 4}));
        EXPECT_EQ(peer.readFrame(), bytes({-2, 0, 1, 2}));
    }
    listener.heard.clear();
    listener.until("fail");

    session->sendMessage(message(-6));
    session->sendMessage(message(-7, bytes({8})));
    Port other;
    other.open(session);
    auto peer = other.accept();
    peer.giveKey();
    EXPECT_EQ(peer.readFrame(), bytes({-7, 0, 1, 8}));

    // Nor is a login sent again that was half sent when the player tried anew.
    flood(-2);
    session->close();
    other.open(session);
    auto next = other.accept();
    next.giveKey();
    EXPECT_EQ(next.readFrame(), fromFlood(-2, floodSize - 1));
}

// Each bad input is reported in one line of the log. All but a second key end the connection.
TEST_F(Session, BadInputIsReportedOnce) {
    const Bytes key = bytes({-27, 0, 4, 3, 5, 6, 7});
    struct Case {
        const char* what;
        Bytes plain, coded;
        bool ends;
    };
    const Case cases[] = {
        {"a key of no bytes", bytes({-27, 0, 1, 0}), {}, true},
        {"a negative count", bytes({-27, 0, 2, -1, 1}), {}, true},
        {"a key shorter than it says", bytes({-27, 0, 3, 9, 1, 1}), {}, true},
        {"an answer without a count", bytes({-27, 0, 0}), {}, true},
        {"a message before the key", bytes({-39, 0, 0, 0, 0}), {}, true},
        {"17 MB", key, bytes({-101, 1, 16, 0, 0}), true},
        {"a negative length", key, bytes({76, -1, -1, -1, -1}), true},
        {"cut in the opcode's length", key, bytes({10, 0}), true},
        {"cut in the payload", key, bytes({10, 0, 5, 1, 2}), true},
        {"a second key", key, bytes({-27, 0, 2, 1, 1}), false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        listener.heard.clear();
        session->setHandler(&listener);
        testing::internal::CaptureStderr();
        port.open(session);
        auto peer = port.accept();
        peer.readPlain(3);
        peer.writePlain(c.plain);
        peer.write(c.coded);
        if (c.ends) {
            peer.socket.shutdown(tcp::socket::shutdown_send);
            EXPECT_EQ(listener.until("fail"), "ok fail ");
        } else {
            peer.write(bytes({10, 0, 0}));
            EXPECT_EQ(listener.until("10:0"), "ok 10:0 ");
            session->close();
        }
        const std::string log = testing::internal::GetCapturedStderr();
        EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
    }
}

TEST_F(Session, AFrameThatCannotBeFramedIsRefused) {
    testing::internal::CaptureStderr();
    session->sendMessage(message(18, Bytes(65'536, 'x')));
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "CHAT_TAB is not sent: no frame takes 65536 bytes\n");
    session->sendMessage(message(18, Bytes(65'535, 'x')));
    port.open(session);
    auto peer = port.accept();
    peer.giveKey();
    EXPECT_EQ(peer.readFrame().size(), 65'538u);
}

// Connections come and go while three threads send without a pause. The echoing peer must get every request exactly
// once and in its sender's order, whichever connection carries it.
TEST_F(Session, NothingIsLostOrDoubledOverAThousandConnections) {
    constexpr int rounds = 1000, senders = 3, each = 3;
    const int before = openSockets();
    std::atomic<int> arrived = 0;
    std::vector<std::vector<int>> got(senders);
    std::atomic<bool> done = false;
    std::thread echo([&] {
        while (true) {
            auto peer = port.accept();
            if (done) return;
            peer.giveKey();
            for (Bytes frame = peer.readFrame(); !frame.empty(); frame = peer.readFrame()) {
                myReader in(frame);
                in.readBytes(3);
                const int sender = in.readByte();
                got[size_t(sender)].push_back(in.readInt());
                arrived++;
                peer.write(frame);
            }
        }
    });

    std::barrier round(senders + 1);
    std::vector<std::thread> threads;
    for (int s = 0; s < senders; s++)
        threads.emplace_back([&, s] {
            for (int i = 0; i < rounds * each; i++) {
                if (i % each == 0) round.arrive_and_wait();
                myWriter out;
                out.writeByte(s);
                out.writeInt(i);
                session->sendMessage(message(10, out.getData()));
            }
        });
    const auto wait = [&](int n) {
        while (arrived < n) {
            session->update();
            std::this_thread::yield();
        }
    };
    for (int r = 0; r < rounds; r++) {
        session->setHandler(&listener);
        port.open(session);
        round.arrive_and_wait();
        // In turn the connection is closed at once, after the next request has arrived, and after all requests of the
        // rounds before have.
        if (r % 3 == 1) wait(std::min(arrived + 1, (r + 1) * senders * each));
        if (r % 3 == 2) wait(r * senders * each);
        session->close();
    }
    for (auto& t : threads) t.join();
    port.open(session);
    wait(rounds * senders * each);
    session->stop();
    done = true;
    port.open(session);
    echo.join();
    session->stop();

    for (const auto& list : got) {
        ASSERT_EQ(list.size(), size_t(rounds * each));
        for (int i = 0; i < int(list.size()); i++) ASSERT_EQ(list[size_t(i)], i);
    }
    EXPECT_EQ(openSockets(), before);
}

}  // namespace
