#include "game/screens/army/army_select_info.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/shop/sale.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/army/evovle_rarity.h"
#include "game/screens/shop/dialog_buy_cat.h"
#include "game/screens/shop/shop_reports.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static constexpr int kLegendary = 3;

void cArmySelectInfo::onAdd() {
    auto wire = [this](const char* path, void (cArmySelectInfo::*pressed)()) {
        if (auto* button = owner()->find<Widget>(path))
            button->onClick([this, pressed] {
                cSound::playClick();
                (this->*pressed)();
            });
    };
    wire("root/bnl_card/btn_info", &cArmySelectInfo::enterInfo);
    wire("root/bnl_card/btn_use", &cArmySelectInfo::use);
    wire("buy/btn_use", &cArmySelectInfo::buy);
    cNodeAction::playEffect(owner()->find("root/notify"), "nodes/notify.csb", "idle");
    cNodeAction::playEffect(owner()->find("root/card/effect_border"), "nodes/effect/card_legendary.csb",
                            "idle");
    hideInfo();
}

Widget* cArmySelectInfo::getTouch() const {
    return owner()->find<Widget>("touch");
}

// --- What it shows

void cArmySelectInfo::setArmySelect(cArmyData* army) {
    _army = army;
    _armyId = army->getId();
    loadRender();
    bool isOwned = army->isUnlocked();
    hideParts(owner(), {"lock", "buy"});
    showPart(owner(), "root/bnl_card/btn_use", isOwned);
    showPart(owner(), "root/card/lblLevel", isOwned);
    showPart(owner(), "root/card/rarity_node", isOwned);
    showPart(owner(), "touch");
    if (Node* portrait = owner()->find("root/card/sprIcon")) cUtils::setBright(portrait, isOwned);
    if (!isOwned) return showLocked();
    setPartText(owner(), "root/card/lblLevel", levelText(army->getCurLevel()));
    checkNotify();
}

void cArmySelectInfo::showLocked() {
    showPart(owner(), "root/notify", false);
    const cUnitContent &condition = _army->getUnlockCondition(), &price = _army->getPrice();
    if (condition.getIsValid() && _army->isDue()) return showPrice();
    Node* lock = showPart(owner(), "lock");
    if (!lock) return;
    if (!condition.getIsValid()) {
        showPart(lock, "lblTitle", false);
        return setPartText(lock, "lblLocked", translated("Not found"));
    }
    setPartText(lock, "lblTitle",
                cText::getText(text_main, price.getIsValid() ? "txt_available_at" : "txt_unlock_at"));
    setPartText(lock, "lblLocked", format(cText::getText(text_ui, "stage"), condition._amount));
}

void cArmySelectInfo::showPrice() {
    const cUnitContent& price = _army->getPrice();
    showPart(owner(), "touch", price.getIsValid());
    showPart(owner(), "buy");
    auto* button = owner()->find<Widget>("buy/btn_use");
    auto* label = button ? button->find<Text>("lblPrice") : nullptr;
    if (!label) return;
    bool isAffordable = price.isCanBuy(1);
    button->setBright(isAffordable);
    label->setTextColor(isAffordable ? colours::kWhite : colours::kRed);
    label->setText(cUtils::ConvertDotNumber(price._amount, "."));
    if (Node* icon = button->find("icon")) {
        icon->setPicture(price.getPriceIconUrl());
        centerTogether(button, icon, icon->size().width, label);
    }
}

// An army that the game no longer knows leaves its place free.
void cArmySelectInfo::setArmyUsing(const std::string& id) {
    _army = id.empty() ? nullptr : armies().getArmy(id);
    _armyId = _army ? id : "";
    loadRender();
    hideParts(owner(), {"lock", "buy", "root/bnl_card/btn_use"});
    if (_army) setPartText(owner(), "root/card/lblLevel", levelText(_army->getCurLevel()));
    checkNotify();
}

void cArmySelectInfo::loadRender() {
    Node* card = owner()->find("root/card");
    if (!card) return;
    for (const char* part : {"sprIcon", "icon_type", "rarity_node"}) showPart(card, part, _army);
    if (auto* label = card->find<Text>("lblLevel"))
        label->setTextColor(_army ? colours::kWhite : colours::kRed);
    if (!_army) {
        showPart(card, "effect_border", false);
        setPartPicture(card, "border", "ui/card_empty.png");
        return setPartText(card, "lblLevel", cText::getText(text_main, "txt_empty"));
    }
    setPartPicture(card, "border", _army->getBorder());
    setPartPicture(card, "sprIcon", _army->getIconPromote(1, ""));
    setPartPicture(card, "icon_type", _army->getClassTypeIcon());
    showPart(card, "effect_border", _army->getRarity() == kLegendary);
    if (Node* badge = card->find("rarity_node")) badge->obtain<cEvovleRarity>()->loadArmy(*_army);
}

void cArmySelectInfo::checkNotify() {
    bool hasNews = _army && cSingleton<cUserNotify>::GetInstance()->isNotifyArmy(_armyId);
    bool isNew = _army && _army->isNewArmy();
    Node* badge = showPart(owner(), "root/notify", hasNews || isNew);
    if (!badge) return;
    showPart(badge, "notify", !isNew);
    showPart(badge, "ic_noti_new", isNew);
}

bool cArmySelectInfo::isCanBuy() const {
    Node* price = owner()->find("buy");
    return price && price->isVisible();
}

int cArmySelectInfo::getStageUnlock() const {
    if (!_army || _army->isUnlocked() || _army->isDue()) return -1;
    return _army->getUnlockCondition()._amount;
}

// --- What it does

void cArmySelectInfo::showInfo() {
    showPart(owner(), "root/bnl_card");
}

void cArmySelectInfo::hideInfo() {
    showPart(owner(), "root/bnl_card", false);
}

void cArmySelectInfo::enterInfo() {
    if (auto callback = _callBackInfo) callback(_armyId);
}

void cArmySelectInfo::use() {
    if (_army) armies().setArmyUsing(_armyId);
    if (auto* list = cDialog::find<cDialogArmyList>()) list->reload();
}

void cArmySelectInfo::buy() {
    if (!_army || _army->isUnlocked()) return;
    cSale sale{_army->getPrice(), {}, ""};
    sale.goods._list = {cUnitContent("army_unlock", _armyId, 1)};
    auto* dialog = cDialog::createDialog<cDialogBuyCat>();
    dialog->setArmyId(_armyId);
    dialog->setPrice(sale.price);
    dialog->_callBackBuy = [sale](const cUnitContent&) {
        sale.close([report = cShopReport(sale)](bool isSold) {
            if (isSold) report.send();
        });
    };
}
