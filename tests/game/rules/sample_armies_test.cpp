#include <gtest/gtest.h>

#include "engine/draw/picture.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "tests/game_folder.h"

// The armies that the game comes with, as tools/pack has left them.
class SampleArmies : public testing::Test {
protected:
    SampleArmies() {
        forget();
        cSingleton<cDataBase>::GetInstance()->load();
        balance().load();
    }
    ~SampleArmies() override { forget(); }
    static void forget() {
        DroppedAtReload::dropAll();
        cSingleton<cDataJson>::DeleteInstance();
        cSingleton<cText>::DeleteInstance();
    }
    static const cArmyListData& list() { return *balance().armyList(); }

    GameFolder own{"build/assets"};
    StoredSettings settings{":memory:"};
    Replace<Settings> settingsInPlace{settings};
};

TEST_F(SampleArmies, AreWholeAndHaveTheirWords) {
    size_t armies = 0;
    for (const ulo::Json& files : cDataJson::getJson(json_armies)) armies += size_t(files.size());
    EXPECT_EQ(list()._mapArmy.size(), armies);
    EXPECT_EQ(list()._mapEnemy.size(), size_t(cDataJson::getJson(json_orcs).size()));
    for (auto* units : {&list()._mapArmy, &list()._mapEnemy})
        for (auto& [id, unit] : *units) EXPECT_NE(unit->getName(), "") << id;
    for (auto& [id, cat] : list()._mapArmy) EXPECT_NE(cat->getDesc(), "") << id;
    for (auto& [name, talent] : balance().talentList()->getTalents()) {
        EXPECT_NE(talent.getName(), "") << name;
        EXPECT_NE(talent.getDesc(), "") << name;
        EXPECT_TRUE(Pictures::exists(talent.getIconUrl())) << name;
    }
}

TEST_F(SampleArmies, HaveTheirPictures) {
    Pictures::loadSheet("icons/promotion/promotions.plist");
    for (auto& [id, army] : list()._mapArmy) {
        std::vector<std::string> pictures{army->getBorder(), army->getBGLevel(), army->getBorderItem(),
                                          army->getClassTypeIcon()};
        std::vector<std::string> looks{""};
        for (const ulo::Json& variant : army->getData().at("variants")) looks.push_back(variant.toString());
        for (const std::string& look : looks)
            for (int star = 1; star <= 5; ++star) pictures.push_back(army->getIconPromote(star, look));
        for (const std::string& picture : pictures) EXPECT_TRUE(Pictures::exists(picture)) << picture;
    }
    for (auto* units : {&list()._mapArmy, &list()._mapEnemy})
        for (auto& [id, unit] : *units) EXPECT_TRUE(unit->getRenderData().character->exists()) << id;
}

TEST_F(SampleArmies, NameOnlyWhatThereIs) {
    int rewards = cDataJson::getJson(json_enemy_reward).at("group").size();
    for (auto& [id, enemy] : list()._mapEnemy) {
        EXPECT_LT(enemy->getGroupReward(), rewards) << id;
        std::string next = enemy->getDieToRebornArmyID();
        EXPECT_TRUE(next.empty() || list().getArmy(next)) << id << ": " << next;
        for (const ulo::Json& entry : enemy->getSkillJson("summon_skill").at("attrs").at("spawn_list")) {
            std::string summoned = entry.toString();
            EXPECT_TRUE(list().getArmy(summoned.substr(0, summoned.find(':')))) << id << ": " << summoned;
        }
    }
    for (const ulo::Json& stage : cDataJson::getJson(json_triggers).at("level_unlock")) {
        std::string unlocked = stage.toString("army_unlock");
        EXPECT_TRUE(unlocked.empty() || list().getArmy(unlocked)) << unlocked;
    }
}
