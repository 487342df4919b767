#include "game/battle/units/bar_blood.h"

#include "engine/widgets/text.h"
#include "game/ui/node_action.h"

static constexpr float kRestingScale = 0.4f;
static constexpr int kMarkerHides = 1989;

static void show(Node* node, bool visible) {
    if (node) node->setVisible(visible);
}

static void fill(LoadingBar* bar, float percent) {
    if (bar) bar->setPercent(percent);
}

void cBarBlood::onAdd() {
    _barRoot = owner()->find("blood_bar");
    _countDownNode = owner()->find("skill");
    _countDown = owner()->find<LoadingBar>("skill/skill_count_down");
    _health = owner()->find<LoadingBar>("blood_bar/pbBarBlood");
    _shield = owner()->find<LoadingBar>("blood_bar/pbBarShield");
    _magic = owner()->find<LoadingBar>("blood_bar/pbBarMage");
    _trail = owner()->find<LoadingBar>("blood_bar/pbBarBloodCD");
    _healthLabel = owner()->find<Text>("blood_bar/lblHealth");
    for (Node* hidden : {_countDownNode.get(), static_cast<Node*>(_health), static_cast<Node*>(_shield),
                         static_cast<Node*>(_magic)})
        show(hidden, false);

    Node* marker = owner()->parent()->find("anim_red");
    if (!marker) return;
    _redMarker = cNodeAction::create("game_play/bar_blood/blood_bar_red.csb");
    marker->addComponent(_redMarker);
    marker->setVisible(false);
}

void cBarBlood::setTeam(int team) {
    if (!_health) return;
    if (team != 0) _health->setPicture("ui/bar_small_fill_enemy.png");
    _health->setVisible(true);
}

// --- What it shows

void cBarBlood::setPercent(int health, int shield, int magic) {
    show(_shield, shield > 0);
    show(_magic, magic > 0);
    fill(_shield, float(shield));
    fill(_magic, float(magic));
    fill(_health, float(health));
    if (_trail && _health && _trail->percent() < _health->percent()) _trail->setPercent(_health->percent());
    if (_trailDelay > 0 || _isTrailPending) return;
    _isTrailPending = true;
    _trailDelay = 0.5f;
}

void cBarBlood::onUpdate(float dt) {
    if (_trailDelay > 0)
        _trailDelay -= dt;
    else if (_trail && _health && _trail->percent() > _health->percent())
        _trail->setPercent(_trail->percent() - 1);
    else
        _isTrailPending = false;
}

void cBarBlood::setCurHealth(int health) {
    if (_healthLabel && _healthLabel->isVisible()) _healthLabel->setText(std::to_string(health));
}

void cBarBlood::setVisibleHealthText(bool visible) {
    show(_healthLabel, visible);
}

LoadingBar* cBarBlood::getSkillCountDown() {
    show(_countDownNode, true);
    fill(_countDown, 0);
    return _countDown;
}

bool cBarBlood::isBarBloodRed() const {
    return _redMarker && _redMarker->isVisible();
}

void cBarBlood::setVisibleBarBloodRed(bool on) {
    if (!_redMarker) return;
    _redMarker->setVisible(on);
    if (on) _redMarker->playActionNoLoop("show");
}

void cBarBlood::setVisibleBloodSpirit(bool on) {
    show(_barRoot, !on);
    if (_countDownNode) _countDownNode->setY(on ? 19 : 0);
}

// --- Coming and going

void cBarBlood::setVisible(bool visible) {
    owner()->setVisible(visible);
    if (!visible) setVisibleBarBloodRed(false);
}

void cBarBlood::hide() {
    auto shrink = [] { return act::sequence({act::scaleTo(0.25f, 0), act::hide()}); };
    owner()->run(shrink());
    if (_redMarker) _redMarker->owner()->run(shrink(), kMarkerHides);
}

void cBarBlood::reset() {
    owner()->stopAllActions();
    owner()->setScale(kRestingScale);
    if (!_redMarker) return;
    _redMarker->owner()->stopActions(kMarkerHides);
    _redMarker->setVisible(false);
    _redMarker->setScale(kRestingScale);
}
