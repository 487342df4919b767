#include "game/screens/gifts/ads_lobby.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/gifts/wing_ads.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/screens.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"

static cWingAds& gifts() {
    return *cSingleton<cWingAds>::GetInstance();
}

void cAdsLobby::onAdd() {
    _anim = cNodeAction::create("scenes/lobby/ads_free.csb");
    owner()->addComponent(_anim);
    cNodeAction::playEffect(owner()->find("root/effect_back"), "nodes/effect_card_shop1.csb", "idle");
    if (Node* badge = owner()->find("root/btnGet/ads_avail")) badge->addComponent(make<cSkipAdsAvail>());
    for (const char* path : {"root/bg", "root/btnGet"})
        if (auto* touch = owner()->find<Widget>(path)) touch->onClick([this] { watch(); });
    owner()->setVisible(false);
}

// It comes a moment after the lobby.
void cAdsLobby::appear() {
    if (owner()->isVisible()) return;
    owner()->run(act::sequence(
        {act::delay(1.5f), act::show(), act::call([this] { _anim->playActionNoLoop("show"); })}));
}

bool cAdsLobby::checkAds() {
    appear();
    bool isReady = gifts().checkPause() == 0;
    showPart(owner(), "root", isReady);
    showPart(owner(), "root_wait", !isReady);
    if (!isReady) {
        if (auto* label = owner()->find<Text>("root_wait/lblTime"))
            Countdown::run(label, [] { return gifts().checkPause(); }, [this] { checkAds(); });
        return false;
    }
    gifts().checkAds();
    showGift(gifts().getUnitContent());
    return true;
}

void cAdsLobby::showGift(const cUnitContent& gift) {
    Node* root = owner()->find("root");
    if (!root) return;
    setPartPicture(root, "icon", gift.getIconUrl());
    setPartText(root, "lblValue", "x" + cUtils::ConvertMinimizeNumber(gift._amount));
}

// --- The ad

void cAdsLobby::watch() {
    cSound::playClick();
    std::string type = gifts().getUnitContent().getTypeName();
    auto reward = [self = Weak(this)](bool isSkipped) { pay(self, isSkipped); };
    if (cGameUtils::watchAd(reward)) qmxSDKv2::logEvent("lobby_ads", "type;" + type);
}

// Granted at once, also when the lobby has gone meanwhile.
void cAdsLobby::pay(cAdsLobby* lobby, bool isSkipped) {
    cUnitContent gift = gifts().showAds();
    if (lobby) lobby->checkAds();
    cGameUtils::afterAd(isSkipped, [gift] { Screens::showRewards(cListUnitContent(gift)); });
    if (isSkipped) return;
    qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", "lobby_wing");
    cGameUtils::trackIAA("ad_reward", "lobby_wing", "in_app_advertise");
}
