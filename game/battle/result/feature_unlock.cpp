#include "game/battle/result/feature_unlock.h"

#include <utility>

#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/game_view.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/spells/item_ig.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/services/haptics.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

static constexpr const char* kHand = "TutorialHand";

// --- What there is to announce

void cFeatureUnlock::announce(const std::vector<Settlement::News>& news, Node* parent, Vec2 position) {
    Ref<cFeatureUnlock> first;
    for (auto one = news.rbegin(); one != news.rend(); ++one) {
        auto popup = makeRef<cFeatureUnlock>();
        popup->fill(*one);
        popup->_next = std::exchange(first, popup);
    }
    first->show(parent, position);
}

void cFeatureUnlock::fill(const Settlement::News& news) {
    switch (news.kind) {
        case Settlement::News::SPELL:
            return setCardSpell(news.id);
        case Settlement::News::SLOT_ON_FIELD:
            return setSlotOnField();
        case Settlement::News::SLOT_ON_HAND:
            return setSlotOnHand();
        case Settlement::News::ARMY:
            return setArmyEffect(news.id);
    }
}

void cFeatureUnlock::setCardSpell(const std::string& spellId) {
    load("nodes/add_spell.csb", "touch");
    Node* card = _popupLayout->owner()->find("ic/card_spell");
    neededPart(card, "icon_type")->setVisible(false);
    neededPart(card, "border")->setPicture("icons/promotion/card_border_0.png");
    neededPart(card, "sprIcon")->setPicture(cItemIG(spellId).getIconPromotion());
    _onTap = [this] { tapSpell(); };
}

void cFeatureUnlock::setSlotOnField() {
    load("nodes/add_slot.csb", "touch");
    neededPart(_popupLayout->owner(), "ic/ic_card")->setVisible(false);
    _onTap = [this] { tapSlotOnField(); };
}

void cFeatureUnlock::setSlotOnHand() {
    load("nodes/add_slot.csb", "touch");
    neededPart(_popupLayout->owner(), "ic/ic_purr")->setVisible(false);
    _onTap = [this] { tapSlotOnHand(); };
}

void cFeatureUnlock::setArmyEffect(const std::string& armyId) {
    _unlockedArmyId = armyId;
    load("nodes/unlock_army_2.csb", "bg");
    for (const char* back : {"bg", "bg2"}) cUtils::expandBackground(_popupLayout->owner()->find(back));
    _onTap = [this] { tapArmy(); };
}

// --- On the screen

void cFeatureUnlock::load(const char* layout, const char* touch) {
    _popupLayout = layouts().createWithURL(layout);
    addChild(_popupLayout->owner());
    _touch = neededPart<Widget>(_popupLayout->owner(), touch);
    _touch->setEnabled(false);
    _touch->onClick([this] { press(); });
}

void cFeatureUnlock::createHand() {
    auto* hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    hand->playActionLoop("touch");
    hand->setScale(0.75f);
    hand->owner()->setName(kHand);
    addChild(hand->owner(), 999);
}

void cFeatureUnlock::show(Node* parent, Vec2 position) {
    constexpr int kOverAll = 10000;
    parent->addChild(this, kOverAll);
    setPosition(_place = position);
    createHand();
    _popupLayout->playActionNoLoop("show", [this] {
        _touch->setEnabled(true);
        _popupLayout->playActionLoop("idle");
    });
}

void cFeatureUnlock::press() {
    if (Node* hand = child(kHand)) hand->removeFromParent();
    if (Node* arrow = _popupLayout->owner()->child("arrow")) arrow->setVisible(false);
    _touch->setEnabled(false);
    cSound::playClick();
    _onTap();
}

static void addFireworks(Vec2 world, float after) {
    auto* fireworks = layouts().createWithURL("nodes/effect_fireworks_2.csb");
    Node* screen = battle().getNodeUI();
    screen->addChild(fireworks->owner(), 10001);
    fireworks->setPosition(screen->toNode(world));
    fireworks->setVisible(false);
    fireworks->owner()->run(
        act::sequence({act::delay(after), act::call([fireworks] { fireworks->setAutoRemoved("show"); })}));
}

void cFeatureUnlock::tapSpell() {
    constexpr float kSeconds = 0.75f;
    cGameUtils::vibrate();
    Node* layout = _popupLayout->owner();
    layout->run(act::ease(Ease::QuintOut, act::fadeOut(kSeconds)));
    layout->run(act::ease(Ease::QuintOut, act::scaleTo(kSeconds, layout->scale() + 0.2f)));
    addFireworks(cUtils::getCenterPos(), 0);
    closeCallBack();
}

void cFeatureUnlock::flyTo(Vec2 place, float fireworksAfter, std::function<void()> arrived) {
    constexpr int kOnlyItsPicture = 70;
    constexpr float kUntilClosed = 2.5f;
    cGameUtils::vibrate();
    _popupLayout->stop(kOnlyItsPicture);
    addFireworks(place, fireworksAfter);
    run(act::sequence({act::ease(Ease::QuintIn, act::moveTo(1, parent()->toNode(place))), act::hide(),
                       act::call(std::move(arrived)), act::delay(kUntilClosed),
                       act::call([this] { closeCallBack(); })}));
}

void cFeatureUnlock::tapSlotOnField() {
    cArmyLimit* limit = battle().getArmyLimit();
    if (!limit) return closeCallBack();
    flyTo(limit->getWorldPos(), 1.3f, [limit] {
        constexpr int kBump = 1002;
        cGameUtils::vibrate();
        limit->owner()->run(act::sequence({act::ease(Ease::QuintOut, act::scaleTo(0.2f, 1.2f)),
                                           act::scaleTo(0.1f, 1), act::call([limit] {
                                               cSound::playSFX("sounds/achievement.mp3");
                                               limit->effectIncreaseSlot();
                                           })}),
                            kBump);
    });
}

void cFeatureUnlock::tapSlotOnHand() {
    const cHeroBarList* hand = battle().getHeroBarList();
    cCardOnHand* slot = hand ? hand->getLastCardOnHand() : nullptr;
    if (!slot) return closeCallBack();
    flyTo(slot->getPosSlot(), 1, [slot] {
        cGameUtils::vibrate();
        slot->playUnlock([] { cSound::playSFX("sounds/achievement.mp3"); });
    });
}

void cFeatureUnlock::tapArmy() {
    Vec2 centre = parent()->toNode(cUtils::getCenterPos());
    run(act::sequence({act::ease(Ease::QuintOut, act::moveTo(0.75f, centre)), act::call([this] {
                           _popupLayout->playActionNoLoop("zoom_in", [this] {
                               _popupLayout->playActionNoLoop("exp", [this] { showArmy(); });
                           });
                       })}));
}

void cFeatureUnlock::showArmy() {
    auto* dialog = cDialog::createDialog<cDialogUnlockNewCat>();
    dialog->showUnlockArmy(_unlockedArmyId);
    dialog->_callBackClose = [self = Ref(this)] {
        self->closeCallBack();
        self->removeFromParent();
    };
}

void cFeatureUnlock::closeCallBack() {
    if (!_next) return battle().showDialogEndGame();
    _next->show(parent(), _place);
}
