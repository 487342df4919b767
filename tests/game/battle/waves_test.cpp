// Which enemies come, when, and how strong.
#include <set>

#include "engine/widgets/text.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/battle/waves/skip_wave.h"
#include "game/battle/waves/wave_generation.h"
#include "tests/game/battle/battle_run.h"

class Waves : public BattleRun {
protected:
    void load(const std::string& map, int loopCount = 1) {
        _map.LoadData(map);
        spawner.loadToSpawn(ulo::Json::NOTHING, _map, loopCount);
    }
    // Lets the waves run, and names who has come meanwhile.
    std::string come(float seconds) {
        size_t before = enemies().size();
        for (int tick = 0; tick < int(seconds * 10); ++tick) spawner.onUpdate(0.1f);
        std::string names;
        for (size_t i = before; i < enemies().size(); ++i)
            names += enemies()[i]->getHeroID() + std::to_string(enemies()[i]->getInfo().level) + " ";
        return names;
    }
    static const std::vector<Ref<cHero>>& enemies() { return view().getTeam(1).getListHero(); }

    cEnemySpawn spawner;

private:
    ulo::Json _map;
};

TEST_F(Waves, ComeInTheirTime) {
    std::vector<int> entered;
    spawner._onGroupChanged = [&](int group) { entered.push_back(group); };
    load(R"([{"time_start": 2, "wave_list": [{"enemy_id": "Zombie", "time_start": 0, "pos": "top"},
                                             {"enemy_id": "Nobody", "time_start": 0, "pos": "top"},
                                             {"enemy_id": "Bat", "time_start": 3, "pos": "nowhere", "level": 4}]},
             {"time_start": 30, "wave_list": [{"enemy_id": "Zombie", "time_start": 0, "pos": "top"}]}])");
    EXPECT_EQ(come(1.5f), "");
    EXPECT_EQ(come(2), "Zombie1 ");
    EXPECT_GE(enemies().back()->position().y, 160) << "at the top";
    EXPECT_EQ(come(3), "Bat4 ");
    EXPECT_FALSE(spawner.isDone());
    EXPECT_EQ(entered, std::vector{0}) << "the next one hasn't begun";

    int group = -1;
    float skipped = 0;
    EXPECT_GT(spawner.getNextTimeToStart(group), 15);
    spawner.skipGroup(group, skipped, 1);
    EXPECT_EQ(group, 1);
    EXPECT_NEAR(skipped, 30 - 6.5f, 0.2);
    EXPECT_EQ(come(2), "Zombie1 ");
    EXPECT_TRUE(spawner.isDone());
    EXPECT_EQ(entered, (std::vector{0, 1}));
}

TEST_F(Waves, AreStruckFromTheEdgeOnAndFightInSight) {
    stopWaves();
    load(R"([{"wave_list": [{"enemy_id": "Zombie", "time_start": 0, "pos": "top"}]}])");
    come(1);
    const cHero& zombie = *enemies().back();
    ASSERT_TRUE(waitUntil(20, [&] { return zombie.isCanTarget(); }));
    EXPECT_EQ(zombie.getCurStateName(), "move_to_appear") << "it walks on";
    ASSERT_TRUE(waitUntil(20, [&] { return zombie.getCurStateName() != "move_to_appear"; }));
    EXPECT_LE(zombie.position().x + zombie.getRadius(), view()._rectGame.maxX());
}

TEST_F(Waves, GrowStrongerByThePowerThatTheMapAsksFor) {
    const char* map = R"([{"power_loop": "20+40^1", "wave_list": [
        {"enemy_id": "Zombie", "time_start": 0, "pos": "top"},
        {"enemy_id": "SkeletonWarrior", "time_start": 0, "pos": "top", "power_multi": 2, "level": 9}]}])";
    load(map);  // 60 of power; they have 10 and 28: 11 more for each
    EXPECT_EQ(come(1), "Zombie2 SkeletonWarrior9 ");
    spawner = {};
    load(map, 3);  // 140: 51 more for each
    EXPECT_EQ(come(1), "Zombie6 SkeletonWarrior4 ");
    spawner = {};
    spawner._isFixedLevel = true;
    load(map, 3);
    EXPECT_EQ(come(1), "Zombie3 SkeletonWarrior3 ");
}

TEST_F(Waves, AreLimitedFromAfar) {
    std::string line = R"({"enemy_id": "Zombie", "time_start": 0, "pos": "top"})";
    std::string seven = line;
    for (int i = 1; i < 7; ++i) seven += "," + line;
    for (auto [remote, count] : {std::pair{0, 5}, {3, 3}, {9, 7}, {-1, 7}}) {
        sdk.setRemote("remote_max_enemy", remote);
        spawner = {};
        load(R"([{"wave_list": [)" + seven + "]}]");
        size_t before = enemies().size();
        come(1);
        EXPECT_EQ(enemies().size() - before, size_t(count)) << remote;
    }
}

TEST_F(Waves, OfTheTableHaveSeveralLineUps) {
    sdk.setRemote("remote_max_enemy", 2);
    CCSVParse table;
    table.read(
        "note,wave,enemy,region,delay\n,3,A,top,0\n,3,B,top,\n,3,C,top,1\n,x,D,top,0\n,4,E,top,0\n,3,F,top,"
        "0\n");
    cWaveGeneration waves;
    waves.read(table);
    std::set<std::string> lineUps;
    for (int i = 0; i < 20; ++i) {
        std::string names;
        for (auto& enemy : waves.getListWave(3)) names += enemy.enemyId;
        lineUps.insert(names);
    }
    EXPECT_EQ(lineUps, (std::set<std::string>{"AB", "F"}));
    EXPECT_EQ(waves.getListWave(4).size(), 1u);
    EXPECT_TRUE(waves.getListWave(9).empty());
}

TEST_F(Waves, BringTheRulesOfTheirOwnMap) {
    ulo::Json config;
    config.LoadData(R"({"level_merge": 3, "merge_difference": false})");
    cMapConfig().load(config);
    EXPECT_EQ(view().getDeck()._limitLevelMerge, 3);
    EXPECT_FALSE(view().getDeck()._isEnableMergeDifference);
    begin(1);
    EXPECT_EQ(view().getDeck()._limitLevelMerge, 5);
    EXPECT_TRUE(view().getDeck()._isEnableMergeDifference);
}

TEST_F(Waves, OfEndlessBattlesComeInTheRoundsOfTheirRule) {
    for (auto [text, rounds] : {std::pair{"{}", "123456789"},
                                {R"({"round_devide": 3})", "369"},
                                {R"({"round_smaller": 3})", "123"},
                                {R"({"round_larger": 8})", "89"}}) {
        ulo::Json rule;
        rule.LoadData(text);
        cMapSpawnRules waves("", ulo::Json::NOTHING, rule);
        std::string come;
        for (int round = 1; round <= 9; ++round)
            if (waves.isInRound(round)) come += std::to_string(round);
        EXPECT_EQ(come, rounds) << text;
    }
}

TEST_F(Waves, HaveAMapForEveryStage) {
    struct Stage {
        int location, level, loops;
    };
    for (auto [location, level, loops] :
         {Stage{1, 0, 1}, {1, 99, 1}, {1, 100, 1}, {1, 110, 2}, {2, 0, 1}, {2, 99, 1}, {2, 105, 6}}) {
        int loopCount = 0;
        EXPECT_GT(cMapLoader::getMapDataClassic(location, level, loopCount).size(), 0) << level;
        EXPECT_EQ(loopCount, loops) << level;
    }
    int loopCount = 0;
    EXPECT_FALSE(cMapLoader::getMapDataClassic(99, 0, loopCount).exists());
}

TEST_F(Waves, ComeEarlierForThoseWhoAskTwice) {
    auto isOffered = [] { return view().getSkipWave()->isVisible(); };
    auto ask = [] { click(view().getNodeUI(), "next_wave/touch"); };
    EXPECT_FALSE(isOffered()) << "the first stage begins with the first card";
    begin(10);
    EXPECT_TRUE(isOffered());
    ask();
    EXPECT_FALSE(view().getIsStartGame());
    ask();
    EXPECT_TRUE(view().getIsStartGame());
    EXPECT_FALSE(isOffered());

    ASSERT_TRUE(waitUntil(60, isOffered));
    int group = 0;
    cEnemySpawn& waves = *view().getMapLoader().getEnemySpawn();
    float left = waves.getNextTimeToStart(group);
    cManaBar& mana = *view().getManaBar();
    mana.setMana(0);
    int bonus = int(left * mana.getManaRegen());
    EXPECT_EQ(view().getNodeUI()->find<Text>("next_wave/node_desc/lblManaBonus")->text(),
              "+" + std::to_string(bonus));
    ask();
    EXPECT_EQ(mana.getCurMana(), 0);
    ask();
    EXPECT_EQ(int(mana.getCurMana()), bonus);
    EXPECT_EQ(waves.getNextTimeToStart(group), 0);
    wait(0.1);
    EXPECT_TRUE(view().getNodeUI()->find<Text>("btnIGM/lblCurNum")->text().starts_with("Wave 2/"));
}

// The field is full with eight enemies at most.
TEST_F(Waves, WaitWhileTheFieldIsFull) {
    for (int i = 0; i < 40; ++i) place("Zombie", 1, {600, 100});
    view().skipWave();
    wait(20);
    EXPECT_EQ(view().getTeam(1).getNumAlive(), 40);
    EXPECT_FALSE(view().getMapLoader().isDoneSpawn());
}

TEST_F(Waves, AreNeededToPlayAStage) {
    auto* stage = make<cStage>();
    stage->load(99, 0, cStage::CAMPAIGN, 0);
    cSceneSystem::toBattle(stage);
    EXPECT_EQ(wait(10), "sLoadingToGame sGamePlay sLoadingToGame sLobby") << "else it would be won at once";
}

TEST_F(Waves, AreHarderOnLaterStages) {
    auto numbers = [](const char* army) {
        cHero* enemy = place(army, 1, {600, 150});
        return std::pair{enemy->getMaxHealth(), enemy->getDamage()};
    };
    auto zombie = numbers("Zombie"), vampire = numbers("Vampire");
    view()._enemyHealthScale = 1.5f;
    view()._enemyDamageScale = 2;
    EXPECT_EQ(numbers("Zombie"), std::pair(int(1.5f * float(zombie.first)), 2 * zombie.second));
    EXPECT_EQ(numbers("Vampire"), vampire) << "nobody makes bosses stronger";
}
