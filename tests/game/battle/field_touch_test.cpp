// Fingers on units that stand on the battlefield.
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/ai_tracking.h"
#include "game/ui/tip_drag.h"
#include "tests/game/battle/battle_run.h"

class FieldTouches : public BattleRun {
protected:
    static void finger(TouchPhase phase, Vec2 point) {
        Input::finger(0, phase, view().getLayerGame()->toWorld(point));
        Loop::tick();
    }
    static void drag(cHero* unit, Vec2 to) {
        finger(TouchPhase::Began, unit->getMiddle());
        finger(TouchPhase::Moved, to);
        finger(TouchPhase::Ended, to);
    }
};

TEST_F(FieldTouches, SendUnitsToAPlaceAnEnemyOrAnEqual) {
    cHero *unit = place("Swordsman", 0, {200, 200}), *enemy = place("Zombie", 1, {600, 200});
    drag(unit, {300, 120});
    EXPECT_EQ(unit->getCurStateName(), STATE_MOVE_TO);
    finger(TouchPhase::Began, unit->getMiddle());
    EXPECT_EQ(view().getGameSpeed(), 0.25f) << "while the player decides";
    finger(TouchPhase::Ended, unit->getMiddle());
    EXPECT_EQ(view().getGameSpeed(), 1);
    drag(unit, enemy->getMiddle());
    EXPECT_EQ(unit->getCurStateName(), STATE_MOVE_TO_ATTACK);
    EXPECT_EQ(unit->_orderedTarget, enemy);

    cHero* equal = place("Swordsman", 0, {400, 250});
    drag(unit, equal->getMiddle());
    EXPECT_TRUE(unit->isDestroy());
    EXPECT_EQ(equal->getStar(), 2);
}

TEST_F(FieldTouches, EndAsTapsWhenTheNextFingerPlays) {
    cHero *unit = place("Swordsman", 0, {200, 200}), *enemy = place("Zombie", 1, {250, 200});
    auto thumb = [](TouchPhase phase, Vec2 point) {
        Input::finger(1, phase, view().getLayerGame()->toWorld(point));
        Loop::tick();
    };
    thumb(TouchPhase::Began, enemy->getMiddle());
    drag(unit, {400, 60});
    thumb(TouchPhase::Ended, {500, 250});
    EXPECT_EQ(view().getHeroFactory()._heroFocus, enemy);
    EXPECT_EQ(unit->getCurStateName(), STATE_MOVE_TO);
}

TEST_F(FieldTouches, AreObeyedAfterACast) {
    stopWaves();
    Vec2 goal{520, 90};
    cHero *unit = place("Archer", 0, {300, 150}), *near = place("GiantZombie", 1, {360, 150});
    cHero* enemy = place("GiantZombie", 1, {650, 230});
    for (cHero* giant : {near, enemy}) giant->setSubState(cHero::SUB_FROZEN, true);
    wait(1);
    unit->playAnimPiority("skill");
    drag(unit, goal);
    EXPECT_TRUE(waitUntil(15, [&] { return unit->position().distanceTo(goal) < 20; }));

    wait(2);
    unit->playAnimPiority("skill");
    drag(unit, enemy->getMiddle());
    wait(10);
    EXPECT_LT(enemy->getHealth(), enemy->getMaxHealth());
}

TEST_F(FieldTouches, MeanTheUnitThatTheyTouchInACrowd) {
    cHero *unit = place("Swordsman", 0, {200, 200}), *inFront = place("Archer", 0, {236, 172});
    cHero *equal = place("Swordsman", 0, {400, 200}), *nextToIt = place("Swordsman", 0, {436, 172});
    cHero* enemy = place("Zombie", 1, {472, 168});
    drag(equal, equal->getMiddle() + Vec2{2, -2});
    EXPECT_EQ(nextToIt->getStar(), 1) << "the finger has not left its own";
    drag(unit, equal->getMiddle());
    EXPECT_TRUE(unit->isDestroy());
    EXPECT_EQ(equal->getStar(), 2);

    cHero *behind = place("Swordsman", 0, {200, 200}), *covering = place("Swordsman", 0, {206, 194});
    drag(behind, enemy->getMiddle());  // within reach of an equal, too
    EXPECT_EQ(covering->_orderedTarget, enemy) << "of those under the finger, the one in front";
    EXPECT_EQ(nextToIt->getStar(), 1);
    EXPECT_FALSE(behind->_orderedTarget || inFront->_orderedTarget);
}

TEST_F(FieldTouches, LeaveUnitsThatAreOnlyTappedInTheirPlace) {
    cHero *unit = place("Swordsman", 0, {200, 200}), *enemy = place("Zombie", 1, {250, 200});
    unit->setStateBehavior(STATE_IDLE);
    drag(unit, unit->getMiddle() + Vec2{4, 3});
    EXPECT_NE(unit->getCurStateName(), STATE_MOVE_TO);
    EXPECT_FALSE(unit->_orderedTarget);
    finger(TouchPhase::Began, enemy->getMiddle());  // within reach of the unit, too
    finger(TouchPhase::Ended, enemy->getMiddle());
    EXPECT_EQ(unit->_orderedTarget, enemy);
}

TEST_F(FieldTouches, MarkAnEnemyForThoseWhoCanReachIt) {
    cHero *attacked = place("Swordsman", 0, {200, 200}), *archer = place("Archer", 0, {60, 200});
    cHero *bat = place("Bat", 1, {260, 200}), *nearer = place("Golem", 1, {180, 60});
    finger(TouchPhase::Began, bat->getMiddle());
    finger(TouchPhase::Ended, bat->getMiddle());
    EXPECT_EQ(archer->getHeroToAttack(), bat);
    EXPECT_EQ(attacked->getHeroToAttack(), nearer);

    auto isMarked = [](cHero* unit) { return unit->children()[0]->find("arrow_sel")->isVisible(); };
    EXPECT_TRUE(isMarked(bat));
    bat->playDie();
    wait(0.3);
    EXPECT_FALSE(isMarked(bat)) << "nobody aims at the dying";
    finger(TouchPhase::Began, nearer->getMiddle());
    finger(TouchPhase::Ended, nearer->getMiddle());
    EXPECT_TRUE(isMarked(nearer));
    view().endGame(cGameView::WON, false);
    wait(0.3);
    EXPECT_FALSE(isMarked(nearer)) << "its stones stay there";
}

TEST_F(FieldTouches, OnlyMergeUnitsInTheArena) {
    begin(0, cStage::ARENA);
    cHero *unit = place("Swordsman", 0, {200, 200}), *enemy = place("Zombie", 1, {600, 200});
    drag(unit, {300, 120});
    EXPECT_NE(unit->getCurStateName(), STATE_MOVE_TO);
    drag(unit, enemy->getMiddle());
    EXPECT_FALSE(unit->_orderedTarget);
    cHero* equal = place("Swordsman", 0, {400, 250});
    drag(unit, equal->getMiddle());
    EXPECT_EQ(equal->getStar(), 2);
    EXPECT_TRUE(view().getAITracking()->getDataSave().starts_with("merge_on_board;Swordsman;1;"));
}

TEST_F(FieldTouches, LetGoOfAUnitWhoseFingerWasLost) {
    cHero *first = place("Swordsman", 0, {200, 200}), *second = place("Archer", 0, {400, 200});
    finger(TouchPhase::Began, first->getMiddle());
    finger(TouchPhase::Began, second->getMiddle());
    finger(TouchPhase::Moved, {300, 100});
    finger(TouchPhase::Cancelled, {300, 100});
    for (cHero* unit : {first, second})
        EXPECT_NE(unit->getCurStateName(), STATE_MOVE_TO) << unit->getHeroID();
    wait(1);
    for (cHero* unit : {first, second})
        EXPECT_FALSE(unit->children()[0]->find("arrow_sel")->isVisible()) << unit->getHeroID();
}

TEST_F(FieldTouches, AreShownToWhoDoesNotBegin) {
    Node* hint = nullptr;
    for (const auto& child : view().getNodeUI()->children())
        if (dynamic_cast<cTipDrag*>(child.get())) hint = child;
    ASSERT_TRUE(hint);
    wait(5);
    EXPECT_FALSE(hint->isVisible());
    wait(3);
    EXPECT_TRUE(hint->isVisible());
    view().skipWave();
    wait(10);
    EXPECT_FALSE(hint->isVisible());
}
