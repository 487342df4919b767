#include <algorithm>

#include "game/battle/game_view.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/damage_statuses.h"
#include "game/battle/skills/shield.h"
#include "game/battle/skills/status_effect.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/health_effect.h"
#include "game/battle/units/hero.h"
#include "game/battle/units/tracking_data.h"
#include "game/battle/units/unit_progress.h"
#include "game/rules/army/army_data.h"
#include "game/rules/boosts/power_up.h"
#include "game/ui/figures/character_obj.h"

// --- How much it has

void cHero::setHealth(float health) {
    if (_health <= 0) return;  // a revival goes through setMaxHealth
    _health = std::clamp(health, 0.f, float(_maxHealth));
    _healthPercent = int(_health * 100 / float(_maxHealth));
    if (_healthPercent < 50 && !_isHalfHealthTold) {
        _isHalfHealthTold = true;
        battle().checkDoneTask(TASK_HALF_HEALTH);
    }
    if (cCharacterObj* rig = getAnim()) rig->checkSkinHealth(_healthPercent);
    updateBloodBar();
}

void cHero::setMaxHealth(int maxHealth, int magicHealth) {
    if (getTeam() == 0) maxHealth = int(cPowerUp::times(battle().getPowerUp().getHP(), float(maxHealth)));
    if (auto* golem = getSkill("skill_golem_revive"))
        maxHealth += int(golem->getValue("hp_percent") * float(maxHealth) / 100);
    _maxHealth = std::max(maxHealth, 1);
    _health = float(_maxHealth);
    _healthPercent = 100;
    _magicHealth = _maxMagicHealth = float(magicHealth);
    updateBloodBar();
}

void cHero::refeshMaxHealth() {
    if (!_army) return;
    const UnitProgress own = progress();
    int health = _army->getHealth(getStar(), own.getLevelAttr("health"), own.getCurEvovle(),
                                  own.getDataSetEnemy(), own.getDataSetGem());
    if (_army->isEnemyScaled()) health = int(battle()._enemyHealthScale * float(health));
    setMaxHealth(health, _army->getHealthMagic(getStar(), own.getLevelWithEvolve("hp_magic")));
}

// --- Healing

void cHero::recoverHealth(float amount, bool showEffect, cHero* healer) {
    if (auto* cut = getSkill(STATUS_REDUCE_HEALING); cut && cut->isActive())
        amount -= float(int(float(cut->getValue()) * amount / 100));
    int before = int(_health);
    if (_health <= 0 || before >= _maxHealth) return;

    if (healer) cSingleton<cTrackingData>::GetInstance()->trackBuffHP(healer->getHeroID(), int(amount));
    setHealth(_health + amount);
    int gained = int(_health) - before;
    if (gained <= 0) return;
    _healthEffect->playTextHP(gained);
    if (showEffect && !_isDestroy) playHealEffect();
}

// --- Statuses that it receives

// A castle would never get rid of them.
bool cHero::takesStatuses() const {
    return _isAvailable && !isHeartObj();
}

void cHero::getStunSkill(float seconds, bool strike) {
    if (!_isAvailable || seconds <= 0 || isSkillDisable(cHeroSkillGetStun::COMPONENT_NAME)) return;
    for (int state : {SUB_APPEARING, SUB_UNDERGROUND, SUB_UNTOUCHABLE, SUB_VANISHED, SUB_JUMPING, SUB_HIDDEN})
        if (isSubState(state)) return;
    auto* stun = obtain<cHeroSkillGetStun>();
    stun->setDuration(seconds);
    stun->playAnim(strike);
}

void cHero::getPoisonEffect(cHero* source, int damage, float seconds) {
    if (!takesStatuses()) return;
    auto* poison = obtain<cSkillGetPoison>();
    poison->setSource(source);
    poison->setPoison(damage, seconds);
}

static Node* addNamedEffect(cHero* hero, const char* name, const std::string& layout) {
    Node* effect = addStatusEffect(hero, layout)->owner();
    effect->setName(name);
    return effect;
}

void cHero::getDeepCut(float seconds, float percent) {
    if (!takesStatuses() || seconds <= 0) return;
    auto* cut = component<cHeroSkillDuration>(STATUS_REDUCE_HEALING);
    if (!cut) {
        addComponent(cut = cHeroSkillDuration::create(STATUS_REDUCE_HEALING));
        Weak<Node> wound = addNamedEffect(this, "BloodVampire", "Effect/deepcut_effect.csb");
        cut->_onEnd = [wound] {
            if (wound) wound->setVisible(false);
        };
    }
    if (Node* wound = child("BloodVampire")) wound->setVisible(true);
    cut->setTime(seconds);
    cut->setValue(int(percent));
}

void cHero::getReduceArmorEffect(int amount, float seconds) {
    if (takesStatuses()) obtain<cSkillGetReduceArmor>()->setArmorReduce(amount, seconds);
}

void cHero::setArmorReduce(int amount) {
    if (amount == _armorReduce) return;
    Node* mark = child("ReduceArmorEffect");
    if (!mark) mark = addNamedEffect(this, "ReduceArmorEffect", "Effect/reduce_armor_effect.csb");
    mark->setVisible(amount > 0);
    _armorReduce = amount;
}

// --- Its bar

// The shield lies on the magic pool, and that on the health. What doesn't fit below the greatest health fills
// the bar.
void cHero::updateBloodBar() {
    cBarBlood* bar = getBarBlood();
    if (!bar) return;
    auto* buff = getSkill<cHeroSkillShield>();
    int shield = buff ? buff->getShield() : 0;
    int total = int(_health + float(shield) + _magicHealth);
    bool isOver = total > _maxHealth;
    float whole = float(isOver ? total : _maxHealth);

    float health = _health * 100 / whole;
    float magic = health + _magicHealth * 100 / whole;
    float withShield = isOver ? 100 : magic + float(shield * 100 / _maxHealth);
    if (isOver && !shield) magic = 100;

    if (getTeam() == 0 && health < 80) battle().checkDoneTask(TASK_LOW_HEALTH);
    bar->setPercent(int(health), shield ? int(withShield) : 0, _magicHealth > 0 || isOver ? int(magic) : 0);
    bar->setCurHealth(total);
}

// --- The shield that some carry

static Node* carriedShield(const cCharacterObj* rig) {
    return rig ? rig->getNodeSkin("root/upper_arm_5/lower_arm_6/shield_1") : nullptr;
}

void cHero::removeShield() {
    if (Node* shield = carriedShield(getAnim())) shield->setVisible(false);
}

bool cHero::isHaveShield() const {
    Node* shield = carriedShield(getAnim());
    return shield && shield->isVisible();
}
