#include "game/battle/hand/reward_drop.h"

#include "engine/widgets/text.h"
#include "game/core/game_utils.h"
#include "game/ui/resources_ex.h"

static cNodeAction* load(const std::string& layout) {
    return cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
}

static cNodeAction* loadReward(const cUnitContent& reward) {
    for (const char* money : {"gold", "diamond", "crystal"})
        if (reward.getId() == money) return load(std::string("nodes/money/") + money + ".csb");
    auto* gift = load("nodes/money/other.csb");
    bool isOfEvent = reward.getType() == content_event_material;
    gift->owner()->find("root/ic")->setPicture(isOfEvent ? "icons/event/drop_" + reward.getId() + ".png"
                                                         : reward.getIconUrl());
    return gift;
}

cRewardDrop* cRewardDrop::createReward(const cUnitContent& reward) {
    auto* drop = make<cRewardDrop>();
    drop->_reward = reward;
    make<Node>()->addComponent(drop);
    return drop;
}

void cRewardDrop::onAdd() {
    constexpr float kLiesThere = 5;
    _coins = load("nodes/coins_endgame.csb")->owner();
    _coins->setY(37);
    _coins->find("lblValue")->setVisible(false);
    _coins->find("shadow")->setVisible(false);
    owner()->addChild(_coins);

    _render = loadReward(_reward);
    _render->addToParent(_coins);
    _render->playActionNoLoop("show", [this] {
        _render->playActionLoop("idle");
        _coins->find("shadow")->setVisible(true);
    });
    owner()->run(act::sequence({act::delay(kLiesThere), act::call([this] { collect(); })}));
}

bool cRewardDrop::collect() {
    if (_isCollected || !_reward.getIsValid()) return false;
    _isCollected = true;
    cGameUtils::vibrate(0.05f);
    _coins->find("shadow")->setVisible(false);
    _coins->setX(20);
    auto* value = _coins->find<Text>("lblValue");
    value->setText("+" + std::to_string(_reward._amount));
    value->setVisible(true);
    value->run(act::fadeOut(0.5f));
    _render->playActionNoLoop("hide");
    owner()->run(act::sequence({act::ease(Ease::QuintOut, act::moveBy(1, {0, 40})), act::removeSelf()}));
    return true;
}

void cRewardDrop::onExit() {
    if (!std::exchange(_isGranted, true) && _reward.getIsValid()) _reward.acquire(false, false);
}
