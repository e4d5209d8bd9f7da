#pragma once
#include <memory>
#include <string>

namespace engine {

// A sound or a tune that comes with the game. The file of a sound is read when the sound is first played.
class AudioClip {
public:
    // Returns an empty pointer when there is no sound at that path, which is like "res/sound/m0".
    static std::shared_ptr<AudioClip> load(const std::string& path);
    ~AudioClip();

private:
    friend class AudioSource;
    std::string file;
    void* samples = nullptr;
};

// Plays clips. Without a sound device everything works and nothing is heard. For the main thread only.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    // Plays a clip once, over whatever this source already plays. Volumes go from 0 to 1.
    void playOnce(const std::shared_ptr<AudioClip>& clip, float volume);
    // Plays a clip again and again, until stop() or the next call. Only one source at a time can do so: the last one
    // that was asked.
    void playLoop(const std::shared_ptr<AudioClip>& clip, float volume);
    void stop();
    // Is a sound or a loop of this source playing? A loop counts until stop(), even when another source has replaced
    // it.
    bool isPlaying() const;

private:
    int group;  // the source's number, by which it finds the sounds that it plays
    std::shared_ptr<AudioClip> loop;
};

// Ends the tune and closes the sound device. The next sound would open it again.
void closeAudio();

}  // namespace engine
