#include "game/battle/skills/area_casts.h"

#include "game/battle/skills/cast.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/attack_drop.h"
#include "game/battle/units/attack_info.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/core/random.h"
#include "game/ui/node_action.h"

static cGameView& view() {
    return *cGameView::_gameViewInstance;
}

static cRangeAOE areaAt(const cHeroSkill& skill, Vec2 point) {
    cRangeAOE area(skill.getJsonAttrData().toString("radius_aoe"));
    area.setPos(point);
    return area;
}

// --- Stun

void cSkillMinotaurStun::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { strike(); }); };
}

void cSkillMinotaurStun::strike() {
    cRangeAOE area;
    area.setRange(hero()->getPosWeapon(), int(getValue("attribute_radius_w")),
                  int(getValue("attribute_radius_h")));
    view().addEffectForeground(hero()->getPosWeapon(), "armies/desert_minotaur_stun.csb", 0.5f);
    cAttackInfo hit(int(getValue("damage")), hero());
    forEachEnemyIn(area, *hero(), [&](cHero& enemy) {
        if (!hero()->isCanAttack(&enemy)) return;
        enemy.getHit(hit, false);
        enemy.getStunSkill(getValue("time_stun"), false);
    });
}

// --- Bombs

void cSkillCanonRain::onLoaded() {
    _countDown.onComplete = [this] { begin(); };
}

void cSkillCanonRain::begin() {
    std::vector<cHero*> inReach;
    for (const Ref<cHero>& enemy : hero()->enemies().getListHero())
        if (enemy->isCanTarget() && !enemy->isHeartObj() && hero()->isCanAttack(enemy) &&
            hero()->isInRange(enemy))
            inReach.push_back(enemy);
    if (inReach.empty()) return;
    Weak<cHero> target = inReach[size_t(Random::between(0, int(inReach.size()) - 1))];
    cast(*this, "skill",
         [this, target, last = target->position()] { fire(target ? target->position() : last); });
}

void cSkillCanonRain::fire(Vec2 point) {
    constexpr float kOneByOne = 0.3f;
    cRangeAOE area = areaAt(*this, point);
    cAttackInfo bomb(partOfDamage(*hero(), 100 + getValue("percent_damage")), hero());
    bomb.isIgnoreArmor = hero()->getAttackType().toBoolean("ignore_amor");
    for (int i = 0; float(i) < getValue("num_bullet"); ++i)
        view().addAttack(make<cAttackDrop>(bomb, area.getRandomPos(), area, float(i) * kOneByOne));
}

// --- Poison

void cSkillPoison::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { burst(); }); };
}

void cSkillPoison::burst() {
    view().addEffect(hero()->position(), "armies/poison_nova_front.csb", 0.5f);
    cAttackInfo hit(int(getValue("damage")), hero());
    hit.isMagic = true;
    forEachEnemyIn(areaAt(*this, hero()->position()), *hero(), [&](cHero& enemy) {
        enemy.getHit(hit, false);
        enemy.getPoisonEffect(hero(), int(getValue("damage_on_secs")), getValue("secs_count_down"));
    });
}

// --- Taunt

void cSkillTauntCast::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { begin(); }); };
}

void cSkillTauntCast::begin() {
    _timeLeft = getJsonAttrData().toFloat("time_active");
    _ring = view().addEffectForeground(hero()->position(), "armies/army_cat_crusader_taunt.csb", 0.5f);
    forEachEnemyIn(areaAt(*this, hero()->position()), *hero(),
                   [this](cHero& enemy) { enemy.obtain<cGetTaunt>()->playTaunt(hero()); });
}

void cSkillTauntCast::update(float dt) {
    cHeroSkill::update(dt);
    if (!isInTaunt()) return;
    _countDown.elapsed = 0;  // it is ready again so long after its end
    if (_ring) _ring->setPosition(hero()->position());
    if ((_timeLeft -= dt) <= 0) cancelSkill();
}

void cSkillTauntCast::cancelSkill() {
    _timeLeft = 0;
    if (_ring) _ring->owner()->removeFromParent();
}
