#pragma once
#include <memory>
#include <string>
#include <vector>

#include "platform/spans.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

// The game's tunes and sounds by number, see Sound_Key. One tune plays at a time, over and over.
struct mSound {
    inline static ofRun<bool> isMusic = true, isSound = true;
    static constexpr float volumeSound = 0.7f, volumeMusic = 0.8f;
    // The number of the tune that was started last. playMus() does not start this tune again, even when it has been
    // stopped since; set the field to -1 to have it started anew.
    inline static ofProgram<int> idCurent = -1;
    // How many of the clips are tunes; the sounds come after them.
    inline static ofProgram<int> l1 = 0;

    static void init(int musicID, int sID);
    static void playSound(int id, float volume = volumeSound);
    // Starts a tune, which is always repeated: `loop` is not used.
    static void playMus(int type, float vl, bool loop);
    // Is any tune playing? `id` is not used.
    static bool isPlayingSoundBG(int id);
    // Stops all sounds, but not the tune.
    static void stopSoundAll();
    static void stopAll();
    // Stops the tune, whatever `id` is.
    static void sTopSoundBG(int id);
    // Stops everything and frees the clips. Must be called before the sound device closes.
    static void close();

    // Plays all sounds. Empty before init() and after close().
    inline static ofProgram<std::shared_ptr<engine::AudioSource>> player;

private:
    static void playSoundBGLoop(int id, float volume);
    inline static ofProgram<std::vector<std::shared_ptr<engine::AudioClip>>> music;
    inline static ofProgram<std::shared_ptr<engine::AudioSource>> SoundBGLoop;
};
