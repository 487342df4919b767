// The lobby's way to the boosts, with those that work and for how long. Their time runs only in battles.
#pragma once

#include "engine/scene/node.h"
#include "game/core/data_listener.h"

class cBoostButton : public Component, public cDataListener {
public:
    void load();

    void onAdd() override;
    void onExit() override { cDataListener::onExit(); }
};
