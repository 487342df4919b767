#include "game/screens/campaign/level_achive.h"

#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

cLevelAchive* cLevelAchive::createNode() {
    Node* node = layouts().createOnlyNodeWithURL("nodes/level_sel/level_unlock.csb");
    node->setName(NODE_NAME);
    auto* marker = make<cLevelAchive>();
    node->addComponent(marker);
    return marker;
}

void cLevelAchive::setTexture(const std::string& picture, float y, float scale) {
    Node* icon = owner()->find("marker_ic/clip/icon");
    if (!icon) return;
    icon->setScale(scale);
    icon->setY(y);
    icon->setPicture(picture);
}

void cLevelAchive::hideArrow() {
    showPart(owner(), "arrow", false);
}
