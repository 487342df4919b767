#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/damage_statuses.h"
#include "game/battle/skills/spirit_heal.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

class Statuses : public BattleRun {
protected:
    cHero* cat = place("Swordsman", 0, {300, 150});
    cHero* foe = place("Zombie", 1, {700, 150});

    void pass(float seconds) {  // for the cat's skills alone
        for (int tick = 0; tick < int(seconds * 10 + 0.5f); ++tick) cat->update(0.1f);
    }
};

TEST_F(Statuses, AStunNeverCutsALongerOneAndThenLetsTheUnitGoOn) {
    cat->getStunSkill(3, false);
    pass(2);
    cat->getStunSkill(2, false);
    cat->getStunSkill(0.5f, true);
    pass(1.5f);
    EXPECT_TRUE(cat->isSubState(cHero::SUB_STUNNED));
    pass(0.6f);
    EXPECT_FALSE(cat->isSubState(cHero::SUB_STUNNED));

    cat->setSubState(cHero::SUB_HIDDEN, true);
    cat->getStunSkill(3, false);
    EXPECT_FALSE(cat->isSubState(cHero::SUB_STUNNED)) << "nobody sees it";
}

TEST_F(Statuses, AStunnedUnitStandsStillWhateverItIsTold) {
    auto isWalking = [rig = cat->getAnim()] {
        return rig->getCurAnimName() == rig->getAction("moving").getAnimName();
    };
    cat->getStunSkill(1, false);
    pass(1.2f);
    EXPECT_FALSE(isWalking()) << "it has nothing to do yet";
    cat->getStunSkill(1, false);
    cat->obtain<cGetTaunt>()->playTaunt(foe);
    EXPECT_FALSE(isWalking());
    pass(1.2f);
    EXPECT_TRUE(isWalking());
}

TEST_F(Statuses, AFrozenUnitStandsStillUntilItThaws) {
    auto* ice = make<cGetFreeze>();
    ice->setName(cGetFreeze::EFFECT_NAME);
    cat->addHeroEffect(ice);
    ice->setTimeEffect(2);
    ice->setTimeEffect(1);
    EXPECT_TRUE(cat->isSubState(cHero::SUB_FROZEN));
    cat->obtain<cGetTaunt>()->playTaunt(foe);  // it would start to run
    int pose = cat->getAnim()->timeline()->frame();
    wait(0.1);
    EXPECT_EQ(cat->getAnim()->timeline()->frame(), pose);
    cat->onUpdate(1.9f);
    EXPECT_TRUE(cat->isSubState(cHero::SUB_FROZEN));
    cat->onUpdate(0.2f);
    EXPECT_FALSE(cat->isSubState(cHero::SUB_FROZEN));
}

TEST_F(Statuses, ANewFrostBeginsAnew) {
    stopWaves();
    auto secondsFrozen = [&](int spells) {
        for (; spells > 0; --spells) {
            view().dropSpell("item_frozen", 1, foe->position(), 0);
            wait(1);
        }
        int tenths = 0;
        for (; foe->isSubState(cHero::SUB_FROZEN) && tenths < 100; ++tenths) wait(0.1);
        return float(tenths) / 10;
    };
    float once = secondsFrozen(1);
    EXPECT_NEAR(secondsFrozen(2), once, 0.2);
}

TEST_F(Statuses, TheStrongestSlowCounts) {
    float speed = cat->getSpeed();
    cGetSlowMove::createGetSlowMove(cat, 30, 5);
    cGetSlowMove::createGetSlowMove(cat, 50, 1);
    pass(0.5f);
    EXPECT_FLOAT_EQ(cat->getSpeed(), speed * 0.5f);
    pass(1);
    EXPECT_FLOAT_EQ(cat->getSpeed(), speed * 0.7f);
    cGetSlowMove::createGetSlowMove(cat, 30, 0.5f);
    pass(1);
    EXPECT_FLOAT_EQ(cat->getSpeed(), speed) << "the same percent replaces the time that was left";
}

TEST_F(Statuses, CastlesTakeNone) {
    cHero* castle = view().getTeam(0).getCastle();
    int armor = castle->getArmor();
    size_t pictures = castle->children().size();
    castle->getReduceArmorEffect(5, 1);
    castle->getPoisonEffect(foe, 10, 1);
    castle->getDeepCut(1, 50);
    EXPECT_EQ(castle->getArmor(), armor) << "it would never get it back";
    EXPECT_EQ(castle->children().size(), pictures);
}

TEST_F(Statuses, WeakerArmourIsGivenBack) {
    int armor = cat->getArmor();
    cat->getReduceArmorEffect(8, 2);
    cat->getReduceArmorEffect(5, 3);
    pass(0.1f);
    EXPECT_EQ(cat->getArmor(), armor - 8);
    pass(2.2f);
    EXPECT_EQ(cat->getArmor(), armor - 5);
    pass(1);
    EXPECT_EQ(cat->getArmor(), armor);
}

TEST_F(Statuses, DeepCutsHinderHealing) {
    cat->setMaxHealth(1000, 0);
    cat->setHealth(500);
    cat->getDeepCut(5, 50);
    cat->recoverHealth(101, true, nullptr);
    EXPECT_EQ(cat->getHealth(), 551);
    cat->getDeepCut(1, 20);
    cat->recoverHealth(100, false, nullptr);
    EXPECT_EQ(cat->getHealth(), 631) << "a new one takes the place of the old one";
    pass(1.1f);
    cat->recoverHealth(1000, false, nullptr);
    EXPECT_EQ(cat->getHealth(), 1000);
    cat->setHealth(0);
    cat->recoverHealth(100, false, nullptr);
    EXPECT_EQ(cat->getHealth(), 0) << "nothing heals the dead";
}

TEST_F(Statuses, ASpellHealsAtOnceAndThenEverySecond) {
    cat->setMaxHealth(1000, 0);
    cat->setHealth(100);
    auto* spell = cat->obtain<cSpiritHeal>();
    spell->recoverHP(50, 3);
    EXPECT_EQ(cat->getHealth(), 150);
    pass(5);
    EXPECT_EQ(cat->getHealth(), 300);
    spell->recoverHP(50, 3);
    pass(1.5f);
    spell->recoverHP(10, 3);
    pass(5);
    EXPECT_EQ(cat->getHealth(), 300 + 2 * 50 + 4 * 10) << "a new one takes the place of the old one";
}

TEST_F(Statuses, PoisonStrikesOnceASecondAndBurnsAddUp) {
    cat->setMaxHealth(1000, 0);
    cat->setArmorBase(0, 0);
    cat->getPoisonEffect(foe, 10, 2.5f);
    pass(4);
    EXPECT_EQ(cat->getHealth(), 980);
    cGetBurn::createGetBurn(cat, foe, 10, 0.9f);
    cGetBurn::createGetBurn(cat, foe, 20, 0.9f);
    pass(2);
    EXPECT_EQ(cat->getHealth(), 980 - 3 * 3 - 3 * 6);
    EXPECT_FALSE(cat->getSkill<cGetBurn>()->isActive());
}
