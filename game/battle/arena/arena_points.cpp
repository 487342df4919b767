#include "game/battle/arena/arena_points.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/game_view.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/server/http_server.h"
#include "game/services/qmx_sdk.h"

static cHttpServer& server() {
    return *cSingleton<cHttpServer>::GetInstance();
}

// What the next search tells of the player: who lasts long with strong armies meets strong ones.
static int updatePower(const cGameView& battle) {
    constexpr float kRound = 30;  // seconds
    int power = battle.getAITracking()->getPowerSum() * int(std::ceil(battle._battleClock / kRound));
    arena().setPower(power);
    return power;
}

static std::string recordOf(const cGameView& battle) {
    return cUtils::convertToBase64(battle.getAITracking()->getDataSave());
}

static void countStreak(bool won) {
    cDataSet& streaks = *cDataBase::getTable(db_pvp);
    if (!won) {
        streaks.setInt("win_treak", 0);
        streaks.updateIncreaseInt("lose_treak", 1);
        return qmxSDKv2::logEvent("pvp_treak", format("lose_treak;%d", streaks.getInt("lose_treak")));
    }
    int longest = cDataJson::getJson(json_pvp).at("win_treak").size() - 1;
    int streak = std::min(streaks.getInt("win_treak") + 1, std::max(longest, 0));
    streaks.setInt("lose_treak", 0);
    streaks.setInt("win_treak", streak);
    qmxSDKv2::logEvent("pvp_treak", format("win_treak;%d", streak));
    arena().increaseWinPoint();
}

static ArenaPoints payPoints(int points) {
    ArenaPoints paid;
    int before = arena().getRankPoint();
    bool canDrop = true;
    arena().updateScoreEndGame(points, canDrop, paid.floor);
    if (!canDrop) paid.league = arena().getCurLeaguageStr();
    paid.change = arena().getRankPoint() - before;
    return paid;
}

ArenaPoints payArena(const cGameView& battle, int result) {
    constexpr int kPointsForDraw = 5;
    if (result == cGameView::TIME_OUT) {
        ArenaPoints paid = payPoints(kPointsForDraw);
        server().drawPvP(recordOf(battle), updatePower(battle));
        qmxSDKv2::logEvent("pvp_treak", "draw:1");
        return paid;
    }
    bool won = result == cGameView::WON;
    int before = arena().getRankPoint();
    countStreak(won);
    ArenaPoints paid = payPoints(cSingleton<cPvPData>::GetInstance()->getScoreAcquire(won));
    if (won) {
        arena().updateBestRankPoint(arena().getRankPoint());
        arena()._pointsBeforeWin = before;
        int power = updatePower(battle);  // the server is told it with more
        server().winPvP(recordOf(battle), power);
    } else if (before != 0) {
        server().losePvP();
    }
    return paid;
}
