// How far the objective of a quest battle has been met.
#pragma once

#include <string>

#include "engine/base/object.h"

class cQuestProgress : public Object {
public:
    bool isFinish() const { return false; }  // there are no quests yet
    void checkClaimQuest() {}                // the battle is won
    const std::string& getQuestId() const { return _questId; }

private:
    std::string _questId;
};
