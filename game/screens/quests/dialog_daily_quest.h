// The quests of the day with the five chests that their experience opens, and the achievements.
#pragma once

#include <vector>

#include "game/ui/dialogs/page.h"

class cDailyQuestNode;
class ScrollView;
class Widget;

class cDialogDailyQuest : public Page {
public:
    enum Tab { QUESTS, ACHIEVEMENTS };

    bool init() { return cDialog::init("dialogs/dialog_quest.csb"); }
    void onEnter() override;

    void setTab(int tab);

    // For who teaches how to claim.
    Widget* getFirstClaimButton() const;  // of a quest that could be claimed at first; or null
    void setEnableDailyQuestScroll(bool isEnabled);

private:
    void loadDailyQuest();
    void loadAchievement();
    void updateDailyQuest();
    void countDown();
    void updateExp();
    void checkGiftProgress();
    void claimGift(int slot);
    void clearAllHand();
    void checkNotify();
    void choose(int tab, bool isChosen);

    Weak<ScrollView> _listQuest, _listAchievement;
    std::vector<Weak<cDailyQuestNode>> _rows;
    Weak<Widget> _btnFirstClaim;
    int _tab = -1;
};
