#include "game/battle/cards/roller_conveyor.h"

#include <algorithm>

#include "engine/base/log.h"
#include "game/battle/cards/drag_card.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/spells/item_ig.h"
#include "game/ui/messages.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

cRollerConveyor::cRollerConveyor() {
    setName(COMPONENT_NAME);
}

cRollerConveyor::~cRollerConveyor() = default;

void cRollerConveyor::onAdd() {
    _belt = neededPart(owner(), "roller");
    auto* motor = cNodeAction::create("nodes/gameplay/roller_conveyor.csb");
    owner()->addComponent(motor);
    motor->playActionLoop("roll");
    _dragCard = makeRef<cDragCard>();
    _areaMarker = cItemIG::addAreaMarker();
}

// --- What it may bring

void cRollerConveyor::load(const ulo::Json& config) {
    _listRandom.clear();
    loadCards(config.toString("army_random"), cCardLevel::ARMY);
    loadCards(config.toString("item_random"), cCardLevel::SPELL);
    _maxCard = config.toInt("max_card", 5);
    _elapsed = _interval = config.toFloat("time_generate", 4);
}

// "id:star:weight|id:weight"
void cRollerConveyor::loadCards(const std::string& text, int typeCard) {
    for (const std::string& entry : cUtils::split(text, "|")) {
        auto parts = cUtils::split(entry, ":");
        const std::string& id = parts[0];
        if (id.empty()) continue;
        if (typeCard == cCardLevel::ARMY && !armies().getArmy(id)) {
            logWarning("the conveyor knows no army %s", id);
            continue;
        }
        int star = parts.size() == 3 ? cUtils::toNumber(parts[1]) : 1;
        int weight = parts.size() > 1 ? cUtils::toNumber(parts.back()) : 0;
        _listRandom.push_back({typeCard, id, std::max(star, 1), std::max(weight, 0)});
    }
}

cCardLevel cRollerConveyor::getCardRandom() const {
    cCardLevel card;
    int total = 0;
    for (auto& entry : _listRandom) total += entry.weight;
    int roll = Random::between(0, total - 1);
    for (auto& entry : _listRandom) {
        roll -= entry.weight;
        if (roll >= 0) continue;
        if (entry.typeCard == cCardLevel::ARMY)
            card.setHeroCard(entry.id, entry.star);
        else
            card.setSpellCard(entry.id);
        break;
    }
    return card;
}

// --- The belt

void cRollerConveyor::onUpdate(float dt) {
    if (_elapsed >= _interval && int(_listCard.size()) < _maxCard) {
        generateCard();
        _elapsed = 0;
    }
    _elapsed += dt;
    for (auto& card : _listCard) card->onUpdate();
}

void cRollerConveyor::generateCard() {
    constexpr float kBeforeBelt = -80;
    cCardLevel drawn = getCardRandom();
    if (drawn.isNone()) return;
    Node* node = layouts().createNodeWithURL("nodes/gameplay/card_roller.csb");
    node->setX(kBeforeBelt);
    _belt->addChild(node);
    auto* card = node->obtain<cCardRollerNode>();
    card->setCard(drawn);
    _listCard.emplace_back(card);
    refeshSlotIdx();
}

void cRollerConveyor::refeshSlotIdx() {
    for (size_t i = 0; i < _listCard.size(); ++i) _listCard[i]->setSlotIdx(int(i));
}

// --- Fingers

void cRollerConveyor::setSlotSelected(cCardRollerNode* card) {
    if (_selected) _selected->owner()->setOpacity(255);
    _selected = card;
    if (card) card->owner()->setOpacity(100);
}

bool cRollerConveyor::onTouchBegin(Vec2 point) {
    Vec2 at = _belt->toNodeFromAnchor(point);
    auto touched =
        std::find_if(_listCard.begin(), _listCard.end(), [at](auto& card) { return card->isInTouch(at); });
    if (touched == _listCard.end()) return false;
    setSlotSelected(*touched);
    if (_selected->getCard().typeCard == cCardLevel::SPELL)
        _areaMarker->setVisible(true);
    else
        _dragCard->show(_selected->getCard());
    return onTouchMove(point);
}

bool cRollerConveyor::onTouchMove(Vec2 point) {
    if (!_selected) return false;
    const cCardLevel& card = _selected->getCard();
    _dragCard->updatePos(point - Vec2{0, 20});
    if (card.typeCard == cCardLevel::SPELL)
        _areaMarker->setPosition(cItemIG(card.id).placeToStrike(point));
    else
        _cardOnField.moveTo(card, battle().convertToGameSpace(point));
    return true;
}

bool cRollerConveyor::onTouchEnded(Vec2 point) {
    if (!_selected) return false;
    Ref<cCardRollerNode> card = _selected.get();
    bool isPlayed = !battle().isEndGame() && play(point);
    letGo();
    if (!isPlayed) return true;
    battle().skipWave();
    card->owner()->removeFromParent();
    std::erase_if(_listCard, [&](auto& other) { return other.get() == card.get(); });
    refeshSlotIdx();
    return true;
}

void cRollerConveyor::letGo() {
    _areaMarker->setVisible(false);
    _dragCard->hideDrag();
    _cardOnField.leave();
    setSlotSelected(nullptr);
}

bool cRollerConveyor::play(Vec2 point) {
    constexpr float kLowest = 20;
    const cCardLevel& card = _selected->getCard();
    if (card.typeCard == cCardLevel::SPELL) {
        cItemIG spell(card.id);
        spell.usingItem(spell.placeToStrike(point));
        return true;
    }
    Vec2 at = battle().convertToGameSpace(point);
    if (CardOnField::merge(card, at)) return true;
    if (at.y >= kLowest) return CardOnField::autoMerge(card) || CardOnField::place(card, at);
    float along = _belt->toNode(point).x;
    if (along >= 0 && along <= _belt->size().width) return false;  // back where it was
    battle().getUIGame().showWarningZone();
    cGameUtils::showRefusal(cText::getText(text_main, "txt_drag_to_game_zone"));
    return false;
}
