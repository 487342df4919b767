#include "game/battle/waves/map_loader.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/roller_conveyor.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_endless_spawn.h"
#include "game/battle/waves/skip_wave.h"
#include "game/core/data_json.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/endless_save.h"
#include "game/rules/campaign/stage.h"

cMapLoader::cMapLoader() = default;
cMapLoader::~cMapLoader() = default;

// --- Loading

const ulo::Json& cMapLoader::getMapDataClassic(int location, int level, int& loopCount) {
    const ulo::Json& maps = cDataJson::getJson(json_spawn_enemies).at(format("location_%d", location));
    const ulo::Json &fixed = maps.at("fixed"), &loop = maps.at("loop");
    loopCount = 1;
    std::string name;
    if (level < fixed.size()) {
        name = fixed.at(level).toString();
    } else if (loop.size() > 0) {
        int further = level - fixed.size();
        name = loop.at(further % loop.size()).toString();
        loopCount = further / loop.size() + 1;
    }
    return name.empty() ? ulo::Json::NOTHING : cDataJson::getJson("maps/" + name);
}

bool cMapLoader::loadMap(cGameStats& stats) {
    _gameStats = &stats;
    const cStage& stage = *stats.getStage();
    if (stage.getModeGame() == cStage::CAMPAIGN) {
        _mapDataClassic = &getMapDataClassic(stage.getLocation(), stage.getLevel(), _loopCount);
        _maxEnemy = balance().getMaxEnemyClassic();
    } else if (stage.getModeGame() == cStage::SPECIAL_MAP) {
        loadSpawnCustom();
        _maxEnemy = balance().getMaxEnemyEndless();
    }
    _mapConfig.load(_mapDataCustom->at("map_configs"));  // without one, the last map's rules end here

    if (_isEndless) {
        _enemySpawn = std::make_unique<cEnemyEndlessSpawn>();
        _enemySpawn->_onGroupChanged = [&stats](int round) { stats.checkBestWave(round); };
    } else {
        _enemySpawn = std::make_unique<cEnemySpawn>();
    }
    if (stage.getModeGame() == cStage::ARENA) return true;  // its opponent is no wave
    _enemySpawn->_isFixedLevel = stage.getLocation() >= 2;
    if (stats.isEndlessMode()) _enemySpawn->_curRound = cEndlessSave().getWaveSave();
    _enemySpawn->loadToSpawn(*_mapDataCustom, *_mapDataClassic, _loopCount);
    if (_enemySpawn->hasEnemies()) return true;  // else it would be won at once
    logWarning("stage %d-%d (%s) has no enemies", stage.getLocation(), stage.getLevel() + 1,
               stage.getMapUrl());
    return false;
}

void cMapLoader::loadSpawnCustom() {
    _mapDataCustom = &cDataJson::getJson(json_spawn_endless).at(_gameStats->getStage()->getMapUrl());
    _isEndless = _mapDataCustom->toString("map_type") == "endless";
}

cRollerConveyor* cMapLoader::createRollerConveyor() {
    if (!_mapConfig._rollerConveyor->exists()) return nullptr;
    _mapConfig._isUsingConveyor = 1;
    return make<cRollerConveyor>();
}

// --- Each tick

// While the field is full, the clocks of the waves stand still.
void cMapLoader::onUpdate(float dt) {
    constexpr int kLeast = 4;
    if (!_enemySpawn) return;
    if (battle().getHeroFactory().getIsEnable()) _timePlayed += dt;  // lessons hold it
    int alive = battle().getHeroFactory().getNumArmiesAlive(1);
    bool isFull = alive >= _maxEnemy;
    int mode = _gameStats->getStage()->getModeGame();
    if (mode == cStage::CAMPAIGN)
        _maxEnemy = std::min(_maxEnemyBound, std::max(kLeast, _enemySpawn->getNumSpawnCurGroup()));
    if (!isFull || !_enemySpawn->isReadyToSpawn()) _enemySpawn->onUpdate(dt);
    if (mode != cStage::ARENA) offerNextWave(alive == 0);
}

// On an empty field nobody waits long.
void cMapLoader::offerNextWave(bool isFieldEmpty) {
    constexpr float kLongest = 15, kWorthIt = 4;  // seconds
    cSkipWave* button = battle().getSkipWave();
    int group = 0;
    float skipped = 0, wait = _enemySpawn->getNextTimeToStart(group);
    if (isFieldEmpty && wait > kLongest) _enemySpawn->skipGroup(group, skipped, kLongest);
    if (!button) return;
    bool isOffered = wait > 0 && wait <= kLongest && (isFieldEmpty || button->getisSkipRound());
    if (!isOffered) return button->setState(cSkipWave::HIDDEN);
    if (wait >= kWorthIt && !button->isVisible()) {
        button->_waveCallback = [this] { callNextWave(); };
        button->setState(cSkipWave::OFFERED);
    }
    button->showSkip(wait);
}

void cMapLoader::callNextWave() {
    int group = 0;
    float skipped = 0;
    if (_enemySpawn->getNextTimeToStart(group) <= 0) return;
    _enemySpawn->skipGroup(group, skipped, 0);
    if (auto* mana = battle().getManaBar()) mana->setBonusSkipTime(skipped);
}

// --- How far it is

bool cMapLoader::isDoneSpawn() const {
    return !_enemySpawn || _enemySpawn->_isStopSpawn || _enemySpawn->isDone();
}

int cMapLoader::getCurRound() const {
    return _enemySpawn ? _enemySpawn->_curRound : 1;
}

int cMapLoader::getTimePlayed() const {
    float ofWaves = _enemySpawn ? _enemySpawn->getCurTime() : 0;  // with the waits that were cut short
    return int(std::max(_timePlayed, ofWaves));
}
