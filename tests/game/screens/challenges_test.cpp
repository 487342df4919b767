// The challenges' page: play, skip, claim, and wait for the next one.
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest.h"
#include "game/rules/quests/quest_system.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/quests/dialog_quest.h"
#include "game/screens/quests/dialog_skip_challenge.h"
#include "tests/game/game_run.h"

class ChallengesPage : public GameRun {
protected:
    ChallengesPage() {
        reachLobby();
        cDataBase::getTable(db_stage_level)->setInt("Stage_1", 18);
        player().addDiamond(100 - player().getCurDiamond());
        for (const char* id : {"supply_belt", "clean_graveyard", "hold_the_gate"})
            quests().addQuest(id, _slots++);
    }

    static cQuestSystem& quests() { return *cSingleton<cQuestSystem>::GetInstance(); }
    void open() {
        click(ui(), "bot_bar/btnChallenge/bg");
        ASSERT_TRUE(cDialog::find<cDialogQuest>());
    }
    static Node* card(size_t place) {
        return cDialog::find<cDialogQuest>()->getUI()->find("list_challenge")->children().at(place);
    }
    // What the player can do with each card
    static std::string choices() {
        std::string signs;
        for (auto& card : cDialog::find<cDialogQuest>()->getUI()->find("list_challenge")->children()) {
            signs += signs.empty() ? "" : " ";
            if (!card->find("cur_quest")->isVisible())
                signs += "wait";
            else if (card->find("cur_quest/btnCollect")->isVisible())
                signs += "claim";
            else if (card->find("cur_quest/btnPlay")->isVisible())
                signs += "play";
            if (card->find("btn_skip")->isVisible()) signs += "/skip";
        }
        return signs;
    }

private:
    int _slots = 0;
};

TEST_F(ChallengesPage, HandsOutWhatIsWonAndWaitsForTheNextOne) {
    quests().getQuest(1)->setQuestState(cQuest::WON);
    open();
    EXPECT_EQ(choices(), "play/skip claim play/skip");
    EXPECT_EQ(card(0)->find<Text>("cur_quest/lblContent")->text(),
              "#6E4112#Win with the cats that the belt brings");
    click(card(1), "cur_quest/btnCollect/btnCollect");
    EXPECT_EQ(quests().getGiftProgressPoint(), 1);
    EXPECT_EQ(choices(), "play/skip claim play/skip") << "the gift is still being shown";
    wait(2);
    tap(Loop::scene());
    wait(2);
    EXPECT_FALSE(cDialog::find<cDialogChestClaim>());
    EXPECT_EQ(choices(), "play/skip wait play/skip");

    Clock::setUnixTime(Clock::unixTime() + 3 * 3600 - 5);
    cDialog::find<cDialogQuest>()->loadQuest();
    EXPECT_EQ(choices(), "play/skip wait play/skip");
    Clock::setUnixTime(Clock::unixTime() + 5);
    wait(9);
    EXPECT_EQ(choices(), "play/skip play/skip play/skip") << "the countdown is over";
}

TEST_F(ChallengesPage, ShowsAClaimedChestsCardAsWaitingAtOnce) {
    quests().addQuest("under_siege", 0);
    quests().getQuest(0)->setQuestState(cQuest::WON);
    open();
    click(card(0), "cur_quest/btnCollect/btnCollect");
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());
    EXPECT_EQ(choices(), "wait play/skip play/skip");

    click(card(0), "next_challenge/btnRefesh");
    EXPECT_EQ(player().getCurDiamond(), 75);
    EXPECT_EQ(choices(), "play/skip play/skip play/skip");
}

TEST_F(ChallengesPage, ReplacesAChallengeForDiamondsOrAnAd) {
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 30);
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    open();
    click(card(2), "btn_skip");
    auto* offer = cDialog::find<cDialogSkipChallenge>();
    ASSERT_TRUE(offer);
    click(offer->getUI(), "root/btnConfirm");
    click(offer->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), 90) << "once, however often it is pressed";
    std::string second = quests().getQuestID(2);
    EXPECT_NE(second, "hold_the_gate");
    wait(1);

    click(card(2), "btn_skip");
    click(cDialog::find<cDialogSkipChallenge>()->getUI(), "root/btnAds");
    EXPECT_EQ(quests().getQuestID(2), second) << "the ad has yet to be watched";
    qmxAdReward::_callBackSuccess(false);
    EXPECT_NE(quests().getQuestID(2), second);
    wait(2);
    EXPECT_FALSE(cDialog::find<cDialogSkipChallenge>());

    player().reduceDiamond(81);
    std::string third = quests().getQuestID(2);
    click(card(2), "btn_skip");
    click(cDialog::find<cDialogSkipChallenge>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), 9);
    EXPECT_EQ(quests().getQuestID(2), third);
}

TEST_F(ChallengesPage, ReplacesAChallengeOnceForDiamondsAndAnAd) {
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 30);
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    open();
    click(card(2), "btn_skip");
    Node* offer = cDialog::find<cDialogSkipChallenge>()->getUI();
    for (const char* button : {"root/btnAds", "root/btnConfirm"}) click(offer, button);
    std::string next = quests().getQuestID(2);
    EXPECT_NE(next, "hold_the_gate");
    qmxAdReward::_callBackSuccess(false);
    EXPECT_EQ(quests().getQuestID(2), next);
}

TEST_F(ChallengesPage, IsThereAgainAfterABattle) {
    open();
    click(card(1), "cur_quest/btnPlay");
    wait(8);
    EXPECT_EQ(sceneName(), "sGamePlay");
    sLobby::_defaultDialog = sLobby::CHALLENGES;
    cSceneSystem::setScene(scene_lobby, -1);
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogQuest>());
    EXPECT_EQ(sLobby::_defaultDialog, sLobby::NONE);
}
