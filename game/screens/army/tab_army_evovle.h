// Where an army evolves: its stages, what the next one takes, and what it brings.
#pragma once

#include "engine/scene/node.h"

class cArmyData;

class cTabArmyEvovle : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cTabArmyEvovle";
    cTabArmyEvovle() { setName(COMPONENT_NAME); }

    void loadArmy(cArmyData* army);
    void onAdd() override;

private:
    void loadAttributes();
    void loadStage(int stage);
    void loadPrice();
    void evolve();

    cArmyData* _army = nullptr;
};
