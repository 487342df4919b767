// One slot of the hand, and the card in it.
#pragma once

#include "engine/scene/node.h"
#include "game/battle/deck/card_level.h"

class cNodeAction;

class cCardOnHand : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardOnHand";

    cCardOnHand() { setName(COMPONENT_NAME); }
    void onAdd() override;

    // --- Whether it is the player's at all. The last slot comes with the battle pass.
    void setInUsed(bool inUse, bool isPassSlot);
    void playUnlock(std::function<void()> callback);  // it will be the player's from the next battle on

    // --- Its card
    const cCardLevel& getCard() const { return _card; }
    bool isCardNone() const { return _card.isNone(); }
    void setCard(const cCardLevel& card);
    void generateCard(const cCardLevel& card, Vec2 from);  // which flies in from there, in the world
    void setLockSlot();                                    // there is no card for it now
    void removeNewCard(const std::string& id);             // the glow of one that was never played
    int getManaCost() const { return _manaCost; }
    void updateMana(float mana);  // shows how much is missing

    // --- What fingers may do with it
    bool isAvailable() const { return _isAvailable; }  // there is mana for it
    bool isCanPick() const { return _isEnableSlot && _isAvailable && !_isArriving && !isCardNone(); }
    bool isCanMergeOnto() const { return _isEnableMerge && !_isArriving; }
    void setIsEnableSlot(bool enable) { _isEnableSlot = enable; }
    void setIsEnableMerge(bool enable) { _isEnableMerge = enable; }
    bool isTouched(Vec2 point) const;  // in the world
    Vec2 getPosSlot() const;           // in the world, also while its card is on the way

    // --- While a card is dragged
    void playSelectCard(bool isUp);
    void setVisibleDisable(bool isGrey);
    void playSuggestMerge();
    void playEffectMerge();

private:
    void showAvailable(bool isAvailable);
    void showNewMark();

    Weak<Node> _face;
    Weak<cNodeAction> _lock;
    cCardLevel _card;
    int _manaCost = 0;
    Vec2 _home;
    bool _isAvailable = false, _isArriving = false, _isEnableSlot = true, _isEnableMerge = true;
};
