// The bin for cards that the player doesn't want: a few times in a battle, with a pause between.
#pragma once

#include "engine/scene/node.h"

class RadialProgress;
class Text;

class cTrashCard : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cTrashCard";

    cTrashCard() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void onUpdate(float dt);

    bool isInTouch(Vec2 point) const;  // of the world
    void setOpen(bool isOpen);         // a card is held over it
    bool isDelayDone() const { return _elapsed >= _reloadTime; }
    bool isFullLimit() const { return _usesLeft < 1; }
    void start();  // a card has been thrown away

private:
    void doneCountDown();
    void showUses();

    Weak<RadialProgress> _sweep;
    float _elapsed = 0, _reloadTime = 0;
    int _usesLeft = 0;
};
