// What calls the player back once the game is closed. Each visit of the lobby counts anew.
#include <algorithm>

#include "game/core/text.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/daily_gift.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/qmx_sdk.h"

static bool isReached(int feature) {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature);
}

// Who has come for a week needs no reminder.
static int secondsToDailyGift() {
    constexpr int kDays = 6;
    bool isWanted = isReached(feature_daily_reward) && DailyGifts::getTaken() <= kDays;
    return isWanted ? cGameUtils::getSecondDailyGiftRefesh() : 0;
}

static int secondsToMissions() {
    return isReached(feature_raid) ? cSingleton<cRaidSystem>::GetInstance()->getTimeLeftReset() : 0;
}

void sLobby::checkPushNotify() {
    struct Reminder {
        int id;
        std::string key;
        int seconds;  // none below 1
    };
    const Reminder reminders[]{{0, "txt_new_gift_coming", secondsToDailyGift()},
                               {2, "txt_get_free_reward", cShopItem::getTimeLeftRefesh()},
                               {4, "txt_air_ship_full", secondsToMissions()}};
    for (const Reminder& reminder : reminders)
        qmxSDKv2::sendPushNotify(cText::getText(text_notify, reminder.key + "_title"),
                                 cText::getText(text_notify, reminder.key),
                                 std::max(0, reminder.seconds) * 1000, reminder.id);
}
