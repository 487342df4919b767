#include "game/screens/goods/equip_node.h"

#include "engine/widgets/widget.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/player/user_notify.h"
#include "game/ui/layout_parts.h"

cEquipNode* cEquipNode::createEquip(const cUnitContent& piece) {
    auto* icon = createOn<cEquipNode>("dialogs/equip/equip.csb");
    icon->setEquip(piece);
    icon->setNum(piece._amount);
    return icon;
}

void cEquipNode::onAdd() {
    cResultIcon::onAdd();
    auto* touch = owner()->find<Widget>("touch");
    if (!touch) return;
    touch->setSwallowing(false);
    touch->onClick([this] {
        if (auto callback = _callBackTouch) callback(this);
    });
}

void cEquipNode::setEquip(const cUnitContent& piece) {
    unmarkNew();
    if (Node* root = owner()->find("root")) piece.bindEquipNode(root);
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    if (cEquipment(piece).isEmpty() || !marks->isNewEquipment(piece.getType(), piece.getId())) return;
    markNew({0, 42}, 0.7f);
    marks->setNewEquipment(piece.getType(), piece.getId());
}

void cEquipNode::setEquip(int kind, int position) {
    _kind = kind;
    _position = position;
    unmarkNew();
    cEquipment piece(kind, position);
    if (Node* root = owner()->find("root")) piece.bindingNode(root);
    showPart(owner(), "notify", piece.isNotify());
}

void cEquipNode::setNum(int count) {
    cResultIcon::setNum(std::to_string(count));
}
