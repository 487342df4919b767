#include "game/battle/attacks/bounce_effect.h"

#include <algorithm>

#include "game/battle/field/team.h"

bool cBounceEffect::isBounced(const cHero* hero) const {
    return std::find_if(_heroesBounced.begin(), _heroesBounced.end(),
                        [&](auto& bounced) { return bounced.get() == hero; }) != _heroesBounced.end();
}

cHero* cBounceEffect::findNext(const cTeam& enemies, Vec2 from, const cHero* struck) const {
    cHero* nearest = nullptr;
    float reach = float(radius);
    for (const Ref<cHero>& hero : enemies.getListHero()) {
        float way = from.distanceTo(hero->position());
        if (!hero->isAvailable() || hero == struck || isBounced(hero) || way > reach) continue;
        if (nearest && way == reach) continue;  // of equals, who came first
        nearest = hero;
        reach = way;
    }
    return nearest;
}

int cBounceEffect::getDamage() const {
    int percent = percentDamage - (int(_heroesBounced.size()) - 2) * percentReduce;
    return percent >= 1 ? int(damage * percent / 100.0) : 0;
}
