// A lobbed bomb: it hurts everybody where it lands, all the same, and nobody dodges.
#pragma once

#include "game/battle/attacks/attack.h"

class cAttackCurveDrop : public cAttack {
public:
    void onEnter() override;
    void loadRender(const std::string& layout) override;
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;
    void attack() override {}

private:
    void land();
    void hit(cHero& unit);
};
