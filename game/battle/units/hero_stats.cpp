#include "game/battle/units/hero_stats.h"

#include <algorithm>

#include "game/battle/game_view.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/fury.h"
#include "game/battle/skills/hit_talents.h"
#include "game/battle/skills/low_health.h"
#include "game/battle/skills/support_statuses.h"
#include "game/battle/units/hero.h"
#include "game/battle/units/unit_progress.h"
#include "game/core/random.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/boosts/power_up.h"

// --- Loading

UnitProgress cHero::progress() const {
    return {_info, *_army};
}

void cHero::loadStats() {
    _generateIdx = kGenerateIdx++;
    if (const ulo::Json& attack = _army->getAttack(_info.variant); attack.exists()) _attackType = &attack;
    if (getAttackTypeStr() == "kill_self") setSubState(SUB_KILL_SELF, true);
    loadNumbers();
    loadTalents();
    if (const auto* love = getSkill("skill_giving_love"))
        _stats.rangeAttack += love->getValue("range_attack");
    _isMeleeAtk = _stats.rangeAttack == 0;
}

void cHero::loadNumbers() {
    const cArmyData& army = *_army;
    const ulo::Json& attack = *_attackType;
    const UnitProgress own = progress();
    const cDataSet *gear = own.getDataSetEnemy(), *gems = own.getDataSetGem();
    int star = getStar(), evolve = own.getCurEvovle();
    auto level = [&own](const char* attribute) { return own.getLevelAttr(attribute); };
    auto grown = [&own](const char* attribute) { return own.getLevelWithEvolve(attribute); };

    auto ofBattle = [&](int damage) {
        bool isScaled = star == 1 && army.isEnemyScaled();
        return isScaled ? int(battle()._enemyDamageScale * float(damage)) : damage;
    };
    refeshMaxHealth();
    _stats = {
        .damageRange = ofBattle(army.getDamageRange(star, level("damage_range"), evolve, gear, gems)),
        .damageMelee = ofBattle(army.getDamageMelee(star, level("damage_melee"), evolve, gear, gems)),
        .rangeAttack = float(army.getRangeAttack(star, grown("range_attack"), gems)),
        .rangeMelee = float(army.getRangeAttackMelee(star, level("range_attack"))),
        .rangeVision = isOrc() ? float(army.getRangeVision()) : 9999,
        .rangeBlind = army.getRangeBlind(),
        .area = army.getRangeAOE(grown("range_aoe")),
        .attackSpeed = army.getAttkSpeed(star, grown("speed_attack"), gear, gems),
        .attackSpeedLimit = army.getAttkSpeedLimit(),
        .speed = army.getSpeed(star, grown("speed_move"), gear, gems),
        .armor = int(army.getArmor(star, level("armor"), evolve, gear, gems)),
        .armorMagic = int(army.getArmorMagic(star, level("armor_magic"), evolve, gear)),
        .magicRegen = army.getHealthMagicRecover(star, grown("hp_magic_recover")),
        .critPercent = army.getCriticalPercent(gems),
        .missRatio = army.getMissRatio(gear, gems),
        .lifeSteal = army.getLifeSteal(gems),
        .bounceForce = army.getBounceForce(),
        .blockKnock = army.getBlockKnock(),
        .isHitAndRun = attack.toBoolean("hit_run"),
        .isIgnoreGetHit = army.getData().toBoolean("ignore_get_hit"),
        .dieToRebornArmy = army.getDieToRebornArmyID(),
    };
    setSubState(SUB_HYBRID, _stats.rangeAttack != 0 && _stats.rangeMelee != 0);
}

// The skill of that name; a new one where the unit has none.
static cHeroSkill* obtainSkill(cHero& hero, const std::string& name) {
    if (auto* skill = hero.component<cHeroSkill>(name)) return skill;
    cHeroSkill* skill = cTalentsList::createComponent(name);
    skill->setName(name);
    hero.addComponent(skill);
    return skill;
}

void cHero::loadTalents() {
    if (getAttackTypeStr() == "buff_health") {  // heals as much as it would hurt, without its talents
        int healing = getDamage();
        obtainSkill(*this, "SkillBuffHeal")->setValue(healing);
    }
    for (const std::string& name : _army->getTalentNames()) {
        int level = progress().getLevelSkill(name);
        if (level >= 1) obtainSkill(*this, name)->loadTalent(level, _army->getTalent(name));
    }
    obtain<cSkillGetAura>();
    int healing = int(getGemType("hp_regen", "value"));
    if (healing >= 1) obtain<cSkillGetHeal>()->setHealthRegen(float(healing));
}

float cHero::getGemType(std::string_view type, std::string_view key) const {
    return _army ? _army->getGemType(type, key, progress().getDataSetGem()) : 0;
}

float cHero::getGemTypeBest(std::string_view type, std::string_view key) const {
    return _army ? _army->getGemTypeBest(type, key, progress().getDataSetGem()) : 0;
}

void cHero::setArmorBase(int armor, int armorMagic) {
    _stats.armor = armor;
    _stats.armorMagic = armorMagic;
}

// --- At this moment

static const cPowerUp& powerUp() {
    return battle().getPowerUp();
}

static int raised(int value, float percent) {
    return int(percent * float(value) / 100 + float(value));
}

// A golem that can revive is stronger in all.
static int ofGolem(const cHero& hero, int value, const char* percent) {
    const auto* skill = hero.getSkill("skill_golem_revive");
    return skill ? raised(value, skill->getValue(percent)) : value;
}

static int activeValue(const cHero& hero, const char* status) {
    const auto* skill = hero.getSkill(status);
    return skill && skill->isActive() ? skill->getValue() : 0;
}

static int whileRaging(const cHero& hero, const char* bonus) {
    const auto* rage = hero.getSkill<cSkillRage>();
    return rage ? rage->getBonus(bonus) : 0;
}

// How hard a unit hurts is decided in six steps:
//  1. rules/army/army_stats.cpp: its army at this star and level, with evolution, gear and gems
//  2. here: boosts, its skills, and what friends give it
//  3. behaviours/behavior_attack_strike.cpp: the strike's own skill
//  4. units/hero_attack.cpp: a critical strike
//  5. attacks/attack.cpp: less and less to who stands farther away
//  6. hits/hit_intake.cpp: armour, shields, and all that the other one has against it
int cHero::getDamage() const {
    int damage = std::max(_stats.damageMelee, _stats.damageRange);
    if (isHyridRange()) damage = _isMeleeAtk ? _stats.damageMelee : _stats.damageRange;
    if (getTeam() == 0) damage = int(cPowerUp::times(powerUp().getAtkDamage(), float(damage)));
    damage = int(cPowerUp::times(powerUp().getAtkDamageAll(), float(damage)));
    damage = ofGolem(*this, damage, "damage_percent");
    if (const auto* kills = getSkill<cHeroSkillStackDamage>()) damage += int(kills->getStack());
    damage += activeValue(*this, STATUS_BUFF_DAMAGE);
    if (const auto* aura = getSkill<cSkillGetAura>()) damage += aura->getDamagePercent() * damage / 100;
    if (const auto* dodge = getSkill<cSkillNinjaMiss>()) damage += dodge->getCurDamageCrit() * damage / 100;
    return damage;
}

int cHero::getArmorPure() const {
    int armor = ofGolem(*this, _stats.armor, "armor_percent");
    return getTeam() == 0 ? int(cPowerUp::times(powerUp().getHP(), float(armor))) : armor;
}

int cHero::getArmorMagic() const {
    return std::max(0, _stats.armorMagic);
}

int cHero::getArmor() const {
    return std::max(0, getArmorPure() - activeValue(*this, STATUS_REDUCE_ARMOR)) - _armorReduce;
}

float cHero::getAttackSpeed() const {
    float speed = _stats.attackSpeed;
    if (getTeam() == 0) speed = cPowerUp::times(powerUp().getAtkSpd(), speed);
    if (const auto* buff = getSkill<cHeroBuffAtkSpd>()) speed += float(buff->getAtkSpeedBuff());
    if (const auto* aura = getSkill<cSkillGetAura>()) speed += float(std::max(0, aura->getAtkSpdPercent()));
    speed += float(whileRaging(*this, "atk_speed_increase"));
    if (const auto* fury = getSkill<cSkillFury>()) speed *= float(fury->getAtkSpdPercent() + 100) / 100;

    float seconds = std::max(_stats.attackSpeedLimit, 200 / std::max(speed, 1.f));
    return seconds + seconds * float(std::max(0, _percentSlowAtkSpd)) / 100;
}

bool cHero::isReadyToAtk() const {
    const auto* electro = getSkill<cSkillElectroSpirit>();
    return electro && electro->isPassive() ? electro->isActive() : _atkCoolDown <= 0;
}

float cHero::getSpeed() const {
    float speed = _stats.speed;
    if (isSubState(SUB_UNDERGROUND)) return speed * 3;
    if (getTeam() == 0) speed = cPowerUp::times(powerUp().getAtkSpd(), speed);
    if (isSubState(SUB_RAGE)) speed += speed * float(whileRaging(*this, "speed_increase")) / 100;
    return speed - speed * float(_percentSlow) / 100;
}

int cHero::getCriticalPercent() const {
    return _stats.critPercent + whileRaging(*this, "crit_percent");
}

bool cHero::isCritical() const {
    int chance = getCriticalPercent();
    return chance >= 1 && Dice::percent() < chance;
}
