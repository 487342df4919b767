#include "game/battle/hand/army_limit.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/profile/user_profiler.h"

void cArmyLimit::onAdd() {
    setArmyLimit(cSingleton<cUserProfiler>::GetInstance()->getNumMisc("slot_on_field"));
}

void cArmyLimit::setArmyLimit(int limit) {
    _limit = limit;
    setCurArmy(_curArmy);
}

void cArmyLimit::setCurArmy(int count) {
    _curArmy = std::max(count, 0);
    if (auto* label = owner()->find<Text>("pill/lblCurNum"))
        label->setText(format("%d/%d", _curArmy, _limit));
}
