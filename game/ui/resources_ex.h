// Loads layout files: screens, panels, effects.
#pragma once

#include <string>

#include "game/core/json.h"
#include "game/core/singleton.h"
#include "game/ui/node_action.h"

class cResourcesEx {
public:
    // The layout as the owner of a cNodeAction that plays its animations. It is not yet in any scene.
    cNodeAction* createWithURL(const std::string& url);
    Node* createNodeWithURL(const std::string& url) { return createWithURL(url)->owner(); }
    Node* createOnlyNodeWithURL(const std::string& url);  // without animations

    // By name instead of path, from the catalogue: {"bird": {"url": "anim/bird.csb", "scale": 0.5}}
    cNodeAction* createAnim(const std::string& name);
    cNodeAction* createAction(const std::string& name);  // for a node that the caller has
    ulo::Json _catalogue;
};

inline cResourcesEx& layouts() {
    return *cSingleton<cResourcesEx>::GetInstance();
}
