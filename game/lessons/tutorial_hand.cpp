#include "game/lessons/tutorial_hand.h"

#include <cmath>

#include "game/ui/resources_ex.h"

cTutorialHand::cTutorialHand() : _touches(make<TouchListener>()) {
    setName("TUTORIAL_HAND");
    _hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    _hand->owner()->setName("TutorialHand");
    _hand->addToParent(this);
    _touches->swallow = _touches->everyFinger = true;
    _touches->began = [this](const Touch& touch) { return !isInTouch(touch.now); };
    _touches->ended = _touches->cancelled = [this](const Touch&) {
        if (auto callback = _callBackTouchEnd) callback();
    };
    addTouchListener(_touches.get());
    hide();
}

void cTutorialHand::play(Vec2 point, Size size) {
    letPass(point, size);
    _hand->setPosition(toNode(point));
    _hand->timeline()->playFrom(0, true);
    show();
}

void cTutorialHand::letPass(Vec2 point, Size size) {
    _gap = {point.x - size.width / 2, point.y - size.height / 2, size.width, size.height};
}

// Hidden nodes are deaf, so only what is seen of it goes.
void cTutorialHand::show() {
    _hand->setVisible(true);
    setEnable(true);
}

void cTutorialHand::hide() {
    _hand->setVisible(false);
    setEnable(false);
}

bool cTutorialHand::isInTouch(Vec2 point) const {
    return !_touches->enabled || (_hand->isVisible() && _gap.contains(point));
}

void cTutorialHand::setFlip(bool flip) {
    float width = std::abs(_hand->getScaleX());
    _hand->setScaleX(flip ? -width : width);
}
