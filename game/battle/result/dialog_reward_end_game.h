// What a battle has brought, after all but those of the arena. Its gold is the player's before it is shown.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cGameStats;
class cResultIcon;
class Text;
class Widget;

class cDialogRewardEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_endgame_reward.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}  // rewards are not to be missed

    void load(cGameStats* stats);  // once, when the battle has been entered into the player's progress

private:
    void playResult();
    void popUpRewards();
    void askToContinue();
    void leave();
    void showArmies();

    // --- The row of rewards
    void showGold();
    void showDrops();
    void showGifts();
    void addIcon(cResultIcon* icon);

    // --- An ad for a few diamonds
    static constexpr int kDiamonds = 5;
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
