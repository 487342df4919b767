#include "game/content/chest_looks.h"

#include "game/core/data_json.h"
#include "game/ui/resources_ex.h"

void drawChest(Node* node, const std::string& id) {
    const ulo::Json& chest = cDataJson::getJson(json_chest).at(id);
    cNodeAction::playEffect(node, "nodes/chest.csb", "full");
    if (Node* open = node->find("victory_chest_open")) open->setPicture(chest.toString("icon_open"));
    if (Node* closed = node->find("chest")) closed->setPicture(chest.toString("icon"));
}

void drawArmyChest(Node* node, const std::string& id) {
    node->removeAllChildren();
    std::string layout = cDataJson::getJson(json_chest_army).at(id).toString("url");
    if (layout.empty()) return;
    auto* chest = cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
    chest->playActionLoop("idle");
    chest->setScale(0.8f);
    chest->addToParent(node);
}
