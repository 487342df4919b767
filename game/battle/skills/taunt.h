// All around must fight the unit for a while, and its armour throws back a part of what it stops.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cNodeAction;

class cSkillTauntCast : public cSkillTaunt {
public:
    bool isInTaunt() const override { return _stage == TAUNTING; }

    void onLoaded() override;
    void activeSkill() override;  // it begins
    void update(float dt) override;
    void cancelSkill() override;
    void reset() override;
    void endSkill() override;

private:
    enum Stage { IDLE, STARTING, TAUNTING, ENDING };

    bool play(const std::string& anim, std::function<void()> ended = {});
    void taunt();
    void holdLook(bool hold);

    Stage _stage = IDLE;
    bool _isPlaying = false;  // one of its three animations
    float _stageTimer = 0;    // seconds
    Weak<cNodeAction> _ring;
};
