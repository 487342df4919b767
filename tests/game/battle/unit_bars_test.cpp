#include "engine/widgets/text.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/effect_buff.h"
#include "game/battle/units/health_effect.h"
#include "tests/game/battle/battle_run.h"

class UnitBars : public BattleRun {
protected:
    UnitBars() { view().getHeroFactory().setIsEnable(false); }

    static void collectNumbers(const Node& node, std::string& numbers) {
        if (auto* text = dynamic_cast<const Text*>(&node); text && text->text().find_first_of("+-") == 0)
            numbers += text->text() + " ";
        for (auto& child : node.children()) collectNumbers(*child, numbers);
    }
    static std::string numbers() {
        std::string found;
        collectNumbers(*view().getLayerGame(), found);
        return found;
    }

    cHero* cat = place("Swordsman", 0, {300, 150});
};

TEST_F(UnitBars, ShowWhatWasLostForAWhile) {
    cBarBlood* bar = cat->getBarBlood();
    auto* trail = cat->getNodeStatus()->find<LoadingBar>("bar_blood/blood_bar/pbBarBloodCD");
    wait(1);
    bar->onUpdate(1);
    bar->onUpdate(1);
    bar->setPercent(97, 0, 0);
    for (float left : {100, 99, 98, 97, 97}) {  // the first update only waits
        bar->onUpdate(0.5f);
        EXPECT_EQ(trail->percent(), left);
    }
    bar->setPercent(99, 0, 0);
    EXPECT_EQ(trail->percent(), 99) << "what is healed shows at once";
}

TEST_F(UnitBars, AddUpTheNumbersOfOneStream) {
    cHealthEffect effect(cat);
    for (int hit = 0; hit < 3; ++hit) effect.playTextDamage(10, {255, 0, 0});
    effect.playTextDamageCrit(50, {255, 0, 0});
    effect.playTextHP(7);
    EXPECT_EQ(numbers(), "-30 -50! +7 ");
    wait(1.1);
    effect.playTextDamage(10, {255, 0, 0});
    EXPECT_EQ(numbers(), "-30 -50! +7 -10 ") << "the old ones fade";
    wait(2);
    EXPECT_EQ(numbers(), "");
}

TEST_F(UnitBars, WarnOfWhoKillsTheWeakUntilItFalls) {
    cHero* enemy = place("Zombie", 1, {340, 150});
    enemy->setHealth(1);
    cTeam& enemies = view().getTeam(1);
    enemies.addRangeDangerous({10, cat, 100});
    for (bool isThere : {true, false}) {
        enemies.onUpdate(0);
        EXPECT_EQ(enemy->getBarBlood()->isBarBloodRed(), isThere);
        cat->destroy();
    }
}

TEST_F(UnitBars, PackTheIconsOfBoostsFromTheLeft) {
    cEffectBuff* boosts = cat->getEffectBuff();
    Node* icons = boosts->owner();
    boosts->setState(cEffectBuff::HEAL, true, 0);
    boosts->setState(cEffectBuff::ARMOR_BREAK, true, 0);
    ASSERT_EQ(icons->children().size(), 2u);
    EXPECT_EQ(icons->children()[0]->find("icon")->picture(), boosts->getIconUrl(cEffectBuff::ARMOR_BREAK));
    EXPECT_EQ(icons->children()[1]->position().x, 22);
    boosts->setState(cEffectBuff::ARMOR_BREAK, false, 0);
    EXPECT_EQ(icons->children()[0]->find("icon")->picture(), boosts->getIconUrl(cEffectBuff::HEAL));
    EXPECT_FALSE(icons->children()[1]->isVisible());
}
