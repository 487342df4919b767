// Flies in an arc and strikes near its target, or misses. It may bounce on to others.
#pragma once

#include "game/battle/attacks/attack.h"

class cAttackCurve : public cAttack {
public:
    void loadRender(const std::string& layout) override;
    void loadRenderLevel(int star) override;
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;
    void attack() override;
    void moveTrail() override;  // from its tail, if the layout has one

private:
    bool isHit() const;
    void miss();
    void bounce();
};
