// The page of a cat that is offered for a while: what it can do, and its price.
#pragma once

#include <string>

#include "game/screens/shop/dialog_confirm_buy.h"

class cCharacterObj;
class cDialogSkillUpgrade;
class cArmyData;

class cDialogBuyCat2 : public cDialogConfirmBuy {
public:
    cDialogBuyCat2() : cDialogConfirmBuy({.below = ALL_HIDDEN, .wallet = false, .banner = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_buy_cat_2.csb"); }
    void onEnter() override;

    void setArmyId(const std::string& id);
    void setTimeLeft(int timeEnd);  // in game time

private:
    void showFigure(const cArmyData& army);
    void showSkills(const cArmyData& army);
    void explain(const std::string& talent, const std::string& armyId);

    Weak<cCharacterObj> _figure;
    Weak<cDialogSkillUpgrade> _skillPanel;
};
