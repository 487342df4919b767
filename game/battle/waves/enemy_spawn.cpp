#include "game/battle/waves/enemy_spawn.h"

#include <algorithm>
#include <cmath>

#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/waves/wave_generation.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/rules/army/data_balance.h"

static const cArmyData* findArmy(const std::string& id) {
    return armies().getArmy(id);
}

// Endless battles grow beyond what an int holds.
static int whole(float number) {
    constexpr float kMost = 1e9f;
    return int(std::min(number, kMost));
}

// --- Loading

void cEnemySpawn::loadToSpawn(const ulo::Json& custom, const ulo::Json& classic, int levelSpawn) {
    _levelSpawn = levelSpawn;
    _mapRules = &custom.at("map_rules");
    _mapDataClassic = &classic;
    loadMapRules();
    addGroupWave();
}

static const ulo::Json& waveListOf(const ulo::Json& rule) {
    std::string location = rule.toString("location");
    if (!location.empty()) return cDataJson::getJson("maps/" + location);
    return cDataJson::getJson(json_spawns_list).at(rule.getKeyName());
}

void cEnemySpawn::loadMapRules() {
    for (const ulo::Json& rule : *_mapRules)
        if (const ulo::Json& list = waveListOf(rule); list.exists())
            _rules.emplace_back(std::string(rule.getKeyName()), list, rule);
    if (!_mapRules->exists() && _mapDataClassic->exists())
        _rules.emplace_back("spawns", *_mapDataClassic, ulo::Json::NOTHING);
}

void cEnemySpawn::addGroupWave() {
    _maxTime = 0;
    for (const cMapSpawnRules& rule : _rules) {
        if (!rule.isInRound(_curRound)) continue;
        int wave = 0;
        for (const ulo::Json& entry : rule.getList()) {
            ++wave;
            if (entry.at("wave_list").exists())
                addToSpawn(entry, _levelSpawn);
            else
                addToSpawnRandom(wave, entry);
        }
    }
}

// What the group lacks of the power that the entry asks for raises its enemies' levels.
void cEnemySpawn::addToSpawn(const ulo::Json& entry, int loops) {
    struct Member {
        const ulo::Json* item;
        int power;
    };
    const ulo::Json& list = entry.at("wave_list");
    int count = getRemoteMaxEnemy();
    if (count < 1 || count > list.size()) count = list.size();

    std::vector<Member> members;
    int power = 0;
    for (int i = 0; i < count; ++i) {
        const cArmyData* army = findArmy(list.at(i).toString("enemy_id"));
        if (!army) continue;
        members.push_back({&list.at(i), army->getPower()});
        power += army->getPower();
    }
    int missing = std::max(0, whole(cExpoValue(entry.toString("power_loop")).getValue(loops)) - power);
    int share = count > 0 ? missing / count : 0;

    std::vector<cSpawnInfo> lines;
    for (const Member& member : members) {
        const ulo::Json& item = *member.item;
        float raise = item.toFloat("power_multi", 1) * float(share);
        int level = member.power < 1 ? 1 : whole(raise / float(member.power)) + 1;
        if (_isFixedLevel) level = _levelSpawn;
        if (level == 1) level = item.toInt("level", 1);
        lines.emplace_back(item.toString("enemy_id"), item.toString("pos"), item.toFloat("time_start"), level,
                           getNumGroup());
    }
    addGroup(entry.toFloat("time_start"), std::move(lines));
}

void cEnemySpawn::addToSpawnRandom(int wave, const ulo::Json& entry) {
    std::vector<cSpawnInfo> lines;
    for (const cEnemyWaveData& enemy : cSingleton<cWaveGeneration>::GetInstance()->getListWave(wave))
        if (findArmy(enemy.enemyId))
            lines.emplace_back(enemy.enemyId, enemy.region, enemy.delay, _levelSpawn, getNumGroup());
    addGroup(entry.toFloat("time_start"), std::move(lines));
}

void cEnemySpawn::addGroup(float timeStart, std::vector<cSpawnInfo> lines) {
    for (const cSpawnInfo& line : lines) _maxTime = std::max(_maxTime, timeStart + line.getTimeStart());
    _groups.push_back({timeStart, true, std::move(lines)});
}

// --- Each tick

void cEnemySpawn::onUpdate(float dt) {
    if (_isStopSpawn || !_isEnable || _isDone) return;
    bool isFirst = true;
    for (int i = 0; i < getNumGroup(); ++i) {
        _groups[size_t(i)].onUpdate(dt);
        if (!_groups[size_t(i)].isActive) continue;
        if (std::exchange(isFirst, false)) enterGroup(i);
        if (i == getNumGroup() - 1) announceLast(_groups[size_t(i)]);
    }
    _isDone = isFirst;
    _percentProcess = _curTime < _maxTime ? int(_curTime * 100 / _maxTime) : 100;
    _curTime += dt;
}

void cEnemySpawn::enterGroup(int index) {
    const cGroupSpawnInfo& group = _groups[size_t(index)];
    _curGroupIdx = index;
    _numSpawnCurGroup = int(group.lines.size());
    bool hasBegun = group.timeLeft <= 0;
    if (hasBegun && std::exchange(_lastBegun, index) != index && _onGroupChanged) _onGroupChanged(index);
}

void cEnemySpawn::announceLast(const cGroupSpawnInfo& group) {
    constexpr float kAhead = 5;
    if (_isShowFinalWave || group.timeLeft > kAhead) return;
    _isShowFinalWave = true;
    battle().getUIGame().showFinalWave();
}

// --- What comes next

bool cEnemySpawn::hasEnemies() const {
    return std::any_of(_groups.begin(), _groups.end(), [](auto& group) { return !group.lines.empty(); });
}

bool cEnemySpawn::isReadyToSpawn() const {
    return !_isDone &&
           std::any_of(_groups.begin(), _groups.end(), [](auto& group) { return group.isReadyToSpawn(); });
}

float cEnemySpawn::getNextTimeToStart(int& index) const {
    auto next = std::find_if(_groups.begin(), _groups.end(), [](auto& group) { return group.isActive; });
    if (_isDone || next == _groups.end() || next->timeLeft <= 0) return 0;
    index = int(next - _groups.begin());
    return next->timeLeft;
}

void cEnemySpawn::skipGroup(int index, float& skipped, float newTime) {
    if (index < 0 || index >= getNumGroup()) return;
    cGroupSpawnInfo& group = _groups[size_t(index)];
    if (!group.isActive || group.timeLeft <= 0) return;
    skipped = std::exchange(group.timeLeft, newTime);
    _curTime += skipped;
}

cSpawnInfo cEnemySpawn::getRandomEnemy() const {
    if (!_groups.empty()) {
        auto& lines = _groups[size_t(Random::between(0, getNumGroup() - 1))].lines;
        if (!lines.empty()) return lines[size_t(Random::between(0, int(lines.size()) - 1))];
    }
    return cSpawnInfo(cDataJson::getJson(json_game_init).at("card_random").toString("enemy"), "random", 0, 1,
                      0);
}
