// Base of dialogs that offer boosts in the middle of a battle, which waits meanwhile.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cNodeBuyBoost;
class Text;

class BattleOffer : public cDialog {
public:
    void onEnter() override;
    void onExit() override;

    Callback _callBackBought;  // a boost works
    Callback _callBackExit;

protected:
    cNodeBuyBoost* addOffer(const std::string& path);  // null where the layout lacks it

private:
    bool isSeen() const;  // not yet while a finger may still mean the battle

    Weak<Text> _txtContinue;
};
