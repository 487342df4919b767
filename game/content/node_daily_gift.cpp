/*
 * Fills one cell of a gift calendar and reacts to its click. onAdd prepares the light and the
 * handler; setItemId then stores the gift and its state, picks the icon part and lets showState
 * switch the check mark, the claim label and the light. The stored state also gates the click,
 * which does nothing unless it is CLAIMABLE. The light comes from onAdd, so that must have run
 * before setItemId.
 */
#include "game/content/node_daily_gift.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/content/chest_looks.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/counting.h"
#include "game/ui/resources_ex.h"

cNodeDailyGift* cNodeDailyGift::createNode() {
    Node* layout = cSingleton<cResourcesEx>::GetInstance()->createOnlyNodeWithURL("nodes/daily_gift.csb");
    return layout->obtain<cNodeDailyGift>();
}

void cNodeDailyGift::onAdd() {
    _light = cNodeAction::create("nodes/light_effect.csb");
    owner()->find("effect")->addComponent(_light);
    auto* back = owner()->find<Widget>("bg");
    back->setSwallowing(false);
    back->onClick([this] {
        // Runs a copy, so the function stays alive even if the call replaces _callBackClick or
        // removes this node.
        if (auto callback = _callBackClick; callback && _state == CLAIMABLE) callback();
    });
}

void cNodeDailyGift::setScale(float scale) {
    owner()->setScale(scale);
    // The size follows the scale, so a row is laid out by what is seen: a bg 200 wide at 0.5 gives
    // 100.
    owner()->setSize(owner()->find("bg")->size() * scale);
}

// Its kinds of icons share one place.
Node* cNodeDailyGift::showIcon() {
    // Everything is hidden first, as a refilled cell may still show the parts of its former gift.
    for (const char* part : {"card_effect", "crystal", "chest", "material_icon", "gift_icon"})
        if (Node* node = owner()->find(part)) node->setVisible(false);
    auto showEffect = [this](const char* part, const char* layout) {
        Node* node = owner()->find(part);
        node->setVisible(true);
        cNodeAction::playEffect(node, layout, "idle");
    };
    if (_item.getType() == content_chest) showEffect("card_effect", "nodes/effect_card_shop1.csb");
    if (_item.getId() == "crystal") showEffect("crystal", "nodes/effect_crystal.csb");

    bool isMaterial = _item.getType() == content_material_skill || _item.getType() == content_event_material;
    Node* icon = owner()->find(_item.getType() == content_chest ? "chest"
                               : isMaterial                     ? "material_icon"
                                                                : "gift_icon");
    icon->setVisible(true);
    return icon;
}

void cNodeDailyGift::setItemId(const cUnitContent& item, int state) {
    // showIcon and showState read these fields, so both are set before either runs.
    _item = item;
    _state = state;
    Node* icon = showIcon();
    if (item.getType() == content_chest)
        drawChest(icon, item.getId());
    else
        icon->setPicture(item.getIconUrl());
    owner()->find("bnl")->setPicture(item.getBorderIcon());
    if (Node* back = owner()->child("bg_gift")) back->setPicture(item.getBGIcon());

    auto* count = owner()->find<Text>("lblNum");
    count->setVisible(item._amount > 1);
    count->setText(item.getId() == "gold" ? cUtils::ConvertMinimizeNumber(item._amount)
                                          : std::to_string(item._amount));
    showState();
}

void cNodeDailyGift::showState() {
    owner()->find("ic_check")->setVisible(_state == CLAIMED);
    owner()->find("lblClaim")->setVisible(_state == CLAIMABLE);
    _light->setVisible(_state == CLAIMABLE);
    if (_state == CLAIMABLE) _light->playActionLoop("rotate");
}

void cNodeDailyGift::setTimeLeft(int seconds) {
    auto* label = owner()->find<Text>("lblTime");
    // Ends an earlier countdown, which would otherwise keep writing to the same label.
    label->stopAllActions();
    label->setVisible(seconds >= 1);
    // Duration and start value are equal, so 90 counts down to 0 in 90 seconds, one step each
    // second.
    if (seconds >= 1) label->run(TimerCounting::create(float(seconds), seconds, 0, TimerCounting::Clock));
}

void cNodeDailyGift::setDay(int day) {
    owner()->find<Text>("lblDay")->setText(format(cText::getText(text_ui, "daily_bonus_day"), day));
}
