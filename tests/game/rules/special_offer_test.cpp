#include "game/rules/shop/special_offer.h"

#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/shop_item.h"
#include "tests/game/rules/player.h"

class SpecialOffers : public Player {
protected:
    static cSpecialOffer& offers() { return *cSingleton<cSpecialOffer>::GetInstance(); }
    static std::string shown(int now) {
        setNow(now);
        offers().checkSpecial();
        std::string ids;
        for (auto& offer : offers().getListSpecial()) ids += offer.id + " ";
        return ids;
    }
};

TEST_F(SpecialOffers, AskForConditions) {
    army("Tiger", R"("unlocked": "location:-:50")");
    army("Cat", R"("unlocked": "location:-:0", "level_default": 3)");
    start();
    list().unlockArmy("Cat", true);
    saved(db_stage_level).setInt("Stage_1", 10);
    offers().setLoseContinue(2);
    for (auto [condition, isMet] : {std::pair{"", true},
                                    {"stage==10", true},
                                    {"stage==9", false},
                                    {"stage==10&&diamond==0", true},
                                    {"stage==10&&diamond==1", false},
                                    {"stage>=11", true},
                                    {"moon==full", true},
                                    {"moon==1", false},
                                    {"lose_time==2&&is_vip==0", true},
                                    {"army_unlock==Cat&&level_army==3", true},
                                    {"army_unlock==Cat&&level_army==2", false},
                                    {"army_unlock==Tiger", false},
                                    {"army_lock==Tiger&&castle_level==1", true},
                                    {"army_lock==Cat", false},
                                    {"army_lock==Nobody", true}})
        EXPECT_EQ(offers().checkCondition(condition), isMet) << condition;
}

TEST_F(SpecialOffers, ComeAndGo) {
    table("special_offer", R"({
        "once": {"first": {"time_show": 2}, "second": {"time_show": 2}},
        "again": {"loop": {"is_loop": true, "time_show": 1, "time_reload": 3}},
        "chest_bonus": {"chest": {"time_show": 9}}})");
    start();
    constexpr int kHour = 3600, t = 100000;
    EXPECT_EQ(shown(t), "loop first ") << "the first to end comes first";
    EXPECT_EQ(player().getShopItem()->isNotify(), 2) << "with the free deal";
    EXPECT_EQ(shown(t + kHour), "first ");
    EXPECT_EQ(shown(t + 2 * kHour), "second ");
    cSpecialOffer::checkBuySpecial("once", "first");  // the store delivers late
    EXPECT_EQ(shown(t + 3 * kHour), "second loop ");
    cSpecialOffer::checkBuySpecial("again", "loop");
    cSpecialOffer::checkBuySpecial("once", "second");
    EXPECT_EQ(shown(t + 4 * kHour), "");
    EXPECT_EQ(shown(t + 6 * kHour), "loop ");
    EXPECT_FALSE(cSpecialOffer::isBuyedSpecial("loop")) << "it is there to be bought";
    EXPECT_EQ(shown(t), "loop ") << "the clock was turned back, and its hour begins anew";
    EXPECT_EQ(offers().getListSpecial()[0].timeEnd, t + kHour);
}

TEST_F(SpecialOffers, CountTheirChestsForTheTasksOfTheDay) {
    table("special_offer", R"({"help": {"pack": {"value": "money:gold:1|chest:golden_chest:3"}}})");
    table("quest_daily", R"({"chests": {"type": "open_chest", "num": 3, "exp": 10}})");
    start();
    auto* tasks = cSingleton<cQuestDailySystem>::GetInstance();
    tasks->checkToRefeshQuest();
    cSpecialOffer::sold("help:pack");
    EXPECT_TRUE(tasks->isNotify());
}

TEST_F(SpecialOffers, AreAnnouncedInTheLobby) {
    table("game_init", R"({"special_offer_lobby": {
        "five": {"condition": "stage==5", "time_show": 1}, "all": {}, "poor": {"condition": "diamond==0"}}})");
    start();
    saved(db_stage_level).setInt("Stage_1", 5);
    own("money:diamond:10");
    auto* lobby = cSingleton<cLobbySpecial>::GetInstance();
    EXPECT_EQ(lobby->getTimeLeft(), 0);
    lobby->checkSpecial();
    EXPECT_EQ(lobby->getListSpecial(), (std::vector<std::string>{"five", "all"}));
    EXPECT_EQ(lobby->getTimeLeft(), 3600);
    setNow(4000);
    lobby->checkSpecial();
    EXPECT_EQ(lobby->getTimeLeft(), 600) << "it goes on";
}
