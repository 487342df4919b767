#include "game/rules/gifts/wing_ads.h"

#include "tests/game/rules/player.h"

TEST_F(Player, FindsAnotherGiftInTheLobbyAfterEachStart) {
    table("game_init", R"({"ads_wing": ["money:gold:1", "money:gold:2", "money:gold:3"]})");
    start();
    for (int amount : {1, 2, 3, 1}) {
        auto* gifts = cSingleton<cWingAds>::GetInstance();
        gifts->checkAds();
        EXPECT_EQ(gifts->getUnitContent()._amount, amount);
        cSingleton<cWingAds>::DeleteInstance();
    }
}
