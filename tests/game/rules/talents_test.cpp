#include "game/battle/skills/hero_skill.h"
#include "game/rules/army/attribute_army.h"
#include "tests/game/rules/data_model.h"

class Talents : public DataModel {
protected:
    Talents() {
        army("Cat", R"("talents": {
            "leap": {"max_level": 9, "attrs": {"damage": "20+5", "chance": ["10", "20"], "still": "7"}},
            "late": {"unlock_at_army_level": 5},
            "rust": {"attrs": {"armor": "4+2"}},
            "talent_axe_bounce": {"attrs": {"num_target": "3", "damage_percent": "100", "percent_reduce": "20"}}})");
        army("Lion", R"("rarity": 1, "talents": {"roar": {}})");
        for (const char* name : {"leap", "talent_axe_bounce"})
            text("text_skills", std::string("txt_title_") + name,
                 "#damage#|#chance#|#still#|#damage_percent#");
        text("text_skills", "txt_title_rust", "#armor#");
        start();
    }
    static cTalentObj& talent(const std::string& name) { return balance().talentList()->getTalent(name); }
    static void give(int gold, int cards) {
        saved(db_user).setInt("gold_init", gold);
        saved(db_talents).setInt("material_leap", cards);
    }
};

TEST_F(Talents, AreRaisedForGoldAndCardsUpToTheLastLevel) {
    EXPECT_EQ(talent("leap").getMaxLevel(), 2) << "as many as the costs go";
    for (auto [gold, cards] : {std::pair{99, 3}, {100, 2}}) {
        give(gold, cards);
        EXPECT_FALSE(balance().talentList()->upgradeTalent("leap"));
        EXPECT_EQ(talent("leap").getLevel(), 1);
        EXPECT_EQ(saved(db_user).getInt("gold_init"), gold);
        EXPECT_EQ(talent("leap").getCurMaterial(), cards);
    }
    give(1000, 10);
    EXPECT_TRUE(balance().talentList()->upgradeTalent("leap"));
    EXPECT_FALSE(balance().talentList()->upgradeTalent("leap"));
    EXPECT_EQ(talent("leap").getLevel(), 2);
    EXPECT_EQ(saved(db_user).getInt("gold_init"), 900);
    EXPECT_EQ(talent("leap").getCurMaterial(), 7);
    EXPECT_EQ(saved(db_user).getInt("user_exp"), 7);
    EXPECT_EQ(talent("late").getLevel(), 0);
    EXPECT_FALSE(balance().talentList()->upgradeTalent("late"));
    EXPECT_EQ(talent("roar").getPrice(), 300) << "a rarer cat learns for more";
}

TEST_F(Talents, DescribeTheirValues) {
    EXPECT_EQ(talent("leap").getDesc(), "#00FF21#25(+5)|#00FF21#10/20/20/20/20|#00FF21#7|#damage_percent#");
    saved(db_talents).setInt("leap", 2);
    EXPECT_TRUE(talent("leap").getDesc().starts_with("#00FF21#30|")) << "no next level";
    EXPECT_TRUE(talent("talent_axe_bounce").getDesc().ends_with("|#00FF21#100/80/60"));
    EXPECT_EQ(talent("rust").getDesc(), "#00FF21#60(+20)") << "armour, as all pages show it";
    EXPECT_EQ(talent("leap").getValueByStar("chance", 0), 0);
}

TEST_F(Talents, UnknownOnesAreEmptyAndMakePlainSkills) {
    EXPECT_EQ(&talent("purr"), &talent("growl"));
    EXPECT_FALSE(balance().talentList()->upgradeTalent("purr"));
    EXPECT_TRUE(cTalentsList::createComponent("purr"));
    EXPECT_EQ(balance().talentList()->getComponentSkill("purr")->name(), "purr");
    EXPECT_FALSE(balance().talentList()->getComponentSkill("late")) << "locked";
}

TEST_F(Talents, AttributesAreShownAsTheirArmyUsesThem) {
    army("Healer", R"("attack": {"type": "buff_health", "magic_atk": true}, "damage_range": [9, 0, 0, 0, 0])",
         "ra_cleric");
    army("Mage",
         R"("attack": {"magic_atk": true}, "armor": [100, 0, 0, 0, 0], "speed_attack": [400, 1000, 0, 0, 0])",
         "ra_cleric");
    text("text", "txt_attr_damage_range", "Damage");
    text("text", "txt_attr_hp_buff", "Healing");
    text("text", "txt_desc_attr_speed_attack", "%s of %s");
    text("text", "txt_desc_attr_armor", "-%s%%");
    text("textAttribute", "damage_magic", "Magic");
    text("textAttribute", "armor", "Armour");
    start();
    EXPECT_EQ(cAttributeArmy(&get("Healer"), "damage_range").getName(), "Healing");
    EXPECT_EQ(cAttributeArmy(&get("Healer"), "damage_range").getIcon(),
              "game_play/attr_icon/health_buff.png");
    EXPECT_EQ(cAttributeArmy(&get("Healer"), "damage_range").getValue(1, 0), "9");
    EXPECT_EQ(cAttributeArmy(&get("Cat"), "damage_range").getName(), "Damage");
    EXPECT_EQ(cAttributeArmy(&get("Mage"), "damage_range").getName(), "Magic");
    EXPECT_EQ(cAttributeArmy(&get("Mage"), "damage_range").getIcon(),
              "game_play/attr_icon/damage_range_mage.png");
    cAttributeArmy armor(&get("Mage"), "armor"), speed(&get("Mage"), "speed_attack");
    EXPECT_EQ(armor.getName(), "Armour") << "from the second file";
    EXPECT_EQ(armor.getValue(1, 0), "1000.0");
    EXPECT_EQ(armor.getDesc(1, 0), "-50.00%");
    EXPECT_EQ(speed.getDesc(1, 0), "2.0 of 2.5");
    EXPECT_EQ(speed.getDesc(2, 0), "2.5 of 2.5") << "not faster than the limit";
    EXPECT_EQ(speed.getDesc(3, 0), "0.0 of 2.5");
}
