#include "game/battle/view/ui_game.h"

// TODO: these are still empty.
void cUIGame::init(Node*) {}
void cUIGame::updateStage(int, int) {}
void cUIGame::updateRound(int, int) {}
void cUIGame::showWarning() {}
void cUIGame::showFinalWave() {}
void cUIGame::showTipTrash(int) {}
void cUIGame::showWarningZone() {}
void cUIGame::checkShowWarningZoneRight(Vec2) {}
void cUIGame::hideWarningZoneRight() {}
void cUIGame::runEffectBonusMana(int, Vec2, std::function<void()>) {}
void cUIGame::playScaleOut() {}
float cUIGame::delayAfter(const Weak<cNodeAction>&) const {
    return {};
}
