#include "game/ui/node_effects.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/ui/colours.h"
#include "game/ui/resources_ex.h"
#include "game/ui/tip_drag.h"

static constexpr int kAboveAll = 999999;

// --- Pulses

static void pulse(Node* node, int tag, Action* once, bool loop) {
    node->stopActions(tag);
    node->run(loop ? act::forever(once) : once, tag);
}

static constexpr int kScaleTag = 1002, kFadeTag = 1003, kTouchTag = 1219;

void cGameUtils::runActionScale(Node* node, float first, bool loop, float then) {
    pulse(node, kScaleTag,
          act::sequence({act::ease(Ease::QuintOut, act::scaleTo(0.5f, first)), act::scaleTo(0.5f, then)}),
          loop);
}

void cGameUtils::runActionHighLight(Node* node, float then, bool loop, float first) {
    pulse(node, kScaleTag, act::sequence({act::scaleTo(1, first), act::scaleTo(1, then)}), loop);
}

void cGameUtils::runActionScale2(Node* node, float then, bool loop, float first) {
    constexpr float kQuick = 1.f / 12;
    pulse(node, kScaleTag,
          act::sequence({act::delay(kQuick), act::scaleTo(kQuick, first), act::scaleTo(0.25f, then)}), loop);
}

void cGameUtils::runActionFadeLoop(Node* node) {
    pulse(node, kFadeTag,
          act::sequence({act::ease(Ease::QuintOut, act::fadeTo(1, 155)), act::fadeTo(1, 255)}), true);
}

void cGameUtils::playTouchFeedback(Node* node, float baseScale) {
    node->setScale(baseScale);
    auto bounce = [](float scale) { return act::ease(Ease::BounceOut, act::scaleTo(0.25f, scale)); };
    pulse(node, kTouchTag, act::sequence({bounce(baseScale + 0.1f), bounce(baseScale)}), false);
}

// --- Effects from layouts

Node* cGameUtils::createEffectExpGain(int amount) {
    auto* effect = layouts().createWithURL("nodes/effect/exp_gain.csb");
    effect->setAutoRemoved(0);
    effect->setPositionX(-10);
    if (auto* label = effect->owner()->find<Text>("root/lblExpBonus"))
        label->setText("+ " + std::to_string(amount));
    return effect->owner();
}

Node* cGameUtils::createEffectMergeArrow() {
    return layouts().createNodeWithURL("nodes/effect/merge_arrow.csb");
}

cNodeAction* cGameUtils::createDiamondEffect(int amount, const std::string& currency) {
    auto* effect = layouts().createWithURL("nodes/top_bar/gold_change.csb");
    if (Node* picture = effect->owner()->find("root/icon"))
        picture->setPicture(format("icons/challenge/ic_%s_reward.png", currency));
    if (auto* label = effect->owner()->find<Text>("root/lblValue")) {
        label->setText((amount > 0 ? "+" : "-") + cUtils::ConvertDotNumber(std::abs(int64_t(amount)), "."));
        label->setTextColor(amount > 0 ? colours::kGreen : colours::kRed);
    }
    effect->setAutoRemoved(0);
    return effect;
}

void cGameUtils::runEffectDiamondReduce(int amount, const std::string& currency, Vec2 position) {
    if (!Loop::scene()) return;
    Node* effect = createDiamondEffect(amount, currency)->owner();
    effect->setPosition(position);
    Loop::scene()->addChild(effect, kAboveAll);
}

Node* cGameUtils::createHandMove(Vec2 from, Vec2 to, float scale) {
    auto* hand = cTipDrag::createHand();
    hand->setScale(scale);
    hand->setPosition(from);
    hand->owner()->run(cTipDrag::dragAction(hand, from, to));
    return hand->owner();
}

void cGameUtils::expandRepeat(Sprite* sprite, const Rect& rect) {
    sprite->setPictureRect(rect, true);
}
