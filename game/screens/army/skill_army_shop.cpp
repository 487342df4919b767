#include "game/screens/army/skill_army_shop.h"

#include "engine/widgets/widget.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"

void cSkillArmyShop::onAdd() {
    if (auto* touch = owner()->find<Widget>("touch"))
        touch->onClick([this] {
            if (auto callback = _callBackPress; callback && !_talent.empty()) callback(this);
        });
}

void cSkillArmyShop::setSkill(const std::string& talent, const std::string& armyId) {
    _talent = talent;
    _armyId = armyId;
    if (talent.empty()) return setSkillLock();
    hideParts(owner(), {"bg_lock", "lock"});
    showPart(owner(), "touch");
    showPart(owner(), "mark_skill");
    setPartPicture(owner(), "mark_skill/icon", balance().talentList()->getTalent(talent).getIconUrl());
}

void cSkillArmyShop::setSkillLock() {
    for (const char* part : {"bg_lock", "lock"}) showPart(owner(), part);
    showPart(owner(), "mark_skill", false);
}
