#include "game/screens/shop/dialog_chest_free.h"

#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/goods/chest.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static bool isChestNew() {
    return cShopItem::isFreeChest() && !cDialogChestFree::_isShowedChestFree;
}

static bool isChestArmyNew() {
    return cChestArmy(0).isFree() && cShopItem::isFreeChestArmy() && !cDialogChestFree::_isShowedChestArmy;
}

bool cDialogChestFree::isWanted() {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_shop) &&
           (isChestNew() || isChestArmyNew());
}

void cDialogChestFree::onEnter() {
    cDialog::onEnter();
    onPress("root/btnCancel", [this] { hide(); });
    onPress("root/btnAds", [this] { buy(); });
    if (Node* badge = getUI()->find("root/btnAds/ads_avail")) badge->addComponent(make<cSkipAdsAvail>());
    checkShopChestFree();
    show();
}

void cDialogChestFree::checkShopChestFree() {
    hideParts(getUI(), {"root/chest_free", "root/chest_army"});
    if (isChestNew()) return showChest();
    if (isChestArmyNew()) showChestArmy();
}

void cDialogChestFree::showChest() {
    _isShowedChestFree = true;
    Node* panel = showPart(getUI(), "root/chest_free");
    if (!panel) return;
    cNodeAction::playEffect(panel->find("effect_back"), "nodes/effect_card_shop1.csb", "idle");
    cNodeAction::playEffect(panel->find("effect_front"), "nodes/effect_card_shop2.csb", "idle");
    cUnitContent chest = cShopItem::getFreeChest();
    if (Node* place = panel->find("node_value")) place->obtain<cGiftNode>()->loadGift(chest, false, 1);
    setPartText(panel, "lblName", cChest(chest.getId()).getName());
}

void cDialogChestFree::showChestArmy() {
    _isShowedChestArmy = _isArmy = true;
    Node* panel = showPart(getUI(), "root/chest_army");
    if (!panel) return;
    cNodeAction::playEffect(panel->find("chest"), cChestArmy(0).getUrlAnim(), "idle");
    setPartText(panel, "lblName", cChestArmy(0).getName());
}

void cDialogChestFree::buy() {
    cSale sale = _isArmy ? cChestArmy(0).getSale() : cShopItem::getFreeChestSale();
    sale.close([self = Weak(this)](bool isSold) {
        if (self && isSold) self->hide();
    });
}
