// Offers three boosts in the middle of a battle: one for its price, two for ads.
#pragma once

#include <string>
#include <vector>

#include "game/battle/boosts/battle_offer.h"

class cDialogBuyBoost : public BattleOffer {
public:
    bool init() { return cDialog::init("dialogs/dialog_buy_boost.csb"); }

    void setRandomList(std::vector<std::string> ids);  // draws two of them
};
