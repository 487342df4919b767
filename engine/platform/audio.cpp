#include "engine/services/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/base/posted.h"
#include "engine/base/workers.h"
#include "engine/services/files.h"

static bool isThere(const std::string& path) {
    if (Files::get().exists(path)) return true;
    warnOnce("missing sound: %s", path);
    return false;
}

static int mixVolume(float volume) {
    return int(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

namespace {
class MixerAudio : public Audio {
public:
    MixerAudio() {
        SDL_InitSubSystem(SDL_INIT_AUDIO);
        _works = Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
        if (!_works) logWarning("no sound: %s", Mix_GetError());
        if (_works) Mix_AllocateChannels(kChannels);
        // Neither this nor the first conversion is safe on several threads: a sound could stay silent.
        Mix_Init(MIX_INIT_MP3 | MIX_INIT_OGG);
        SDL_AudioCVT first;
        SDL_BuildAudioCVT(&first, AUDIO_S16SYS, 1, 44100, AUDIO_S16SYS, 2, 44100);
    }

    ~MixerAudio() override {
        Mix_FreeMusic(_music);
        for (auto& [path, effect] : _effects) effect.wait();
        _effects.clear();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    // Other threads decode it; it begins once they have done so.
    int play(const std::string& path, bool loop, float volume) override {
        if (!_works || !isThere(path) || (!loop && isDoubled(path))) return -1;
        _starting.push_back({++_lastId, path, loop, volume});
        int id = _lastId;
        startDecoded();
        return id;
    }

    int playMusic(const std::string& path, bool loop, float volume) override {
        if (!_works || !isThere(path)) return -1;
        Mix_FreeMusic(_music);
        _music = Mix_LoadMUS(Files::get().assetPath(path).c_str());
        Mix_VolumeMusic(mixVolume(volume));
        if (Mix_PlayMusic(_music, loop ? -1 : 0) < 0) return -1;
        return _musicId = ++_lastId;
    }

    void stop(int id) override {
        std::erase_if(_starting, [id](const Start& start) { return start.id == id; });
        reach(id, Mix_HaltMusic, [this](int channel) { end(channel); });
    }
    void pause(int id) override { reach(id, Mix_PauseMusic, Mix_Pause); }
    void resume(int id) override { reach(id, Mix_ResumeMusic, Mix_Resume); }

    void stopAll() override {
        _starting.clear();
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

    using Effect = std::shared_future<std::shared_ptr<Mix_Chunk>>;  // of null for what can't be played
    struct Start {
        int id;
        std::string path;
        bool loop;
        float volume;
    };

    // What many units do at once is heard once: twice the same is only louder.
    bool isDoubled(const std::string& path) {
        constexpr double kApart = 0.05;  // seconds
        double now = Clock::steadySeconds();
        auto [begun, isFirst] = _begun.try_emplace(path, now);
        if (!isFirst && std::abs(now - begun->second) < kApart) return true;
        begun->second = now;
        return false;
    }

    // A cut would click, but what is silent or paused can't fade.
    void end(int channel) {
        constexpr int kFade = 50;  // milliseconds
        _channelIds[size_t(channel)] = 0;
        if (Mix_Paused(channel) || !Mix_FadeOutChannel(channel, kFade)) Mix_HaltChannel(channel);
    }

    const Effect& effect(const std::string& path) {
        Effect& known = _effects[path];
        if (known.valid()) return known;
        auto decode = [file = Files::get().assetPath(path)] {
            return std::shared_ptr<Mix_Chunk>(Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
        };
        auto task = std::make_shared<std::packaged_task<std::shared_ptr<Mix_Chunk>()>>(decode);
        known = task->get_future().share();
        Workers::add([this, task] {
            (*task)();
            Posted::add([this] { startDecoded(); });
        });
        return known;
    }

    void startDecoded() {
        std::erase_if(_starting, [this](const Start& start) {
            const Effect& decoded = effect(start.path);
            if (decoded.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return false;
            int channel = decoded.get() ? Mix_PlayChannel(-1, decoded.get().get(), start.loop ? -1 : 0) : -1;
            if (channel < 0) return true;
            // In a crowd each is softer, or the loudspeaker rattles and the music drowns.
            Mix_Volume(channel, mixVolume(start.volume * std::pow(float(Mix_Playing(-1)), -0.25f)));
            _channelIds[size_t(channel)] = start.id;
            return true;
        });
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
    std::unordered_map<std::string, Effect> _effects;
    std::unordered_map<std::string, double> _begun;  // when it was heard last
    std::vector<Start> _starting;
    std::array<int, kChannels> _channelIds{};
    Mix_Music* _music = nullptr;
    int _musicId = 0, _lastId = 0;
};
}

Audio& Audio::own() {
    static MixerAudio audio;
    return audio;
}
