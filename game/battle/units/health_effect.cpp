#include "game/battle/units/health_effect.h"

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/colours.h"

cHealthEffect::cHealthEffect(cHero* hero) : _hero(hero) {
    setName(COMPONENT_NAME);
}

void cHealthEffect::playTextDamage(int amount, Color color, int slot) {
    play(slot, amount, color);
}

void cHealthEffect::playTextDamageCrit(int amount, Color color) {
    if (!_hero->isHeartObj()) play(CRIT, amount, color);
}

void cHealthEffect::playTextDamagePoison(int amount, Color color) {
    if (!_hero->isHeartObj()) play(POISON, amount, color);
}

void cHealthEffect::playTextHP(int amount) {
    if (!_hero->isHeartObj()) play(HEAL, amount, colours::kGreen);
}

static float swing(float reach) {
    return reach * (2 * Chance::unit() - 1);
}

static Vec2 placeBeside(int slot) {
    if (slot == cHealthEffect::HEAL) return {0, swing(5)};
    return slot == cHealthEffect::MAGIC ? Vec2{swing(14), -5} : Vec2{swing(10), -15};
}

static IntervalAction* rise(int slot, Vec2 from) {
    if (slot == cHealthEffect::HEAL) return act::moveTo(1, from + Vec2{0, 20});
    Vec2 way{swing(10), 25 + 5 * Chance::unit()};
    return act::jumpTo(1, from + way, 18);
}

void cHealthEffect::play(int slot, int amount, Color color) {
    if (!player().isEffectDamage()) return;
    Number& number = _numbers[size_t(slot)];
    if (number.label) return grow(slot, amount);

    auto* label = Text::create("", "fonts/number_1.fnt", 40);
    number = {label, 0};
    grow(slot, amount);
    label->setTextColor(color);
    label->setOutline(colours::kInk, 4);
    label->setAnchor({0.5f, 0.5f});
    label->setPosition(_hero->getCenterPos() + placeBeside(slot));
    battle().addToEffectView(label);

    label->setOpacity(0);
    label->run(act::fadeIn(0.2f));
    label->setScale(slot == HEAL ? 0.4f : 0.2f);
    if (slot != HEAL) label->run(act::scaleTo(0.2f, 0.4f));
    auto release = act::call([this, slot, alive = Weak<cHealthEffect>(this)] {
        if (alive) this->release(slot);
    });
    label->run(act::sequence({act::ease(Ease::SineOut, rise(slot, label->position())), release,
                              act::delay(slot == HEAL ? 0.2f : 0.3f), act::removeSelf()}));
}

// By slot: colours alone don't tell everybody what it was.
static constexpr const char* kWords[]{"-%d", "+%d", "-%d", "-%d!", "-%d*"};

void cHealthEffect::grow(int slot, int amount) {
    Number& number = _numbers[size_t(slot)];
    bool isFirst = number.total == 0;
    number.total += amount;
    number.label->setText(format(kWords[slot], number.total));
    float scale = number.label->scale();
    if (!isFirst && scale < 0.8f) number.label->run(act::scaleTo(0.2f, scale + 0.07f));
}

void cHealthEffect::release(int slot) {
    Weak<Text> label = std::exchange(_numbers[size_t(slot)], {}).label;
    if (!label) return;
    label->run(act::scaleTo(0.3f, slot == DAMAGE || slot == MAGIC ? 0.4f : 0.3f));
    label->run(act::fadeOut(0.3f));
}
