// Mana, the castle and the warnings over the field.
#include "engine/scene/loop.h"
#include "engine/widgets/text.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/bar_blood_castle.h"
#include "game/battle/field/castle.h"
#include "game/battle/hud/ui_game.h"
#include "tests/game/battle/battle_run.h"

class BattleDisplay : public BattleRun {
protected:
    static Node* screen() { return view().getNodeUI(); }
    static std::string text(const std::string& path) { return screen()->find<Text>(path)->text(); }
};

TEST_F(BattleDisplay, ManaFillsUpAndIsPaid) {
    cManaBar& mana = *view().getManaBar();
    mana.setIsEnable(false);
    mana.setMaxMana(10);
    mana.setManaRegen(1);
    Node* gauge = screen()->find("bot_bar/mana_node/bar");
    float full = gauge->position().y;
    mana.addCost(5);
    EXPECT_EQ(text("bot_bar/mana_node/lblNumMana"), "5");
    EXPECT_LT(gauge->position().y, full);
    EXPECT_TRUE(mana.isCanBuy(5));
    EXPECT_FALSE(mana.isCanBuy(6));

    loudspeaker.log.clear();
    mana.setIsEnable(true);
    mana.setBonusSkipTime(4.6f);
    for (int tick = 0; tick < 20; ++tick) mana.onUpdate(0.1f);
    EXPECT_EQ(mana.getCurMana(), 10);
    EXPECT_EQ(gauge->position().y, full);
    EXPECT_EQ(loudspeaker.log, "sounds/upgrade.mp3\n") << "once";
}

TEST_F(BattleDisplay, CastleIsHitAlongItsWallUntilTheBattleEnds) {
    cCastle& castle = *view().getTeam(0).getCastle();
    EXPECT_TRUE(castle.isCollideRect({7.9f, 300}));
    EXPECT_FALSE(castle.isCollideRect({8, 0}));
    castle.setMaxHealth(200, 0);
    castle.getHitPureDamage({50, nullptr}, true, true);
    EXPECT_EQ(castle.getBarBloodCastle()->owner()->find<Text>("lblCurHealth")->text(), "150/200");
    view().endGame(cGameView::LOST, false);
    castle.getHitPureDamage({50, nullptr}, true, true);
    EXPECT_EQ(castle.getHealth(), 150);
}

static Node* findBelow(Node* node, std::string_view name) {
    if (node->name() == name) return node;
    for (auto& child : node->children())
        if (Node* found = findBelow(child, name)) return found;
    return nullptr;
}

TEST_F(BattleDisplay, CastleTellsHowItFares) {
    cCastle& castle = *view().getTeam(0).getCastle();
    Node* wall = findBelow(screen(), "wall");
    Node* bar = castle.getBarBloodCastle()->owner()->find("pbBarBlood");
    const std::string whole = wall->picture(), calm = bar->picture();
    castle.setMaxHealth(100, 0);
    struct Row {
        int hit, healed;
        bool isWhole, isCalm;
    };
    for (auto [hit, healed, isWhole, isCalm] :
         {Row{40, 0, true, true}, {20, 0, false, true}, {20, 0, false, false}, {0, 60, true, true}}) {
        if (hit) castle.getHitPureDamage({hit, nullptr}, false, false);
        castle.recoverHealth(float(healed), false, nullptr);
        wait(1);
        EXPECT_EQ(wall->picture() == whole, isWhole) << castle.getHealth();
        EXPECT_EQ(bar->picture() == calm, isCalm) << castle.getHealth();
    }
}

TEST_F(BattleDisplay, WarningsWaitForEachOther) {
    Node* boss = screen()->find("anim_warning")->children()[0];
    view().getUIGame().showFinalWave();
    wait(0.1);
    cSpawnInfo("Vampire", "", 0, 1, 0).checkWarning();
    wait(1.5);
    EXPECT_FALSE(boss->isVisible());
    wait(1);
    EXPECT_TRUE(boss->isVisible());
    wait(5);
    EXPECT_FALSE(boss->isVisible());

    auto announceBoth = [this] {  // in one tick: the player has called the last wave
        loudspeaker.log.clear();
        view().getUIGame().showWarning();
        view().getUIGame().showFinalWave();
    };
    auto isLastWaveAnnounced = [this] { return loudspeaker.log.find("wave_notice") != std::string::npos; };
    announceBoth();
    wait(2.4);
    EXPECT_TRUE(boss->isVisible());
    view().setPause(true);
    wait(5);
    EXPECT_FALSE(boss->isVisible());
    EXPECT_FALSE(isLastWaveAnnounced()) << "the menu would cover it";
    view().setPause(false);
    wait(0.2);
    EXPECT_TRUE(isLastWaveAnnounced());

    wait(2);
    announceBoth();
    view().endGame(cGameView::LOST, false);
    wait(3);
    EXPECT_FALSE(isLastWaveAnnounced()) << "it won't come any more";
}

TEST_F(BattleDisplay, WhoHasOnlySwordsIsToldWhatReachesFlyers) {
    auto isToldAbout = [](const char* enemy) {
        cSpawnInfo(enemy, "", 0, 1, 0).checkWarning();
        Node* banner = Loop::scene()->child("WarningEffect");
        return banner && banner->isVisible();
    };
    place("CatRock", 0, {8, 172})->setSubState(cHero::SUB_ON_SLOT, true);
    place("Swordsman", 0, {300, 150});
    EXPECT_FALSE(isToldAbout("Bat")) << "others are to come";
    for (float y : {100, 200}) place("Swordsman", 0, {300, y});
    EXPECT_FALSE(isToldAbout("BoneKamikaze"));
    EXPECT_TRUE(isToldAbout("Bat"));
    wait(4);
    place("Archer", 0, {300, 150});
    EXPECT_FALSE(isToldAbout("Bat"));
}
