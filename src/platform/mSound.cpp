/*
 * Holds all clips in one list, tunes first, and plays them through two sources: one for sounds,
 * one for the repeated tune. init() loads the list, the play methods pick from it by number, and
 * close() empties it so that init() can run again.
 */
#include "platform/mSound.h"

#include "engine/Audio.h"

using engine::AudioClip;
using engine::AudioSource;

void mSound::init(int musicID, int sID) {
    if (player) return;
    player = std::make_shared<AudioSource>();
    SoundBGLoop = std::make_shared<AudioSource>();
    l1 = musicID;
    for (int i = 0; i < musicID; i++) music.push_back(AudioClip::load("res/sound/m" + std::to_string(i)));
    for (int i = 0; i < sID; i++) music.push_back(AudioClip::load("res/sound/s" + std::to_string(i)));
}

void mSound::playSound(int id, float volume) {
    // With 3 tunes among 10 clips, ids 0 to 6 pass, and id 2 plays clip 5. Without clips no id
    // passes, so an empty player is not touched.
    if (id >= 0 && isSound && id < int(music.size()) - l1) player->playOnce(music[size_t(id + l1)], volume);
}

void mSound::playMus(int type, float vl, bool loop) {
    if (type >= 0 && isMusic && type < l1) playSoundBGLoop(type, vl);
}

void mSound::playSoundBGLoop(int id, float volume) {
    if (id == idCurent) return;
    SoundBGLoop->playLoop(music[size_t(id)], volume);
    idCurent = id;
}

bool mSound::isPlayingSoundBG(int id) { return SoundBGLoop && SoundBGLoop->isPlaying(); }

void mSound::stopSoundAll() {
    if (player) player->stop();
}

void mSound::stopAll() {
    stopSoundAll();
    sTopSoundBG(0);
}

void mSound::sTopSoundBG(int id) {
    if (SoundBGLoop) SoundBGLoop->stop();
}

void mSound::close() {
    stopAll();
    player = nullptr;
    SoundBGLoop = nullptr;
    music.clear();
    l1 = 0;
    idCurent = -1;
}
