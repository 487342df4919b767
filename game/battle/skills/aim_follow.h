// Shows whom a marksman aims at: a line, cross hairs, and a red health bar on who would die of the shot. It
// goes by itself.
#pragma once

#include "engine/scene/component.h"

class DrawNode;
class cHero;
class cNodeAction;

class cAIMFollow : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cAIMFollow";

    cAIMFollow(cHero* target, int oneShotPercent);  // of health: who has no more than this dies

    void onAdd() override;
    void onRemove() override;
    void update(float dt) override;

private:
    void show();
    void follow();
    void warn() const;

    const Weak<cHero> _target;
    const int _oneShotPercent;
    Weak<cNodeAction> _mark;
    Weak<DrawNode> _aimLine;
    float _elapsed = 0;
    bool _isShown = false;
};
