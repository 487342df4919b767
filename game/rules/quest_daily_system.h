// The day's small tasks. Features report what the player did, and the quests count it.
#pragma once

#include <string_view>

#include "game/core/singleton.h"

class cQuestDailySystem : public DroppedAtReload {
public:
    void onFirstUse() {
        loadQuest();
        loadQuestGifts();
    }
    void checkToRefeshQuest() {}  // draws the quests of a new day
    // `id` names what it was done to, where the type has such: the skill, the item.
    void addProgress(std::string_view /*type*/, std::string_view /*id*/, int /*count*/) {}

private:
    void loadQuest() {}
    void loadQuestGifts() {}
};
