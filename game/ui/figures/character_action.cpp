#include "game/ui/figures/character_action.h"

#include <vector>

#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/ui/figures/character_obj.h"

int cCharacterAction::getFrameCallBack(int index) const {
    const ulo::Json& frames = _action->at("frame_call_back");
    if (frames.isInt()) return index == 0 ? frames.toInt() : -1;
    return index >= 0 && index < frames.size() ? frames.at(index).toInt() : -1;
}

// --- Playing

void cCharacterAction::play(cCharacterObj& rig, std::function<void()> ended) {
    _ended = std::move(ended);
    std::string before = getPreAnimName();
    if (before.empty()) return playMain(rig);
    rig.playActionNoLoop(before, [this, &rig] { playMain(rig); });
}

void cCharacterAction::playMain(cCharacterObj& rig) {
    // The end of an animation that the layout lacks comes at once, and may remove the rig.
    if (getFrameCallBack(0) == -1) playSound();
    if (getIsRandom()) return rig.playRandomFrame(getAnimName(), getIsLoop());
    if (getIsLoop()) return rig.playActionLoop(getAnimName());
    rig.playActionNoLoop(getAnimName(), [this] {
        // Whoever hears of the end may play this action again, with another callback.
        if (auto callback = std::exchange(_ended, nullptr)) callback();
    });
}

void cCharacterAction::playEnd(cCharacterObj& rig, std::function<void()> ended) {
    std::string closing = getEndAnimName();
    if (!closing.empty()) return rig.playActionNoLoop(closing, std::move(ended));
    if (ended) ended();
}

// --- Sounds

static std::vector<std::string> soundsOf(const ulo::Json& action) {
    std::vector<std::string> sounds;
    if (std::string first = action.toString("sound"); !first.empty()) sounds.push_back(first);
    for (const ulo::Json& sound : action.at("sounds")) sounds.push_back(sound.toString());
    return sounds;
}

void cCharacterAction::playSound() {
    stopSound();
    auto sounds = soundsOf(*_action);
    if (sounds.empty()) return;
    size_t chosen = sounds.size() == 1 ? 0 : size_t(Random::next()) % sounds.size();
    _soundId = cSound::playSFX(sounds[chosen], getIsLoop());
}

void cCharacterAction::endLoopedSound() {
    if (getIsLoop()) stopSound();
}

void cCharacterAction::stopSound() {
    if (_soundId != -1) cSound::stopSFX(std::exchange(_soundId, -1));
}
