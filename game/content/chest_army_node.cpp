#include "game/content/chest_army_node.h"

#include "game/rules/chest.h"
#include "game/ui/resources_ex.h"

void cChestArmyNode::draw(Node* place, const cUnitContent& chest) {
    place->removeAllChildren();
    std::string url = cChestArmy(chest).getUrlAnim();
    if (url.empty()) return;
    auto* anim = cSingleton<cResourcesEx>::GetInstance()->createWithURL(url);
    anim->addToParent(place);
    anim->playActionLoop("idle");
    anim->setScale(0.8f);
}
