// Explains a rarity, and how much it brings. It removes itself after a tap.
#pragma once

#include "game/ui/node_action.h"

class cQualityDetail : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cQualityDetail";
    cQualityDetail() { setName(COMPONENT_NAME); }
    static cQualityDetail* createNode();  // on a node of its own, which the caller adds

    void showDetail(int rarity, float value);

    void onAdd() override;

private:
    void leave();

    Weak<cNodeAction> _action;
};
