// The lobby's tabs: each opens a page, looks locked until its feature is reached, and carries a badge when
// something waits there.
#pragma once

#include <string_view>

#include "game/core/data_listener.h"
#include "game/ui/node_action.h"

class Widget;

class cBotBar : public Component, public cDataListener {
public:
    void updateStates();  // locks and badges, and the row that the visible tabs form

    Widget* getTab(std::string_view page) const;  // that opens it; null while it is locked

    // Badges, for who has changed what they tell.
    void checkNotifyArmy() { checkNotify("btnTalent"); }
    void checkNotifyBag() { checkNotify("btnSpell"); }
    void checkNotifyCastle() { checkNotify("btnCastle"); }
    void checkNotifyShop() { checkNotify("btnShop"); }
    void checkNotifyDailyQuest() { checkNotify("btnQuest"); }  // also of achievements
    void checkNotifyForge() { checkNotify("btnForg"); }

    void onAdd() override;
    void onExit() override { cDataListener::onExit(); }

private:
    void checkNotify(std::string_view button);
    void arrange();
};
