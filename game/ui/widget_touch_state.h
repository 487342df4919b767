// Makes a widget bounce under the finger. It takes the widget's onTouch; onClick stays free.
#pragma once

#include <functional>

#include "engine/widgets/widget.h"

class cWidgetTouchState : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cWidgetTouchState";

    cWidgetTouchState() { setName(COMPONENT_NAME); }

    // What bounces instead of the widget. The scale that it has now is the one it comes back to.
    void setRootEffect(Node* node);
    Node* getRootEffect() const;
    float _scaleStep = 0.2f;  // to be set before the component is added

    std::function<void(Widget*)> _touchBeganCallback;
    std::function<void(Widget*)> _touchEndedCallback;  // when the bounce back is over
    Ref<Action> _afterReleaseAction;

    void playEnd();
    void playCancel();

    void onAdd() override;
    void onRemove() override;

private:
    void buildActions();
    void touched(const Touch& touch);
    void release(std::function<void()> after);

    Weak<Widget> _widget;
    Weak<Node> _rootEffect;
    Ref<Action> _pressAction, _releaseAction;
};
