#include "game/battle/units/character_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/ui/resources_ex.h"

cCharacterObj* cCharacterObj::create(const ulo::Json& character) {
    std::string layout = character.toString("anim_file");
    auto* unit = make<cCharacterObj>();
    unit->initWithFile(layout);
    unit->_dictChar = &character;
    unit->readActions();
    cSingleton<cResourcesEx>::GetInstance()->createOnlyNodeWithURL(layout)->addComponent(unit);
    return unit;
}

void cCharacterObj::readActions() {
    for (const ulo::Json& action : _dictChar->at("actions")) {
        _actionNames.emplace_back(action.getKeyName());
        _actions[_actionNames.back()] = cCharacterAction(action);
    }
}

// --- Actions

cCharacterAction& cCharacterObj::getAction(const std::string& name) {
    static cCharacterAction none;
    auto found = _actions.find(name);
    return found == _actions.end() ? none : found->second;
}

void cCharacterObj::playAction(int index) {
    if (index >= 0 && index < getCountAction()) playAction(_actionNames[size_t(index)]);
}

// --- Skins

void cCharacterObj::loadSkinStar(int star) {
    for (const ulo::Json& part : _dictChar->at("skin")) {
        Node* node = owner()->find(part.toString("node"));
        if (node) node->setPicture(format(part.toString("url"), std::min(star, 5)));
    }
}

// TODO: these are still empty, or do only a part of it.
void cCharacterObj::playAction(const std::string& name, Callback ended) {
    cCharacterAction& action = getAction(name);
    if (action.getIsLoop())
        playActionLoop(action.getAnimName());
    else
        playActionNoLoop(action.getAnimName(), std::move(ended));
}
void cCharacterObj::playActionNoLoop(const std::string& animation, Callback ended) {
    cNodeAction::playActionNoLoop(animation, std::move(ended));
}
void cCharacterObj::playEndAction(const std::string&, Callback) {}
float cCharacterObj::getTimeAction(const std::string&) const {
    return {};
}
int cCharacterObj::getFrameEnd(const std::string&) const {
    return {};
}
void cCharacterObj::pause() {}
void cCharacterObj::resume() {}
void cCharacterObj::moveWheel() {}
Node* cCharacterObj::getNodeAt(const std::string&) const {
    return {};
}
void cCharacterObj::checkSkinHealth(int) {}
void cCharacterObj::onAdd() {
    cNodeAction::onAdd();
}
void cCharacterObj::onRemove() {
    cNodeAction::onRemove();
}
