// One army's card after a battle: its figure, and a bar that fills as often as it has gained a level. The
// army has its experience as soon as the card is filled.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cArmyEndGame : public Component {
public:
    void setArmy(const std::string& armyId, int gain, int index);  // a gain of 0: the army itself is new
    float getTotalTime() const { return _totalTime; }              // until the bar rests, in seconds
    const std::string& getUnlockedTalent() const { return _unlockedTalent; }

    void onAdd() override;

private:
    void welcome();
    void begin();
    void runLoading();
    void levelStep();
    void playAnimLvlUp();
    void showTalent();
    void showLevel(int level);
    int levelsGained() const { return _newLevel - _oldLevel; }

    int _gain = 0, _oldPercent = 0, _newPercent = 0;
    int _oldLevel = 0, _newLevel = 0, _levelsLeft = 0;
    float _totalTime = 0;
    std::string _unlockedTalent;
};
