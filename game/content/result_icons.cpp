/*
 * Builds the icons of a battle's rewards and makes them pop up. Each create function loads its
 * layout through fromLayout, which attaches the component to it, and then fills the parts below
 * "root". The pop-up, the number and the "new" badge are shared and work on that root, while the
 * owner keeps the size by which a row places it. Many parts are optional, so a layout may leave
 * them out.
 */
#include "game/content/result_icons.h"

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text.h"
#include "game/core/game_utils.h"
#include "game/core/utils.h"
#include "game/profile/equipment.h"
#include "game/profile/user_notify.h"
#include "game/ui/action_template.h"
#include "game/ui/resources_ex.h"

// --- What all of them do

template <class T>
T* cResultIcon::fromLayout(const std::string& layout) {
    auto* icon = make<T>();
    cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL(layout)->addComponent(icon);
    return icon;
}

void cResultIcon::onAdd() {
    // The size of the touch area becomes that of the whole icon; without such a part the layout
    // keeps its own.
    if (Node* touch = owner()->find("touch")) owner()->setSize(touch->size());
}

void cResultIcon::playShow(float delay) {
    Node* node = root();
    // Read before it is set to 0, because the show action needs the layout's scale as its goal. A
    // second call during the animation would take a half-grown scale for it.
    float scale = node->scale();
    node->setScale(0);
    node->run(act::sequence({act::delay(delay), act::call([] { cGameUtils::vibrate(0.05f); }),
                             cActionTemplate::createActionShow(scale)}));
}

void cResultIcon::setNum(int count) {
    auto* label = owner()->find<Text>("root/lblNum");
    // Layouts without a number are left as they are.
    if (!label) return;
    label->setVisible(true);
    label->setText(std::to_string(count));
}

Node* cResultIcon::addNewBadge(Vec2 at, float scale) {
    auto* badge = Sprite::create("ui/img_icon_new.png");
    badge->setPosition(at);
    badge->setScale(scale);
    // As a child of root the badge grows together with the icon, and its position counts from
    // root. Each call adds another one.
    root()->addChild(badge);
    return badge;
}

// --- A unit

cArmyNode* cArmyNode::createNode(const std::string& armyId) {
    auto* icon = fromLayout<cArmyNode>("dialogs/equip/army.csb");
    icon->loadArmy(armyId);
    return icon;
}

void cArmyNode::loadArmy(const std::string& armyId) {
    // Wraps the id in a record of one unit, so that the picture comes from the same lookup as for
    // any other reward.
    cUnitContent unit(format("army_unlock:%s:1", armyId));
    if (Node* icon = root()->find("clip/sprIcon")) icon->setPicture(unit.getIconUrl());
    _badge = addNewBadge({0, 50});
}

void cArmyNode::setNum(int count) {
    // The base method isn't virtual: a call through a cResultIcon pointer sets the number but
    // leaves the badge visible.
    cResultIcon::setNum(count);
    if (_badge) _badge->setVisible(false);
}

// --- A piece of gear

cEquipNode* cEquipNode::createEquip(const cUnitContent& gift) {
    auto* icon = fromLayout<cEquipNode>("dialogs/equip/equip.csb");
    icon->setEquip(gift);
    icon->setNum(gift._amount);
    return icon;
}

void cEquipNode::onAdd() {
    cResultIcon::onAdd();
    auto* touch = owner()->find<Widget>("touch");
    if (!touch) return;
    touch->setSwallowing(false);
    touch->onClick([this] {
        // Calls a copy, so that the callback may replace _callBackClick while it runs.
        if (auto callback = _callBackClick) callback(this);
    });
}

void cEquipNode::setEquip(const cUnitContent& gift) {
    cEquipment(gift).bindingNode(root());
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    // Gear that is already known ends here; otherwise the badge is added and the piece recorded,
    // so the next icon of it has none. _kind and _row aren't set on this way and stay -1 on a
    // fresh icon.
    if (!marks->isNewEquipment(gift.getType(), gift.getId())) return;
    addNewBadge({0, 42}, 0.7f);
    marks->setNewEquipment(gift.getType(), gift.getId());
}

void cEquipNode::setEquip(int kind, int row) {
    _kind = kind;
    _row = row;
    cEquipment piece(kind, row);
    piece.bindingNode(root());
    // Switches a badge that the layout already has instead of adding one, so refilling the cell
    // piles up nothing. It shows from 3 pieces on.
    if (Node* badge = owner()->find("notify")) badge->setVisible(piece.getEquipmentMaterial().getNum() > 2);
}

// --- Materials and scrolls

cMaterialNode* cMaterialNode::createNode(const cUnitContent& gift) {
    auto* icon = fromLayout<cMaterialNode>("dialogs/equip/material.csb");
    icon->loadMaterial(gift);
    return icon;
}

cScrollBookNode* cScrollBookNode::createNode(const cUnitContent& gift) {
    // Only the layout differs from a material; the parts have the same names, so the inherited
    // loadMaterial fills them.
    auto* icon = fromLayout<cScrollBookNode>("dialogs/equip/scroll.csb");
    icon->loadMaterial(gift);
    return icon;
}

void cMaterialNode::loadMaterial(const cUnitContent& gift) {
    if (Node* icon = root()->find("sprIcon")) icon->setPicture(gift.getIconUrl());
    if (Node* border = root()->find("border")) border->setPicture(gift.getBorderIcon());
    if (Node* back = root()->find("bgr")) back->setPicture(gift.getBGIcon());
    setNum(gift._amount);
}

// --- Money, and all that has no icon of its own

cNodeMoney* cNodeMoney::createNode(const cUnitContent& gift) {
    auto* icon = fromLayout<cNodeMoney>("dialogs/equip/normal.csb");
    icon->load(gift);
    return icon;
}

cNodeMoney* cNodeMoney::createNodePremium(const cUnitContent& gift) {
    auto* icon = fromLayout<cNodeMoney>("dialogs/equip/normal_premium.csb");
    icon->load(gift);
    return icon;
}

void cNodeMoney::load(const cUnitContent& gift) {
    bool isMoney = gift.getType() == content_money;
    if (Node* icon = root()->find("sprIcon")) icon->setPicture(gift.getIconUrl());
    if (auto* label = root()->find<Text>("lblNum"))
        label->setText(isMoney ? cUtils::ConvertMinimizeNumber(gift._amount) : format("+%d", gift._amount));
    // Money keeps the background and frame drawn in its layout.
    if (isMoney) return;
    if (Node* back = root()->find("bgr_equipment_11_1")) back->setPicture(gift.getBGIcon());
    if (Node* border = root()->find("border_item_1")) border->setPicture(gift.getBorderIcon());
}

// --- A spell

cSpellNode* cSpellNode::createNode(const std::string& itemId) {
    auto* icon = fromLayout<cSpellNode>("dialogs/equip/spell.csb");
    icon->loadSpell(itemId);
    return icon;
}

void cSpellNode::loadSpell(const std::string& itemId) {
    if (Node* icon = root()->find("sprIcon"))
        icon->setPicture(cUnitContent(format("item:%s:1", itemId)).getIconUrl());
    // Added at every load, without asking whether the spell was seen before.
    addNewBadge({0, 50});
}
