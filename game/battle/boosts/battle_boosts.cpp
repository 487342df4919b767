#include "game/battle/boosts/battle_boosts.h"

#include "engine/base/text.h"
#include "game/battle/boosts/dialog_buy_speed.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/boosts/list_boost_status.h"
#include "game/battle/boosts/wind_speed_effect.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/power_up.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"

// --- From the first to the last moment

void BattleBoosts::init(const Node& screen) {
    _view.addToEffectView(_wind = make<cWindSpeedEffect>());
    _wind->setPosition(_view.getPosCenterMap() + Vec2{0, 20});
    if (Node* row = screen.find("list_boost")) _badges = row->obtain<cListBoostStatusNode>();
    if (Node* button = screen.find("btnSpeed")) _speed = button->obtain<cGameSpeedUI>();
}

cGameSpeedUI* BattleBoosts::getGameSpeedUI() const {
    return _speed;
}

// Who has yet to win a stage is shown what double speed is like.
static void giveSpeedToTry() {
    int gift = cItemBoost(cBoostSystem::GAME_SPEED).getTimeAvail();
    if (cBoostSystem::getBoostTimeLeft(cBoostSystem::GAME_SPEED) < gift)
        cBoostSystem::resetBoostSpeedTime(float(gift));
}

void BattleBoosts::prepareSpeed() {
    constexpr int kFirstLessons = 2;
    if (!_speed || _view.isPVPMode()) return;
    bool isCampaign = _view.getStage()->getModeGame() == cStage::CAMPAIGN;
    bool isLesson = _view.getStage()->getLocation() == 1 && _view.getStage()->getLevel() < kFirstLessons;
    if (qmxSDKv2::getRemoteInt("free_game_spd", 0) != 0) {
        if (isCampaign && isLesson) _speed->setVisible(false);
    } else if (isCampaign && cSingleton<cLocationMap>::GetInstance()->getCurStage(1) == 0) {
        giveSpeedToTry();
        _speed->refeshState();
    }
    _speed->goOnAsBefore();
}

static bool hasBoosts(const cGameView& view) {
    return !view.isPVPMode() && !view.isChallengeMode();
}

void BattleBoosts::show() {
    cSingleton<cPowerUp>::GetInstance()->reset();  // the battle before may have been cut short
    if (!_badges || !hasBoosts(_view)) return;
    _badges->owner()->setVisible(true);
    _badges->refesh();
}

void BattleBoosts::start() {
    if (_badges && hasBoosts(_view)) _badges->playTime();
}

void BattleBoosts::stop() {
    if (_badges) _badges->stopTime();
    if (_speed) _speed->setState(cGameSpeedUI::OVER);
}

void BattleBoosts::leave() {
    if (_badges) _badges->owner()->setVisible(false);
    if (_view.isPVPMode()) return;
    charge();
    if (_speed) cBoostSystem::resetBoostSpeedTime(_speed->getTimeLeftBoost());
}

void BattleBoosts::charge() {
    float played = std::exchange(_played, 0.f);
    if (hasBoosts(_view)) cBoostSystem::resetTimePlayed(played);
}

void BattleBoosts::showWind(bool isFast) {
    _wind->setVisible(isFast);
    if (isFast) _wind->resetTime();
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

void BattleBoosts::offer() {
    std::string boost = _view.isPVPMode() ? "" : drawIdleBoost();
    if (boost.empty()) return;
    charge();                          // the new one has had no part in it
    if (_badges) _badges->stopTime();  // none runs out while the player decides
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->hideBuy();
    dialog->setBoostId(boost);
    dialog->_callBackBought = [battle = Weak(&_view), boost] {
        qmxSDKv2::logEvent("buy_emergency_power", format("boost_id;%s", boost));
        if (!battle) return;
        if (cCastle* castle = battle->getTeam(0).getCastle())
            castle->setHealth(float(castle->getMaxHealth()));
    };
    dialog->_callBackClose = [this, battle = Weak(&_view)] {
        if (!battle) return;
        _played = 0;
        show();
        start();
    };
    dialog->_callBackExit = [] { qmxAdReward::showInterstitialAd(); };
}
