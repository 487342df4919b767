#include "game/battle/hud/dialog_exit.h"

#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/core/sound.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/ad_reward.h"
#include "game/services/haptics.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/button_switch.h"

void cDialogExit::pauseBattle() {
    battle().setPause(true);
    createDialog<cDialogExit>();
}

void cDialogExit::onEnter() {
    cDialog::onEnter();
    setZ(kOverDialogs);
    onPress("bg", [this] { hide(); });
    onPress("root/btnCancel/btn", [this] { hide(); });
    onPressAlways("root/btnConfirm/btn", [this] {
        if (auto* battle = cGameView::_gameViewInstance) battle->endGame(cGameView::LOST, true);
        hide();
    });
    addSwitches();
    qmxAdReward::showAdBanner();
    show();
}

static void addSwitch(Node* button, bool isOn, std::function<void(bool)> onSwitch) {
    if (!button) return;
    auto* toggle = make<cButtonSwitch2>();
    button->addComponent(toggle);
    toggle->setState(isOn);
    toggle->_onSwitch = std::move(onSwitch);
}

void cDialogExit::addSwitches() {
    addSwitch(getUI()->find("root/btnVibrate"), player().isVibrate(), [](bool isOn) {
        player().setVibreate(isOn);
        cGameUtils::vibrate();
    });
    addSwitch(getUI()->find("root/btnDamage"), player().isEffectDamage(),
              [](bool isOn) { player().setEffectDamge(isOn); });
}

void cDialogExit::onExit() {
    cDialog::onExit();
    auto* battle = cGameView::_gameViewInstance;
    if (battle && !find<cDialogExit>()) battle->setPause(false);  // another one may have opened meanwhile
    if (!cGameUtils::keepsBanner(battle ? battle->getStage() : nullptr)) qmxAdReward::hideAdBanner();
}

void cDialogExit::onKeyRelease() {
    if (isMoving()) return;
    cSound::playClick();
    hide();
}
