#include "engine/widgets/text.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/skills/shield.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/effect_buff.h"
#include "game/battle/units/health_effect.h"
#include "game/core/data_base.h"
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

TEST_F(UnitBars, ShowHealthAndWhatProtectsIt) {
    struct Case {
        int health, magicPool, shield;
        const char* shown;
    };
    Node* bar = cat->getNodeStatus()->find("bar_blood/blood_bar");
    for (auto [health, magicPool, shield, shown] : {Case{100, 0, 0, "100 "},
                                                    {60, 0, 0, "60 "},
                                                    {60, 20, 0, "60 80 "},
                                                    {60, 0, 30, "60 90 "},
                                                    {60, 20, 10, "60 80 90 "},
                                                    {100, 0, 100, "50 50 100 "}}) {
        cat->setMaxHealth(100, magicPool);
        cat->obtain<cHeroSkillShield>()->setShield(shield);
        cat->setHealth(float(health));
        std::string lengths;
        for (const char* part : {"pbBarBlood", "pbBarMage", "pbBarShield"})
            if (auto* length = bar->find<LoadingBar>(part); length->isVisible())
                lengths += std::to_string(int(length->percent())) + " ";
        EXPECT_EQ(lengths, shown) << "where health, magic pool and shield end, in percent";
    }
}

TEST_F(UnitBars, CountDownToTheSkill) {
    cDataBase::getTable(db_talents)->setInt("skill_spirit_wave", 1);
    cHero* knight = place("Knight", 0, {300, 150});
    auto& countDown = knight->getSkill("skill_spirit_wave")->_countDown;
    countDown.elapsed = 0;
    countDown.update(countDown.duration / 2);
    auto* bar = knight->getNodeStatus()->find<LoadingBar>("bar_blood/skill/skill_count_down");
    EXPECT_TRUE(bar->parent()->isVisible());
    EXPECT_EQ(bar->percent(), 50);
}

TEST_F(UnitBars, TellTheLevelOfEnemiesAndTheStarsOfCats) {
    for (auto [level, text] : {std::pair{7, "7"}, {0, ""}}) {  // who is called in battle has none
        cHeroInfo info("Zombie", 1);
        info.level = level;
        Node* grade = view().getHeroFactory().addHero(info)->getNodeStatus()->find("gradeEnemy");
        EXPECT_EQ(grade->isVisible() ? grade->find<Text>("lblLevel")->text() : "", text);
    }
    cHero* veteran = view().getHeroFactory().addHeroTeam({"Swordsman", 0, 3});
    EXPECT_EQ(veteran->getNodeStatus()->find("iconGrade")->picture(), "icons/grades/icon_grade_03.png");
}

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

TEST_F(UnitBars, TellHowHardAndHowAnEnemyWasHit) {
    cHero* enemy = place("Zombie", 1, {340, 150});
    enemy->setArmorBase(0, 0);
    cAttackInfo blow(50, cat), critical = blow, spell = blow;
    critical.isCriticalNumber = spell.isMagic = true;
    for (auto& hit : {blow, critical, spell}) enemy->getHit(hit, false);
    EXPECT_EQ(numbers(), "-50 -50! -50* ");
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
    cDataBase::getTable(db_talents)->setInt("skill_instane_kill", 1);
    cHero* assassin = place("Assassin", 0, {300, 150});
    for (bool isThere : {true, false}) {
        enemies.onUpdate(0);
        EXPECT_EQ(enemy->getBarBlood()->isBarBloodRed(), isThere);
        assassin->destroy();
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
