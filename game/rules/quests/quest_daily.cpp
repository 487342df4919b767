#include "game/rules/quests/quest_daily.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/screens.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"

// --- Where each kind is done, and when there is nothing left to do

// All that the player has, or the one that the task names.
static bool hasBestSpells(const std::string& name) {
    auto* spells = cSingleton<cUserItem>::GetInstance();
    auto isBest = [&](const std::string& spell) { return spells->getLevelItem(spell) == cItemIG::kHighest; };
    auto& owned = spells->getListUnlocked();
    return name.empty() ? !owned.empty() && std::ranges::all_of(owned, isBest) : isBest(name);
}

static bool hasBestSkills(const std::string& name) {
    const cTalentsList& skills = *balance().talentList();
    if (!name.empty()) return skills.isLearned(name);
    auto isLearned = [&](auto& skill) { return skills.isLearned(skill.first); };
    auto isToLearn = [&](auto& skill) {
        return armies().isSkillArmyUnlocked(skill.first) && !isLearned(skill);
    };
    return std::ranges::any_of(skills.getTalents(), isLearned) &&
           std::ranges::none_of(skills.getTalents(), isToLearn);
}

namespace {
struct Place {
    std::string_view type, page;
    bool (*isFinished)(const std::string& id) = nullptr;
};
}
static constexpr std::array kPlaces{
    Place{"buy_black_market", "salesman"},
    Place{"explore_expedition", "expeditions"},
    Place{"forge_equip", "forge"},
    Place{"open_chest", "shop"},
    Place{"play_challenge_stage", "challenges"},
    Place{"play_endless_stage", "endless"},
    Place{"play_normal_stage", "stages"},
    Place{"play_pvp_stage", "arena"},
    Place{"purr_of_fortune", "wheel"},
    Place{"upgrade_skill", "army", &hasBestSkills},
    Place{"upgrade_spell", "spells", &hasBestSpells},
};

static const Place* placeOf(const std::string& type) {
    auto place = std::ranges::find(kPlaces, type, &Place::type);
    return place == kPlaces.end() ? nullptr : &*place;
}

// A single skill is improved on its cat's page.
static void openSkill(const std::string& skill) {
    if (auto* army = armies().getArmyBySkill(skill)) Screens::openArmy(army->getId());
}

void cQuestDaily::goTo() const {
    if (_type == "upgrade_skill" && !_id.empty()) return openSkill(_id);
    const Place* place = placeOf(_type);
    if (!place) return;
    // Each kind of gear has its own tab there.
    bool isForge = place->page == "forge" && !_id.empty();
    Screens::open(isForge ? "forge_" + _id : std::string(place->page));
}

// --- Its row and its progress

void cQuestDaily::setQuestId(const std::string& key) {
    _key = key;
    _row = &cDataJson::getJson(json_quest_daily).at(key);
    if (!_row->exists()) return;
    _type = _row->toString("type");
    _id = _row->toString("id");
    _target = _row->toInt("num");
    _exp = _row->toInt("exp");
}

bool cQuestDaily::isOpen() const {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= _row->toInt("state_unlock");
}

bool cQuestDaily::isPossible() const {
    const Place* place = placeOf(_type);
    return !place || !place->isFinished || !place->isFinished(_id);
}

bool cQuestDaily::loadData(const std::string& text) {
    auto parts = cUtils::cut(text, ",");
    if (parts.size() != 3) return false;
    setQuestId(std::string(parts[0]));
    if (!_row->exists()) return false;
    _progress = cUtils::toNumber(parts[1]);
    _isClaimed = cUtils::toNumber(parts[2]) == 1;
    return isOpen() || _progress >= _target;  // who has done it keeps it when the tables open it later
}

std::string cQuestDaily::toData() const {
    return format("%s,%d,%d", _key, _progress, int(_isClaimed));
}

std::string cQuestDaily::getDesc() const {
    return format(cText::getText(text_quest_daily, _key), _target);
}

void cQuestDaily::claimQuest() {
    if (!isCanAcquire()) return;
    _isClaimed = true;
    cSingleton<cQuestDailySystem>::GetInstance()->claimQuest(_key);
}

void cQuestDaily::forceFinishQuest() {
    _progress = _target;
}
