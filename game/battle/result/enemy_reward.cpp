#include "game/battle/result/enemy_reward.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/goods/currency.h"

static constexpr const char* kNothing = "empty";
static constexpr const char* kNextDay = "TIME_TO_REFESH";

static std::string dayKey(const std::string& content) {
    return "reward_" + content;
}

cEnemyReward::cEnemyReward() {
    const ulo::Json& table = cDataJson::getJson(json_enemy_reward);
    for (const Currency& money : Currency::all())
        _maxRewarded[format("money:%s", money.id)] = table.toInt(format("max_%s", money.id));
    for (const ulo::Json& group : table.at("group")) {
        auto& entries = _groups.emplace_back();
        for (const ulo::Json& entry : group) {
            auto numbers = cUtils::split(entry.toString(), ":");
            numbers.resize(3);
            entries.push_back({std::string(entry.getKeyName()), cUtils::toInt(numbers[0], -1),
                               cUtils::toInt(numbers[1], -1), cUtils::toInt(numbers[2], -1)});
        }
    }

    Wait day = Wait::forDay(*cDataBase::getTable(db_enemy_reward), kNextDay);
    if (!day.due()) return;
    day.begin();
    cDataBase::getTable(db_enemy_rw_track)->clear();
}

int cEnemyReward::of(const Amounts& amounts, const std::string& content) {
    auto found = amounts.find(content);
    return found == amounts.end() ? 0 : found->second;
}

bool cEnemyReward::isEligible(const cRewardRatio& entry, bool isEvent) const {
    if (entry.ratio < 1) return false;
    if (entry.content.starts_with("event_material:")) return isEvent;
    int today = cDataBase::getTable(db_enemy_rw_track)->getInt(dayKey(entry.content));
    return entry.content == kNothing || today < of(_maxRewarded, entry.content);
}

void cEnemyReward::checkReward(int group, std::string& content, int& amount, bool isEvent) {
    content.clear();
    amount = 0;
    if (group < 0 || group >= int(_groups.size())) return;
    std::vector<const cRewardRatio*> eligible;
    int total = 0;
    for (const cRewardRatio& entry : _groups[size_t(group)]) {
        if (!isEligible(entry, isEvent)) continue;
        eligible.push_back(&entry);
        total += entry.ratio;
    }
    int roll = Random::between(0, total - 1);
    for (const cRewardRatio* entry : eligible) {
        roll -= entry->ratio;
        if (roll >= 0) continue;
        if (entry->content == kNothing) return;
        content = entry->content;
        amount = Random::between(entry->numMin, entry->numMax);
        _curRewards[content] += amount;
        cDataBase::getTable(db_enemy_rw_track)->updateIncreaseInt(dayKey(content), amount);
        return;
    }
}
