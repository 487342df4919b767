// The settings, and what opens from them.
#include "engine/widgets/text.h"
#include "engine/widgets/text_field.h"
#include "game/core/data_base.h"
#include "game/core/text.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/arena/dialog_input_name.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/settings/dialog_code.h"
#include "game/screens/settings/dialog_language.h"
#include "game/screens/settings/dialog_rate.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "tests/game/game_run.h"

class SettingsPage : public GameRun {
protected:
    SettingsPage() {
        reachLobby();
        click(ui(), "btnSetting/bg");
        wait(1);
    }

    template <class T = cDialogSetting>
    static Node* page() {
        return cDialog::find<T>()->getUI();
    }
    template <class T = cDialogSetting>
    void press(const char* button) {
        click(page<T>(), button);
        wait(1);
    }
    template <class T>
    void type(const char* field, const std::string& text) {
        page<T>()->template find<TextField>(field)->setValue(text);
    }
    void signIn(bool isIn) {
        sdk.answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", true);
        sdk.answer("org/qmxSDK/qmxAccount", "isLoginStatic", "()Z", isIn);
        sdk.answer("org/qmxSDK/qmxAccount", "getEmailStatic", "()Ljava/lang/String;",
                   std::string(isIn ? "whisker@mail.test" : ""));
    }
};

TEST_F(SettingsPage, ComesInPlaceOfTheLobbyAndSwitchesTheDevice) {
    EXPECT_FALSE(ui()->isVisible());
    for (bool isOn : {false, true}) {
        loudspeaker.log.clear();
        for (const char* toggle : {"cbSound", "cbMusic", "cbVibrate", "btnAutoSync"})
            press((std::string("root/") + toggle + "/check/bg").c_str());
        EXPECT_EQ(cSound::_isSoundEnable, isOn);
        EXPECT_EQ(cSound::_isMusicEnable, isOn);
        EXPECT_EQ(player().isVibrate(), isOn);
        EXPECT_EQ(cUserProfiler::isAutoSyncAcc(), isOn);
        EXPECT_EQ(loudspeaker.log.find("musics/bgm_lobby.mp3") != std::string::npos, isOn);
    }
    press("root/btnYoutube/bg");
    EXPECT_EQ(phone.opened, "https://tabbykeep.example/videos");
    press("root/btnInfo");
    back();  // closes the explanation
    wait(1);
    EXPECT_FALSE(ui()->isVisible());
    back();
    wait(1);
    EXPECT_TRUE(ui()->isVisible());
}

TEST_F(SettingsPage, TakeDiamondsForAllNamesButTheFirst) {
    player().addDiamond(150 - player().getCurDiamond());
    struct Case {
        const char *name, *button, *shown;
        int diamondsLeft;
    };
    for (auto [name, button, shown, left] : {
             Case{"Biscuit", "root/btnConfirm", "Name: Biscuit", 150},
             Case{"", "root/btnBuy", "Name: Biscuit", 150},
             Case{" Captain Paws#", "root/btnBuy", "Name: Captain Pa...", 50},
             Case{"Captain Paws", "root/btnBuy", "Name: Captain Pa...", 50},
             Case{"Mittens", "root/btnBuy", "Name: Captain Pa...", 50},
         }) {
        if (!cDialog::find<cDialogInputName>()) press("root/btnChangeName/touch");
        EXPECT_TRUE(page<cDialogInputName>()->find(button)->isVisible()) << name;
        type<cDialogInputName>("root/lblUserName", name);
        press<cDialogInputName>(button);
        EXPECT_EQ(page()->find<Text>("root/lblName")->text(), shown);
        EXPECT_EQ(player().getCurDiamond(), left) << name;
    }
}

TEST_F(SettingsPage, SuggestANameUntilAnotherIsAskedFor) {
    auto suggestion = [this] {
        press("root/btnChangeName/touch");
        std::string name = page<cDialogInputName>()->find<TextField>("root/lblUserName")->value();
        back();
        wait(1);
        return name;
    };
    std::string first = suggestion();
    EXPECT_NE(first, "");
    EXPECT_EQ(suggestion(), first);
}

TEST_F(SettingsPage, BeginAnewInAnotherLanguage) {
    press("root/btnLanguage/touch");
    press<cDialogLanguage>("root/cbLang1");
    EXPECT_TRUE(page<cDialogLanguage>()->find("root/cbLang1/check")->isVisible());
    EXPECT_FALSE(page<cDialogLanguage>()->find("root/cbLang0/check")->isVisible());
    EXPECT_EQ(page<cDialogLanguage>()->find<Text>("btnConfirm/lblTitle")->text(), "Подтвердить");
    EXPECT_EQ(cText::getLanguage(), "eng");
    click(page<cDialogLanguage>(), "btnConfirm");
    EXPECT_EQ(wait(6), "sLogo sSplashScreen sLobby");
    EXPECT_EQ(cText::getLanguage(), "rus");
    EXPECT_EQ(ui()->find<Text>("bot_bar/btnShop/lblTitle")->text(), "Магазин");
}

TEST_F(SettingsPage, SaveOnlineOnceThePlayerIsSignedIn) {
    signIn(false);
    press("root/btnLogin/touch");
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    wait(3);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork()) << "nobody is there to sign in with";

    sdk.answer("org/qmxSDK/qmxAccount", "loginStatic", "()V", BridgeValue());
    press("root/btnLogin/touch");
    BridgeInbox::deliver("org/qmxSDK/qmxAccount.nativeGetGoogleAccountFail", {});
    wait(3);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());

    press("root/btnLogin/touch");
    signIn(true);
    BridgeInbox::deliver("org/qmxSDK/qmxAccount.nativeGetGoogleAccountSuccess", {});
    wait(3);
    EXPECT_EQ(page()->find<Text>("root/btnLogin/lblEmail")->text(), "whisker@mail.test");
    EXPECT_EQ(backend.requests.back().tag, "sync_account");
    backend.answer(R"({"state": "save"})");
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
}

TEST_F(SettingsPage, OfferGiftCodesAsSoonAsTheServerDoes) {
    Node* button = page()->find("root/btngift");
    EXPECT_FALSE(button->isVisible());
    cSingleton<cHttpServer>::GetInstance()->requestLogin();
    backend.answer(R"({"config":"{\"gift\":true}"})");
    EXPECT_TRUE(button->isVisible());
}

TEST_F(SettingsPage, RedeemEachGiftCodeOnce) {
    constexpr const char* kGift =
        R"({"status": "success", "gift_id": "PURR", "gift": "money:gold:100;money:diamond:5"})";
    int gold = player().getCurGold(), diamonds = player().getCurDiamond();
    auto redeem = [&](const char* code, const char* reply) {
        cDialog::createDialog<cDialogCode>();
        type<cDialogCode>("root/lblCode", code);
        press<cDialogCode>("root/btnConfirm");
        if (reply) backend.answer(reply);
        EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    };
    size_t sent = backend.requests.size();
    redeem("", nullptr);
    EXPECT_EQ(backend.requests.size(), sent);
    redeem("purr", kGift);
    EXPECT_EQ(backend.requests.back().body, "gift_id=purr&platform=android&user_level=1&client_version=24");
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
    redeem("purr", kGift);
    redeem("meow", R"({"status": "expired"})");
    auto& told = Loop::scene()->child("EffectSpamText")->children();
    EXPECT_EQ(static_cast<Text&>(*told.back()).text(), "This code has expired");
    redeem("meow", "not json");
    EXPECT_EQ(player().getCurGold(), gold + 100);
    EXPECT_EQ(player().getCurDiamond(), diamonds + 5);
}

TEST_F(SettingsPage, AskForStarsUntilThePlayerHasAnswered) {
    auto* misc = cDataBase::getTable(db_misc);
    auto ask = [&] {
        misc->setInt("need_show_rate", 1);
        return cDialogRate::isWanted();
    };
    for (auto [stars, led] : {std::pair{3, 0}, {5, 1}}) {
        misc->setInt("remove_rate", 0);
        EXPECT_TRUE(ask());
        cDialog::createDialog<cDialogRate>();
        EXPECT_FALSE(cDialogRate::isWanted());
        wait(1);
        press<cDialogRate>(("root/star_" + std::to_string(stars) + "/touch").c_str());
        press<cDialogRate>("root/btnSubmit");
        EXPECT_EQ(sdk.count("ratingUs()"), led) << stars;
        EXPECT_FALSE(ask());
    }
}
