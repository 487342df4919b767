#include "game/battle/units/effect_buff.h"

// TODO: these are still empty.
void cEffectBuff::setState(int, bool, int) {}
const char* cEffectBuff::getIconUrl(int) const {
    return {};
}
void cEffectBuff::showIcon(int, int) {}
