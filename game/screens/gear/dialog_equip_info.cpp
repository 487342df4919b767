#include "game/screens/gear/dialog_equip_info.h"

#include "engine/widgets/text.h"
#include "game/rules/gear/equipment.h"
#include "game/ui/layout_parts.h"

void cDialogEquipInfo::onEnter() {
    cDialog::onEnter();
    setZ(OVER_LESSONS);
    for (const char* path : {"bg", "root/btnClose"}) onPress(path, [this] { hide(); });
    wire("root/node_change/btnUnequip", &cDialogEquipInfo::_callBackUnequip);
    wire("root/node_change/btnChange", &cDialogEquipInfo::_callBackChange);
    wire("root/node_equip/btnChange", &cDialogEquipInfo::_callBackEquip);
    show();
}

void cDialogEquipInfo::wire(const char* button, Callback cDialogEquipInfo::* answer) {
    onPress(button, [this, answer] {
        if (auto callback = this->*answer) callback();
        hide();
    });
}

void cDialogEquipInfo::setEquip(int kind, int position, int worn) {
    bindEquip(cEquipment(kind, position), worn);
}

void cDialogEquipInfo::setEquip(int kind, const std::string& id, int worn) {
    bindEquip(cEquipment(kind, id), worn);
}

void cDialogEquipInfo::bindEquip(const cEquipment& piece, int worn) {
    setPartText(getUI(), "root/lblName", piece.getName());
    if (auto* label = getUI()->find<Text>("root/lblDesc")) label->setMarkedText(piece.getDesc(worn));
    if (Node* slot = getUI()->find("root/cur_equip/root")) piece.bindingNode(slot);
}

void cDialogEquipInfo::setButtons(bool isWorn, bool isInBag) {
    showPart(getUI(), "root/node_change", isWorn);
    showPart(getUI(), "root/node_equip", isInBag);
    showPart(getUI(), "root/btnClose", !isWorn && !isInBag);
}
