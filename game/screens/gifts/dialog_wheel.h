// The lucky wheel: free once a day, then for diamonds. Jackpots in a row bring more each time, up to the
// third.
#pragma once

#include <array>

#include "game/rules/gifts/wheel_data.h"
#include "game/ui/dialogs/page.h"

class cLightBulbs;
class cTopBarPurse;
class cWheelGifts;
class cWheelReward;
class cWheelRoll;

class cDialogWheel : public Page {
public:
    bool init() { return cDialog::init("dialogs/dialog_wheel.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override { leave(); }

private:
    void addPurses();
    void addWheel();
    void addButtons();
    void addJackpots();
    void leave();

    // --- What the player sees before a spin
    void loadStats();
    void loadBtnSpin();
    void loadWheelGifts();

    // --- One spin, in its order
    void spin();
    void setEnableRoll(bool isEnabled);
    void showStop();
    void endSpin();

    // --- Jackpots in a row
    void loadGoldJack();
    void increaseJack();
    void resetJack();

    std::array<Weak<cTopBarPurse>, 2> _purses;
    Weak<cWheelRoll> _roll;
    Weak<cLightBulbs> _bulbs;
    Weak<cWheelReward> _reward;
    std::array<Weak<cWheelGifts>, cWheelData::SECTORS> _sectors;
    Weak<cNodeAction> _detail;
    std::array<Weak<cNodeAction>, 3> _lamps;

    cWheelStop _stop{};
    int _jackpots = 0;
    bool _isBusy = false;  // from a spin until its reward has been shown
};
