#include "game/screens/quests/achievement_node.h"

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

cAchievementNode* cAchievementNode::createNode() {
    auto* row = make<cAchievementNode>();
    layouts().createOnlyNodeWithURL("dialogs/quest/achievement_node.csb")->addComponent(row);
    return row;
}

void cAchievementNode::setScale(float scale) {
    owner()->setScale(scale);
    if (Node* ground = owner()->find("bg")) owner()->setSize(ground->size() * scale);
}

// Claiming replaces the rows: the click knows nothing of this one.
static void claim(const cAchievement& achievement) {
    cSound::playClick();
    achievement.claim();
    qmxSDKv2::logEvent("achievement_claim", format("achievement_id;%s", achievement._key));
}

void cAchievementNode::setAchievement(const cAchievement& achievement) {
    bool isComplete = achievement.isComplete();
    setPartText(owner(), "root/lblTitle", achievement.getDesc());
    setPartPicture(owner(), "root/gift/icon", achievement._gift.getIconUrl());
    setPartText(owner(), "root/gift/lblNum", countText(achievement._gift._amount));
    auto* button = owner()->find<Widget>("root/btnClaim");
    if (!button) return;
    button->setEnabled(isComplete);
    button->setBright(isComplete);
    setPartText(button, "lblTitle", translated(isComplete ? "Claim" : "InComplete"));
    button->onClick([achievement] { claim(achievement); });
}
