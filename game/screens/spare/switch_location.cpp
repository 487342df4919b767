#include "game/screens/spare/switch_location.h"

#include "engine/base/text.h"
#include "game/core/sound.h"
#include "game/ui/widget_touch_state.h"

static Widget* wire(Node* owner, const char* path, std::function<void()> turn) {
    auto* button = owner->find<Widget>(path);
    if (!button) return nullptr;
    button->addComponent(make<cWidgetTouchState>());
    button->onClick([turn = std::move(turn)] {
        cSound::playSFX("sounds/sfx_campaign_scroll.mp3");
        turn();
    });
    return button;
}

static void enable(Widget* button, bool on) {
    if (!button) return;
    button->setEnabled(on);
    button->setBright(on);
}

void cSwitchLocation::onAdd() {
    _btnBack = wire(owner(), "btnBack", [this] { previousLocation(); });
    _btnNext = wire(owner(), "btnNext", [this] { nextLocation(); });
    for (int i = 0; i < int(_marks.size()); ++i)
        _marks[size_t(i)] = owner()->find(format("ic_check_%d/ic_check", i));
    setLocationIdx(0);
}

void cSwitchLocation::setLocationIdx(int index) {
    _index = index;
    for (int i = 0; i < int(_marks.size()); ++i)
        if (_marks[size_t(i)]) _marks[size_t(i)]->setVisible(i == index);
    enable(_btnBack, index > 0);
    enable(_btnNext, index < _count - 1);
}

void cSwitchLocation::nextLocation() {
    if (_index < _count - 1) turn(1);
}
void cSwitchLocation::previousLocation() {
    if (_index > 0) turn(-1);
}

void cSwitchLocation::turn(int by) {
    int before = _index;
    setLocationIdx(before + by);
    if (_callBackTurn) _callBackTurn(before, _index);
}
