// A level that rises before the player's eyes: the bar fills once for every level gained, then up to the new
// experience, and hides.
#pragma once

#include <functional>

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"

class cExpBar : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cExpBar";
    cExpBar() { setName(COMPONENT_NAME); }

    // A new call begins anew.
    void setValue(int oldLevel, int newLevel, int oldExp, int oldExpMax, int newExp, int newExpMax);
    std::function<void()> _callBackEnd;  // to be set after setValue

    void onAdd() override;

private:
    void fill(int from, int to, std::function<void()> then);
    void fillLevels(int levels, int target);
    void end();

    Weak<LoadingBar> _bar;
    Weak<Text> _lblExp;
};
