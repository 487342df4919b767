#include "game/screens/gear/dialog_black_smith.h"

#include "engine/widgets/scroll_view.h"
#include "game/core/data_csv.h"
#include "game/core/sound.h"
#include "game/rules/gear/list_equipment.h"
#include "game/screens/gear/merge_equip_node.h"
#include "game/screens/goods/equip_node.h"
#include "game/screens/lobby/bot_bar.h"
#include "game/screens/lobby/lobby.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

static cListEquipment& bag() {
    return *cSingleton<cListEquipment>::GetInstance();
}

void cDialogBlackSmith::onEnter() {
    cDialog::onEnter();
    if (Node* anvil = getUI()->find("merge_node")) {
        anvil->addComponent(_mergeNode = cMergeEquipNode::create());
        _mergeNode->_callBackMerge = [this] { reload(); };
    }
    _list = getUI()->find<ScrollView>("root/list_equip");
    // By kind of gear.
    _tabs.init(*getUI(),
               {"root/tab_weapon", "root/tab_head", "root/tab_body", "root/tab_amulet", "root/tab_gems",
                "root/tab_scroll"},
               [this](int kind) { setTab(kind); });
    checkNotify();
    onPressAlways("btnBack", [this] { hide(); });
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN); };
    show();
    setTab(equip_weapon);
}

void cDialogBlackSmith::onExit() {
    cDialog::onExit();
    auto* lobby = sLobby::getInstance();
    if (lobby && lobby->getBotBar()) lobby->getBotBar()->checkNotifyForge();
}

cDialog* cDialogBlackSmith::reload() {
    if (_mergeNode) _mergeNode->refesh();
    loadEquip(false);
    checkNotify();
    return this;
}

void cDialogBlackSmith::setTab(int kind) {
    if (_tabs.choose(kind)) loadEquip(true);
}

void cDialogBlackSmith::checkNotify() {
    for (int kind = equip_weapon; kind <= equip_scroll; ++kind)
        if (Node* tab = _tabs.tab(kind)) showPart(tab, "notify", bag().isNotify(kind));
}

void cDialogBlackSmith::setFreeEvovleWeapon() {
    if (_mergeNode) _mergeNode->setFree(true);
}

// --- The list. Its cells serve all tabs.

void cDialogBlackSmith::loadEquip(bool selectFirst) {
    constexpr int kColumns = 4;
    if (!_list) return;
    int kind = _tabs.chosen();
    size_t count = 0;
    for (int position = 0; position < cDataCSV::getSheet(kind).size(); ++position) {
        if (cEquipment(kind, position).getIdRequirement().empty()) continue;
        cEquipNode* cell = cellAt(count++);
        cell->setEquip(kind, position);
        cell->setNum(bag().getCurNum(kind, position));
        if (selectFirst && count == 1 && _mergeNode) _mergeNode->selectEquip({kind, position});
    }
    auto& cells = _list->children();
    for (size_t i = 0; i < cells.size(); ++i) cells[i]->setVisible(i < count);
    cGameUtils::rearrangeScrollviewHVCenter2(_list, kColumns, {});
    if (selectFirst) _list->jumpToPercentVertical(0);
}

cEquipNode* cDialogBlackSmith::cellAt(size_t index) {
    constexpr float kScale = 0.7f;
    if (index == _list->children().size()) {
        Node* cell = layouts().createOnlyNodeWithURL("dialogs/equip/equip.csb");
        cell->setScale(kScale);
        _list->addChild(cell);
        cell->obtain<cEquipNode>()->_callBackTouch = [this](cEquipNode* piece) { select(piece); };
    }
    return _list->children()[index]->obtain<cEquipNode>();
}

void cDialogBlackSmith::select(cEquipNode* piece) {
    cSound::playClick();
    if (_mergeNode) _mergeNode->selectEquip({piece->getKind(), piece->getPosition()});
}
