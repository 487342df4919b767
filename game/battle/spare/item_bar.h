// What stands beside the spell bar: a drawer that a tap opens and shuts, and a box that explains an item.
#pragma once

#include <string>

#include "game/battle/hud/ig_tips.h"

class cNodeAction;

class cItemBar : public Component {  // on a node of the layout "nodes/item_bar_2.csb"
public:
    static constexpr const char* COMPONENT_NAME = "cItemBar";

    cItemBar() { setName(COMPONENT_NAME); }
    void onAdd() override;

private:
    void toggle();

    Weak<cNodeAction> _bar;
    bool _isOpen = false;
};

class cItemInfoIG : public cIGTips {
public:
    void showItem(const std::string& id);
};
