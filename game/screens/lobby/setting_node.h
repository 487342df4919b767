// The lobby's quick settings, folded away below their button, and by any finger elsewhere.
#pragma once

#include <string>

#include "game/ui/node_action.h"

class cSettingNode : public Component {
public:
    void setShow(bool isShown);

    void onAdd() override;

private:
    void wireSwitch(const std::string& name, void (*turn)());
    void showSwitches();  // the settings' page has them, too

    Weak<cNodeAction> _anim;
    bool _isShown = false;
};
