#include "game/screens/settings/dialog_setting.h"

#include "engine/scene/event.h"
#include "engine/services/device.h"
#include "engine/widgets/widget.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/screens/arena/dialog_input_name.h"
#include "game/screens/settings/dialog_code.h"
#include "game/screens/settings/dialog_language.h"
#include "game/services/haptics.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/button_switch.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"
#include "game/ui/messages.h"
#include "game/ui/scene_system.h"

void cDialogSetting::onEnter() {
    cDialog::onEnter();
    onPressAlways("btnBack", [this] { hide(); });
    addInfo();
    addSwitches();
    addLinks();
    onPressAlways("root/btnLanguage/touch", [this] { chooseLanguage(); });
    onPressAlways("root/btnChangeName/touch", [this] { changeName(); });
    onPressAlways("root/btnLogin/touch", [this] { connect(); });
    updatePlayerName();
    setPartText(getUI(), "root/lblUserId", "Id: " + player().getUserIdEncode());
    updateStatusLogin();
    listen(event_account_changed, [this](auto&) { updateStatusLogin(); });
    show();
}

// --- Switches

cButtonSwitch2* cDialogSetting::addSwitch(const std::string& row, bool isOn,
                                          std::function<void(bool)> switched) {
    Node* place = getUI()->find("root/" + row + "/check");
    if (!place) return nullptr;
    auto* toggle = make<cButtonSwitch2>();
    place->addComponent(toggle);
    toggle->setState(isOn);
    toggle->_onSwitch = [switched = std::move(switched)](bool on) {
        cSound::playClick();
        switched(on);
    };
    return toggle;
}

void cDialogSetting::addSwitches() {
    addSwitch("cbSound", cSound::_isSoundEnable, cSound::setEnableSound);
    addSwitch("cbMusic", cSound::_isMusicEnable, [](bool on) {
        cSound::setEnableMusic(on);
        if (on) cSound::playMusic("musics/bgm_lobby.mp3");
    });
    addSwitch("cbVibrate", player().isVibrate(), [](bool on) {
        player().setVibreate(on);
        cGameUtils::vibrate();
    });
    auto* sync = addSwitch("btnAutoSync", cUserProfiler::isAutoSyncAcc(), cUserProfiler::setAutoSyncAcc);
    if (!sync) return;
    listen(event_account_changed, [sync](auto&) {  // who doesn't take the server's game has it off
        if (bool isOn = cUserProfiler::isAutoSyncAcc(); isOn != sync->isOn()) sync->setState(isOn);
    });
}

// What the automatic sync is.
void cDialogSetting::addInfo() {
    Node* panel = getUI()->find("root/node_detail_sync");
    if (!panel) return;
    auto* action = cNodeAction::create("nodes/tier_detail.csb");
    panel->addComponent(action);
    panel->setVisible(false);
    _actionDetailSync = action;
    setPartText(panel, "root/lblDesc", cText::getText(text_main, "txt_desc_auto_sync"));
    if (auto* button = getUI()->find<Widget>("root/btnInfo"))
        button->onClick([action] {
            action->setVisible(true);
            action->playActionNoLoop("show");
        });
    closeWithTap(panel, [action] {
        if (!action->isPlaying("hide"))
            action->playActionNoLoop("hide", [action] { action->setVisible(false); });
    });
}

// --- What opens something else

static void openPage(const char* page) {
    std::string address = cDataJson::getJson(json_game_init).at("community").toString(page);
    if (!address.empty()) Device::get().openUrl(address);
}

void cDialogSetting::addLinks() {
    showGiftButton();
    listen(event_logged_in, [this](auto&) { showGiftButton(); });
    onPressAlways("root/btngift", [] { createDialog<cDialogCode>(); });
    onPressAlways("root/btnFacebook/bg", [] { openPage("group"); });
    onPressAlways("root/btnYoutube/bg", [] { openPage("videos"); });
}

// Whether codes are offered comes with the login's answer.
void cDialogSetting::showGiftButton() {
    showPart(getUI(), "root/btngift", cSingleton<cGameConfig>::GetInstance()->isGift());
}

void cDialogSetting::chooseLanguage() {
    createDialog<cDialogLanguage>()->_callBackSelect = [](const std::string& code) {
        cText::setLanguage(code);
        cGameUtils::reloadGame();
    };
}

// The first name is free.
void cDialogSetting::changeName() {
    auto* dialog = createDialog<cDialogInputName>();
    dialog->_callBackName = [self = Weak(this)] {
        if (self) self->updatePlayerName();
    };
    if (player().getPlayerName() != cUserProfiler::kDefaultName) dialog->setBuyInput();
}

void cDialogSetting::updatePlayerName() {
    constexpr int kLongest = 10;
    setPartText(
        getUI(), "root/lblName",
        translated("Name: ") + player().shownName(cUtils::cutString(player().getPlayerName(), kLongest)));
}

// --- The account

void cDialogSetting::updateStatusLogin() {
    bool isLogin = qmxAccount::isLogin();
    setPartText(getUI(), "root/btnLogin/lblTitle",
                cText::getText(text_main, isLogin ? "txt_connected" : "txt_connect"));
    if (Node* title = getUI()->find("root/btnLogin/lblTitle")) title->setY(isLogin ? 9 : 0);
    if (showPart(getUI(), "root/btnLogin/lblEmail", isLogin))
        setPartText(getUI(), "root/btnLogin/lblEmail", qmxAccount::getEmail());
}

void cDialogSetting::connect() {
    if (cGameUtils::checkIsBanned()) return;
    if (!qmxSDKv2::isNetworkConnected())
        return cGameUtils::showWarning(cText::getText(text_main, "txt_wifi_problem"), colours::kRed);
    cGameUtils::showWaitingNetwork(WaitsFor::Account);  // until the server has answered
    if (qmxAccount::isLogin()) return player().syncAccount();
    auto answer = [self = Weak(this)](void (cDialogSetting::*then)()) {
        return [self, then] {
            constexpr float kGameReturns = 2;  // from the platform's own screen
            if (!self) return cGameUtils::hideWaitingNetwork(WaitsFor::Account);
            self->after(kGameReturns, "LoadAccount", [self, then] { (self.get()->*then)(); });
        };
    };
    qmxAccount::_callBackSuccess = answer(&cDialogSetting::connected);
    qmxAccount::_callBackFail = answer(&cDialogSetting::notConnected);
    qmxAccount::login();
}

void cDialogSetting::connected() {
    player().syncAccount();
    sendEvent(event_account_changed);
}

void cDialogSetting::notConnected() {
    cGameUtils::hideWaitingNetwork(WaitsFor::Account);
    cGameUtils::showWarning(cText::getText(text_main, "txt_fail_to_login"), colours::kRed);
}
