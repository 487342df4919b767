#include "game/battle/field/bar_blood_castle.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/rules/player/user_profiler.h"

void cBarBloodCastle::onAdd() {
    _health = owner()->find<LoadingBar>("pbBarBlood");
    _trail = owner()->find<LoadingBar>("pbBarBloodCD");
    _lblHealth = owner()->find<Text>("lblCurHealth");
    _lblName = owner()->find<Text>("lblName");
    owner()->setScale(0.9f);
    if (_trail) _trail->setPercent(100);
    if (_lblName) _lblName->setVisible(false);
}

void cBarBloodCastle::setPercent(int health, int maxHealth) {
    if (_lblHealth) _lblHealth->setText(format("%d/%d", health, maxHealth));
    if (_health) _health->setPercent(maxHealth > 0 ? float(int64_t(health) * 100 / maxHealth) : 0);
}

void cBarBloodCastle::setPlayerName(const std::string& name) {
    if (!_lblName) return;
    _lblName->setText(cUserProfiler::shownName(name));
    _lblName->setVisible(true);
}

void cBarBloodCastle::setFlip() {
    for (LoadingBar* bar : {_health.get(), _trail.get()})
        if (bar) bar->setFromRight(true);
    if (_health) _health->setPicture("game_play/bar_blood/HP_castle_red.png");
    if (Node* icon = owner()->find("ic_castle")) {
        icon->setX(163);
        icon->setPicture("new_ui/icon_castle_red.png");
    }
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
