// A piece of gear that lies on the battlefield. It only shows it: the player has it already.
#pragma once

#include <string>

#include "engine/scene/node.h"
#include "game/battle/loot/collect_touch.h"

class cNodeAction;

class cWeaponDrop : public cCollectTouch {
public:
    static cWeaponDrop* createWeapon(const std::string& reward);  // on a node of its own

    cWeaponDrop();
    void setWeapon(const std::string& reward);
    bool collect() override;

    void onAdd() override;

private:
    Weak<cNodeAction> _dropNode;
    bool _isCollected = false;
};
