// What skills are worth: what a cat that has learned one does in a fight, beside the same cat without it.
#include "game/core/data_base.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/data_balance.h"
#include "tests/game/battle/battle_run.h"

// The first level is tried against one enemy, the highest against three.
class SkillWorth : public BattleRun, public testing::WithParamInterface<bool> {
protected:
    struct Enemy {
        int health;
        Ref<cHero> unit = nullptr;
        float left = 0;
    };

    SkillWorth() { stopWaves(); }

    static bool isFirstLevel() { return GetParam(); }

    // What the cat and a friend take from one who lasts, and from two who are replaced, until both have
    // fallen.
    float damage(const std::string& army, const std::string& look, unsigned seed) {
        Random::setSeed(seed);
        Dice::setSeed(seed);
        cHeroInfo info(army, 0);
        info.variant = look;
        std::array cats{Ref(view().getHeroFactory().addHeroTeam(info)),
                        Ref(place("Swordsman", 0, {330, 160}))};
        cats[0]->setPosHero({300, 150});
        std::vector<Enemy> enemies(isFirstLevel() ? 0 : 2, {400});
        enemies.push_back({20'000});
        float dealt = 0;
        auto hasFallen = [](const Ref<cHero>& cat) { return cat->getHealth() <= 0; };
        for (int ticks = 0; ticks < 400 && !std::all_of(cats.begin(), cats.end(), hasFallen); ++ticks) {
            for (size_t i = 0; i < enemies.size(); ++i)
                dealt += takeLoss(enemies[i], {400, 130 + 20 * float(i)});
            wait(0.1);
        }
        for (Enemy& enemy : enemies) enemy.unit->destroy();
        for (Ref<cHero>& cat : cats) cat->destroy();
        wait(5);  // what they have thrown is still on its way
        return dealt;
    }

    float damage(const std::string& army, const std::string& look) {
        constexpr unsigned kFights = 2;
        float sum = 0;
        for (unsigned seed = 1; seed <= kFights; ++seed) sum += damage(army, look, seed);
        return sum / kFights;
    }

private:
    static float takeLoss(Enemy& enemy, Vec2 at) {
        float before = enemy.left;
        enemy.left = enemy.unit ? std::max(0.f, float(enemy.unit->getHealth())) : 0;
        float loss = before - enemy.left;
        if (enemy.left > 0) return loss;
        enemy.unit = place("Zombie", 1, at);
        enemy.unit->setSubState(cHero::SUB_APPEARING, false);
        enemy.unit->setMaxHealth(enemy.health, 0);
        enemy.unit->setHealth(enemy.left = float(enemy.health));
        return loss;
    }
};

TEST_P(SkillWorth, IsNeitherALossNorAnArmy) {
    constexpr float kLeast = 0.8f, kMost = 3;  // fights differ by a tenth, whatever one has learned
    for (auto& [id, army] : armies()._mapArmy) {
        std::vector<std::string> looks{""};
        if (!army->getData().toString("render_fire").empty()) looks = {"fire", "ice", "lightning"};
        for (const std::string& look : looks) {
            float plain = damage(id, look);
            for (const std::string& skill : army->getTalentNames()) {
                cDataSet& learned = *cDataBase::getTable(db_talents);
                learned.setInt(skill, isFirstLevel() ? 1 : army->getTalent(skill).getMaxLevel());
                float worth = damage(id, look) / plain;
                learned.setInt(skill, 0);
                EXPECT_TRUE(worth > kLeast && worth < kMost)
                    << id << " " << look << ", " << skill << ": " << worth;
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(, SkillWorth, testing::Bool(),
                         [](auto& test) { return test.param ? "AtFirst" : "AtLast"; });
