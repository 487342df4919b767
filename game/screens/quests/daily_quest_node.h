// A row of the day's quests: what to do, how far the player is, and a button that leads there or claims it.
#pragma once

#include "engine/scene/node.h"
#include "game/rules/quests/quest_daily.h"

class Widget;

class cDailyQuestNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cDailyQuestNode";
    cDailyQuestNode() { setName(COMPONENT_NAME); }
    static cDailyQuestNode* createNode();  // on a node of its own, which the caller adds

    void setScale(float scale);  // also the size that lists arrange it by
    void loadQuest(const cQuestDaily& quest);
    Widget* getClaimButton() const;

    void onAdd() override;

private:
    void claim();

    cQuestDaily _quest;
};
