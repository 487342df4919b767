// Whom a unit turns to.
#include "game/battle/field/castle.h"
#include "tests/game/battle/battle_run.h"

class TargetSearch : public BattleRun {
protected:
    static cHero* find(const cHero* hero, TYPE_SEARCH kind) {
        return view().getHeroFactory().findHeroTarget(hero, kind);
    }
    static void surround(cHero* target, int attackers) {
        for (int slot = 0; slot < attackers; ++slot)
            target->setLinkConnect(slot, place("Swordsman", 0, {100, 100}));
    }

    cHero* sword = place("Swordsman", 0, {300, 200});
    cHero* archer = place("Archer", 0, {290, 200});
};

TEST_F(TargetSearch, KnowsWhoCanBeReachedAndWhoIsPreferred) {
    cHero* bat = place("Bat", 1, {320, 200});
    cHero* walker = place("Zombie", 1, {340.9f, 200});
    cHero* other = place("Zombie", 1, {340.2f, 200});
    cHero* shooter = place("SkeletonArcher", 1, {420, 200});
    EXPECT_EQ(find(sword, SEARCH_NEAREST), walker) << "as near as the other one, in whole units";
    EXPECT_EQ(find(archer, SEARCH_NEAREST), bat) << "only who shoots reaches those who fly";
    EXPECT_EQ(find(sword, SEARCH_NEAREST_BUT_TANKS), shooter);
    EXPECT_EQ(find(sword, SEARCH_FARTHEST), shooter);

    walker->setSubState(cHero::SUB_HIDDEN, true);
    EXPECT_EQ(find(sword, SEARCH_NEAREST), other);
    surround(other, 4);
    EXPECT_EQ(find(sword, SEARCH_NEAREST), shooter) << "there is no room around the other one";
    EXPECT_EQ(find(archer, SEARCH_FARTHEST), shooter);
}

TEST_F(TargetSearch, EndsAtTheCastle) {
    cHero* zombie = place("Zombie", 1, {790, 200});
    EXPECT_EQ(find(zombie, SEARCH_NEAREST_OR_CASTLE), view().getTeam(0).getCastle()) << "nobody is in sight";
    EXPECT_EQ(find(zombie, SEARCH_NEAREST), nullptr);
    zombie->setSubState(cHero::SUB_CASTLE_SPIRIT, true);
    EXPECT_EQ(find(zombie, SEARCH_NEAREST_OR_CASTLE), nullptr);
    EXPECT_EQ(find(sword, SEARCH_CASTLE), nullptr) << "the undead have none";
}

TEST_F(TargetSearch, FindsTheWounded) {
    cHero* healer = place("Healer", 0, {200, 200});
    auto& factory = view().getHeroFactory();
    EXPECT_EQ(factory.findTeamToBuff(healer), nullptr);
    sword->setHealth(100);
    archer->setHealth(110);
    EXPECT_EQ(factory.findTeamToBuff(healer), archer) << "the nearest";
    EXPECT_EQ(find(healer, SEARCH_WEAKEST_FRIEND), sword);
}
