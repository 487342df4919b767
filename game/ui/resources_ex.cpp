#include "game/ui/resources_ex.h"

#include "engine/layout/layout.h"

cNodeAction* cResourcesEx::createWithURL(const std::string& url) {
    Node* node = createOnlyNodeWithURL(url);
    auto* action = cNodeAction::create(url);
    node->addComponent(action);
    return action;
}

Node* cResourcesEx::createOnlyNodeWithURL(const std::string& url) {
    Node* node = Layout::load(url);
    node->setVisible(true);
    return node;
}

cNodeAction* cResourcesEx::createAnim(const std::string& name) {
    const ulo::Json& entry = _catalogue.at(name);
    auto* action = createWithURL(entry.toString("url"));
    action->setScale(entry.toFloat("scale", 1));
    action->owner()->setName(name);
    return action;
}

cNodeAction* cResourcesEx::createAction(const std::string& name) {
    return cNodeAction::create(_catalogue.at(name).toString("url"));
}
