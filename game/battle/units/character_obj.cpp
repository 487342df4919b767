#include "game/battle/units/character_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/ui/resources_ex.h"

cCharacterObj* cCharacterObj::create(const ulo::Json& character) {
    std::string layout = character.toString("anim_file");
    auto* unit = make<cCharacterObj>();
    unit->initWithFile(layout);
    unit->_dictChar = &character;
    cSingleton<cResourcesEx>::GetInstance()->createOnlyNodeWithURL(layout)->addComponent(unit);
    return unit;
}

void cCharacterObj::loadSkinStar(int star) {
    for (const ulo::Json& part : _dictChar->at("skin")) {
        Node* node = owner()->find(part.toString("node"));
        if (node) node->setPicture(format(part.toString("url"), std::min(star, 5)));
    }
}

void cCharacterObj::playAction(int index) {
    cCharacterAction action = getAction(index);
    if (action.getIsLoop())
        playActionLoop(action.getAnimName());
    else
        playActionNoLoop(action.getAnimName());
}
