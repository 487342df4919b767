// The training ground: who trains where, for how long, and what it takes to end it.
#include "game/rules/castle/training.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/castle/dialog_confirm_skip_train.h"
#include "game/screens/castle/dialog_training.h"
#include "game/screens/castle/slot_training_node.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/lobby/location_map_ui.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "tests/game/game_run.h"

class TrainingPage : public GameRun {
protected:
    TrainingPage() {
        reachLobby();
        for (const char* cat : {"Swordsman", "Archer", "Healer"}) army(cat)->unlockArmy();
        player().addGold(2000);
    }

    static cTraining& training() { return *player().getTraining(); }
    static cArmyData* army(const std::string& id) { return armies().getArmy(id); }
    void open() {
        page = cDialog::createDialog<cDialogTraining>();
        wait(1);
    }
    Node* place(int slot) { return page->getUI()->find("army_select/slot_" + std::to_string(slot + 1)); }
    // The cats of both places; "*" trains, "#" is a locked place.
    std::string places() {
        std::string names;
        for (int slot : {0, 1}) {
            auto* node = place(slot)->obtain<cSlotTrainingNode>();
            names += node->getArmyId() +
                     (node->getState() == 2   ? "*"
                      : node->getState() == 3 ? "#"
                                              : "") +
                     "|";
        }
        return names;
    }
    void train(const char* cat) {
        page->selectArmy(army(cat));
        click(place(0), "in_select/btnSelect");
    }

    cDialogTraining* page = nullptr;
};

TEST_F(TrainingPage, TakesCatsInTheFirstFreePlace) {
    open();
    EXPECT_EQ(places(), "|#|");
    page->selectArmy(army("Archer"));
    page->selectArmy(army("Healer"));  // in exchange
    EXPECT_EQ(places(), "Healer|#|");
    click(place(0), "in_select/btnSelect");
    page->selectArmy(army("Archer"));
    EXPECT_EQ(places(), "Healer*|#|");
    arena().buyBattlePass();
    page->selectArmy(army("Archer"));
    EXPECT_EQ(places(), "Healer*|Archer|");
    EXPECT_EQ(std::ranges::count_if(page->getUI()->find("army_exist/list")->children(),
                                    [](auto& card) { return card->find("selected")->isVisible(); }),
              2);
    click(place(1), "in_select/btnClose");
    EXPECT_EQ(places(), "Healer*||");
}

TEST_F(TrainingPage, FreesTheCatOfAPassThatHasEnded) {
    auto& pass = arena();
    pass.buyBattlePass();
    training().startTrain(1, "Archer");
    cDataBase::getTable(db_user)->setInt("end_battle_pass", 1);
    open();
    EXPECT_EQ(places(), "|Archer*|");
    click(place(1), "in_train/btnBuy");
    EXPECT_EQ(places(), "|#|") << "it may train in the other place";
    EXPECT_EQ(army("Archer")->getCurLevel(), 2);
}

TEST_F(TrainingPage, GivesExperienceWhenTheTimeIsOver) {
    open();
    train("Archer");
    EXPECT_EQ(place(0)->find<Text>("in_train/time_bar/lblTime")->text(), "01:00:00");
    page->close();
    Clock::setUnixTime(1'800'000'000 + training().getTimeToTrain() + 10);
    open();
    int exp = training().getExpToAcquire(0);
    EXPECT_EQ(place(0)->find<Text>("in_train/time_bar/lblTime")->text(), "+" + std::to_string(exp) + " exp");
    auto* finish = place(0)->find<Widget>("in_train/btnFinish");
    for (int finger = 0; finger < 2; ++finger) finish->click();  // the second one gains nothing
    EXPECT_EQ(army("Archer")->getCurLevel(), 2);
    EXPECT_EQ(places(), "Archer|#|");
    page->selectArmy(army("Healer"));
    EXPECT_FALSE(place(0)->find("exp_bar")->isVisible()) << "it tells of the Archer";
    wait(4);
    EXPECT_TRUE(cDialog::find<cDialogArmyLevelUp>());
}

TEST_F(TrainingPage, TellsOfACatsLevelAfterThePlayersOwn) {
    cDataBase::getTable(db_user)->setInt("user_exp",
                                         cSingleton<cUserLevel>::GetInstance()->getExpRequire() - 1);
    open();
    train("Archer");
    click(place(0), "in_train/btnBuy");
    wait(4);
    ASSERT_TRUE(cDialog::find<cDialogLevelUp>());
    EXPECT_FALSE(cDialog::find<cDialogArmyLevelUp>());
    back();
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogArmyLevelUp>());
}

TEST_F(TrainingPage, DoesNotPayForASecondTapOnTrain) {
    open();
    page->selectArmy(army("Archer"));
    int gold = player().getCurGold();
    Node* skip = place(0)->find("in_train/btnBuy");
    for (int i = 0; i < 2; ++i, wait(0.2)) tap(place(0)->find("in_select/btnSelect"));
    EXPECT_EQ(places(), "Archer*|#|");
    EXPECT_EQ(player().getCurGold(), gold);
    wait(1);
    tap(skip);
    wait(0.2);
    EXPECT_LT(player().getCurGold(), gold);
}

TEST_F(TrainingPage, EndsATrainingForGold) {
    open();
    train("Archer");
    int64_t gold = player().getCurGold(), price = page->getTrainSkipGold();
    ASSERT_GT(price, 0);
    player().reduceGold(gold - price + 1);
    click(place(0), "in_train/btnBuy");
    EXPECT_TRUE(cDialog::find<cDialogConfirmBuyDiamond>());
    EXPECT_EQ(places(), "Archer*|#|");
    player().addGold(1);
    click(place(0), "in_train/btnBuy");
    EXPECT_EQ(player().getCurGold(), 0);
    EXPECT_EQ(places(), "Archer|#|");
}

TEST_F(TrainingPage, BetterBarracksTeachTheChosenCatMore) {
    while (army("Archer")->getCurLevel() < training().getLevelArmyLimit()) army("Archer")->addExp(100);
    for (const char* material : {"wood", "stone"})
        cSingleton<cCastleObj>::GetInstance()->increaseMaterial(material, 100);
    open();
    page->selectArmy(army("Archer"));
    Node* train = place(0)->find("in_select/btnSelect");
    EXPECT_FALSE(train->isVisible());
    click(page->getUI(), "barrack/root/btnUpgrade");
    EXPECT_TRUE(train->isVisible());
}

TEST_F(TrainingPage, UpgradesTheBarracksOnceNobodyTrains) {
    auto* castle = cSingleton<cCastleObj>::GetInstance();
    open();
    click(page->getUI(), "barrack/root/btnUpgrade");
    EXPECT_EQ(training().getLevelBarrack(), 1);
    castle->increaseMaterial("wood", 100);
    castle->increaseMaterial("stone", 100);
    click(page->getUI(), "barrack/root/btnUpgrade");
    EXPECT_EQ(training().getLevelBarrack(), 2);
    EXPECT_EQ(page->getUI()->find<Text>("barrack/root/lblLevel")->text(), "Lv. 2");
    train("Archer");
    int64_t gold = player().getCurGold(), price = page->getTrainSkipGold();
    click(page->getUI(), "barrack/root/btnUpgrade");
    EXPECT_EQ(training().getLevelBarrack(), 2);
    Node* question = cDialog::find<cDialogConfirmSkipTrain>()->getUI();
    EXPECT_EQ(question->find<Text>("root/btnConfirm/lblPrice")->text(), std::to_string(price));
    click(question, "root/btnConfirm");
    EXPECT_EQ(player().getCurGold(), gold - price);
    EXPECT_EQ(training().getLevelBarrack(), 3);
    EXPECT_FALSE(training().isTraining());
    train("Archer");
    ASSERT_TRUE(training().buyEnd(0));
    int exp = army("Archer")->getCurExp();
    click(page->getUI(), "barrack/root/btnUpgrade");
    EXPECT_EQ(training().getLevelBarrack(), 4) << "there is nothing to pay, so nothing to ask";
    EXPECT_GT(army("Archer")->getCurExp(), exp) << "what was learnt stays";
}

TEST_F(TrainingPage, IsSeenOnTheMap) {
    cSingleton<cLocationMap>::GetInstance()->setCurStage(1, 20);
    sendEvent(event_training_changed);
    Node* ground = sLobby::getInstance()->getLocationMapUI()->owner()->find("training");
    auto seen = [ground] {  // who is ready has a bubble
        std::string places;
        for (const char* place : {"melee_0", "melee_1", "range_0", "range_1", "mage_0", "mage_1"})
            if (size_t things = ground->find(place)->children().size())
                places += std::string(place) + (things == 1 ? " " : " ready ");
        return places + (ground->find("title/notify")->isVisible() ? "!" : "");
    };
    EXPECT_EQ(seen(), "!") << "nobody trains";
    training().startTrain(0, "Swordsman");
    training().startTrain(1, "Sniper");
    EXPECT_EQ(seen(), "melee_0 melee_1 ");
    training().acquireTrain(1);
    training().startTrain(1, "Healer");
    ground->find("training_mage_0")->removeFromParent();
    wait(30);
    EXPECT_EQ(seen(), "melee_0 mage_0 ");
    Clock::setUnixTime(Clock::unixTime() + training().getTimeToTrain());
    wait(1.1);
    EXPECT_EQ(seen(), "melee_0 ready mage_0 ready !") << "also when nothing has reported it";
    cDataBase::getTable(db_training)->updateString("army_slot_0", "Unicorn");
    training().acquireTrain(1);
    EXPECT_EQ(seen(), "!");
}
