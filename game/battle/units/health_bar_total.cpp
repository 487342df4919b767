#include "game/battle/units/health_bar_total.h"

// TODO: these are still empty.
void cHealthBarTotal::onAdd() {}
void cHealthBarTotal::setHealth(int, int) {}
void cHealthBarTotal::setLostHealth(int, int) {}
int cHealthBarTotal::getStar(int) const {
    return {};
}
int cHealthBarTotal::percent(int) const {
    return {};
}
