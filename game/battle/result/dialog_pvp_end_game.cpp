#include "game/battle/result/dialog_pvp_end_game.h"

#include <cstdlib>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/result/game_stats.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/misc.h"
#include "game/rules/shop/reports.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/colours.h"
#include "game/ui/counting.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"

// --- It opens

void cDialogPvPEndGame::onEnter() {
    cDialog::onEnter();
    showAd();
    _callBackShow = [this] { _isReady = true; };
    show();
    onPressAlways("btnConfirm", [this] { leave(); });
    onPressAlways("btnReport", [this] {
        if (_isReady) askToReport();
    });
}

void cDialogPvPEndGame::showAd() const {
    if (cMisc::isRemoveAds()) return;
    cGameUtils::trackIAA("interstitial", "end_pvp", "ad_shown_interstitial");
    qmxAdReward::showInterstitialAd();
}

void cDialogPvPEndGame::onKeyRelease() {
    cSound::playClick();
    leave();
}

void cDialogPvPEndGame::leave() const {
    if (!_isReady) return;
    sLobby::_defaultDialog = sLobby::ARENA;
    cSceneSystem::toLobby();
}

void cDialogPvPEndGame::askToReport() {
    auto* question = cDialogConfirm::create();
    addToScene(question);
    question->setText(cText::getText(text_main, "txt_ask_report_content"));
    question->_callBackConfirm = [self = Weak(this)] {
        cSingleton<cHttpServer>::GetInstance()->requestReportUser(
            cSingleton<cPvPData>::GetInstance()->playerId);
        if (self) hideParts(self->getUI(), {"btnReport"});
    };
}

// --- The outcome

void cDialogPvPEndGame::load(const cGameStats& stats) {
    const ArenaPoints& paid = stats._settlement.arena;
    hideParts(getUI(), {"gift_point/bonus", "gift_point/warning_decrease"});
    playOutcome(stats.getEndGameState());
    if (!paid.league.empty()) showFloor(paid);
    showPoints(paid.change, stats.getEndGameState() != cGameView::TIME_OUT);
}

void cDialogPvPEndGame::playOutcome(int result) const {
    static constexpr const char* kLayouts[] = {"nodes/pvp_win.csb", "nodes/pvp_lose.csb",
                                               "nodes/pvp_draw.csb"};
    Node* place = getUI()->find("marker_effect");
    if (!place) return;
    auto* outcome = layouts().createWithURL(kLayouts[result]);
    place->addChild(outcome->owner());
    outcome->playActionContinue("show", "idle");
}

void cDialogPvPEndGame::showFloor(const ArenaPoints& paid) const {
    constexpr Size kMargin{20, 17};
    Node* warning = showPart(getUI(), "gift_point/warning_decrease");
    auto* label = warning ? warning->find<Text>("lblWarning") : nullptr;
    if (!label) return;
    label->setText(format(cText::getText(text_main, "warning_non_drop_rank"), paid.league, paid.floor));
    if (Node* back = warning->find("bg")) back->setSize(label->size() + kMargin);
}

void cDialogPvPEndGame::showPoints(int change, bool isCounted) const {
    constexpr float kBefore = 1.2f, kCounting = 1;
    auto* label = getUI()->find<Text>("gift_point/lblPoint");
    if (!label) return;
    std::string sign = change < 0 ? "-" : change > 0 ? "+" : "";
    label->setText(sign + std::to_string(isCounted ? 0 : std::abs(change)));
    label->setTextColor(change < 0 ? colours::kRed : colours::kGreen);
    if (change == 0 || !isCounted) return;
    auto* count = HPCounting::create(kCounting, 0, std::abs(change));
    count->_prefix = sign;
    label->run(act::sequence({act::delay(kBefore), count}));
}
