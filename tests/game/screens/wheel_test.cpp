// The lucky wheel, from the button to the reward.
#include <cmath>

#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/screens/gifts/dialog_wheel.h"
#include "game/screens/gifts/wheel_roll.h"
#include "tests/game/game_run.h"

class LuckyWheel : public GameRun {
protected:
    LuckyWheel() { reachLobby(); }

    void open() {
        cSingleton<cGameConfig>::GetInstance()->loadJson("{}");
        page = cDialog::createDialog<cDialogWheel>()->getUI();
        wait(1);
    }
    bool isShown(const char* path) { return page->find(path)->isVisible(); }
    std::string text(const char* path) { return page->find<Text>(path)->text(); }

    // With the next spin that redraws no gifts before.
    static void draw(int sector) {
        int seed = 0;
        while (Random::setSeed(seed), Random::between(0, cWheelData::SECTORS - 1) != sector) ++seed;
        Random::setSeed(seed);
    }

    Node* page = nullptr;
};

TEST_F(LuckyWheel, StopsInsideTheSectorThatHasWon) {
    auto *wheel = make<Node>(), *board = make<Node>();
    Loop::scene()->addChild(wheel);
    wheel->addChild(board);
    board->setName("board");
    auto* roll = make<cWheelRoll>();
    wheel->addComponent(roll);
    for (int sector = 0; sector < cWheelData::SECTORS; ++sector) {
        roll->spin(sector);
        wait(12);
        EXPECT_FALSE(roll->isSpining());
        float off = std::remainder(board->rotation() + 30 * float(sector), 360.f);
        EXPECT_LT(std::abs(off), 11) << sector;
        roll->reset();
    }
}

TEST_F(LuckyWheel, WaitsForTheServersClock) {
    page = cDialog::createDialog<cDialogWheel>()->getUI();
    EXPECT_TRUE(isShown("root_internet"));
    EXPECT_FALSE(isShown("root"));
    cSingleton<cGameConfig>::GetInstance()->loadJson("{}");
    sendEvent("response_login");
    EXPECT_TRUE(isShown("root/btn_spin_free"));
}

// Three in a row pay more each time, and the player sees it only when the wheel stands.
TEST_F(LuckyWheel, PaysJackpotsInARow) {
    cSingleton<cWheelData>::GetInstance()->setFreeRoll(true);
    open();
    for (int jackpots = 0; jackpots < 3; ++jackpots) {
        int gold = player().getCurGold();
        std::string promised = text("root/lblGoldJack"), shown = text("top_gold/lblGold");
        draw(cWheelData::JACKPOT);
        click(page, "root/btn_spin_free/btnCollect");
        click(page, "root/btn_spin_free/btnCollect");
        back();
        EXPECT_EQ(cUtils::ConvertDotNumber(player().getCurGold() - gold, "."), promised);
        EXPECT_EQ(text("top_gold/lblGold"), shown);
        wait(14);
        EXPECT_NE(text("top_gold/lblGold"), shown);
        EXPECT_EQ(isShown("root/jack_pot_0/lit"), jackpots < 2) << "the third begins anew";
    }
    EXPECT_TRUE(isShown("root/btn_spin_free")) << "a jackpot brings a free spin, too";
    EXPECT_TRUE(page->find("wheel/board/select/sector")) << "it blinks once it has won";
    click(page, "btnBack");
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogWheel>());
}

TEST_F(LuckyWheel, BringsWhatItStopsAtAndCostsWhatItSays) {
    auto& wheel = *cSingleton<cWheelData>::GetInstance();
    (void)wheel.spin(0);  // the one of the day
    wheel.setFreeRoll(true);
    open();
    std::string gift = cUnitContent(wheel.getListGifts()[0]).getIconUrl();
    EXPECT_TRUE(isSeen(page->find("wheel/board/node_gift_1"), gift));
    draw(1);
    click(page, "root/btn_spin_free/btnCollect");
    for (int i = 0; i < 140 && !isShown("wheel/reward"); ++i) wait(0.1);
    EXPECT_TRUE(isSeen(page->find("wheel/reward"), gift));
    wait(5);

    EXPECT_FALSE(isShown("root/btn_spin_free"));
    player().addDiamond(1000);
    int diamonds = player().getCurDiamond();
    std::string price = text("root/btn_spin/lblPrice");
    click(page, "root/btn_spin/btnCollect");
    EXPECT_EQ(std::to_string(diamonds - player().getCurDiamond()), price);
}

TEST_F(LuckyWheel, IsNotSpunByTheTapThatClosesItsList) {
    open();
    click(page, "root/btnInfo");
    wait(1);
    int spins = cDataBase::getTable(db_wheel)->getSize();
    tap(page->find("root/detail"));
    wait(1);
    EXPECT_FALSE(isShown("root/detail"));
    EXPECT_EQ(cDataBase::getTable(db_wheel)->getSize(), spins);
}
