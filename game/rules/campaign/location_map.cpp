#include "game/rules/campaign/location_map.h"

#include <algorithm>
#include <cstdio>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/rules/player/user_profiler.h"

static cDataSet& progress() {
    return *cDataBase::getTable(db_stage_level);
}

int cLocationMap::getCurStage(int location) const {
    return progress().getInt(format("Stage_%d", location));
}

void cLocationMap::setCurStage(int location, int stage) {
    progress().setInt(format("Stage_%d", location), stage);
}

int cLocationMap::winStage(int location) {
    constexpr int kPoints = 1;
    _winSource = STAGE_WON;
    _winPoints += kPoints;
    player().addGiftPoint(kPoints);
    progress().updateIncreaseInt(format("Stage_%d", location), 1);
    return kPoints;
}

void cLocationMap::catchUpSlots() {
    constexpr const char* kSlots = "slot_on_field";
    int had = player().getNumMisc(kSlots), slots = had;
    for (const ulo::Json& prize : cDataJson::getJson(json_triggers).at("level_unlock")) {
        int location = 0, stage = 0;
        std::sscanf(std::string(prize.getKeyName()).c_str(), "stage%d_%d", &location, &stage);
        if (stage <= getCurStage(location)) slots = std::max(slots, prize.toInt(kSlots));
    }
    if (slots > had) player().setNumMisc(kSlots, slots);
}

int cLocationMap::getBestEndless(int location) const {
    return progress().getInt(format("best_endless_%d", location));
}

void cLocationMap::setBestEndless(int location, int round) {
    progress().setInt(format("best_endless_%d", location), round);
}

// --- Gifts

static const ulo::Json& giftsOf(int location) {
    return cDataJson::getJson(json_gift_stage).at(format("location_%d", location));
}

static constexpr const char* kDrawnGift = "stage_%d_gift_drawn";  // the next one, among those by chance

int cLocationMap::getCurGiftIdx(int location) const {
    return progress().getInt(format("stage_%d_gift_idx", location));
}

int cLocationMap::getStageGetGift(int location) const {
    int claimed = getCurGiftIdx(location);
    return claimed < giftsOf(location).at("fixed").size() ? 5 * claimed + 5 : 10 * claimed;
}

bool cLocationMap::isCanClaimGift(int location) const {
    return getCurStage(location) >= getStageGetGift(location);
}

std::string cLocationMap::getGifts(int location) const {
    const ulo::Json &fixed = giftsOf(location).at("fixed"), &others = giftsOf(location).at("random");
    int claimed = getCurGiftIdx(location);
    if (claimed < fixed.size()) return fixed.at(claimed).toString();
    int drawn = progress().getInt(format(kDrawnGift, location));
    return others.at(drawn < others.size() ? drawn : 0).toString();
}

void cLocationMap::claimGift(int location) {
    int count = giftsOf(location).at("random").size();
    progress().setInt(format(kDrawnGift, location), count < 2 ? 0 : Random::next() % count, false);
    progress().updateIncreaseInt(format("stage_%d_gift_idx", location), 1);
}
