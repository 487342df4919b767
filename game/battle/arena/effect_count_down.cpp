#include "game/battle/arena/effect_count_down.h"

#include "engine/base/text.h"
#include "game/ui/node_action.h"

void cEffectCountDown::onAdd() {
    _action = owner()->component<cNodeAction>(cNodeAction::COMPONENT_NAME);
    _icon = owner()->find("icon");
}

void cEffectCountDown::playCountDown(bool withShow) {
    constexpr int kNumberGone = 165;  // frame
    constexpr int kFirst = 10;
    if (!_action) return;
    _count = kFirst;
    showNumber(_count);
    owner()->setVisible(true);
    _action->addFrameEndCallFunc(kNumberGone, "change_num", [this] { showNumber(_count - 1); });
    if (withShow)
        _action->playActionNoLoop("show", [this] { playNumber(); });
    else
        playNumber();
}

void cEffectCountDown::showNumber(int number) {
    if (_icon) _icon->setPicture(format("game_play/ui_purr/game_play/%d.png", number));
}

void cEffectCountDown::playNumber() {
    _action->playActionNoLoop("count_down", [this] {
        if (--_count > 0) return playNumber();
        if (_matchOverAfter) return playMatchOver();
        owner()->setVisible(false);
    });
}

void cEffectCountDown::playMatchOver() {
    owner()->setOpacity(255);
    owner()->setVisible(true);
    _action->playActionNoLoop("match_over");
}
