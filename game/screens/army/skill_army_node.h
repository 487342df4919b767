// One skill of an army: its picture, its level, and the cards that the next one takes.
#pragma once

#include <functional>
#include <string>

#include "game/ui/node_action.h"

class cSkillArmyNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSkillArmyNode";
    cSkillArmyNode() { setName(COMPONENT_NAME); }

    void setSkill(const std::string& talent, const std::string& armyId);      // "" for none
    void setSkillLock(const std::string& talent, const std::string& armyId);  // of an army that he lacks
    void hideUpgradeInfo();
    void playLevelUp();

    std::function<void(int slot, const std::string& talent, const std::string& armyId)> _callBackPress;
    int _skillSlot = 0;
    bool _isHideNotify = false;  // never glows

    void onAdd() override;

private:
    void showLock(bool isLocked);

    std::string _talent, _armyId;
    Weak<cNodeAction> _action;
};
