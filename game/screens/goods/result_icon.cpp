#include "game/screens/goods/result_icon.h"

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/services/haptics.h"
#include "game/ui/action_template.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

void cResultIcon::addTo(const std::string& layout, Component* icon) {
    layouts().createNodeWithURL(layout)->addComponent(icon);
}

void cResultIcon::onAdd() {
    if (Node* touch = owner()->find("touch")) owner()->setSize(touch->size());
    if (Node* root = owner()->find("root")) _scale = root->scale();
}

void cResultIcon::playShow(float delay) {
    constexpr int kShow = 1;  // tag
    Node* root = owner()->find("root");
    if (!root) return;
    root->stopActions(kShow);
    root->setScale(0);
    root->run(act::sequence({act::delay(delay), act::call([] { cGameUtils::vibrate(0.05f); }),
                             cActionTemplate::createActionShow(_scale)}),
              kShow);
}

void cResultIcon::setNum(const std::string& text) {
    setPartText(owner(), "root/lblNum", text);
}

void cResultIcon::markNew(Vec2 place, float scale) {
    unmarkNew();
    auto* mark = Sprite::create("ui/img_icon_new.png");
    mark->setPosition(place);
    mark->setScale(scale);
    if (Node* root = owner()->find("root")) root->addChild(mark);
    _newMark = mark;
}

void cResultIcon::unmarkNew() {
    if (_newMark) _newMark->removeFromParent();
}

// --- Armies

cArmyNode* cArmyNode::createNode(const std::string& armyId) {
    auto* icon = createOn<cArmyNode>("dialogs/equip/army.csb");
    icon->loadArmy(armyId);
    return icon;
}

void cArmyNode::loadArmy(const std::string& armyId) {
    std::string portrait = cUnitContent("army_unlock", armyId, 1).getIconUrl();
    setPartPicture(owner(), "root/clip/sprIcon", portrait);
    if (!portrait.empty()) markNew({0, 50}, 1);
}

void cArmyNode::setNum(int count) {
    cResultIcon::setNum(std::to_string(count));
    unmarkNew();
}

// --- Materials and scrolls

cMaterialNode* cMaterialNode::createNode(const cUnitContent& material) {
    auto* icon = createOn<cMaterialNode>("dialogs/equip/material.csb");
    icon->loadMaterial(material);
    return icon;
}

cScrollBookNode* cScrollBookNode::createNode(const cUnitContent& scroll) {
    auto* icon = createOn<cScrollBookNode>("dialogs/equip/scroll.csb");
    icon->loadMaterial(scroll);
    return icon;
}

void cMaterialNode::loadMaterial(const cUnitContent& material) {
    setPartPicture(owner(), "root/sprIcon", material.getIconUrl());
    setPartPicture(owner(), "root/border", material.getBorderIcon());
    setPartPicture(owner(), "root/bgr", material.getBGIcon());
    setNum(std::to_string(material._amount));
}

// --- Money

cNodeMoney* cNodeMoney::createNode(const cUnitContent& money) {
    auto* icon = createOn<cNodeMoney>("dialogs/equip/normal.csb");
    icon->load(money);
    return icon;
}

cNodeMoney* cNodeMoney::createNodePremium(const cUnitContent& money) {
    auto* icon = createOn<cNodeMoney>("dialogs/equip/normal_premium.csb");
    icon->load(money);
    return icon;
}

void cNodeMoney::load(const cUnitContent& money) {
    setPartPicture(owner(), "root/sprIcon", money.getIconUrl());
    if (money.getType() == content_money) return setNum(cUtils::ConvertMinimizeNumber(money._amount));
    setPartPicture(owner(), "root/bgr_equipment_11_1", money.getBGIcon());
    setPartPicture(owner(), "root/border_item_1", money.getBorderIcon());
    setNum(format("+%d", money._amount));
}

// --- Spells

cSpellNode* cSpellNode::createNode(const std::string& itemId) {
    auto* icon = createOn<cSpellNode>("dialogs/equip/spell.csb");
    icon->loadSpell(itemId);
    return icon;
}

void cSpellNode::loadSpell(const std::string& itemId) {
    std::string picture = cUnitContent("item", itemId, 1).getIconUrl();
    setPartPicture(owner(), "root/sprIcon", picture);
    if (!picture.empty()) markNew({0, 50}, 1);
}
