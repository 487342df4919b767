// Offers one timed boost in the middle of a battle.
#pragma once

#include "game/battle/boosts/battle_offer.h"

class cDialogBuySpeed : public BattleOffer {
public:
    static cDialogBuySpeed* create() { return make<cDialogBuySpeed>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_game_spd.csb"); }

    void setBoostId(const std::string& id);
    void hideBuy();  // leaves only the ad, which also mends the castle
};
