// A spell's healing: at once, and then every second until its time has passed. A spirit beside the unit shows
// it.
#pragma once

#include "engine/scene/component.h"

class cNodeAction;

class cSpiritHeal : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "SkillSpiritHeal";

    cSpiritHeal() { setName(COMPONENT_NAME); }
    void recoverHP(int amount, float seconds);  // in place of what goes on
    void end();                                 // the spirit leaves
    void reset();                               // the unit begins anew

    void onAdd() override;
    void update(float dt) override;

private:
    void heal();

    Weak<cNodeAction> _render, _spirit;
    int _amount = 0;
    float _timeLeft = 0, _sinceHeal = 0;
};
