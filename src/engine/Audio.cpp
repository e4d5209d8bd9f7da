#include "engine/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

#include "engine/Files.h"
#include "engine/Log.h"

namespace engine {

namespace {

constexpr int channels = 32;
// The `sourceNumber` of the source that last played on each channel.
int lastSourceOn[channels];

// The tune that plays, and the source that plays it. A tune is read from its file while it plays.
Mix_Music* tune = nullptr;
const AudioSource* tuneOwner = nullptr;

enum { Untried, Open, Silent } state = Untried;

// Opens the sound device when it is first needed. Returns false when there is none; the game is silent then.
bool openDevice() {
    if (state == Untried) {
        state =
            SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0 ? Open : Silent;
        if (state == Open)
            Mix_AllocateChannels(channels);
        else
            log(std::string("no sound: ") + SDL_GetError());
    }
    return state == Open;
}

int volumeOf(float volume) { return int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME); }

void endTune() {
    if (tune) Mix_FreeMusic(tune);
    tune = nullptr;
    tuneOwner = nullptr;
}

}  // namespace

std::shared_ptr<AudioClip> AudioClip::load(const std::string& path) {
    const std::string file = Resources::find(path);
    if (file.empty()) return {};
    auto clip = std::make_shared<AudioClip>();
    clip->file = file;
    return clip;
}

AudioClip::~AudioClip() {
    if (samples) Mix_FreeChunk(static_cast<Mix_Chunk*>(samples));
}

AudioSource::AudioSource() {
    static int sources = 0;
    sourceNumber = ++sources;
}

AudioSource::~AudioSource() { stop(); }

void AudioSource::playOnce(const std::shared_ptr<AudioClip>& clip, float volume) {
    if (!clip || !openDevice()) return;
    if (!clip->samples) clip->samples = Mix_LoadWAV(clip->file.c_str());
    if (!clip->samples) {
        logUnlessRepeated("no sound in " + clip->file + ": " + SDL_GetError());
        return;
    }
    // When all channels are playing, the sound that began first makes room.
    int channel = Mix_GroupAvailable(-1);
    if (channel < 0) channel = Mix_GroupOldest(-1);
    if (channel < 0) return;
    Mix_HaltChannel(channel);
    lastSourceOn[channel] = sourceNumber;
    Mix_Volume(channel, volumeOf(volume));
    Mix_PlayChannel(channel, static_cast<Mix_Chunk*>(clip->samples), 0);
}

void AudioSource::playLoop(const std::shared_ptr<AudioClip>& clip, float volume) {
    loop = clip;
    if (!openDevice()) return;
    endTune();
    if (!clip) return;
    tune = Mix_LoadMUS(clip->file.c_str());
    if (!tune) {
        logUnlessRepeated("no tune in " + clip->file + ": " + SDL_GetError());
        return;
    }
    tuneOwner = this;
    Mix_VolumeMusic(volumeOf(volume));
    Mix_PlayMusic(tune, -1);
}

void AudioSource::stop() {
    loop = nullptr;
    if (tuneOwner == this) endTune();
    if (state != Open) return;
    for (int channel = 0; channel < channels; channel++)
        if (lastSourceOn[channel] == sourceNumber) Mix_HaltChannel(channel);
}

bool AudioSource::isPlaying() const {
    if (loop) return true;
    if (state != Open) return false;
    for (int channel = 0; channel < channels; channel++)
        if (lastSourceOn[channel] == sourceNumber && Mix_Playing(channel)) return true;
    return false;
}

void closeAudio() {
    endTune();
    if (state == Open) Mix_CloseAudio();
    state = Untried;
}

}  // namespace engine
