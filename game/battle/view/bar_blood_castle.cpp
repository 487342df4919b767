#include "game/battle/view/bar_blood_castle.h"

// TODO: these are still empty.
void cBarBloodCastle::onAdd() {}
void cBarBloodCastle::setPercent(int, int) {}
void cBarBloodCastle::setPlayerName(const std::string&) {}
void cBarBloodCastle::setFlip() {}
void cBarBloodCastle::onUpdate() {}
