#include <benchmark/benchmark.h>

#include "net/FrameReader.h"
#include "ratio.h"

// Measures how fast a stream of 100,000 messages of 200 bytes is decoded, in pieces as they come from the socket.
// Returns false if that takes more than three times as long as one exclusive-or loop over the stream.
bool measureDecoding() {
    constexpr int messages = 100'000, size = 200;
    Bytes reply{100};
    for (int i = 0; i < 100; i++) reply.push_back(int8_t(i * 7 + 1));
    const auto key = SessionKey::fromReply(reply);

    Bytes stream;
    for (int i = 0; i < messages; i++) {
        stream.insert(stream.end(), {10, 0, int8_t(size)});
        stream.resize(stream.size() + size, int8_t(i));
    }
    SessionKey(key).apply(stream.data(), stream.size());

    const auto decode = [&] {
        FrameReader reader;
        reader.setKey(key);
        int count = 0;
        constexpr size_t piece = 64 * 1024;
        for (size_t at = 0; at < stream.size(); at += piece)
            reader.feed(stream.data() + at, std::min(piece, stream.size() - at), [&](int8_t, Bytes payload) {
                benchmark::DoNotOptimize(payload.data());
                count++;
            });
        if (count != messages) std::abort();
    };
    Bytes copy(stream.size());
    const auto bare = [&] {
        for (size_t i = 0; i < stream.size(); i++) copy[i] = stream[i] ^ 0x55;
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    };
    return ratio("decoding a stream of messages / one exclusive-or loop", 3, decode, bare);
}
