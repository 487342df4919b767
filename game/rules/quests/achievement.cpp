#include "game/rules/quests/achievement.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/castle/training.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/screens.h"

// --- How far the player is with each kind of goal

static int highestArmyLevel() {
    int highest = 0;
    for (const cArmyData* army : armies().getListArmyUnlocked())
        highest = std::max(highest, army->getCurLevel());
    return highest;
}

static const cLocationMap& map() {
    return *cSingleton<cLocationMap>::GetInstance();
}

static int stagesWon() {
    return map().getCurStage(1);
}

// In the bag or on a cat.
static int mostStarsOfGear() {
    auto& bag = *cSingleton<cListEquipment>::GetInstance();
    int most = 0;
    auto look = [&most](const cEquipment* piece) { most = std::max(most, piece ? piece->getStar() : 0); };
    for (int kind = equip_weapon; kind <= equip_shoes; ++kind) {
        for (const cEquipment& piece : bag.getListEquip(kind)) look(piece.getNum() > 0 ? &piece : nullptr);
        for (const cArmyData* army : armies().getListArmyUnlocked())
            look(bag.getEquip(kind, army->getEquipId(kind)));
    }
    return most;
}

namespace {
struct Goal {
    std::string_view type;
    int (*reached)();
};
}
static constexpr std::array kGoals{
    Goal{"army_level", &highestArmyLevel},
    Goal{"reach_level", [] { return cSingleton<cUserLevel>::GetInstance()->getCurLevel(); }},
    Goal{"clear_normal", &stagesWon},
    Goal{"reach_level_castle", [] { return cSingleton<cCastleObj>::GetInstance()->getCurLevel(); }},
    Goal{"reach_level_training", [] { return player().getTraining()->getLevelBarrack(); }},
    Goal{"clear_desert", [] { return map().getCurStage(2); }},
    Goal{"endless_round", [] { return map().getBestEndless(1); }},
    Goal{"rank_points", [] { return arena().getBestRankPoint(); }},
    Goal{"expeditions", [] { return cSingleton<cRaidSystem>::GetInstance()->getNumDone(); }},
    Goal{"gear_stars", &mostStarsOfGear},
};

// --- One of them

cAchievement::cAchievement(const std::string& key) : _key(key) {
    const ulo::Json& row = cDataJson::getJson(json_archievement).at(key);
    _requireType = row.toString("require_type");
    _requireValue = row.toInt("require_id", kNone);
    _gift.load(row.toString("gift"));
}

std::string cAchievement::getDesc() const {
    std::string text = cText::getText(text_achievement, _key);
    return _requireValue == kNone ? text : format(text, _requireValue);
}

bool cAchievement::isComplete() const {
    constexpr int kLastOfChapter = 29;
    if (_requireType == "unlock_chapter_2") return stagesWon() > kLastOfChapter;
    auto goal =
        std::find_if(kGoals.begin(), kGoals.end(), [this](auto& one) { return one.type == _requireType; });
    return goal != kGoals.end() && goal->reached() >= _requireValue;
}

// Who hears of it may replace this one.
void cAchievement::claim() const {
    auto* system = cSingleton<cAchievementSystem>::GetInstance();
    if (system->isAchivementComplete(_key) || !isComplete()) return;
    system->setAchivementComplete(_key);
    if (_gift.getIsValid()) cGameUtils::showAddUnitContent(cListUnitContent(_gift));
    sendEvent(event_achievements);
    if (!system->isNotify()) sendEvent(event_daily_quests);
}

// --- All of them

static std::string claimedKey(const std::string& key) {
    return format("status_%s", key);
}

void cAchievementSystem::setAchivementComplete(const std::string& key) {
    cDataBase::getTable(db_achievement)->setBool(claimedKey(key), true);
}

bool cAchievementSystem::isAchivementComplete(const std::string& key) const {
    return cDataBase::getTable(db_achievement)->getBool(claimedKey(key));
}

void cAchievementSystem::checkAchievement() {
    _listAchievement.clear();
    _isNotify = false;
    for (const ulo::Json& row : cDataJson::getJson(json_archievement)) {
        std::string key(row.getKeyName()), before = row.toString("require_achievement");
        if (isAchivementComplete(key) || (!before.empty() && !isAchivementComplete(before))) continue;
        _listAchievement.emplace_back(key);
        _isNotify |= _listAchievement.back().isComplete();
    }
}
