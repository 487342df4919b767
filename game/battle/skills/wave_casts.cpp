#include "game/battle/skills/wave_casts.h"

#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/attack_bound_strike.h"
#include "game/battle/attacks/attack_spirit_wave.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/core/random.h"

// --- The wave

bool cSkillSpiritWave::hit(cHero*, cStrike&) {
    activeSkill();
    auto* wave = make<cAttackSpiritWave>();
    wave->setValue(hero(), int(getValue("distance")), int(getValue("percent_damage")),
                   cRangeAOE(getJsonAttrData().toString("radius_aoe")), getBounceForce());
    battle().addAttack(wave);
    return true;
}

// --- The slashes

bool cSkillBoundlessStrike::hit(cHero*, cStrike&) {
    activeSkill();
    std::set<int> spared = strike();
    auto* slashes = make<cAttackBoundStrike>();
    slashes->setValue(hero(), int(getValue("crit_damage_2")));
    slashes->setHeroesHit(spared);
    battle().addAttack(slashes);
    return true;
}

// The marker of the rig covers what it hits.
std::set<int> cSkillBoundlessStrike::strike() {
    constexpr float kHalf = 0.375f / 2;
    cRangeAOE area;
    if (Node* marker = hero()->getMarker("marker_skill_1"))
        area.setRange(battle().convertToGameSpace(marker->worldPosition()), marker->size() * kHalf);
    else
        area.setRange(hero()->position(), int(getValue("attribute_radius_w")),
                      int(getValue("attribute_radius_h")));
    cAttackInfo hit(partOfDamage(*hero(), float(int(getValue("crit_damage")))), hero());
    hit.isCheckMiss = false;
    std::set<int> struck;
    hero()->enemies().forEachHero([&](cHero& enemy) {
        if (!enemy.isCanTarget() || !enemy.isInRangeAOECenter(area)) return;
        enemy.getHit(hit, false);
        enemy.getStunSkill(getValue("stun_time"), false);
        struck.insert(enemy.getGenerateIdx());
    });
    return struck;
}

// --- The second shot

bool cSkillDoubleCanonCast::callAttack(cHero* target) {
    if (Random::percent() >= int(getValue("attribute_procchance"))) return false;
    return cast(*this, "range_attack", [this, aim = Weak(target)] {
        int percent = int(getValue("attribute_value"));
        if (!aim || !aim->isAvailable()) return;
        cAttack* shot = hero()->createAttack(aim, partOfDamage(*hero(), float(percent)));
        if (shot) shot->setScale(shot->scale() * float(percent) / 100);
    });
}
