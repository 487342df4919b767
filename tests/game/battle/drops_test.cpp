#include "engine/widgets/text.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/loot/item_factory.h"
#include "game/battle/loot/reward_drop.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/spare/weapon_drop.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "tests/game/battle/battle_run.h"

class Drops : public BattleRun {
protected:
    Drops() { wait(1); }

    static void drop(const std::string& reward, Vec2 at) {
        view().addRewardDrop(cRewardDrop::createReward(cUnitContent(reward))->owner(), at);
    }
    static void swipe(std::initializer_list<Vec2> points) {
        TouchPhase phase = TouchPhase::Began;
        Vec2 last;
        for (Vec2 point : points) {
            Input::finger(0, phase, last = view().convertToWorldSpace(point));
            Loop::tick();
            phase = TouchPhase::Moved;
        }
        Input::finger(0, TouchPhase::Ended, last);
        Loop::tick();
    }
    int gained() {  // since the last call
        int gold = player().getCurGold();
        return gold - std::exchange(_gold, gold);
    }

private:
    int _gold = player().getCurGold();
};

TEST_F(Drops, AreTakenByTapsSwipesAndTime) {
    drop("money:gold:1", {300, 100});
    drop("money:gold:10", {310, 100});
    drop("money:gold:100", {500, 200});
    drop("money:gold:1000", {600, 100});
    swipe({{300, 100 + 18 + 31}});
    EXPECT_EQ(gained(), 0) << "beside it";
    swipe({{300, 100 + 18 + 29}});
    EXPECT_EQ(gained(), 1) << "one for each tap";
    swipe({{310, 118}, {400, 150}, {500, 218}});
    EXPECT_EQ(gained(), 110);
    EXPECT_NE(loudspeaker.log.find("itemGet"), std::string::npos);
    loudspeaker.log.clear();
    wait(5);
    EXPECT_EQ(gained(), 1000) << "who waits gets it, too";
    EXPECT_EQ(loudspeaker.log.find("itemGet"), std::string::npos);
}

TEST_F(Drops, ThatLieThereAtTheEndAreThePlayers) {
    drop("money:gold:7", {300, 100});
    drop("what is this", {300, 200});
    view().addRewardDrop(cWeaponDrop::createWeapon("weapon:0:1")->owner(), {400, 100});
    view().endGame(cGameView::LOST, false);
    EXPECT_EQ(gained() - view().getGameStats()._settlement.gold, 7);
}

TEST_F(Drops, OfManaReachTheGaugeSoon) {
    view().getManaBar()->addCost(50);
    view().getManaBar()->setIsEnable(false);
    auto gainedMana = [before = view().getManaBar()->getCurMana()] {
        return view().getManaBar()->getCurMana() - before;
    };
    for (int mana : {1, 10, 100}) {
        auto* item = make<cManaBonus>();
        item->_value = mana;
        view().getItemFactory().addItem(item, {300, 200 + float(mana)});
    }
    swipe({{300, 201}});
    EXPECT_EQ(gainedMana(), 1) << "one for each touch";
    view().getItemFactory().acquireAllItems();
    EXPECT_EQ(gainedMana(), 111) << "even beyond the gauge's end";
    view().getItemFactory().addItem(make<cManaBonus>(), {300, 200});
    wait(0.7);
    view().getItemFactory().acquireAllItems();
    EXPECT_EQ(gainedMana(), 111);
}

TEST_F(Drops, OfGoldAreCounted) {
    auto* label = view().getNodeUI()->find<Text>("node_gold/pill/lblGold");
    player().addGold(1'000'000);
    EXPECT_EQ(label->text(), cUtils::ConvertMinimizeNumber(player().getCurGold()));
}

TEST_F(Drops, BringNoCardsOfCatsThatAreFullyEvolved) {
    for (auto& [id, cat] : armies()._mapArmy)
        cDataBase::getTable(db_army)->setInt("evovle_" + id, cat->getEvovleMax());
    for (int i = 0; i < 20; ++i)
        EXPECT_TRUE(view().getGiftMidGame().starts_with("castle_material:")) << "draw " << i;
}
