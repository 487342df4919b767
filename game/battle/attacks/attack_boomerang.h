// Flies out as far as it can and back to who threw it. Each way it hits everybody whom it crosses once.
#pragma once

#include <array>
#include <vector>

#include "game/battle/attacks/attack.h"

class cForwardProjectFly;

class cAttackBoomerang : public cAttack {
public:
    void loadRender(const std::string& layout) override;
    void loadRenderLevel(int star) override;
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;
    void attack() override;  // it is caught
    void setSpeedUpAtk(float factor) override;
    void removeTrail() override;

private:
    void spin();
    void moveGhosts();
    void turnBack();
    void checkHitEnemies();
    void hitEnemy(cHero& unit);

    Weak<cForwardProjectFly> _fly;
    std::array<Weak<cNodeAction>, 2> _ghosts;  // follow it, paler and paler
    std::vector<Weak<cHero>> _heroesHit;       // on this way
    bool _isBack = false;
};
