// A cat that may go on an expedition, or the reason why it can't.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;

class cArmySelectRaid : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmySelectRaid";
    cArmySelectRaid() { setName(COMPONENT_NAME); }

    void setArmy(cArmyData* army);
    std::function<void(cArmyData*)> _callBackSelect;

    // --- It can't go. One of them at most, after setArmy().
    void setInDistpach();  // it is away
    void setRequireLevel(int level);
    void setRequireClass(const std::string& classType);

    void onAdd() override;

private:
    Node* mark(const char* reason);

    cArmyData* _army = nullptr;
    bool _isMarked = false;
};
