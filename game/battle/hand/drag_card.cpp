#include "game/battle/hand/drag_card.h"

#include "engine/scene/action.h"
#include "engine/widgets/text.h"
#include "game/battle/hand/card_level.h"
#include "game/battle/view/game_view.h"
#include "game/ui/resources_ex.h"

static Node* load(const char* layout) {
    constexpr int kOverAll = 9999;
    Node* node = cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL(layout);
    node->setVisible(false);
    cGameView::_gameViewInstance->getNodeUI()->addChild(node, kOverAll);
    return node;
}

cDragCard::cDragCard() : _unit(load("game_play/army_drag.csb")), _spell(load("nodes/card_random.csb")) {}

void cDragCard::show(const cCardLevel& card) {
    hide();
    if (Node* figure = card.getAnimNode()) {
        Node* place = _unit->find("marker");
        place->removeAllChildren();
        place->addChild(figure);
        _current = _unit;
    } else {
        _spell->stopAllActions();
        _spell->setScale(1);
        _spell->setOpacity(200);
        _spell->find("sprIcon")->setPicture(card.getIcon());
        _current = _spell;
    }
    _current->setVisible(true);
    setVisibleInView(false);
}

void cDragCard::moveTo(Vec2 point) {
    if (_current) _current->setPosition(_current->parent()->toNode(point));
}

void cDragCard::setStatus(const std::string& text, bool isGood) {
    constexpr Color kGood{146, 236, 98}, kBad{255, 122, 110};
    auto* label = _unit->find<Text>("status/lblStatus");
    if (!label) return;
    label->setText(text);
    label->setTextColor(isGood ? kGood : kBad);
}

void cDragCard::setVisibleInView(bool isOverField) {
    if (Node* status = _unit->find("status")) status->setVisible(isOverField);
}

void cDragCard::hide() {
    if (_current) _current->setVisible(false);
    _current = nullptr;
}

void cDragCard::castAway(std::function<void()> strike) {
    constexpr float kHalf = 0.25f;
    _current = nullptr;
    _spell->run(
        act::sequence({act::ease(Ease::QuartOut, act::scaleTo(kHalf, 1.4f)), act::call(std::move(strike)),
                       act::ease(Ease::QuartIn, act::scaleTo(kHalf, 0.8f)), act::hide()}));
    _spell->run(act::fadeOut(2 * kHalf));
}
