#include "game/battle/hud/pvp_time_left.h"

#include <algorithm>

#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static constexpr float kLastSeconds = 30;

void cPvPTimeLeft::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/pvp_time_left.csb"));
    _action->stop(0);
    _lblTitle = owner()->find<Text>("title");
    _lblTime = owner()->find<Text>("lblTime");
    if (_lblTitle) _lblTitle->setText(cText::getText(text_main, "txt_time_left"));
    hideParts(owner(), {"icon_slot", "icon_mana", "icon_dmg", "icon_no_card"});
    setVisible(false);
}

void cPvPTimeLeft::showTime() {
    if (_lblTime) _lblTime->setText(cUtils::FormatTime(int(_timeLeft)));
}

void cPvPTimeLeft::setTimeLeft(float seconds) {
    _timeLeft = seconds;
    showTime();
    if (_lblTime && seconds > kLastSeconds) _lblTime->setTextColor(colours::kGreen);
}

// In the end it blinks with every second.
void cPvPTimeLeft::onUpdate(float dt) {
    if (_timeLeft <= 0) return;
    _timeLeft = std::max(_timeLeft - dt, 0.f);
    showTime();
    if (!_lblTime || _timeLeft >= kLastSeconds) return;
    _lblTime->setTextColor(_timeLeft < 1 || int(_timeLeft) % 2 == 1 ? colours::kRed : colours::kGreen);
}

void cPvPTimeLeft::showIconSudden(const char* name) {
    showPart(owner(), name);
}

void cPvPTimeLeft::playAnim(const std::string& name) {
    _action->playActionLoop(name);
    if (_lblTitle && name == "x2_dmg") _lblTitle->setText(cText::getText(text_main, "txt_time_over"));
}
