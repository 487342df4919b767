#include "engine/services/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/services/files.h"

static SDL_RWops* openAsset(const std::string& path) {
    if (Files::get().exists(path)) return SDL_RWFromFile(Files::get().assetPath(path).c_str(), "rb");
    warnOnce("missing sound: %s", path);
    return nullptr;
}

static int mixVolume(float volume) {
    return int(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

class MixerAudio : public Audio {
public:
    MixerAudio() {
        SDL_InitSubSystem(SDL_INIT_AUDIO);
        _works = Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
        if (!_works) logWarning("no sound: %s", Mix_GetError());
        if (_works) Mix_AllocateChannels(kChannels);
    }

    ~MixerAudio() override {
        Mix_FreeMusic(_music);
        for (auto& [path, effect] : _effects) Mix_FreeChunk(effect);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    int play(const std::string& path, bool loop, float volume) override {
        Mix_Chunk* effect = _works ? decoded(path) : nullptr;
        int channel = effect ? Mix_PlayChannel(-1, effect, loop ? -1 : 0) : -1;
        if (channel < 0) return -1;
        Mix_Volume(channel, mixVolume(volume));
        return _channelIds[size_t(channel)] = ++_lastId;
    }

    int playMusic(const std::string& path, bool loop, float volume) override {
        SDL_RWops* file = _works ? openAsset(path) : nullptr;
        if (!file) return -1;
        Mix_FreeMusic(_music);
        _music = Mix_LoadMUS_RW(file, true);
        Mix_VolumeMusic(mixVolume(volume));
        if (Mix_PlayMusic(_music, loop ? -1 : 0) < 0) return -1;
        return _musicId = ++_lastId;
    }

    void stop(int id) override { reach(id, Mix_HaltMusic, Mix_HaltChannel); }
    void pause(int id) override { reach(id, Mix_PauseMusic, Mix_Pause); }
    void resume(int id) override { reach(id, Mix_ResumeMusic, Mix_Resume); }

    void stopAll() override {
        Mix_HaltMusic();
        Mix_HaltChannel(-1);
    }
    void pauseAll() override {
        Mix_PauseMusic();
        Mix_Pause(-1);
    }
    void resumeAll() override {
        Mix_ResumeMusic();
        Mix_Resume(-1);
    }

private:
    static constexpr int kChannels = 128;  // more than anybody can tell apart

    Mix_Chunk* decoded(const std::string& path) {
        auto [place, isNew] = _effects.try_emplace(path);
        if (isNew) {
            if (SDL_RWops* file = openAsset(path)) place->second = Mix_LoadWAV_RW(file, true);
        }
        return place->second;
    }

    // Calls the one that fits what plays under this id, if anything still does.
    template <class Music, class Effect>
    void reach(int id, Music onMusic, Effect onChannel) {
        if (id <= 0) return;
        if (id == _musicId) onMusic();
        auto found = std::ranges::find(_channelIds, id);
        if (found != _channelIds.end()) onChannel(int(found - _channelIds.begin()));
    }

    bool _works = false;
    std::unordered_map<std::string, Mix_Chunk*> _effects;  // null for what can't be played
    std::array<int, kChannels> _channelIds{};
    Mix_Music* _music = nullptr;
    int _musicId = 0, _lastId = 0;
};

Audio& Audio::own() {
    static MixerAudio audio;
    return audio;
}
