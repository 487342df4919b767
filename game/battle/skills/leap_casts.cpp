#include "game/battle/skills/leap_casts.h"

#include "game/battle/attacks/attack.h"
#include "game/battle/behaviours/leaps.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"

static bool isAway(const cHero& unit, const cHero& target, float nearest, float farthest) {
    float distance = float(int(unit.getDistance(&target)));
    return distance >= nearest && distance <= farthest && !unit.isSubState(cHero::SUB_ON_SLOT);
}

bool cSkillGrandSlam::leapTo(cHero* target) {
    if (!isActive() || !isAway(*hero(), *target, getValue("distance_min"), getValue("distance_max")))
        return false;
    auto* jump = enterCast<cBehaviorJumpToSlam>(*hero(), STATE_JUMP_TO_ATK);
    if (jump) jump->setTarget(target);
    return jump;
}

bool cSkillAssasinDash::leapTo(cHero* target) {
    bool isInReach = target->isAvailable() && hero()->isCanAttack(target) &&
                     isAway(*hero(), *target, getValue("distance_min"), getValue("dash_distance"));
    auto* dash = isInReach ? enterCast<cBehaviorDash>(*hero(), STATE_DASH_TO) : nullptr;
    if (!dash) return false;
    dash->setTarget(target, getValue("speed_move"));
    dash->hitCallback = [this, aim = Weak(target)] { strike(aim); };
    return true;
}

void cSkillAssasinDash::strike(cHero* target) {
    if (!target || !target->isAvailable() || !hero()->isCanAttack(target)) return;
    bool isCastle = target->isHeartObj();
    int damage = isCastle ? hero()->getDamage() : partOfDamage(*hero(), getValue("damage_percent"));
    cAttack* blow = hero()->createAttack(target, damage);
    if (blow && !isCastle) blow->isCritical = true;
    hero()->setVisibleAssasin(true);
    Vec2 at{target->position().x, isCastle ? hero()->position().y : target->position().y};
    battle().addEffect(at, "armies/army_cat_assassin_slash.csb", 0.375f);
    if (hero()->_linkPartner && !hero()->isDestroy())
        hero()->getCurState()->invoke(EVENT_FORCE_RELINK, target);
}
