#include "game/battle/spare/weapon_drop.h"

#include <utility>

#include "engine/widgets/widget.h"
#include "game/battle/loot/reward_drop.h"
#include "game/rules/gear/equipment.h"
#include "game/services/haptics.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

cWeaponDrop::cWeaponDrop() {
    setName(cRewardDrop::COMPONENT_NAME);  // the battlefield takes both alike
}

cWeaponDrop* cWeaponDrop::createWeapon(const std::string& reward) {
    auto* drop = make<cWeaponDrop>();
    make<Node>()->addComponent(drop);
    drop->setWeapon(reward);
    return drop;
}

void cWeaponDrop::onAdd() {
    constexpr float kLiesThere = 10;
    _dropNode = layouts().createWithURL("nodes/add_weapon.csb");
    _dropNode->addToParent(owner());
    _dropNode->playActionContinue("show", "idle");
    collectAfter(kLiesThere);
}

void cWeaponDrop::setWeapon(const std::string& reward) {
    cUnitContent content(reward);
    Node *weapon = neededPart(_dropNode->owner(), "ic/weapon"),
         *icon = neededPart(_dropNode->owner(), "ic/scroll_icon");
    bool isGear = content.isUnitEquip() || content.getType() == content_gem;
    weapon->setVisible(isGear);
    icon->setVisible(!isGear);
    if (isGear) {
        cEquipment(content).bindingNode(weapon);
        neededPart(weapon, "lblNum")->setVisible(false);
    } else {
        icon->setPicture(content.getIconUrl());
        icon->setScale(content.getType() == content_castle_material ? 0.6f : 1);
    }
}

bool cWeaponDrop::collect() {
    if (std::exchange(_isCollected, true)) return false;
    cGameUtils::vibrate(0.05f);
    Node* layout = _dropNode->owner();
    neededPart<Widget>(layout, "touch")->setEnabled(false);
    neededPart(layout, "arrow")->setVisible(false);
    _dropNode->playActionNoLoop("hide", [this] { owner()->removeFromParent(); });
    return true;
}
