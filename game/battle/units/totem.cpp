#include "game/battle/units/totem.h"

#include "engine/widgets/sprite.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/ui/resources_ex.h"

static cNodeAction* grow(const char* url) {
    auto* layout = layouts().createWithURL(url);
    layout->setScale(0.5f);
    layout->playActionContinue("active", "idle");
    return layout;
}

void cTotem::onAdd() {
    _aura = grow("armies/cat_shaman_totem_bg.csb");
    _aura->setPosition(owner()->position());
    battle().addToForegroundView(_aura->owner());
    _pole = grow("armies/cat_shaman_totem.csb");
    owner()->addChild(_pole->owner());
}

void cTotem::onExit() {
    if (_aura) _aura->owner()->removeFromParent();
}

void cTotem::setType(int type) {
    struct Look {
        const char *totem, *aura;
    };
    static constexpr Look kLooks[TYPES] = {
        {"armies/army_cat/army_cat_shaman/totem_atk.png", "armies/army_cat/army_cat_shaman/aura_atk.png"},
        {"armies/army_cat/army_cat_shaman/totem_spd.png", "armies/army_cat/army_cat_shaman/aura_speed.png"},
        {"armies/army_cat/army_cat_shaman/totem_heal.png", "armies/army_cat/army_cat_shaman/aura_heal.png"}};
    if (type < 0 || type >= TYPES) return;
    auto paint = [](cNodeAction& layout, const char* part, const char* picture) {
        if (auto* sprite = layout.owner()->find<Sprite>(part)) sprite->setPicture(picture);
    };
    paint(*_pole, "totem", kLooks[type].totem);
    paint(*_aura, "aura", kLooks[type].aura);
    paint(*_aura, "aura_2", kLooks[type].aura);
}

void cTotem::update(float dt) {
    if (_lifeTime <= 0) return;
    _lifeTime -= dt;
    if (_lifeTime > 0) return;
    _aura->playActionNoLoop("off");
    _pole->playActionNoLoop("off", [unit = Weak(static_cast<cHero*>(owner()))] {
        if (unit) unit->setDestroy(true);
    });
}
