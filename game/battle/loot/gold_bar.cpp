#include "game/battle/loot/gold_bar.h"

#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_effects.h"

static int playersGold() {
    return player().getCurGold();
}

void cGPGoldBar::onAdd() {
    _lblGold = neededPart<Text>(owner(), "pill/lblGold");
    showGold(playersGold());
}

void cGPGoldBar::onEnter() {
    _changes.addDBListener(db_user, [this] { updateGold(); });
}

void cGPGoldBar::updateGold() {
    int gold = playersGold();
    if (gold == _curGold) return;
    cGameUtils::runActionHighLight(_lblGold, 1, false, 1.15f);
    showGold(gold);
}

void cGPGoldBar::showGold(int gold) {
    _curGold = gold;
    _lblGold->setText(cUtils::ConvertMinimizeNumber(gold));
}
