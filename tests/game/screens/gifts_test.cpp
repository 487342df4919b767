// Where players see what they have been given.
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/gifts/dialog_gift_progress.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/shop/dialog_chest_free.h"
#include "game/screens/shop/top_bar.h"
#include "game/services/remote_switches.h"
#include "tests/game/game_run.h"

class Gifts : public GameRun {
protected:
    Gifts() {
        reachLobby();
        wait(0.5);
    }

    template <class T>
    static Node* page() {
        return cDialog::find<T>()->getUI();
    }
    template <class T>
    static std::string text(const char* path) {
        return page<T>()->template find<Text>(path)->text();
    }
    // The first card has come.
    void claim(const std::string& gifts) {
        cGameUtils::showAddUnitContent(cListUnitContent(gifts));
        wait(1);
    }
    template <class T>
    void next() {
        click(page<T>(), "touch");
        wait(1);
    }
};

TEST_F(Gifts, AreShownOneForEachTapAndThenTogether) {
    auto* wallet = sLobby::getInstance()->getTopBar()->owner()->find<Text>("lblGold");
    std::string before = wallet->text();
    claim("money:gold:10|money:diamond:20|item:item_heal:2");
    EXPECT_FALSE(ui()->isVisible());
    std::string shown;
    for (int tap = 0; tap < 2; ++tap) {
        shown += text<cDialogChestClaim>("reward_node/content/lblValue") + " of " +
                 text<cDialogChestClaim>("reward_remain/noti_bonus/lblValue") + ", ";
        next<cDialogChestClaim>();
        back();
    }
    EXPECT_EQ(shown, "+10 of 2, +20 of 1, ");
    EXPECT_EQ(text<cDialogChestClaim>("reward_remain/noti_bonus/lblValue"), "0");
    EXPECT_TRUE(isSeen(page<cDialogChestClaim>(), cUnitContent("item:item_heal:2").getIconUrl()));
    next<cDialogChestClaim>();
    EXPECT_FALSE(cDialog::find<cDialogChestClaim>());
    EXPECT_EQ(wallet->text(), before);
    wait(2);
    click(page<cSummaryGifts>(), "bg");
    wait(1);
    EXPECT_NE(wallet->text(), before) << "the lobby counts it up before the player's eyes";
}

TEST_F(Gifts, OfOneKindTellWhenTheyHaveBeenSeen) {
    std::string heard;
    Loop::scene()->listen(event_notify, [&](const Event& event) { heard.append(event.text) += " "; });
    Loop::scene()->listen(event_chest_closed, [&](const Event&) { heard += "closed "; });
    claim("money:gold:10");
    EXPECT_FALSE(page<cDialogChestClaim>()->find("reward_remain/noti_bonus/btn_bonus")->isVisible());
    next<cDialogChestClaim>();
    EXPECT_EQ(heard, "CheckTutorial closed ");
    EXPECT_TRUE(cDialog::_dialogList.empty());
    EXPECT_TRUE(ui()->isVisible());
}

// Also when the player leaves the cat's stage with the back key.
TEST_F(Gifts, BeginWithANewCat) {
    claim("money:gold:10|army_unlock:Knight:1");
    EXPECT_FALSE(page<cDialogChestClaim>()->find("reward_node")->isVisible());
    EXPECT_EQ(text<cDialogUnlockNewCat>("bg_info/lblTitle"), "Knight");
    back();
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogUnlockNewCat>());
    EXPECT_EQ(text<cDialogChestClaim>("reward_node/content/lblValue"), "+10");
    next<cDialogChestClaim>();
    EXPECT_FALSE(cDialog::find<cDialogChestClaim>());
    closeNews();

    int closed = 0;
    Loop::scene()->listen(event_chest_closed, [&](const Event&) { ++closed; });
    claim("army_unlock:Ninja:1");
    back();
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogUnlockNewCat>());
    EXPECT_EQ(closed, 1) << "who waits for the end of the gifts hears of it";
    closeNews();  // the player has a new level, too
    EXPECT_TRUE(ui()->isVisible());
}

TEST_F(Gifts, OfCatsAreNotTappedAwayBeforeTheirNameHasCome) {
    int continued = 0;
    auto* stage = cDialog::createDialog<cDialogUnlockNewCat>();
    stage->showUnlockArmy("Knight");
    stage->_callBackContinue = [&] { ++continued; };
    for (int expected : {0, 1}) {
        click(stage->getUI(), "bg");
        click(stage->getUI(), "bg");
        EXPECT_EQ(continued, expected);
        if (expected == 0) wait(1);
    }
}

TEST_F(Gifts, InAChestWaitForThoseBesideIt) {
    claim("chest:victory_chest:1|money:gold:10|chest:silver_chest:1");
    auto* chest = cDialog::find<cDialogChestOpen>();
    ASSERT_TRUE(chest);
    EXPECT_FALSE(chest->isVisible());
    next<cDialogChestClaim>();
    wait(2);
    EXPECT_TRUE(chest->isVisible());
    EXPECT_TRUE(chest->getUI()->find("reward_node")->isVisible()) << "the first card turns by itself";
    for (int taps = 0; taps < 20 && cDialog::find<cDialogChestOpen>() == chest; ++taps)
        next<cDialogChestOpen>();
    EXPECT_TRUE(cDialog::find<cSummaryGiftsChest>());
    chest = cDialog::find<cDialogChestOpen>();
    EXPECT_FALSE(chest->isVisible()) << "the second one waits for its summary";
    wait(5);
    Ref<cSummaryGiftsChest> summary(cDialog::find<cSummaryGiftsChest>());
    click(summary->getUI(), "bg");
    for (int tick = 0; tick < 60 && summary->isRunning(); ++tick) wait(1. / 60);
    EXPECT_TRUE(chest->isVisible()) << "no tap reaches the lobby between them";
}

// --- The login bonus

TEST_F(Gifts, OfTheDayComeInOrderADayAfterEachOther) {
    constexpr int kDay = 86400;
    cDataSet& saved = *cDataBase::getTable(db_misc);
    std::string shown;
    for (auto [hoursLater, day] : {std::pair{0, 1}, {23, 1}, {1, 2}, {24 * 9, 3}, {23, 3}}) {
        Clock::setUnixTime(Clock::unixTime() + hoursLater * kDay / 24);
        wait(1.1);
        bool isDue = ui()->find<Text>("daily_gift/touch/pill/time")->text() == "Claim";
        auto* dialog = cDialog::createDialog<cDialogDailyBonus>();
        EXPECT_EQ(dialog->getBtnClaim() != nullptr, isDue) << "as its button in the lobby says";
        wait(1);
        if (auto* gift = dialog->getBtnClaim()) {
            EXPECT_EQ(gift->parent()->find<Text>("lblDay")->text(), "Day " + std::to_string(day));
            gift->click();
        }
        wait(1);
        if (cDialog::find<cDialogChestClaim>()) {
            shown += text<cDialogChestClaim>("reward_node/content/lblValue") + " ";
            next<cDialogChestClaim>();
        }
        while (auto* open = cDialog::find<cDialogDailyBonus>()) open->close();
        EXPECT_EQ(saved.getInt("CUR_DAY_GIFT"), day);
    }
    EXPECT_EQ(shown, "+300 +20 +10 ");
    EXPECT_EQ(sdk.count("logEvent(daily_login, day;3)"), 1);
    saved.setInt("CUR_DAY_GIFT", 30);
    EXPECT_FALSE(cDialog::createDialog<cDialogDailyBonus>()->getBtnClaim());
}

// --- Free chests

class FreeChests : public Gifts {
protected:
    FreeChests() {
        for (auto* isShown : shown) *isShown = false;
        cShopItem::setFreeChest(true);
        cShopItem::setFreeChestArmy(true);
        cUnitContent("misc:pass_ads:9").acquire();
    }

    OfThisRun<bool>* shown[2]{&cDialogChestFree::_isShowedChestFree, &cDialogChestFree::_isShowedChestArmy};
};

// The second is offered while the first still waits in the shop: the player gets what was shown.
TEST_F(FreeChests, AreOfferedOnceAndBringWhatTheyShow) {
    cDialog::createDialog<cDialogChestFree>()->close();
    cDialog::createDialog<cDialogChestFree>();
    wait(1);
    click(page<cDialogChestFree>(), "root/btnAds");
    EXPECT_FALSE(cShopItem::isFreeChestArmy());
    EXPECT_TRUE(cShopItem::isFreeChest());
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
    EXPECT_FALSE(cDialogChestFree::isWanted());
}

TEST_F(FreeChests, BeginTheirRoundAnewAfterTheLast) {
    cDataSet& saved = *cDataBase::getTable(db_shop_item);
    saved.setInt("chest_circle_0", 4711);
    cDialog::createDialog<cDialogChestFree>();
    wait(1);
    click(page<cDialogChestFree>(), "root/btnAds");
    EXPECT_FALSE(cShopItem::isFreeChest());
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());
}

// --- The chest that gift points open

TEST_F(Gifts, OfAFullBarOpenNowOrLater) {
    int most = cGameUtils::getPointRequireGift();
    player().addGiftPoint(most - player().getGiftPoint());
    for (auto [gained, isWanted] : {std::pair{0, false}, {1, true}})
        EXPECT_EQ(cDialogGiftProgress::isWanted(gained), isWanted) << gained;
    for (auto [button, left] : {std::pair{"root/btnCancel", most}, {"root/btnConfirm", 0}}) {
        sLobby::getInstance()->_giftPointsGained = 1;
        sLobby::getInstance()->checkTutorial();
        ASSERT_TRUE(cDialog::find<cDialogGiftProgress>());
        wait(1);
        click(page<cDialogGiftProgress>(), button);
        wait(1);
        EXPECT_FALSE(cDialog::find<cDialogGiftProgress>());
        EXPECT_EQ(player().getGiftPoint(), left);
    }
    EXPECT_FALSE(cDialog::_dialogList.empty()) << "what was in it is shown";
}
