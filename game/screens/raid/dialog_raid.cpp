#include "game/screens/raid/dialog_raid.h"

#include "engine/widgets/scroll_view.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/raid/dialog_army_select.h"
#include "game/screens/raid/node_air_ship.h"
#include "game/screens/raid/raid_node.h"
#include "game/screens/raid/raid_ui_info.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

static cRaidSystem& raids() {
    return *cSingleton<cRaidSystem>::GetInstance();
}

bool cDialogRaid::init() {
    setID(screen_expedition);
    return cDialog::init("dialogs/dialog_raid.csb");
}

void cDialogRaid::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_expedition]);
    onPressAlways("btnBack", [this] { hide(); });
    onPressAlways("root/btnAds", [this] { bringNearer(); });
    if (Node* badge = getUI()->find("root/btnAds/ads_avail")) badge->obtain<cSkipAdsAvail>();
    if (Node* panel = getUI()->find("air_ship_level")) {
        _airShip = panel->obtain<cNodeAirShip>();
        _airShip->_callBackReset = [this] {
            if (auto* picker = find<cDialogArmySelect>()) picker->hide();
            loadRaids();
        };
    }
    if (Node* popup = getUI()->find("raid_air_info")) {
        auto* info = popup->obtain<cRaidUIInfo>();
        onPressAlways("air_ship_level/btn_info", [info] { info->show(); });
    }
    loadRaids();
    show();
}

void cDialogRaid::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

void cDialogRaid::loadRaids() {
    cRaidNode::_listArmySelecting.clear();
    showPart(getUI(), "root/btnAds", raids().isCanShowAdsReset());
    if (_airShip) _airShip->load();
    auto* list = getUI()->find<ScrollView>("root/list_raid");
    if (!list) return;
    list->removeAllChildren();
    for (const cQuestRaid& quest : raids().getListQuest()) {
        Node* card = layouts().createOnlyNodeWithURL("dialogs/raid/raid_node.csb");
        list->addChild(card);
        card->obtain<cRaidNode>()->setQuestRaid(quest);
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, 1, {});
}

// New missions come sooner, once a day.
void cDialogRaid::bringNearer() {
    constexpr int kThreeHours = 10800;
    cGameUtils::watchAd([self = Weak(this)](bool isSkipped) {
        raids().reduceTimeToReset(kThreeHours);
        if (!isSkipped) {
            qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", "raid_ship");
            cGameUtils::trackIAA("ad_reward", "raid_ship", "in_app_advertise");
        }
        if (!self) return;
        if (self->_airShip) self->_airShip->load();
        showPart(self->getUI(), "root/btnAds", false);
    });
}
