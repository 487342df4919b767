#include "game/ui/button_switch.h"

#include "engine/widgets/widget.h"

void cButtonSwitch2::onAdd() {
    auto* anim = cNodeAction::create(_layout);
    _switchAnim = static_cast<cNodeAction*>(owner()->addComponent(anim));  // or the one that is there
    if (auto* bg = owner()->find<Widget>("bg"))
        bg->onClick([self = Weak(this)] {
            if (!self) return;
            self->setState(!self->_isOn);
            if (auto callback = self->_onSwitch) callback(self->_isOn);
        });
}

void cButtonSwitch2::setState(bool on) {
    constexpr int kOnFrame = 15, kOffFrame = 30;
    _isOn = on;
    if (std::exchange(_isFirstState, false))
        _switchAnim->stop(on ? kOnFrame : kOffFrame);
    else
        _switchAnim->playActionNoLoop(on ? "on" : "off");
}
