// The air ship beside its missions: its level, how far the next one is, and when new missions come.
#pragma once

#include <functional>

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"

class cNodeAirShip : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cNodeAirShip";
    cNodeAirShip() { setName(COMPONENT_NAME); }

    void load();                           // experience fills the bar from what was shown before
    std::function<void()> _callBackReset;  // new missions have come

    void onAdd() override;

private:
    void fill(int exp, int most, bool isLevelUp);
    void countDown();

    Weak<Text> _lblLevel, _lblExp, _lblReset;
    Weak<LoadingBar> _bar;
    int _lastExp = -1, _lastLevel = 0;  // -1 before the first time
};
