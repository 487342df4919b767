#include "game/screens/gear/item_inventory.h"

#include "engine/widgets/widget.h"
#include "game/rules/gear/equipment.h"
#include "game/ui/resources_ex.h"

cItemInventory* cItemInventory::createItemInventory() {
    auto* item = make<cItemInventory>();
    layouts().createNodeWithURL("nodes/item_inventory.csb")->addComponent(item);
    return item;
}

void cItemInventory::onAdd() {
    auto* touch = owner()->find<Widget>("bg");
    if (!touch) return;
    owner()->setSize(touch->size());
    touch->setSwallowing(false);
    touch->onClick([this] {
        if (auto callback = _callBackTouch) callback(cUnitContent(_item));
    });
}

cRaidGiftNode* cItemInventory::cell() const {
    Node* place = owner()->find("raid_gift");
    if (!place) return nullptr;
    if (!place->component(cRaidGiftNode::COMPONENT_NAME)) place->addComponent(make<cRaidGiftNode2>());
    return place->component<cRaidGiftNode>(cRaidGiftNode::COMPONENT_NAME);
}

void cItemInventory::loadGift(const cUnitContent& gift) {
    _item = gift;
    if (auto* shown = cell()) shown->loadGift(gift);
}

void cItemInventory::loadEquip(const cEquipment& piece) {
    _item = piece.getUnitContent();
    if (auto* shown = cell()) shown->bindEquip(piece);
}
