// The numbers that rise from a unit when it is hurt or healed. What comes while one still rises is added to
// it.
#pragma once

#include <array>

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class cHero;
class Text;

class cHealthEffect : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cHealthEffect";
    enum Slot { DAMAGE, HEAL, POISON, CRIT, MAGIC };  // one number each

    explicit cHealthEffect(cHero* hero);

    void playTextDamage(int amount, Color color, int slot = DAMAGE);
    void playTextDamageCrit(int amount, Color color);
    void playTextDamagePoison(int amount, Color color);
    void playTextHP(int amount);

private:
    void play(int slot, int amount, Color color);
    void grow(int slot, int amount);
    void release(int slot);

    struct Number {
        Weak<Text> label;
        int total = 0;
    };
    Weak<cHero> _hero;
    std::array<Number, 5> _numbers;
};
