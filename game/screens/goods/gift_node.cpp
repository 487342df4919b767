#include "game/screens/goods/gift_node.h"

#include "engine/base/text.h"
#include "game/core/phrases.h"
#include "game/core/utils.h"
#include "game/screens/goods/card_bar.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/chest_looks.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

static const char* getNodeName(const cUnitContent& gift) {
    switch (gift.getType()) {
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
        case content_castle_material:
        case content_material:
        case content_event_material:
            return "scroll";
        default:
            return gift.isUnitEquip() ? "weapon" : "normal";
    }
}

// Layouts are made once for each name, and kept.
Node* cGiftNode::openLayout(const std::string& suffix, float scale) {
    cUtils::setVisibleAll(owner(), false);
    std::string name = getNodeName(_gift) + suffix;
    if (Node* present = owner()->child(name)) {
        present->setVisible(true);
        return present;
    }
    Node* layout = layouts().createNodeWithURL(format("dialogs/shop/node_values/%s.csb", name));
    layout->setName(name);
    layout->setScale(scale);
    owner()->addChild(layout);
    return layout;
}

// Chests of recruits bring a layout of their own.
static void openArmyChest(Node* owner, const cUnitContent& chest, float scale) {
    constexpr const char* kName = "chest_army";
    cUtils::setVisibleAll(owner, false);
    Node* place = owner->child(kName);
    if (!place) {
        place = make<Node>();
        place->setName(kName);
        place->setScale(scale);
        owner->addChild(place);
    }
    place->setVisible(true);
    drawArmyChest(place, chest);
}

void cGiftNode::loadGift(const cUnitContent& gift, bool animate, float scale) {
    _gift = gift;
    if (_gift.getType() == content_chest_army) return openArmyChest(owner(), _gift, scale);
    Node* root = openLayout("", scale)->find("root");
    if (!root) return;
    drawCardFrame(root, _gift);
    loadNodeGift(root);
    _lblValue = root->find<Text>("lblValue");
    if (!_lblValue) return;
    _lblValue->stopAllActions();
    if (_gift.getType() == content_money) return showMoney(animate);
    _lblValue->setVisible(_gift.getType() != content_chest || _gift._amount != 1);
    _lblValue->setText(countText(_gift._amount));
    if (_gift.getType() == content_material_skill) showCards(root, animate);
}

void cGiftNode::loadOnlyGift(const cUnitContent& gift) {
    _gift = gift;
    if (_gift.getType() == content_chest_army) return openArmyChest(owner(), _gift, 1);
    Node* layout = openLayout("_only", 1);
    loadNodeGift(layout);
    if (_gift.getType() == content_material_skill) showCards(layout, false);
}

void cGiftNode::setScaleLblValue(float scale) {
    if (_lblValue) _lblValue->setScale(scale);
}

void cGiftNode::showMoney(bool animate) {
    std::string words = "+" + cUtils::ConvertDotNumber(_gift._amount, ".");
    _lblValue->setVisible(true);
    if (!animate || _gift._amount < 10) return _lblValue->setText(words);
    auto* counting = HPCounting::create(0.7f, 0, _gift._amount);
    counting->_prefix = "+";
    _lblValue->run(
        act::sequence({counting, act::call([label = _lblValue, words] { label->setText(words); })}));
}

// --- The icon

void cGiftNode::loadNodeGift(Node* layout) const {
    int type = _gift.getType();
    if (type == content_chest) {
        if (Node* chest = layout->find("chest")) drawChest(chest, _gift.getId());
    } else if (type == content_gem || _gift.isUnitEquip()) {
        if (Node* slot = layout->find("weapon")) _gift.bindEquipNode(slot);
    } else {
        setPartPicture(layout, "icon", _gift.getIconUrl());
    }
    constexpr int kLegendary = 3;
    if (Node* sparks = layout->child("particle")) sparks->setVisible(_gift.getRarity() == kLegendary);
}

void cGiftNode::showCards(Node* layout, bool animate) const {
    if (Node* place = layout->find("card_bar"))
        place->obtain<cCardBar>()->showTalent(_gift.getId(), animate ? _gift._amount : 0);
}
