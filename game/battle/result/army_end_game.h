// One army's card after a battle: its figure, and a bar that fills as often as it has gained a level.
#pragma once

#include <string>

#include "engine/scene/node.h"
#include "game/battle/result/settlement.h"

class cArmyEndGame : public Component {
public:
    void setArmy(const Settlement::Training& gain, int index);  // without experience the army itself is new
    float getTotalTime() const { return _totalTime; }           // until the bar rests, in seconds

    void onAdd() override;

private:
    void welcome();
    void begin();
    void runLoading();
    void levelStep();
    void playAnimLvlUp();
    void showTalent(const std::string& talent);
    void showLevel(int level);
    int levelsGained() const { return _gain.newLevel - _gain.oldLevel; }

    Settlement::Training _gain;
    int _levelsLeft = 0;
    float _totalTime = 0;
};
