// The player's mana in a battle, and the gauge that shows it.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;
class Text;

class cManaBar : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cManaBar";

    cManaBar() { setName(COMPONENT_NAME); }
    void onAdd() override;  // full, as the player's level allows
    void onUpdate(float dt);

    bool isCanBuy(int cost) const { return _curMana >= float(cost); }
    void addCost(int cost);  // pays it; ask first
    void addBonusMana(int amount);
    void setBonusSkipTime(float seconds);  // as much as would have come in that time

    float getCurMana() const { return _curMana; }
    int getMaxMana() const { return _maxMana; }
    void setMana(float mana);
    void setMaxMana(int max);  // and fills it
    float getManaRegen() const { return _regen; }
    void setManaRegen(float perSecond) { _regen = perSecond; }
    void setRegenFactor(float factor) { _regenFactor = factor; }
    bool getIsEnable() const { return _isEnable; }
    void setIsEnable(bool enable) { _isEnable = enable; }
    Vec2 getWorldPos() const { return owner()->worldPosition(); }

private:
    void updateManaBar();
    void showMoving();

    float _curMana = 0, _regen = 0, _regenFactor = 1;
    int _maxMana = 0;
    bool _isEnable = true, _isFull = false;  // a full gauge moves again once something is paid
    Weak<Text> _lblNumMana, _lblMaxMana;
    Weak<Node> _bar, _mana;
    Weak<cNodeAction> _recover;
};
