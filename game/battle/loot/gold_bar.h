// Shows the player's gold during a battle.
#pragma once

#include "engine/widgets/text.h"
#include "game/core/data_listener.h"

class cGPGoldBar : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGPGoldBar";

    cGPGoldBar() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void onEnter() override;
    void onExit() override { _changes.onExit(); }

private:
    void updateGold();
    void showGold(int gold);

    cDataListener _changes;
    Weak<Text> _lblGold;
    int _curGold = 0;
};
