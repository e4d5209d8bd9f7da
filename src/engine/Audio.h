#pragma once
#include <memory>
#include <string>

namespace engine {

// A sound or a tune of the resource store. Its samples are read when it first sounds.
class AudioClip {
public:
    // Empty when the store has no sound of that path, such as "res/sound/m0".
    static std::shared_ptr<AudioClip> load(const std::string& path);
    ~AudioClip();

private:
    friend class AudioSource;
    std::string file;
    void* samples = nullptr;
};

// Something that sounds. Without a sound device everything works and nothing is heard. Main thread only.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    // Once, over whatever this source already plays. Volumes go from 0 to 1.
    void playOnce(const std::shared_ptr<AudioClip>& clip, float volume);
    // Again and again, until stop() or the next loop. Of all sources only the last to start one plays a loop.
    void playLoop(const std::shared_ptr<AudioClip>& clip, float volume);
    void stop();
    bool isPlaying() const;

private:
    int group;
    std::shared_ptr<AudioClip> loop;
};

// Silence from now on.
void closeAudio();

}  // namespace engine
