// An army that can train, in the list below the training ground: its experience, and where a training would
// bring it.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;

class cArmyTrainingNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyTrainingNode";
    cArmyTrainingNode() { setName(COMPONENT_NAME); }

    void setArmyData(cArmyData* army);
    void setState(int state, int slot);  // 1: chosen for this slot
    std::string getArmyId() const;

    std::function<void(cArmyData*)> _callBackPick;

    void onAdd() override;

private:
    cArmyData* _army = nullptr;
    int _state = 0, _slot = 0;
};
