#include "game/battle/waves/skip_wave.h"

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/game_view.h"
#include "game/core/sound.h"
#include "game/ui/node_action.h"

void cSkipWave::onAdd() {
    _nodeDesc = owner()->find("node_desc");
    _lblManaBonus = owner()->find<Text>("node_desc/lblManaBonus");
    if (Node* place = owner()->find("anim_effect"))
        place->addComponent(_icon = cNodeAction::create("nodes/coming_wave/incoming_wave_icon.csb"));
    _readySkip = owner()->find("anim_effect/root/ready_skip");
    addRing();
    if (auto* touch = owner()->find<Widget>("touch")) {
        touch->onClick([this] {
            cSound::playClick();
            touchSkip();
        });
    }
    auto* looks = cNodeAction::create("nodes/coming_wave/next_wave.csb");
    owner()->addComponent(looks);
    looks->playActionNoLoop("show");
    setState(IDLE);
}

// It runs out as the wave comes nearer.
void cSkipWave::addRing() {
    Node* root = owner()->find("anim_effect/root");
    if (!root) return;
    _ring = make<RadialProgress>();
    _ring->setPicture("nodes/coming_wave/time1.png");
    _ring->setAnchor({0.5f, 0.5f});
    _ring->setCounterClockwise(true);
    root->addChild(_ring, -1);
}

void cSkipWave::setState(int state) {
    _state = state;
    if (state == HIDDEN) return setVisible(false);
    if (state == CONFIRMED) {
        if (auto callback = _skipCallback) callback();
        if (auto callback = _waveCallback) callback();
        return;
    }
    if (_icon) _icon->playActionLoop(state == SELECTED ? "select" : "empty");
    if (_readySkip) _readySkip->setVisible(state == SELECTED);
    if (state == SELECTED) return;
    setVisible(true);
    if (_nodeDesc) _nodeDesc->setVisible(state == OFFERED);
    if (_ring) _ring->setPercent(100);
}

void cSkipWave::touchSkip() {
    if (_state == IDLE || _state == OFFERED)
        setState(SELECTED);
    else if (_state == SELECTED)
        setState(CONFIRMED);
}

void cSkipWave::showSkip(float seconds) {
    constexpr float kWholeRing = 10;  // seconds
    auto* mana = battle().getManaBar();
    if (!_nodeDesc || !_nodeDesc->isVisible()) return;
    if (_ring) _ring->setPercent(seconds * 100 / kWholeRing);
    if (_lblManaBonus && mana) _lblManaBonus->setText(format("+%d", int(mana->getManaRegen() * seconds)));
}
