#include "game/ui/tip_drag.h"

#include "game/ui/resources_ex.h"

static constexpr int kDragTag = 1989;

cNodeAction* cTipDrag::createHand() {
    auto* hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    hand->playActionNoLoop("touch");
    hand->owner()->setName("TutorialHand");
    return hand;
}

Ref<Action> cTipDrag::dragAction(cNodeAction* hand, Vec2 from, Vec2 to) {
    return act::forever(act::sequence({
        act::delay(0.8f),
        act::moveTo(0.5f, to),
        act::call([hand] { hand->playActionNoLoop("release"); }),
        act::delay(0.8f),
        act::hide(),
        act::moveTo(0.01f, from),
        act::show(),
        act::call([hand] { hand->playActionNoLoop("touch"); }),
    }));
}

bool cTipDrag::init() {
    _handAnim = createHand();
    _handAnim->setScale(0.75f);
    _handAnim->addToParent(this);
    setVisible(false);
    return true;
}

void cTipDrag::playDrag(Vec2 from, Vec2 to) {
    setVisible(true);
    _handAnim->setVisible(true);
    _handAnim->setPosition(from);
    Node* hand = _handAnim->owner();
    hand->stopActions(kDragTag);
    hand->run(dragAction(_handAnim, from, to), kDragTag);
}
