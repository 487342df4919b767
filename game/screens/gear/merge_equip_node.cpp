#include "game/screens/gear/merge_equip_node.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/gear/dialog_equip_info.h"
#include "game/services/haptics.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_effects.h"

static void explain(const cEquipment& piece) {
    if (piece.isEmpty() || piece.kind == equip_scroll) return;
    cSound::playClick();
    auto* dialog = cDialog::createDialog<cDialogEquipInfo>();
    dialog->bindEquip(piece, 0);
    dialog->setTypeWatch();
}

void cMergeEquipNode::onAdd() {
    auto wire = [this](const char* path, std::function<void()> press) {
        if (auto* button = owner()->find<Widget>(path)) button->onClick(std::move(press));
    };
    wire("node_equip_evovle/touch", [this] { explain(_piece); });
    wire("node_equip_material/touch", [this] { explain(_piece.getEquipmentMaterial()); });
    wire("btnPlus", [this] { cSound::playClick(), setCurNum(_count + 1); });
    wire("btnMinus", [this] { cSound::playClick(), setCurNum(_count - 1); });
    wire("btn_merge", [this] { merge(); });
    for (const char* event : {event_gold_added, event_diamond_added})
        owner()->listen(event, [this](auto&) { loadPrice(); });
    if (Node* place = owner()->find("merge_complete")) {
        place->addComponent(_effect = cNodeAction::create("nodes/effect_merge.csb"));
        place->setVisible(false);
    }
}

void cMergeEquipNode::selectEquip(cEquipment piece) {
    _piece = piece;
    if (Node* slot = owner()->find("node_equip_evovle/root")) piece.bindingNode(slot);
    if (Node* slot = owner()->find("node_equip_material/root"))
        piece.getEquipmentMaterial().bindingNode(slot);
    setPartText(owner(), "lblName", piece.getName());
    setCurNum(_isFree ? piece.getNumMaterialEvovle() : piece.getNumCanEvovle());
}

void cMergeEquipNode::setCurNum(int count) {
    _count = std::clamp(count, 1, std::max(_piece.getNumMaterialEvovle(), 1));
    setPartText(owner(), "lblCurNum", std::to_string(_count));
    loadPrice();
}

void cMergeEquipNode::loadPrice() {
    cUnitContent price = _piece.getGoldUnitRequire();
    setPartPicture(owner(), "ic_gold", price.getPriceIconUrl());
    setPartText(owner(), "lblGold",
                _isFree ? cText::getText(text_ui, "free")
                        : cUtils::ConvertDotNumber(int64_t(price._amount) * _count, "."));
    bool isPaid = _isFree || price.isCanBuy(_count);
    if (auto* label = owner()->find<Text>("lblGold"))
        label->setTextColor(isPaid ? colours::kWhite : colours::kRed);
    int owned = _piece.getEquipmentMaterial().getNum(), needed = _count * cEquipment::kPiecesNeeded;
    if (auto* label = owner()->find<Text>("lblGem"))
        label->setMarkedText(
            format("%s%d#FFFFFF#/%d", owned < needed ? "#FF0000#" : "#00FF00#", owned, needed));
    if (auto* button = owner()->find<Widget>("btn_merge")) button->setBright(isPaid && owned >= needed);
}

void cMergeEquipNode::setFree(bool isFree) {
    _isFree = isFree;
    refesh();
}

void cMergeEquipNode::merge() {
    cSound::playClick();
    if (!_piece.evovleEquip(_count, _isFree)) return;
    _isFree = false;
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("forge_equip", _piece.getTypeString(), 1);
    celebrate();
    if (auto callback = _callBackMerge) callback();
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

void cMergeEquipNode::celebrate() {
    cSound::playSFX("sounds/achievement.mp3");
    if (Node* slot = owner()->find("node_equip_evovle/root"))
        cGameUtils::runActionScale(slot, 1.25f, false, 1);
    if (!_effect) return;
    _effect->setVisible(true);
    _effect->playActionNoLoop("show", [this] {
        _effect->setVisible(false);
        cGameUtils::vibrate(0.5f);
    });
}
