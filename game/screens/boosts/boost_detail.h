// What a boost does, in a bubble beside the button that asks for it. A tap anywhere closes it.
#pragma once

#include <string>

#include "game/ui/node_action.h"

class cBoostDetail : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBoostDetail";
    cBoostDetail() { setName(COMPONENT_NAME); }

    void showBoost(const std::string& id, Vec2 worldPosition);

    void onAdd() override;

private:
    Weak<cNodeAction> _action;
};
