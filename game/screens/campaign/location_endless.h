// The tower of endless battles: the gold zombies that have gathered there, and when the next one comes.
#pragma once

#include <array>

#include "engine/widgets/text.h"

class cLocationEndless : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cLocationEndless";
    cLocationEndless() { setName(COMPONENT_NAME); }

    void checkGoldZombies();  // after some have come, or have been taken

    void onAdd() override;

private:
    void addZombies();
    void showTimeLeft();

    Weak<Node> _gold;
    Weak<Text> _lblCur, _lblTime;
};
