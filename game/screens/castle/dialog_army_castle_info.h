// One of the cats that can stand on the castle: what it is worth in battle, and its skills, which can be
// raised here. The arrows lead to the others.
#pragma once

#include <string>
#include <vector>

#include "game/screens/army/skill_row.h"
#include "game/ui/dialogs/dialog.h"

class cArmyData;
class cAttributePanel;
class cDialogSkillUpgrade;

class cDialogArmyCastleInfo : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/army_castle_info.csb"); }
    void onEnter() override;
    void onExit() override;
    cDialog* reload() override;

    // The opener calls both.
    void addArmyList(const std::vector<std::string>& list, const std::string& current);
    void loadArmy(const std::string& id);

    void preArmy();
    void nextArmy();

private:
    void loadSkills();

    cArmyData* _army = nullptr;
    std::vector<std::string> _list;
    size_t _index = 0;
    Weak<cAttributePanel> _attributes;
    Weak<cDialogSkillUpgrade> _skillPanel;
    SkillRow _skills;
};
