// The lobby's tabs: each opens a page, looks locked until its feature is reached, and carries a badge when
// something waits there.
#pragma once

#include <string_view>
#include <vector>

#include "game/core/data_listener.h"
#include "game/ui/node_action.h"

class Widget;
struct cLobbyPage;

class cBotBar : public Component, public cDataListener {
public:
    void updateStates();  // locks and badges, and the row that the visible tabs form

    Widget* getTab(std::string_view page) const;  // that opens it; null while it is locked

    // Badges, for who has changed what they tell.
    void checkNotifyArmy() { checkNotify("army"); }
    void checkNotifyCastle() { checkNotify("castle"); }
    void checkNotifyShop() { checkNotify("shop"); }
    void checkNotifyDailyQuest() { checkNotify("quests"); }  // also of achievements
    void checkNotifyForge() { checkNotify("forge"); }

    void onAdd() override;
    void onExit() override { cDataListener::onExit(); }

private:
    Node* find(std::string_view page) const;
    void checkNotify(std::string_view page);
    void arrange();

    std::vector<const cLobbyPage*> _tabs;
};
