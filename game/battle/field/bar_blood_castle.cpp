#include "game/battle/field/bar_blood_castle.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/node_effects.h"

static constexpr const char *kGreenBar = "ui/bar_fill.png",
                            *kRedBar = "game_play/bar_blood/HP_castle_red.png";
static constexpr int kDanger = 30;  // percent

void cBarBloodCastle::onAdd() {
    _health = owner()->find<LoadingBar>("pbBarBlood");
    _trail = owner()->find<LoadingBar>("pbBarBloodCD");
    _lblHealth = owner()->find<Text>("lblCurHealth");
    _lblName = owner()->find<Text>("lblName");
    _emblem = owner()->find("ic_castle");
    owner()->setScale(0.9f);
    if (_trail) _trail->setPercent(100);
    if (_lblName) _lblName->setVisible(false);
}

void cBarBloodCastle::setPercent(int health, int maxHealth) {
    if (_lblHealth) _lblHealth->setText(format("%d/%d", health, maxHealth));
    int percent = maxHealth > 0 ? int(int64_t(health) * 100 / maxHealth) : 0;
    if (_health) _health->setPercent(float(percent));
    setAlarm(percent < kDanger && health > 0);
}

// The bar turns red, and the emblem beats like a heart.
void cBarBloodCastle::setAlarm(bool isInDanger) {
    if (!_emblem || !_health || std::exchange(_isInDanger, isInDanger) == isInDanger) return;
    if (!_isFlipped) _health->setPicture(isInDanger ? kRedBar : kGreenBar);
    _emblem->stopAllActions();
    _emblem->setScale(1);
    if (isInDanger) cGameUtils::runActionScale2(_emblem, 1, true, 1.25f);
}

void cBarBloodCastle::setPlayerName(const std::string& name) {
    if (!_lblName) return;
    _lblName->setText(cUserProfiler::shownName(name));
    _lblName->setVisible(true);
}

void cBarBloodCastle::setFlip() {
    constexpr float kWidth = 167;
    _isFlipped = true;
    for (LoadingBar* bar : {_health.get(), _trail.get()})
        if (bar) bar->setFromRight(true);
    for (Node* part :
         std::initializer_list<Node*>{_health.get(), _trail.get(), _lblHealth.get(), _emblem.get()})
        if (part) part->setX(kWidth - part->position().x);
    if (_health) _health->setPicture(kRedBar);
    if (_emblem) _emblem->setPicture("new_ui/icon_castle_red.png");
    if (!_lblName) return;
    _lblName->setAnchor({1, 0.5f});
    _lblName->setAlign(Text::Align::Right, Text::VerticalAlign::Center);
    _lblName->setX(140);
}

void cBarBloodCastle::onUpdate() {
    constexpr float kStep = 0.5f;
    if (_trail && _health && _trail->percent() > _health->percent())
        _trail->setPercent(_trail->percent() - kStep);
}
