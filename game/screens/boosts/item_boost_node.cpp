#include "game/screens/boosts/item_boost_node.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/item_boost.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/boosts/dialog_boost_item.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"

static constexpr int kLevels = 3;

void cItemBoostNode::onAdd() {
    auto wire = [this](const char* path, std::function<void()> press) {
        if (auto* button = owner()->find<Widget>(path)) button->onClick(std::move(press));
    };
    wire("root/btnInfo", [this] {
        if (auto callback = _callBackInfo) callback(this);
    });
    wire("root/item/btnBuy", [this] { buy(); });
    wire("root/item/btnAds/bg", [this] { watchAd(); });
    if (Node* badge = owner()->find("root/item/btnAds/ads_avail")) badge->addComponent(make<cSkipAdsAvail>());
}

void cItemBoostNode::setItemBoost(const std::string& id) {
    _id = id;
    cItemBoost boost(id);
    int level = boost.getCurLevel(), seconds = cBoostSystem::getBoostTimeLeft(id);
    for (int i = 1; i <= kLevels; ++i) {
        auto* label = owner()->find<Text>(format("root/lblPercent%d", i));
        if (!label) continue;
        label->setVisible(boost.getPercent(i) >= 1);
        label->setText(format("%d%%", boost.getPercent(i)));
        label->setTextColor(seconds > 0 && i == level ? colours::kWhite : colours::kGrey);
    }
    Node* item = owner()->find("root/item");
    if (!item) return;
    setPartText(item, "lblTitle", boost.getTitle());
    setPartPicture(item, "sprIcon", boost.getIcon());
    if (Node* button = item->find("btnBuy")) drawPrice(button, boost.getPrice());
    if (showPart(item, "avail_in", seconds > 0))
        setPartText(item, "avail_in/lblTime", cUtils::FormatTime(seconds));
    showPart(item, "btnAds", seconds <= 0);  // more of one that works takes money
}

void cItemBoostNode::buy() {
    cSound::playClick();
    cItemBoost boost(_id);
    if (!boost.buy(true)) return;
    reload();
    qmxSDKv2::logEvent("spend_virtual_currency",
                       format("item_name;buy_boost;item_boost;%s;virtual_currency_name;%s", _id,
                              boost.getPrice().getTypeName()));
}

// The list may have been closed by the time the ad ends.
static void claim(const std::string& id) {
    cBoostSystem::useBoostItem(id, true);
    qmxSDKv2::logEvent("spend_virtual_currency",
                       format("item_name;buy_boost;value;%s;virtual_currency_name;ads", id));
    if (auto* list = cDialog::find<cDialogBoostItem>()) list->reload();
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

void cItemBoostNode::watchAd() {
    cSound::playClick();
    if (std::exchange(_ignoreAds, false)) return claim(_id);
    cGameUtils::watchAd([id = _id](bool isSkipped) {
        claim(id);
        if (isSkipped) return;
        qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", "boost_item");
        cGameUtils::trackIAA("ad_reward", id, "in_app_advertise");
    });
}
