#include "game/battle/cards/drag_card.h"

#include "engine/scene/action.h"
#include "engine/widgets/text.h"
#include "game/battle/deck/card_level.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/ui/colours.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

static cNodeAction* load(const char* layout) {
    auto* piece = layouts().createWithURL(layout);
    piece->setVisible(false);
    battle().getNodeUI()->addChild(piece->owner(), kOverScreen);
    return piece;
}

cDragCard::cDragCard()
    : _unit(load("game_play/army_drag.csb")->owner()),
      _spell(load("nodes/card_random.csb")->owner()),
      _reveal(load("item/random_spell.csb")) {}

static void showSpell(Node* card) {
    card->stopAllActions();
    card->setScale(1);
    card->setOpacity(200);
    card->setVisible(true);
}

void cDragCard::show(const cCardLevel& card) {
    hideDrag();
    if (Node* figure = card.getAnimNode()) {
        Node* place = neededPart(_unit, "marker");
        place->removeAllChildren();
        place->addChild(figure);
        _current = _unit;
        _unit->setVisible(true);
    } else {
        neededPart(_spell, "sprIcon")->setPicture(card.getIcon());
        _current = _spell;
        showSpell(_spell);
    }
    setVisibleInView(false);
}

void cDragCard::updatePos(Vec2 point) {
    if (_current) _current->setPosition(_current->parent()->toNode(point));
}

void cDragCard::setStatus(const std::string& text, bool isGood) {
    auto* label = _unit->find<Text>("status/lblStatus");
    if (!label) return;
    label->setText(text);
    label->setTextColor(isGood ? colours::kGreen : colours::kRed);
}

void cDragCard::setVisibleInView(bool isOverField) {
    if (Node* status = _unit->find("status")) status->setVisible(isOverField);
}

void cDragCard::hideDrag() {
    if (_current) _current->setVisible(false);
    _current = nullptr;
}

// --- A spell's card that is let go

void cDragCard::endDrag(std::function<void()> strike) {
    constexpr float kHalf = 0.25f;
    _current = nullptr;
    _spell->run(act::sequence({act::ease(Ease::QuartOut, act::scaleTo(kHalf, 1.4f)),
                               act::ease(Ease::QuartIn, act::scaleTo(kHalf, 0.8f)), act::hide()}));
    _spell->run(act::fadeOut(2 * kHalf));
    // The next spell may be picked up meanwhile, and takes the card over.
    _spell->parent()->run(act::sequence({act::delay(kHalf), act::call(std::move(strike))}));
}

void cDragCard::moveBackToCard(Vec2 place, const cCardLevel& card) {
    _isBusy = true;
    hideDrag();
    neededPart(_spell, "sprIcon")->setPicture(card.getIcon());
    neededPart(_reveal->owner(), "item/icon")->setPicture(card.getIcon());
    _reveal->setPosition(_spell->position());
    _reveal->setVisible(true);
    _reveal->playActionNoLoop("hide", [this, place] {
        _reveal->setVisible(false);
        flyBack(place);
    });
}

void cDragCard::flyBack(Vec2 place) {
    constexpr float kFlight = 0.5f;
    showSpell(_spell);
    _spell->run(act::fadeOut(kFlight));
    _spell->run(
        act::sequence({act::ease(Ease::QuartOut, act::moveTo(kFlight, _spell->parent()->toNode(place))),
                       act::hide(), act::call([this] { _isBusy = false; })}));
}
