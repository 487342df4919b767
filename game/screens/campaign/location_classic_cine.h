// A small siege before the campaign's gate: zombies rise, march and strike until a volley ends them. Every 16
// seconds it begins anew.
#pragma once

#include <vector>

#include "game/ui/node_action.h"

class cLocationClassicCine : public Component {
public:
    void playActions();

    void onAdd() override;

private:
    struct Actor {
        Weak<cNodeAction> anim;
        Weak<Node> spot;  // which moves
        Vec2 home;
    };
    void addActor(Node* spot, const char* figure);
    void march(size_t index);
    void shoot();

    std::vector<Actor> _actors;
    Weak<cNodeAction> _arrows;
};
