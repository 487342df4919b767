// The icons of auras and boosts above a unit.
#pragma once

#include <array>

#include "engine/scene/node.h"

class cEffectBuff : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cEffectBuff";
    enum Kind { ATTACK, ATTACK_SPEED, ARMOR_BREAK, HEAL };

    cEffectBuff() { setName(COMPONENT_NAME); }
    void setState(int kind, bool on, int level);  // the level counts only when it is switched
    const char* getIconUrl(int kind) const;

private:
    void showIcon(int place, int kind);

    std::array<bool, 4> _isShown{};
    std::array<int, 4> _levels{};
};
