#pragma once
#include <memory>
#include <string>

namespace engine {

// A sound or a tune that comes with the game. Its file is read only when it is played.
class AudioClip {
public:
    // Returns the clip at a path such as "res/sound/m0"; an empty pointer if there is none.
    static std::shared_ptr<AudioClip> load(const std::string& path);
    ~AudioClip();

private:
    friend class AudioSource;
    std::string file;
    void* samples = nullptr;  // what is in the file; null until playOnce() reads it
};

// Plays clips. On a machine without a sound device nothing is heard, and nothing fails. Only the main thread may use
// this class.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    // Plays a clip once. What this source already plays goes on. Volumes are from 0 to 1.
    void playOnce(const std::shared_ptr<AudioClip>& clip, float volume);
    // Plays a clip again and again until stop(). In the whole game only one clip is repeated at a time: playLoop() ends
    // the one before, even that of another source.
    void playLoop(const std::shared_ptr<AudioClip>& clip, float volume);
    void stop();
    // Returns whether this source plays something. After playLoop() this is true until stop(), even if another source
    // has ended the clip.
    bool isPlaying() const;

private:
    int sourceNumber;                 // tells the sounds of this source from those of others
    std::shared_ptr<AudioClip> loop;  // the clip of the last playLoop(); empty after stop()
};

// Ends the repeated clip and closes the sound device. Another sound would open the device again.
void closeAudio();

}  // namespace engine
