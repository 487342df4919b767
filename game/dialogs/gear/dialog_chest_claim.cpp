#include "game/dialogs/gear/dialog_chest_claim.h"

#include "engine/widgets/text.h"
#include "game/core/game_utils.h"
#include "game/core/utils.h"
#include "game/ui/action_template.h"

void cDialogChestClaim::onEnter() {
    cDialog::onEnter();
    setZ(99999);
    cUtils::autoAlignment(this);
    onPress("touch", [this] { showNext(); });
    _callBackShow = [this] { showNext(); };
    show();
}

void cDialogChestClaim::onExit() {
    if (auto callback = _callBackExit) callback();
    cDialog::onExit();
}

static std::string pictureOf(const cUnitContent& reward) {
    if (reward.getType() != content_money) return "symbols/gift.png";
    return "icons/money/" + std::string(reward.getId() == "gold"      ? "gold.png"
                                        : reward.getId() == "diamond" ? "ic_gem.png"
                                                                      : "ic_gem_red.png");
}

void cDialogChestClaim::showNext() {
    if (_next == _listGift.size()) return hide();
    const cUnitContent& reward = _listGift[_next++];
    cGameUtils::vibrate(0.05f);
    reward.acquire(false, false);
    auto* card = getUI()->find("reward_node");
    if (!card) return;
    card->setVisible(true);
    card->setScale(0);
    card->run(cActionTemplate::createActionShow(1));
    if (auto* label = card->find<Text>("lblValue")) label->setText("x" + std::to_string(reward._amount));
    if (auto* icon = card->find("icon")) icon->setPicture(pictureOf(reward));
}
