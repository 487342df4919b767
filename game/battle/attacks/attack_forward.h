// Flies straight, and may follow its target.
#pragma once

#include "game/battle/attacks/attack.h"

class cForwardProjectFly;

class cAttackForward : public cAttack {
public:
    void loadRender(const std::string& layout) override;
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;

protected:
    void launch(const ulo::Json& attackType);

private:
    bool hasLeftScreen();
    void emitBackwards(Vec2 way);
    void aimAgain();

    Weak<Particles> _particles;  // of its layout
    bool _isFollowHero = false, _isOnScreen = false;
};

// Heals a friend in place of a strike.
class cHealForward : public cAttackForward {
public:
    void loadProjectFly(const ulo::Json& attackType) override;
    void attack() override;
};
