// A castle: hits hurt it like a unit, but it has no army, rig or behaviour. It is on no list of units; its
// team keeps it apart, as the target when nobody else is left.
#pragma once

#include "game/battle/units/hero.h"

class cBarBloodCastle;

class cCastle : public cHero {
public:
    cCastle();

    void addAnimCastle(int kind);  // its picture and health bar; 0 the player's, 1 the opponent's
    void setPlayerName(const std::string& name);
    cBarBloodCastle* getBarBloodCastle() const;

    void onUpdate(float dt) override;  // also while the battle rests
    void getHitPureDamage(const cAttackInfo& info, bool showNumber, bool showCrit) override;
    bool isCollideRect(Vec2 point) const override;
    void updateBloodBar() override;
    void playDie() override;

private:
    bool isTried() const;
    void rest();

    Weak<cNodeAction> _animCastle;  // in the field's layer, not below the unit
    Weak<cBarBloodCastle> _barBloodCastle;
};
