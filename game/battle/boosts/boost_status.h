// A boost's badge in battle: what it is, and how long it still works.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/rules/boosts/item_boost.h"

class cBoostNodeStatus : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBoostNodeStatus";

    cBoostNodeStatus() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void load(int index, const cItemBoost& boost);
    void showTimeLeft();

    std::function<void(int index)> _callBackTouch;

private:
    std::string _boostId;
};
