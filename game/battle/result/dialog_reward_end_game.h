// Tells what a battle has brought, after all but those of the arena.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cGameStats;
struct Settlement;
class cResultIcon;
class Text;
class Widget;

class cDialogRewardEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_endgame_reward.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}  // rewards are not to be missed

    void load(cGameStats* stats);  // once

private:
    void playResult();
    void popUpRewards();
    void askToContinue();
    void leave();
    void showArmies();

    // --- The row of rewards
    void showRewards(const Settlement& paid);
    void addIcon(cResultIcon* icon);

    // --- An ad for a few diamonds
    void watchAd();
    void showDiamonds();
    void hideBtnReward();

    cGameStats* _gameStats = nullptr;  // of the battle behind
    Weak<Widget> _btnReward;
    Weak<Text> _txtContinue;
    Weak<Node> _listGift;
    int _iconCount = 0;
    bool _isWin = true, _isShowInterstitial = true;
};
