// Three pieces become one of the next kind.
#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/rules/gear/gem.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/unit_content.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/messages.h"

cUnitContent cEquipment::getGoldUnitRequire() const {
    return row ? cUnitContent(row->toString("evovle_requirement")) : cUnitContent();
}

int cEquipment::getGoldRequire() const {
    constexpr int kNever = 999999;
    return row ? getGoldUnitRequire()._amount : kNever;
}

std::string cEquipment::getIdRequirement() const {
    return row ? row->toString("id_require") : "";
}

cEquipment cEquipment::getEquipmentMaterial() const {
    return index > 0 ? cEquipment(kind, getIdRequirement()) : cEquipment();
}

int cEquipment::getNumMaterialEvovle() const {
    return std::max(getEquipmentMaterial().getNum(), 0) / kPiecesNeeded;
}

int cEquipment::getNumCanEvovle() const {
    cUnitContent price = getGoldUnitRequire();
    if (!price.getIsValid()) return getNumMaterialEvovle();
    int payable = 0, tooMany = getNumMaterialEvovle() + 1;
    while (tooMany - payable > 1) {
        int middle = payable + (tooMany - payable) / 2;
        (price.isCanBuy(middle) ? payable : tooMany) = middle;
    }
    return payable;
}

bool cEquipment::evovleEquip(int count, bool free) const {
    if (kind == equip_rune) return cGem(getIdStr()).evovleGem(count);
    cEquipment material = getEquipmentMaterial();
    if (material.isEmpty() || count < 1) return false;

    cUnitContent price = getGoldUnitRequire();
    free = free || !price.getIsValid();
    if (!free && !price.isCanBuy(count)) {
        price.showNotMoney();
        return false;
    }
    int64_t pieces = int64_t(count) * kPiecesNeeded;
    if (material.getNum() < pieces) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_fragment"));
        return false;
    }

    if (!free) price.buyCost(count);
    auto* bag = cSingleton<cListEquipment>::GetInstance();
    bag->removeEquip(kind, material.index, pieces);
    bag->addEquip(kind, index, count);
    qmxSDKv2::logEvent("upgrade_item", format("item_name;%s_%d", getTypeString(), index));
    return true;
}
