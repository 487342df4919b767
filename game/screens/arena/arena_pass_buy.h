// The battle pass as a button: how many days it still lasts, or that it can be bought.
#pragma once

#include "engine/scene/node.h"

class cArenaPassBuy : public Component {
public:
    void load();

    void onAdd() override;
};
