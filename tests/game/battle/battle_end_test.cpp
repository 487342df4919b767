// How battles are won and lost, and what the player has of it.
#include "game/battle/units/attack_info.h"
#include "game/battle/view/castle.h"
#include "game/battle/view/enemy_spawn.h"
#include "game/battle/view/map_loader.h"
#include "game/core/data_base.h"
#include "game/lobby/location_map.h"
#include "tests/game/battle/battle_run.h"

class BattleEnd : public BattleRun {
protected:
    static int stagesWon() { return cSingleton<cLocationMap>::GetInstance()->getCurStage(1); }
};

TEST_F(BattleEnd, OpensTheNextStageOnlyWhenTheNewestIsWon) {
    struct Case {
        int stage, result, stagesWon;
    };
    for (auto [stage, result, won] : {
             Case{3, cGameView::LOST, 3},
             Case{1, cGameView::WON, 3},
             Case{3, cGameView::WON, 4},
         }) {
        begin(stage);
        view().endGame(result, false);
        view().endGame(cGameView::WON, false);  // it is over
        EXPECT_EQ(wait(8), "sLoadingToGame sLobby");
        EXPECT_EQ(stagesWon(), won) << "stage " << stage;
    }
}

TEST_F(BattleEnd, IsAWinWhenBothSidesFallTogether) {
    view().skipWave();
    EXPECT_EQ(view().getEndState(), cGameView::NOT_OVER);
    cCastle* castle = view().getTeam(0).getCastle();
    cHero* enemy = place("Zombie", 1, {600, 200});
    castle->getHitPureDamage({100000, enemy}, false, false);
    EXPECT_FALSE(castle->isAvailable());
    EXPECT_EQ(view().getEndState(), cGameView::LOST);
    view().getMapLoader().getEnemySpawn()->setDone();
    enemy->setDestroy(true);
    view().getTeam(1).onUpdate(0);
    EXPECT_EQ(view().getEndState(), cGameView::WON);
}

TEST_F(BattleEnd, OfTheArenaComesWithACastle) {
    begin(0, cStage::ARENA);
    EXPECT_TRUE(cDataBase::getTable(db_pvp)->getBool("is_quit_pvp"));
    wait(1);
    EXPECT_EQ(view().getEndState(), cGameView::NOT_OVER) << "though nobody is on the field";
    view().getTeam(1).getCastle()->getHitPureDamage({100000, nullptr}, false, false);
    EXPECT_EQ(wait(8), "sLoadingToGame sLobby");
    EXPECT_FALSE(cDataBase::getTable(db_pvp)->getBool("is_quit_pvp"));
}
