#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "platform/handles.h"

namespace engine {
class AudioClip;
}

// A single sound of the resource store, played by itself.
class MyAudioClip : public Object {
public:
    // Such as "res/sound/s0".
    void create(const std::string& filename);
    // Once, over whatever plays already.
    void Play();
    bool isPlaying() const { return false; }

    std::string name;
    // Empty when the store has no such sound.
    std::shared_ptr<engine::AudioClip> clip;
    // When it was last played.
    int64_t timeStart = 0;
};
