// The season event, from its place on the map to its end.
#include "game/rules/season/event_season.h"
#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/season/dialog_confirm_finish.h"
#include "game/screens/season/dialog_event_season.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "tests/game/game_run.h"

class SeasonPage : public GameRun {
protected:
    SeasonPage() {
        settings.setText("db_stage_level", "Stage_1:40;");
        launch();
        wait(5);
        closeNews();
    }
    static cEventSeason& season() { return *cSingleton<cEventSeason>::GetInstance(); }

    // A day before it, two days of it, a day for its last gifts.
    void announce(int hoursAgo) {
        _announced = Clock::unixTime() - hoursAgo * 3600;
        std::string event = format(
            "{'event_id':'feast','time_start':{'_seconds':%s},'hour_to_start':24,'hour_to_end':48,"
            "'hour_to_close':24}",
            std::to_string(_announced));
        ulo::Json reply;
        reply.LoadData("{\"event_season\":\"" + cUtils::replaceString(event, "'", "\\\"") + "\"}");
        season().loadFromServer(reply);
    }
    void passTo(int hours) {
        Clock::setUnixTime(double(_announced + hours * 3600));
        wait(1.1);
    }
    void open() {
        Screens::open("season");
        wait(1);
        page = cDialog::find<cDialogEventSeason>()->getUI();
    }
    std::string shown() const {
        std::string panels;
        for (const char* panel : {"loading", "force_update", "in_start", "process", "in_closed"})
            if (page->find(std::string("root/") + panel)->isVisible()) panels += panel;
        return panels;
    }
    Node* card(int index) const { return page->find("root/process/list_gift")->children()[size_t(index)]; }
    Node* day(int index) const {
        return page->find("root/process/list_gift_daily")->children()[size_t(index)];
    }
    void closeRewards() {
        while (auto* rewards = cDialog::find<cDialogChestClaim>()) rewards->close();
        wait(0.1);
    }

    Node* page = nullptr;

private:
    int64_t _announced = 0;
};

TEST_F(SeasonPage, FollowsTheEventWhileItIsOpen) {
    open();
    EXPECT_EQ(shown(), "loading");
    announce(20);
    EXPECT_EQ(shown(), "in_start");
    for (auto [hours, panel] : {std::pair{24, "process"}, {72, "process"}, {96, "in_closed"}}) {
        passTo(hours);
        EXPECT_EQ(shown(), panel) << hours;
        EXPECT_EQ(page->find("root/tab_daily")->isVisible(), hours == 24);
    }
}

TEST_F(SeasonPage, ShowsWhatANewDayBrings) {
    announce(24);
    open();
    auto& gifts = page->find("root/process/list_gift")->children();
    size_t first = gifts.size();
    passTo(48);
    EXPECT_EQ(gifts.size(), first + 1);
}

TEST_F(SeasonPage, GivesEachGiftOnceForATap) {
    announce(24);
    season().addMaterial("item_1", 24);
    open();
    int gold = player().getCurGold();
    EXPECT_TRUE(card(0)->find("claim_effect")->isVisible());
    for (int tap = 0; tap < 2; ++tap) click(card(0), "claim");
    EXPECT_EQ(player().getCurGold(), gold + 3000);
    EXPECT_EQ(season().getMaterial("item_1"), 0);
    EXPECT_EQ(card(0)->find<Text>("bg_value/lblNum")->text(), "x8");
    click(card(0), "claim");
    EXPECT_EQ(player().getCurGold(), gold + 3000) << "the third one lacks materials";
}

TEST_F(SeasonPage, SellsMissingMaterials) {
    announce(24);
    season().addMaterial("item_1", 2);
    player().addDiamond(100);
    open();
    int diamonds = player().getCurDiamond();
    click(card(0), "slot_0/touch");
    wait(1);
    click(cDialog::find<cDialogConfirmBuy>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds - 20);
    EXPECT_EQ(season().getMaterial("item_1"), 12);
    EXPECT_FALSE(card(0)->find("slot_0/btn_add")->isVisible());
    EXPECT_TRUE(card(0)->find("claim_effect")->isVisible());
}

TEST_F(SeasonPage, SellsNothingThatEndedWhileThePlayerWasAsked) {
    announce(95);
    player().addDiamond(100);
    open();
    int diamonds = player().getCurDiamond();
    click(card(0), "slot_0/touch");
    passTo(96);
    click(cDialog::find<cDialogConfirmBuy>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds);
}

TEST_F(SeasonPage, HasAGiftForEachDayAndSellsTheNext) {
    announce(24);
    player().addDiamond(75 - player().getCurDiamond());
    open();
    click(page, "root/tab_daily");
    for (int tap = 0; tap < 2; ++tap) click(day(0), "bg");
    EXPECT_EQ(season().getDayReceived(), 1);
    EXPECT_TRUE(day(1)->find("btnSkip")->isVisible());
    closeRewards();

    click(day(1), "btnSkip");
    back();
    wait(1);
    EXPECT_EQ(player().getCurDiamond(), 75) << "the back key is no yes";
    click(day(1), "btnSkip");
    wait(1);
    Node* question = cDialog::find<cDialogConfirmFinish>()->getUI();
    EXPECT_EQ(question->find<Text>("root/btnConfirm/price_diamond/lblPrice")->text(), "75");
    for (int tap = 0; tap < 2; ++tap) click(question, "root/btnConfirm");
    EXPECT_EQ(season().getDayReceived(), 2);
    EXPECT_EQ(player().getCurDiamond(), 0);
    closeRewards();
    passTo(49);
    click(day(2), "bg");
    EXPECT_EQ(season().getDayReceived(), 3);
}

TEST_F(SeasonPage, IsSeenOnTheMap) {
    Node* place = ui()->find("scroll_location/location_0/xmas");
    auto isShown = [place](const char* part) { return place->find(part)->isVisible(); };
    EXPECT_FALSE(isShown("elf_0"));
    announce(24);
    sendEvent("response_login");
    EXPECT_TRUE(isShown("elf_0"));
    EXPECT_TRUE(isShown("title/notify"));
    EXPECT_TRUE(isShown("lblTimeRemain"));
}
