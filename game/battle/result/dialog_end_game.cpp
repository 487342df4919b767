#include "game/battle/result/dialog_end_game.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/battle/result/army_end_game.h"
#include "game/battle/result/dialog_skill_unlock.h"
#include "game/battle/result/dialog_statistical.h"
#include "game/battle/result/game_stats.h"
#include "game/core/sound.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/action_template.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_effects.h"
#include "game/ui/scene_system.h"

static constexpr int kCards = 6;

void cDialogEndGame::onEnter() {
    cDialog::onEnter();
    qmxAdReward::showAdBanner();
    onPress("btn_statis/bg", [this] { showStatistics(); });
    if (auto* background = getUI()->find<Widget>("bg")) background->onClick([this] { leave(); });
}

void cDialogEndGame::onExit() {
    cDialog::onExit();
    qmxAdReward::hideAdBanner();
}

static void logScreen(const cGameStats& stats) {
    const cStage& stage = *stats.getStage();
    if (stage.getModeGame() == cStage::CAMPAIGN)
        return qmxSDKv2::logScreen(format(SCREEN_NAME[screen_ending_classic], stage.getLocation(),
                                          stage.getLevel() + 1, stats.isWon() ? "Win" : "Lose"));
    std::string mode = stats.isEndlessMode() ? format("Endless: %d", stats.getCurWave()) : "Challenge";
    qmxSDKv2::logScreen(format(SCREEN_NAME[screen_ending_custom], mode));
}

void cDialogEndGame::load(const cGameStats& stats) {
    logScreen(stats);
    showPart(getUI(), "txtContinue", false);
    showArmies(stats._settlement);
    showWave(stats);
}

void cDialogEndGame::showWave(const cGameStats& stats) {
    Node* waves = showPart(getUI(), "best_wave", stats.isEndlessMode());
    if (!waves) return;
    int best = cSingleton<cLocationMap>::GetInstance()->getBestEndless(stats.getStage()->getLocation());
    setPartText(waves, "txtCurWave", std::to_string(stats.getCurWave()));
    setPartText(waves, "txtBestWave", std::to_string(best));
}

// --- The cards

static std::vector<std::string> talentsOf(const Settlement& paid) {
    std::vector<std::string> all;
    for (const Settlement::Training& gain : paid.training)
        all.insert(all.end(), gain.talents.begin(), gain.talents.end());
    return all;
}

void cDialogEndGame::showArmies(const Settlement& paid) {
    auto joins = [&paid](const std::string& id) {
        return std::ranges::any_of(paid.news, [&](const Settlement::News& news) {
            return news.kind == Settlement::News::ARMY && news.id == id;
        });
    };
    for (const Settlement::Training& gain : paid.training)
        if (!joins(gain.armyId)) addCard(gain);
    for (const Settlement::News& news : paid.news)
        if (news.kind == Settlement::News::ARMY && _cardCount < kCards - 1) addCard({news.id});
    for (int i = 0; i < kCards; ++i)
        if (Node* card = showPart(getUI(), format("list_army/%d", i), i < _cardCount))
            card->setX(float(50 - 50 * _cardCount + 100 * i));

    constexpr float kLongest = 8;  // a new cat may rise by many levels at once
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt) return;
    cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    run(act::sequence({act::delay(std::min(_waitTime, kLongest)), act::call([talents = talentsOf(paid)] {
                           if (!talents.empty()) createDialog<cDialogSkillUnlock>()->setListTalent(talents);
                       }),
                       act::delay(0.25f), act::call([prompt] { prompt->setVisible(true); })}));
}

void cDialogEndGame::addCard(const Settlement::Training& gain) {
    Node* place = getUI()->find(format("list_army/%d", _cardCount));
    if (!place) return;
    auto* card = make<cArmyEndGame>();
    place->addComponent(card);
    card->setArmy(gain, _cardCount);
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
