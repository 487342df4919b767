// What each level of the air ship brings, over the page of the expeditions.
#pragma once

#include "game/ui/node_action.h"

class cRaidUIInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRaidUIInfo";
    cRaidUIInfo() { setName(COMPONENT_NAME); }

    void show();
    void hide();

    void onAdd() override;

private:
    void loadListInfo();

    Weak<cNodeAction> _action;
};
