// Base of dialogs that offer boosts in the middle of a battle, which waits meanwhile.
#pragma once

#include <string>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class cNodeBuyBoost;
class Text;

class BattleOffer : public cDialog {
public:
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override;
    bool isWatchingAds() const;

    Callback _callBackBought;  // a boost works
    Callback _callBackExit;

protected:
    cNodeBuyBoost* addOffer(const std::string& path);  // null where the layout lacks it

private:
    std::vector<Weak<cNodeBuyBoost>> _offers;
    Weak<Text> _txtContinue;
};
