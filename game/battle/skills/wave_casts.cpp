#include "game/battle/skills/wave_casts.h"

#include <algorithm>

#include "game/battle/skills/cast.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/damage_statuses.h"
#include "game/battle/units/attack.h"
#include "game/battle/units/attack_marks.h"
#include "game/battle/units/attack_wave.h"
#include "game/battle/units/chain_hit.h"
#include "game/battle/view/game_view.h"
#include "game/core/random.h"
#include "game/core/utils.h"

static cGameView& view() {
    return *cGameView::_gameViewInstance;
}

static Vec2 forward(const cHero& unit, float distance) {
    return {unit.isTurnRight() ? distance : -distance, 0};
}

static Vec2 markerPoint(const cHero& unit, const char* marker) {
    Node* node = unit.getMarker(marker);
    return node ? view().convertToGameSpace(node->worldPosition()) : unit.position() + forward(unit, 40);
}

// --- Waves of a blade

bool cSkillSpiritWave::hit(cHero*, cStrike&) {
    constexpr float kSpeed = 450;
    activeSkill();
    Vec2 start = markerPoint(*hero(), "skill_marker");
    auto* wave = make<cAttackWave>(*hero(), "armies/cat_knight_spirit_wave.csb", start,
                                   forward(*hero(), getValue("distance")), kSpeed);
    wave->setArea(getJsonAttrData().toString("radius_aoe"));
    wave->attackInfo.damage = partOfDamage(*hero(), 100 + getValue("percent_damage"));
    wave->attackInfo.isCriticalNumber = true;
    wave->attackInfo.bounceForce = getBounceForce();
    wave->reach = [wave](cHero& enemy, float) { enemy.getHit(wave->attackInfo, false); };
    view().addAttack(wave);
    return true;
}

// First all who stand close, who are stunned; then those behind them.
bool cSkillBoundlessStrike::hit(cHero*, cStrike&) {
    constexpr float kSpeed = 600, kReach = 180;
    activeSkill();
    Vec2 start = markerPoint(*hero(), "marker_skill_1");
    int width = int(getValue("attribute_radius_w")), height = int(getValue("attribute_radius_h"));
    cRangeAOE area;
    area.setRange(start, width, height);

    auto* wave =
        make<cAttackWave>(*hero(), "armies/skill_bound_strike.csb", start, forward(*hero(), kReach), kSpeed);
    wave->setArea(std::to_string(width / 2) + "," + std::to_string(height));
    wave->attackInfo.damage = partOfDamage(*hero(), getValue("crit_damage_2"));
    wave->reach = [wave](cHero& enemy, float) { enemy.getHit(wave->attackInfo, false); };

    cAttackInfo first = wave->attackInfo;
    first.damage = partOfDamage(*hero(), getValue("crit_damage"));
    forEachEnemyIn(area, *hero(), [&](cHero& enemy) {
        wave->spare(enemy);
        enemy.getHit(first, false);
        enemy.getStunSkill(getValue("stun_time"), false);
    });
    view().addAttack(wave);
    return true;
}

// --- Fire and ice

bool cElementalSkill::isOwn() const {
    return hero()->getHeroVariant() == _look;
}

cAttackWave* cElementalSkill::send(const char* layout, cHero* target, float speed) {
    activeSkill();
    Vec2 way = target->position() - hero()->position();
    float length = std::max(way.length(), 1.f);
    auto* wave =
        make<cAttackWave>(*hero(), layout, hero()->position(), way * (getValue("distance") / length), speed);
    wave->setArea(getJsonAttrData().toString("radius_aoe"));
    Vec2 from = cUtils::getSplitToVec2(getJsonAttrData().toString("fall_offset"));
    wave->fallIn(hero()->isTurnRight() ? from : Vec2{-from.x, from.y});
    view().addAttack(wave);
    return wave;
}

bool cSkillChaosMeteor::hit(cHero* target, cStrike&) {
    constexpr float kSpeed = 160;
    if (!target) return false;
    int damage = partOfDamage(*hero(), getValue("damage_percent"));
    int ofHealth = int(getValue("dmg_from_hp_percent"));
    send("armies/army_cat_elementalist_fire_meteor.csb", target, kSpeed)->reach =
        [damage, ofHealth, seconds = getValue("duration"), caster = Weak(hero())](cHero& enemy, float) {
            cGetBurn::createGetBurn(&enemy, caster, damage + enemy.getMaxHealth() * ofHealth / 100, seconds);
        };
    return true;
}

void cSkillChaosMeteor::mark(cAttack& attack) {
    if (!isOwn()) return;
    auto* burn = attack.obtain<cBurnAtkInfo>();
    burn->damage = partOfDamage(*hero(), getValue("damage_percent"));
    burn->maxHealthPercent = int(getValue("dmg_from_hp_percent"));
    burn->duration = getValue("duration");
}

bool cSkillDeafeningBlast::hit(cHero* target, cStrike&) {
    if (!target) return false;
    Vec2 way = target->position() - hero()->position();
    int slow = int(getValue("slow_moving_percent"));
    send("armies/army_cat_elementalist_ice_skill.csb", target, getValue("spd_move"))->reach =
        [way, slow, force = getValue("push_back_force"), seconds = getValue("duration")](cHero& enemy,
                                                                                         float done) {
            enemy.bounceCharacter(force * std::max(1 - done, 0.5f), way);
            cGetSlowMove::createGetSlowMove(&enemy, slow, seconds);
        };
    return true;
}

void cSkillDeafeningBlast::mark(cAttack& attack) {
    if (!isOwn()) return;
    auto* chill = attack.obtain<cIceAtkInfo>();
    chill->slowMovingPercent = int(getValue("slow_moving_percent"));
    chill->duration = getValue("duration");
}

// --- Lightning

bool cSkillElectroCast::isPassive() const {
    return hero()->getHeroVariant() == "lightning";
}

bool cSkillElectroCast::hit(cHero* target, cStrike&) {
    if (!target || !target->isCanTarget()) target = hero()->getHeroToAttack();
    if (!target) return true;
    activeSkill();
    int damage = partOfDamage(*hero(), getValue("damage_percent"));
    target->getHit(cAttackInfo(damage, hero()), false);
    target->getStunSkill(getValue("duration"), false);
    auto* bolt = make<cChainHit>();
    bolt->setChainInfo(damage, int(getValue("maxhit")), int(getValue("max_effect_distance")));
    bolt->setHeroAttack(hero());
    bolt->setHeroLink(target);
    view().addGameObject(bolt);
    return true;
}

// --- A second shot

void cSkillDoubleCanonCast::callAttack(cHero* target) {
    float percent = getValue("attribute_value");
    if (Random::next() % 100 >= int(getValue("attribute_procchance"))) return;
    cast(*this, "skill", [this, percent, aim = Weak(target)] {
        if (!aim || !aim->isAvailable()) return;
        if (cAttack* shot = hero()->createAttack(aim, partOfDamage(*hero(), percent)))
            shot->setScale(percent / 100);
    });
}
