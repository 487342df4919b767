// The result of the last arena battle, until the server has taken it, and what the server knows of the
// player's points.
#include <algorithm>

#include "engine/base/text.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/campaign/running_battle.h"

static constexpr const char* kIsLeft = "is_quit_pvp";

static cDataSet& saved() {
    return *cDataBase::getTable(db_pvp);
}

bool cPvPUser::hasLeftBattle() const {
    return saved().getBool(kIsLeft) && !RunningBattle::isInArena;  // which may yet end well
}

// In the settings, not in the save: another device that loads its copy has nothing to report.
static constexpr const char* kUnsent = "arena_result";

std::string cPvPUser::getUnsentResult() {
    return Settings::get().text(kUnsent);
}

void cPvPUser::setUnsentResult(const std::string& result) {
    Settings::get().setText(kUnsent, result);
}

// The points that the server may have from here: those that it told last, and what it was sent since then.
static constexpr const char* kPointsThere = "arena_points_there";

void cPvPUser::noteSending(int points) {
    std::string there = Settings::get().text(kPointsThere);
    if (!there.empty()) Settings::get().setText(kPointsThere, there + format("|%d", points));
}

void cPvPUser::noteTaken(int points) {
    setUnsentResult("");
    Settings::get().setNumber(kPointsThere, points);
}

void cPvPUser::forgetResults() {
    setUnsentResult("");
    Settings::get().remove(kPointsThere);
}

static constexpr int kPenalty = 15;

// Others are newer: of another device, or of a new season. Who has left a battle pays for it there, too, and
// once more if the answer to a login was lost.
static bool isNewer(int points, bool hasLeft) {
    std::string there = Settings::get().text(kPointsThere);
    if (there.empty()) return points > arena().getRankPoint();  // an older game has not noted any
    return std::ranges::none_of(cUtils::cut(there, "|"), [&](std::string_view known) {
        int paid = cUtils::toNumber(known) - points;
        return paid == 0 || (hasLeft && paid > 0 && paid <= 2 * kPenalty);
    });
}

void cPvPUser::payForLeaving() {
    bool canDrop = true;
    int floor = 0;
    updateScoreEndGame(-kPenalty, canDrop, floor);
}

void cPvPUser::loadPoints(const ulo::Json& arena) {
    bool isKnown = !arena.isString();  // else it is a word: the server knows nothing of this player
    int points = arena.toInt("score");
    bool hasLeft = hasLeftBattle(), hasNewer = isKnown && isNewer(points, hasLeft);
    bool paysHere = hasLeft && !hasNewer;
    Settings::get().setNumber(kPointsThere, points);
    if (hasLeft) saved().setBool(kIsLeft, false);
    if (paysHere) payForLeaving();
    if (hasNewer || points == getRankPoint())
        setUnsentResult("");  // or it has arrived
    else if (paysHere && isKnown && points < getRankPoint() && getUnsentResult().empty())
        setUnsentResult(format("lose_pvp|%d|0|", getRankPoint()));  // taken there twice, or below a league

    if (!getUnsentResult().empty()) return;  // the server's points are those of before
    if (isKnown) {
        setPower(arena.toInt("power"));
        if (!paysHere) updateRankScore(points);
        setRankLeague(cGameUtils::getRankLeague(getRankPoint()));
    } else if (getRankPoint() != 0) {
        setPower(0);
        updateRankScore(0);
        setRankLeague(0);
    }
}
