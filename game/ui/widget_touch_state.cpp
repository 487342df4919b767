#include "game/ui/widget_touch_state.h"

static constexpr int kBounceTag = 2019;

void cWidgetTouchState::onAdd() {
    _widget = dynamic_cast<Widget*>(owner());
    if (!_widget) return;
    _widget->onTouch([self = Weak(this)](const Touch& touch) {
        if (self) self->touched(touch);
    });
    if (!_pressAction) buildActions();
}

void cWidgetTouchState::onRemove() {
    _pressAction = _releaseAction = _afterReleaseAction = nullptr;
}

void cWidgetTouchState::setRootEffect(Node* node) {
    _rootEffect = node;
    buildActions();
}

Node* cWidgetTouchState::getRootEffect() const {
    return _rootEffect ? _rootEffect.get() : _widget.get();
}

void cWidgetTouchState::buildActions() {
    Node* node = getRootEffect();
    if (!node) return;
    float scale = node->scaleX();
    _pressAction = act::ease(Ease::BounceOut, act::scaleTo(0.25f, scale + _scaleStep));
    _releaseAction = act::ease(Ease::BounceOut, act::scaleTo(0.5f, scale));
}

void cWidgetTouchState::touched(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began:
            if (auto callback = _touchBeganCallback) callback(_widget);
            if (Node* node = getRootEffect(); node && _pressAction) {
                node->stopActions(kBounceTag);
                node->run(_pressAction, kBounceTag);
            }
            return;
        case TouchPhase::Moved:
            return;
        case TouchPhase::Ended:
            return playEnd();
        case TouchPhase::Cancelled:
            return playCancel();
    }
}

void cWidgetTouchState::playEnd() {
    release([this] {
        if (auto callback = _touchEndedCallback) callback(_widget);
    });
}

void cWidgetTouchState::playCancel() {
    release({});
}

void cWidgetTouchState::release(std::function<void()> after) {
    Node* node = getRootEffect();
    if (!node || !_releaseAction) return;
    node->stopActions(kBounceTag);
    auto released = [self = Weak(this), after = std::move(after)] {
        if (!self) return;
        if (Node* bounced = self->getRootEffect(); bounced && self->_afterReleaseAction) {
            bounced->stopActions(kBounceTag);
            bounced->run(self->_afterReleaseAction, kBounceTag);
        }
        if (after) after();
    };
    node->run(act::sequence({_releaseAction, act::call(released)}), kBounceTag);
}
