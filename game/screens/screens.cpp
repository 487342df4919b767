#include "game/rules/screens.h"

#include "game/screens/army/dialog_army_info.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"

void Screens::openArmy(const std::string& armyId) {
    cDialog::createDialog<cDialogArmyInfo>()->loadArmy(armyId);
}

void Screens::showRewards(const cListUnitContent& rewards) {
    auto* dialog = cDialogChestClaim::create();
    dialog->load(rewards);
    if (!dialog->isEmpty()) cDialog::addToScene(dialog);
}

void Screens::sumUpRewards(const cListUnitContent& rewards) {
    if (!rewards._list.empty()) cDialog::createDialog<cSummaryGifts>()->load(rewards._list);
}

void Screens::openChest(const std::string& id, const cListUnitContent& rewards, bool isDoubled) {
    auto* dialog = cDialogChestOpen::create();
    dialog->_isX2Gift = isDoubled;
    dialog->load(rewards, id);
    cDialog::addToScene(dialog);
}

void Screens::showNewCat(const std::string& armyId) {
    cDialog::createDialog<cDialogUnlockNewCat>()->showUnlockArmy(armyId);
}

void Screens::offerGold() {
    cDialog::createDialog<cDialogConfirmBuyDiamond>()->setBuyGold();
}
