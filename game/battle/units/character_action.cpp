#include "game/battle/units/character_action.h"

// TODO: these are still empty.
int cCharacterAction::getFrameCallBack(int) const {
    return {};
}
void cCharacterAction::play(cCharacterObj&, std::function<void()>) {}
void cCharacterAction::playEnd(cCharacterObj&, std::function<void()>) {}
void cCharacterAction::playSound() {}
void cCharacterAction::stopSound() {}
void cCharacterAction::playMain(cCharacterObj&) {}
