// The twelve bulbs on the rim of the lucky wheel.
#pragma once

#include <string>
#include <vector>

#include "game/ui/node_action.h"

class cLightBulbs : public Component {
public:
    void playIdle();             // at rest, in many colours
    void playRotate();           // a light runs round
    void playNormal(int index);  // all blink in the colour that this bulb has at rest
    void playBigWin(int index);

    void onAdd() override;

private:
    void setColorInit();
    void playAll(int index, const std::string& animation);

    std::vector<Ref<cNodeAction>> _bulbs;
};
