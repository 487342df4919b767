#include "game/battle/cards/army_limit.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/game_view.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/node_action.h"

void cArmyLimit::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/ic_slot_test.csb"));
    setArmyLimit(player().getNumMisc("slot_on_field"));
}

void cArmyLimit::setArmyLimit(int limit) {
    _limit = limit;
    setCurArmy(_curArmy);
}

void cArmyLimit::setCurArmy(int count) {
    _curArmy = std::max(count, 0);
    if (auto* label = owner()->find<Text>("pill/lblCurNum"))
        label->setText(format("%d/%d", _curArmy, _limit));
    const char* look = isFull() ? "normal" : "highlight";
    if (_action->getCurAnimName() != look) _action->playActionLoop(look);
}

// The card that is being dragged tells whether there is room for it.
void cArmyLimit::changeArmy(int by) {
    setCurArmy(_curArmy + by);
    if (auto* hand = battle().getHeroBarList()) hand->checkStatusDrag();
}
