// Makes a bare unit a shaman's totem: a pole within a ring of light. What it gives to those around it are the
// skills that it has besides.
#pragma once

#include "engine/scene/component.h"

class cHero;
class cNodeAction;

class cTotem : public Component {
public:
    enum Type { ATTACK, SPEED, HEAL, TYPES };

    explicit cTotem(float lifeTime) : _lifeTime(lifeTime) { setName("cTotem"); }  // seconds; 0 is for ever
    void onAdd() override;
    void onExit() override;
    void update(float dt) override;

    void setType(int type);

private:
    Weak<cNodeAction> _aura, _pole;
    float _lifeTime;
};
