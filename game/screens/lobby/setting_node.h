// The lobby's quick settings, folded away below their button.
#pragma once

#include "game/ui/node_action.h"

class cSettingNode : public Component {
public:
    void setShow(bool isShown);

    void onAdd() override;

private:
    void wireSwitch(const char* button, const bool& isOn, void (*set)(bool));

    Weak<cNodeAction> _anim;
    bool _isShown = false;
};
