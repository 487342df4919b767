#include "game/screens/campaign/dialog_play_endless.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget.h"
#include "game/core/utils.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/rules/screens.h"
#include "game/rules/shop/ad_reward.h"
#include "game/screens/shop/skip_ads_badge.h"

static cWaveGoldEndless& goldZombies() {
    return *cSingleton<cWaveGoldEndless>::GetInstance();
}

void cDialogPlayEndless::onEnter() {
    cDialogConfirm::onEnter();
    wire("bg", &cDialogPlayEndless::_callBackCancel);
    onPress("root/reward/btnClaim", [this] { claimGift(); });
    onPress("root/reward/btnClaimX2", [this] { claimGiftX2(); });
    if (Node* badge = getUI()->find("root/reward/btnClaimX2/ads_avail"))
        badge->addComponent(make<cSkipAdsAvail>());
    loadGoldReward();
}

void cDialogPlayEndless::setJustPlay() {
    if (auto* button = getUI()->find("root/btnClose")) button->setVisible(false);
    if (auto* button = getUI()->find("root/btnConfirm")) button->setX(0);
}

// --- Gold

void cDialogPlayEndless::loadGoldReward() {
    Node* reward = getUI()->find("root/reward");
    if (!reward) return;
    int count = goldZombies().getCurZombiesAvail();
    if (auto* label = reward->find<Text>("lblCur"))
        label->setText(format("%d/%d", count, goldZombies().getMaxZombies()));
    if (auto* label = reward->find<Text>("lblGold"))
        label->setText(cUtils::ConvertDotNumber(goldZombies().getGold(), "."));
    if (auto* button = reward->find<Widget>("btnClaim")) {
        button->setEnabled(count > 0);
        button->setBright(count > 0);
    }
    if (Node* button = reward->find("btnClaimX2")) button->setVisible(count > 0);
}

void cDialogPlayEndless::claimGift() {
    if (goldZombies().getCurZombiesAvail() == 0) return;
    Screens::showRewards(cListUnitContent(goldZombies().takeGold(1)));
    loadGoldReward();
}

void cDialogPlayEndless::claimGiftX2() {
    cGameUtils::watchAd([self = Weak(this)](bool isSkipped) {
        if (goldZombies().getCurZombiesAvail() == 0) return;
        cListUnitContent gold(goldZombies().takeGold(2));
        if (self) self->loadGoldReward();
        cGameUtils::afterAd(isSkipped, [gold] { Screens::showRewards(gold); });
    });
}
