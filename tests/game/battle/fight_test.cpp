// Five against five, until one side has won.
#include "engine/base/text.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/list_marker_point.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "tests/game/battle/battle_run.h"

class Fight : public BattleRun {
protected:
    using Five = std::array<const char*, 5>;
    static constexpr Five kCats{"Swordsman", "Swordsman", "Archer", "Axe", "Healer"};
    static constexpr Five kUndead{"Zombie", "Zombie", "SkeletonSword", "SkeletonArcher", "FishThrowerZombie"};

    void meet(const Five& cats, const Five& undead) {
        begin(0);
        view().getMapLoader().getEnemySpawn()->_isStopSpawn = true;
        for (size_t i = 0; i < 5; ++i) {
            float y = 100 + 40 * float(i);
            place(cats[i], 0, {300, y});
            place(undead[i], 1, {600, y})->findHeroTarget();
        }
        view().getArmyLimit()->setCurArmy(int(cats.size()));
        view().skipWave();
    }
    // How it ended, and who is left with how much.
    std::string outcome() {
        for (int tick = 0; tick < 60 * 180 && !view().isEndGame(); ++tick) wait(1.0 / 60);
        std::string text = format("%d after %.2f s:", view().getEndState(), view()._battleClock);
        for (int team : {0, 1})
            for (auto& hero : view().getTeam(team).getListHero())
                text += format(" %s %.0f", hero->getHeroID(), hero->getHealth());
        return text;
    }
    static int spotsTaken() {
        int taken = 0;
        for (int group : {cMarkerPoint::MELEE, cMarkerPoint::BUFF, cMarkerPoint::ARCHER})
            for (int i = 0; auto* spot = view().getListMarkerPoint().getMarker(group, i); ++i)
                taken += spot->isUsing;
        return taken;
    }
};

TEST_F(Fight, HasAWinnerAndLosesNobodyOnTheWay) {
    for (auto& [cats, undead] :
         {std::pair{kCats, kUndead},
          {Five{"Swordsman", "Healer", "Archer", "Archer", "Axe"},
           Five{"GiantZombie", "SkeletonWarrior", "Frankenstein", "Witch", "BoneKamikaze"}}}) {
        meet(cats, undead);
        std::string result = outcome();
        ASSERT_TRUE(view().isEndGame()) << result;
        int living = 0, placed = 0;
        for (auto& hero : view().getTeam(0).getListHero()) {
            EXPECT_TRUE(!hero->isAvailable() || hero->isCanTarget())
                << hero->getHeroID() << " can't be reached";
            living += hero->isAvailable();
            placed += hero->getMarkerPoint().exists();
        }
        EXPECT_EQ(spotsTaken(), placed) << result;
        EXPECT_EQ(view().getArmyLimit()->getCurArmy(), living) << result;
    }
}

TEST_F(Fight, ComesOutTheSameWithTheSameSeed) {
    meet(kCats, kUndead);
    std::string first = outcome();
    meet(kCats, kUndead);
    EXPECT_EQ(outcome(), first);

    meet(kCats, kUndead);
    wait(4);
    view().setPause(true);
    wait(10);
    view().setPause(false);
    EXPECT_EQ(outcome(), first) << "a pause changes nothing";
}

TEST_F(Fight, IsWonByTheSameSideAtDoubleSpeed) {
    meet(kCats, kUndead);
    outcome();
    int result = view().getEndState();
    float seconds = view()._battleClock;
    meet(kCats, kUndead);
    view().setSpeedUp(2);
    outcome();
    EXPECT_EQ(view().getEndState(), result);
    EXPECT_NEAR(view()._battleClock, seconds, seconds / 2);
}

// A swordsman every eight seconds is all that a new player can do.
TEST_F(Fight, FirstStageIsWonByABeginnerButNotByNobody) {
    for (bool plays : {true, false}) {
        begin(0);
        view().skipWave();
        for (int second = 0; second < 300 && !view().isEndGame(); ++second) {
            if (plays && second % 8 == 0 && view().getManaBar()->isCanBuy(12)) {
                view().getManaBar()->addCost(12);
                place("Swordsman", 0, {200, 200});
            }
            wait(1);
        }
        EXPECT_EQ(view().getGameStats().getEndGameState(), plays ? cGameView::WON : cGameView::LOST);
    }
}
