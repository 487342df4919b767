#include "game/battle/arena/dialog_pvp_end_game.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/arena/ai_tracking.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/result/game_stats.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/misc.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/counting.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"

static constexpr Color kGain{169, 236, 126}, kLoss{255, 159, 146};

static cPvPUser& player() {
    return *cSingleton<cPvPUser>::GetInstance();
}

static cHttpServer& server() {
    return *cSingleton<cHttpServer>::GetInstance();
}

// --- It opens

void cDialogPvPEndGame::onEnter() {
    cDialog::onEnter();
    setZ(kOverScreen);
    showAd();
    _callBackShow = [this] { _isReady = true; };
    show();
    onPressAlways("btnConfirm", [this] {
        if (_isReady) cSceneSystem::toLobby();
    });
    onPressAlways("btnReport", [this] {
        if (_isReady) askToReport();
    });
    cUtils::autoAlignment(this);
}

void cDialogPvPEndGame::showAd() const {
    if (cMisc::isRemoveAds()) return;
    cGameUtils::trackIAA("interstitial", "end_pvp", "ad_shown_interstitial");
    qmxAdReward::showInterstitialAd();
}

void cDialogPvPEndGame::askToReport() {
    auto* question = cDialogConfirm::create();
    addToScene(question);
    question->setText(cText::getText(text_main, "txt_ask_report_content"));
    question->_callBackConfirm = [button = Weak<Node>(getUI()->find("btnReport"))] {
        server().requestReportUser(cSingleton<cPvPData>::GetInstance()->playerId);
        if (button) button->setVisible(false);
    };
}

// --- The outcome

void cDialogPvPEndGame::load(const cGameStats& stats) {
    int result = stats.getEndGameState();
    hideParts(getUI(), {"gift_point/bonus", "gift_point/warning_decrease"});
    playOutcome(result);
    if (result == cGameView::TIME_OUT)
        settleDraw();
    else
        settle(result == cGameView::WON);
}

void cDialogPvPEndGame::playOutcome(int result) const {
    static constexpr const char* kLayouts[] = {"nodes/pvp_win.csb", "nodes/pvp_lose.csb",
                                               "nodes/pvp_draw.csb"};
    Node* place = getUI()->find("marker_effect");
    if (!place) return;
    auto* outcome = cSingleton<cResourcesEx>::GetInstance()->createWithURL(kLayouts[result]);
    place->addChild(outcome->owner());
    outcome->playActionContinue("show", "idle");
}

// What the next search tells of the player: who lasts long with strong armies meets strong ones.
static int updatePower() {
    constexpr float kRound = 30;  // seconds
    auto& view = battle();
    int power = view.getAITracking()->getPowerSum() * int(std::ceil(view._battleClock / kRound));
    player().setPower(power);
    return power;
}

static std::string recordedActions() {
    return cUtils::convertToBase64(battle().getAITracking()->getDataSave());
}

void cDialogPvPEndGame::settleDraw() {
    constexpr int kPoints = 5;
    if (auto* label = getUI()->find<Text>("gift_point/lblPoint")) {
        label->setText(format("+%d", kPoints));
        label->setTextColor(kGain);
    }
    bool canDrop;
    int floor;
    player().updateScoreEndGame(kPoints, canDrop, floor);
    server().drawPvP(recordedActions(), updatePower());
    qmxSDKv2::logEvent("pvp_treak", "draw:1");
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
    player().increaseWinPoint();
}

void cDialogPvPEndGame::settle(bool won) {
    countStreak(won);
    int before = player().getRankPoint(), floor = 0;
    bool canDrop = true;
    player().updateScoreEndGame(cSingleton<cPvPData>::GetInstance()->getScoreAcquire(won), canDrop, floor);
    if (!canDrop) showFloor(floor);
    int now = player().getRankPoint();
    countPoints(now - before);
    if (!won) {
        if (before != 0) server().losePvP();
        return;
    }
    player().updateBestRankPoint(now);
    player()._pointsBeforeWin = before;
    int power = updatePower();
    server().winPvP(recordedActions(), power);
}

void cDialogPvPEndGame::showFloor(int floor) const {
    constexpr Size kMargin{20, 17};
    Node* warning = showPart(getUI(), "gift_point/warning_decrease");
    auto* label = warning ? warning->find<Text>("lblWarning") : nullptr;
    if (!label) return;
    label->setText(
        format(cText::getText(text_main, "warning_non_drop_rank"), player().getCurLeaguageStr(), floor));
    if (Node* back = warning->find("bg")) back->setSize(label->size() + kMargin);
}

void cDialogPvPEndGame::countPoints(int change) const {
    constexpr float kBefore = 1.2f, kCounting = 1;
    auto* label = getUI()->find<Text>("gift_point/lblPoint");
    if (!label) return;
    std::string sign = change < 0 ? "-" : change > 0 ? "+" : "";
    label->setText(sign + "0");
    label->setTextColor(change < 0 ? kLoss : kGain);
    if (change == 0) return;
    auto* count = HPCounting::create(kCounting, 0, std::abs(change));
    count->_prefix = sign;
    label->run(act::sequence({act::delay(kBefore), count}));
}
