// Battles won in the arena: how many of the five that the next tier takes, and whether a gift waits. It leads
// to the gifts; on their own page it explains itself.
#pragma once

#include "game/core/data_listener.h"
#include "game/ui/node_action.h"

class cWinLabel : public Component, public cDataListener {
public:
    void refesh();
    void disableTouch();  // it leads nowhere

    void onAdd() override;
    void onExit() override { cDataListener::onExit(); }

private:
    bool _isTouchDisabled = false;
};
