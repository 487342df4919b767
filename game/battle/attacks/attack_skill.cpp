#include "game/battle/attacks/attack_skill.h"

#include "game/battle/game_view.h"
#include "game/ui/resources_ex.h"

void cAttackSkill::setCaster(cHero* caster, int damage) {
    attackInfo = {damage, caster};
    attackInfo.isCheckMiss = false;
    _team = caster->getTeam();
}

cTeam& cAttackSkill::enemies() const {
    return battle().getTeam(1 - _team);
}

cNodeAction* cAttackSkill::addPicture(const std::string& layout, Vec2 at) {
    auto* picture = layouts().createWithURL(layout);
    picture->setPosition(at);
    picture->setScale(kScale);
    picture->setSpeedUp(battle().getGameSpeed());
    return _pictures.emplace_back(picture);
}

void cAttackSkill::setSpeedUpAtk(float factor) {
    for (auto& picture : _pictures)
        if (picture) picture->setSpeedUp(factor);
}

void cAttackSkill::setVisible(bool visible) {
    cAttackBase::setVisible(visible);
    if (!visible) setSpeedUpAtk(0);  // the battle is over: it hurts nobody now
    for (auto& picture : _pictures)
        if (picture) picture->setVisible(visible);
}

void cAttackSkill::destroy() {
    cAttackBase::destroy();
    for (auto& picture : _pictures)
        if (picture) picture->owner()->removeFromParent();
}
