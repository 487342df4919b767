#include "game/battle/skills/support_statuses.h"

#include "game/battle/game_view.h"
#include "game/battle/skills/aura_system.h"
#include "game/battle/skills/auras.h"
#include "game/battle/units/effect_buff.h"
#include "game/battle/units/hero.h"

void cSkillGetHeal::update(float dt) {
    if (_clock < 1) {
        _clock += dt;
        return;
    }
    _clock = 0;
    hero()->recoverHealth(_regen, false, nullptr);
}

void cSkillGetAura::update(float) {
    const cAuraSystem& auras = battle().getAuraSystem();
    auto percentOf = [&](const char* name) {
        cSkillAura* aura = auras.isInAura(hero(), name);
        return aura ? aura->getValue() : 0;
    };
    _damagePercent = percentOf(CP_SKILL_AURA_DMG);
    _atkSpdPercent = percentOf(CP_SKILL_AURA_SPD);

    cEffectBuff* icons = hero()->getEffectBuff();
    if (!icons) return;
    icons->setState(cEffectBuff::ATTACK, _damagePercent != 0, 1);
    icons->setState(cEffectBuff::ATTACK_SPEED, _atkSpdPercent != 0, 1);
}
