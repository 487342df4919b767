#include "game/battle/boosts/game_speed_ui.h"

#include "engine/widgets/text.h"
#include "game/battle/boosts/dialog_buy_speed.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/node_action.h"

void cGameSpeedUI::onAdd() {
    owner()->addComponent(_speedAction = cNodeAction::create("game_play/speed_up.csb"));
    _iconSpeed = owner()->find("icon_x1");
    _lblTimeLeft = owner()->find<Text>("lblTimeLeft");
    _btnSpeed = owner()->find<Widget>("btnSpeed");
    if (_btnSpeed) _btnSpeed->onClick([this] { touch(); });
    _adsAvail = owner()->find("ads_avail");
    if (_adsAvail) _adsAvail->addComponent(make<cSkipAdsAvail>());
    refeshState();
    _timeShowBoost = qmxSDKv2::getRemoteInt("time_show_boost", 60);
}

// --- The speed

static int timeLeft() {
    return cBoostSystem::getBoostTimeLeft(cBoostSystem::GAME_SPEED);
}

void cGameSpeedUI::refeshState() {
    showTimeLeft();
    setState(timeLeft() >= 1 ? NORMAL : NO_TIME);
}

void cGameSpeedUI::showTimeLeft() {
    if (_lblTimeLeft) _lblTimeLeft->setText(cUtils::FormatTime(timeLeft()));
    if (isDouble() && timeLeft() < 1) endBoost();
}

void cGameSpeedUI::setState(int state) {
    _state = state;
    bool isFast = state == DOUBLE, isOver = state == OVER;
    if (isFast)
        _speedAction->playActionLoop("high_light");
    else
        _speedAction->playActionNoLoop("hide");
    battle().setSpeedUp(isFast ? 2 : 1);
    battle().getBoosts().showWind(isFast);
    if (_lblTimeLeft) _lblTimeLeft->setVisible(isFast || state == NORMAL);
    if (_adsAvail) _adsAvail->setVisible(state == NO_TIME);
    if (_btnSpeed) _btnSpeed->setTouchable(!isOver);
    if (_iconSpeed) {
        _iconSpeed->setPicture(isFast ? "new_ui/icon_x2.png" : "new_ui/icon_x1.png");
        cUtils::setBright(_iconSpeed, !isOver);
    }
    if (isOver) _isRunning = false;
}

void cGameSpeedUI::goOnAsBefore() {
    if (_lastIsSpeedUp && _isRunning && _state == NORMAL) setState(DOUBLE);
}

void cGameSpeedUI::setVisible(bool visible) {
    _isRunning = visible;
    owner()->setVisible(visible);
}

void cGameSpeedUI::touch() {
    cSound::playClick();
    battle().checkDoneTask(TASK_SPEED_PRESSED);
    battle()._isSpeedFound = true;
    if (_state == NO_TIME) return offerTime();
    _lastIsSpeedUp = _state == NORMAL;
    setState(_lastIsSpeedUp ? DOUBLE : NORMAL);
}

void cGameSpeedUI::offerTime() {
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->setBoostId(cBoostSystem::GAME_SPEED);
    dialog->_callBackBought = [self = Weak(this)] {
        cDataBase::getTable(db_misc)->setBool("is_bought_game_spd", true);
        _lastIsSpeedUp = true;
        if (!self) return;
        self->refeshState();
        self->goOnAsBefore();
    };
}

// --- Time

void cGameSpeedUI::endBoost() {
    _lastIsSpeedUp = false;
    setState(NO_TIME);
    offerTime();
}

void cGameSpeedUI::onUpdate(float dt) {
    if (!_isRunning || _timeShowBoost < 0) return;
    _timeOffer += dt;
    if (_timeOffer < float(_timeShowBoost) || !battle().getBoosts().isCastleInNeed()) return;
    _timeOffer = 0;
    battle().buyBoostSlowHealth();
}
