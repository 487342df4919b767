// Where clocks, pauses, skills and records meet: nobody wins by a trick, and nobody is stuck.
#include "game/battle/arena/ai_logic.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/list_marker_point.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/control_statuses.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/talents_list.h"
#include "tests/game/battle/battle_run.h"

class FairPlay : public BattleRun {
protected:
    using Pause = cGameView::Pause;

    static cHero* enemy(const std::string& army, Vec2 at) {
        cHero* unit = place(army, 1, at);
        unit->setSubState(cHero::SUB_APPEARING, false);
        return unit;
    }
    static cHeroSkill* teach(cHero* unit, const std::string& name) {
        cHeroSkill* skill = unit->getSkill(name);
        if (!skill) {
            skill = cTalentsList::createComponent(name);
            skill->setName(name);
            unit->addComponent(skill);
        }
        skill->loadTalent(1, unit->getArmyData()->getTalents().at(name));
        return skill;
    }
    static void freeze(cHero* unit, float seconds) {
        auto* ice = make<cGetFreeze>();
        ice->setName(cGetFreeze::EFFECT_NAME);
        unit->addHeroEffect(ice);
        ice->setTimeEffect(seconds);
    }
};

// --- One clock

TEST_F(FairPlay, SlowMotionBringsNothingButTimeToThink) {
    stopWaves();
    cHero* walker = place("Swordsman", 0, {100, 150});
    walker->setStateBehavior<cBehaviorMoveTo>(STATE_MOVE_TO)->moveTo({700, 150});
    auto passed = [&](float speed, double seconds) {
        view().setSpeedUp(speed);
        view().getManaBar()->setMana(0);
        float clock = view()._battleClock, x = walker->position().x;
        wait(seconds);
        return std::array{view()._battleClock - clock, view().getManaBar()->getCurMana(),
                          walker->position().x - x};
    };
    auto usual = passed(1, 1), slow = passed(0.25f, 4);
    for (size_t i = 0; i < usual.size(); ++i) EXPECT_NEAR(slow[i], usual[i], 0.1 * usual[i] + 0.1);

    cHero *knight = place("Knight", 0, {100, 60}), *target = enemy("Zombie", {300, 60});
    target->setSubState(cHero::SUB_FROZEN, true);
    cStrike strike;
    dynamic_cast<cHeroSkillStrike&>(*teach(knight, "skill_spirit_wave")).hit(target, strike);
    wait(0.7);
    EXPECT_TRUE(target->isFullHealth()) << "the wave is slow, too";
    wait(1.3);
    EXPECT_FALSE(target->isFullHealth());
}

TEST_F(FairPlay, APauseLastsAsLongAsAnybodyHoldsIt) {
    view().setPause(true, Pause::MENU);
    view().setPause(true, Pause::AD);
    view().setPause(false, Pause::AD);
    EXPECT_TRUE(view().isPause()) << "cards that arrive don't end the pause of the menu";
    view().setPause(false, Pause::MENU);
    EXPECT_FALSE(view().isPause());
}

TEST_F(FairPlay, APauseTakesTheCardOutOfTheHand) {
    wait(1);
    cHeroBarList& hand = *view().getHeroBarList();
    Vec2 card = hand.getCardOnHand(0)->getPosSlot(), there = view().convertToWorldSpace({300, 150});
    for (bool isEnd : {false, true}) {
        Input::finger(0, TouchPhase::Began, card);
        Loop::tick();
        isEnd ? view().endGame(cGameView::LOST, false) : view().setPause(true);
        Input::finger(0, TouchPhase::Moved, there);
        Loop::tick();
        if (!isEnd) view().setPause(false);
        Input::finger(0, TouchPhase::Ended, there);
        Loop::tick();
        EXPECT_TRUE(view().getTeam(0).getListHero().empty());
    }
}

// --- An opponent's record

TEST_F(FairPlay, ARecordMayNotDoWhatNobodyCan) {
    cSingleton<cPvPData>::GetInstance()->loadData("{\"data\":{\"db_castle\":\"" +
                                                  cUtils::convertToBase64("SLOT_ARMY_0:CatRock;") + "\"}}");
    begin(0, cStage::ARENA);
    cHero* onCastle = view().getTeam(1).getHeroAtIdx(0);
    ASSERT_TRUE(onCastle);
    Vec2 own = view().getListMarkerPoint().getPosCastle(0).pos;
    EXPECT_EQ(onCastle->position(), (Vec2{view()._rectGame.maxX() - own.x, own.y}))
        << "it stands on its own castle";
    EXPECT_FALSE(onCastle->isCanTarget()) << "no more than the player's";
    onCastle->destroy();

    auto play = [](const std::string& record) {
        cAILogic opponent;
        opponent.setRules(*view().getManaBar(), 8);
        opponent.load(record);
        for (int tick = 0; tick < 60; ++tick) opponent.onUpdate(1 / 60.f);
    };
    cHero* cat = place("Swordsman", 0, {100, 100});
    play("spell;item_frozen;99;0|spell;item_frozen_all;21;0");
    wait(2);
    EXPECT_FALSE(cat->isSubState(cHero::SUB_FROZEN));
    view().getManaBar()->setMaxMana(20);
    play("drop;CatRock;1;10;10;0|drop;Archer;5;10;10;0|drop;Archer;1;999999;10;0");
    cHero* archer = nullptr;
    view().getTeam(1).forEachHero([&](cHero& unit) {
        EXPECT_NE(unit.getHeroID(), "CatRock") << "no card brings the castle's own";
        if (unit.getHeroID() == "Archer") archer = &unit;
    });
    ASSERT_TRUE(archer) << "what is too dear doesn't hold up the rest";
    EXPECT_EQ(archer->getStar(), 1);
    EXPECT_GE(archer->position().x, view()._rectGame.maxX() / 2);
}

// --- Skills that meet

TEST_F(FairPlay, WhoIsHeldBeginsNothing) {
    stopWaves();
    cHero *cat = place("Knight", 0, {380, 150}), *minotaur = enemy("Minotaur", {410, 150});
    cat->setMaxHealth(100'000, 0);
    auto* stamp = teach(minotaur, "skill_minotaur_stun");
    for (bool isFrozen : {false, true}) {
        isFrozen ? freeze(minotaur, 2) : minotaur->getStunSkill(2, false);
        stamp->_countDown.elapsed = stamp->_countDown.duration;
        wait(1.5);
        EXPECT_FALSE(cat->isSubState(cHero::SUB_STUNNED));
        EXPECT_TRUE(waitUntil(4, [&] { return !stamp->isActive(); })) << "afterwards it does";
        wait(4);
    }

    cHero* ninja = place("Ninja", 0, {200, 100});
    teach(ninja, "skill_ninja_miss");
    ninja->setFullCountDownSkill();
    freeze(ninja, 2);
    for (int hit = 0; hit < 10; ++hit) ninja->getHit(cAttackInfo(10, minotaur), false);  // one in ten misses
    EXPECT_FALSE(ninja->isFullHealth());
    EXPECT_FALSE(ninja->isSubState(cHero::SUB_JUMPING));
}

TEST_F(FairPlay, OneGestureWaitsForTheOther) {
    stopWaves();
    cHero* boss = enemy("Necromancer_2", {500, 150});
    for (auto& [name, talent] : boss->getArmyData()->getTalents()) teach(boss, name);
    size_t before = view().getTeam(1).getListHero().size();
    boss->setFullCountDownSkill();
    EXPECT_TRUE(waitUntil(6, [&] { return view().getTeam(1).getListHero().size() > before; }))
        << "its next cast doesn't take the summons away";
}

TEST_F(FairPlay, TheSummonedRiseWhereTheyAreSeen) {
    stopWaves();
    const float edge = view()._rectGame.maxX();
    cHero* boss = enemy("Necromancer", {edge, 150});
    teach(boss, "summon_skill");
    auto& units = view().getTeam(1).getListHero();
    for (int cast = 0; cast < 3; ++cast) {
        size_t called = units.size();
        boss->setFullCountDownSkill();
        ASSERT_TRUE(waitUntil(6, [&] { return units.size() > called; }));
        for (; called < units.size(); ++called) {
            EXPECT_LE(units[called]->position().x, edge);
            EXPECT_LT(units[called]->getDistance(boss), 200);
        }
    }
}

TEST_F(FairPlay, ATauntTakesOnlyWhomItCanFight) {
    stopWaves();
    cHero *golem = enemy("Golem", {400, 150}), *healer = place("Healer", 1, {420, 120});
    cHero* crusader = place("Crusader", 0, {360, 150});
    auto* taunt = teach(crusader, "skill_taunt");
    golem->getHit({1'000'000, crusader}, false);
    ASSERT_EQ(golem->getCurStateName(), STATE_REVIVE);
    taunt->_countDown.elapsed = taunt->_countDown.duration;
    wait(2);
    EXPECT_EQ(golem->getCurStateName(), STATE_REVIVE) << "it lies there until its time has come";
    EXPECT_NE(healer->getCurStateName(), STATE_MOVE_TO_ATTACK);
    EXPECT_NE(healer->getCurStateName(), STATE_ATTACK);
    ASSERT_TRUE(waitUntil(8, [&] { return golem->isCanTarget(); }));
    golem->getHit({1'000'000, crusader}, false);
    Weak<cHero> fallen = golem;
    EXPECT_TRUE(waitUntil(5, [&] { return !fallen || fallen->isDestroy(); })) << "the second time for good";
}

TEST_F(FairPlay, PushesGoStraightBack) {
    cHero *cat = place("Swordsman", 0, {300, 150}), *zombie = enemy("Zombie", {301, 180});
    cAttackInfo blow(100, zombie);
    blow.bounceForce = 8;
    cat->getHit(blow, false);
    cat->getBounce()->onStateUpdate(1 / 60.f);
    EXPECT_LT(cat->position().x, 300);
    EXPECT_EQ(cat->position().y, 150);
}

TEST_F(FairPlay, NothingHurtsTheWinners) {
    stopWaves();
    cHero *cat = place("Knight", 0, {300, 150}), *witch = enemy("SkeletonArcher", {600, 150});
    cat->setMaxHealth(1000, 0);
    witch->createAttack(cat, 100);
    view().dropSpell("item_big_cat", 1, {}, 1);
    view().endGame(cGameView::WON, false);
    wait(3);
    EXPECT_TRUE(cat->isFullHealth());
}

// --- Everything against everything

class Chaos : public FairPlay {
protected:
    static bool isTried(const std::string& id) { return !allArmies().getArmy(id)->isBossEndGame(); }
    static cArmyListData& allArmies() { return armies(); }

    static cHero* drawUnit(int team) {
        auto& units = view().getTeam(team).getListHero();
        cHero* unit = units.empty() ? nullptr : units[size_t(Random::next()) % units.size()].get();
        return unit && unit->isAvailable() && unit->getArmyData() ? unit : nullptr;
    }

    void addUnit(const std::string& army, int team) {
        Vec2 at{float(Random::between(100, 700)), float(Random::between(20, 300))};
        cHero* unit = place(army, team, at);
        unit->setSubState(cHero::SUB_APPEARING, false);
        if (team == 0) view().getArmyLimit()->increaseArmy();
        for (auto& [name, talent] : unit->getArmyData()->getTalents()) teach(unit, name);
        unit->setFullCountDownSkill();
    }

    static void disturb() {
        constexpr const char* kSpells[] = {"item_frozen",     "item_heal",    "item_mana",
                                           "item_heal_regen", "item_big_cat", "item_frozen_all"};
        int team = Random::next() % 2;
        cHero *unit = drawUnit(team), *other = drawUnit(team);
        if (!unit || !other) return;
        switch (Random::next() % 6) {
            case 0:
                return unit->getStunSkill(2, Random::next() % 2);
            case 1:
                return view().dropSpell(kSpells[Random::next() % 6], 1, unit->position(), 1 - team);
            case 2:
                return unit->setFullCountDownSkill();
            case 3:
                return unit->getHit({100'000, drawUnit(1 - team)}, false);
            case 4:
                return unit->getPoisonEffect(drawUnit(1 - team), 20, 3);
            default:
                view().getDeck().checkMerge(*unit, *other);
        }
    }

    static int takenSpots() {
        int taken = 0;
        for (int group : {cMarkerPoint::MELEE, cMarkerPoint::BUFF, cMarkerPoint::ARCHER})
            for (int i = 0; auto* marker = view().getListMarkerPoint().getMarker(group, i); ++i)
                taken += marker->isUsing;
        return taken;
    }
};

TEST_F(Chaos, LeavesNobodyStuckAndNothingBehind) {
    stopWaves();
    int spots = takenSpots();
    view().getTeam(0).getCastle()->setMaxHealth(100'000'000, 0);
    std::vector<std::string> cats = allArmies()._listArmy, all = cats;
    for (const std::string& id : allArmies()._listEnemy)
        if (isTried(id)) all.push_back(id);
    for (size_t i = 0; i < all.size(); ++i) {
        addUnit(all[i], 1);
        addUnit(cats[i % cats.size()], 0);
        for (int j = 0; j < 3; ++j) {
            disturb();
            wait(0.1);
        }
    }
    view().setPause(true);
    view().setPause(false);

    // From now on a touch is enough: whoever can't be reached, or doesn't strike, is found.
    Random::setSeed(2);
    for (const char* army : {"Archer", "Archer", "Swordsman", "Swordsman"}) addUnit(army, 0);
    auto enemies = [] {
        int count = 0;
        view().getTeam(1).forEachHero([&](cHero& unit) {
            bool isLast = unit.isSubState(cHero::SUB_HIDDEN) && unit.isSubState(cHero::SUB_FROZEN);
            if (isLast || unit.isDestroy()) return;
            ++count;
            unit.setHealth(std::min(unit.getHealth(), 1.f));
        });
        view().getTeam(0).forEachHero([](cHero& unit) { unit.setHealth(float(unit.getMaxHealth())); });
        return count;
    };
    EXPECT_TRUE(waitUntil(90, [&] { return enemies() == 0; }));
    view().getTeam(1).forEachHero([](cHero& unit) {
        if (unit.isSubState(cHero::SUB_HIDDEN)) return;
        ADD_FAILURE() << unit.getHeroID() << " is stuck in " << unit.getCurStateName();
    });
    wait(8);
    view().getTeam(0).forEachHero([](cHero& unit) {
        for (int state : {cHero::SUB_STUNNED, cHero::SUB_FROZEN, cHero::SUB_SHEEP, cHero::SUB_JUMPING,
                          cHero::SUB_MAGIC_SHIELD})
            EXPECT_FALSE(unit.isSubState(state)) << unit.getHeroID() << " keeps " << state;
        unit.playDie();
    });
    wait(4);
    EXPECT_TRUE(view().getTeam(0).getListHero().empty());
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 0);
    EXPECT_EQ(takenSpots(), spots);
}
