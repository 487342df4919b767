#include "game/content/item_inventory.h"

#include "engine/widgets/widget.h"
#include "game/content/raid_gift_node.h"
#include "game/profile/equipment.h"
#include "game/ui/resources_ex.h"

cItemInventory* cItemInventory::createItemInventory() {
    Node* layout = cSingleton<cResourcesEx>::GetInstance()->createOnlyNodeWithURL("nodes/item_inventory.csb");
    return layout->obtain<cItemInventory>();
}

void cItemInventory::onAdd() {
    auto* back = owner()->find<Widget>("bg");
    if (!back) return;
    back->setSwallowing(false);
    back->onClick([this] {
        if (auto callback = _callBackClick) callback(cUnitContent(_item));
    });
    owner()->setSize(back->size());
}

cRaidGiftNode2& cItemInventory::cell() const {
    return *owner()->find("raid_gift")->obtain<cRaidGiftNode2>();
}

void cItemInventory::loadGift(const cUnitContent& item) {
    _item = item;
    cell().loadGift(item);
}

void cItemInventory::loadEquip(const cEquipment& piece) {
    _item = piece.getUnitContent();
    cell().bindEquip(piece);
}
