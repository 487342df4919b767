#include "game/screens/raid/dialog_army_select.h"

#include <algorithm>

#include "engine/widgets/scroll_view.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/raid/raid_system.h"
#include "game/screens/raid/army_select_raid.h"
#include "game/screens/raid/raid_node.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogArmySelect::onEnter() {
    cDialog::onEnter();
    onPressAlways("list_army/btnClose", [this] { hide(); });
    show();
}

static bool isAway(const cArmyData& army) {
    auto chosen = cRaidNode::_listArmySelecting.find(army.getId());
    bool isChosen = chosen != cRaidNode::_listArmySelecting.end() && chosen->second == 1;
    return isChosen || cSingleton<cRaidSystem>::GetInstance()->isArmyInRaid(army.getId());
}

void cDialogArmySelect::loadListArmyRaid(const std::string& requiredClass, int requiredLevel) {
    constexpr int kColumns = 4;
    auto* list = getUI()->find<ScrollView>("list_army/list_army");
    if (!list) return;
    auto cats = armies().getListArmyUnlocked();
    std::ranges::stable_sort(cats, std::greater(), &cArmyData::getCurLevel);
    for (cArmyData* army : cats) {
        Node* node = layouts().createOnlyNodeWithURL("dialogs/raid/army_select.csb");
        list->addChild(node);
        auto* card = node->obtain<cArmySelectRaid>();
        card->_callBackSelect = [this](cArmyData* picked) { select(picked); };
        card->setArmy(army);
        if (isAway(*army))
            card->setInDistpach();
        else if (army->getCurLevel() < requiredLevel)
            card->setRequireLevel(requiredLevel);
        else if (requiredClass != "-1" && requiredClass != army->getClassType())
            card->setRequireClass(requiredClass);
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, kColumns, {});
}

void cDialogArmySelect::select(cArmyData* army) {
    if (isHiding()) return;
    if (_callBackSelect) _callBackSelect(army);
    hide();
}
