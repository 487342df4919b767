#include "game/battle/units/bar_blood.h"

// TODO: these are still empty.
void cBarBlood::onAdd() {}
void cBarBlood::setTeam(int) {}
void cBarBlood::setPercent(int, int, int) {}
void cBarBlood::setCurHealth(int) {}
void cBarBlood::setVisibleHealthText(bool) {}
void cBarBlood::onUpdate(float) {}
void cBarBlood::setVisible(bool) {}
void cBarBlood::hide() {}
void cBarBlood::reset() {}
LoadingBar* cBarBlood::getSkillCountDown() {
    return {};
}
bool cBarBlood::isBarBloodRed() const {
    return {};
}
void cBarBlood::setVisibleBarBloodRed(bool) {}
void cBarBlood::setVisibleBloodSpirit(bool) {}
