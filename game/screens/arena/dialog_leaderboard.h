// The best players: in the campaign, in endless battles and in the arena. Each list is asked for once while
// the dialog is open; until it comes, the player sees the one of before.
#pragma once

#include <array>
#include <functional>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class ScrollView;
struct cLeaderboardData;

class cDialogLeaderboard : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_leaderboard.csb"); }
    void onEnter() override;
    void onExit() override;

    void setTab(int tab);  // of cLeaderboard::Board

    // A list has come, or won't; set while the dialog is open.
    inline static std::function<void(int, const std::vector<cLeaderboardData>&)> _callBackLoadlist;

private:
    struct Page {
        Node *button = nullptr, *panel = nullptr;
        ScrollView* list = nullptr;
        bool isAsked = false, isWaiting = false;
    };
    void choose(int tab, bool isChosen);
    void loadList(int tab);
    void showWaiting();

    std::array<Page, 3> _pages;
    int _tab = 0;
};
