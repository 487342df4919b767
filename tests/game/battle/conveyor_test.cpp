#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/card_roller_node.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/roller_conveyor.h"
#include "game/rules/army/data_balance.h"
#include "tests/game/battle/battle_run.h"

class Conveyor : public BattleRun {
protected:
    Conveyor() {
        auto* stage = make<cStage>();
        stage->load(1, 1, cStage::SPECIAL_MAP, 0);
        stage->setMapUrl("supply_belt");
        begin(stage);
        load(R"({"army_random": "Swordsman:1:10"})");
        stopWaves();
    }

    static Node& belt() { return *view().getNodeUI()->find("roller_conveyor/roller"); }
    static int cards() { return int(belt().children().size()); }
    static cCardRollerNode& card(int index) {
        return *belt().children()[size_t(index)]->component<cCardRollerNode>("cCardRollerNode");
    }
    static int units() { return int(view().getTeam(0).getListHero().size()); }

    static void load(const char* text) {
        ulo::Json config;
        config.LoadData(text);
        belt().parent()->component<cRollerConveyor>(cRollerConveyor::COMPONENT_NAME)->load(config);
    }
    void drag(int index, Vec2 to) {
        Input::finger(0, TouchPhase::Began, card(index).owner()->toWorld({40, 40}));
        Input::finger(0, TouchPhase::Moved, to);
        Input::finger(0, TouchPhase::Ended, to);
        Loop::tick();
    }
    void dragToField(int index, Vec2 point) { drag(index, view().convertToWorldSpace(point)); }
};

TEST_F(Conveyor, BringsCardsUntilItIsFull) {
    EXPECT_FALSE(view().getHeroBarList()->owner()->isVisible());
    for (int expected : {1, 2, 3, 4, 5, 5}) {
        wait(0.1);
        EXPECT_EQ(cards(), expected);
        wait(3.9);
    }
    wait(10);
    for (int i = 0; i < 5; ++i) EXPECT_EQ(card(i).owner()->position().x, 820 - 72 * (i + 1));

    float mana = view().getManaBar()->getCurMana();
    dragToField(1, {300, 200});
    EXPECT_EQ(units(), 1);
    EXPECT_EQ(view().getManaBar()->getCurMana(), mana);
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 1);
    wait(0.1);
    EXPECT_EQ(cards(), 5) << "the next one has been waiting";
    wait(2);
    EXPECT_EQ(card(1).owner()->position().x, 820 - 72 * 2) << "those behind close up";
}

TEST_F(Conveyor, KeepsWhatFindsNoPlace) {
    wait(5);
    drag(0, belt().toWorld({300, 40}));
    drag(0, {790, 5});
    EXPECT_EQ(units(), 0);
    view().getArmyLimit()->setArmyLimit(0);
    dragToField(0, {300, 200});
    EXPECT_EQ(units(), 0);
    EXPECT_EQ(cards(), 2);
    EXPECT_EQ(card(0).owner()->opacity(), 255);

    cHero* unit = place("Swordsman", 0, {300, 200});
    dragToField(0, {600, 250});
    EXPECT_EQ(unit->getStar(), 2) << "a full army still merges";
    EXPECT_EQ(cards(), 1);
    cCardLevel spell;
    spell.setSpellCard("item_frozen");
    card(0).setCard(spell);
    Input::finger(1, TouchPhase::Began, card(0).owner()->toWorld({40, 40}));
    GameRun::drag({400, 200}, {500, 200});
    Loop::tick();
    EXPECT_EQ(cards(), 1) << "who is about to drag it hasn't cast it when the other thumb plays";
    drag(0, belt().toWorld({300, 40}));
    EXPECT_EQ(cards(), 0) << "spells strike anywhere";
}

TEST_F(Conveyor, ItsSpellsStrikeWhoseFaceTheyAreLaidOn) {
    load(R"({"item_random": "item_frozen:1"})");
    cHero* giant = place("Golem", 1, {400, 100});
    wait(0.1);
    dragToField(0, giant->position() + Vec2{0, 0.6f * giant->getTall()});
    wait(1);
    EXPECT_TRUE(giant->isSubState(cHero::SUB_FROZEN));
}

TEST_F(Conveyor, PromisesExperienceOnlyToThoseWhoGetIt) {
    for (const char* army : {"Swordsman", "Zombie"}) place(army, 0, {300, 150})->transformHero(army);
    EXPECT_TRUE(armies()._mapExpPending.contains("Swordsman"));
    EXPECT_FALSE(armies()._mapExpPending.contains("Zombie"));
}

TEST_F(Conveyor, DrawsByWeight) {
    load(
        R"({"army_random": "Archer|Nobody:9|:9|Swordsman:2:0|Healer:3:1", "time_generate": 0, "max_card": 3})");
    wait(0.2);
    ASSERT_EQ(cards(), 3);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(card(i).getCard().id, "Healer");
        EXPECT_EQ(card(i).getCard().heroStar, 3);
    }
    load(R"({"item_random": "item_frozen:5|item_heal", "max_card": 4})");
    wait(0.1);
    EXPECT_EQ(card(3).getCard().id, "item_frozen");
}
