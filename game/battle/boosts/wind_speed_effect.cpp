#include "game/battle/boosts/wind_speed_effect.h"

#include "game/ui/resources_ex.h"

cWindSpeedEffect::cWindSpeedEffect() {
    setName("cWindSpeedEffect");
    _wind = layouts().createWithURL("nodes/effect_x2_speed.csb");
    _wind->setVisible(false);
    addChild(_wind->owner());
    setUpdating(true);
}

void cWindSpeedEffect::update(float seconds) {
    Node::update(seconds);
    if (!isVisible()) return;
    if (_time > kPause) {
        _wind->setAutoHide(0);
        _time = 0;
    } else {
        _time += seconds;
    }
}
