// The lobby's way to the login bonus. It says when the next gift comes, and is gone after the last one.
#pragma once

#include "game/ui/node_action.h"

class cDailyGiftButton : public Component {
public:
    void load();

    void onAdd() override;

private:
    void countDown(int seconds);

    Ref<cNodeAction> _anim;
};
