// Measures how long the game works from one tick to the next, and how much memory it gains, while a server sends as
// fast as it can.
#include <unistd.h>

#include <asio.hpp>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <thread>

#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Png.h"
#include "engine/Video.h"
#include "game/ObjectData.h"
#include "net/Cmd_Message.h"
#include "net/GlobalMessageHandler.h"
#include "net/Message.h"
#include "net/Session_ME.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "tests/support/Pictures.h"
#include "village.h"

namespace {

using asio::ip::tcp;
using engine::App;
using Steady = std::chrono::steady_clock;

// The second figure in statm is the resident memory in pages. With pages of 4,096 bytes, 25,600 of
// them give 100.
double megabytesInUse() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

bool checkLimit(const std::string& name, double value, double most, const std::string& remark) {
    std::printf("%-60s %5.2f   at most %.2f   (%s)%s\n", name.c_str(), value, most, remark.c_str(),
                value > most ? "   TOO MUCH" : "");
    return value <= most;
}

// One kind of flood: `write` fills in the payload of message `number`, and the server adds the
// command and the length.
struct Flood {
    const char* name;
    int8_t command;
    void (*write)(myWriter& out, int number);
};

const Flood floodKinds[] = {
    {"chat lines", Cmd_Message::CHAT_TAB,
     [](myWriter& out, int number) {
         // Odd numbers share one sender, and even ones have a sender each, such as "Sailor 2", so
         // one round brings 1,501 different names.
         out.writeUTF(number % 2 ? "Ann" : "Sailor " + std::to_string(number));
         out.writeUTF("abcdefghijklmnopqrstuvwxyza");
     }},
    {"moves", Cmd_Message::OBJ_MOVE,
     [](myWriter& out, int number) {
         out.writeByte(MainObject::CAT_PLAYER);
         // The ids run from 1 to 300, as makePeople() gives them out, so the moves concern people
         // who are on the map. The y below stays between 60 and 269.
         out.writeShort(1 + number % 300);
         out.writeShort(number * 37 % village::w);
         out.writeShort(60 + number * 53 % (village::h - 60));
     }},
    {"256x256 pictures", Cmd_Message::LOAD_IMAGE,
     [](myWriter& out, int number) {
         // Encoded once, on first use, and then copied into each of the messages, which differ
         // only in their id.
         static const Bytes picture = blackPng(256, 256, 30'000);
         out.writeShort(ObjectData::CHAR_PART + 100 + number);
         out.write(picture);
     }},
};

// A server. It sends a session key that changes nothing, and then the same 3,000 messages over and over until the
// client goes.
class Server {
public:
    // Packs the whole round in advance, so that the thread has nothing to do but write. A message
    // is its command, its length in two bytes, and its payload; the length must therefore fit in a
    // short.
    explicit Server(const Flood& flood) {
        myWriter stream;
        for (int number = 0; number < 3000; number++) {
            myWriter out;
            flood.write(out, number);
            stream.writeByte(flood.command);
            stream.writeShort(int(out.getData().size()));
            stream.write(out.getData());
        }
        thread = std::jthread([this, bytes = stream.getData()] {
            auto client = acceptor.accept();
            const Bytes key{Cmd_Message::GET_SESSION_ID, 0, 2, 1, 0};
            std::error_code gone;
            asio::write(client, asio::buffer(key), gone);
            while (!gone && !isOver) asio::write(client, asio::buffer(bytes), gone);
        });
    }
    // The members are then destroyed from the last to the first, so `thread` is joined while the
    // acceptor and the flag still exist. The flag is only looked at between writes: a write that
    // waits for a client who no longer reads ends only when that client closes the connection.
    ~Server() { isOver = true; }
    int port() const { return acceptor.local_endpoint().port(); }

private:
    asio::io_context io;
    // Port 0 lets the system choose a free one, which port() then reports.
    tcp::acceptor acceptor{io, {asio::ip::address_v4::loopback(), 0}};
    std::atomic<bool> isOver = false;
    // Must stay the last member: it uses the others from its start until it is joined.
    std::jthread thread;
};

// Runs one flood after the other, and measures the time and the memory in every tick.
class FloodMeter : public IMessageHandler {
public:
    void begin() {
        // The server listens as soon as it is constructed, so the client can connect at once, even
        // before the thread accepts.
        server = std::make_unique<Server>(floodKinds[index]);
        Session_ME::gI()->setHandler(this);
        Session_ME::gI()->connect("127.0.0.1", server->port());
        memoryBefore = peakMemory = megabytesInUse();
        longestTick = 0;
        delivered = 0;
        lastTick = village::millisAtWork();
        end = Steady::now() + std::chrono::seconds(2);
        App::addJob({{0, [this] { tick(); }}});
    }
    bool good = true;

private:
    void onMessage(const Ref<Message>& msg) override {
        // Counted before it is handled, as proof that the flood has arrived.
        delivered++;
        GlobalMessageHandler::gI()->onMessage(msg);
    }
    void onConnectOK() override {}
    void onConnectionFail() override { good = false; }
    void onDisconnected() override { good = false; }

    void tick() {
        const double now = village::millisAtWork();
        // exchange() hands back the time of the previous call and stores the present one. The
        // difference is this thread's processor time, so waiting does not count, but all work
        // between two calls does, including the handling of messages.
        longestTick = std::max(longestTick, now - std::exchange(lastTick, now));
        peakMemory = std::max(peakMemory, megabytesInUse());
        if (Steady::now() < end) return App::addJob({{0, [this] { tick(); }}});
        // The client has to go first: destroying the server joins its thread, which may be stuck
        // in a write until the connection closes.
        Session_ME::gI()->stop();
        server.reset();
        const auto name = std::string("a flood of ") + floodKinds[index].name;
        // Without this, a flood that never came would pass both limits below with ease.
        good &= delivered > 0;
        // The limit of 3 means 99 ms of work between two calls.
        good &= checkLimit(name + ": the longest tick / its 33 ms", longestTick / village::tickMillis, 3,
                           std::to_string(delivered) + " messages");
        good &= checkLimit(name + ": memory gained", peakMemory - memoryBefore, 256, "MB");
        if (++index < std::size(floodKinds))
            begin();
        else
            App::quit();
    }

    size_t index = 0;
    std::unique_ptr<Server> server;
    Steady::time_point end;
    double memoryBefore = 0, peakMemory = 0, lastTick = 0, longestTick = 0;
    long delivered = 0;
};

}  // namespace

bool measureMessageFloods() {
    engine::Clock::release();
    // The queued jobs point to the meter, so it must outlive run(). It does: tick() quits only
    // when it adds no further job.
    FloodMeter meter;
    meter.begin();
    App::run();
    return meter.good;
}

// Measures the memory for a thousand large pictures that nobody has asked for, and for ten of them drawn in turn.
bool measureLargePictures() {
    constexpr int side = 4096, drawn = 10;
    // Keeps the pictures at the largest size the decoder allows: 16,777,216 pixels, or 64 MB at
    // four bytes each. Ten of them kept decoded would take 640 MB, far above the limit.
    static_assert(side * side == engine::png::mostPixels);
    const Bytes picture = blackPng(side, side);
    const double memoryBefore = megabytesInUse();
    double peakMemory = memoryBefore;
    for (int id = 0; id < 1000; id++) ObjectData::SetImage(ObjectData::ITEM + id, picture);
    bool good =
        checkLimit("1,000 unasked pictures of 4096x4096: memory gained", megabytesInUse() - memoryBefore, 256, "MB");
    const auto g = make<mGraphics>();
    // Each picture is drawn for 20 frames in a row: frames 0 to 19 show the first, 20 to 39 the
    // second.
    for (int frame = 0; frame < 20 * drawn; frame++) {
        engine::video::begin();
        g->drawImage(ObjectData::hashImageItem->get(frame / 20)->img, 0, 0, 0);
        engine::video::present();
        peakMemory = std::max(peakMemory, megabytesInUse());
    }
    // The check stands before `good`, so that it runs and prints even when the first one has
    // failed. Its starting point also lies before the thousand pictures arrived.
    return checkLimit("ten of them drawn in turn: memory gained", peakMemory - memoryBefore, 256, "MB") && good;
}
