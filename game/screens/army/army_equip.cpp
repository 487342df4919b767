#include "game/screens/army/army_equip.h"

#include <array>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/data_csv.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/gear/list_equipment.h"
#include "game/screens/gear/dialog_equip_info.h"
#include "game/screens/gear/dialog_list_equip.h"
#include "game/screens/goods/equip_node.h"
#include "game/ui/layout_parts.h"
#include "game/ui/messages.h"
#include "game/ui/node_action.h"

// By kind of gear.
static constexpr std::array SLOT_BG_EQUIP{"new_ui/slot_weapon.png", "new_ui/slot_helmet.png",
                                          "new_ui/slot_armor.png", "new_ui/slot_shoes.png",
                                          "new_ui/slot_rune.png"};

static cListEquipment& bag() {
    return *cSingleton<cListEquipment>::GetInstance();
}

void cArmyEquip::onAdd() {
    if (auto* touch = owner()->find<Widget>("touch")) touch->onClick([this] { press(); });
    cNodeAction::playEffect(owner()->find("notify"), "nodes/notify.csb", "idle");
    cNodeAction::playEffect(owner()->find("effect_add"), "nodes/effect/icon_add.csb", "idle");
}

void cArmyEquip::setType(int kind, int gemSlot) {
    _kind = kind;
    _gemSlot = gemSlot;
    setUnlock();
}

void cArmyEquip::setArmyId(const std::string& armyId) {
    _army = armies().getArmy(armyId);
    load();
}

void cArmyEquip::setUnlock() {
    _lockLevel = 0;
    setPartPicture(owner(), "equip", SLOT_BG_EQUIP[size_t(_kind)]);
    showPart(owner(), "lock", false);
}

void cArmyEquip::setLockLevel(int level) {
    _lockLevel = level;
    setPartPicture(owner(), "equip", "new_ui/slot_empty_2.png");
    setPartText(owner(), "lock/lblLevel", levelText(level));
    showPart(owner(), "lock");
}

void cArmyEquip::load() {
    if (!_army) return;
    if (isGem()) {
        _gemId = GemSlots::gemIn(*_army, _gemSlot);
    } else {
        _equipId = _army->getEquipId(_kind);
        _betterId = _army->isUnlocked() ? bag().getBestEquip(_equipId, _kind) : -1;
    }
    showPart(owner(), "notify", _betterId != -1);
    bool isFree = isGem() && _gemId.empty() && _army->isUnlocked() && GemSlots::isOpen(*_army, _gemSlot);
    showPart(owner(), "effect_add", _betterId != -1 || isFree);
    Node* piece = showPart(owner(), "cur_equip", !isEmpty());
    Node* root = piece ? piece->find("root") : nullptr;
    if (root) (isGem() ? cEquipment(equip_rune, _gemId) : cEquipment(_kind, _equipId)).bindingNode(root);
}

// --- What the army wears

void cArmyEquip::equipWeapon(int position) {
    if (!_army) return;
    if (isGem())
        _army->addSlotGem(_gemSlot, cEquipment(equip_rune, position).getIdStr());
    else if (!_army->wear(_kind, position))
        return;
    load();
    changed();
}

void cArmyEquip::unEquip() {
    if (!_army || isEmpty()) return;
    if (isGem())
        _army->addSlotGem(_gemSlot, "");
    else
        _army->wear(_kind, -1);
    load();
}

void cArmyEquip::changed() {
    if (auto callback = _callBackChange) callback();
}

// --- A tap

void cArmyEquip::press() {
    if (!_army || !_army->isUnlocked()) return;
    cSound::playClick();
    if (_lockLevel > 0)
        return cGameUtils::showRefusal(
            format(cText::getText(text_main, "txt_cat_level_to_unlock"), _lockLevel));
    isEmpty() ? openList() : openPiece();
}

void cArmyEquip::openPiece() {
    auto* dialog = cDialog::createDialog<cDialogEquipInfo>();
    if (isGem())
        dialog->setEquip(equip_rune, _gemId, 0);
    else
        dialog->setEquip(_kind, _equipId, _army->getNumSetCombo(_kind, _equipId));
    dialog->setTypeArmyInfo();
    dialog->_callBackUnequip = [slot = Weak<cArmyEquip>(this)] {
        if (!slot) return;
        slot->unEquip();
        slot->changed();
    };
    dialog->_callBackChange = [slot = Weak<cArmyEquip>(this)] {
        if (slot) slot->openList();
    };
}

void cArmyEquip::openList() {
    auto* dialog = cDialog::createDialog<cDialogListEquip>();
    dialog->showListEquip(_kind);
    dialog->_callBackSelect = [slot = Weak<cArmyEquip>(this)](cEquipNode* piece) {
        if (slot) slot->equipWeapon(piece->getPosition());
    };
}
