#include "game/screens/castle/dialog_training.h"

#include <algorithm>
#include <functional>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/castle/army_training_node.h"
#include "game/screens/castle/barrack_info_node.h"
#include "game/screens/castle/slot_training_node.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_action.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogTraining::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_training]);
    show();
    onPress("btnBack", [this] { hide(); });
    if (Node* place = getUI()->find("barrack/root")) _barrack = place->obtain<cBarrackInfoNode>();
    addInfo("btnInfo", "nodes/train_detail.csb");
    addSlots();
    loadListArmy();
    refesh();
    LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN);
}

void cDialogTraining::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

cDialog* cDialogTraining::reload() {
    for (auto& slot : _slots)
        if (slot) slot->refesh();
    if (_barrack) _barrack->refesh();
    refesh();
    return this;
}

// --- The places

void cDialogTraining::addSlots() {
    for (int i = 0; i < int(_slots.size()); ++i) {
        Node* place = getUI()->find(format("army_select/slot_%d", i + 1));
        if (!place) continue;
        auto* slot = place->obtain<cSlotTrainingNode>();
        _slots[size_t(i)] = slot;
        slot->_callBackArmy = [this] { refesh(); };
        slot->_callBackTraining = [this] {
            reload();
            if (auto* playersOwn = find<cDialogLevelUp>())  // one after the other
                playersOwn->_callBackClose = [] { cDialogArmyLevelUp::openNext(); };
            else
                cDialogArmyLevelUp::openNext();
        };
        slot->_callBackNoGold = [] { createDialog<cDialogConfirmBuyDiamond>()->setBuyGold(); };
        slot->setSlot(i);
    }
}

void cDialogTraining::selectArmy(cArmyData* army) {
    auto place = std::ranges::find_if(_slots, [](auto& slot) { return slot && slot->isEmpty(); });
    if (place == _slots.end()) place = _slots.begin();
    cSlotTrainingNode* slot = *place;
    if (!slot || slot->getState() > cSlotTrainingNode::CHOSEN) return;
    slot->setArmySelect(army);
    refesh();
}

int64_t cDialogTraining::getTrainSkipGold() const {
    int64_t gold = 0;
    for (auto& slot : _slots)
        if (slot) gold += slot->getSkipPrice();
    return gold;
}

// --- The armies

void cDialogTraining::loadListArmy() {
    _list = getUI()->find<ScrollView>("army_exist/list");
    if (!_list) return;
    std::vector<cArmyData*> cats;
    for (const std::string& id : armies()._listArmy)
        if (cArmyData* cat = armies().getArmy(id); cat->isUnlocked()) cats.push_back(cat);
    std::ranges::stable_sort(cats, std::greater(), &cArmyData::getCurLevel);
    for (cArmyData* army : cats) {
        Node* card = layouts().createOnlyNodeWithURL("dialogs/training/army_training.csb");
        _list->addChild(card);
        auto* node = card->obtain<cArmyTrainingNode>();
        node->_callBackPick = [this](cArmyData* picked) {
            LobbyLesson::checkDoneTask(TASK_PAGE_USED);
            selectArmy(picked);
        };
        node->setArmyData(army);
    }
    cGameUtils::reArrangeHorizontal(_list, {}, 0, 0);
}

void cDialogTraining::refesh() {
    if (!_list) return;
    for (auto& child : _list->children()) {
        auto* card = child->obtain<cArmyTrainingNode>();
        auto slot = std::ranges::find_if(
            _slots, [&](auto& one) { return one && one->getArmyId() == card->getArmyId(); });
        slot == _slots.end() ? card->setState(0, 0) : card->setState(1, int(slot - _slots.begin()));
    }
}
