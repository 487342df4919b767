// What the player's boosts do in a battle: the row of badges, the speed button, and the offers of more.
#include <algorithm>

#include "engine/base/text.h"
#include "game/battle/hand/boost_system.h"
#include "game/battle/hand/list_boost_status.h"
#include "game/battle/hand/power_up.h"
#include "game/battle/view/castle.h"
#include "game/battle/view/game_speed_ui.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/battle/view/wind_speed_effect.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/data/stage.h"
#include "game/dialogs/dialog_buy_speed.h"
#include "game/lobby/location_map.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"

// --- From the first to the last moment

void cGameView::addBoosts() {
    addToEffectView(_windEffect = make<cWindSpeedEffect>());
    _windEffect->setPosition(getPosCenterMap() + Vec2{0, 20});
    if (Node* row = _nodeUI->find("list_boost")) _listBoostStatus = row->obtain<cListBoostStatusNode>();
    if (Node* button = _nodeUI->find("btnSpeed")) _gameSpeedUI = button->obtain<cGameSpeedUI>();
}

// Who has yet to win a stage is shown what double speed is like.
static void giveSpeedToTry() {
    int gift = cItemBoost(cBoostSystem::GAME_SPEED).getTimeAvail();
    if (cBoostSystem::getBoostTimeLeft(cBoostSystem::GAME_SPEED) < gift)
        cBoostSystem::resetBoostSpeedTime(float(gift));
}

void cGameView::prepareSpeed() {
    constexpr int kFirstLessons = 2;
    if (!_gameSpeedUI || isPVPMode()) return;
    bool isCampaign = getStage()->getModeGame() == cStage::CAMPAIGN;
    bool isLesson = getStage()->getLocation() == 1 && getStage()->getLevel() < kFirstLessons;
    if (qmxSDKv2::getRemoteInt("free_game_spd", 0) != 0) {
        if (isCampaign && isLesson) _gameSpeedUI->setVisible(false);
    } else if (isCampaign && cSingleton<cLocationMap>::GetInstance()->getCurStage(1) == 0) {
        giveSpeedToTry();
        _gameSpeedUI->refeshState();
    }
    _gameSpeedUI->goOnAsBefore();
}

static bool hasBoosts(const cGameView& view) {
    return !view.isPVPMode() && !view.isChallengeMode();
}

void cGameView::showBoosts() {
    cSingleton<cPowerUp>::GetInstance()->reset();  // the battle before may have been cut short
    if (!_listBoostStatus || !hasBoosts(*this)) return;
    _listBoostStatus->owner()->setVisible(true);
    _listBoostStatus->refesh();
}

void cGameView::startBoosts() {
    if (_listBoostStatus && hasBoosts(*this)) _listBoostStatus->playTime();
}

void cGameView::stopBoosts() {
    if (_listBoostStatus) _listBoostStatus->stopTime();
    if (_gameSpeedUI) _gameSpeedUI->setState(cGameSpeedUI::OVER);
}

void cGameView::leaveBoosts() {
    if (_listBoostStatus) _listBoostStatus->owner()->setVisible(false);
    if (isPVPMode()) return;
    chargeBoosts();
    if (_gameSpeedUI) cBoostSystem::resetBoostSpeedTime(_gameSpeedUI->getTimeLeftBoost());
}

void cGameView::chargeBoosts() {
    cBoostSystem::resetTimePlayed(std::exchange(_timeBoost, 0.f));
}

void cGameView::showWind(bool isFast) {
    _windEffect->setVisible(isFast);
    if (isFast) _windEffect->resetTime();
}

// --- An offer in between

static std::string drawIdleBoost() {
    std::vector<std::string> idle;
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        std::string id(row.getKeyName());
        if (id == cBoostSystem::GAME_SPEED || id == "boost_gold") continue;
        if (cBoostSystem::getBoostTimeLeft(id) < 1) idle.push_back(id);
    }
    return idle.empty() ? "" : idle[size_t(Random::between(0, int(idle.size()) - 1))];
}

void cGameView::buyBoostSlowHealth() {
    std::string boost = isPVPMode() ? "" : drawIdleBoost();
    if (boost.empty()) return;
    chargeBoosts();  // the new one has had no part in it
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->hideBuy();
    dialog->setBoostId(boost);
    dialog->_callBackBought = [self = Weak(this), boost] {
        qmxSDKv2::logEvent("buy_emergency_power", format("boost_id;%s", boost));
        if (!self) return;
        if (cCastle* castle = self->getTeam(0).getCastle()) castle->setHealth(float(castle->getMaxHealth()));
        self->showBoosts();
    };
    dialog->_callBackExit = [self = Weak(this)] {
        if (self) self->_timeBoost = 0;  // nor do boosts run out while the player decides
        qmxAdReward::showInterstitialAd();
    };
}
