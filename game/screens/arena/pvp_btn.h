// What the arena's building on the map shows beside its name: the player's rank, and the rules there.
#pragma once

#include "engine/scene/node.h"

class cPvPBtn : public Component {
public:
    void onAdd() override;

private:
    void addRules();
};
