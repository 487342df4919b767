#include "game/battle/skills/elements.h"

#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/attack_marks.h"
#include "game/battle/attacks/attack_rolling.h"
#include "game/battle/attacks/chain_hit.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/core/utils.h"

// --- Fire and ice

bool cRollingSkill::isPassive() const {
    return hero()->getHeroVariant() == _look;
}

void cRollingSkill::send(cAttackRolling& attack, cHero* target, float speed) {
    activeSkill();
    attack.setRangeAOE(cRangeAOE(getValueStr("radius_aoe")));
    attack.setMove(target->position() - hero()->position(), int(getValue("distance")), speed);
    attack.setFallOffset(cUtils::getSplitToVec2(getValueStr("fall_offset")));
    battle().addAttack(&attack);
}

int cSkillChaosMeteor::getBurnDamage() const {
    return partOfDamage(*hero(), getValue("damage_percent"));
}

bool cSkillChaosMeteor::hit(cHero* target, cStrike&) {
    constexpr float kSpeed = 160;
    if (!target) return false;
    auto* meteor = make<cAttackMeteor>();
    meteor->setValue(hero());
    meteor->setDamageBurn(getBurnDamage(), int(getValue("dmg_from_hp_percent")), getValue("duration"));
    send(*meteor, target, kSpeed);
    return true;
}

void cSkillChaosMeteor::mark(cAttack& attack) {
    if (!isPassive()) return;
    auto* burn = attack.obtain<cBurnAtkInfo>();
    burn->damage = getBurnDamage();
    burn->maxHealthPercent = int(getValue("dmg_from_hp_percent"));
    burn->duration = getValue("duration");
}

bool cSkillDeafeningBlast::hit(cHero* target, cStrike&) {
    if (!target) return false;
    auto* blast = make<cAttackDeafeningBlash>();
    blast->setValue(hero());
    blast->pushForce = getValue("push_back_force");
    blast->setSlowEffect(int(getValue("slow_moving_percent")), getValue("duration"));
    send(*blast, target, getValue("spd_move"));
    return true;
}

void cSkillDeafeningBlast::mark(cAttack& attack) {
    if (!isPassive()) return;
    auto* chill = attack.obtain<cIceAtkInfo>();
    chill->slowMovingPercent = int(getValue("slow_moving_percent"));
    chill->duration = getValue("duration");
}

// --- Lightning

void cSkillElectroCast::reset() {
    _countDown.elapsed = _countDown.duration;
    _countDown.isPaused = !isPassive();
}

bool cSkillElectroCast::isPassive() const {
    return hero()->getHeroVariant() == "lightning";
}

bool cSkillElectroCast::hit(cHero* target, cStrike&) {
    if (!target || !target->isCanTarget()) target = hero()->getHeroToAttack();
    if (!target) return true;
    activeSkill();
    auto* chain = make<cChainHit>();
    chain->setStunTime(getValue("duration"));
    chain->setNameEffectHit("lighting_electro");
    chain->setUrlEffectHit("armies/army_cat_elementalist_lightning_atk_hit.csb");
    chain->setLightingImg("gfx_more/efx_ele_lighning.png");
    chain->setChainInfo(partOfDamage(*hero(), getValue("damage_percent")), int(getValue("maxhit")),
                        int(getValue("max_effect_distance")));
    chain->setHeroAttack(hero());
    chain->setStartPoint(hero()->getPosWeapon());
    chain->attackHero(target, true);
    battle().addGameObject(chain);
    return true;
}
