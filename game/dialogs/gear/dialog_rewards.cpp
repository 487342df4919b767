/*
 * Walks through a list of rewards, one card at a time. The first card comes when the opening
 * animation has ended, and each tap brings the next; a tap after the last one calls finish, which
 * derived dialogs extend. The list should be filled before the opening ends, for an empty one
 * finishes at once.
 */
#include "game/dialogs/gear/dialog_rewards.h"

#include "engine/widgets/widget.h"
#include "game/content/chest_reward_node.h"
#include "game/core/game_utils.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/ui/action_template.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogRewards::onEnter() {
    cDialog::onEnter();
    cUtils::autoAlignment(this);
    if (Node* card = getUI()->find("reward_node")) {
        card->setVisible(false);
        auto* filler = make<cChestRewardNode>();
        card->addComponent(filler);
        _card = filler;
    }
    if (auto* touch = getUI()->find<Widget>("touch"))
        touch->onClick([this] {
            // A tap during the opening would use up a card too early, and one during the closing
            // would call finish again.
            if (!getActionUI()->isPlaying("show") && !isHiding()) showNext();
        });
    _callBackShow = [this] {
        getActionUI()->playActionLoop("idle");
        showNext();
    };
    show();
}

void cDialogRewards::showNext() {
    if (_next == _listGift.size()) return finish();
    showCard(_listGift[_next++]);
    // Counts the cards still to come: with three rewards, the first card shows 2 and the last
    // hides the counter.
    size_t left = _listGift.size() - _next;
    if (showPart(getUI(), "reward_remain", left > 0))
        setPartText(getUI(), "reward_remain/noti_bonus/lblValue", std::to_string(left));
}

void cDialogRewards::finish() {
    cSound::playClick();
    hide();
}

void cDialogRewards::showCard(const cUnitContent& gift) {
    cGameUtils::vibrate(0.05f);
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    if (!_card) return;
    _card->loadGift(gift);
    if (_isX2Gift) _card->showX2Gift();
    Node* card = _card->owner();
    card->setVisible(true);
    // After a quick tap the last card's animation may still be running, and would disturb the new
    // one.
    card->stopAllActions();
    card->setScale(0);
    card->run(cActionTemplate::createActionShow(1));
}
