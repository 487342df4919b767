#include "game/battle/arena/ai_logic.h"

#include <algorithm>

#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/core/utils.h"

void cAILogic::load(std::string_view actions) {
    constexpr size_t kMost = 1000;  // nobody's fingers are faster
    for (std::string_view text : cUtils::cut(actions, "|")) {
        if (_records.size() == kMost) break;
        cTrackingDrop action;
        if (action.load(std::string(text)) && action.isPlayable()) _records.push_back(std::move(action));
    }
    leaveOutTooDear();
}

void cAILogic::setRules(const cManaBar& mana, int armySlot) {
    _manaMax = mana.getMaxMana();
    _mana = mana.getCurMana();
    _manaRegen = mana.getManaRegen();
    _armySlot = armySlot;
    leaveOutTooDear();
}

// What can never be paid for would hold up all that follows.
void cAILogic::leaveOutTooDear() {
    if (_manaMax > 0)
        std::erase_if(_records, [this](auto& action) { return action.getManaArmyUsed() > _manaMax; });
}

void cAILogic::addMana(int amount) {
    _mana = std::min(_mana + float(amount), float(_manaMax));
}

void cAILogic::onUpdate(float dt) {
    if (_actionBudget == 0) return;
    if (!_records.empty() && isDue(_records[_index])) act();
    _replayClock += dt;
    _mana = std::min(_mana + _manaRegen * dt * _manaMultiplier, float(_manaMax));
    _coolDown = std::max(_coolDown - dt, 0.f);
}

// Who has few units left hurries, unless the battle has just begun.
bool cAILogic::isDue(const cTrackingDrop& action) const {
    constexpr int kFew = 5;
    constexpr float kBeginning = 10;
    if (_coolDown > 0 || _mana < float(action.getManaArmyUsed())) return false;
    int alive = battle().getTeam(1).getNumAlive();
    bool isRoom = alive < _armySlot;
    if (!_isFirstPass) return isRoom;
    if (action.type == cTrackingDrop::DROP && !isRoom) return false;
    return _replayClock >= action.time || (alive <= kFew && _replayClock >= kBeginning);
}

// The clock is set to the action's own time: the next one follows in the recorded distance.
void cAILogic::act() {
    constexpr float kPause = 1.5f;
    const cTrackingDrop& action = _records[_index];
    _replayClock = action.time;
    _mana -= float(action.getManaArmyUsed());
    action.dropArmy();
    _coolDown = kPause;
    if (_actionBudget > 0) --_actionBudget;
    if (++_index < _records.size()) return;
    _index = 0;
    _isFirstPass = false;
}
