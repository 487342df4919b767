#include "game/battle/hits/hit_gems.h"

#include <algorithm>

#include "game/battle/attacks/attack_info.h"
#include "game/battle/attacks/chain_hit.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/control_statuses.h"
#include "game/core/random.h"

namespace {
// All gems of one kind that the attacker wears: the chances add up, of the values the best one counts.
struct HitGem {
    float operator()(const char* value) const { return attacker.getGemTypeBest(kind, value); }
    int whole(const char* value) const { return int((*this)(value)); }

    cHero& attacker;
    const char* kind;
};
}

static void strikeChain(cHero& unit, const HitGem& gem) {
    cAttackInfo first(gem.whole("damage"), &gem.attacker);
    first.isNoProcs = first.isMagic = true;
    unit.getHit(first, false);
    unit.playEffectLightingHit("effect_lighting_hit", "Effect/lightning_ex.csb");

    auto* chain = make<cChainHit>();
    chain->setChainInfo(first.damage, gem.whole("max_hit"), gem.whole("distance"));
    chain->setHeroAttack(&gem.attacker);
    chain->setHeroLink(&unit);
    battle().addGameObject(chain);
}

static void breakArmor(cHero& unit, const HitGem& gem) {
    int percent = std::min(gem.whole("armor_reduce_per"), 100);
    unit.getReduceArmorEffect(unit.getArmorPure() * percent / 100, gem("duration"));
}

namespace {
struct GemProc {
    const char* kind;
    void (*play)(cHero& unit, const HitGem& gem);
};
}

// In the order of their rolls.
static constexpr GemProc kGemProcs[] = {
    {"stun_per", [](auto& unit, auto& gem) { unit.getStunSkill(gem("duration"), false); }},
    {"chain_hit", strikeChain},
    {"poison_per",
     [](auto& unit, auto& gem) {
         unit.getPoisonEffect(&gem.attacker, gem.whole("damage"), gem("duration"));
     }},
    {"deep_cut", [](auto& unit, auto& gem) { unit.getDeepCut(gem("duration"), gem("percent")); }},
    {"slow_per",
     [](auto& unit, auto& gem) {
         cGetSlowMove::createGetSlowMove(&unit, gem.whole("slow"), gem("duration"));
     }},
    {"armor_reduce",
     [](auto& unit, auto& gem) { unit.getReduceArmorEffect(gem.whole("armor_reduce"), gem("duration")); }},
    {"armor_reduce_per", breakArmor},
};

void playHitGems(cHero& unit, cHero& attacker) {
    for (const GemProc& proc : kGemProcs) {
        int chance = int(attacker.getGemType(proc.kind, "chance"));
        if (chance >= 1 && Random::next() % 100 < chance) proc.play(unit, {attacker, proc.kind});
    }
}
