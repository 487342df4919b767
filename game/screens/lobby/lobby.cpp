#include "game/screens/lobby/lobby.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/scene/loop.h"
#include "engine/services/device.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/quests/quest_system.h"
#include "game/rules/screens.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/server_time.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/skip_ads.h"
#include "game/rules/shop/special_offer.h"
#include "game/rules/shop/store_orders.h"
#include "game/screens/arena/arena_pass_buy.h"
#include "game/screens/arena/dialog_leaderboard.h"
#include "game/screens/arena/win_label.h"
#include "game/screens/boosts/boost_button.h"
#include "game/screens/gifts/ads_lobby.h"
#include "game/screens/gifts/chest_info_popup.h"
#include "game/screens/gifts/daily_gift_button.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/lobby/bot_bar.h"
#include "game/screens/lobby/location_map_ui.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/lobby/setting_node.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/screens/quests/dialog_quest.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/screens/shop/dialog_special.h"
#include "game/screens/shop/dialog_special_ads.h"
#include "game/screens/shop/top_bar.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/check_scroll_enable.h"
#include "game/ui/colours.h"
#include "game/ui/countdown.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"
#include "game/ui/resources_ex.h"

sLobby* sLobby::getInstance() {
    return dynamic_cast<sLobby*>(Loop::scene());
}

cLocationMapUI* sLobby::getLocationMapUI() const {
    return _map;
}
cBotBar* sLobby::getBotBar() const {
    return _botBar;
}
cTopBar* sLobby::getTopBar() const {
    return _topBar;
}
cUserExpCom* sLobby::getUserExp() const {
    return _userExp;
}
cProgressGift* sLobby::getProgressGift() const {
    return _progressGift;
}
cCheckSCrollEnable* sLobby::getScrollBarEnable() const {
    return _scrollGuard;
}

bool sLobby::init() {
    sScene::init("scenes/lobby.csb");
    return true;
}

void sLobby::onEnter() {
    if (cGameUtils::checkCheatTimeServer()) return;  // the next visit gets all that waits
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
    refreshRules();
    checkSyncAccount();
    addBars();
    checkSkipAdsSpecial();
    checkLobbySpecial();
    cUtils::autoAlignment(this);
    addMap();
    updateEffectGiftPoint();
    updateEffectLevelPoint();
    updateEffectRankPoint();
    onBackKey([this] { return askToLeave(); });
    listen(event_notify, [this](const Event& event) { hear(event.text); });
    listen(event_army_unlocked, [this](const Event&) { checkLobbySpecial(); });
    cSound::playMusic("musics/bgm_lobby.mp3", true);
    warnUnlessSaved();
    cGameUtils::checkIsBanned();
    StoreOrders::deliver();
    Screens::tellWhatWaits();
    if (_ads) _ads->checkAds();
    checkPushNotify();
    if (std::exchange(_defaultDialog, NONE) == CHALLENGES) cDialog::createDialog<cDialogQuest>();
    welcome();
}

void sLobby::hear(std::string_view news) {
    if (news == notify_tutorial) checkTutorial();
    if (news == notify_tutorial_exp) LobbyLesson::start("levels");
    if (news == notify_tutorial_campaign) LobbyLesson::start("campaign");
    if (news == notify_shop) {
        checkSkipAdsSpecial();
        checkLobbySpecial();
        if (_botBar) _botBar->checkNotifyShop();
    }
    if (news == notify_castle && _botBar) _botBar->checkNotifyCastle();
}

// Before anything shows what they say.
void sLobby::refreshRules() {
    cSingleton<cSpecialOffer>::GetInstance()->checkSpecial();
    cGameUtils::checkInternet();
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    cSingleton<cAchievementSystem>::GetInstance()->checkAchievement();
    cSingleton<cQuestSystem>::GetInstance()->checkQuest();
    cSingleton<cQuestDailySystem>::GetInstance()->checkToRefeshQuest();
    player().getBlackMarket()->checkLoad();
}

// --- What stands around the map

template <class T>
static T* attach(Node* layout, const char* path) {
    Node* node = layout->find(path);
    return node ? static_cast<T*>(node->addComponent(make<T>())) : nullptr;
}

// Brings a layout of its own.
template <class T>
static T* addPanel(Node* parent, const char* layout, int z) {
    Node* panel = layouts().createNodeWithURL(layout);
    parent->addChild(panel, z);
    return static_cast<T*>(panel->addComponent(make<T>()));
}

void sLobby::addBars() {
    constexpr int kAboveDialogs = 1000, kAboveMap = 1;
    _topBar = addPanel<cTopBar>(this, "nodes/top_bar.csb", kAboveDialogs);
    _userExp = addPanel<cUserExpCom>(getUI(), "nodes/user_level.csb", kAboveMap);
    _progressGift = addPanel<cProgressGift>(getUI(), "scenes/lobby/progress_gift.csb", kAboveMap);
    cUtils::setPositionPercent(_progressGift->owner(), {9.04f, 6.41f});
    auto* chestInfo = attach<cChestInfoPopup>(getUI(), "chest_info");
    if (auto* button = _progressGift->owner()->find<Widget>("btn_info"); button && chestInfo)
        button->onClick([chestInfo] {
            cSound::playClick();
            chestInfo->show();
        });
    _botBar = attach<cBotBar>(getUI(), "bot_bar");
    _ads = attach<cAdsLobby>(getUI(), "ads_free");
    _dailyGift = attach<cDailyGiftButton>(getUI(), "daily_gift");
    attach<cBoostButton>(getUI(), "boost_node");
    auto* quickSettings = attach<cSettingNode>(getUI(), "node_setting");
    attach<cArenaPassBuy>(getUI(), "btn_arena_pass");
    if (showPart(getUI(), "win_label", cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp)))
        attach<cWinLabel>(getUI(), "win_label");
    wireButton("btnSetting", [quickSettings] {
        if (quickSettings) quickSettings->setShow(false);
        cDialog::createDialog<cDialogSetting>();
    });
    wireButton("btn_rank", [] {
        if (!cGameUtils::checkIsBanned()) cDialog::createDialog<cDialogLeaderboard>();
    });
}

void sLobby::wireButton(const std::string& name, std::function<void()> open) {
    if (auto* button = getUI()->find<Widget>(name + "/bg"))
        button->onClick([open = std::move(open)] {
            cSound::playClick();
            open();
        });
}

void sLobby::loadDailyGift() {
    if (_dailyGift) _dailyGift->load();
}

// Tickets for real money, as long as they are offered.
void sLobby::checkSkipAdsSpecial() {
    auto* tickets = player().getSkipAds();
    tickets->checkSpecialOffer();
    int seconds = tickets->getTimeSpecialOfferLeft();
    if (!showPart(getUI(), "node_special_ads", seconds > 0)) return;
    auto* button = getUI()->find<Widget>("node_special_ads/ic_star");
    if (!button) return;
    button->onClick([] {
        cSound::playClick();
        cDialog::createDialog<cDialogSpecialAds>();
    });
    if (auto* label = button->find<Text>("pill/lblTime"))
        cGameUtils::runEffectTimeLeft2(label, seconds, [this] { checkSkipAdsSpecial(); });
}

static std::string portraitOf(const std::string& offer) {
    for (const cUnitContent& gift : cLobbySpecial::getSale(offer).goods._list)
        if (gift.getType() == content_army_unlock) return gift.getIconUrl();
    return "ui/gift_big.png";
}

void sLobby::checkLobbySpecial() {
    auto* special = cSingleton<cLobbySpecial>::GetInstance();
    special->checkSpecial();
    auto& offers = special->getListSpecial();
    if (!showPart(getUI(), "node_special", !offers.empty())) return;
    auto* button = getUI()->find<Widget>("node_special/touch");
    if (!button) return;
    button->onClick([] {
        cSound::playClick();
        cDialog::createDialog<cDialogSpecial>();
    });
    setPartPicture(button, "icon", portraitOf(offers[0]));
    showBadge(button->find("notify"), offers.size() > 1 ? int(offers.size()) : 0);
    auto* label = button->find<Text>("pill/lblTime");
    if (!label) return;
    auto hurry = [label] { label->setText(cText::getText(text_ui, "txt_hot_deal")); };
    if (special->getTimeLeft() < 1) return hurry();
    Countdown::run(label, [special] { return special->getTimeLeft(); }, hurry);
}

void sLobby::onDialogs(bool isSceneShown, bool isWalletShown) {
    getUI()->setVisible(isSceneShown);
    updateEffectLevelPoint();
    if (_topBar) _topBar->owner()->setVisible(isWalletShown);
    if (cDialog::_dialogList.empty())  // for now: the next one may be on its way
        Loop::post([self = Weak(this)] {
            if (!self || !self->isRunning()) return;
            cSingleton<cAchievementSystem>::GetInstance()->checkAchievement();
            cSingleton<cUserNotify>::GetInstance()->checkNotify();  // the tabs hear of it
            self->checkTutorial();
        });
}

// --- The map

void sLobby::addMap() {
    auto* scroll = getUI()->find<ScrollView>("scroll_location");
    if (!scroll) return;
    _scrollGuard = scroll->obtain<cCheckSCrollEnable>();
    scroll->onScroll([this] { showWayToBattle(); });
    if (auto* button = getUI()->find<Widget>("btn_to_battle"))
        button->onClick([scroll] {
            constexpr float kWay = 0.5f;
            cSound::playClick();
            scroll->scrollToPercentHorizontal(0, kWay);
        });
    scroll->jumpToPercentHorizontal(_defaultDialog == ARENA ? 100 : 0);
    _map = attach<cLocationMapUI>(scroll, "location_0");
    if (Node* next = scroll->find("location_1")) {
        auto* map = make<cLocationMapUI>();
        map->setCurLocation(2);
        next->addComponent(map);
        next->setVisible(false);
    }
}

// A button leads back to the next battle while the map doesn't show it.
void sLobby::showWayToBattle() {
    constexpr float kSeen = 110;  // right of what hangs at the edge
    Node* gate = getLocationStartNode();
    showPart(getUI(), "btn_to_battle", gate && gate->worldPosition().x < kSeen);
}

Node* sLobby::getLocationStartNode() const {
    return getUI()->find("scroll_location/location_0/location/location_0");
}
Node* sLobby::getLocationEndless() const {
    return getUI()->find("scroll_location/location_0/location_endless/location_0");
}

// --- The rest of a visit

bool sLobby::askToLeave() {
    LobbyLesson::leave();  // it would keep fingers from the question, and comes again after it
    auto* dialog = cDialogConfirm::create();
    cDialog::addToScene(dialog);
    dialog->setText(cText::getText(text_main, "txt_confirm_quit"));
    dialog->_callBackConfirm = [] { Device::get().leaveApp(); };
    return true;
}

void sLobby::checkSyncAccount() {
    constexpr int kPause = 1800;  // seconds
    if (!qmxSDKv2::isNetworkConnected())
        return cGameUtils::showWarning(cText::getText(text_main, "txt_wifi_problem"), colours::kRed);
    if (std::abs(cUtils::getCurTime() - _lastSyncAccount) <= kPause) return;  // clocks are set back, too
    _lastSyncAccount = cUtils::getCurTime();
    if (qmxAccount::isLogin() && cUserProfiler::isAutoSyncAcc()) player().syncAccount();
    // After the reply to the login, which may have waited for the lobby, too: it tells the server's time.
    if (qmxSDKv2::getRemoteInt("auto_save") == 0) Loop::post([] { player().autoSave(); });
}

void sLobby::onExit() {
    cSound::stopMusic();
}
