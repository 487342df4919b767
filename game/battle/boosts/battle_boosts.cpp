#include "game/battle/boosts/battle_boosts.h"

#include <algorithm>
#include <string_view>
#include <vector>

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
#include "game/rules/boosts/item_boost.h"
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

// Boosts of other types work elsewhere.
static bool raisePower(cPowerUp& power, const cItemBoost& boost) {
    static constexpr std::pair<std::string_view, float cPowerUp::*> kEffects[] = {
        {"hp", &cPowerUp::health},
        {"atk", &cPowerUp::atkDamage},
        {"gold", &cPowerUp::gold},
        {"atk_speed", &cPowerUp::atkSpeed},
    };
    for (auto [type, factor] : kEffects) {
        if (type != boost.getType()) continue;
        power.*factor = 1 + float(boost.getValue()) / 100;
        return true;
    }
    return false;
}

void BattleBoosts::show() {
    if (_view.isPVPMode()) return;
    _power.reset();
    std::vector<cItemBoost> working;
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        cItemBoost boost{std::string(row.getKeyName())};
        if (cBoostSystem::getBoostTimeLeft(boost.getId()) <= 0) continue;
        boost.setLevel(cBoostSystem::getLevelBoost(boost.getId()));
        if (raisePower(_power, boost)) working.push_back(boost);
    }
    if (_badges && _view.isPlaying()) _badges->show(working);  // they pop up when the curtain is open
}

void BattleBoosts::stop() {
    if (_speed) _speed->setState(cGameSpeedUI::OVER);
}

void BattleBoosts::hide() {
    if (_badges) _badges->owner()->setVisible(false);
}

// --- Their time

static int takeSeconds(float& clock) {
    int full = int(clock);
    clock -= float(full);
    return full;
}

void BattleBoosts::onUpdate(float dt) {
    if (_view.isPVPMode()) return;
    _clock += dt;
    if (int seconds = takeSeconds(_clock)) passTime(seconds);
    if (!_speed) return;
    if (_speed->isDouble()) _fastClock += dt;
    if (int seconds = takeSeconds(_fastClock)) passFastTime(seconds);
    if (!_view.isPause()) _speed->onUpdate(dt);  // one offer at a time
}

void BattleBoosts::passTime(int seconds) {
    cBoostSystem::resetTimePlayed(float(seconds));
    show();
}

void BattleBoosts::passFastTime(int seconds) {
    int left = cBoostSystem::getBoostTimeLeft(cBoostSystem::GAME_SPEED) - seconds;
    cBoostSystem::resetBoostSpeedTime(float(std::max(left, 0)));
    _speed->showTimeLeft();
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

bool BattleBoosts::isCastleInNeed() const {
    constexpr int kLow = 50;  // percent
    const cCastle* castle = _view.getTeam(0).getCastle();
    return castle && castle->getHealth() > 0 && castle->getHealthPercent() <= kLow;
}

void BattleBoosts::offer() {
    std::string boost = _view.isPVPMode() ? "" : drawIdleBoost();
    if (boost.empty()) return;
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->hideBuy();
    dialog->setBoostId(boost);
    dialog->_callBackBought = [battle = Weak(&_view), boost] {
        qmxSDKv2::logEvent("buy_emergency_power", format("boost_id;%s", boost));
        if (!battle) return;
        battle->getBoosts().show();
        if (cCastle* castle = battle->getTeam(0).getCastle())
            castle->setHealth(float(castle->getMaxHealth()));
    };
    dialog->_callBackExit = [] { qmxAdReward::showInterstitialAd(); };
}
