#include "game/battle/skills/area_casts.h"

#include "engine/widgets/sprite.h"
#include "game/battle/attacks/attack_drop.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/cast.h"
#include "game/core/random.h"
#include "game/ui/node_action.h"

// --- Stun

void cSkillMinotaurStun::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { strike(); }); };
}

void cSkillMinotaurStun::cancelSkill() {
    breakOff(*this);
}

void cSkillMinotaurStun::strike() {
    Vec2 point = hero()->getPosWeapon();
    battle().addEffectForeground(point, "armies/desert_minotaur_stun.csb", 0.5f);
    cRangeAOE area;
    area.setRange(point, int(getValue("attribute_radius_w")), int(getValue("attribute_radius_h")));
    hero()->enemies().forEachHero([&](cHero& enemy) {
        if (!enemy.isCanTarget() || !hero()->isCanAttack(&enemy) || !enemy.isInRangeAOECenter(area)) return;
        enemy.getHit({int(getValue("damage")), hero()}, false);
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
         [this, target, last = target->position()] { callAttack(target ? target->position() : last); });
}

static void addShadow(Vec2 at, float seconds) {
    auto* shadow = Sprite::create("armies/shadow_tower.png");
    shadow->setPosition(at);
    shadow->setScale(0.75f);
    shadow->run(act::sequence({act::delay(seconds), act::removeSelf()}));
    battle().addToForegroundView(shadow);
}

void cSkillCanonRain::callAttack(Vec2 target) {
    constexpr float kOneByOne = 0.3f, kFall = 1;  // seconds
    cRangeAOE area(getJsonAttrData().toString("radius_aoe"));
    area.setPos(target);
    for (int i = 0; float(i) < getValue("num_bullet"); ++i) {
        float delay = float(i) * kOneByOne;
        Vec2 landing = area.getRandomPos();
        auto* bomb = make<cAttackDrop>();
        bomb->setValue(hero(), landing, int(getValue("percent_damage")), area, delay);
        bomb->attackInfo.isIgnoreArmor = hero()->getAttackType().toBoolean("ignore_amor");
        battle().addAttack(bomb);
        addShadow(landing, delay + kFall);
    }
}

// --- Poison

void cSkillPoison::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "nova", [this] { callPoison(); }); };
}

namespace {
// It rests with the battle, and hurts once it has spread.
class PoisonCloud : public cAttackSkill {
public:
    PoisonCloud(cHero* caster, std::function<void()> hurt) {
        Vec2 at = caster->position();
        auto add = [&](const char* layout, int z) {
            auto* picture = addPicture(layout, at);
            picture->setScale(0.5f);
            battle().addToGameView(picture->owner(), z);
            return picture;
        };
        add("armies/poison_nova_back.csb", amongUnits(at.y) - 2)->playActionNoLoop("show");
        add("armies/poison_nova_front.csb", kOverField)->playActionNoLoop("show", [this, hurt] {
            hurt();
            destroy();
        });
    }
};
}

void cSkillPoison::callPoison() {
    cRangeAOE area(getValueStr("radius_aoe"));
    area.setPos(hero()->position());
    battle().addAttack(make<PoisonCloud>(hero(), [self = Weak(this), area] {
        if (self) self->poison(area);
    }));
}

void cSkillPoison::poison(const cRangeAOE& area) {
    _countDown.restart();
    cAttackInfo hit(int(getValue("damage")), hero());
    hit.isMagic = true;
    hero()->enemies().forEachHero([&](cHero& enemy) {
        if (!enemy.isAvailable() || !enemy.isInRangeAOE(area)) return;
        enemy.getHit(hit, false);
        enemy.getPoisonEffect(hero(), int(getValue("damage_on_secs")), getValue("secs_count_down"));
    });
}

// --- Shock wave

void cSkillShockWave::playSkill(Vec2 point) {
    cRangeAOE area;
    area.setRange(point, int(getValue("attribute_radius_w")), int(getValue("attribute_radius_h")));
    cAttackInfo hit(partOfDamage(*hero(), getValue("damage_percent")), hero());
    hit.isCheckMiss = false;
    hero()->enemies().forEachHero([&](cHero& enemy) {
        bool isHit = enemy.isCanTarget() && !enemy.isSubState(cHero::SUB_FLYING) &&
                     area.containsPoint(enemy.position());
        if (isHit) enemy.getHit(hit, false);
    });
    battle().addEffectForeground(point, "armies/heal_shockwave.csb", 0.5f);
}
