#include "game/rules/gifts/victory_chest.h"

#include <algorithm>

#include "game/rules/campaign/location_map.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/services/remote_switches.h"

static cLocationMap& map() {
    return *cSingleton<cLocationMap>::GetInstance();
}

cUnitContent VictoryChest::getNext() {
    return cUnitContent(map().getGifts(1));
}

bool VictoryChest::claim() {
    constexpr int kMany = 3;  // up to here they are opened one by one
    int price = cGameUtils::getPointRequireGift(), due = player().getGiftPoint() / price;
    cListUnitContent gifts;
    for (int left = due > kMany ? due : std::min(due, 1); left > 0 && getNext().getIsValid(); --left) {
        player().removeGiftPoint(price);
        gifts._list.push_back(getNext());
        map().claimGift(1);
    }
    due > kMany ? gifts.acquireTogether() : cGameUtils::showAddUnitContent(gifts);
    return !gifts._list.empty();
}
