// Battles won in the arena: how many of the five that the next tier takes, and whether a gift waits.
#pragma once

#include "game/core/data_listener.h"
#include "game/ui/node_action.h"

class cWinLabel : public Component, public cDataListener {
public:
    void refesh();
    void disableTouch();  // it only tells, and leads nowhere

    void onAdd() override;
    void onExit() override { cDataListener::onExit(); }

private:
    void showDetail() const;

    bool _isTouchDisabled = false;
};
