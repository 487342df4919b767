#include "game/rules/gifts/wing_ads.h"

#include <algorithm>

#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/wait.h"
#include "game/rules/campaign/location_map.h"

static constexpr const char* kIndex = "cur_ads_stack";
static constexpr const char* kReadyAt = "time_refesh_ads_lobby";
static constexpr int kWindow = 300;  // seconds

static const ulo::Json& gifts() {
    return cDataJson::getJson(json_game_init).at("ads_wing");
}

static cDataSet& saved() {
    return *cDataBase::getTable(db_misc);
}

static Wait nextGift() {
    return {saved(), kReadyAt, 180};
}

int cWingAds::checkPause() {
    if (saved().getInt(kReadyAt) == 0) nextGift().begin();
    return nextGift().left();
}

void cWingAds::checkAds() {
    int now = cUtils::getCurTime();
    _index = std::clamp(saved().getInt(kIndex), 0, std::max(0, gifts().size() - 1));
    if (_windowStart == 0) {
        _windowStart = now;
        saved().setInt(kIndex, (_index + 1) % std::max(1, gifts().size()));  // for the next start of the game
    } else if (now > _windowStart + kWindow) {
        drawNext();
    }
}

void cWingAds::drawNext() {
    _windowStart = cUtils::getCurTime();
    _index = Random::between(0, gifts().size() - 1);
    saved().setInt(kIndex, _index);
}

cUnitContent cWingAds::getUnitContent() const {
    cUnitContent gift;
    gift.loadWithExpo(gifts().at(_index).toString(), cSingleton<cLocationMap>::GetInstance()->getCurStage(1));
    return gift;
}

cUnitContent cWingAds::showAds() {
    cUnitContent gift = getUnitContent();
    gift.acquire();
    drawNext();
    nextGift().begin();
    return gift;
}
