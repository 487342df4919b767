// How far the objective of a quest battle has been met. Who launches the battle fills it and hands it to the
// stage.
#pragma once

#include <string>

#include "engine/base/object.h"
#include "game/rules/quests/quest.h"

class cQuestProgress : public Object {
public:
    int getSlotQuest() const { return _slot; }
    void setSlotQuest(int slot) { _slot = slot; }
    const std::string& getConditionType() const { return _conditionType; }
    void setConditionType(std::string type) { _conditionType = std::move(type); }
    const std::string& getQuestId() const { return _questId; }
    void setQuestId(std::string id) { _questId = std::move(id); }
    cQuestCondition _conditions;

    void onUpdate(float dt) { _elapsed += dt; }
    bool isSurvivalMode() const { return _conditionType == "survival"; }
    bool isFinish() const;   // the time has been survived; who has to defeat all wins as in other battles
    void checkClaimQuest();  // the battle is won: the gift waits
    cQuest* getQuest() const;

private:
    float _elapsed = 0;  // in seconds
    int _slot = -1;
    std::string _conditionType, _questId;
};
