// Sits on a list and knows whether a finger scrolls it, so that its items don't take that for a tap.
#pragma once

#include "engine/widgets/widget.h"

class cCheckSCrollEnable : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCheckSCrollEnable";

    cCheckSCrollEnable() { setName(COMPONENT_NAME); }

    bool isScrolling() const { return _isScrolling; }
    void setReleaseDelay(float seconds) { _releaseDelay = seconds; }  // it stays true so long after the end

    void touchEvent(const Touch& touch);
    void onAdd() override;

private:
    bool _isScrolling = false;
    float _releaseDelay = 0;
};
