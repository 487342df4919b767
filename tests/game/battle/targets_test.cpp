// Whom units turn to, how far they reach, and how they step.
#include "game/battle/field/list_marker_point.h"
#include "game/battle/skills/control_statuses.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

class Targets : public BattleRun {};

TEST_F(Targets, AreThePlayersOrderThenTauntsThenHisMark) {
    cHero* cat = place("Swordsman", 0, {300, 150});
    cHero* near = place("Zombie", 1, {350, 150});
    cHero* marked = place("Zombie", 1, {400, 150});
    cHero* taunter = place("Zombie", 1, {450, 150});
    cHero* ordered = place("Zombie", 1, {500, 150});
    EXPECT_EQ(cat->getHeroToAttack(), near);
    view().getHeroFactory()._heroFocus = marked;
    EXPECT_EQ(cat->getHeroToAttack(), marked);
    auto* taunt = make<cGetTaunt>();
    cat->addComponent(taunt);
    taunt->playTaunt(taunter);
    EXPECT_EQ(cat->getHeroToAttack(), taunter);
    cat->_orderedTarget = ordered;
    EXPECT_EQ(cat->getHeroToAttack(), ordered);
    ordered->setSubState(cHero::SUB_VANISHED, true);
    EXPECT_EQ(cat->getHeroToAttack(), taunter) << "nobody waits for who can't be hurt now";
    ordered->setSubState(cHero::SUB_VANISHED, false);
    EXPECT_EQ(cat->getHeroToAttack(), ordered);
    ordered->destroy();
    EXPECT_EQ(cat->getHeroToAttack(), taunter);
}

TEST_F(Targets, InTheAirAreForRangersAndGuardsOnly) {
    cHero* bat = place("Bat", 1, {400, 150});
    for (auto [army, reaches] : {std::pair{"Archer", true}, {"CatRock", true}, {"Swordsman", false}})
        EXPECT_EQ(place(army, 0, {300, 150})->isCanAttack(bat), reaches) << army;
}

TEST_F(Targets, AreReachedToTheWholePixel) {
    cHero* archer = place("Archer", 0, {100, 150});
    cHero* enemy = place("Zombie", 1, {100, 150});
    int reach = int(archer->getRangeToAttack(enemy));
    for (auto [distance, isReached] : {std::pair{float(reach), true}, {float(reach) + 0.5f, false}}) {
        enemy->setPosHero({100 + distance, 150});
        EXPECT_EQ(archer->isInRangeToAttack(enemy), isReached) << distance;
    }
    enemy->setPosHero({150, 150});
    enemy->setSubState(cHero::SUB_UNDERGROUND, true);
    EXPECT_FALSE(archer->isInRangeToAttack(enemy));
}

TEST_F(Targets, AreFacedFromTheStart) {
    for (int team : {0, 1})
        EXPECT_EQ(place("Swordsman", team, {400, 150})->getAnim()->getScaleX() > 0, team == 0);
}

TEST_F(Targets, AreNeverOverrun) {
    cHero* cat = place("Swordsman", 0, {100, 150});
    cat->updateMovement({50, 150}, 10);
    EXPECT_EQ(cat->position(), (Vec2{90, 150}));
    EXPECT_FALSE(cat->isTurnRight());
    cat->updateMovement({87, 150}, 10);
    EXPECT_EQ(cat->position(), (Vec2{87, 150}));
    view().setSpeedUp(2);
    cat->updateMovement({187, 150}, 10);
    EXPECT_EQ(cat->position(), (Vec2{107, 150}));
    EXPECT_TRUE(cat->isTurnRight());
}

TEST_F(Targets, LeaveNoPlaceInTheFormationTaken) {
    auto& markers = view().getListMarkerPoint();
    cHero* cat = place("Swordsman", 0, {100, 150});
    for (int move = 0; move < 20; ++move) cat->updateMarkerPoint(true);
    cMarkerPoint held = cat->getMarkerPoint();
    cat->_fixMarkerPoint = markers.getPosCastle(0);
    cat->updateMarkerPoint(false);
    for (int i = 0; auto* marker = markers.getMarker(cMarkerPoint::MELEE, i); ++i)
        EXPECT_FALSE(marker->isUsing) << i << " of " << held.idx;
}
