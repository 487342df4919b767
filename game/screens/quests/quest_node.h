// The card of one challenge: it leads to the battle, hands out the gift, and then counts down to the next
// one.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/rules/quests/quest.h"

class cQuestNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cQuestNode";
    cQuestNode() { setName(COMPONENT_NAME); }

    int getQuestSlot() const { return _slot; }
    void setQuestSlot(int slot) { _slot = slot; }  // before setQuest()
    void setQuest(cQuest* quest);

    // Whoever shows the cards makes them anew then.
    std::function<void(Node* from, int points)> _callBackPoints;  // the gift has been seen
    std::function<void()> _callBackRefresh;                       // the slot may fill again

    void onAdd() override;
    void onRemove() override;

private:
    void showQuest();
    void showWait();
    void collect();
    void handPointsOver();
    void skip();
    void payRefresh();
    void refresh();

    Ref<cQuest> _quest;
    int _slot = 0, _pendingPoints = 0;
};
