#include "game/dialogs/gear/dialog_chest_claim.h"

#include "game/content/chest_reward_node.h"
#include "game/core/game_utils.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/ui/action_template.h"

void cDialogChestClaim::showRewards(std::vector<cUnitContent> rewards) {
    auto* dialog = create();
    dialog->_listGift = std::move(rewards);
    dialog->_isGranted = true;
    addToScene(dialog);
}

void cDialogChestClaim::onEnter() {
    cDialog::onEnter();
    setZ(99999);
    cUtils::autoAlignment(this);
    onPress("touch", [this] { showNext(); });
    _callBackShow = [this] { showNext(); };
    show();
}

// Whoever leaves the screen early still gets everything.
void cDialogChestClaim::onExit() {
    while (_next < _listGift.size()) grant(_listGift[_next++]);
    if (auto callback = _callBackExit) callback();
    cDialog::onExit();
}

void cDialogChestClaim::grant(const cUnitContent& reward) const {
    if (!_isGranted) reward.acquire(false, false);
}

void cDialogChestClaim::showNext() {
    if (_next == _listGift.size()) return hide();
    cUnitContent reward = _listGift[_next++];
    cGameUtils::vibrate(0.05f);
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    grant(reward);
    auto* card = getUI()->find("reward_node");
    if (!card) return;
    card->setVisible(true);
    card->obtain<cChestRewardNode>()->loadGift(reward);
    card->setScale(0);
    card->run(cActionTemplate::createActionShow(1));
}
