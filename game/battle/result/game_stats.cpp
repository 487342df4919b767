#include "game/battle/result/game_stats.h"

#include "engine/base/text.h"
#include "game/battle/game_view.h"
#include "game/battle/result/endless_check.h"
#include "game/battle/result/enemy_reward.h"
#include "game/core/data_base.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/quests/quest_progress.h"
#include "game/rules/shop/special_offer.h"
#include "game/services/qmx_sdk.h"

cGameStats::cGameStats() : _enemyReward(std::make_unique<cEnemyReward>()) {}
cGameStats::~cGameStats() = default;

cStage* cGameStats::getStage() const {
    return _stage;
}

void cGameStats::setStage(cStage* stage) {
    _stage = stage;
    if (isEndlessMode()) _endlessCheck = std::make_unique<cEndlessCheck>();
    _isReplay = !isFrontier();
}

bool cGameStats::isEndlessMode() const {
    return _stage && _stage->getModeGame() == cStage::SPECIAL_MAP && _stage->getIsRecord();
}

bool cGameStats::isChallengeMode() const {
    return _stage && _stage->getModeGame() == cStage::SPECIAL_MAP && !_stage->getIsRecord();
}

bool cGameStats::isFrontier() const {
    return _stage->getModeGame() == cStage::CAMPAIGN &&
           _stage->getLevel() == cSingleton<cLocationMap>::GetInstance()->getCurStage(_stage->getLocation());
}

bool cGameStats::isWon() const {
    return _endGameState != cGameView::LOST;
}

void cGameStats::checkBestWave(int round) {
    if (_endlessCheck) _giftPoints += _endlessCheck->setCurRound(round);
}

// --- The end

void cGameStats::checkEndGame() {
    if (isEndlessMode()) cSingleton<cWaveGoldEndless>::GetInstance()->setMaxZombies(_curWave);
    if (isWon())
        winGame();
    else
        loseGame();
}

static void reportQuest(const cQuestProgress& quest, const char* result) {
    qmxSDKv2::logEvent("quest_play", format("%s;%s", result, quest.getQuestId()));
}

void cGameStats::winGame() {
    if (_stage->getModeGame() != cStage::CAMPAIGN) {
        if (auto* quest = _stage->getQuestProgress()) {
            quest->checkClaimQuest();
            reportQuest(*quest, "win");
        }
        return;
    }
    if (isFrontier()) {
        int location = _stage->getLocation(), level = _stage->getLevel();
        qmxSDKv2::logEvent("play_stage", format("win;stage_%d_%d", level, location));
        _giftPoints = cSingleton<cLocationMap>::GetInstance()->winStage(location);
        if (location == 1) markNewFeatures(level + 1);
    }
    cSingleton<cSpecialOffer>::GetInstance()->setLoseContinue(0);
}

void cGameStats::loseGame() {
    if (auto* quest = _stage->getQuestProgress()) reportQuest(*quest, "lose");
    if (_stage->getModeGame() == cStage::CAMPAIGN)
        qmxSDKv2::logEvent("play_stage", format("lose;stage_%d", _stage->getLevel()));
}

// For the lobby to announce.
void cGameStats::markNewFeatures(int stagesWon) const {
    auto* features = cSingleton<cUnlockFeature>::GetInstance();
    auto* misc = cDataBase::getTable(db_misc);
    auto isNew = [&](int feature) { return features->getLevelUnlock(feature) == stagesWon; };
    features->keepCount(stagesWon - 1);
    if (isNew(feature_endless_mode)) misc->setInt("UNLOCK_ENDLESS_MODE", 1);
    if (isNew(feature_raid)) misc->setInt("UNLOCK_RAID", 1);
    if (isNew(feature_pvp)) misc->setInt("UNLOCK_PVP", 1);  // for the save alone: the page tells by itself
    if (isNew(feature_item_ig)) cSingleton<cUserNotify>::GetInstance()->setNewBag(true);
    if (stagesWon == 15 || stagesWon == 25) misc->setInt("need_show_rate", 1);
    armies().checkNewArmy();
}
