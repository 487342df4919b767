#include "engine/widgets/text.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/waves/dialog_continue_endless.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/campaign/endless_save.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/player/user_profiler.h"
#include "tests/game/battle/battle_run.h"

class Endless : public BattleRun {
protected:
    void beginEndless() {
        auto* stage = make<cStage>();
        stage->load(1, 1, cStage::SPECIAL_MAP, 0);
        stage->setIsRecord(true);
        begin(stage);
        view().skipWave();
    }

    // The player's castle has the field for itself until the game asks how to go on.
    bool playToCheckpoint() {
        return waitUntil(400, [] {
            view().getHeroFactory().killAll(1);
            return cDialog::find<cDialogContinueEndless>() != nullptr;
        });
    }
};

TEST_F(Endless, StopsAtEveryTenthWaveAndGoesOnOrPays) {
    int points = player().getGiftPoint();
    beginEndless();
    place("Archer", 0, {200, 150});
    view().getHeroBarList()->setNumArmy(3);
    wait(5);
    for (auto& enemy : view().getTeam(1).getListHero())
        EXPECT_NE(enemy->getHeroID(), "GiantZombie") << "bosses come with each tenth wave";
    ASSERT_TRUE(playToCheckpoint());
    EXPECT_EQ(view().getMapLoader().getCurRound(), 10);
    EXPECT_TRUE(view().isPause());
    EXPECT_EQ(cSingleton<cLocationMap>::GetInstance()->getBestEndless(1), 10);
    EXPECT_EQ(player().getGiftPoint(), points + 10);

    wait(1);
    click(cDialog::find<cDialogContinueEndless>()->getUI(), "root/btnNext");
    wait(1);
    EXPECT_FALSE(view().isPause());
    EXPECT_EQ(view().getMapLoader().getCurRound(), 11);
    EXPECT_EQ(view().getNodeUI()->find<Text>("btnIGM/lblCurNum")->text(), "Wave 11");
    ASSERT_TRUE(playToCheckpoint());
    wait(1);
    click(cDialog::find<cDialogContinueEndless>()->getUI(), "root/btnClose");
    wait(1);
    EXPECT_TRUE(view().isEndGame());
    EXPECT_EQ(cSingleton<cWaveGoldEndless>::GetInstance()->getMaxZombies(), 20) << "one for each wave";
}

TEST_F(Endless, ASavedRunGoesOnWhereItStopped) {
    beginEndless();
    place("Archer", 0, {200, 150});
    place("Swordsman", 0, {300, 100});
    view().getHeroBarList()->setNumArmy(3);
    cEndlessSave().saveFormation();
    Vec2 archer = view().getTeam(0).getListHero()[0]->position();

    beginEndless();
    EXPECT_EQ(view().getMapLoader().getCurRound(), 2);
    ASSERT_EQ(view().getTeam(0).getListHero().size(), 2u);
    EXPECT_EQ(view().getTeam(0).getListHero()[0]->getHeroID(), "Archer");
    EXPECT_NEAR(view().getTeam(0).getListHero()[0]->position().x, archer.x, 40);
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 2);
    EXPECT_EQ(view().getHeroBarList()->getNumArmy(), 3);

    int health = view().getTeam(0).getListHero()[0]->getMaxHealth();
    cBoostSystem::useBoostItem("boost_hp", false);
    beginEndless();
    EXPECT_EQ(view().getTeam(0).getListHero()[0]->getMaxHealth(), int(1.2f * float(health)))
        << "boosts are for them, too";
}
