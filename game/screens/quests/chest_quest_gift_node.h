// The chest that the points of challenges open, and how many there are. New points count up after a moment,
// when they have flown here.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;

class cChestQuestGiftNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cChestQuestGiftNode";
    cChestQuestGiftNode() { setName(COMPONENT_NAME); }

    void loadChest();  // shows what the player has now
    void onAdd() override;

private:
    void claim();
    void showPoints();
    void countUp();

    Weak<cNodeAction> _chest;
    int _shownPoints = 0;
    bool _isInstant = true;  // the next loadChest() doesn't count up
};
