// Turns a node of the switch layouts into an on/off toggle.
#pragma once

#include <functional>
#include <string>

#include "game/ui/node_action.h"

class cButtonSwitch2 : public Component {
public:
    cButtonSwitch2() : cButtonSwitch2("nodes/btn_switch_2.csb") {}

    void setState(bool on);  // the first time without movement
    bool isOn() const { return _isOn; }
    std::function<void(bool)> _onSwitch;  // the player has switched

    void onAdd() override;

protected:
    explicit cButtonSwitch2(std::string layout) : _layout(std::move(layout)) {}

private:
    std::string _layout;
    Ref<cNodeAction> _switchAnim;
    bool _isFirstState = true, _isOn = true;
};
