// Something on its way to hurt somebody. The battle view updates it, and removes it once it is destroyed.
#pragma once

#include "game/battle/attacks/attack_info.h"

class cAttackBase : public Node {
public:
    virtual void onUpdate(float /*dt*/) {}
    virtual void onUpdateSpeed(float /*dt*/) {}      // a second step in each update at double speed
    virtual void setSpeedUpAtk(float /*factor*/) {}  // of its animations; 0 while the battle rests
    virtual void removeTrail() {}
    bool isDestroy() const { return isDestroyed; }
    virtual void destroy() { isDestroyed = true; }
    virtual void setVisible(bool visible) { Node::setVisible(visible); }  // with all of its pictures

    cAttackInfo attackInfo;

protected:
    bool isDestroyed = false;
};
