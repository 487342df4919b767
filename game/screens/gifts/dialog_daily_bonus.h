// The gifts of the login bonus, day by day.
#pragma once

#include "game/core/singleton.h"
#include "game/ui/dialogs/dialog.h"

class cNodeDailyGift;
class Widget;

class cDialogDailyBonus : public cDialog {
public:
    static bool isWanted();                            // a gift waits, and the lobby may say so by itself
    inline static OfThisRun<bool> _isAutoShow = true;  // until it has been seen

    bool init() { return cDialog::init("dialogs/dialog_daily_bonus.csb"); }
    void onEnter() override;
    void onKeyRelease() override;

    void updateGifts();
    void claimGift();             // the next one
    Widget* getBtnClaim() const;  // null when none can be claimed

private:
    void addDays();
    void leave();

    std::vector<Weak<cNodeDailyGift>> _listNodeGift;
    Weak<Widget> _btnClaim;
};
