#include "game/battle/result/dialog_end_game.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/battle/game_view.h"
#include "game/battle/loot/enemy_reward.h"
#include "game/battle/result/army_end_game.h"
#include "game/battle/result/dialog_skill_unlock.h"
#include "game/battle/result/dialog_statistical.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/result/tracking_data.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/action_template.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/scene_system.h"

static constexpr int kCards = 6;

static bool isWon(const cGameStats& stats) {
    return stats.getEndGameState() != cGameView::LOST;
}

void cDialogEndGame::onEnter() {
    cDialog::onEnter();
    qmxAdReward::showAdBanner();
    onPress("btn_statis/bg", [this] { showStatistics(); });
    if (auto* background = getUI()->find<Widget>("bg")) background->onClick([this] { leave(); });
    cUtils::autoAlignment(this);
}

void cDialogEndGame::onExit() {
    cDialog::onExit();
    qmxAdReward::hideAdBanner();
}

static void logScreen(const cGameStats& stats) {
    const cStage& stage = *stats.getStage();
    if (stage.getModeGame() == cStage::CAMPAIGN)
        return qmxSDKv2::logScreen(format(SCREEN_NAME[screen_ending_classic], stage.getLocation(),
                                          stage.getLevel() + 1, isWon(stats) ? "Win" : "Lose"));
    std::string mode = stats.isEndlessMode() ? format("Endless: %d", stats.getCurWave()) : "Challenge";
    qmxSDKv2::logScreen(format(SCREEN_NAME[screen_ending_custom], mode));
}

static void trackGold(const cGameStats& stats, int gold) {
    if (gold < 1) return;
    auto* tracking = cSingleton<cTrackingData>::GetInstance();
    int level = stats.getStage()->getLevel();
    if (stats.getStage()->getModeGame() == cStage::CAMPAIGN)
        tracking->addGoldClassicTracking(level, gold, isWon(stats));
    else
        tracking->addGoldEndless(level, gold);
}

void cDialogEndGame::load(cGameStats* stats) {
    logScreen(*stats);
    auto* rewards = cSingleton<cEnemyReward>::GetInstance();
    trackGold(*stats, rewards->getCurRewardNum("money:gold"));
    rewards->acquireReward();
    showPart(getUI(), "txtContinue", false);
    checkExp(*stats);
    showWave(*stats);
}

void cDialogEndGame::showWave(const cGameStats& stats) {
    Node* waves = showPart(getUI(), "best_wave", stats.isEndlessMode());
    if (!waves) return;
    int best = cSingleton<cLocationMap>::GetInstance()->getBestEndless(stats.getStage()->getLocation());
    setPartText(waves, "txtCurWave", std::to_string(stats.getCurWave()));
    setPartText(waves, "txtBestWave", std::to_string(best));
}

// --- The cards

// The very first victory brings the first army to a new level.
static int firstVictoryExp(const cGameStats& stats, const std::string& armyId) {
    const cStage& stage = *stats.getStage();
    bool isFirst = stage.getModeGame() == cStage::CAMPAIGN && stage.getLocation() == 1 &&
                   stage.getLevel() == 0 && isWon(stats);
    if (!isFirst || armyId != "Swordsman") return 0;
    return cSingleton<cDataBalance>::GetInstance()->getArmyUpgrade()->getExpRequire(1);
}

void cDialogEndGame::checkExp(const cGameStats& stats) {
    cArmyListData& armies = *cSingleton<cDataBalance>::GetInstance()->armyList();
    auto gains = std::exchange(armies._mapExpPending, {});
    for (const char* armyClass : HERO_CLASSES) {
        std::string id = armies.getArmyUsing(armyClass);
        if (id.empty()) continue;
        int gain = std::max(gains[id], firstVictoryExp(stats, id));
        if (gain > 0) addCard(id, gain);
    }
    if (_cardCount < kCards - 1 && !_newArmyId.empty()) addCard(_newArmyId, 0);
    for (int i = 0; i < kCards; ++i)
        if (Node* card = showPart(getUI(), format("list_army/%d", i), i < _cardCount))
            card->setX(float(50 - 50 * _cardCount + 100 * i));

    Node* prompt = getUI()->find("txtContinue");
    if (!prompt) return;
    cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    run(act::sequence({act::delay(_waitTime), act::call([this] {
                           if (!_unlockedTalents.empty())
                               createDialog<cDialogSkillUnlock>()->setListTalent(_unlockedTalents);
                       }),
                       act::delay(0.25f), act::call([prompt] { prompt->setVisible(true); })}));
}

void cDialogEndGame::addCard(const std::string& armyId, int gain) {
    Node* place = getUI()->find(format("list_army/%d", _cardCount));
    if (!place) return;
    auto* card = make<cArmyEndGame>();
    place->addComponent(card);
    card->setArmy(armyId, gain, _cardCount);
    if (!card->getUnlockedTalent().empty()) _unlockedTalents.push_back(card->getUnlockedTalent());
    place->setScale(0);
    place->run(act::sequence({act::delay(0.5f * float(_cardCount)), cActionTemplate::createActionShow(1)}));
    _waitTime = std::max(_waitTime, card->getTotalTime());
    ++_cardCount;
}

// --- On to what follows

void cDialogEndGame::showStatistics() {
    createDialog<cDialogStatistical>();
    setVisible(false);  // until it has gone
}

void cDialogEndGame::leave() {
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt || !prompt->isVisible()) return;
    prompt->setVisible(false);  // one tap is enough
    cSound::playClick();
    cSceneSystem::toLobby();
}
