// Offers a timed boost in the middle of a battle, for its price or for an ad. The battle waits meanwhile.
#pragma once

#include "game/ui/dialogs/dialog.h"

class Text;

class cDialogBuySpeed : public cDialog {
public:
    static cDialogBuySpeed* create() { return make<cDialogBuySpeed>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_game_spd.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override;

    void setBoostId(const std::string& id);
    void hideBuy();  // leaves only the ad

    Callback _callBackBought;  // the boost works
    Callback _callBackExit;

private:
    void buy();
    void watchAd();
    void finish();

    std::string _boostId;
    Weak<Text> _txtContinue;
    bool _isWaitingAd = false;  // until its reward has been shown
};
