// A panel over the page of an army: one of its skills, and what its next level takes. The page adds it to an
// instance of its layout.
#pragma once

#include <string>

#include "game/core/data_listener.h"
#include "game/ui/node_action.h"

class cSkillArmyNode;

class cDialogSkillUpgrade : public Component {
public:
    void showDialog();
    void setSkill(const std::string& talent, const std::string& armyId);
    void hideInfoUpgrade();  // only tells what the skill does

    void onAdd() override;
    void onRemove() override { _saves.onExit(); }

private:
    void loadPrice();
    void upgrade();
    void playEffectLevelUp();

    std::string _talent, _armyId;
    Weak<cNodeAction> _action;
    Weak<cSkillArmyNode> _skill;
    cDataListener _saves;
};
