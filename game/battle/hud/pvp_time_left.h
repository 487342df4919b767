// The banner with the time that is left, in the arena and in battles to be survived.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cNodeAction;
class Text;

class cPvPTimeLeft : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cPvPTimeLeft";

    cPvPTimeLeft() { setName(COMPONENT_NAME); }
    void onAdd() override;  // hidden

    void onUpdate(float dt);
    void setTimeLeft(float seconds);
    void setVisible(bool visible) { owner()->setVisible(visible); }
    bool isVisible() const { return owner()->isVisible(); }

    void showIconSudden(const char* name);  // what the present phase brings, such as "icon_mana"
    void playAnim(const std::string& name);

private:
    void showTime();

    Weak<cNodeAction> _action;
    Weak<Text> _lblTitle, _lblTime;
    float _timeLeft = 0;
};
