// The health bar above a unit. It only shows: the unit tells it its percentages.
#pragma once

#include "engine/widgets/bars.h"

class cNodeAction;
class Text;

class cBarBlood : public Component {
public:
    void onAdd() override;
    void setTeam(int team);

    void setPercent(int health, int shield, int magic);  // each bar lies behind the one before, and is longer
    void setCurHealth(int health);
    void setVisibleHealthText(bool visible);
    void onUpdate(float dt);  // what was lost runs down behind the bar, one percent in each update

    void setVisible(bool visible);
    void hide();   // shrinks away
    void reset();  // for a unit that is used again

    LoadingBar* getSkillCountDown();  // shows that bar, for the skill that asks
    bool isBarBloodRed() const;       // somebody near could kill the unit at once
    void setVisibleBarBloodRed(bool on);
    void setVisibleBloodSpirit(bool on);  // only the count-down is left

private:
    Weak<Node> _barRoot, _countDownNode;
    Weak<LoadingBar> _health, _shield, _magic, _trail, _countDown;
    Weak<Text> _healthLabel;
    Weak<cNodeAction> _redMarker;
    float _trailDelay = 0;
    bool _isTrailPending = false;
};
