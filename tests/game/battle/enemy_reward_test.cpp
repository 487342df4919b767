#include "game/battle/result/enemy_reward.h"

#include <optional>

#include "engine/base/clock.h"
#include "game/core/random.h"
#include "tests/game/rules/data_model.h"

class EnemyRewards : public DataModel {
protected:
    EnemyRewards() {
        table("enemy_reward", R"({"max_gold": 100, "group": [
            {"money:gold": "40:40:1", "money:diamond": "1:1:1000", "event_material:item_1": "2:2:1000"}]})");
        start();
        nextBattle();
    }
    std::string roll(int group = 0, bool isEvent = false) {
        std::string content;
        int amount = 0;
        battle->checkReward(group, content, amount, isEvent);
        return content + " " + std::to_string(amount);
    }
    void nextBattle() { battle.emplace(); }
    std::optional<cEnemyReward> battle;
};

TEST_F(EnemyRewards, EndWithTheDrawThatPassesTheDaysLimitUntilTheNextDay) {
    EXPECT_EQ(roll(), "money:gold 40") << "there is no limit for diamonds, so none is ever drawn";
    EXPECT_EQ(roll(), "money:gold 40");
    nextBattle();
    EXPECT_EQ(roll(), "money:gold 40") << "the battle before counts, however it has ended";
    EXPECT_EQ(roll(), " 0");
    Clock::setUnixTime(Clock::unixTime() + 25 * 3600);
    nextBattle();
    EXPECT_EQ(roll(), "money:gold 40");
    EXPECT_EQ(roll(), "money:gold 40");
    Clock::setUnixTime({});
}

TEST_F(EnemyRewards, HoldEventMaterialsOnlyDuringAnEvent) {
    Random::setSeed(1);
    EXPECT_EQ(roll(0, true), "event_material:item_1 2");
    EXPECT_EQ(roll(1), " 0") << "there is no such group";
}
