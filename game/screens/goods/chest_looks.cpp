#include "game/screens/goods/chest_looks.h"

#include "game/rules/goods/chest.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

void drawChest(Node* node, const std::string& id) {
    cNodeAction::playEffect(node, "nodes/chest.csb", "full");
    setPartPicture(node, "victory_chest_open", cChest(id).getChestOpenIcon());
    setPartPicture(node, "chest", cChest(id).getIcon());
}

void drawArmyChest(Node* node, const cUnitContent& chest) {
    node->removeAllChildren();
    std::string url = cChestArmy(chest).getUrlAnim();
    if (url.empty()) return;
    auto* anim = layouts().createWithURL(url);
    anim->addToParent(node);
    anim->playActionLoop("idle");
    anim->setScale(0.8f);
}
