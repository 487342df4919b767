#include "game/screens/quests/dialog_skip_challenge.h"

#include "engine/widgets/text.h"
#include "game/rules/quests/quest.h"
#include "game/rules/quests/quest_system.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/layout_parts.h"

static cQuestSystem& quests() {
    return *cSingleton<cQuestSystem>::GetInstance();
}

void cDialogSkipChallenge::onEnter() {
    cDialog::onEnter();
    setPartText(getUI(), "root/btnConfirm/price_diamond/lblPrice",
                std::to_string(cQuestSystem::getSkipPrice()));
    cSkipAdsAvail::addTo(getUI()->find("root/btnAds"));
    onPress("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { buy(); });
    onPressAlways("root/btnAds", [this] { watchAd(); });
    show();
}

void cDialogSkipChallenge::setQuest(cQuest* quest, int slot) {
    _slot = slot;
    Node* card = getUI()->find("root/challenge");
    if (!card) return;
    showPart(card, "ic_survival", quest->_conditionType == "survival");
    showPart(card, "ic_challenge", quest->_conditionType == "kill_all");
    if (auto* title = card->find<Text>("lblTitle")) title->setMarkedText(quest->getTitle());
    if (auto* content = card->find<Text>("lblContent")) content->setMarkedText(quest->getDesc());
}

void cDialogSkipChallenge::buy() {
    if (quests().buySkip(_slot)) hide();
}

void cDialogSkipChallenge::watchAd() {
    cGameUtils::watchAd([self = Weak(this), slot = _slot, id = quests().getQuestID(_slot)](bool isSkipped) {
        if (quests().getQuestID(slot) == id) quests().skipQuest(slot);  // diamonds may have been quicker
        if (!isSkipped) cGameUtils::trackIAA("ad_reward", "skip_challenge", "in_app_advertise");
        cGameUtils::afterAd(isSkipped, [self] {
            if (self) self->hide();
        });
    });
}
