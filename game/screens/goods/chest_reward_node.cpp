#include "game/screens/goods/chest_reward_node.h"

#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/goods/card_bar.h"
#include "game/screens/goods/card_looks.h"
#include "game/ui/layout_parts.h"

void cChestRewardNode::onAdd() {
    _groups = owner()->find("content/icon");
    _lblValue = owner()->find<Text>("content/lblValue");
    _lblTitle = owner()->find<Text>("lblTitle");
    if (_groups) showPart(_groups, "icon_x2", false);
}

void cChestRewardNode::showX2Gift() {
    if (_groups) showPart(_groups, "icon_x2");
}

static const char* cardOf(const cUnitContent& gift) {
    return cardFrame(gift.getType() == content_money ? 3 : gift.getRarity());
}

static const char* groupOf(const cUnitContent& gift) {
    switch (gift.getType()) {
        case content_army_unlock:
            return "material_army";
        case content_event_material:
            return "other";
        case content_material:
            return "money";
        default:
            return gift.isUnitEquip() ? "weapon" : gift.getTypeName();
    }
}

void cChestRewardNode::loadGift(const cUnitContent& gift) {
    if (!_groups || !_lblValue || !_lblTitle) return;
    _lblTitle->setText(gift.getName());
    cUtils::setOverlay(_lblTitle, Text::Overflow::Shrink);
    _lblValue->setText("+" + cUtils::ConvertDotNumber(gift._amount, "."));
    _lblValue->setVisible(true);
    cUtils::setVisibleAll(_groups, false);
    setPartPicture(owner(), "content/card", cardOf(gift));

    Node* group = _groups->child(groupOf(gift));
    bool isArmy = gift.getType() == content_army_unlock || gift.getType() == content_material_army;
    if (!group || (isArmy && gift.getIconUrl().empty())) return;
    group->setVisible(true);
    if (gift.getType() == content_gem) {
        gift.bindEquipNode(group);
    } else if (gift.isUnitEquip()) {
        if (Node* slot = group->find("root")) gift.bindEquipNode(slot);
    } else if (isArmy) {
        showArmy(group, gift);
    } else if (gift.getType() == content_misc) {
        cUtils::setVisibleAll(group, false);
        if (Node* special = group->child(gift.getId())) special->setVisible(true);
    } else {
        showThing(group, gift);
    }
}

void cChestRewardNode::showArmy(Node* group, const cUnitContent& cards) {
    setPartPicture(group, "icon/icon", cards.getIconUrl());
    Node* place = showPart(group, "card_bar", cards.getType() == content_material_army);
    if (!place) return _lblValue->setVisible(false);

    const cArmyData& army = *armies().getArmy(cards.getId());
    int have = army.getCurCardEvovle();
    place->obtain<cCardBar>()->runToPercent(
        have - cards._amount, have, army.isFullyEvolved() ? cCardBar::kNone : army.getRequireCardEvovle());
}

// The picture may stand in a frame of its own.
void cChestRewardNode::showThing(Node* group, const cUnitContent& thing) {
    Node* icon = group->find("icon");
    if (!icon) return;
    if (Node* framed = icon->child("sprIconMaterial")) {
        setPartPicture(icon, "border", thing.getBorderIcon());
        setPartPicture(icon, "bg", thing.getBGIcon());
        showPart(icon, "lblNum", false);
        icon = framed;
    }
    icon->setPicture(thing.getIconUrl());
    if (Node* border = group->child("border")) border->setPicture(thing.getBorderIcon());
    if (thing.getType() != content_material_skill) return;
    if (Node* place = group->find("card_bar"))
        place->obtain<cCardBar>()->showTalent(thing.getId(), thing._amount);
}
