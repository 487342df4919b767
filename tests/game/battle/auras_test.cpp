#include "game/battle/skills/auras.h"
#include "game/battle/skills/aura_system.h"
#include "game/battle/skills/support_statuses.h"
#include "game/battle/units/effect_buff.h"
#include "game/rules/boosts/power_up.h"
#include "tests/game/battle/battle_run.h"

class Auras : public BattleRun {};  // before the first wave: nobody moves

TEST_F(Auras, ReachFriendsByTheirFeet) {
    cHero* holder = place("Knight", 0, {400, 200});
    cHero* cat = place("Knight", 0, {450, 250});
    cHero* enemy = place("Zombie", 1, {450, 250});
    int damage = cat->getDamage();
    auto percentOf = [](cHero* unit) {
        unit->update(0.1f);
        return unit->getSkill<cSkillGetAura>()->getDamagePercent();
    };
    holder->addComponent(make<cSkillAuraDmg>());
    auto* aura = holder->getSkill<cSkillAura>(CP_SKILL_AURA_DMG);
    EXPECT_EQ(percentOf(cat), 0) << "it has no size yet";
    aura->loadData("100,60", 20);
    EXPECT_EQ(percentOf(cat), 20);
    EXPECT_EQ(cat->getDamage(), damage + damage * 20 / 100);
    EXPECT_EQ(percentOf(holder), 0);
    EXPECT_EQ(percentOf(enemy), 0);

    cHero* other = place("Knight", 0, {460, 250});
    other->addComponent(make<cSkillAuraDmg>());
    other->getSkill<cSkillAura>(CP_SKILL_AURA_DMG)->loadData("100,60", 50);
    EXPECT_EQ(percentOf(cat), 20) << "who came first counts";
    holder->setPosHero({100, 200});
    EXPECT_EQ(percentOf(cat), 50);
    other->removeFromParent();
    EXPECT_EQ(percentOf(cat), 0);
}

TEST_F(Auras, MarkWhomTheyReachAlsoWhileABoostRuns) {
    place("Necromancer", 1, {400, 200});
    cHero* zombie = place("Zombie", 1, {450, 200});
    view().getPowerUp().atkDamage = 1.2f;  // of the player's cats
    for (bool isReached : {true, false}) {
        zombie->update(0.1f);
        auto& marks = zombie->getEffectBuff()->owner()->children();
        ASSERT_EQ(marks.size(), 1u);
        EXPECT_EQ(marks[0]->isVisible(), isReached);
        zombie->setPosHero({100, 200});
    }
}

// Its light follows the necromancer; nothing of both stays.
TEST_F(Auras, EndWithTheirUnit) {
    Weak<cHero> necromancer = place("Necromancer", 1, {400, 200});
    Node* ground = view().getLayerGame();
    std::function<int(Node*)> lights = [&](Node* node) -> int {
        int count = node->name() == "anim_aura" && node->isVisible();
        if (count) {
            EXPECT_LT(node->position().distanceTo(necromancer->position()), 5);
        }
        for (auto& child : node->children()) count += lights(child);
        return count;
    };
    EXPECT_EQ(lights(ground), 0) << "its unit has yet to be put in its place";
    wait(1 / 60.0);
    EXPECT_EQ(lights(ground), 1);
    necromancer->reset();
    EXPECT_EQ(lights(ground), 1);
    view().skipWave();
    necromancer->destroy();
    wait(1);
    EXPECT_EQ(lights(ground), 0);
    wait(11);
    EXPECT_FALSE(necromancer);

    necromancer = place("Necromancer", 1, {400, 200});
    view().endGame(cGameView::WON, false);
    wait(4);
    EXPECT_EQ(lights(ground), 0) << "the fallen stay there now";
}

TEST_F(Auras, OfHealthPulseOnceASecond) {
    cHero* totem = place("Knight", 0, {400, 200});
    cHero* cat = place("Knight", 0, {450, 200});
    cat->setHealth(100);
    totem->obtain<cSkillAuraRecoverHP>()->loadData("100,60", 15);
    totem->setPosHero({100, 200});
    for (int tick = 0; tick < 25; ++tick) totem->update(0.1f);
    EXPECT_EQ(cat->getHealth(), 130) << "it stays where it was set up";
}
