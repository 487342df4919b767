#include "game/battle/skills/polymorph.h"

#include "game/battle/behaviours/behavior_buff.h"
#include "game/battle/behaviours/behavior_sheep.h"
#include "game/battle/field/team.h"
#include "game/battle/skills/cast.h"
#include "game/rules/army/army_data.h"

void cSkillPolymorph::onLoaded() {
    _countDown.onComplete = [this] { makePolymorph(); };
}

cHero* cSkillPolymorph::findTarget() const {
    cHero* nearest = nullptr;
    int distance = 0;
    for (const Ref<cHero>& enemy : hero()->enemies().getListHero()) {
        bool isPossible = enemy->isCanTarget() && !enemy->isHeartObj() &&
                          !enemy->isSubState(cHero::SUB_SHEEP) && !enemy->isSubState(cHero::SUB_HIDDEN) &&
                          !enemy->isSkillDisable("skill_polymorph") && hero()->isCanAttack(enemy) &&
                          hero()->isInRange(enemy);
        int away = int(hero()->getDistance(enemy));
        if (!isPossible || (nearest && away >= distance)) continue;
        nearest = enemy;
        distance = away;
    }
    return nearest;
}

// From the choice on nobody else turns it into one.
void cSkillPolymorph::makePolymorph() {
    Weak<cHero> target = findTarget();
    auto* gesture = target ? enterCast<cBehaviorBuff>(*hero(), STATE_BUFF) : nullptr;
    if (!gesture) return;
    target->setSubState(cHero::SUB_SHEEP, true);
    _countDown.isPaused = true;
    gesture->castCallback = [this, target] { makeSheepEnemy(target); };
    gesture->cancelCallback = [this, target] {
        _countDown.isPaused = false;
        if (target) target->setSubState(cHero::SUB_SHEEP, false);
    };
}

void cSkillPolymorph::makeSheepEnemy(cHero* target) {
    _countDown.isPaused = false;
    if (!target) return;
    target->setSubState(cHero::SUB_SHEEP, false);
    auto* sheep = target->isCanTarget() ? target->setPriorityState<cBehaviorSheep>(STATE_SHEEP) : nullptr;
    if (!sheep) return;
    sheep->stroll(getValue("time_effect"), getValue("speed_move") / cArmyData::kSpeedUnit);
    target->checkForceVisibleAssasin();
    activeSkill();
}
