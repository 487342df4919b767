#include "game/screens/gifts/node_daily_gift.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/screens/goods/chest_looks.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

cNodeDailyGift* cNodeDailyGift::createNode(const std::string& layout) {
    auto* cell = make<cNodeDailyGift>();
    layouts().createOnlyNodeWithURL(layout)->addComponent(cell);
    return cell;
}

void cNodeDailyGift::onAdd() {
    _light = cNodeAction::create("nodes/light_effect.csb");
    neededPart(owner(), "effect")->addComponent(_light);
    auto* touch = owner()->find<Widget>("bg");
    if (!touch) return;
    touch->setSwallowing(false);
    touch->onClick([this] {
        if (auto callback = _callBackTouch; callback && _state == CLAIMABLE) callback();
    });
}

void cNodeDailyGift::setScale(float scale) {
    owner()->setScale(scale);
    if (Node* ground = owner()->find("bg")) owner()->setSize(ground->size() * scale);
}

// --- The gift

void cNodeDailyGift::setItemId(const cUnitContent& gift, int state) {
    _state = state;
    setPartPicture(owner(), "bnl", gift.getBorderIcon());
    if (Node* ground = owner()->child("bg_gift")) ground->setPicture(gift.getBGIcon());
    showIcon(gift);
    setPartText(
        owner(), "lblNum",
        gift.getId() == "gold" ? cUtils::ConvertMinimizeNumber(gift._amount) : std::to_string(gift._amount));
    showPart(owner(), "lblNum", gift._amount > 1);
    showState();
}

void cNodeDailyGift::showIcon(const cUnitContent& gift) {
    hideParts(owner(), {"chest", "material_icon", "gift_icon", "card_effect", "crystal"});
    if (gift.getType() == content_chest) return showChest(gift);
    bool isCard = gift.getType() == content_material_skill || gift.getType() == content_event_material;
    if (Node* icon = showPart(owner(), isCard ? "material_icon" : "gift_icon"))
        icon->setPicture(gift.getIconUrl());
    if (gift.getId() == "crystal")
        cNodeAction::playEffect(showPart(owner(), "crystal"), "nodes/effect_crystal.csb", "idle");
}

void cNodeDailyGift::showChest(const cUnitContent& chest) {
    cNodeAction::playEffect(showPart(owner(), "card_effect"), "nodes/effect_card_shop1.csb", "idle");
    if (Node* place = showPart(owner(), "chest")) drawChest(place, chest.getId());
}

// --- Its day

void cNodeDailyGift::showState() {
    showPart(owner(), "ic_check", _state == CLAIMED);
    _light->setVisible(_state == CLAIMABLE);
    if (_state == CLAIMABLE) _light->playActionLoop("rotate");
    showPart(owner(), "lblClaim", _state == CLAIMABLE);
    if (auto* label = owner()->find<Text>("lblClaim")) cUtils::setOverlay(label, Text::Overflow::Shrink);
}

void cNodeDailyGift::setTimeLeft(int seconds, std::function<void()> over) {
    auto* label = owner()->find<Text>("lblTime");
    if (!label) return;
    label->stopAllActions();
    label->setVisible(seconds >= 1);
    if (seconds >= 1) cGameUtils::runEffectTimeLeft2(label, seconds, std::move(over));
}

void cNodeDailyGift::setDay(int day) {
    setPartText(owner(), "lblDay", format(cText::getText(text_ui, "daily_bonus_day"), day));
}
