// One of the things that a character can do, as its file tells: up to three animations in a row, sounds, and
// the frames at which something happens.
#pragma once

#include <functional>
#include <string>

#include "game/core/json.h"

class cCharacterObj;

class cCharacterAction {
public:
    cCharacterAction() = default;  // for what the character lacks: it has no animation and no frames
    explicit cCharacterAction(const ulo::Json& action) : _action(&action) {}

    std::string getActionName() const { return std::string(_action->getKeyName()); }
    std::string getAnimName() const { return _action->toString("anim"); }
    std::string getPreAnimName() const { return _action->toString("pre_anim"); }
    std::string getEndAnimName() const { return _action->toString("end_anim"); }
    bool getIsLoop() const { return _action->toBoolean("loop"); }
    bool getIsRandom() const { return _action->toBoolean("random"); }  // begins anywhere, and has no end
    int getFrameCallBack(int index) const;  // of the whole timeline; -1 when there is none: react at once

    void play(cCharacterObj& rig, std::function<void()> ended);
    void playEnd(cCharacterObj& rig, std::function<void()> ended);
    void playSound();  // who reacts to a frame plays it then; without frames it sounds by itself
    void endLoopedSound();

private:
    void playMain(cCharacterObj& rig);
    void stopSound();

    const ulo::Json* _action = &ulo::Json::NOTHING;
    std::function<void()> _ended;
    int _soundId = -1;
};
