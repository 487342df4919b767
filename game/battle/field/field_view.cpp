#include "game/battle/field/field_view.h"

#include <algorithm>
#include <cmath>

#include "engine/base/chance.h"
#include "engine/draw/view.h"
#include "engine/widgets/text.h"
#include "game/battle/field/layers.h"
#include "game/core/random.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/resources_ex.h"
#include "game/ui/shake.h"

// --- Layers

void FieldView::buildLayers() {
    _layerGame = owner();
    _nodeUI = owner()->parent()->parent();
    auto add = [this](int z) {
        auto* layer = make<Node>();
        _layerGame->addChild(layer, z);
        return layer;
    };
    _layerItemEffect = add(0);
    _layerObjects = add(0);
    _layerForeground = add(0);
    _layerEffect = add(kOverField);
    _layerDebug = add(kOverEffects);
    constexpr float kBelowSky = 50;
    _rectGame = {{}, _layerGame->size() - Size{0, kBelowSky}};
}

void FieldView::addToForegroundView(Node* node, int z) {
    _layerForeground->addChild(node, z);
}

void FieldView::addGameObject(Node* node) {
    _layerObjects->addChild(node);
}

void FieldView::addToGameView(Node* node, int z) {
    _layerGame->addChild(node, z);
}

void FieldView::addToEffectView(Node* node) {
    _layerEffect->addChild(node);
}

void FieldView::addToDebugView(Node* node) {
    _layerDebug->addChild(node);
}

void FieldView::removeFromGameView(Node* node) {
    _layerGame->removeChild(node);
}

// --- Points

Vec2 FieldView::convertToGameSpace(Vec2 world) const {
    return _layerGame->toNode(world);
}

Vec2 FieldView::convertToWorldSpace(Vec2 point) const {
    return _layerGame->toWorld({}) + point;
}

Vec2 FieldView::convertToGrid(Vec2 point) const {
    constexpr float kCell = 20;
    return {std::trunc(point.x / kCell), std::trunc(point.y / kCell)};
}

Vec2 FieldView::checkOutSide(Vec2 point) const {
    return {std::max(point.x, 0.f), std::clamp(point.y, 0.f, _rectGame.height)};
}

Vec2 FieldView::moveInside(Vec2 point) const {
    return {std::clamp(point.x, 0.f, _rectGame.maxX()), std::clamp(point.y, 0.f, _rectGame.height)};
}

Vec2 FieldView::getPosRandom() const {
    constexpr float kEdge = 100;
    int x = Random::between(int(_rectGame.x + kEdge), int(_rectGame.maxX() - kEdge));
    int y = Random::between(int(_rectGame.y), int(_rectGame.maxY()));
    return {float(x), float(y)};
}

Vec2 FieldView::getPosAppear(bool right) const {
    return {right ? _rectGame.width - 40 : 20, _rectGame.y + 20 + Dice::unit() * (_rectGame.height - 20)};
}

// --- Effects

static cNodeAction* load(const std::string& layout, Vec2 position, float scale) {
    auto* effect = layouts().createWithURL(layout);
    effect->setPosition(position);
    effect->setScale(scale);
    return effect;
}

static cNodeAction* loadOnce(const std::string& layout, Vec2 position, float scale) {
    auto* effect = load(layout, position, scale);
    effect->setAutoRemoved(0);
    return effect;
}

cNodeAction* FieldView::addEffect(Vec2 position, const std::string& layout, float scale) {
    auto* effect = loadOnce(layout, position, scale);
    addToGameView(effect->owner(), kOverField);
    return effect;
}

cNodeAction* FieldView::addEffectForeground(Vec2 position, const std::string& layout, float scale) {
    auto* effect = loadOnce(layout, position, scale);
    addToForegroundView(effect->owner());
    return effect;
}

cNodeAction* FieldView::addEffectOrder(Vec2 position, const std::string& layout, float scale) {
    auto* effect = loadOnce(layout, position, scale);
    addToGameView(effect->owner(), amongUnits(position.y));
    return effect;
}

Node* FieldView::createEffect(Vec2 position, const std::string& layout, float scale) {
    return loadOnce(layout, position, scale)->owner();
}

cNodeAction* FieldView::addQuakeEffect(Vec2 position, const std::string& layout, float seconds) {
    auto* quake = load(layout, position, 0.375f);
    addToForegroundView(quake->owner());
    quake->playActionNoLoop("show", [quake, seconds] {
        auto hide = act::call(
            [quake] { quake->playActionNoLoop("hide", [quake] { quake->owner()->removeFromParent(); }); });
        quake->owner()->run(act::sequence({act::delay(seconds), hide}));
    });
    return quake;
}

void FieldView::showEffectDamage(int value, Vec2 position) {
    if (!player().isEffectDamage()) return;
    auto* number = load("Effect/crit_effect.csb", position, 1)->owner();
    if (auto* label = number->find<Text>("lblNum")) label->setText(std::to_string(value));
    auto off = [] { return 5 * (2 * Chance::unit() - 1); };
    number->setPosition(position + Vec2{off(), off()});
    Vec2 end = position + Vec2{10 * Chance::unit(), 20 + 10 * Chance::unit()};
    number->setOpacity(0);
    number->run(act::fadeIn(0.2f));
    number->run(act::sequence({act::moveTo(1, end), act::delay(0.2f), act::removeSelf()}));
    number->run(act::sequence({act::delay(0.5f), act::scaleTo(0.8f, 0.3f)}));
    number->run(act::sequence({act::delay(0.5f), act::fadeOut(0.3f)}));
    addToGameView(number, kOverField);
}

void FieldView::showWarning(Vec2 position) {
    constexpr float kFromEdge = 40;
    Vec2 place = convertToWorldSpace(position);
    place.x = std::min(place.x, View::visibleSize().width - kFromEdge);
    auto* sign = load("nodes/warning.csb", place, 1);
    _nodeUI->addChild(sign->owner(), 2);
    sign->playActionContinue("show", "idle");
    sign->owner()->run(act::sequence({act::delay(3), act::removeSelf()}));
}

void FieldView::makeShake(float duration, float speedX, float speed, float magnitude) {
    constexpr int kShakeTag = 441;
    if (_nodeUI->isActing(kShakeTag)) return;
    auto* shake = Shake::create(duration, speed, magnitude);
    shake->_speedX = speedX;
    _nodeUI->run(shake, kShakeTag);
}
