#include "game/ui/figures/character_obj.h"

#include <algorithm>

#include "engine/base/log.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

static constexpr const char* kMissingAction = "an action that it lacks ends";

cCharacterObj* cCharacterObj::create(const ulo::Json& character) {
    std::string layout = character.toString("anim_file");
    auto* unit = make<cCharacterObj>();
    unit->initWithFile(layout);
    unit->timeline()->showLoopsLate(2);  // between two strikes a unit may walk, or stand, for a tick or two
    unit->_dictChar = &character;
    unit->readActions();
    layouts().createOnlyNodeWithURL(layout)->addComponent(unit);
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

void cCharacterObj::playAction(const std::string& name, Callback ended) {
    setCurAnimName(name);
    if (!getIsEnable()) return;
    getCurAction().endLoopedSound();
    owner()->cancelAfter(kMissingAction);
    if (!isExistAction(name)) return skipAction(name, std::move(ended));
    _curAction = name;
    Ref<cCharacterObj> alive(this);
    cCharacterAction& action = getCurAction();
    action.play(*this, std::move(ended));
    _eyes->playThenIdle(action.getAnimName());
}

// Nobody may wait forever for a movement that the character lacks.
void cCharacterObj::skipAction(const std::string& name, Callback ended) {
    warnOnce("%s has no action %s", _dictChar->toString("anim_file"), name);
    if (ended) owner()->after(0, kMissingAction, std::move(ended));
}

void cCharacterObj::playAction(int index) {
    if (index >= 0 && index < getCountAction()) playAction(_actionNames[size_t(index)]);
}

void cCharacterObj::playActionNoLoop(const std::string& animation, Callback ended) {
    if (!getIsEnable()) return;
    Ref<cCharacterObj> alive(this);
    cNodeAction::playActionNoLoop(animation, std::move(ended));
    _eyes->playThenIdle(animation);
}

void cCharacterObj::playEndAction(const std::string& name, Callback ended) {
    if (!isExistAction(name)) return;
    getCurAction().endLoopedSound();
    _curAction = name;
    getCurAction().playEnd(*this, std::move(ended));
}

float cCharacterObj::getTimeAction(const std::string& name) const {
    auto found = _actions.find(name);
    if (found == _actions.end()) return 0;
    std::string animation = found->second.getAnimName();
    return float(getEndFrame(animation) - getStartFrame(animation)) / 60;
}

int cCharacterObj::getFrameEnd(const std::string& name) const {
    auto found = _actions.find(name);
    return found == _actions.end() ? -1 : getEndFrame(found->second.getAnimName());
}

void cCharacterObj::pause() {
    owner()->pauseTree();
}

void cCharacterObj::resume() {
    owner()->resumeTree();
}

// --- Its parts

Node* cCharacterObj::getNodeSkin(const std::string& path) const {
    Node* node = owner();
    for (std::string_view name : cUtils::cut(path, "/"))
        if (node) node = node->child(name);
    return node;
}

void cCharacterObj::moveWheel() {
    if (!_wheel) return;
    int degrees = int(_wheel->rotation() - 1);
    _wheel->setRotation(float(degrees < 0 ? 360 : degrees));
}

// --- Skins

// The layout shows the first star. Parts whose pictures change as they move keep doing so.
void cCharacterObj::loadSkinStar(int star) {
    int before = std::exchange(_star, std::clamp(star, 1, 5));
    if (_star == before) return;
    auto keys = timeline()->pictureKeys();
    for (const ulo::Json& part : _dictChar->at("skin")) {
        std::string url = part.toString("url"), old = format(url, before), dressed = format(url, _star);
        for (auto& key : keys)
            if (key.picture == old) timeline()->setPictureKey(key.path, key.frame, dressed);
        Node* node = getNodeSkin(part.toString("node"));
        if (node && node->picture() == old) node->setPicture(dressed);
    }
}

void cCharacterObj::checkSkinHealth(int percent) {
    int wounds = percent > 75 ? 0 : percent > 50 ? 1 : percent > 25 ? 2 : 3;
    if (wounds == std::exchange(_skinHealth, wounds)) return;
    for (const ulo::Json& part : _dictChar->at("skin_health"))
        if (Node* node = getNodeSkin(part.toString("node")))
            node->setPicture(format(part.toString("url"), wounds));
}

// --- Previews

void cCharacterObj::playAnimShowOff(int attacks, int rests) {
    int roll = Dice::percent();
    std::string anim = roll < attacks ? "atk" : roll < attacks + rests ? "idle" : "skill";
    if (anim == "atk") listenToHit("attack", "attack_func") || listenToHit("heal", "heal_func");
    if (anim == "skill") listenToHit("skill", "skill_func");
    auto next = [this, attacks, rests] { playAnimShowOff(attacks, rests); };
    if (isAnimExist(anim)) return playActionNoLoop(anim, next);
    if (getIsEnable()) owner()->after(0, "shows another movement", next);
}

bool cCharacterObj::listenToHit(const std::string& action, const std::string& key) {
    int frame = getAction(action).getFrameCallBack(0);
    if (frame == -1) return false;
    addFrameEndCallFunc(frame, key, [this] {
        if (showOffCallFunc) showOffCallFunc(this);
    });
    return true;
}

// --- On its node

void cCharacterObj::onAdd() {
    cNodeAction::onAdd();
    _eyes = make<cEyes>();
    owner()->addComponent(_eyes);
    if (const ulo::Json& eyes = _dictChar->at("eyes"); eyes.exists()) addEyes(eyes);
    if (const ulo::Json& wheel = _dictChar->at("wheel"); wheel.exists())
        _wheel = getNodeSkin(wheel.toString("right"));
    if (_wheel) _wheel->timelineMay.rotation = false;
}

void cCharacterObj::addEyes(const ulo::Json& eyes) {
    Node* node = getNodeSkin(eyes.toString("node", "root/root/eyes"));
    if (!node) return;
    auto* player = cNodeAction::create(eyes.toString("file"));
    node->addComponent(player);
    player->playActionLoop("idle");
    _eyes->setEyes(player);
}

void cCharacterObj::onExit() {
    getCurAction().endLoopedSound();
}
