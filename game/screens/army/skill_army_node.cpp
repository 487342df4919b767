#include "game/screens/army/skill_army_node.h"

#include "engine/widgets/widget.h"
#include "game/core/phrases.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/goods/card_bar.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_effects.h"

void cSkillArmyNode::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/skill_army.csb"));
    if (auto* touch = owner()->find<Widget>("touch"))
        touch->onClick([this] {
            if (auto callback = _callBackPress) callback(_skillSlot, _talent, _armyId);
        });
}

void cSkillArmyNode::setSkill(const std::string& name, const std::string& armyId) {
    _talent = name;
    _armyId = armyId;
    for (const char* part : {"touch", "mark_skill", "card_bar"}) showPart(owner(), part, !name.empty());
    if (name.empty()) {
        showPart(owner(), "wing_level", false);
        showPart(owner(), "lblUnlock", false);
        showLock(true);
        return _action->playActionNoLoop("lock");
    }
    const cTalentObj& talent = balance().talentList()->getTalent(name);
    int level = talent.getLevel(), cards = talent.getCurMaterial(), required = talent.getCardRequire();
    setPartPicture(owner(), "mark_skill/icon", talent.getIconUrl());
    showPart(owner(), "wing_level", level > 0);
    setPartText(owner(), "wing_level/lblCurLevel", std::to_string(level));
    showLock(level == 0);
    setPartText(owner(), "lblUnlock", levelText(talent.getLevelUnlock()));
    showPart(owner(), "lblUnlock", level == 0);
    if (Node* bar = owner()->find("card_bar")) {
        bool isMax = talent.isMaxLevel();
        bar->obtain<cCardBar>()->setPercent(isMax ? cCardBar::kNone : cards,
                                            isMax ? cCardBar::kNone : required);
    }
    bool isReady = level > 0 && !talent.isMaxLevel() && cards >= required && !_isHideNotify;
    isReady ? _action->playActionLoop("high_light") : _action->playActionNoLoop("lock");
}

void cSkillArmyNode::setSkillLock(const std::string& name, const std::string& armyId) {
    setSkill(name, armyId);
    showLock(true);
}

void cSkillArmyNode::showLock(bool isLocked) {
    showPart(owner(), "lock", isLocked);
    if (Node* icon = owner()->find("mark_skill/icon")) cUtils::setBright(icon, !isLocked);
}

void cSkillArmyNode::hideUpgradeInfo() {
    hideParts(owner(), {"wing_level", "card_bar", "lock", "lblUnlock"});
}

void cSkillArmyNode::playLevelUp() {
    if (Node* badge = owner()->find("wing_level")) cGameUtils::runActionScale(badge, 1.4f, false, 1);
}
