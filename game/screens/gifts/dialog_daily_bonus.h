// The login bonus: thirty gifts, each a day after the one before was taken. A missed day loses nothing.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cNodeDailyGift;
class Widget;

class cDialogDailyBonus : public cDialog {
public:
    static constexpr int DAYS = 30;

    static bool isOver();                   // all have been taken
    static bool isWanted();                 // a gift waits, and the lobby may say so by itself
    inline static bool _isAutoShow = true;  // until it has been seen in this run

    bool init() { return cDialog::init("dialogs/dialog_daily_bonus.csb"); }
    void onEnter() override;
    void onKeyRelease() override;

    void updateGifts();
    void claimGift();             // the next one, whatever the time
    Widget* getBtnClaim() const;  // null when none can be claimed

private:
    void addDays();
    void leave();

    std::vector<Weak<cNodeDailyGift>> _listNodeGift;
    Weak<Widget> _btnClaim;
};
