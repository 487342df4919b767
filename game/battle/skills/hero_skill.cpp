#include "game/battle/skills/hero_skill.h"

#include <algorithm>

#include "game/battle/units/bar_blood.h"
#include "game/battle/units/hero.h"
#include "game/rules/army/talent_obj.h"

cHeroSkill* cHeroSkill::create() {
    return make<cHeroSkill>();
}

// --- Its life on the unit

cHero* cHeroSkill::hero() const {
    return static_cast<cHero*>(owner());
}

void cHeroSkill::onAdd() {
    hero()->enterSkill(this);
}

void cHeroSkill::onRemove() {
    hero()->leaveSkill(this);
}

// Gems shorten a count-down, by so many percent at the most.
static float shortenedByGems(float seconds, const cHero& hero) {
    constexpr int kMost = 40;
    int percent = std::min(int(hero.getGemType("skill_count_down", "count_down")), kMost);
    return percent >= 1 ? seconds - seconds * float(percent) / 100 : seconds;
}

void cHeroSkill::loadTalent(int level, const cTalentObj& talent) {
    if (!talent.getKey().empty()) setName(talent.getKey());
    _level = level;
    _talent = &talent;

    float seconds = getValue("count_down");
    if (seconds == 0) seconds = getValueByStar("count_down", hero()->getStar());
    if (seconds != 0) _countDown.duration = shortenedByGems(seconds, *hero());
    if (cBarBlood* bar = hero()->getBarBlood(); bar && _countDown.duration > 0) {
        _countDown.bar = bar->getSkillCountDown();
        _countDown.showPercent();
    }
    onLoaded();
}

void cHeroSkill::endSkill() {
    _countDown.isPaused = false;
    _countDown.restart();
    _countDown.showPercent();
}

// --- Its values

float cHeroSkill::getValue(std::string_view name) const {
    if (!_talent) return 0;
    auto formula = _talent->getAttrs().find(name);
    return formula == _talent->getAttrs().end() ? 0 : formula->second.getValue(_level);
}

std::string cHeroSkill::getValueStr(std::string_view name) const {
    if (!_talent) return "";
    auto formula = _talent->getAttrs().find(name);
    return formula == _talent->getAttrs().end() ? "" : formula->second.getValueStr();
}

float cHeroSkill::getValueByStar(std::string_view name, int star) const {
    if (!_talent) return 0;
    auto found = _talent->getAttrsByStar().find(name);
    if (found == _talent->getAttrsByStar().end()) return 0;
    auto& formulas = found->second;
    int index = std::min(int(formulas.size()), star) - 1;
    return index < 0 ? 0 : formulas[size_t(index)].getValue(_level);
}

float cHeroSkill::getBounceForce() const {
    return _talent ? _talent->getBounceForce() : 0;
}

std::optional<cShakeStats> cHeroSkill::getShake() const {
    return cShakeStats::read(getJsonData().toString("shake"));
}

const ulo::Json& cHeroSkill::getJsonData() const {
    return _talent ? _talent->getJsonData() : ulo::Json::NOTHING;
}

const ulo::Json& cHeroSkill::getJsonAttrData() const {
    return _talent ? _talent->getJsonAttrData() : ulo::Json::NOTHING;
}
