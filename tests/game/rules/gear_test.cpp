#include "engine/layout/layout.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/unit_content.h"
#include "tests/game/rules/player.h"

// Pieces of a sheet lie in the bag under their ids, and are worn and rewarded by their positions.
class Gear : public Player {
protected:
    Gear() {
        sheet(
            "weapons/swords",
            "id,name,rarity,star,attr_1,attr_2,attr_3,attr_4,attr_5,bonus_set,evovle_requirement,id_require\n"
            "a,Stick,0,1,'{\"damage\":5}',,,,,,money:gold:1,\n"
            "b,Sword,6,3,'{\"damage\":5}','{\"damage\":8}','{\"armor\":2}',,'{\"damage\":0.5}',"
            "'{\"damage\":3,\"move_spd_per\":5,\"armor\":4}',money:gold:100,a\n"
            "c,Sabre,-1,6,,,,,,,money:diamond:10,b\n"
            "d,Broken,0,0,,,,,,,money:gold:much,c\n");
        sheet("weapons/gems",
              "id,icon,star,type,attr,id_require,evovle_requirement\n"
              "ruby_1,r1.png,2,damage,,,\n"
              "ruby_2,r2.png,6,damage,,ruby_1,money:gold:10\n");
        text("text", "txt_attr_damage", "Attack");
        text("text", "txt_attr_armor", "Armour");
        text("text", "txt_suit_equip", "Set of %s");
        text("text", "txt_equip_num", "(%d)");
        text("textAttribute", "damage", "attack");
        text("textAttribute", "move_spd_per", "speed");
        text("textAttribute", "armor", "armour");
        text("text_gems", "ruby_1", "Ruby");
        start();
    }
    static cListEquipment& bag() { return *cSingleton<cListEquipment>::GetInstance(); }
    static std::string counts() {
        std::string text;
        for (int position = 0; position < 4; ++position)
            text += std::to_string(bag().getCurNum(equip_weapon, position)) + " ";
        return text;
    }
};

TEST_F(Gear, MergesThreeIntoOneForItsPrice) {
    struct Case {
        const char* owned;
        int piece, times;
        bool isFree, isMerged;
        const char *told, *left;
        int gold, diamonds;
    };
    for (auto& [owned, piece, times, isFree, isMerged, message, left, gold, diamonds] : {
             Case{"weapon:0:6|money:gold:250", 1, 2, false, true, "", "0 2 0 0 ", 50, 0},
             Case{"weapon:0:5|money:gold:250", 1, 2, false, false, "fragment", "5 0 0 0 ", 250, 0},
             Case{"weapon:0:5|money:gold:150", 1, 2, false, false, "gold", "5 0 0 0 ", 150, 0},
             Case{"weapon:0:7", 1, 2, true, true, "", "1 2 0 0 ", 0, 0},
             Case{"weapon:1:3|money:diamond:9", 2, 1, false, false, "diamond", "0 3 0 0 ", 0, 9},
             Case{"weapon:1:3|money:diamond:10", 2, 1, false, true, "", "0 0 1 0 ", 0, 0},
             Case{"weapon:2:3|money:gold:9", 3, 1, false, false, "gold", "0 0 3 0 ", 9, 0},
             Case{"weapon:0:3|money:gold:9", 0, 1, false, false, "", "3 0 0 0 ", 9, 0},
             Case{"weapon:0:3|money:gold:250", 1, 0, false, false, "", "3 0 0 0 ", 250, 0},
             Case{"weapon:0:3|money:gold:250", 1, -1, true, false, "", "3 0 0 0 ", 250, 0},
             Case{"weapon:0:3|money:gold:250", 1, 1'500'000'000, true, false, "fragment", "3 0 0 0 ", 250, 0},
         }) {
        SCOPED_TRACE(format("%s, %d times %d", owned, times, piece));
        saved(db_weapon).clear();
        saved(db_user).clear();
        own(owned);
        sdk.calls.clear();
        EXPECT_EQ(cEquipment(equip_weapon, piece).evovleEquip(times, isFree), isMerged);
        EXPECT_EQ(told(), message);
        EXPECT_EQ(sdk.count(format("logEvent(upgrade_item, item_name;weapon_%d)", piece)), isMerged);
        start();
        EXPECT_EQ(counts(), left);
        EXPECT_EQ(player().getCurGold(), gold);
        EXPECT_EQ(player().getCurDiamond(), diamonds);
    }
}

TEST_F(Gear, IsListedFromTheBestWithItsCounts) {
    own("weapon:1:2|gem:ruby_1:3");
    std::string names;
    for (const cEquipment& piece : bag().getListEquip(equip_weapon))
        names += piece.getName() + std::to_string(piece.num) + " ";
    EXPECT_EQ(names, "Broken0 Sabre0 Sword2 Stick0 ");
    const cEquipment *sword = bag().getEquip(equip_weapon, 1),
                     *ruby = bag().getEquipStr(equip_rune, "ruby_1");
    bag().removeEquip(equip_weapon, 1, 3);
    own("gem:ruby_1:1");
    EXPECT_EQ(sword->num, 0);
    EXPECT_EQ(bag().getCurNum(equip_weapon, 1), -1);
    EXPECT_EQ(ruby->num, 4);
    bag().addEquip(equip_weapon, -1, 5);
    bag().addEquip(equip_weapon, 9, 5);
    EXPECT_EQ(bag().getEquip(equip_weapon, 9), nullptr);
    EXPECT_EQ(bag().getEquipStr(equip_weapon, "x"), nullptr);
}

TEST_F(Gear, KnowsTheBestPieceAndWhatCanBeMerged) {
    own("weapon:0:2|weapon:1:1|weapon:2:1");
    EXPECT_EQ(bag().getBestEquip(0, equip_weapon), 2);
    EXPECT_EQ(bag().getBestEquip(-1, equip_weapon), 2);
    EXPECT_EQ(bag().getBestEquip(2, equip_weapon), -1);
    EXPECT_FALSE(bag().isNotifyEquip());
    own("weapon:0:1");
    EXPECT_TRUE(bag().isNotify(equip_weapon));
    saved(db_weapon).clear();
    own("gem:ruby_1:3");
    EXPECT_TRUE(bag().isNotifyEquip());
}

TEST_F(Gear, IsMadeFromRewardsAndBack) {
    struct Case {
        const char *reward, *name, *icon, *back;
    };
    own("weapon:1:4|gem:ruby_1:2");
    for (auto& [reward, name, icon, back] : {
             Case{"weapon:1:1", "Sword", "icons/weapons/1.png", "weapon:1:4"},
             Case{"gem:ruby_1:1", "Ruby", "r1.png", "gem:ruby_1:2"},
             Case{"weapon:b:1", "", "", ""},
             Case{"weapon:4:1", "", "", ""},
             Case{"gem:glass:1", "", "", ""},
             Case{"money:gold:1", "", "", ""},
         }) {
        cEquipment piece{cUnitContent(reward)};
        EXPECT_EQ(piece.getName(), name) << reward;
        EXPECT_EQ(piece.getIconUrl(), icon) << reward;
        EXPECT_EQ(piece.isEmpty(), !*name) << reward;
        if (*back) {
            EXPECT_EQ(piece.getUnitContent().getRewardInfo(), back);
        }
    }
    EXPECT_EQ(cEquipment(equip_weapon, 1).getBgUrl(), "icons/border/bg_item_4.png");
    EXPECT_EQ(cEquipment(equip_weapon, 2).getBorderUrl(), "icons/border/boder_item_0.png");
}

TEST_F(Gear, TellsWhatItGives) {
    cEquipment sword(equip_weapon, "b");
    EXPECT_EQ(
        sword.getDesc(1),
        "(#1E90FF#+5#00FF00#\\8#EE4237#\\20#B53AE6#\\#FFDF00#\\ #FFFFFF#Armour)\n\n#FFA500#Set of Sword\n"
        "#FFFFFF#+3 attack (2)\n#808080#+5% speed (3)\n#808080#+4 armour (4)\n");
    EXPECT_EQ(cEquipment(equip_weapon, "a").getDesc(0),
              "(#1E90FF#+5#00FF00#\\#EE4237#\\#B53AE6#\\#FFDF00#\\ #FFFFFF#Attack)");
    EXPECT_EQ(cEquipment().getDesc(0), "");
    EXPECT_EQ(sword.getAttrValue("damage", 5), 0.5f);
    EXPECT_EQ(sword.getBonusAttrValue("move_spd_per", 1), 0);
    EXPECT_EQ(sword.getBonusAttrValue("move_spd_per", 9), 5);
}

TEST_F(Gear, IsDrawnIntoItsSlot) {
    files.files["slot.csb"] = R"(<layout><image name="bg"/><image name="border"/><image name="sprIcon"/>
        <node name="stars"><node name="star_1"/><node name="star_2"/><node name="star_3"/><node name="star_4"/>
        <node name="star_5"/><node name="star_6"/></node>
        <node name="node_gem"><image name="gem"/><image name="boder"/><node name="effect"/><node name="particle_5"/></node></layout>)";
    Ref<Node> slot = Layout::load("slot.csb");
    auto shown = [&] {
        std::string names;
        for (const char* path : {"sprIcon", "stars", "stars/star_3", "stars/star_4", "node_gem",
                                 "node_gem/effect", "node_gem/particle_5"})
            if (slot->find(path)->isVisible()) names += std::string(path) + " ";
        return names;
    };
    cEquipment(equip_weapon, 1).bindingNode(slot);
    EXPECT_EQ(shown().substr(0, 27), "sprIcon stars stars/star_3 ");
    EXPECT_FALSE(slot->find("node_gem")->isVisible());
    EXPECT_EQ(slot->find("sprIcon")->picture(), "icons/weapons/1.png");
    EXPECT_EQ(slot->find("bg")->picture(), "icons/border/bg_item_4.png");
    cEquipment(equip_rune, "ruby_2").bindingNode(slot);
    EXPECT_TRUE(shown().ends_with("node_gem node_gem/effect node_gem/particle_5 "));
    EXPECT_FALSE(slot->find("sprIcon")->isVisible() || slot->find("stars")->isVisible());
    EXPECT_EQ(slot->find("node_gem/boder")->picture(), "icons/gems/boder_4.png");
    cEquipment(equip_rune, "ruby_1").bindingNode(slot);
    EXPECT_TRUE(shown().ends_with("node_gem "));
    EXPECT_EQ(slot->find("node_gem/gem")->picture(), "r1.png");
}
