#include "game/screens/shop/dialog_chest_info.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/goods/chest.h"
#include "game/rules/goods/chest_system.h"
#include "game/screens/goods/chest_looks.h"
#include "game/screens/goods/gift_rect.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"

cDialogConfirmBuy* cDialogChestInfo::ask(const cListUnitContent& goods, const cUnitContent& price) {
    cDialogConfirmBuy* question;
    if (goods._list.size() == 1 && goods._list[0].getType() == content_chest) {
        auto* info = createDialog<cDialogChestInfo>();
        info->showInfo(goods._list[0]);
        question = info;
    } else {
        question = createDialog<cDialogConfirmBuy>();
        question->setListGift(goods);
    }
    question->setPrice(price);
    return question;
}

void cDialogChestInfo::onEnter() {
    cDialogConfirmBuy::onEnter();
    onPress("root/btnAds", [this] { answer(); });
    cSkipAdsAvail::addTo(getUI()->find("root/btnAds"));
    hideParts(getUI(), {"root/btnAds"});
}

void cDialogChestInfo::showInfo(const cUnitContent& chest) {
    bool isRecruits = chest.getType() == content_chest_army;
    const std::string& id = chest.getId();
    std::string name = isRecruits ? cChestArmy(id).getName() : cChest(id).getName();
    int slots = isRecruits ? cChestArmy(id).getNumSlot() : cChest(id).getNumSlot();
    setPartText(getUI(), "root/ribbon/lblTitle", name);
    if (auto* words = getUI()->find<Text>("root/lblDesc"))
        words->setMarkedText(format(cText::getText(text_main, "chest_slot_info"), slots));

    Node* plain = showPart(getUI(), "root/chest", !isRecruits);
    Node* recruits = showPart(getUI(), "root/chest_army", isRecruits);
    if (plain) drawChest(plain, id);
    if (recruits) drawArmyChest(recruits, chest);

    auto* chests = cSingleton<cChestSystem>::GetInstance();
    loadGifts(isRecruits ? chests->getListUnitChestArmyValid(cDataJson::getJson(json_chest_army).at(id))
                         : chests->getListUnitChestValid(cDataJson::getJson(json_chest).at(id)));
}

void cDialogChestInfo::loadGifts(const std::vector<cChestChance>& gifts) {
    constexpr int kColumns = 6;
    auto* list = getUI()->find<ScrollView>("root/list_gifts");
    if (!list) return;
    list->removeAllChildren();
    for (const cChestChance& gift : gifts) {
        auto* cell = cGiftRect::createNode();
        list->addChild(cell->owner());
        cell->setGift(gift.reward, gift.percent);
        cell->setLock(gift.reward._amount == 0);
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, kColumns, {});
}

void cDialogChestInfo::setPriceAds() {
    hideParts(getUI(), {"root/btnConfirm"});
    showPart(getUI(), "root/btnAds");
}

void cDialogChestInfo::setInfo() {
    hideParts(getUI(), {"root/btnConfirm", "root/btnAds"});
}

// --- An open one

void cDialogChestInfo2::setGifts(const cUnitContent& chest, const cListUnitContent& contents) {
    setPartText(getUI(), "root/ribbon/lblTitle", cChest(chest.getId()).getName());
    setPartPicture(getUI(), "root/chest", cChest(chest.getId()).getChestOpenIcon());
    Node* row = getUI()->find("root/gifts");
    if (!row) return;
    for (size_t i = 0; i < row->children().size(); ++i) {
        Node* cell = row->children()[i];
        cell->setVisible(i < contents._list.size());
        if (cell->isVisible()) cell->obtain<cRaidGiftNode>()->loadGift(contents._list[i]);
    }
}
