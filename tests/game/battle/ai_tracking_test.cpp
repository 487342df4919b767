#include "game/battle/field/ai_tracking.h"

#include "game/battle/cards/card_on_field.h"
#include "game/battle/deck/card_level.h"
#include "game/core/utils.h"
#include "tests/game/battle/battle_run.h"

class ArenaRecord : public BattleRun {
protected:
    ArenaRecord() { begin(0, cStage::ARENA); }
    static std::string record() { return view().getAITracking()->getDataSave(); }
    // Without the times.
    static std::string actions() {
        std::string all;
        for (const std::string& action : cUtils::split(record(), "|"))
            for (const std::string& field : cUtils::split(action, ";"))
                if (field.find('.') == std::string::npos) all += field + " ";
        return all;
    }
};

TEST_F(ArenaRecord, HoldsWhatThePlayerDoes) {
    EXPECT_EQ(record(), "");
    cCardLevel archer("Archer", 1);
    cHero* unit = view().dropArmy(archer, {123.9f, 45.2f}, 0);
    view().dropArmy(archer, {500, 100}, 1);  // of the opponent
    view().dropSpell("item_frozen", 3, {300, 100}, 0);
    EXPECT_TRUE(CardOnField::merge(archer, unit->getCenterPos()));
    EXPECT_EQ(actions(), "drop Archer 1 123 45 spell item_frozen 3 merge_random Archer 1 Archer ");
    EXPECT_GT(view().getAITracking()->getPowerSum(), 0);
}

TEST_F(ArenaRecord, IsReadFromTheOtherSide) {
    float width = view()._rectGame.maxX();
    cTrackingDrop drop;
    ASSERT_TRUE(drop.load("drop;Archer;2;123;45;7.250000"));
    EXPECT_EQ(drop.pos, (Vec2{width - 123, 45}));
    EXPECT_EQ(drop.time, 7.25f);
    for (const char* text : {"spell;item_heal;4;12.500000", "auto_merge;Axe;2;1.000000",
                             "merge_random;Axe;2;1.000000;Healer", "merge_on_board;Axe;2;1.000000;Healer"}) {
        cTrackingDrop action;
        EXPECT_TRUE(action.load(text));
        EXPECT_EQ(action.toString(), text);
    }
    for (const char* nonsense :
         {"", ";", "drop", "drop;Archer;2", "DROP;Archer;2;123;45;7", "merge_random;Axe;2;1"})
        EXPECT_FALSE(cTrackingDrop().load(nonsense)) << nonsense;
}
