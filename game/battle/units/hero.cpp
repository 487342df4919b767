#include "game/battle/units/hero.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/widgets/shapes.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/hero_skill_duration.h"
#include "game/battle/skills/hit_talents.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/health_effect.h"
#include "game/core/random.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"

static const cArmyData* findArmy(const std::string& id) {
    return armies().getArmy(id);
}

cHero* cHero::create(const cHeroInfo& info) {
    if (!findArmy(info.id)) {
        warnOnce("there is no unit called %s", info.id);
        return nullptr;
    }
    auto* hero = make<cHero>();
    hero->setHeroInfo(info);
    hero->load();
    return hero;
}

cHero::cHero() : _healthEffect(makeRef<cHealthEffect>(this)) {}
cHero::~cHero() = default;

// --- Loading

void cHero::load() {
    _army = findArmy(_info.id);
    setClassHero(_army->getClassIndex());
    initRenderTemplate();
    if (getTeam() == 1) placeAtRightEdge();
    createRender();
    loadStats();
    addPhysics();
    addStateMachine();
    warnEnemies();
}

void cHero::placeAtRightEdge() {
    const Rect& field = battle()._rectGame;
    setPosHero({field.width - 40, field.y + 20 + Dice::unit() * (field.height - 20)});
}

void cHero::addPhysics() {
    const ulo::Json& physics = _army->getPhysics();
    float width = physics.toFloat("width", 40);
    setRadiusCollide(width, physics.toFloat("height", width), physics.toInt("offsetY"));
    if (_isShowRangeDebug[getTeam()]) addDebugRange();
}

void cHero::addStateMachine() {
    _stateMachine = make<cStateMachine>();
    addComponent(_stateMachine);
    _bounce = makeRef<cBehaviorBounce>(this);
    playStateDefault();
}

void cHero::playStateDefault() {
    std::string state = _army->getForceDefaultState();
    if (state.empty()) state = isOrc() && getTeam() == 1 ? STATE_MOVE_TO_APPEAR : STATE_IDLE;
    setStateBehavior(state);
    if (!getCurState()) setStateBehavior(STATE_IDLE);  // nobody stands there without a plan
}

// Who kills the weak at once is a danger to the other side.
void cHero::warnEnemies() {
    auto* skill = getSkill<cSkillInstaneKill>();
    if (!skill) return;
    int radius = int(getRangeToAttack() + float(2 * _stats.area.radiusW));
    enemies().addRangeDangerous({skill->getValue(), this, radius});
}

// --- Who it is

cTeam& cHero::friends() const {
    return battle().getTeam(getTeam());
}

cTeam& cHero::enemies() const {
    return battle().getTeam(1 - getTeam());
}

// --- One tick

static void countDown(float& seconds, float dt) {
    if (seconds > 0) seconds -= dt;
}

void cHero::onUpdate(float dt) {
    if (!_isAvailable) return updateDeath(dt);
    update(dt);  // skills and statuses
    countDown(_moveDelay, dt);
    recoverMagicHealth(dt);
    if (cBarBlood* bar = getBarBlood()) bar->onUpdate(dt);
    updateEffects(dt);
    countDown(_atkCoolDown, dt);
    if (_bounce) _bounce->onStateUpdate(dt);
    if (isSubState(SUB_STUNNED) || isSubState(SUB_FROZEN)) return;
    if (_stateMachine) _stateMachine->onUpdate(dt);
    freeGoneLinks();
}

void cHero::updateDeath(float dt) {
    if (!_isDestroy && _stateMachine) _stateMachine->onUpdate(dt);
}

void cHero::recoverMagicHealth(float dt) {
    if (_stats.magicRegen <= 0) return;
    if (_magicClock < 1) {
        _magicClock += dt;
        return;
    }
    _magicClock = 0;
    float amount = _stats.magicRegen;
    if (auto* cut = getSkill(STATUS_REDUCE_HEALING); cut && cut->isActive())
        amount -= amount * float(cut->getValue()) / 100;
    _magicHealth = std::min(_maxMagicHealth, _magicHealth + std::max(amount, 0.f));
    updateBloodBar();
}

void cHero::updateEffects(float dt) {
    for (size_t i = 0, count = _effects.size(); i < count; ++i)
        if (Ref<cHeroGetNode> effect = _effects[i].get(); effect && effect->isVisible()) effect->onUpdate(dt);
}

void cHero::freeGoneLinks() {
    for (int slot = 0; slot < int(_links.size()); ++slot) {
        const cHero* attacker = _links[size_t(slot)];
        if (attacker && !attacker->isAvailable()) setLinkConnect(slot, nullptr);
    }
}

// --- Its time

void cHero::setPause(bool pause) {
    if (pause == _isPaused) return;
    _isPaused = pause;
    if (pause)
        pauseTree();
    else
        resumeTree();
}

void cHero::setSpeedUp(float factor) {
    if (_isDestroy) return;
    _speedUp = factor;
    float speed = factor * _speedUpDefault;
    if (_template) _template->setSpeedUp(speed);
    if (cCharacterObj* rig = getAnim()) {
        rig->setSpeedUp(speed);
        rig->getEyes()->setSpeedUp(speed);
    }
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->setSpeedUp(factor);
}

void cHero::setSpeedUpDefault(float factor) {
    _speedUpDefault = factor == 0 ? 1 : factor;
    setSpeedUp(_speedUp);
}

// --- Skills

cHeroSkill* cHero::getSkill(std::string_view name) const {
    if (!_isAvailable) return nullptr;
    auto found =
        std::find_if(_skills.begin(), _skills.end(), [&](auto* skill) { return skill->name() == name; });
    return found == _skills.end() ? nullptr : *found;
}

void cHero::cancelSkill() {
    if (!_isAvailable) return;
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->cancelSkill();
}

void cHero::setFullCountDownSkill() {
    for (auto* skill : _skills) skill->_countDown.elapsed = skill->_countDown.duration;
}

void cHero::addHeroEffect(cHeroGetNode* effect) {
    addChild(effect);
    _effects.push_back(effect);
}

Node* cHero::getHeroEffect(std::string_view name) const {
    return child(name);
}

void cHero::addSkillImportal() {
    cHeroSkillDuration::give(*this, STATUS_IMPORTAL, 0, 2);
}

bool cHero::isSkillDisable(std::string_view name) const {
    return !_army || _army->isSkillDisable(name);
}

// --- States

cStateMachine* cHero::getStateMachine() const {
    return _stateMachine;
}

cStateMachineBehavior* cHero::getCurState() const {
    return _stateMachine ? _stateMachine->getCurState() : nullptr;
}

std::string_view cHero::getCurStateName() const {
    auto* state = _isDestroy ? nullptr : getCurState();
    return state ? std::string_view(state->getStateName()) : std::string_view();
}

cStateMachineBehavior* cHero::setStateBehavior(std::string_view name) {
    return _stateMachine ? _stateMachine->setState(name) : nullptr;
}

cStateMachineBehavior* cHero::setPriorityState(std::string_view name) {
    return _stateMachine ? _stateMachine->setPriorityState(name) : nullptr;
}

std::string cHero::getAnimName(const std::string& name) const {
    if (isSubState(SUB_RAGE) && _anim && _anim->isExistAction("rage_" + name)) return "rage_" + name;
    return isHyridRange() && !_isMeleeAtk ? "range_" + name : name;
}

cBehaviorAction* cHero::playAnimPiority(const std::string& anim) {
    auto* action = setPriorityState<cBehaviorAction>(STATE_SKILL);
    if (action) action->playAnim(anim);
    return action;
}

// --- Hiding

void cHero::setVisibleAssasin(bool visible) {
    constexpr int kVeil = 303;
    if (visible != isSubState(SUB_HIDDEN) || !getSkill(kAssasinDash)) return;
    auto* stun = getSkill(cHeroSkillGetStun::COMPONENT_NAME);
    bool isHeld = (stun && stun->isActive()) || isSubState(SUB_FROZEN) || getCurStateName() == STATE_SHEEP;
    if (!visible && isHeld) return;
    if (_anim) {  // not at once: between two targets it may do both within a moment
        _anim->owner()->stopActions(kVeil);
        _anim->owner()->run(act::fadeTo(0.2f, visible ? 255 : 100), kVeil);
    }
    setSubState(SUB_HIDDEN, !visible);
}

void cHero::checkForceVisibleAssasin() {
    setVisibleAssasin(true);
}

// --- What it reaches, for developers

static constexpr const char* kDebugRange = "DebugRange";

void cHero::addDebugRange() {
    if (child(kDebugRange)) return;
    constexpr float kLine = 2;
    auto* ranges = make<DrawNode>();
    ranges->setName(kDebugRange);
    ranges->rect(_bodyRect, colours::kWhite, kLine);
    ranges->circle({}, _stats.rangeAttack, colours::kGold, kLine);
    if (_stats.rangeMelee > 0) ranges->circle({}, _stats.rangeMelee, colours::kRed, kLine);
    if (_stats.rangeBlind > 0) ranges->circle({}, float(_stats.rangeBlind), colours::kGrey, kLine);
    ranges->circle({}, _stats.rangeVision, colours::kBlue, kLine);
    addChild(ranges);
}

void cHero::removeDebugRange() {
    if (Node* ranges = child(kDebugRange)) ranges->removeFromParent();
}
