#include "game/rules/screens.h"

#include <utility>
#include <vector>

#include "game/core/singleton.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/ui/scene_system.h"

void Screens::openArmy(const std::string& armyId) {
    cDialog::createDialog<cDialogArmyInfo>()->loadArmy(armyId);
}

void Screens::showRewards(const cListUnitContent& rewards) {
    Ref<cDialogChestClaim> dialog = cDialogChestClaim::create();
    dialog->load(rewards);
    if (!dialog->isEmpty()) tellInLobby([dialog] { cDialog::addToScene(dialog); });
}

void Screens::sumUpRewards(const cListUnitContent& rewards) {
    if (rewards._list.empty()) return;
    tellInLobby([list = rewards._list] { cDialog::createDialog<cSummaryGifts>()->load(list); });
}

void Screens::openChest(const std::string& id, const cListUnitContent& rewards, bool isDoubled) {
    Ref<cDialogChestOpen> dialog = cDialogChestOpen::create();
    dialog->_isX2Gift = isDoubled;
    dialog->loadUnitContent(rewards, id);
    tellInLobby([dialog] { cDialog::addToScene(dialog); });
}

void Screens::showNewCat(const std::string& armyId) {
    cDialog::createDialog<cDialogUnlockNewCat>()->showUnlockArmy(armyId);
}

// What was meant for the player before is dropped with all that is that player's.
namespace {
struct LateNews : DroppedAtReload {
    std::vector<std::function<void()>> waiting;
};
}

void Screens::tellInLobby(std::function<void()> tell) {
    bool isThere = sLobby::getInstance() && cSceneSystem::_curSceneID == scene_lobby;  // and isn't leaving
    isThere ? tell() : cSingleton<LateNews>::GetInstance()->waiting.push_back(std::move(tell));
}

void Screens::tellWhatWaits() {
    for (auto& tell : std::exchange(cSingleton<LateNews>::GetInstance()->waiting, {})) tell();
}

void Screens::offerGold() {
    cDialog::createDialog<cDialogConfirmBuyDiamond>()->setBuyGold();
}
