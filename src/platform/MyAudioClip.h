#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "platform/handles.h"

namespace engine {
class AudioClip;
}

// A sound that is loaded by its path, not by a number of Sound_Key.
class MyAudioClip : public Object {
public:
    // Loads a sound, such as "res/sound/s0".
    void create(const std::string& filename);
    // Plays the sound once, over whatever plays already.
    void Play();
    bool isPlaying() const { return false; }

    std::string name;
    // Empty when there is no such sound.
    std::shared_ptr<engine::AudioClip> clip;
    // When the sound was last played, in milliseconds since 1970.
    int64_t timeStart = 0;
};
