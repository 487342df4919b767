#include "game/battle/loot/reward_drop.h"

#include <utility>

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/currency.h"
#include "game/services/haptics.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

// --- Its picture

static cNodeAction* loadArmyCard(const cUnitContent& reward) {
    auto* card = layouts().createWithURL("nodes/money/material_army.csb");
    neededPart(card->owner(), "root/ic/root/ic")->setPicture(reward.getIconUrl());
    neededPart(card->owner(), "root/ic/border")->setPicture(reward.getBorderIcon());
    return card;
}

static cNodeAction* loadReward(const cUnitContent& reward) {
    if (reward.getType() == content_material_army) return loadArmyCard(reward);
    if (Currency::find(reward.getId()))
        return layouts().createWithURL("nodes/money/" + reward.getId() + ".csb");
    auto* gift = layouts().createWithURL("nodes/money/other.csb");
    bool isOfEvent = reward.getType() == content_event_material;
    neededPart(gift->owner(), "root/ic")
        ->setPicture(isOfEvent ? "icons/event/drop_" + reward.getId() + ".png" : reward.getIconUrl());
    return gift;
}

// --- On the field

cRewardDrop::cRewardDrop() {
    setName(COMPONENT_NAME);
    _heightTouch = 18;
}

cRewardDrop* cRewardDrop::createReward(const cUnitContent& reward) {
    auto* drop = make<cRewardDrop>();
    make<Node>()->addComponent(drop);
    drop->setReward(reward);
    return drop;
}

void cRewardDrop::onAdd() {
    constexpr float kLiesThere = 5;
    _coins = layouts().createNodeWithURL("nodes/coins_endgame.csb");
    _coins->setY(37);
    neededPart(_coins, "lblValue")->setVisible(false);
    _shadow = neededPart(_coins, "shadow");
    _shadow->setVisible(false);
    owner()->addChild(_coins);
    collectAfter(kLiesThere);
}

void cRewardDrop::setReward(const cUnitContent& reward) {
    _reward = reward;
    _render = loadReward(reward);
    _render->addToParent(_coins);
    _render->playActionNoLoop("show", [this] {
        _render->playActionLoop("idle");
        _shadow->setVisible(true);
    });
}

bool cRewardDrop::collect() {
    if (_isCollected || !_reward.getIsValid()) return false;
    _isCollected = true;
    _reward.acquire();
    if (auto granted = std::exchange(_callBackGranted, {})) granted();
    cGameUtils::vibrate(0.05f);
    _shadow->setVisible(false);
    _coins->setX(20);
    auto* value = neededPart<Text>(_coins, "lblValue");
    value->setText("+" + cUtils::ConvertDotNumber(_reward._amount, "."));
    value->setVisible(true);
    value->run(act::fadeOut(0.5f));
    _render->playActionNoLoop("hide");
    owner()->run(act::sequence({act::ease(Ease::QuintOut, act::moveBy(1, {0, 40})), act::removeSelf()}));
    return true;
}
