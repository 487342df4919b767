#include "game/ui/range_aoe.h"
#include "tests/game/rules/data_model.h"

class ArmyStats : public DataModel {
protected:
    ArmyStats() {
        files.addScrambled(
            "data/weapons/swords.csv",
            "id,attr_1,bonus_set\n"
            "0,\"{\"\"damage\"\":1}\",\n"
            "1,\"{\"\"health\"\":50,\"\"miss_per\"\":20}\",\"{\"\"health\"\":5,\"\"damage\"\":7}\"\n");
        files.addScrambled("data/weapons/heads.csv", "id,attr_1\n0,{}\n1,\"{\"\"health\"\":30}\"\n");
        files.addScrambled("data/weapons/body.csv", "id,attr_1\n0,{}\n1,\"{\"\"damage\"\":2}\"\n");
        files.addScrambled("data/weapons/gems.csv",
                           "id,type,attr\n"
                           "life,health_per,\"{\"\"percent\"\":10}\"\n"
                           "mist,miss_per,\"{\"\"percent\"\":40}\"\n"
                           "edge,damage,\"{\"\"percent\"\":50}\"\n");
    }
    void wear(const std::string& id, std::initializer_list<int> pieces) {
        int slot = 0;
        for (int piece : pieces) get(id).setEquipId(slot++, piece);
    }
    void putGem(const std::string& id, int slot, const std::string& gem) {
        saved(db_user_gem).updateString("gemV2_" + id + "_" + std::to_string(slot), gem);
    }
};

TEST_F(ArmyStats, GrowWithAttributesEvolutionGearSetsAndGems) {
    army("Cat", R"("level_upgrades": {"health": {"increase": 2}, "armor_magic": {"increase": 2}},
                   "damage_melee": [100, 0, 0, 0, 0], "armor_magic": [50, 0, 0, 0, 0])");
    start();
    cArmyData& cat = get("Cat");
    EXPECT_EQ(cat.getHealth(1), 1000);
    EXPECT_EQ(cat.getHealth(2, 10, 0), 2400) << "10 attribute levels of 2%";
    EXPECT_EQ(cat.getHealth(1, 3, 2), 1460) << "an evolve counts as 10 levels";
    EXPECT_EQ(cat.getArmorMagic(1, 10, 0), 60);
    saved(db_army).setInt("Cat_health", 10);
    saved(db_army).setInt("evovle_Cat", 1);
    EXPECT_EQ(cat.getHealth(1), 1400) << "the player's own";

    wear("Cat", {1});
    EXPECT_EQ(cat.getHealth(1), 1450);
    EXPECT_EQ(cat.getHealth(2), 2800) << "the piece gives nothing at the second star";
    wear("Cat", {1, 1});
    EXPECT_EQ(cat.getHealth(1), 1400 + 50 + 30 + 5) << "two pieces bring the first set bonus";
    EXPECT_EQ(cat.getDamageMelee(1), 100);
    wear("Cat", {1, 1, 1});
    EXPECT_EQ(cat.getDamageMelee(1), 100 + 2 + 7) << "three bring the second";
    EXPECT_EQ(cat.getNumSetCombo(0, 1), 2) << "as each piece tells";
    EXPECT_EQ(cat.getDamageMelee(2), 0) << "who has no such attack gets none";

    putGem("Cat", 0, "-1");
    putGem("Cat", 1, "life");
    putGem("Cat", 2, "unknown");
    EXPECT_EQ(cat.getHealth(1), 1485 + 148);
    putGem("Cat", 0, "edge");
    EXPECT_EQ(cat.getDamageMelee(1), 109 + 54);
    EXPECT_EQ(cat.getMyPower(2), 2 * (3 + 3)) << "three pieces and three gems, for the arena";

    cDataSet rival("rival");
    rival.setInt("Cat_equip_0", 1, false);
    rival.updateString("gemV2_Cat_0", "life", false);
    EXPECT_EQ(cat.getHealth(1, 0, 0, &rival, &rival), 1155) << "another player's gear";
}

TEST_F(ArmyStats, HaveLimits) {
    army("Cat", R"("miss_ratio": 5, "atk_spd_limit": 0.5, "speed_attack": [100, 400, 0, 0, 0],
                   "attack": {"radius_aoe": "100,50"}, "level_upgrades": {"range_aoe": {"increase": 1}})");
    army("Line", R"("attack": {"radius_aoe": "100"}, "speed": [60, 120, 120, 180, 240])");
    start();
    wear("Cat", {1});
    putGem("Cat", 0, "mist");
    EXPECT_EQ(get("Cat").getMissRatio(), 55) << "gear and gems give 50 at most";

    EXPECT_FALSE(get("Cat").isMaxAtkSpd(1));
    EXPECT_TRUE(get("Cat").isMaxAtkSpd(2));
    EXPECT_FALSE(get("Cat").isMaxAtkSpd(3)) << "who never attacks";

    cRangeAOE area = get("Cat").getRangeAOE(10);
    EXPECT_EQ(area.radiusW, 110);
    EXPECT_EQ(area.radiusH, 55);
    EXPECT_NEAR(get("Cat").getRadiusAOE(10), 122.98, 0.01);
    EXPECT_EQ(get("Line").getRadiusAOE(), 0) << "an area has two sides";

    EXPECT_EQ(get("Cat").getSpeed(5), 0.5f);
    EXPECT_EQ(get("Line").getSpeed(5), 2);
    EXPECT_EQ(get("Line").getAttribute("speed_move", 4), "180");
}
