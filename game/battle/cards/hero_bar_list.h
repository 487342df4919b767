// The hand of cards: the player places units with it, casts spells, merges and throws away. Its node holds
// the seven slots.
#pragma once

#include <array>

#include "engine/scene/node.h"
#include "game/battle/cards/card_on_field.h"
#include "game/battle/cards/card_on_hand.h"
#include "game/battle/cards/card_touch.h"

class cArmyNext;
class cBuyMoreCard;
class cDragCard;
class cTipMergeCard;
class cTrashCard;

class cHeroBarList : public CardTouch {
public:
    static constexpr const char* COMPONENT_NAME = "cHeroBarList";
    static constexpr int kSlots = 7;

    cHeroBarList(cArmyNext* next, cBuyMoreCard* buyMore, cTrashCard* trash);
    ~cHeroBarList() override;
    void onAdd() override;  // deals the first hand

    void onUpdate(float dt);
    void updateArmyNext(float dt);  // once the waves have begun

    bool onTouchBegin(Vec2 point) override;
    bool onTouchMove(Vec2 point) override;
    bool onTouchEnded(Vec2 point) override;

    // --- Its cards
    int getSlotCount() const { return _slotCount; }  // in use; the others are locked
    cCardOnHand* getCardOnHand(int index) const;     // null outside the seven
    cCardOnHand* getLastCardOnHand() const;          // the first locked one, or null
    int getNumArmy() const { return _numArmy; }      // in reserve
    void setNumArmy(int count);
    void setNextHero(const cCardLevel& card);
    void addMoreCard(int count);  // so many are there now, and empty slots take theirs
    void setUnlimitedCard();      // the reserve never ends
    void setRefillEnabled(bool enable);
    void addTipMerge();

    void checkStatusDrag();  // the number of units has changed
    void letGo() override;
    void endGame();
    void setVisible(bool visible);  // hidden, it never again hears fingers

    // --- What lessons forbid
    bool _isCanMerge = true;           // cards with each other
    bool _isEnableMergeToGame = true;  // cards with units
    bool _isCanDropArmy = true;        // cards become units
    Vec2 _forcePos;  // armies may be let go only near this point of the field, if there is one

private:
    cCardOnHand& slot(int index) const { return *_slots[size_t(index)]; }
    const cCardLevel& selected() const { return slot(_slotSelected).getCard(); }
    bool isOverHand(Vec2 point) const;
    void setSlotSelected(int index);
    void showPartners(const cCardLevel& card);

    // Each says whether the selected card has been played.
    bool play(Vec2 point);
    bool castSpell(Vec2 point);
    void revealSpell();
    bool mergeInHand(cCardOnHand& target);
    bool throwAway();
    bool playOnField(Vec2 point);
    bool placeUnit(Vec2 point);

    void cardPlayed(int index);
    void removeNewCard(const std::string& id);
    void generateSlot(int index);
    void drawNextHero();

    std::array<Weak<cCardOnHand>, kSlots> _slots;
    Weak<cArmyNext> _next;
    Weak<cBuyMoreCard> _buyMore;
    Weak<cTrashCard> _trash;
    Ref<cDragCard> _dragCard;
    Ref<cTipMergeCard> _tipMerge;
    CardOnField _cardOnField;
    cCardLevel _nextHero;
    int _slotCount = 0, _slotSelected = -1, _numArmy = 0, _numArmyMax = 0;
    bool _isEnable = true, _isUnlimitedCard = false, _isRefillEnabled = true;
};
