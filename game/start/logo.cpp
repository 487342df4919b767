#include "game/start/logo.h"

#include <algorithm>
#include <array>

#include "engine/base/clock.h"
#include "engine/services/device.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/store_orders.h"
#include "game/services/iap_utils.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/start/preparation.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/scene_system.h"

bool sLogo::init() {
    sScene::init("logo/Logo_screen.csb");
    addChild(Preparation::forSplash());
    return true;
}

void sLogo::onEnter() {
    qmxSDKv2::logScreen(SCREEN_NAME[screen_logo]);
    Random::setSeed(int(Clock::unixTime()));
    _layoutAction->playActionNoLoop("show", [this] { changeScene(); });
}

static std::string deviceLanguage() {
    auto spoken = std::ranges::find(cText::LIST_LANG, Device::get().language(),
                                    [](const Language& language) { return std::string(language.device); });
    return (spoken == cText::LIST_LANG.end() ? cText::LIST_LANG[0] : *spoken).code;
}

// The language that the player has, or gets for good at the first start.
static void chooseLanguage() {
    constexpr const char* kKey = "default_lang";
    auto* misc = cDataBase::getTable(db_misc);
    if (misc->getString(kKey).empty()) misc->updateString(kKey, deviceLanguage());
    cText::setLanguage(misc->getString(kKey));
}

// --- The save

struct sLogo::Trouble {
    Settings::State state;
    const char *text, *answer;
    void (sLogo::*answered)();
};

// Without the save nobody plays: a new player would take the old one's place, also on the server.
bool sLogo::tellTrouble() {
    static constexpr std::array kTroubles{
        Trouble{Settings::State::InUse, "txt_save_in_use", "txt_try_again", &sLogo::tryAgain},
        Trouble{Settings::State::Closed, "txt_save_closed", "txt_try_again", &sLogo::tryAgain},
        Trouble{Settings::State::Repaired, "txt_save_repaired", "txt_play", &sLogo::playWithRepaired},
    };
    auto trouble = std::ranges::find(kTroubles, Settings::get().state(), &Trouble::state);
    if (trouble == kTroubles.end()) return false;
    cText::setLanguage(deviceLanguage());
    auto* dialog = cDialog::createDialog<cDialogClose>();
    dialog->setContent(cText::getText(text_main, trouble->text));
    setPartText(dialog->getUI(), "root/btnClose/lblTitle", cText::getText(text_main, trouble->answer));
    dialog->_callBackClose = [this, trouble] {
        (this->*trouble->answered)();
        changeScene();
    };
    return true;
}

void sLogo::tryAgain() {
    Settings::get().reopen();
    cSound::checkSave();
}

void sLogo::playWithRepaired() {
    cUserProfiler::setAutoSyncAcc(true);  // first: the server's copy is kept only for who is still asked
    cUserProfiler::setSaveDoubtful(true);
    cHttpServer::forgetTakenCopy();
    Settings::get().endRepair();
}

// --- The way on

static void readTables() {
    cSingleton<cDataJson>::GetInstance();
}

static void readArmies() {
    cSingleton<cDataBase>::GetInstance();
    balance().load();
    armies().checkUnlockArmy(false);
    cSingleton<cLocationMap>::GetInstance()->catchUpSlots();
}

static void startServices() {
    cUserProfiler::doubtSaveFromElsewhere();
    IAP_Utils::Init();
    StoreOrders::listen();
    qmxAdReward::listenToAds();
    qmxAccount::listenToLogin();
    cSingleton<cGameConfig>::GetInstance()->checkLoad();
}

static void readTexts() {
    cSingleton<cDataCSV>::GetInstance();
    chooseLanguage();
}

static void goOn() {
    cSceneSystem::setScene(scene_splash);
}

// Each builds on those before it. What a reload has left alive is taken as it is.
static constexpr std::array kSteps{&readTables, &readArmies, &startServices, &readTexts, &goOn};

// One a frame: all at once would take too long for it.
void sLogo::update(float) {
    kSteps.at(_step++)();
}

void sLogo::changeScene() {
    if (tellTrouble()) return;
    _layoutAction->playActionNoLoop("hide", [this] { setUpdating(true); });
}
