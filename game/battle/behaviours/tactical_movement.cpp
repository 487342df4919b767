#include "game/battle/behaviours/tactical_movement.h"

// TODO: these are still empty.
void cTacticalMovement::moveToPos(Vec2) {}
void cTacticalMovement::moveToRandom() {}
int cTacticalMovement::getLengthToReach() const {
    return {};
}
void cTacticalMovement::onUpdate(float) {}
bool cMoveTargetBehavior::isLostHeroTarget() const {
    return {};
}
bool cMoveTargetBehavior::isInRange() const {
    return {};
}
void cMoveTargetBehavior::onUpdate(float) {}
