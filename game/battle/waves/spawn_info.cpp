#include "game/battle/waves/spawn_info.h"

#include <algorithm>

#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/waves/spawn_region.h"
#include "game/core/singleton.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/colours.h"
#include "game/ui/messages.h"

static Vec2 pointOf(const std::string& region, int index) {
    return cSingleton<cSpawnRegionGenerate>::GetInstance()->getPosSpawn(region, index);
}

cSpawnInfo::cSpawnInfo(std::string enemyId, std::string region, float timeStart, int level, int group)
    : _enemyId(std::move(enemyId)),
      _region(std::move(region)),
      _timeStart(timeStart),
      _level(level),
      _group(group),
      _posSpawn(pointOf(_region, 0)) {}

void cSpawnInfo::onUpdate(float dt) {
    if (isDone()) return;
    checkWarning();
    if (!_isStarted && _curDt >= _timeStart) {
        _isStarted = true;
        if (_timeStart > 0) _curDt = _timeCountDown;  // the first one follows at once
        return;
    }
    if (isReadyToSpawn()) {
        _curDt = 0;
        ++_curCount;
        spawn();
        _posSpawn = pointOf(_region, _curCount);
    }
    _curDt += dt;
}

// They come from beyond the edge, and fight once one sees them whole.
void cSpawnInfo::spawn() {
    constexpr float kBeyondEdge = 100, kInSight = 40;
    auto& view = battle();
    cHeroInfo info(_enemyId, 1, _star);
    info.level = _level;
    cHero* enemy = view.getHeroFactory().addHero(info);
    if (!enemy) return;
    enemy->setGroupId(_group);
    enemy->fadeTo();
    enemy->setPosHero(_posSpawn + Vec2{kBeyondEdge, 0});
    auto* walk = dynamic_cast<cBehaviorMoveToAppear*>(enemy->getCurState());
    enemy->setSubState(cHero::SUB_APPEARING, walk);
    if (walk) walk->moveTo({view._rectGame.maxX() - kInSight, _posSpawn.y});
}

// --- Warnings

const cArmyData* cSpawnInfo::army() const {
    return armies().getArmy(_enemyId);
}

bool cSpawnInfo::isBoss() const {
    return army() && army()->getData().toBoolean("is_boss");
}

// Whose army has only swords hears it while there is time for a bow.
static void warnOfFlying() {
    constexpr size_t kArmy = 3;
    size_t swords = 0;
    for (const Ref<cHero>& cat : battle().getTeam(0).getListHero()) {
        if (cat->isSubState(cHero::SUB_ON_SLOT)) continue;  // a guard alone does not stop them
        if (cat->isReachingFlying()) return;
        ++swords;
    }
    if (swords >= kArmy) cGameUtils::showWarning(cText::getText(text_ui, "txt_flying_tip"), colours::kGold);
}

void cSpawnInfo::checkWarning() {
    constexpr float kAhead = 3;
    if (_isWarned || _isStarted || _timeCountDown != 0 || _timeStart - _curDt > kAhead) return;
    bool isBomber = army() && army()->getData().toBoolean("warn_place");
    if (!isBomber && !isBoss()) return;
    _isWarned = true;
    auto& view = battle();
    if (isBomber)
        view.showWarning(_posSpawn);
    else
        view.getUIGame().showWarning();
    if (army()->getClassIndex() == cHero::FLY) warnOfFlying();
}

// --- Groups

void cGroupSpawnInfo::onUpdate(float dt) {
    constexpr float kAhead = 3;
    if (!isActive) return;
    if (timeLeft > 0) {
        timeLeft -= dt;
        if (timeLeft <= kAhead && lines.size() > 1) lines[0].checkWarning();
        return;
    }
    for (cSpawnInfo& line : lines) line.onUpdate(dt);
    isActive = !std::all_of(lines.begin(), lines.end(), [](auto& line) { return line.isDone(); });
}

bool cGroupSpawnInfo::isReadyToSpawn() const {
    return isActive &&
           std::any_of(lines.begin(), lines.end(), [](auto& line) { return line.isReadyToSpawn(); });
}
