#include "game/screens/gifts/progress_gift.h"

#include "engine/base/text.h"
#include "game/core/sound.h"
#include "game/rules/gifts/victory_chest.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/services/remote_switches.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_effects.h"
#include "game/ui/widget_touch_state.h"

static int pointsNow() {
    return player().getGiftPoint();
}

static int percent(int points) {
    return points * 100 / cGameUtils::getPointRequireGift();
}

void cProgressGift::onAdd() {
    _light = owner()->find("light");
    cNodeAction::playEffect(_light, "nodes/effect_card_shop1.csb", "idle");
    if (Node* chest = owner()->find("touch/ic_chest")) {
        _chest = cNodeAction::create("nodes/chest.csb");
        chest->addComponent(_chest);
    }
    _bar = owner()->find<LoadingBar>("progress/pbProcess");
    _lblExp = owner()->find<Text>("progress/lblExp");
    _icon = owner()->find("progress/ic");
    if (auto* touch = owner()->find<Widget>("touch")) {
        touch->addComponent(make<cWidgetTouchState>());
        touch->onClick([this] { claimGift(); });
    }
    loadGift();
    updateProgress();
}

void cProgressGift::loadGift() {
    cUnitContent gift = VictoryChest::getNext();
    if (!_chest || gift.getType() != content_chest) return;
    cChest chest(gift.getId());
    setPartPicture(_chest->owner(), "chest", chest.getIcon());
    setPartPicture(_chest->owner(), "victory_chest_open", chest.getChestOpenIcon());
}

void cProgressGift::updateProgress() {
    if (_bar) _bar->setPercent(float(percent(pointsNow())));
    showPoints(pointsNow());
}

void cProgressGift::showPoints(int points) {
    int most = cGameUtils::getPointRequireGift();
    bool isFull = points >= most;
    if (_light) _light->setVisible(isFull);
    if (_lblExp) _lblExp->setMarkedText(format(isFull ? "#00FF00#%d/%d" : "#FFFFFF#%d/%d", points, most));
    if (!_chest) return;
    isFull ? _chest->playActionLoop("full") : _chest->stop(0);
}

void cProgressGift::claimGift() {
    if (!VictoryChest::claim()) return;
    if (_bar) _bar->stopAllActions();
    cSound::playClick();
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    loadGift();
    updateProgress();
    LobbyLesson::checkDoneTask(TASK_CHEST_CLAIMED);
}

// --- Points that arrive

Vec2 cProgressGift::getPosIconGift() const {
    return _icon ? _icon->worldPosition() : owner()->worldPosition();
}

bool cProgressGift::isFilling() const {
    return _icon && _icon->actionCount() > 0;
}

void cProgressGift::setDisableTouch() {
    if (auto* touch = owner()->find<Widget>("touch")) touch->setTouchable(false);
    hideParts(owner(), {"btn_info"});
}

void cProgressGift::runEffect(int added, float delay) {
    if (!_bar || !_icon || !_lblExp) return;
    int before = pointsNow() - added;
    showPoints(before);
    _bar->stopAllActions();
    _bar->setPercent(float(percent(before)));
    _bar->run(act::sequence(
        {act::delay(delay / 2), LoadingTo::create(0.5f, percent(before), percent(pointsNow()), {})}));
    _icon->stopAllActions();
    auto* arrive = act::call([this] {
        cGameUtils::runActionScale(_icon, 0.9f, false, 0.7f);
        cGameUtils::runActionScale(_lblExp, 0.8f, false, 0.6f);
        cSound::playSFX("sounds/achievement.mp3");
    });
    _icon->run(act::sequence(
        {act::delay(delay), arrive, act::delay(0.5f), act::call([this] { updateProgress(); })}));
}
