#include "game/battle/view/mana_bar.h"

// TODO: these are still empty.
void cManaBar::onAdd() {}
void cManaBar::onUpdate(float) {}
void cManaBar::addCost(int) {}
void cManaBar::addBonusMana(int) {}
void cManaBar::setBonusSkipTime(float) {}
void cManaBar::setMana(float) {}
void cManaBar::setMaxMana(int) {}
void cManaBar::updateManaBar() {}
