// The player's rank points on the arena's building, with the way to the next gift for them.
#pragma once

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"

class cRankLabel : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRankLabel";
    cRankLabel() { setName(COMPONENT_NAME); }

    void setRankPoint(int points);
    void refesh() { setRankPoint(_points); }
    void runActionUpdate(int oldPoints);  // from there to what the player has now

    void onAdd() override;

private:
    int _points = 0;
    Weak<LoadingBar> _bar;
    Weak<Text> _lblPoint;
};
