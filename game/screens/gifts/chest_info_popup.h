// A bubble that tells how the lobby's gift chest fills. The next tap closes it.
#pragma once

#include "game/ui/node_action.h"

class cChestInfoPopup : public Component {
public:
    void show();
    void onAdd() override;

private:
    Weak<cNodeAction> _action;
};
