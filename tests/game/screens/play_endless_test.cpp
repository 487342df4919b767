#include "game/screens/campaign/dialog_play_endless.h"

#include "engine/widgets/text.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/campaign/modes.h"
#include "tests/game/game_run.h"

class GoldOfZombies : public GameRun {
protected:
    GoldOfZombies() {
        reachLobby();
        gather(3);
        gold = player().getCurGold();
        cGameUtils::playEndlessMode();
        wait(1);
    }

    static void gather(int count) {
        cSingleton<cWaveGoldEndless>::GetInstance()->clearAllZombies();
        cSingleton<cWaveGoldEndless>::GetInstance()->addMoreZombies(count);
    }
    void press(const char* button) {
        click(cDialog::find<cDialogPlayEndless>()->getUI(), std::string("root/reward/") + button);
    }
    int gained() const { return player().getCurGold() - gold; }

    int gold;
};

TEST_F(GoldOfZombies, IsCollectedOnce) {
    EXPECT_EQ(cDialog::find<cDialogPlayEndless>()->getUI()->find<Text>("root/reward/lblGold")->text(),
              "3.600");
    press("btnClaim");
    press("btnClaim");
    EXPECT_EQ(gained(), 3600);
}

TEST_F(GoldOfZombies, IsDoubledForATicketOrNotAtAll) {
    press("btnClaimX2");  // there is neither video nor ticket
    EXPECT_EQ(gained(), 0);
    player().getSkipAds()->addSkipAds(1);
    press("btnClaimX2");
    press("btnClaim");
    EXPECT_EQ(gained(), 7200);
}

TEST_F(GoldOfZombies, GathersOnWhenTheClockWasAhead) {
    auto& zombies = *cSingleton<cWaveGoldEndless>::GetInstance();
    auto gatherUntil = [&](double time) {
        Clock::setUnixTime(time);
        zombies.checkZombies();
        return zombies.getCurZombiesAvail();
    };
    constexpr double kNow = 1'800'000'000, kDay = 86400;
    EXPECT_EQ(gatherUntil(kNow + 1000 * kDay), zombies.getMaxZombies());
    zombies.clearAllZombies();
    EXPECT_EQ(gatherUntil(kNow), 0);
    EXPECT_EQ(gatherUntil(kNow + kDay), zombies.getMaxZombies());
}
