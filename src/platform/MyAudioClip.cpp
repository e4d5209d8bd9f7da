/*
 * Loads a clip by its path and plays it once through the shared player; the time is noted even
 * when there is no player.
 */
#include "platform/MyAudioClip.h"

#include "engine/Audio.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"

void MyAudioClip::create(const std::string& filename) {
    name = filename;
    clip = engine::AudioClip::load(filename);
}

void MyAudioClip::Play() {
    if (mSound::player) mSound::player->playOnce(clip, 1);
    timeStart = mSystem::currentTimeMillis();
}
