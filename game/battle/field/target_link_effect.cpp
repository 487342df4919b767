#include "game/battle/field/target_link_effect.h"

#include <algorithm>

#include "game/battle/deck/card_generate.h"
#include "game/battle/field/path_node.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

cTargetLinkEffect* cTargetLinkEffect::create() {
    constexpr const char* kLayout = "nodes/effect/effect_merge_line.csb";
    return layouts().createOnlyNodeWithURL(kLayout)->obtain<cTargetLinkEffect>();
}

void cTargetLinkEffect::onAdd() {
    owner()->setVisible(false);
    _finger = layouts().createWithURL("nodes/effect/effect_merge_army.csb");
    _finger->setVisible(false);
    _finger->setScale(0.5f);
    battle().addToGameView(_finger->owner(), 0);
}

void cTargetLinkEffect::setTarget(cHero* held) {
    if (_held && !held) _finger->setAutoHideAnim("hide");
    _held = nullptr;
    setLink(nullptr);
    _held = held;
    owner()->setVisible(held);
    for (auto& path : _paths) path->setVisible(false);
    if (!held) return;
    _posTouch = _goal = held->position();
    _finger->playActionLoop("idle");
    onUpdate();
}

// --- What the finger points at

// Null while the finger has hardly left the one that is held.
static cHero* ifNearer(cHero* unit, const cHero& held, Vec2 point) {
    auto wayTo = [point](const cHero& one) { return one.getMiddle().distanceTo(point); };
    return unit && wayTo(*unit) < wayTo(held) ? unit : nullptr;
}

cHero* cTargetLinkEffect::findPartner(Vec2 point) const {
    if (!_held->isCanMerge()) return nullptr;
    cHero* partner = _held->friends().findTouched(point, [this](const cHero& unit) {
        return unit.isCanMerge() && battle().getDeck().isCanMerge(*_held, unit);
    });
    return ifNearer(partner, *_held, point);
}

cHero* cTargetLinkEffect::findEnemy(Vec2 point) const {
    if (!_isEnemyLink || _held->isHealer()) return nullptr;
    cHero* enemy = _held->enemies().findTouched(
        point, [this](const cHero& unit) { return unit.isAvailable() && _held->isCanAttack(&unit); });
    return ifNearer(enemy, *_held, point);
}

void cTargetLinkEffect::onTouchMove(Vec2 point, Vec2 goal) {
    if (!_held) return;
    _posTouch = point;
    _goal = goal;
    cHero *partner = findPartner(point), *enemy = findEnemy(point);
    bool isEnemyMeant = enemy && (!partner || cTeam::isMeantBefore(*enemy, *partner, point));
    setLink(isEnemyMeant ? enemy : partner);
    updateLinkRender();
}

void cTargetLinkEffect::setLink(cHero* unit) {
    if (unit == _heroLink) return;
    if (_heroLink && _heroLink->isAvailable()) _heroLink->setFocus(false, false);
    _heroLink = unit;
    bool isEnemy = unit && unit->getTeam() == 1;
    if (unit) unit->setFocus(true, isEnemy);
    if (_held) _held->setFocus(true, isEnemy);
}

// --- What is seen

void cTargetLinkEffect::onUpdate() {
    if (!_held) return;
    if (!_held->isAvailable()) return setTarget(nullptr);
    bool isAway =
        _heroLink && _heroLink->getTeam() == 1 && !_heroLink->isCollideCircle(_posTouch, cTeam::kFingerReach);
    if (_heroLink && (isAway || !_heroLink->isAvailable())) setLink(nullptr);
    updateLinkRender();
    checkMergeAvail();
}

void cTargetLinkEffect::updateLinkRender() {
    constexpr float kBeyond = 20, kHeight = 33;
    Vec2 from = _held->position(), to = _heroLink ? _heroLink->position() : _goal;
    owner()->setPosition(from);
    owner()->setRotation(turnTowards(to - from));
    bool isEnemy = _heroLink && _heroLink->getTeam() == 1;
    auto strip = [&](const char* name, bool isShown) {
        Node* line = neededPart(owner(), name);
        line->setVisible(isShown);
        line->setSize({from.distanceTo(to) + kBeyond, kHeight});
    };
    strip("bg_team_link", _heroLink && !isEnemy);
    strip("bg_enemy_link", isEnemy);
    strip("bg_move_to", !_heroLink);
    _finger->setPosition(to);
    _finger->setVisible(!_heroLink);
}

void cTargetLinkEffect::checkMergeAvail() {
    size_t used = 0;
    if (_held->isCanMerge()) {
        for (const Ref<cHero>& unit : _held->friends().getListHero()) {
            if (!unit->isCanMerge() || !battle().getDeck().isCanMerge(*_held, *unit)) continue;
            if (used == _paths.size()) {
                _paths.emplace_back(make<cPathNode>());
                battle().addToGameView(_paths.back(), 0);
            }
            _paths[used]->setVisible(true);
            _paths[used++]->setPath(_held->position(), unit->position());
        }
    }
    for (size_t i = used; i < _paths.size(); ++i) _paths[i]->setVisible(false);
}
