#include "game/ui/fly_obj_effect.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/chance.h"
#include "engine/widgets/sprite.h"
#include "game/services/haptics.h"

static constexpr float kStay = 5;

cFlyObjEffect* cFlyObjEffect::create(Node* screen, const std::string& picture, float scale) {
    constexpr int kAbove = 10000;
    auto* flight = make<cFlyObjEffect>();
    flight->_createIcon = [=] {
        auto* icon = make<Sprite>();
        icon->setPicture(picture);
        icon->setScale(scale);
        return icon;
    };
    screen->addChild(flight, kAbove);
    return flight;
}

static Ref<Action> curve(Vec2 from, Vec2 to) {
    Vec2 way = to - from;
    float aside = std::trunc(way.length() / 3) * way.normalized().x;
    float lift = std::trunc(100 + 100 * Chance::unit());
    return act::ease(Ease::SineIn, act::bezierTo(1, from + Vec2{aside, lift}, to + Vec2{-aside, lift}, to));
}

static Ref<Action> curvedFlight(float wait, Vec2 from, Vec2 to) {
    auto arrive = act::call([] { cGameUtils::vibrate(0.05f); });
    return act::sequence({act::delay(wait), curve(from, to), arrive, act::removeSelf()});
}

void cFlyObjEffect::generateNodes(int count, Vec2 start, Vec2 end, bool spread) {
    fly(count, start, {180 * Chance::unit(), Ease::QuintOut, spread},
        [&](Vec2 from) { return curvedFlight(1, from, end); });
    run(act::sequence({act::delay(kStay), act::removeSelf()}));
}

void cFlyObjEffect::generateNodes2(int count, Vec2 start, Vec2 end, bool spread) {
    fly(count, start, {180 * Chance::unit(), Ease::QuartOut, spread}, [&](Vec2) {
        auto fade = act::sequence({act::delay(1.8f), act::fadeOut(0.5f)});
        auto flight = act::ease(Ease::QuintIn, act::moveTo(1, end));
        return act::together({fade, act::sequence({act::delay(1), flight, act::removeSelf()})});
    });
    run(act::sequence({act::delay(kStay), act::removeSelf()}));
}

void cFlyObjEffect::generateNodesMana(int count, Vec2 start, Vec2 end, std::function<void()> callback) {
    fly(count, start, {50 + 40 * Chance::unit(), Ease::QuintOut, true},
        [&](Vec2 from) { return curvedFlight(0.4f, from, end); });
    run(act::sequence({act::delay(1.6f), act::call(std::move(callback)), act::removeSelf()}));
}

void cFlyObjEffect::fly(int count, Vec2 start, const Burst& burst,
                        const std::function<Ref<Action>(Vec2)>& flightFrom) {
    if (!_createIcon || count < 1) return;
    int step = std::min(360 / count, 45);
    for (int i = 0; i < count; ++i) {
        Node* icon = _createIcon();
        if (!icon) continue;
        addChild(icon);
        icon->setPosition(start);
        Vec2 from = start;
        if (burst.spread) {
            float angle = (burst.firstAngle + float(i * step)) * std::numbers::pi_v<float> / 180;
            from += Vec2{std::cos(angle), std::sin(angle)} * std::trunc(70 + 30 * Chance::unit());
            icon->run(act::ease(burst.ease, act::moveTo(0.35f, from)));
        }
        icon->run(flightFrom(from));
    }
}
