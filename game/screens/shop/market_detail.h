// Explains one reward: its icon, name and description, over the page that lists it. A tap closes it.
#pragma once

#include "game/rules/goods/unit_content.h"
#include "game/ui/node_action.h"

class cMarketDetail : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cMarketDetail";
    cMarketDetail() { setName(COMPONENT_NAME); }

    void show(const cUnitContent& item);

    void onAdd() override;

private:
    Weak<cNodeAction> _action;
};
