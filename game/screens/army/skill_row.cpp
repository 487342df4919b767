#include "game/screens/army/skill_row.h"

#include "engine/base/text.h"
#include "game/core/sound.h"
#include "game/rules/army/army_data.h"
#include "game/screens/army/dialog_skill_upgrade.h"
#include "game/screens/army/skill_army_node.h"
#include "game/ui/lobby_lesson.h"

void SkillRow::init(const Node& screen, cDialogSkillUpgrade* panel) {
    for (size_t i = 0; i < _skills.size(); ++i) {
        Node* place = screen.find(format("root/tab_skill/skill%d", int(i + 1)));
        if (!place) continue;
        _skills[i] = place->obtain<cSkillArmyNode>();
        _skills[i]->_skillSlot = int(i);
        _skills[i]->_callBackPress = [panel = Weak(panel)](int, const std::string& talent,
                                                           const std::string& armyId) {
            cSound::playClick();
            if (!panel) return;
            panel->showDialog();
            panel->setSkill(talent, armyId);
            LobbyLesson::checkDoneTask(TASK_SKILL_CHOSEN);
        };
    }
}

void SkillRow::load(const cArmyData& army, const std::function<bool(const std::string&)>& isLocked) {
    auto& talents = army.getTalentNames();
    for (size_t i = 0; i < _skills.size(); ++i) {
        if (!_skills[i]) continue;
        std::string talent = i < talents.size() ? talents[i] : "";
        if (!talent.empty() && isLocked(talent))
            _skills[i]->setSkillLock(talent, army.getId());
        else
            _skills[i]->setSkill(talent, army.getId());
    }
}
