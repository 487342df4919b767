// Whether the numbers of armies, enemies and waves make a fair game: somebody with a plain plan plays whole
// stages. They place a card whenever they can, fighters in front, and merge nothing.
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/castle.h"
#include "game/rules/army/data_balance.h"
#include "tests/game/battle/battle_run.h"

class Fairness : public BattleRun {
protected:
    using Army = std::vector<std::string>;  // its cards come in turn

    bool wins(int stage, const Army& army, int level = 1, double secondsToThink = 0.5) {
        for (const std::string& id : army) train(id, level);
        begin(stage - 1);
        int placed = 0;
        for (double time = 0; !view().isEndGame() && time < 400; time += secondsToThink) {
            placed += playCard(army[size_t(placed) % army.size()], placed);
            wait(secondsToThink);
        }
        return view().isEndGame() && view().getTeam(0).getCastle()->isAvailable();
    }

private:
    static void train(const std::string& id, int level) {
        cArmyData& army = *armies().getArmy(id);
        if (!army.isUnlocked()) armies().unlockArmy(id, true);
        while (army.getCurLevel() < level) army.addExp(army.getRequireExp() - army.getCurExp());
        for (int points = -1; std::exchange(points, army.getCurAttributePoint()) != points;)
            for (auto& [attribute, increase] : army.getIncreases())
                if (army.isAttributeCanUpgrade(attribute)) army.upgradeAttribute(attribute);
    }

    static bool playCard(const std::string& id, int row) {
        cHeroBarList& hand = *view().getHeroBarList();
        int free = 0;
        while (free < hand.getSlotCount() && !hand.getCardOnHand(free)->isCanPick()) ++free;
        if (free == hand.getSlotCount()) return false;
        cCardOnHand& slot = *hand.getCardOnHand(free);
        slot.setCard(cCardLevel(id));
        if (!view().getManaBar()->isCanBuy(slot.getManaCost())) return false;
        hand.onTouchBegin(slot.getPosSlot());
        Vec2 spot{id == "Swordsman" ? 260.f : 120.f, 80 + 60 * float(row % 4)};
        return hand.onTouchEnded(view().convertToWorldSpace(spot));
    }
};

TEST_F(Fairness, BeginnersWinTheFirstBattle) {
    EXPECT_TRUE(wins(1, {"Swordsman", "Archer"}, 1, 8));
}

// For each of them there are enemies that it can't answer.
TEST_F(Fairness, MixedArmiesBeatUniformOnes) {
    constexpr int kLevel = 6;
    for (auto [stage, uniform] : {std::pair{9, "Swordsman"}, {12, "Archer"}}) {
        EXPECT_TRUE(wins(stage, {"Swordsman", "Archer", "Swordsman", "Healer"}, kLevel)) << stage;
        EXPECT_FALSE(wins(stage, {uniform}, kLevel)) << uniform;
    }
}

TEST_F(Fairness, LaterStagesNeedLevels) {
    const Army army{"Swordsman", "Archer", "Swordsman", "Healer"};
    EXPECT_FALSE(wins(11, army));
    EXPECT_TRUE(wins(11, army, 12));
}
