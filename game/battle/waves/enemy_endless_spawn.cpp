#include "game/battle/waves/enemy_endless_spawn.h"

#include <algorithm>

#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/dialog_continue_endless.h"
#include "game/core/random.h"
#include "game/rules/campaign/endless_save.h"
#include "game/services/qmx_ad_reward.h"

static bool isFieldEmpty() {
    return battle().getHeroFactory().getNumArmiesAlive(1) == 0;
}

void cEnemyEndlessSpawn::loadToSpawn(const ulo::Json& custom, const ulo::Json& classic, int levelSpawn) {
    _timeRefreshWave = custom.toFloat("time_refresh_wave", _timeRefreshWave);
    cEnemySpawn::loadToSpawn(custom, classic, levelSpawn);
}

// One wave, from the first list that has any for this round and for how far the player is.
void cEnemyEndlessSpawn::addGroupWave() {
    ++_curRound;
    if (_onGroupChanged) _onGroupChanged(_curRound);
    battle().getUIGame().updateWave(_curRound);
    auto rule = std::find_if(_rules.begin(), _rules.end(), [this](const cMapSpawnRules& one) {
        return !one.getListStage().empty() && one.isInRound(_curRound);
    });
    if (rule == _rules.end()) return;
    const std::vector<int>& waves = rule->getListStage();
    size_t choice = waves.size() == 1 ? 0 : size_t(Random::next()) % waves.size();
    addToSpawn(rule->getList().at(waves[choice]), _curRound);
}

bool cEnemyEndlessSpawn::hasEnemies() const {
    return std::any_of(_rules.begin(), _rules.end(),
                       [](const cMapSpawnRules& rule) { return !rule.getListStage().empty(); });
}

void cEnemyEndlessSpawn::onUpdate(float dt) {
    constexpr float kShortWait = 5;  // once the field is empty
    if (!_isEnable) return;
    for (cGroupSpawnInfo& group : _groups) group.onUpdate(dt);
    std::erase_if(_groups, [](const cGroupSpawnInfo& group) { return !group.isActive; });

    if (_groups.empty() && isFieldEmpty()) _curTime = std::max(_curTime, _timeRefreshWave - kShortWait);
    if (_curTime < _timeRefreshWave) {
        _curTime += dt;
    } else if (isWaveBoss()) {
        updateCheckpoint(dt);
    } else {
        addGroupWave();
        _curTime = 0;
    }
}

void cEnemyEndlessSpawn::updateCheckpoint(float dt) {
    constexpr float kBreath = 2;
    if (!isFieldEmpty()) return;
    _checkpointTimer += dt;
    if (_checkpointTimer < kBreath) return;
    _checkpointTimer = 0;
    askToContinue();
}

void cEnemyEndlessSpawn::askToContinue() {
    cSingleton<cEndlessSave>::GetInstance()->saveFormation();
    qmxAdReward::showAdBanner();
    battle().setPause(true, cGameView::Pause::CHECKPOINT);
    auto* dialog = cDialog::createDialog<cDialogContinueEndless>();
    dialog->_callBackShow = [] { qmxAdReward::showInterstitialAd(); };
    dialog->_callBackBtnClose = [] { battle().endGame(cGameView::WON, true); };
    dialog->_callBackNext = [this] {
        battle().setPause(false, cGameView::Pause::CHECKPOINT);
        addGroupWave();
        _curTime = 0;
        qmxAdReward::hideAdBanner();
    };
}
