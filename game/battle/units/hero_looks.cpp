#include <algorithm>

#include "engine/base/text.h"
#include "engine/draw/shader.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/character_obj.h"
#include "game/battle/units/effect_buff.h"
#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/core/random.h"
#include "game/data/army_data.h"
#include "game/ui/resources_ex.h"

static cResourcesEx& layouts() {
    return *cSingleton<cResourcesEx>::GetInstance();
}

// --- What every unit has around its figure

static cNodeAction* playHidden(Node* node, const std::string& layout) {
    if (!node) return nullptr;
    auto* action = cNodeAction::create(layout);
    node->addComponent(action);
    node->setVisible(false);
    return action;
}

void cHero::initRenderTemplate() {
    _template = layouts().createWithURL("armies/army_template.csb");
    Node* root = _template->owner();
    root->setScale(0.75f);
    addChild(root);

    _heroMarker = root->find("hero_marker");
    _shadow = root->find("shadow");
    _status = root->find("node_status");
    _teamFlag = playHidden(root->find("hero_marker/flag_team"), "armies/flag_place.csb");
    _mergeArrow = playHidden(root->find("arrow_sel"), "nodes/effect/effect_merge_army.csb");
    if (_status) initStatus();
    if (getTeam() == 1) placeAtRightEdge();
}

void cHero::initStatus() {
    if (Node* icons = _status->find("node_effect")) _effectBuff = icons->obtain<cEffectBuff>();
    if (Node* label = _status->find("lblState")) label->setVisible(false);
    _grade = _status->find<Sprite>("iconGrade");
    _gradeEnemy = _status->find("gradeEnemy");
    showGrade();
    if (Node* bar = _status->find("bar_blood")) {
        _barBlood = make<cBarBlood>();
        bar->addComponent(_barBlood);
        _barBlood->setTeam(getTeam());
    }
}

void cHero::showGrade() {
    if (_grade) {
        _grade->setVisible(!isOrc());
        _grade->setPicture(format("icons/grades/icon_grade_0%d.png", getStar()));
    }
    if (!_gradeEnemy) return;
    _gradeEnemy->setVisible(isOrc());
    if (!isOrc()) return;
    int level = _info.level;
    if (auto* label = _gradeEnemy->find<Text>("lblLevel")) label->setText(std::to_string(level));
    if (Node* sparks = _gradeEnemy->find("particle")) sparks->setVisible(level > 89);
    if (Node* icon = _gradeEnemy->find("icon"))
        icon->setPicture(format("icons/grades/icon_grade_enemy_%d.png", std::clamp(level / 10, 0, 9)));
}

void cHero::placeAtRightEdge() {
    const Rect& field = cGameView::_gameViewInstance->_rectGame;
    setPosHero({field.width - 40, field.y + 20 + Dice::unit() * (field.height - 20)});
}

// --- Its figure

void cHero::createRender() {
    _anim = _army->getRenderObj(getHeroVariant());
    float scale = _army->getRenderData().scale;
    _anim->setScale(scale);
    if (_heroMarker) _anim->addToParent(_heroMarker);
    _anim->loadSkinStar(getStar());
    _weapon = _anim->owner()->child("weapon");
    if (_shadow) _shadow->setScale(scale);
}

cCharacterObj* cHero::getAnim() const {
    return _anim;
}

std::string cHero::getAnimName(const std::string& name) const {
    if (isSubState(SUB_RAGE) && _anim && _anim->isExistAction("rage_" + name)) return "rage_" + name;
    return isHyridRange() && !_isMeleeAtk ? "range_" + name : name;
}

Node* cHero::getMarker(std::string_view name) const {
    return _anim ? _anim->owner()->child(name) : nullptr;
}

cBarBlood* cHero::getBarBlood() const {
    return _barBlood;
}

cEffectBuff* cHero::getEffectBuff() const {
    return _effectBuff;
}

// --- Movements outside its behaviours

static void loop(cCharacterObj* rig, const std::string& animation) {
    if (!rig) return;
    rig->getCurAction().endLoopedSound();
    rig->playActionLoop(animation);
    rig->getEyes()->playActionLoop(animation);
}

void cHero::playIdle() {
    loop(_anim, "idle");
}

void cHero::playCelebrity() {
    loop(_anim, "celebrate");
}

cBehaviorAction* cHero::playAnimPiority(const std::string& anim) {
    auto* action = setPriorityState<cBehaviorAction>(STATE_SKILL);
    if (action) action->playAnim(anim);
    return action;
}

void cHero::runActionScale() {
    constexpr int kPulse = 302;
    if (!_heroMarker || _heroMarker->isActing(kPulse)) return;
    auto to = [](float scale) { return act::ease(Ease::QuintOut, act::scaleTo(0.25f, scale)); };
    _heroMarker->run(act::sequence({to(0.7f), to(0.5f)}), kPulse);
}

// --- Colours and veils

static void setShaderBelow(Node* node, Shader* shader) {
    if (dynamic_cast<Sprite*>(node)) node->setShader(shader);
    for (const Ref<Node>& child : node->children()) setShaderBelow(child, shader);
}

void cHero::setColorMask(Color color) {
    if (isHeartObj() || !_anim || color == _colorMask) return;
    _colorMask = color;
    if (!_tint) _tint = Shader::fromFiles("", "shaders/unit_tint.fsh");
    _tint->set("u_mix_color", color);
    setShaderBelow(_anim->owner(), color.a ? _tint.get() : nullptr);
}

void cHero::fadeTo() {
    if (!_template) return;
    _template->setOpacity(0);
    _template->owner()->run(act::fadeTo(0.5f, 255));
}

void cHero::setVisibleAssasin(bool visible) {
    if (!getSkill(kAssasinDash)) return;
    auto* stun = getSkill(cHeroSkillGetStun::COMPONENT_NAME);
    bool isHeld = (stun && stun->isActive()) || isSubState(SUB_FROZEN) || getCurStateName() == STATE_SHEEP;
    if (!visible && isHeld) return;
    if (_anim) _anim->setOpacity(visible ? 255 : 100);
    setSubState(SUB_HIDDEN, !visible);
}

void cHero::checkForceVisibleAssasin() {
    if (!isSubState(SUB_HIDDEN) || !getSkill(kAssasinDash)) return;
    if (_anim) _anim->setOpacity(255);
    setSubState(SUB_HIDDEN, false);
}

// --- What is shown around it

void cHero::setVisibleRender(bool visible) {
    if (_template) _template->setVisible(visible);
}

void cHero::setFocus(bool show, bool red) {
    if (!_isAvailable || !_mergeArrow) return;
    Node* arrow = _mergeArrow->owner();
    if (Node* green = arrow->find("green")) green->setVisible(!red);
    if (Node* other = arrow->find("red")) other->setVisible(red);
    if (show) {
        arrow->setVisible(true);
        _mergeArrow->playActionNoLoop("idle");
    } else {
        _mergeArrow->setAutoHideAnim("hide");
    }
}

static void shrinkAway(Node* node) {
    if (node) node->run(act::sequence({act::scaleTo(0.25f, 0), act::hide()}));
}

void cHero::hideTopBar() {
    if (_barBlood) _barBlood->hide();
    shrinkAway(_grade);
    shrinkAway(_gradeEnemy);
    if (_teamFlag && _teamFlag->isVisible())
        _teamFlag->owner()->run(act::sequence({act::fadeOut(0.25f), act::hide()}));
}

void cHero::setVisibleTopBar(bool visible) {
    if (_barBlood) _barBlood->setVisible(visible);
    if (Node* grade = isOrc() ? _gradeEnemy.get() : _grade.get()) grade->setVisible(visible);
}

void cHero::hideSpecialUI() {
    if (_barBlood) _barBlood->setVisible(false);
}

void cHero::addEffectLight() {
    auto* light = layouts().createWithURL("nodes/light_effect.csb");
    addChild(light->owner(), -1);
    light->setAutoRemoved(0);
    light->setScale(0.5f);
    light->setPositionY(isFlying() ? 40 : 20);
    if (getTeam() == 1) light->owner()->setColor({255, 0, 0});
}

void cHero::addHeroEffect(cHeroGetNode* effect) {
    addChild(effect);
    _effects.push_back(effect);
}

Node* cHero::getHeroEffect(std::string_view name) const {
    return child(name);
}
