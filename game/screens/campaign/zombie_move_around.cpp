#include "game/screens/campaign/zombie_move_around.h"

#include "engine/base/chance.h"

void cZombieMoveAround::onAdd() {
    _scaleX = owner()->scaleX();
    owner()->setPosition(somewhere());
    owner()->setOpacity(0);
    owner()->run(act::fadeIn(1));
    if (auto* anim = owner()->component<cNodeAction>(cNodeAction::COMPONENT_NAME))
        anim->playActionLoop(_walk);
    moveAround();
}

Vec2 cZombieMoveAround::somewhere() const {
    return {Chance::unit() * _area.width, Chance::unit() * _area.height};
}

void cZombieMoveAround::moveAround() {
    constexpr float kLeg = 6;  // seconds
    Vec2 target = somewhere();
    owner()->setScaleX(target.x < owner()->position().x ? -_scaleX : _scaleX);
    owner()->run(act::sequence({act::moveTo(kLeg, target), act::call([this] { moveAround(); })}));
}
