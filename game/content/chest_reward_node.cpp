#include "game/content/chest_reward_node.h"

#include "engine/widgets/text.h"
#include "game/content/card_bar.h"
#include "game/core/utils.h"
#include "game/data/data_balance.h"
#include "game/profile/equipment.h"

void cChestRewardNode::onAdd() {
    _icons = owner()->find("content/icon");
    _value = owner()->find<Text>("content/lblValue");
    _title = owner()->find<Text>("lblTitle");
    cUtils::setOverlay(_title, Text::Overflow::Shrink);
}

void cChestRewardNode::showX2Gift() {
    if (Node* mark = _icons->find("icon_x2")) mark->setVisible(true);
}

Node* cChestRewardNode::showGroup(const cUnitContent& gift) {
    std::string name = gift.getTypeName();
    if (gift.getType() == content_army_unlock) name = "material_army";
    if (gift.getType() == content_event_material) name = "other";
    if (gift.getType() == content_material) name = "money";
    if (gift.isUnitEquip()) name = "weapon";
    Node* group = _icons->child(name);
    if (group) group->setVisible(true);
    return group;
}

void cChestRewardNode::loadGift(const cUnitContent& gift) {
    _title->setText(gift.getName());
    _value->setText("+" + cUtils::ConvertDotNumber(gift._amount, "."));
    _value->setVisible(gift.getType() != content_army_unlock);
    cUtils::setVisibleAll(_icons, false);
    Node* group = showGroup(gift);
    if (!group) return;

    int type = gift.getType();
    if (type == content_gem) return cEquipment(gift).bindingNode(group);
    if (gift.isUnitEquip()) return cEquipment(gift).bindingNode(group->find("root"));
    if (type == content_material_army || type == content_army_unlock) return showUnit(group, gift);
    if (type == content_misc) {
        cUtils::setVisibleAll(group, false);
        if (Node* good = group->child(gift.getId())) good->setVisible(true);
        return;
    }
    if (Node* icon = group->find("icon")) icon->setPicture(gift.getIconUrl());
    if (Node* border = group->child("border")) border->setPicture(gift.getBorderIcon());
    if (type != content_material_skill) return;
    if (Node* bar = group->find("card_bar")) bar->obtain<cCardBar>()->showTalent(gift.getId(), gift._amount);
}

void cChestRewardNode::showUnit(Node* group, const cUnitContent& gift) const {
    constexpr int kCardsToEvolve[] = {50, 150};  // each once; then the unit is complete
    const cArmyData* army = cSingleton<cDataBalance>::GetInstance()->armyList()->getArmy(gift.getId());
    if (!army) return group->setVisible(false);
    if (Node* icon = group->find("icon/icon")) icon->setPicture(gift.getIconUrl());
    if (Node* border = group->find("border")) border->setPicture(gift.getBorderIcon());

    Node* bar = group->find("card_bar");
    if (!bar) return;
    bar->setVisible(gift.getType() == content_material_army);
    if (!bar->isVisible()) return;
    int have = army->getCurCardEvovle(), evolve = army->getCurEvovle();
    if (evolve >= 2)
        bar->obtain<cCardBar>()->showFull();
    else
        bar->obtain<cCardBar>()->runToPercent(have - gift._amount, have, kCardsToEvolve[evolve ? 1 : 0]);
}
