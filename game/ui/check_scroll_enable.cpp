#include "game/ui/check_scroll_enable.h"

static constexpr int kResetTag = 329;

void cCheckSCrollEnable::onAdd() {
    if (auto* widget = dynamic_cast<Widget*>(owner()))
        widget->onTouch([self = Weak(this)](const Touch& touch) {
            if (self) self->touchEvent(touch);
        });
}

void cCheckSCrollEnable::touchEvent(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began:
            owner()->stopActions(kResetTag);
            return;
        case TouchPhase::Moved:
            if (!touch.isTap()) _isScrolling = true;
            return;
        case TouchPhase::Ended:
        case TouchPhase::Cancelled:
            if (_releaseDelay == 0) {
                _isScrolling = false;
                return;
            }
            owner()->run(act::sequence({act::delay(_releaseDelay), act::call([self = Weak(this)] {
                                            if (self) self->_isScrolling = false;
                                        })}),
                         kResetTag);
    }
}
