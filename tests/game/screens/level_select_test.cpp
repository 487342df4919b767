// The way from the lobby to a stage.
#include "game/battle/game_view.h"
#include "game/battle/result/game_stats.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "tests/game/game_run.h"

class StageSelection : public GameRun {
protected:
    StageSelection() { reachLobby(); }

    Node* open(int stagesWon) {
        while (stages().getCurStage(1) < stagesWon) stages().winStage(1);
        click(ui(), "scroll_location/location_0/location/location_0/touch");
        wait(1);
        return cDialog::find<cDialogLevelSelect>()->getUI();
    }
    static cLocationMap& stages() { return *cSingleton<cLocationMap>::GetInstance(); }
};

TEST_F(StageSelection, PlaysTheStagesThatAreOpen) {
    Node* strip = open(10)->find("root/list_level_1");  // from the eighth stage on
    tap(strip->child("level_5"));                       // locked
    EXPECT_EQ(wait(2), "");
    Vec2 stage = strip->child("level_3")->worldPosition();
    drag(stage, stage + Vec2{20, 0});
    EXPECT_EQ(wait(2), "");
    tap(strip->child("level_3"));
    wait(0.4);
    tap(strip->child("level_3"));
    EXPECT_EQ(wait(0.3), "sLoadingToGame") << "the first tap counts";
    EXPECT_EQ(sdk.count("logEvent(play_stage, stage_shift;1;stage_stuck;stage_9)"), 1);
    wait(5);
    EXPECT_EQ(battle().getGameStats().getStage()->getLevel(), 9);
}

TEST_F(StageSelection, OpensTheSecondMapAfterThirtyStages) {
    for (auto [won, isOpen] : {std::pair{29, false}, {30, true}}) {
        Node* page = open(won);
        click(page, "root/list_map/map_2");
        EXPECT_EQ(page->find("root/list_map/map_2/require")->isVisible(), !isOpen);
        EXPECT_EQ(page->find("root/list_level_2")->isVisible(), isOpen);
        EXPECT_EQ(page->find("root/list_level_1")->isVisible(), !isOpen);
        EXPECT_TRUE(!isOpen || page->find("root/list_level_2/level_5/level_achive")) << "its first prize";
        back();
        wait(1);
    }
}

TEST_F(StageSelection, PlaysNoStageOfTheMapThatWasLeft) {
    Node* page = open(30);
    tap(page->find("root/list_level_1/level_3"));
    wait(0.1);
    click(page, "root/list_map/map_2");
    EXPECT_EQ(wait(2), "");
}

TEST_F(StageSelection, TellsWhatLiesAheadUnlessTheMakerKeepsItSecret) {
    for (auto [hints, stagesShown, isTold] : {std::tuple{1, 20u, true}, {2, 7u, false}}) {
        sdk.setRemote("using_hint_feature", hints);
        Node* strip = open(3)->find("root/list_level_1");
        EXPECT_EQ(strip->children().size(), stagesShown);
        Node* bringsTheShop = strip->child("level_4");
        EXPECT_EQ(bringsTheShop->child("level_achive") != nullptr, isTold);
        back();
        wait(1);
    }
}
