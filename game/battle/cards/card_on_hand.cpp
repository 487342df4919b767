#include "game/battle/cards/card_on_hand.h"

#include <algorithm>

#include "engine/scene/action.h"
#include "engine/widgets/text.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_notify.h"
#include "game/ui/messages.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

static constexpr const char* kNewMark = "new_card_effect";
static constexpr const char* kArrow = "merge_arrow";

void cCardOnHand::onAdd() {
    _face = neededPart(owner(), "card_available");
    _home = owner()->position();
}

// --- Whether it is the player's

void cCardOnHand::setInUsed(bool inUse, bool isPassSlot) {
    _isAvailable = inUse;
    _face->setVisible(inUse);
    Node* lock = neededPart(owner(), "card_disable");
    lock->setVisible(!inUse && !isPassSlot);
    lock->addComponent(_lock = cNodeAction::create("nodes/army_card_2_lock.csb"));
    _lock->playActionNoLoop("idle");
    auto* pass = neededPart<Widget>(owner(), "card_pass");
    pass->setVisible(!inUse && isPassSlot);
    pass->onClick([] {
        cSound::playClick();
        cGameUtils::showRefusal(cText::getText(text_main, "txt_battle_pass_require"));
    });
}

void cCardOnHand::playUnlock(std::function<void()> callback) {
    neededPart(owner(), "card_pass")->setVisible(false);
    neededPart(owner(), "card_disable")->setVisible(true);
    _lock->playActionNoLoop("unlock", std::move(callback));
}

// --- Its card

void cCardOnHand::setCard(const cCardLevel& card) {
    _card = card;
    _manaCost = card.getManaPrice();
    _face->setVisible(true);
    neededPart(owner(), "card_empty")->setVisible(false);
    card.drawOn(_face);
    neededPart(_face, "node_mana")->setVisible(_manaCost != 0);
    neededPart<Text>(_face, "node_mana/lblNumMana")->setText(std::to_string(_manaCost));
    showNewMark();
}

void cCardOnHand::setLockSlot() {
    _card.setNoneCard();
    _isAvailable = false;
    _face->setVisible(false);
    neededPart(owner(), "card_empty")->setVisible(true);
}

void cCardOnHand::showNewMark() {
    if (Node* before = _face->child(kNewMark)) before->removeFromParent();
    if (!cSingleton<cUserNotify>::GetInstance()->isNewUnlocked(_card.id)) return;
    auto* glow = layouts().createWithURL("nodes/gameplay/new_card_effect.csb");
    glow->owner()->setName(kNewMark);
    glow->playActionLoop("idle");
    _face->addChild(glow->owner(), -1);
}

void cCardOnHand::removeNewCard(const std::string& id) {
    Node* glow = _face->child(kNewMark);
    if (glow && _card.id == id) glow->removeFromParent();
}

void cCardOnHand::generateCard(const cCardLevel& card, Vec2 from) {
    setCard(card);
    _isArriving = true;
    Node* slot = owner();
    slot->setPosition(slot->parent()->toNodeFromAnchor(from));
    slot->setScale(0.6f);
    slot->run(act::scaleTo(0.3f, 1));
    slot->run(act::sequence(
        {act::ease(Ease::QuintOut, act::moveTo(0.5f, _home)), act::call([this] { _isArriving = false; })}));
}

void cCardOnHand::updateMana(float mana) {
    if (isCardNone()) return;
    showAvailable(_manaCost <= 0 || mana >= float(_manaCost));
    if (_isAvailable) return;
    Node* missing = neededPart(_face, "count_down");
    Size card = neededPart(_face, "border")->size();
    float height = card.height * (1 - mana / float(_manaCost));
    missing->setSize({card.width, height});
    neededPart(missing, "shade")->setY(height - card.height / 2);
}

void cCardOnHand::showAvailable(bool isAvailable) {
    for (const char* shade : {"count_down", "bg_unavail"}) neededPart(_face, shade)->setVisible(!isAvailable);
    if (!std::exchange(_isAvailable, isAvailable) && isAvailable) {
        constexpr int kPop = 112;
        _face->stopActions(kPop);
        _face->setScale(1);
        _face->run(
            act::sequence({act::ease(Ease::QuintOut, act::scaleTo(0.2f, 1.1f)), act::scaleTo(0.3f, 1)}),
            kPop);
    }
}

// --- While a card is dragged

Vec2 cCardOnHand::getPosSlot() const {
    return owner()->parent()->toWorldFromAnchor(_home);
}

bool cCardOnHand::isTouched(Vec2 point) const {
    Size size = neededPart(_face, "border")->size();
    Vec2 way = point - getPosSlot();
    return std::abs(way.x) <= size.width / 2 && std::abs(way.y) <= size.height / 2;
}

void cCardOnHand::playSelectCard(bool isUp) {
    constexpr int kLift = 111;
    _face->stopActions(kLift);
    if (isUp)
        _face->run(act::ease(Ease::SineOut, act::moveTo(0.2f, {_face->position().x, 15})), kLift);
    else
        _face->setY(0);
}

void cCardOnHand::setVisibleDisable(bool isGrey) {
    neededPart(_face, "disable")->setVisible(isGrey);
    Node* arrow = _face->child(kArrow);
    if (!isGrey && arrow) arrow->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->setAutoHideAnim("hide");
}

void cCardOnHand::playSuggestMerge() {
    Node* arrow = _face->child(kArrow);
    if (!arrow) {
        arrow = cGameUtils::createEffectMergeArrow();
        arrow->setName(kArrow);
        arrow->setY(62);
        _face->addChild(arrow, kMark);
    }
    arrow->setVisible(true);
    arrow->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionContinue("show", "idle");
}

void cCardOnHand::playEffectMerge() {
    auto* burst = layouts().createWithURL("nodes/effect_merge.csb");
    burst->addToParent(_face);
    burst->setAutoRemoved(0);
    if (!battle().getDeck().isLearning(_card.armyId())) return;
    int exp = balance().getArmyUpgrade()->getExpUpgrade(_card.heroStar);
    Node* gain = cGameUtils::createEffectExpGain(exp);
    gain->setY(30);
    _face->addChild(gain);
}
