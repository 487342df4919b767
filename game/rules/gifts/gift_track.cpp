#include "game/rules/gifts/gift_track.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_level.h"
#include "game/services/qmx_sdk.h"

static cUserLevel& level() {
    return *cSingleton<cUserLevel>::GetInstance();
}

// --- The tracks

constinit const GiftTrack kLevelGifts{
    .sheet = sheet_level_reward,
    .required = nullptr,
    .getPoints = [] { return level().getCurLevel(); },
    .getLength = [] { return cDataJson::getJson(json_user_level).at("rewards").size(); },
    .hasPassRow = true,
    .isOneByOne = false,
    .isClaimed = [](int step, bool ofPass) { return level().isGiftClaimed(step, ofPass); },
    .setClaimed = [](int step, bool ofPass) { level().setGiftClaimed(step, ofPass); },
    .warning = nullptr,
    .report =
        [](int step, bool ofPass) {
            qmxSDKv2::logEvent("experience_reward",
                               format("mode;%s;level;%d", ofPass ? "battle_pass" : "normal", step + 1));
        },
};

constinit const GiftTrack kRankGifts{
    .sheet = sheet_rank_reward,
    .required = "point_require",
    .getPoints = [] { return arena().getRankPoint(); },
    .getLength = nullptr,
    .hasPassRow = false,
    .isOneByOne = true,
    .isClaimed = [](int step, bool) { return arena().isRankGiftClaimed(step); },
    .setClaimed = [](int step, bool) { arena().setClaimedRankGift(step); },
    .warning = nullptr,
    .report = [](int step, bool) { qmxSDKv2::logEvent("claim_rank_gift", format("rank_level;%d", step)); },
};

constinit const GiftTrack kWinGifts{
    .sheet = sheet_wining_reward,
    .required = "win_require",
    .getPoints = [] { return arena().getWinPoint(); },
    .getLength = nullptr,
    .hasPassRow = true,
    .isOneByOne = true,
    .isClaimed =
        [](int step, bool ofPass) {
            return ofPass ? arena().isWinGiftBPClaimed(step) : arena().isWinGiftClaimed(step);
        },
    .setClaimed = [](int step,
                     bool ofPass) { ofPass ? arena().claimWinGiftBP(step) : arena().claimWinGift(step); },
    .warning = "txt_warning_claim_gift",
    .report = [](int step, bool) { qmxSDKv2::logEvent("claim_win_gift", format("rank_level;%d", step)); },
};

// --- The way

int GiftTrack::size() const {
    int rows = cDataCSV::getSheet(sheet).size();
    return getLength ? std::min(rows, getLength()) : rows;
}

int GiftTrack::getRequired(int step) const {
    return required ? cDataCSV::getSheet(sheet).getRow(step)->toInt(required, 0) : step + 1;
}

float GiftTrack::getProgress(int points) const {
    int before = 0;
    for (int step = 0; step < size(); ++step) {
        int next = getRequired(step);
        if (points < next) return float(step) + float(points - before) / float(next - before);
        before = next;
    }
    return float(size());
}

// --- The gifts

cUnitContent GiftTrack::getGift(int step, bool ofPass) const {
    const cSheetData* row = step < size() ? cDataCSV::getSheet(sheet).getRow(step) : nullptr;
    return row ? cUnitContent(row->toString(ofPass ? "bp_gifts" : "gifts")) : cUnitContent();
}

bool GiftTrack::isOpen(int step, bool ofPass) const {
    return !isClaimed(step, ofPass) && getGift(step, ofPass).getIsValid();
}

bool GiftTrack::isDue(int step, bool ofPass) const {
    return (!ofPass || (hasPassRow && arena().isBattlePass())) && isOpen(step, ofPass);
}

GiftTrack::State GiftTrack::getState(int step, bool ofPass) const {
    if (!getGift(step, ofPass).getIsValid()) return NONE;
    if (isClaimed(step, ofPass)) return CLAIMED;
    if (step >= getReached()) return AHEAD;
    if (!isDue(step, ofPass)) return NO_PASS;
    if (!isOneByOne) return READY;
    return step == getNext() && (!ofPass || !isDue(step, false)) ? READY : WAITING;
}

int GiftTrack::getNext() const {
    for (int step = 0, reached = getReached(); step < reached; ++step)
        if (isDue(step, false) || isDue(step, true)) return step;
    return -1;
}

cListUnitContent GiftTrack::getDue(int pointsOfPass) const {
    cListUnitContent gifts;
    for (int step = 0, reached = getReached(); step < reached; ++step) {
        if (isOpen(step, false)) gifts._list.push_back(getGift(step, false));
        if (getRequired(step) <= pointsOfPass && isOpen(step, true))
            gifts._list.push_back(getGift(step, true));
    }
    return gifts;
}

cListUnitContent GiftTrack::takeThoseOfPass() const {
    cListUnitContent gifts;
    for (int step = 0, reached = getReached(); step < reached; ++step) {
        if (!isOpen(step, true)) continue;
        gifts._list.push_back(getGift(step, true));
        setClaimed(step, true);
    }
    return gifts;
}

bool GiftTrack::claim(int step, bool ofPass) const {
    if (getState(step, ofPass) != READY) return false;
    setClaimed(step, ofPass);
    report(step, ofPass);
    cGameUtils::showAddUnitContent(cListUnitContent(getGift(step, ofPass)));
    sendEvent(event_gift_claimed);
    return true;
}
