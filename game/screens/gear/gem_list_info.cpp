#include "game/screens/gear/gem_list_info.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_csv.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/gear/gem.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/gear/merge_gem_node.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_power_up.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cGemListInfo::onAdd() {
    auto wire = [this](const std::string& path, std::function<void()> press) {
        if (auto* button = owner()->find<Widget>(path)) button->onClick(std::move(press));
    };
    for (int i = 0; i < cArmyData::kGemSlots; ++i)
        wire(format("slot_%d/root", i), [this, i] { pressSlot(i); });
    wire("btnBuySlot/touch", [this] { buySlot(); });
    wire("detail/btnSel", [this] { pressSelect(); });
    wire("bg_select_gem", [this] {
        cSound::playClick();
        setStateSelectGem(false);
    });
    _list = owner()->find<ScrollView>("scGems");
    if (Node* place = owner()->find("node_merge")) {
        _merge = place->obtain<cMergeGemNode>();
        _merge->_callBackMerge = [this] { loadListGems(); };
    }
    setStateSelectGem(false);
}

void cGemListInfo::loadArmy(const std::string& id) {
    _army = armies().getArmy(id);
    if (!_army) return;
    setStateSelectGem(false);
    loadSlots();
    loadListGems();
}

// --- The slots

void cGemListInfo::loadSlots() {
    for (int i = 0; i < cArmyData::kGemSlots; ++i) {
        Node* slot = owner()->find(format("slot_%d", i));
        if (!slot) continue;
        slot->setVisible(i < _army->getMaxNumGem());
        std::string gem = GemSlots::gemIn(*_army, i);
        if (Node* place = showPart(slot, "root/gem", !gem.empty())) cGem(gem).updateRender(place);
        showPart(slot, "root/lock", !GemSlots::isOpen(*_army, i));
    }
    int locked = _army->isUnlocked() ? GemSlots::firstLocked(*_army) : -1;
    Node* place = locked == -1 ? nullptr : owner()->find(format("slot_%d", locked));
    Node* button = showPart(owner(), "btnBuySlot", place);
    if (!button) return;
    button->setX(place->position().x);
    int price = GemSlots::price(locked);
    setPartText(button, "lblGem", std::to_string(price));
    if (auto* label = button->find<Text>("lblGem"))
        label->setTextColor(player().isCrystalAvail(price) ? colours::kWhite : colours::kRed);
}

void cGemListInfo::buySlot() {
    cSound::playClick();
    if (_isChoosing) return;
    auto* dialog = cDialog::createDialog<cDialogPowerUp>();
    dialog->setText(cText::getText(text_ui, "txt_open_slot"), GemSlots::price(GemSlots::firstLocked(*_army)));
    dialog->_callBackConfirm = [self = Weak(this)] {
        if (!self || !self->_army->unlockSlotGem()) return;
        cSound::playSFX("sounds/achievement.mp3");
        self->loadSlots();
        if (auto callback = self->_callBackChange) callback();
        LobbyLesson::checkDoneTask(TASK_GEM_SLOT_OPENED);
    };
}

void cGemListInfo::pressSlot(int slot) {
    if (!_army || !_army->isUnlocked() || !GemSlots::isOpen(*_army, slot)) return;
    if (_isChoosing) return change(slot, _gemId);
    cSound::playClick();
    selectGem(GemSlots::gemIn(*_army, slot), slot);
}

void cGemListInfo::change(int slot, const std::string& gemId) {
    cSound::playSFX("sounds/gem_up.mp3");
    _army->addSlotGem(slot, gemId);
    loadArmy(_army->getId());
    if (auto callback = _callBackChange) callback();
    LobbyLesson::checkDoneTask(TASK_GEM_CHOSEN);
}

// --- Those in the bag

void cGemListInfo::loadListGems() {
    constexpr int kColumns = 5;
    if (!_list) return;
    size_t count = 0;
    std::string first;
    const cSheet& gems = cDataCSV::getSheet(sheet_gems);
    for (int i = 0; i < gems.size(); ++i) {
        const std::string& id = gems.getRow(i)->toString("id");
        int owned = cUserGem::getNumGem(id);
        if (owned <= 0) continue;
        if (first.empty()) first = id;
        Node* cell = cellAt(count++);
        cell->setName(id);
        cell->setVisible(true);
        if (Node* place = cell->find("gem_node")) cGem(id).updateRender(place);
        setPartText(cell, "lblValue", format("x%d", owned));
        showPart(cell, "node_new", cSingleton<cUserNotify>::GetInstance()->isNotifyGem(id));
        if (auto* touch = cell->find<Widget>("root"))
            touch->onClick([this, id] {
                cSound::playClick();
                selectGem(id, -1);
                LobbyLesson::checkDoneTask(TASK_GEM_CHOSEN);
            });
    }
    auto& cells = _list->children();
    for (size_t i = count; i < cells.size(); ++i) cells[i]->setVisible(false);
    cGameUtils::rearrangeScrollviewHVCenter(_list, kColumns, {});
    showPart(owner(), "lblEmpty", count == 0);
    selectGem(cUserGem::getNumGem(_gemId) > 0 ? _gemId : first, -1);
}

Node* cGemListInfo::cellAt(size_t index) {
    if (index == _list->children().size())
        _list->addChild(layouts().createOnlyNodeWithURL("dialogs/army_info/slot_gem_own.csb"));
    return _list->children()[index];
}

// --- The chosen one

void cGemListInfo::selectGem(const std::string& gemId, int slot) {
    _gemId = gemId;
    _slot = slot;
    markChosen();
    if (_merge) _merge->setGemMaterialId(slot == -1 ? gemId : "");
    Node* detail = showPart(owner(), "detail", !gemId.empty());
    if (!detail) return;
    cGem gem(gemId);
    if (Node* place = detail->find("gem_node")) gem.updateRender(place);
    setPartText(detail, "lblName", gem.getGemName());
    if (auto* label = detail->find<Text>("lblDesc")) label->setMarkedText(gem.getGemDesc());
    setPartText(detail, "btnSel/lblTitle",
                cText::getText(text_main, slot == -1 ? "txt_equip" : "txt_unequip"));
    showPart(detail, "btnSel", _army && _army->isUnlocked());
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    if (marks->isNotifyGem(gemId)) marks->setNotifyGem(gemId, false);
}

void cGemListInfo::markChosen() {
    for (int i = 0; i < cArmyData::kGemSlots; ++i)
        showPart(owner(), format("slot_%d/root/bg_select", i), i == _slot);
    if (!_list) return;
    for (auto& cell : _list->children()) showPart(cell, "bg_select", _slot == -1 && cell->name() == _gemId);
}

void cGemListInfo::pressSelect() {
    cSound::playClick();
    if (_slot != -1) return change(_slot, "");
    setStateSelectGem(true);
    LobbyLesson::checkDoneTask(TASK_GEM_TAKEN);
}

void cGemListInfo::setStateSelectGem(bool isChoosing) {
    _isChoosing = isChoosing;
    showPart(owner(), "bg_select_gem", isChoosing);
    showPart(owner(), "bg_select_gem/lblChoose", !LobbyLesson::isInTutorial());  // which says it, too
}
