// One slot of the hand, and the card in it.
#pragma once

#include "engine/scene/node.h"
#include "game/battle/hand/card_level.h"

class cNodeAction;

class cCardOnHand : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardOnHand";

    cCardOnHand() { setName(COMPONENT_NAME); }
    void onAdd() override;

    // --- Whether it is the player's at all. The last slot comes with the battle pass.
    void setInUsed(bool inUse, bool isPassSlot);
    void setLockSlot();  // there is no card for it now

    // --- Its card
    const cCardLevel& getCard() const { return _card; }
    bool isCardNone() const { return _card.isNone(); }
    void setCard(const cCardLevel& card);
    void generateCard(const cCardLevel& card);  // which flies in
    void removeNewCard(const std::string& id);  // the glow of one that was never played
    int getManaCost() const { return _manaCost; }
    void updateMana(float mana);  // shows how much is missing

    bool isCanPick() const { return _isEnableSlot && _isAvailable && !_isArriving && !isCardNone(); }
    bool isCanMergeOnto() const { return _isEnableMerge && !_isArriving && !isCardNone(); }
    void setIsEnableSlot(bool enable) { _isEnableSlot = enable; }
    void setIsEnableMerge(bool enable) { _isEnableMerge = enable; }

    // --- While a card is dragged. Points are of the world.
    bool isTouched(Vec2 point) const;
    Vec2 getPosSlot() const { return owner()->worldPosition(); }
    void playSelectCard(bool isUp);
    void setVisibleDisable(bool isGrey);
    void playSuggestMerge();
    void playEffectMerge();

private:
    void showNewMark();

    Weak<Node> _face;
    cCardLevel _card;
    int _manaCost = 0;
    Vec2 _home;
    bool _isAvailable = false, _isArriving = false, _isEnableSlot = true, _isEnableMerge = true;
};
