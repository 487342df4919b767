// Tells a callback at every step how far the time has come, from above 0 to 1.
#pragma once

#include <functional>

#include "engine/scene/action.h"

class StickTimer : public IntervalAction {
public:
    static StickTimer* create(float duration, std::function<void(float)> onStep) {
        return make<StickTimer>(duration, std::move(onStep));
    }
    StickTimer(float duration, std::function<void(float)> onStep)
        : IntervalAction(duration), _onStep(std::move(onStep)) {}

    void update(float t) override {
        if (auto callback = _onStep; callback && t > 0) callback(t);
    }
    Ref<Action> copy() const override { return makeRef<StickTimer>(float(duration()), _onStep); }

private:
    std::function<void(float)> _onStep;
};
