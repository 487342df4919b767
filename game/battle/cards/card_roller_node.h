// One card on the conveyor.
#pragma once

#include "engine/scene/node.h"
#include "game/battle/deck/card_level.h"

class cCardRollerNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardRollerNode";

    cCardRollerNode() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setCard(const cCardLevel& card);
    const cCardLevel& getCard() const { return _card; }

    void setSlotIdx(int slot);        // 0 is the right end; the card slides there
    void onUpdate();                  // once a tick, whatever its length
    bool isInTouch(Vec2 belt) const;  // a point of the belt

private:
    cCardLevel _card;
    Size _sizeHit;
    int _slot = 0;
    bool _isMoving = false;
};
