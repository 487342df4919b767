// One of the two places of the training ground: an army is chosen, trains for a while, and is collected with
// its experience.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;

class cSlotTrainingNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSlotTrainingNode";
    cSlotTrainingNode() { setName(COMPONENT_NAME); }

    enum State { EMPTY, CHOSEN, TRAINING, LOCKED };

    void setSlot(int slot);  // shows what is saved
    void refesh() { setSlot(_slot); }
    void setArmySelect(cArmyData* army);  // ready to start
    void acquireSlot();                   // the army gets its experience now

    int getState() const { return _state; }
    bool isEmpty() const { return _state == EMPTY; }
    std::string getArmyId() const;
    int64_t getSkipPrice() const { return _state == TRAINING ? _skipPrice : 0; }  // gold, as shown

    std::function<void()> _callBackArmy;      // another army, or none
    std::function<void()> _callBackTraining;  // one has been collected, and the bar has come to rest
    std::function<void()> _callBackNoGold;

    void onAdd() override;

private:
    void setState(int state);
    void setArmyInTrain(cArmyData* army);
    void showTimeLeft();
    void showProgress();
    void start();
    void skip();
    void press(const char* path, void (cSlotTrainingNode::*pressed)());

    cArmyData* _army = nullptr;
    int _slot = 0, _state = EMPTY;
    int64_t _skipPrice = 0;
};
