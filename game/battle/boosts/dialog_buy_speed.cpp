#include "game/battle/boosts/dialog_buy_speed.h"

#include "engine/widgets/text.h"
#include "game/battle/boosts/node_buy_boost.h"
#include "game/rules/boosts/item_boost.h"
#include "game/ui/layout_parts.h"

void cDialogBuySpeed::setBoostId(const std::string& id) {
    if (auto* offer = addOffer("root")) offer->setBoostId(id, false);
    if (auto* label = getUI()->find<Text>("root/lblContent")) {
        label->setMarkedText(cItemBoost(id).getDesc(0));
        label->setOverflow(Text::Overflow::Shrink);
    }
}

void cDialogBuySpeed::hideBuy() {
    showPart(getUI(), "root/btnBuy", false);
    showPart(getUI(), "root/lblCastle", true);
    if (Node* button = getUI()->find("root/btnAds")) button->setX(0);
}
