#include "game/screens/goods/dialog_rewards.h"

#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/screens/goods/chest_reward_node.h"
#include "game/ui/node_action.h"

cNodeAction* cDialogRewards::attach(const std::string& path, const std::string& layout) {
    Node* part = getUI()->find(path);
    if (!part) return nullptr;
    auto* action = cNodeAction::create(layout);
    part->addComponent(action);
    return action;
}

void cDialogRewards::onEnter() {
    cDialog::onEnter();
    _rewardNode = attach("reward_node", _cardLayout);
    if (_rewardNode) {
        auto* cell = make<cChestRewardNode>();
        _rewardNode->owner()->addComponent(cell);
        _rewardCell = cell;
        _rewardNode->setVisible(false);
    }
    if (auto* touch = getUI()->find<Widget>("touch")) touch->onClick([this] { tap(); });
    _callBackShow = [this] {
        getActionUI()->playActionLoop("idle");
        begin();
    };
}

void cDialogRewards::tap() {
    if (getActionUI()->isPlaying("show") || isHiding() || !canGoOn()) return;
    if (!hasNext()) return finish();
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    showNext();
}

void cDialogRewards::showNext() {
    showCard(_listGift[_next++]);
}

void cDialogRewards::showCard(const cUnitContent& gift) {
    if (!_rewardCell) return;
    _rewardCell->loadGift(gift);
    if (_isX2Gift) _rewardCell->showX2Gift();
    _rewardNode->setVisible(true);
}
