#include "game/battle/view/feature_unlock.h"

#include "game/battle/view/game_view.h"
#include "game/core/data_json.h"
#include "game/data/data_balance.h"
#include "game/dialogs/army/dialog_unlock_new_cat.h"

void cFeatureUnlock::createFeatures(Node*, const std::string& key, Vec2) {
    std::string id = cDataJson::getJson(json_triggers).at("level_unlock").at(key).toString("army_unlock");
    auto* armies = cSingleton<cDataBalance>::GetInstance()->armyList();
    cArmyData* army = armies->getArmy(id);
    if (!army || army->isUnlocked()) return cGameView::_gameViewInstance->showDialogEndGame("");
    armies->unlockArmy(id, true);
    auto* dialog = cDialog::createDialog<cDialogUnlockNewCat>();
    dialog->showUnlockArmy(id);
    dialog->_callBackClose = [id] { cGameView::_gameViewInstance->showDialogEndGame(id); };
}

void cFeatureUnlock::createNewCardSpell(Node*, const std::string&, Vec2) {
    cGameView::_gameViewInstance->showDialogEndGame("");
}
