#include "game/battle/units/unit_figure.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/text.h"
#include "engine/draw/shader.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/effect_buff.h"
#include "game/battle/units/shared_layer.h"
#include "game/rules/army/army_data.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

UnitFigure::UnitFigure() = default;
UnitFigure::~UnitFigure() = default;

bool UnitFigure::isOrc() const {
    return _army && _army->getIsOrc();
}

// --- What every unit has around its figure

static cNodeAction* playHidden(Node* node, const std::string& layout) {
    if (!node) return nullptr;
    auto* action = cNodeAction::create(layout);
    node->addComponent(action);
    node->setVisible(false);
    return action;
}

static constexpr float kShownAt = 0.75f;  // of its layout's size

void UnitFigure::initRenderTemplate() {
    _template = layouts().createWithURL("armies/army_template.csb");
    Node* root = _template->owner();
    root->setScale(kShownAt);
    addChild(root);

    _heroMarker = neededPart(root, "hero_marker");
    _shadow = root->find("shadow");
    _status = root->find("node_status");
    _teamFlag = playHidden(root->find("hero_marker/flag_team"), "armies/flag_place.csb");
    _mergeArrow = playHidden(root->find("arrow_sel"), "nodes/effect/effect_merge_army.csb");
    if (_shadow) SharedLayer::take(SharedLayer::Shadows, _shadow);
    if (_status) initStatus();
}

float UnitFigure::getTall() const {
    constexpr float kHead = 50;  // above the place of the bar's node
    return _army ? kShownAt * (float(_army->getHPOffsetY()) + kHead) : FieldBody::getTall();
}

void UnitFigure::initStatus() {
    SharedLayer::take(SharedLayer::Bars, _status);
    _status->setY(float(_army->getHPOffsetY()));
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

// Enemies that others call in battle have no level.
Node* UnitFigure::gradeToShow() const {
    if (!isOrc()) return _grade.get();
    return _info.level > 0 ? _gradeEnemy.get() : nullptr;
}

void UnitFigure::showGrade() {
    if (_grade) {
        _grade->setVisible(!isOrc());
        _grade->setPicture(format("icons/grades/icon_grade_0%d.png", getStar()));
    }
    if (!_gradeEnemy) return;
    bool isShown = gradeToShow() == _gradeEnemy.get();
    _gradeEnemy->setVisible(isShown);
    if (!isShown) return;
    int level = _info.level;
    if (auto* label = _gradeEnemy->find<Text>("lblLevel")) label->setText(std::to_string(level));
    if (Node* sparks = _gradeEnemy->find("particle")) sparks->setVisible(level > 89);
    if (Node* icon = _gradeEnemy->find("icon"))
        icon->setPicture(format("icons/grades/icon_grade_enemy_%d.png", std::clamp(level / 10, 0, 9)));
}

// --- Its figure

void UnitFigure::createRender() {
    _anim = _army->getRenderObj(getHeroVariant());
    float scale = _army->getRenderData().scale;
    _anim->setScale(scale);
    _anim->addToParent(_heroMarker);
    _anim->loadSkinStar(getStar());
    _weapon = _anim->owner()->child("weapon");
    wearOwnCloth();
    if (getTeam() == 1) turnLeft();
    if (!_shadow) return;
    _shadow->setScale(scale);
    if (battle().isPVPMode())  // cats fight cats there
        _shadow->setPicture(getTeam() == 1 ? "armies/shadow_red.png" : "armies/shadow_blue.png");
}

cCharacterObj* UnitFigure::getAnim() const {
    return _anim;
}

Node* UnitFigure::getMarker(std::string_view name) const {
    return _anim ? _anim->owner()->child(name) : nullptr;
}

cBarBlood* UnitFigure::getBarBlood() const {
    return _barBlood;
}

cEffectBuff* UnitFigure::getEffectBuff() const {
    return _effectBuff;
}

// --- The way it faces

static void mirror(Node* node, bool isRight) {
    float width = std::abs(node->scaleX());
    node->setScaleX(isRight ? width : -width);
}

void UnitFigure::checkDirect(Vec2 direction) {
    bool isRight = direction.x > 0;
    if (!_anim || isRight == _isTurnRight) return;
    _isTurnRight = isRight;
    mirror(_anim->owner(), isRight);
    if (_teamFlag) mirror(_teamFlag->owner(), isRight);
}

bool UnitFigure::isTurnRight() const {
    return _anim ? _isTurnRight : getTeam() == 0;
}

// --- Movements outside its behaviours

static void loop(cCharacterObj* rig, const std::string& animation) {
    if (!rig) return;
    rig->getCurAction().endLoopedSound();
    rig->playActionLoop(animation);
    rig->getEyes()->playActionLoop(animation);
}

void UnitFigure::playIdle() {
    loop(_anim, "idle");
}

void UnitFigure::playCelebrity() {
    loop(_anim, "celebrate");
}

void UnitFigure::runActionScale() {
    constexpr int kPulse = 302;
    if (_heroMarker->isActing(kPulse)) return;
    auto to = [](float scale) { return act::ease(Ease::QuintOut, act::scaleTo(0.25f, scale)); };
    _heroMarker->run(act::sequence({to(0.7f), to(0.5f)}), kPulse);
}

// --- Colours and veils

static void setShaderBelow(Node* node, Shader* shader) {
    if (dynamic_cast<Sprite*>(node)) node->setShader(shader);
    for (const Ref<Node>& child : node->children()) setShaderBelow(child, shader);
}

void UnitFigure::setColorMask(Color color) {
    if (isHeartObj() || !_anim || color == _colorMask) return;
    _colorMask = color;
    if (!_tint) _tint = Shader::fromFiles("", "shaders/unit_tint.fsh");
    _tint->set("u_mix_color", color);
    color.a ? setShaderBelow(_anim->owner(), _tint) : wearOwnCloth();
}

// In the arena cats fight cats: rivals wear red. One shader for all lets them be drawn together.
void UnitFigure::wearOwnCloth() {
    constexpr const char* kRed = "RivalCloth";
    bool isRival = battle().isPVPMode() && getTeam() == 1;
    if (isRival && !Shader::byName(kRed))
        Shader::registerAs(kRed, Shader::fromFiles("", "shaders/rival_cloth.fsh"));
    setShaderBelow(_anim->owner(), isRival ? Shader::byName(kRed) : nullptr);
}

void UnitFigure::fadeTo() {
    if (!_template) return;
    _template->setOpacity(0);
    _template->owner()->run(act::fadeTo(0.5f, 255));
}

// --- What is shown around it

void UnitFigure::setVisibleRender(bool visible) {
    if (_template) _template->setVisible(visible);
}

void UnitFigure::setFocus(bool show, bool red) {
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

void UnitFigure::hideTopBar() {
    if (_barBlood) _barBlood->hide();
    shrinkAway(_grade);
    shrinkAway(_gradeEnemy);
    if (_teamFlag && _teamFlag->isVisible())
        _teamFlag->owner()->run(act::sequence({act::fadeOut(0.25f), act::hide()}));
}

void UnitFigure::setVisibleTopBar(bool visible) {
    if (_barBlood) _barBlood->setVisible(visible);
    if (Node* grade = gradeToShow()) grade->setVisible(visible);
}

void UnitFigure::resetTopBar() {
    constexpr float kGradeScale = 0.45f;
    for (Node* grade : {static_cast<Node*>(_grade.get()), _gradeEnemy.get()}) {
        if (!grade) continue;
        grade->stopAllActions();
        grade->setScale(kGradeScale);
    }
    showGrade();
    setVisibleTopBar(true);
    if (_barBlood) _barBlood->reset();
}

void UnitFigure::hideSpecialUI() {
    if (_barBlood) _barBlood->setVisible(false);
}

void UnitFigure::addEffectLight() {
    auto* light = layouts().createWithURL("nodes/light_effect.csb");
    addChild(light->owner(), -1);
    light->setAutoRemoved(0);
    light->setScale(0.5f);
    light->setPositionY(isFlying() ? 40 : 20);
    if (getTeam() == 1) light->owner()->setColor(colours::kRed);
}

// --- Effects of hits and healing

void UnitFigure::addAnimGetHit(Vec2 direction, const std::string& layout) {
    Weak<cNodeAction>& splash = _hitEffects[layout];
    if (!splash) {
        splash = layouts().createWithURL(layout);
        splash->addToParent(this);
    }
    splash->setPosition({0, _bodyRect.center().y});
    splash->setRotation(std::atan2(direction.y, direction.x) * 180 / std::numbers::pi_v<float>);
    splash->setVisible(true);
    splash->setAutoHide(0);
}

void UnitFigure::playEffectLightingHit(const std::string& name, const std::string& layout) {
    Node* present = child(name);
    auto* effect = present ? present->component<cNodeAction>(cNodeAction::COMPONENT_NAME) : nullptr;
    if (!effect) {
        effect = layouts().createWithURL(layout);
        effect->owner()->setName(name);
        effect->setPosition(getCenterOffset());
        effect->setScale(0.5f);
        effect->addToParent(this);
    }
    effect->setVisible(true);
    effect->setAutoHide(0);
}

void UnitFigure::playHealEffect() {
    if (!_healEffect) {
        _healEffect = layouts().createWithURL("armies/heal.csb");
        _healEffect->addToParent(this);
    }
    _healEffect->setVisible(true);
    _healEffect->setAutoHide(0);
}
