#include "game/battle/boosts/boost_status.h"

#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"

void cBoostNodeStatus::onAdd() {
    constexpr float kScale = 0.8f;
    owner()->setScale(kScale);
    if (Node* touch = owner()->find("touch")) owner()->setSize(touch->size() * kScale);
    _lblTime = owner()->find<Text>("lblTime");
}

void cBoostNodeStatus::load(int index, const cItemBoost& boost, int timeLeft) {
    _boost = boost;
    _timeLeft = timeLeft;
    setPartPicture(owner(), "sprIcon", boost.getIcon());
    setPartText(owner(), "lblTime", cUtils::FormatTime(timeLeft));
    if (auto* touch = owner()->find<Widget>("touch")) {
        touch->onClick([this, index] {
            if (auto callback = _callBackTouch) callback(index);
        });
    }
}

void cBoostNodeStatus::playTime() {
    if (!_lblTime) return;
    stopTime();
    auto* timer = TimerCounting::create(float(_timeLeft), _timeLeft, 0, TimerCounting::Clock);
    _lblTime->run(act::sequence({timer, act::call([this] { end(); })}));
}

void cBoostNodeStatus::stopTime() {
    if (_lblTime) _lblTime->stopAllActions();
}

void cBoostNodeStatus::end() {
    cBoostSystem::resetBoostItem(_boost.getId());
    battle().getBoosts().charge();
    if (auto callback = _callBackEnd) callback();
}
