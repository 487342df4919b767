#include "game/ui/scene.h"

#include "game/ui/resources_ex.h"

void sScene::init(const std::string& layout) {
    if (layout.empty()) return;
    _layoutAction = cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
    addChild(getUI());
}

Node* sScene::getUI() const {
    return _layoutAction ? _layoutAction->owner() : nullptr;
}
