// Bubbles that explain something on a tap, and go with the next one.
#pragma once

#include <string>

#include "game/ui/node_action.h"

class cArmyData;

// One attribute of an army.
class cAttributeDetail : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cAttributeDetail";
    cAttributeDetail() { setName(COMPONENT_NAME); }

    void show(cArmyData* army, int level, const std::string& attribute);  // at a battle level
    void onAdd() override;
};

// Who an army is.
class cArmyInfoPopup : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyInfoPopup";
    cArmyInfoPopup() { setName(COMPONENT_NAME); }

    void show(const cArmyData* army);
    void hide();
    void onAdd() override;

private:
    Weak<cNodeAction> _action;
};
