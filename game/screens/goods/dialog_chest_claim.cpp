#include "game/screens/goods/dialog_chest_claim.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/scene/event.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/haptics.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogChestClaim::load(const cListUnitContent& rewards) {
    std::ranges::copy_if(rewards._list, std::back_inserter(_listGift),
                         [](const cUnitContent& reward) { return reward.getType() != content_chest; });
}

void cDialogChestClaim::onEnter() {
    cDialogRewards::onEnter();
    setZ(OVER_LESSONS);
    _rewardRemain = attach("reward_remain", "dialogs/chest_reward/reward_remain.csb");
    if (_rewardRemain) _rewardRemain->setVisible(false);
    hideParts(getUI(), {"lblTap"});
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    show();
}

// --- The rewards

void cDialogChestClaim::begin() {
    setAround({.below = SCENE_HIDDEN});
    if (!showUnit()) showFirst();
}

bool cDialogChestClaim::showUnit() {
    auto unit = std::ranges::find(_listGift, int(content_army_unlock), &cUnitContent::getType);
    if (unit == _listGift.end()) return false;
    auto* stage = createDialog<cDialogUnlockNewCat>();
    stage->showUnlockArmy(unit->getId());
    stage->_callBackContinue = [self = Weak(this)] {
        if (self) self->showFirst();
    };
    _listGift.erase(unit);
    return true;
}

void cDialogChestClaim::showFirst() {
    if (!hasNext()) {  // what there was has shown itself
        leave();
        return sendEvent(event_chest_closed);
    }
    showPart(getUI(), "lblTap");
    if (_rewardRemain) {
        _rewardRemain->setVisible(true);
        _rewardRemain->playActionNoLoop("show");
    }
    showNext();
}

void cDialogChestClaim::showCard(const cUnitContent& gift) {
    cGameUtils::vibrate(0.05f);
    cDialogRewards::showCard(gift);
    if (_rewardNode) _rewardNode->playActionNoLoop("show");
    showRemain();
}

// How many are still hidden. A single reward needs no count, and its panel moves out of the way.
void cDialogChestClaim::showRemain() {
    if (!_rewardRemain) return;
    bool isOne = _listGift.size() == 1;
    Node* panel = _rewardRemain->owner();
    panel->setX(cUtils::getPosPercent({isOne ? 98 : 91.38f, 0}).x);
    setPartText(panel, "noti_bonus/lblValue", std::to_string(cardsLeft()));
    if (isOne) hideParts(panel, {"noti_bonus/btn_bonus", "noti_bonus/lblValue"});
}

bool cDialogChestClaim::canGoOn() const {
    return !_rewardNode || !_rewardNode->isPlaying("show");
}

// --- The end

// Several are shown once more together.
void cDialogChestClaim::finish() {
    cSound::playClick();
    for (auto& part : {_rewardNode, _rewardRemain})
        if (part) part->playActionNoLoop("hide");
    leave();
    if (_listGift.size() > 1) return createDialog<cSummaryGifts>()->load(_listGift);
    sendEvent(event_notify, notify_tutorial);
    sendEvent(event_chest_closed);
}

void cDialogChestClaim::leave() {
    if (sLobby::getInstance()) cSingleton<cUserNotify>::GetInstance()->checkNotify();
    hide();
}

// A gift point that came with the rewards flies to where the lobby counts it.
static void sendGiftPoint() {
    auto* lobby = sLobby::getInstance();
    auto* progress = lobby ? lobby->getProgressGift() : nullptr;
    if (progress && progress->_flyFrom != Vec2{})
        lobby->runEffectGiftPoint(std::exchange(progress->_flyFrom, {}), 1, false);
}

void cDialogChestClaim::onExit() {
    cDialog::onExit();
    sendGiftPoint();
}
