// Lets a figure stroll about its parent's area for as long as it exists.
#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "game/ui/node_action.h"

class cZombieMoveAround : public Component {
public:
    cZombieMoveAround(Size area, std::string walk) : _area(area), _walk(std::move(walk)) {}

    void moveAround();

    void onAdd() override;

private:
    Vec2 somewhere() const;

    Size _area;
    std::string _walk;  // its animation
    float _scaleX = 1;
};
