#include "game/core/sound.h"

#include "engine/services/audio.h"
#include "engine/services/settings.h"

static constexpr const char* kSound = "SoundEnable";
static constexpr const char* kMusic = "MusicEnable";

int cSound::playSFX(const std::string& path, bool loop) {
    return _isSoundEnable ? Audio::get().play(path, loop) : -1;
}

void cSound::stopSFX(int id) {
    if (_isSoundEnable) Audio::get().stop(id);
}

void cSound::playMusic(const std::string& path, bool loop) {
    if (!_isMusicEnable) return;
    stopMusic();
    _musicPlayingId = Audio::get().playMusic(path, loop);
}

void cSound::stopMusic() {
    if (_musicPlayingId >= 0) Audio::get().stop(_musicPlayingId);
}

void cSound::pauseMusic() {
    if (_musicPlayingId >= 0) Audio::get().pause(_musicPlayingId);
}

void cSound::resumeMusic() {
    if (_musicPlayingId >= 0) Audio::get().resume(_musicPlayingId);
}

void cSound::setEnableSound(bool on) {
    _isSoundEnable = on;
    if (!on) stopSound();
    Settings::get().setFlag(kSound, on);
}

void cSound::setEnableMusic(bool on) {
    _isMusicEnable = on;
    if (!on) stopMusic();
    Settings::get().setFlag(kMusic, on);
}

void cSound::checkSave() {
    _isSoundEnable = Settings::get().flag(kSound, true);
    _isMusicEnable = Settings::get().flag(kMusic, true);
}

void cSound::stopSound() {
    Audio::get().stopAll();
}

void cSound::pauseAll() {
    Audio::get().pauseAll();
}

void cSound::resumeAll() {
    Audio::get().resumeAll();
}
