#include "game/content/gift_node.h"

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "engine/widgets/text.h"
#include "game/content/card_bar.h"
#include "game/content/chest_looks.h"
#include "game/core/utils.h"
#include "game/profile/equipment.h"
#include "game/ui/counting.h"
#include "game/ui/resources_ex.h"

const char* cGiftNode::getNodeName() const {
    switch (_gift.getType()) {
        case content_money:
            return "money";
        case content_material_skill:
            return "skill";
        case content_gem:
            return "gem";
        case content_chest:
            return "chest";
        case content_item:
            return "item";
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return "weapon";
        case content_castle_material:
        case content_material:
        case content_event_material:
            return "scroll";
        default:
            return "normal";
    }
}

Node* cGiftNode::showLayout(const std::string& ending, float scale) {
    cUtils::setVisibleAll(owner(), false);
    std::string name = getNodeName() + ending;
    Node* layout = owner()->child(name);
    if (!layout) {
        layout = cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL("dialogs/shop/node_values/" +
                                                                            name + ".csb");
        layout->setName(name);
        layout->setScale(scale);
        owner()->addChild(layout);
    }
    layout->setVisible(true);
    return layout;
}

void cGiftNode::loadGift(const cUnitContent& gift, bool animate, float scale) {
    _gift = gift;
    Node* root = showLayout("", scale)->find("root");
    if (!root) return;
    _lblValue = gift.getType() == content_chest_army ? nullptr : root->find<Text>("lblValue");
    loadNodeGift(root);
    if (!_lblValue) return;
    if (gift.getType() == content_money) return showMoney(animate);

    bool isCounted = gift.getType() != content_chest || gift._amount != 1;
    _lblValue->setVisible(isCounted);
    _lblValue->setText(format("x%d", gift._amount));
    if (Node* border = root->child("border")) border->setPicture(gift.getBorderIcon());
    if (Node* back = root->child("bgr")) back->setPicture(gift.getBGIcon());
    if (gift.getType() != content_material_skill) return;
    if (Node* bar = root->find("card_bar"))
        bar->obtain<cCardBar>()->showTalent(gift.getId(), animate ? gift._amount : 0);
}

void cGiftNode::showMoney(bool animate) {
    constexpr int kWorthCounting = 10;
    _lblValue->stopAllActions();
    _lblValue->setVisible(true);
    std::string text = "+" + cUtils::ConvertDotNumber(_gift._amount, ".");
    if (!animate || _gift._amount < kWorthCounting) return _lblValue->setText(text);
    auto* count = HPCounting::create(0.7f, 0, _gift._amount);
    count->_prefix = "+";
    _lblValue->run(
        act::sequence({count, act::call([label = _lblValue.get(), text] { label->setText(text); })}));
}

void cGiftNode::loadOnlyGift(const cUnitContent& gift) {
    _gift = gift;
    Node* layout = showLayout("_only", 1);
    loadNodeGift(layout);
    if (gift.getType() != content_material_skill) return;
    if (Node* bar = layout->find("card_bar")) bar->obtain<cCardBar>()->showTalent(gift.getId(), 0);
}

void cGiftNode::setScaleLblValue(float scale) {
    if (_lblValue) _lblValue->setScale(scale);
}

void cGiftNode::loadNodeGift(Node* node) const {
    constexpr int kLegendary = 3;
    if (_gift.getType() == content_chest_army) return drawArmyChest(node, _gift.getId());
    if (_gift.getType() == content_chest) {
        if (Node* chest = node->find("chest")) drawChest(chest, _gift.getId());
    } else if (_gift.getType() == content_gem || _gift.isUnitEquip()) {
        if (Node* slot = node->find("weapon")) cEquipment(_gift).bindingNode(slot);
    } else if (Node* icon = node->find("icon")) {
        icon->setPicture(_gift.getIconUrl());
        if (Node* sparks = node->child("particle")) sparks->setVisible(_gift.getRarity() == kLegendary);
    }
}
